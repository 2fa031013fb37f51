// Faces: the head with its skin, and the expressions that the game can ask for.

import type { Motion, Part } from '../base/glb.ts';
import { TAU, clamp, lerp, mix } from '../base/math.ts';
import type { Mesh } from '../base/mesh.ts';
import { rgb, sheet } from '../base/mesh.ts';
import { blob } from '../base/shapes.ts';
import type { Skeleton } from '../body/skeleton.ts';
import { MOODS, type Mood } from './canvas.ts';
import { eyePicture } from './eyePicture.ts';
import { drawFeatures } from './features.ts';
import {
  CHIN,
  CROWN,
  azimuth,
  faceDepth,
  hairline,
  headNormal,
  headToModel,
  nose,
  onHead,
} from './head.ts';
import { type FaceStyle, complexion, reshape } from './style.ts';

/** The head itself, open at the top and back where hair always covers it. */
function headSkin(style: FaceStyle): Mesh {
  const skin = rgb(style.skin);
  const cols = 36;
  const rows = 24;
  const m = sheet(
    cols,
    rows,
    (u, v) => {
      // More columns in front than behind.
      const k = u * 2 - 1;
      const a = Math.PI * (0.62 * k + 0.38 * k ** 3);
      const c = Math.cos(Math.PI * (0.16 + 0.84 * v));
      const y = c * (c > 0 ? CROWN : CHIN);
      const p = onHead(a, y);
      return { p, color: complexion(style, p[0], p[2] > 0 ? y : 0.2), light: 1 };
    },
    { wrap: true },
  );
  m.each((v) => (v.n = headNormal(v.p)));
  // What the wig covers is left out.
  const under = (i: number) =>
    m.verts[i].p[1] * 1000 > hairline((azimuth(m.verts[i].p) / TAU) * 360) + 22;
  const tris: number[] = [];
  for (let i = 0; i < m.tris.length; i += 3) {
    const t = m.tris.slice(i, i + 3);
    if (!t.every(under)) tris.push(...t);
  }
  m.tris = tris;
  // A small patch with the nose: fine enough for the little tip, flush at its border.
  const patch = sheet(8, 10, (u, v) => {
    const x = lerp(-0.014, 0.014, u);
    const y = lerp(-0.03, -0.082, v);
    const edge = Math.min(1, 4 * Math.min(u, 1 - u, v, 1 - v));
    return {
      p: [x, y, faceDepth(x, y) + nose(x, y) + lerp(-0.0006, 0.0003, edge)],
      color: complexion(style, x, y),
    };
  });
  patch.each((v) => (v.n = mix(headNormal(v.p), v.n, clamp(nose(v.p[0], v.p[1]) / 0.005) * 0.45)));
  const ear = (s: number) => {
    const e = blob([0, 0, 0], [0.009, 0.024, 0.0155], 10, 8, skin).bend((p) => {
      const dent =
        p[0] > 0 ? 0.004 * Math.exp(-((p[1] / 0.012) ** 2) - ((p[2] - 0.002) / 0.007) ** 2) : 0;
      return [
        (p[0] - dent) * 1.1 + 0.004 * (p[2] < 0 ? 1 : 0.2),
        p[1] + p[2] * 0.15,
        p[2] * (1 + p[1] * 9),
      ];
    });
    e.each((v) => {
      const p = v.p;
      v.color =
        p[0] > 0.001 && Math.hypot(p[1] / 0.013, (p[2] - 0.001) / 0.008) < 1
          ? mix(skin, rgb('#ff9a88'), 0.35)
          : skin;
      v.p = [p[0] + 0.109, p[1] - 0.038, p[2] - 0.006];
    });
    return s > 0 ? e : e.mirrored();
  };
  return m.add(patch, ear(1), ear(-1)).each((v) => (v.p = reshape(style, v.p)));
}

/** What the game can ask a face to show. */
const EXPRESSIONS: Record<string, { mood: Mood; blinks?: boolean }> = {
  normal: { mood: {}, blinks: true },
  smile: { mood: { grin: 1, browUp: 0.3, blush: 0.3 }, blinks: true },
  happy: { mood: { smileL: 1, smileR: 1, open: 1, browUp: 0.8, blush: 0.6 } },
  shy: {
    mood: {
      blush: 1,
      browSad: 0.8,
      lookX: -0.5,
      lookY: -0.6,
      pout: 0.6,
      closeL: 0.12,
      closeR: 0.12,
    },
    blinks: true,
  },
  surprised: { mood: { wide: 1, small: 0.7, browUp: 1, oh: 1 } },
  sad: { mood: { browSad: 1, frown: 0.9, lookY: -0.3, closeL: 0.06, closeR: 0.06 }, blinks: true },
  angry: { mood: { browAngry: 1, pout: 1, blush: 0.4 }, blinks: true },
  wink: { mood: { smileL: 1, open: 0.7, browUp: 0.6, blush: 0.5 } },
  asleep: { mood: { closeL: 1, closeR: 1, browUp: 0.3 } },
  sing: { mood: { open: 0.55, oh: 0.35, browUp: 0.7, closeL: 0.1, closeR: 0.1 }, blinks: true },
  proud: { mood: { closeL: 1, closeR: 1, grin: 1, browUp: 1, blush: 0.3 } },
};

