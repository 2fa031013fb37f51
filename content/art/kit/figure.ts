/** A drawn fairy: stands in for the 3D girl in previews, and speaks in dialogs. 360 x 640, feet at y 612. */
import { deep, lit } from './color.ts';
import { bow, fairyWings } from './icons/clothes.ts';
import { FACES, head, SKIN, type Face } from './icons/faces.ts';
import { bloom, leaf } from './icons/flowers.ts';
import { SHADOW } from './tokens.ts';
import {
  clip,
  curve,
  faded,
  fill,
  glint,
  group,
  line,
  linear,
  mirrored,
  moved,
  oval,
  pearl,
  picture,
  puff,
  range,
  rect,
  shadow,
  shine,
  star,
  strand,
  tube,
  turned,
  type Picture,
  type Pt,
} from './svg.ts';

export function figure(o: Face): string {
  const c = o.dress,
    { behind, front } = head(o),
    at = 'translate(77.6 34) scale(1.6)',
    skin = { rim: '#c77f78', k: 0.8 },
    white = { rim: '#d79ab4', k: 0.6 };
  const leg =
    puff(strand('164,430 162,490 163,540 162,592', [15, 13, 12, 8]), SKIN, skin) +
    puff(strand('162,506 163,544 162,592', [13.4, 12.6, 8.6]), '#fffaf6', white) +
    puff(rect(146, 498, 32, 11, 5.5), lit(c, 0.3), { k: 0.5 }) +
    bow(162, 504, 8, '#ff86ad') +
    puff(curve('148,588 156,580 170,580 176,590 176,606 166,616 150,614 144,602'), '#ff7f9f', {
      k: 0.8,
    }) +
    line('M151 590Q162 596 174 589', '#ffe1ea', 2.4) +
    pearl(162, 597, 3.4);
  const still =
    puff(strand('138,232 116,268 100,304 88,334', [11, 10, 8.4, 7]), SKIN, skin) +
    puff(curve('80,330 94,330 96,344 88,358 78,354 76,342'), SKIN, skin) +
    puff(strand('92,336 100,344', [4, 2.6]), SKIN, skin);
  const raised = moved(
    0,
    0,
    tube('M292 256L312 168', 6, '#ff9cc0', 1.8) +
      puff(star(316, 150, 25, 5, 0.56, 7), '#ffd054', { k: 0.9 }) +
      shine(308, 142, 5, 2.6) +
      fill(glint(346, 120, 12), '#fff') +
      fill(glint(284, 118, 8), '#ffe9a8') +
      puff(strand('222,232 246,264 270,276 286,254', [11, 10, 9, 7]), SKIN, skin) +
      puff(oval(292, 244, 10.5, 11), SKIN, skin) +
      line('M284 240h15M285 246h14', '#d99a8c', 1.8, 0.8),
  );
  const cuff = (x: number, y: number, a: number) =>
    turned(
      a,
      x,
      y,
      range(4)
        .map((i) => puff(oval(x - 12 + i * 8, y, 6, 7), '#fffaf6', { ...white, edge: 1.6 }))
        .join('') + fill(rect(x - 12, y - 4, 24, 5, 2.5), lit(c, 0.2)),
    );
  const sleeve =
    puff(curve('152,216 124,212 104,232 112,258 136,268 156,246'), lit(c, 0.28), { k: 1.2 }) +
    line('M122 222Q116 240 126 256M138 218Q132 236 138 256', deep(c, 0.12), 2, 0.5) +
    puff(strand('112,254 124,264 140,266', [4, 4.4, 4]), '#fffaf6', white);
  /* Three tiers of skirt, each with folds and a fine lace hem. */
  const tier = (y: number, w: number, col: string, n: number) => {
    const hem = (t: number): Pt => [
      180 - w * Math.cos(Math.PI * t),
      y + Math.sin(Math.PI * t) * w * 0.19,
    ];
    const shape = curve(
      [
        [156, 294],
        ...range(n * 2 + 1).map((i): Pt => {
          const [x, v] = hem(i / (n * 2));
          return [x, v + (i % 2 ? 5 : -1)];
        }),
        [204, 294],
      ],
      false,
      0.8,
    );
    return (
      range(n * 2 + 1)
        .map((i) =>
          puff(oval(...hem(i / (n * 2)), 7.5), '#fffaf6', { ...white, edge: 1.5, k: 0.4 }),
        )
        .join('') +
      puff(shape, col, { k: 1.6 }) +
      clip(
        shape,
        range(n - 1)
          .map((i) => {
            const [x, v] = hem((i + 1) / n);
            return line(
              `M${180 + (x - 180) * 0.3} 300Q${180 + (x - 180) * 0.8} ${y - 30} ${x} ${v + 8}`,
              deep(col, 0.13),
              2.6,
              0.5,
            );
          })
          .join(''),
      )
    );
  };
  return (
    faded(0.86, fairyWings(180, 256, 2.9)) +
    group(at, behind) +
    leg +
    mirrored(180, leg) +
    still +
    cuff(92, 326, 22) +
    tier(434, 126, deep(c, 0.06), 8) +
    tier(396, 108, c, 7) +
    tier(350, 80, lit(c, 0.25), 5) +
    range(5)
      .map((i) => {
        const t = (i + 1) / 6,
          x = 180 - 104 * Math.cos(Math.PI * t),
          y = 398 + Math.sin(Math.PI * t) * 20;
        return i % 2 ? bow(x, y, 12, '#ff86ad') : bloom('rose', x, y, 11);
      })
      .join('') +
    [
      [150, 336],
      [206, 346],
      [176, 372],
      [230, 420],
      [128, 418],
    ]
      .map(([x, y], i) => fill(glint(x, y, 6 + (i % 2) * 3), '#fff', 0.9))
      .join('') +
    puff(
      curve('142,226 160,218 200,218 218,226 211,262 205,300 155,300 149,262', false, 0.8),
      lit(c, 0.34),
      { k: 1.3 },
    ) +
    line('M166 234V296M194 234V296', deep(c, 0.1), 2, 0.5) +
    [250, 266, 282].map((y) => pearl(180, y, 3)).join('') +
    raised +
    cuff(279, 264, -32) +
    sleeve +
    mirrored(180, sleeve) +
    puff(rect(168, 186, 24, 40, 10), deep(SKIN, 0.05), skin) +
    [0, 1]
      .map((i) => {
        const half = puff(curve('180,232 158,212 140,222 150,246 168,246'), '#fffaf6', white);
        return i ? mirrored(180, half) : half;
      })
      .join('') +
    bow(180, 234, 15, '#ff86ad') +
    bow(180, 300, 32, '#ff86ad', true) +
    group(at, front)
  );
}

