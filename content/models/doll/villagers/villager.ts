// The people of the valley: round, short-legged, and built like the fairies, only larger.

import { type V3, add, bump, lerp } from '../base/math.ts';
import type { Mesh } from '../base/mesh.ts';
import { rgb } from '../base/mesh.ts';
import { blob } from '../base/shapes.ts';
import { Figure } from '../body/figure.ts';
import { FAIRY, type Build, Skeleton } from '../body/skeleton.ts';
import { headToModel, onFace as onAnyFace } from '../face/head.ts';
import type { FaceStyle } from '../face/style.ts';
import { figurine } from '../fairy/figurine.ts';
import { type HairColors, Wig } from '../hair/wig.ts';
import { bake } from '../../../clips/heroine/bake.ts';
import { bodice } from '../sewing/bodice.ts';
import { makePetal } from '../sewing/petals.ts';
import { shirtSleeves } from '../sewing/sleeve.ts';
import { type Piecework, SIDES, Tailor, fromFront } from '../sewing/tailor.ts';
import type { Maker } from '../recipe.ts';
import { MANNERS } from './manners.ts';

export interface Villager {
  /** How much stouter than a fairy, and how tall compared with one. */
  girth: number;
  scale: number;
  face: Partial<FaceStyle> & { skin: string };
  hair: HairColors;
  comb?: (w: Wig) => void;
  /** Colours of the legs: trousers or fur, and of shoes or paws. */
  legs: [string, string];
  /** Paws of this colour instead of hands. */
  paws?: string;
  dress: (t: Tailor) => void;
}

const BODY: Build = FAIRY;
const HEAD = FAIRY.skull;
/** A place on the head: outwards, up, forward, in parts of its size. */
export const onHead = (x: number, y: number, z: number): V3 =>
  add(HEAD, [x * 0.2, y * 0.2, z * 0.2]);
/** The skin there, as one sees it from the front, and so many metres before it. */
export const onFace = (x: number, y: number, lift = 0): V3 => {
  const [across, up, off] = [x * 0.2, y * 0.2, lift].map((metres) => metres / BODY.headSize);
  return headToModel(BODY)(onAnyFace(across, up, off));
};

const face = (own: Villager['face']): FaceStyle => ({
  name: 'villager',
  shape: { jaw: 0.06, cheek: 0.06, chin: -4 },
  eye: { x: 46.5, y: -50, inner: 28, outer: 31, up: 29, down: 26 },
  corner: -0.1,
  iris: {
    width: 50,
    height: 62,
    dark: '#4a2a20',
    mid: '#7a4f38',
    light: '#c99a70',
    glow: '#fff0d0',
  },
  sparkle: 'leaf',
  lash: { color: '#4a3230', width: 6, wing: 0.2, spikes: 0 },
  brow: { color: '#8a5a3c', arch: 3, tilt: 0, width: 5, length: 24 },
  mouth: { width: 22, curve: 4, lip: '#b8584c' },
  blush: '#ff9a80',
  ...own,
});

/** How a coat is cut: how far it stands out over the belly, in metres, and where it ends. */
interface Cut {
  belly: number;
  hem: number;
}
const COLLAR = 0.655;

/** From the skin to the coat, so far down (0 to 1). */
const room = ({ belly }: Cut, k: number, u: number) => {
  const round = Math.sin(Math.PI * Math.min(1, k * 0.95)) ** 0.8;
  return 0.01 + belly * round * lerp(0.35, 1, bump(fromFront(u), 0, 0.24));
};

/** A place on the coat, for whatever lies there. */
export const onCoat = (t: Tailor, cut: Cut, u: number, y: number, lift = 0): V3 =>
  t.around(u, y, lift + room(cut, (COLLAR - y) / (COLLAR - cut.hem), u));

/** A coat over a round belly. */
export function coat(t: Tailor, o: Piecework & Cut & { sleeves: string }) {
  bodice(t, {
    top: COLLAR,
    bottom: o.hem,
    offset: (k, u) => room(o, k, u),
    rows: 12,
    cols: 32,
    weights: t.trunk,
    ...o,
  });
  shirtSleeves(t, { to: 1.86, wide: 0.02, cuff: 0.14, color: o.sleeves, cols: 14 });
}

/** Buttons down the front of such a coat. */
export const buttons = (t: Tailor, cut: Cut, color: string, n = 3) => {
  for (let i = 0; i < n; i++) {
    const at = onCoat(t, cut, 0, lerp(COLLAR, cut.hem, lerp(0.3, 0.75, i / (n - 1))), 0.004);
    t.add(blob(at, [0.012, 0.012, 0.008], 8, 5, rgb(color)), t.trunk);
  }
};

/** Pointed or round ears, with their lighter inside. */
export function ears(t: Tailor, color: string, inside: string, round: boolean) {
  for (const s of SIDES) {
    const at = onHead(0.62 * s, 0.72, 0);
    const ear = (size: number, z: number, hue: string): Mesh =>
      round
        ? blob(add(at, [0.03 * s, 0.03, z]), [0.062 * size, 0.062 * size, 0.03], 14, 8, rgb(hue))
        : makePetal({
            at: add(at, [0, -0.01, z]),
            along: [0.42 * s, 1, 0],
            out: [0, 0, 1],
            length: 0.15 * size,
            width: 0.125 * size,
            curl: 0,
            bend: 0.04,
            belly: 0.25,
            colors: [hue, hue],
            rows: 6,
          });
    t.add(ear(1, 0, color), t.head);
    t.add(ear(0.62, round ? 0.02 : 0.012, inside), t.head);
  }
}

function makePaws(t: Tailor, color: string) {
  for (const s of SIDES) {
    const d = t.skeleton.armDirection(s);
    const at = add(t.bone(s, 'Hand'), [d[0] * 0.022, d[1] * 0.022, 0]);
    const own = (): [string, number][] => [[`Bip001 ${s > 0 ? 'L' : 'R'} Hand`, 1]];
    t.add(blob(at, [0.036, 0.038, 0.034], 12, 8, rgb(color)), own);
  }
}

export const villager =
  (v: Villager): Maker =>
  (_figure, id) => {
    const build = { ...BODY, girth: BODY.girth * v.girth };
    const figure = new Figure(new Skeleton(build));
    const tailor = new Tailor(figure);
    v.dress(tailor);
    if (v.paws) makePaws(tailor, v.paws);
    const hair = new Wig(figure.skeleton, v.hair);
    hair.cap();
    v.comb?.(hair);
    const [cloth, shoe] = v.legs.map(rgb);
    const skin = rgb(v.face.skin);
    return figurine({
      id,
      tailor,
      scale: v.scale,
      paint: ({ p, bones: [[bone]] }) => {
        if (/Arm|Forearm|Hand|Finger/.test(bone)) return skin;
        return p[1] < 0.075 ? shoe : p[1] < build.hip[1] + 0.06 ? cloth : skin;
      },
      hidden: v.paws ? ['chest', 'hand_L', 'hand_R'] : ['chest'],
      face: face(v.face),
      hair,
      motions: MANNERS.map((clip) => bake(figure.skeleton, clip)),
    });
  };

/** Fur or hair of one colour, with lighter ends. */
export const shades = (color: string, tip = color) => ({ root: color, main: color, tip });