/** What lively eyes do by themselves: [time, aside, up, shut]. Lids fall faster than they rise. */
const GLANCES: [number, number, number, number][] = [
  ...blink(1.3),
  [2.3, 0, 0, 0],
  [2.37, 0.55, 0.1, 0],
  [3.05, 0.5, 0.1, 0],
  [3.12, 0, 0, 0],
  ...blink(3.9),
  ...blink(4.25),
  [5.1, 0, 0, 0],
  [5.17, -0.5, 0.25, 0],
  [5.8, -0.5, 0.2, 0],
  [5.87, 0, 0, 0],
  [6.6, 0, 0, 0],
];

function blink(t: number): [number, number, number, number][] {
  return [
    [t, 0, 0, 0],
    [t + 0.07, 0, 0, 1],
    [t + 0.11, 0, 0, 1],
    [t + 0.24, 0, 0, 0],
  ];
}

function expressionMotions({ temper = {} }: FaceStyle): Motion[] {
  return Object.entries(EXPRESSIONS).map(([name, expression]) => {
    const { blinks } = expression;
    const mood = name === 'normal' ? temper : expression.mood;
    // Eyes that laugh are shut already.
    const left = 1 - (mood.smileL ?? 0);
    const right = 1 - (mood.smileR ?? 0);
    const eyes = blinks ? GLANCES : [[1, 0, 0, 0]];
    const weights = [[0, 0, 0, 0], ...eyes].flatMap(([, aside, up, shut]) => {
      const now: Mood = { closeL: shut * left, closeR: shut * right, lookX: aside, lookY: up };
      return MOODS.map((m) => Math.min(1, (mood[m] ?? 0) + (now[m] ?? 0)));
    });
    const times = [0, ...eyes.map(([t]) => t)];
    const track = { node: 'features', path: 'weights' as const, times, values: weights };
    return { name, tracks: [track], extras: { loop: true } };
  });
}

/** When the moods of an entrance change; it lasts as long as the body's clip. */
const ENTRANCE: [state: string, length: number, moods: (m: string[]) => [number, string][]][] = [
  [
    'huanren01',
    3.6,
    ([go]) => [
      [0, 'smile'],
      [0.3, go],
      [1.8, 'normal'],
      [2.3, 'smile'],
    ],
  ],
  [
    'huanren02_come01',
    3,
    ([, wake]) => [
      [0, 'asleep'],
      [1, 'normal'],
      [1.5, wake],
      [2.3, 'happy'],
    ],
  ],
  [
    'huanren02_come02',
    5,
    ([, , show]) => [
      [0, 'happy'],
      [0.9, 'smile'],
      [3.5, show],
      [4.7, 'smile'],
    ],
  ],
  [
    'huanren02_idle01',
    4,
    ([, , , wait]) => [
      [0, wait],
      [1.9, 'smile'],
      [3, wait],
    ],
  ],
];

function entranceMotions({ entrance }: FaceStyle): Motion[] {
  if (!entrance) return [];
  const { clips, moods } = entrance;
  const weights = (name: string) => MOODS.map((m) => EXPRESSIONS[name].mood[m] ?? 0);
  return ENTRANCE.map(([state, length, script]) => {
    const lines = script(moods);
    // Every mood stays until shortly before the next.
    const keys = lines.flatMap(([t, mood], i): [number, string][] => [
      [t, mood],
      [(lines[i + 1]?.[0] ?? length) - 0.12, mood],
    ]);
    const name = state.includes('02') ? `${clips}_${state}` : `${clips}_${state}_${clips}_${state}`;
    return {
      name,
      tracks: [
        {
          node: 'features',
          path: 'weights',
          times: keys.map(([t]) => t),
          values: keys.flatMap(([, mood]) => weights(mood)),
        },
      ],
    };
  });
}

export function makeFace(skeleton: Skeleton, style: FaceStyle, pixels?: number): Part {
  const place = headToModel(skeleton.build);
  const toHead = (m: Mesh) => m.each((v) => (v.p = place(v.p))).skin(() => [['Bip001 Head', 1]]);
  const features = toHead(drawFeatures(style, {}));
  return {
    id: style.name,
    skeleton,
    // The body is tinted like the face that it wears.
    extras: { slot: 'face', skin: style.skin },
    motions: [...expressionMotions(style), ...entranceMotions(style)],
    pieces: [
      { name: 'head', mesh: toHead(headSkin(style)), surface: 'face' },
      {
        name: 'features',
        mesh: features,
        surface: 'face',
        blended: true,
        outline: 0,
        texture: eyePicture(style, pixels),
        morphs: MOODS.map((name) => ({
          name,
          mesh: toHead(drawFeatures(style, { [name]: 1 })),
          weight: style.temper?.[name],
        })),
      },
    ],
  };
}