/** The title: big cut-out letters on a bed of flowers. */
function logo(words: string): string {
  const chars = [...words],
    n = chars.length,
    step = 128;
  const letters = (paint: string, w: number, dy = 0) =>
    chars
      .map((ch, i) => {
        const x = 240 + (i - (n - 1) / 2) * step,
          y = 148 + Math.abs(i - (n - 1) / 2) ** 2 * 7 + dy;
        return `<text x="${x}" y="${y}" transform="rotate(${(i - (n - 1) / 2) * 5} ${x} ${y})" text-anchor="middle" font-family="ZCOOL KuaiLe" font-size="134" fill="${paint}"${w ? ` stroke="${paint}" stroke-width="${w}" stroke-linejoin="round"` : ''}>${ch}</text>`;
      })
      .join('');
  return (
    leaf(90, 176, 84, 168) +
    leaf(390, 176, 84, 12) +
    letters('#b5316f', 36, 7) +
    letters('#fff6ec', 29) +
    letters('#d93a7a', 11, 1.5) +
    letters(linear(['#ffffff', '#fff6dc', '#ffc4d9']), 1.6) +
    bloom('rose', 46, 158, 26) +
    bloom('daisy', 82, 182, 17) +
    bloom('sakura', 432, 160, 25) +
    bloom('hydrangea', 398, 184, 18) +
    bow(240, 196, 34, '#ffd054') +
    fill(glint(92, 52, 20), '#fff') +
    fill(glint(404, 44, 26), '#fff') +
    fill(glint(244, 18, 13), '#ffe9a8')
  );
}

export const makeFigures = (): Record<string, Picture> => ({
  logo: picture(480, 240, () => shadow(0, 5, 5, SHADOW.color, 0.35, logo('花信谷'))),
  'figure-1': picture(360, 640, () => figure({ ...FACES[0], dress: '#ffb4cb', wear: 'crown' })),
  'figure-2': picture(360, 640, () => figure({ ...FACES[2], dress: '#b9a0ff' })),
});
