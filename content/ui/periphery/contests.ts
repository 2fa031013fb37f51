/** Leaderboards on a cake in the clouds, and the weekly contest on its stage. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import { bow } from '../../art/kit/icons/clothes.ts';
import { bloom } from '../../art/kit/icons/flowers.ts';
import { makeIcons } from '../../art/kit/icons/index.ts';
import type { Part } from '../../art/kit/parts/part.ts';
import { stageBack, stageFront } from '../../art/kit/scenes/stage.ts';
import {
  clip,
  curve,
  dice,
  fill,
  glint,
  heart,
  line,
  linear,
  mirrored,
  moved,
  oval,
  pearl,
  petal,
  picture,
  puff,
  range,
  rect,
  shadow,
  shine,
} from '../../art/kit/svg.ts';
import { inlay } from '../base/inlay.ts';
import { cloudBank, glow } from '../base/landscape.ts';
import { titleArt } from '../base/titleArt.ts';
import { lifted } from '../base/lifted.ts';
import { many } from '../base/repeat.ts';

const icons = makeIcons();

/** Sunrise above the clouds. */
const cloudTop = () =>
  picture(768, 1252, () => {
    const luck = dice(9);
    return (
      fill(rect(0, 0, 768, 1252), linear(['#ffb56b', '#ffd493', '#fff0cf', '#ffe3d8', '#ffd3df'])) +
      many(18, (i) => fill(petal(384, 470, 780, 62, i * 20, 0), '#ffffff', i % 2 ? 0.16 : 0.28)) +
      glow(384, 420, 420, '#fff9df') +
      many(40, () =>
        fill(
          petal(luck(768), luck(500), luck(12, 22), 5, luck(360)),
          luck.pick(['#ffffff', '#ff9fbd', '#ffffff', '#9fdcff']),
          0.8,
        ),
      ) +
      many(14, () => fill(glint(luck(768), luck(420), luck(6, 14)), '#ffffff', 0.9)) +
      cloudBank(500, 64, 12, '#ffc2a8') +
      cloudBank(590, 80, 3, '#ffb9c6')
    );
  });

/** A tier of the winners' cake, with icing that runs down. */
const tier = (w: number, h: number, c: Color, place: number) =>
  picture(w + 12, h + 34, () => {
    const [left, right, top] = [6, w + 6, 24];
    const body = `M${left} ${top}V${top + h - 12}Q${left} ${top + h} ${left + 18} ${top + h}H${right - 18}Q${right} ${top + h} ${right} ${top + h - 12}V${top}z`;
    const drops = range(Math.round(w / 22));
    const step = w / drops.length;
    const icing = `M${left} ${top}${drops.map((i) => `v${i % 2 ? 15 : 25}a${step / 2} ${step / 2} 0 0 0 ${step} 0v${i % 2 ? -15 : -25}`).join('')}z`;
    return (
      shadow(0, 4, 4, '#a04a3a', 0.26, puff(body, c, { k: 1.3 })) +
      clip(body, fill(icing, '#fffaf4') + line(icing, deep(c, 0.14), 2, 0.5)) +
      puff(oval(left + w / 2, top, w / 2, 15), '#fffaf4', { rim: deep(c, 0.34), k: 0.7 }) +
      many(7, (i) => pearl(left + 14 + (i * (w - 28)) / 6, top + h - 10, 4)) +
      inlay(icons[`icon-medal${place}`], left + w / 2 - 33, top + h - 78, 0.52)
    );
  });

/** Thumb-sized: she is loved. */
const like = () =>
  picture(164, 156, () => {
    const shape = heart(82, 78, 62);
    return (
      lifted(5, line(shape, '#c42d68', 13) + line(shape, '#fff3e2', 8) + fill(shape, '#d9336f')) +
      puff(heart(82, 74, 60), '#ff6f98', { k: 2, edge: 0 }) +
      shine(50, 44, 14, 7, -38) +
      fill(glint(116, 46, 10), '#ffffff')
    );
  });

/** The wind carries on to the next one. */
const passBy = () =>
  picture(150, 124, () => {
    const shape = curve('20,84 16,62 34,50 44,28 72,20 96,30 116,38 134,58 132,84 112,98 40,98');
    return (
      lifted(5, line(shape, '#6a45c0', 11) + line(shape, '#fff3e2', 7) + fill(shape, '#7f62d8')) +
      moved(0, -3, puff(shape, '#ab92fb', { k: 1.7, edge: 0 })) +
      shine(50, 42, 11, 5, -34)
    );
  });

/** To write a theme on: plain, and chosen. */
const themeCard = (isChosen: boolean): Part => {
  const c = isChosen ? '#ff86a8' : '#ffd0dc';
  return {
    ...picture(150, 110, () => {
      const card = rect(8, 6, 134, 90, 30);
      return (
        lifted(
          3,
          line(card, deep(c, 0.28), isChosen ? 6 : 3.4) +
            fill(card, linear(isChosen ? ['#fff4d8', '#ffdfe8'] : ['#ffffff', '#fff4f5'])),
        ) +
        line(rect(11, 9, 128, 84, 27), '#ffffff', 2.2) +
        fill(heart(28, 26, 7), lit(c, 0.1)) +
        fill(heart(122, 78, 7), lit(c, 0.1)) +
        (isChosen ? bow(122, 14, 15, '#ff7199') : '')
      );
    }),
    slice: [52, 42, 52, 48],
  };
};

const bouquets = (width: number, height: number) => {
  const side = bloom('sunflower', 34, height - 28, 20) + bloom('daisy', 62, height - 14, 12);
  return side + mirrored(width / 2, side);
};

const [back, front] = [stageBack(), stageFront()];

export const contestSheets = {
  contestScenes: {
    scale: 0.75,
    pictures: {
      'cloud-top': cloudTop(),
      // Who stands in the middle of the scene stands on its round floor.
      'contest-stage': picture(768, 1252, () => inlay(back, 0, 84) + inlay(front, 0, 0)),
    },
  },
  contests: {
    scale: 1.25,
    pictures: {
      'title-ranking': titleArt('风云榜', '#ff9a3c', { size: 62, ornament: bouquets }),
      'podium-1': tier(176, 156, '#ffd067', 1),
      'podium-2': tier(164, 116, '#c3cdf7', 2),
      'podium-3': tier(164, 92, '#ffc09a', 3),
      'vote-like': like(),
      'vote-pass': passBy(),
      'theme-card': themeCard(false),
      'theme-card-on': themeCard(true),
    },
  },
};
