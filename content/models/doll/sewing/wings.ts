// Wings: painted sheets on bones of their own, with their own flutter.

import type { Motion, Part } from '../base/glb.ts';
import { type V3, add, lerp, mul, smooth } from '../base/math.ts';
import { Mesh, sheet } from '../base/mesh.ts';
import type { Figure } from '../body/figure.ts';

interface WingOptions {
  id: string;
  /** Name of the bone between the shoulder blades. */
  root?: string;
  size?: number;
  /** PNG: the upper wing in the upper half, the lower wing below it. */
  picture: Uint8Array;
}

/** Where upper and lower wing reach, and how they spread. */
const PANELS: { picture: number; reach: V3; across: V3; bone: string; tip?: string }[] = [
  { picture: 0, reach: [0.42, 0.27, -0.16], across: [0.13, -0.36, 0], bone: 'up', tip: 'upTip' },
  { picture: 0.5, reach: [0.3, -0.22, -0.13], across: [-0.12, -0.26, 0], bone: 'low' },
];

export function wings(
  figure: Figure,
  { id, root = 'beibu', size = 1, picture }: WingOptions,
): Part {
  const skeleton = figure.skeleton.fork();
  const at = add(figure.skeleton.at('Bip001 Spine1'), [
    0,
    0.045,
    -0.062 * figure.skeleton.build.girth,
  ]);
  // They beat by themselves, whatever the body does.
  skeleton.extra(root, 'Bip001 Spine1', at, { animator: true });
  const mesh = new Mesh();
  for (const s of [1, -1]) {
    const start = add(at, [0.012 * s * size, 0, 0]);
    const bone = (name: string) => `beibu_${s > 0 ? 'L' : 'R'}_${name}`;
    skeleton.extra(bone('up'), root, start);
    skeleton.extra(bone('upTip'), bone('up'), add(start, mul([0.2 * s, 0.14, -0.05], size)));
    skeleton.extra(bone('low'), root, start);
    for (const panel of PANELS) {
      const m = sheet(
        6,
        6,
        (u, v) => {
          const p = mul(add(mul(panel.reach, u), mul(panel.across, v - 0.5)), size);
          const bulge = 0.035 * Math.sin(u * Math.PI * 0.9) * size;
          return {
            p: add(start, [p[0] * s, p[1], p[2] - bulge]),
            // Not quite to the border, where the picture begins again.
            uv: [lerp(0.004, 0.996, u), panel.picture + lerp(0.004, 0.496, v)],
            light: 0.92,
          };
        },
        { flip: s < 0 },
      );
      m.skin((p) => {
        const far = panel.tip ? smooth(0.1 * size, 0.32 * size, Math.abs(p[0])) : 0;
        return far > 0
          ? [
              [bone(panel.bone), 1 - far],
              [bone(panel.tip!), far],
            ]
          : [[bone(panel.bone), 1]];
      });
      mesh.add(m);
    }
  }
  return {
    id,
    skeleton,
    extras: { slot: 'wing' },
    pieces: [
      {
        name: 'wings',
        mesh,
        surface: 'glass',
        texture: picture,
        doubleSided: true,
        blended: true,
        outline: 0,
      },
    ],
    motions: [flap('fly01', 2.4, 0.35, 0.22), flap('fly02', 0.5, 0.2, 0.6)],
  };
}

/** `open` = how far the wings stand apart, `beat` = how far they swing from there (radians). */
function flap(name: string, period: number, open: number, beat: number): Motion {
  const times = Array.from({ length: 17 }, (_, i) => (i / 16) * period);
  const parts = [
    ['up', 0, open, beat],
    ['upTip', -0.12, 0, beat * 0.7],
    ['low', -0.08, open * 0.8, beat * 0.6],
  ] as const;
  const tracks = [1, -1].flatMap((s) =>
    parts.map(([part, delay, rest, swing]) => ({
      node: `beibu_${s > 0 ? 'L' : 'R'}_${part}`,
      path: 'rotation' as const,
      times,
      values: times.flatMap((t) => {
        const half = (rest + swing * Math.sin((t / period + delay) * 2 * Math.PI)) * s * 0.5;
        return [0, Math.sin(half), 0, Math.cos(half)];
      }),
    })),
  );
  return { name, tracks, extras: { loop: true } };
}
