/** Cards, and small marks of the tests. */
import { bow } from '../../art/kit/icons/clothes.ts';
import {
  clip,
  fill,
  glint,
  group,
  line,
  linear,
  moved,
  oval,
  pearl,
  petal,
  picture,
  puff,
  range,
  rect,
} from '../../art/kit/svg.ts';
import { cloudBank } from '../base/landscape.ts';
import { COLOURS, drawFairy } from './fairies.ts';

const names = Object.keys(COLOURS);
const paints = Object.values(COLOURS).map(({ paint }) => paint);

/** Five petals in five colours: the back of every fairy's card. */
const cardBack = () =>
  picture(270, 400, () => {
    const card = rect(6, 6, 258, 388, 34);
    return (
      puff(card, '#9a7cf0', { k: 2.2, edge: 3 }) +
      line(rect(18, 18, 234, 364, 24), '#ffe9a8', 4) +
      clip(
        rect(20, 20, 230, 360, 22),
        range(24)
          .map((i) => fill(petal(135, 200, 330, 18, i * 15, 0.1), '#ffffff', 0.1))
          .join(''),
      ) +
      range(5)
        .map((i) => puff(petal(135, 200, 88, 34, i * 72 - 90, 0.1), paints[i], { k: 1.3 }))
        .join('') +
      puff(oval(135, 200, 27), '#ffe08a', { k: 1 }) +
      [
        [44, 44],
        [226, 44],
        [44, 356],
        [226, 356],
      ]
        .map(([x, y]) => pearl(x, y, 8))
        .join('') +
      fill(glint(135, 74, 22) + glint(135, 326, 22), '#fff6d8')
    );
  });

/** Shown when nobody is left to be found. */
const allHere = () =>
  picture(512, 198, () =>
    clip(
      rect(0, 0, 512, 198, 24),
      fill(rect(0, 0, 512, 198), linear(['#d9ccff', '#ffe3ee'])) +
        group('translate(-60 6)', cloudBank(150, 34, 6, '#ffc0da')) +
        names.map((name, i) => moved(68 + i * 94, 92 + (i % 2) * 10, drawFairy(name))).join('') +
        `<text x="256" y="184" text-anchor="middle" font-family="ZCOOL KuaiLe" font-size="25" fill="#a2688a">大家都到齐啦，新朋友正在路上</text>`,
    ),
  );

export const makeCards = () => ({
  'card-back': cardBack(),
  'natal-all': allHere(),
  'pieces-fairies': picture(250, 96, () =>
    [0, 3, 1]
      .map((i, k) =>
        moved(55 + k * 70, 52 - (k % 2) * 6, `<g transform="scale(.8)">${drawFairy(names[i])}</g>`),
      )
      .join(''),
  ),
  'water-slot': picture(
    58,
    58,
    () =>
      fill(oval(29, 29, 26), '#ffffff', 0.7) +
      `<path d="${oval(29, 29, 25)}" fill="none" stroke="#7fc4ee" stroke-width="3" stroke-dasharray="2 8" stroke-linecap="round"/>`,
  ),
  'not-met': picture(
    112,
    34,
    () =>
      fill(rect(0, 0, 112, 34, 17), '#7a5a8c', 0.88) +
      `<text x="56" y="24" text-anchor="middle" font-family="ZCOOL KuaiLe" font-size="19" fill="#ffffff">还没遇见</text>`,
  ),
  'tag-new': picture(
    76,
    62,
    () =>
      puff(
        range(9)
          .map((i) => petal(38, 31, 31, 12, i * 40, 0))
          .join('') + oval(38, 31, 22),
        '#ffca4a',
      ) +
      `<text x="38" y="41" text-anchor="middle" font-family="ZCOOL KuaiLe" font-size="29" fill="#b04a00">新</text>` +
      bow(62, 52, 8),
  ),
});
