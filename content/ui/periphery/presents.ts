/** What the wind brings: presents for coming back, for staying, and the tree that drops gold. */
import { makeIcons } from '../../art/kit/icons/index.ts';
import {
  clip,
  curve,
  dice,
  fill,
  glint,
  line,
  linear,
  moved,
  oval,
  petal,
  picture,
  rect,
  turned,
} from '../../art/kit/svg.ts';
import { moneyTree } from '../../figures/things/moneyTree.ts';
import { bush, cloudBank, glow, meadow, wind } from '../base/landscape.ts';
import { inlay } from '../base/inlay.ts';
import { letter } from '../base/letter.ts';
import { titleArt } from '../base/titleArt.ts';
import { many } from '../base/repeat.ts';

const icons = makeIcons();

/** The post comes with the morning wind. */
const morning = () =>
  picture(476, 196, () => {
    const frame = rect(3, 3, 470, 188, 24);
    return (
      clip(
        frame,
        fill(rect(0, 0, 476, 196), linear(['#8fc4ff', '#c9e2ff', '#ffe3e6'])) +
          glow(356, 90, 150, '#fff6d0') +
          fill(curve('-20,150 90,118 220,146 340,120 500,150 500,220 -20,220'), '#b9e6c0') +
          fill(curve('-20,176 120,150 260,172 400,152 500,172 500,220 -20,220'), '#a3dba6') +
          wind('-20,70 90,40 210,84 330,46 500,80', 18) +
          letter(74, 50, 22, -12) +
          letter(190, 40, 16, 14) +
          letter(258, 78, 13, -8) +
          bush(28, 172, 44, 28, '#8fd39a', ['#ffb3cd', '#ffffff']) +
          bush(452, 178, 50, 30, '#8fd39a', ['#ffe08a', '#ffffff']) +
          many(8, (i) =>
            fill(petal(40 + i * 56, 30 + ((i * 47) % 110), 14, 5, i * 50), '#ffffff', 0.9),
          ),
      ) +
      line(frame, '#ffffff', 4) +
      line(rect(1.4, 1.4, 473.2, 191.2, 25.6), '#f3a9bd', 2.4)
    );
  });

/** Late sun on the hill where the money tree lives. */
const goldenHill = () =>
  picture(768, 1252, () => {
    const luck = dice(5);
    return (
      fill(rect(0, 0, 768, 1252), linear(['#ff9f8a', '#ffc58a', '#ffe6ae', '#fff3d6'])) +
      many(16, (i) => fill(petal(384, 640, 820, 70, i * 22.5, 0), '#ffffff', i % 2 ? 0.14 : 0.26)) +
      glow(384, 600, 430, '#fffbe0') +
      cloudBank(640, 40, 4, '#ffc79a') +
      fill(
        curve('-60,860 160,770 384,742 610,770 830,860 830,1300 -60,1300'),
        linear(['#c9e58f', '#9fd07c', '#86bf74']),
      ) +
      meadow(800, 1230, '#b4da84', 8, 90) +
      fill(oval(384, 836, 190, 34), '#7fae62', 0.4) +
      bush(60, 850, 80, 54, '#9fd07c', ['#ffe08a', '#ffffff']) +
      bush(716, 856, 86, 56, '#9fd07c', ['#ffb3cd', '#ffffff']) +
      many(18, () => fill(glint(luck(768), luck(560), luck(6, 15)), '#fffbe0', 0.95))
    );
  });

/** The money tree at rest, for pictures. */
const stillTree = () =>
  picture(340, 350, () => {
    const parts = moneyTree.draw?.() ?? {};
    const coins = [
      [-100, -136],
      [-42, -120],
      [-30, -172],
      [36, -174],
      [46, -122],
      [98, -134],
    ];
    return moved(
      170,
      330,
      parts.shadow +
        moved(0, -162, parts.trunk) +
        parts.pot +
        moved(0, -28, parts.open) +
        moved(0, -214, parts.top) +
        moved(-66, -158, parts.left) +
        moved(66, -158, parts.right) +
        coins.map(([x, y]) => moved(x, y, parts.coin)).join('') +
        moved(0, -58, parts.bow),
    );
  });

/** The purse that a fairy carries, large. */
const purse = () =>
  picture(
    240,
    236,
    () =>
      many(10, (i) => fill(petal(120, 118, 112, 21, i * 36, 0.2), '#fff3c4', 0.6)) +
      inlay(icons['icon-bigGift'], 30, 20, 1.42) +
      turned(-16, 52, 190, inlay(icons['icon-coin'], 22, 158, 0.48)) +
      turned(14, 188, 192, inlay(icons['icon-coin'], 160, 164, 0.44)) +
      [
        [28, 46, 14],
        [212, 52, 11],
        [204, 128, 8],
      ]
        .map(([x, y, r]) => fill(glint(x, y, r), '#ffffff'))
        .join(''),
  );

export const presentSheets = {
  golden: { scale: 0.75, pictures: { 'golden-hill': goldenHill() } },
  presents: {
    scale: 1.25,
    pictures: {
      morning: morning(),
      'money-tree': stillTree(),
      purse: purse(),
      'title-present': titleArt('风捎来的礼物', '#ff7f9f', { size: 48 }),
      'title-savings': titleArt('替你攒着呢', '#ff9a3c', { size: 52 }),
      'title-money-tree': titleArt('摇钱树', '#ff9a3c', { size: 68 }),
    },
  },
};
