/** A fairy's card, and the pack from which it comes. Each side of the card is a material that code repaints. */
import { TAU, axisAngle, qmul, rad, type V3 } from '../../doll/base/math.ts';
import type { Mesh } from '../../doll/base/mesh.ts';
import { rgb, sheet } from '../../doll/base/mesh.ts';
import { makeBow } from '../../doll/sewing/bow.ts';
import { makeCards } from '../../../ui/natal/cards.ts';
import { deep, lit } from '../../../art/kit/color.ts';
import {
  clip,
  fill,
  glint,
  line,
  linear,
  pearl,
  petal,
  picture,
  puff,
  range,
  rect,
} from '../../../art/kit/svg.ts';
import { heart } from '../shapes.ts';
import type { Thing, Track } from '../Thing.ts';

const WIDTH = 0.23;
const HEIGHT = 0.34;
/** The portrait on it; portraits are 142 to 160. */
const PORTRAIT = { width: 0.186, height: 0.21, y: 0.022 };

/** A flat picture that looks forwards, or backwards. */
function plate(width: number, height: number, [x, y, z]: V3, facing: 1 | -1): Mesh {
  return sheet(1, 1, (u, v) => ({
    p: [x + (u - 0.5) * width * facing, y + (0.5 - v) * height, z * facing],
    uv: [u, v],
  }));
}

const frame = () =>
  picture(270, 400, () => {
    const card = rect(6, 6, 258, 388, 34);
    return (
      puff(card, '#ffa6c4', { k: 2.2, edge: 3 }) +
      line(rect(17, 17, 236, 366, 25), '#ffe9a8', 4) +
      fill(rect(23, 23, 224, 354, 20), linear(['#fffaf5', '#ffe9f0'])) +
      range(5)
        .map((i) =>
          puff(
            petal(135, 344, 22, 9, i * 72 - 90, 0.1),
            ['#ff9f57', '#ff86ad', '#ffcb3d', '#6db2ff', '#5fd09a'][i],
            { k: 0.6 },
          ),
        )
        .join('') +
      [40, 230].map((x) => fill(glint(x, 344, 13), '#ffd36a') + pearl(x, 40, 7)).join('')
    );
  });

/** Waits for a portrait: a pale sky. */
const nobody = () =>
  picture(
    142,
    160,
    () =>
      fill(rect(0, 0, 142, 160), linear(['#cfe6ff', '#ffe3ee'])) +
      fill(glint(71, 76, 30), '#ffffff', 0.9),
  );

export function card(): Thing {
  const back = makeCards()['card-back'];
  return {
    parts: [
      {
        name: 'card',
        pieces: [
          {
            name: 'kamian',
            surface: 'cloth',
            picture: nobody(),
            mesh: plate(PORTRAIT.width, PORTRAIT.height, [0, PORTRAIT.y, 0.0022], 1),
          },
          {
            name: 'kabei',
            surface: 'cloth',
            picture: back,
            mesh: plate(WIDTH, HEIGHT, [0, 0, 0.001], -1),
          },
          {
            name: 'kakuang',
            surface: 'cloth',
            picture: frame(),
            mesh: plate(WIDTH, HEIGHT, [0, 0, 0.001], 1),
          },
        ],
      },
    ],
  };
}

const PACK = { width: 0.42, height: 0.6, depth: 0.05 };
const LIP = 0.11;

const wrapping = () =>
  picture(256, 256, () => {
    const c = '#a58bf5';
    return (
      fill(rect(0, 0, 256, 256), linear([lit(c, 0.35), c, deep(c, 0.12)])) +
      clip(
        rect(0, 0, 256, 256),
        range(18)
          .map((i) => fill(petal(128, 128, 260, 15, i * 20, 0.1), '#ffffff', 0.14))
          .join(''),
      ) +
      range(5)
        .map((i) =>
          puff(
            petal(128, 146, 52, 21, i * 72 - 90, 0.1),
            ['#ff9f57', '#ff86ad', '#ffcb3d', '#6db2ff', '#5fd09a'][i],
            { k: 1.1 },
          ),
        )
        .join('') +
      [
        [34, 40],
        [220, 46],
        [40, 216],
        [214, 210],
      ]
        .map(([x, y]) => fill(glint(x, y, 17), '#fff3c4'))
        .join('')
    );
  });

/** A cushion of foil between two heights; its rims are pressed flat. */
function foil(from: number, to: number, flat: (v: number) => number): Mesh {
  const { width, height, depth } = PACK;
  return sheet(
    28,
    12,
    (u, v) => {
      // The pressed rims are cut in little teeth.
      const tooth = v === 0 || v === 1 ? 0.006 * (Math.round(u * 28) % 2 ? 1 : -1) : 0;
      const y = to + (from - to) * v + tooth;
      const side = u < 0.5 ? u * 4 - 1 : 3 - u * 4;
      const thick = Math.sqrt(Math.max(0, 1 - side ** 4)) * flat(v) * depth;
      const x = (side * width) / 2;
      return {
        p: [x, y, u < 0.5 ? thick : -thick],
        uv: [x / width + 0.5, 0.5 - y / height],
      };
    },
    { wrap: true },
  );
}

/** The game lets it rise, and a tap tears it open: the lip folds back, and it shakes with joy. */
export function pack(): Thing {
  const { height } = PACK;
  const seam = height / 2 - LIP;
  const picture = wrapping();
  const body = foil(-height / 2, seam, (v) => Math.min(1, (1 - v) * 5 + 0.05, 1 - 0.25 * (1 - v)));
  const light = sheet(
    20,
    1,
    (u, v) => ({
      p: [Math.sin(u * TAU) * (1 - v) * 0.195, 0, Math.cos(u * TAU) * (1 - v) * 0.034],
      color: rgb(v ? '#ffffff' : '#ffe08a'),
    }),
    { wrap: true, flip: true },
  );
  const lip = foil(0, LIP, (v) => Math.min(1, v * 3 + 0.05));
  const bow = makeBow({
    at: [0, seam + 0.01, 0.05],
    out: [0, 0, 1],
    size: 0.1,
    color: '#ff8fb4',
    tails: 1.2,
  });
  const seal = heart([0, seam + 0.005, 0.07], 0.03, '#ffd36a');

  const tip = (degrees: number[]) => degrees.flatMap((d) => axisAngle([1, 0, 0], rad(d)));
  const roll = (degrees: number[]) =>
    degrees.flatMap((d, i) =>
      qmul(axisAngle([0, 0, 1], rad(d)), axisAngle([0, 1, 0], rad(i ? d : 0))),
    );
  const grow = (node: string, times: number[], sizes: [number, number][]): Track => ({
    node,
    path: 'scale',
    times,
    values: sizes.flatMap(([wide, tall]) => [wide, tall, wide]),
  });
  return {
    parts: [
      {
        name: 'pack',
        children: [
          { name: 'body', pieces: [{ mesh: body, surface: 'satin', name: 'foil', picture }] },
          { name: 'light', at: [0, seam - 0.012, 0], pieces: [{ mesh: light, surface: 'satin' }] },
          {
            name: 'lip',
            at: [0, seam, 0],
            pieces: [{ mesh: lip, surface: 'satin', name: 'foil', picture }],
          },
          { name: 'bow', pieces: [{ mesh: bow.add(seal), surface: 'satin' }] },
        ],
      },
    ],
    clips: {
      idle: {
        loop: true,
        tracks: [
          grow(
            'pack',
            [0, 0.9, 1.8],
            [
              [1, 1],
              [0.985, 1.02],
              [1, 1],
            ],
          ),
          {
            node: 'pack',
            path: 'rotation',
            times: [0, 0.9, 1.8, 2.7, 3.6],
            values: roll([0, 2.5, 0, -2.5, 0]),
          },
        ],
      },
      open: {
        tracks: [
          grow(
            'pack',
            [0, 0.18, 0.36, 0.62, 0.8, 1.3],
            [
              [1, 1],
              [1.1, 0.9],
              [0.93, 1.12],
              [1.06, 0.97],
              [1, 1],
              [1, 1],
            ],
          ),
          {
            node: 'pack',
            path: 'rotation',
            times: [0, 0.1, 0.2, 0.3, 0.4, 1.3],
            values: roll([0, 5, -6, 5, 0, 0]),
          },
          {
            node: 'lip',
            path: 'rotation',
            times: [0, 0.34, 0.62, 0.8, 1.3],
            values: tip([0, 0, -165, -150, -156]),
          },
          {
            node: 'bow',
            path: 'translation',
            times: [0, 0.34, 0.62, 1.3],
            values: [0, 0, 0, 0, 0, 0, 0.06, 0.1, 0.14, 0.1, -0.5, 0.3],
          },
          grow(
            'bow',
            [0, 0.34, 0.8, 1.3],
            [
              [1, 1],
              [1, 1],
              [0.8, 0.8],
              [0, 0],
            ],
          ),
        ],
      },
    },
  };
}
