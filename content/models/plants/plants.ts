/** The garden's plants: eleven kinds, four stages, five levels of splendour. */
import { FLOWER_KINDS, type Flower } from '../../art/kit/icons/flowers.ts';
import { lit, mix } from '../../art/kit/color.ts';
import type { V3 } from '../doll/base/math.ts';
import { Mesh } from './mesh.ts';
import { blossom, bud, colorOf } from './blossoms.ts';
import type { Model, Shape } from './glb.ts';
import { BOUQUETS, HABITS, type Habit } from './habits.ts';
import { LEAF, bead, leaf, placed, stalk, type Leaf } from './petals.ts';
import { gilded, treasures, wildSoil } from './treasures.ts';

/** Where stems leave the ground. */
const SOIL = 0.04;

/** The node above which the action bubble hangs. */
const operatePos = (height: number): Shape => ({ name: 'operate_pos', at: [0, height, 0] });

const soil = (): Shape => ({ name: 'soil', meshes: { cloth: wildSoil() } });

const leaves = (habit: Habit, size: number): Mesh => {
  const all = new Mesh();
  [-82, 78, 20, -160].forEach((side, i) => {
    const length = habit.leaf.length * size * (i > 1 ? 0.8 : 1);
    all.add(leaf([0, SOIL + 0.02 * i, 0], side, { ...habit.leaf, length }));
  });
  return all;
};

function sprout(kind: Flower): Model {
  const tint = lit(LEAF, 0.14);
  const blade: Leaf = { length: 0.2, width: 0.42, rise: [52, -34], color: tint };
  const green = stalk(`0,${SOIL},0 0.01,0.12,0 0,0.19,0.01`, 0.02, tint, 3).add(
    ...[-66, 66].map((side) => leaf([0, 0.17, 0.01], side, blade)),
    bead([0, 0.2, 0.014], [0.028, 0.042, 0.028], lit(colorOf(kind), 0.1), 8, 5),
  );
  return { shapes: [soil(), { name: 'sprout_h', meshes: { satin: green } }, operatePos(0.44)] };
}

function youngPlant(kind: Flower): Model {
  const habit = HABITS[kind];
  const top = habit.height * 0.7;
  const green = stalk(`0,${SOIL},0 0.012,${top / 2},0 0,${top},0.01`, 0.016, habit.stem).add(
    leaves(habit, 0.95),
    ...[-70, 70].map((side) =>
      leaf([0, top - 0.02, 0.01], side, { ...habit.leaf, length: habit.leaf.length * 0.55 }),
    ),
    placed(bud(colorOf(kind), 0.062, false), [0, top - 0.01, 0.01]),
  );
  return {
    shapes: [soil(), { name: 'young_h', meshes: { satin: green } }, operatePos(top + 0.26)],
  };
}

/** The plant of the last two stages: in bud or in bloom. */
function grown(kind: Flower, level: number, open: boolean): Model {
  const habit = HABITS[kind];
  const color = colorOf(kind);
  const head = (fine: boolean) => {
    if (open) return blossom(kind, habit.size, habit.tip, fine);
    if (!habit.cluster) return bud(color, habit.size * 0.74, fine);
    return blossom(kind, habit.size * 0.62, habit.tip, fine, mix(color, '#dff7c0', 0.45));
  };
  const dress = (mesh: Mesh): Shape['meshes'] => {
    if (level < 5) return { satin: mesh };
    return habit.shines ? { shiny: mesh } : { satin: gilded(mesh) };
  };
  const first = head(true);
  const looks = [dress(first), dress(head(false))];
  const green = leaves(habit, 1 + level * 0.03);
  const heads = BOUQUETS[level - 1].map(([x, y, z, size, turn], i): Shape => {
    const at: V3 = [x, (habit.height + y) * (open ? 1 : 0.9), z + 0.02];
    const bow: V3 = [x * 0.75 + 0.015, at[1] * 0.55, z * 0.4];
    green.add(
      stalk([[x * 0.1, SOIL, 0], bow, at], i ? 0.012 : 0.016, habit.stem, i ? 2 : 4, i ? 3 : 4),
    );
    return { name: `flower${i + 1}_h`, at, turn, size, meshes: looks[Math.min(i, 1)] };
  });
  const reach = Math.max(...first.verts.map((v) => v.p[1]));
  const top = (heads[0].at?.[1] ?? 0) + reach * (heads[0].size ?? 1);

  const { ground, moving } = treasures(color, level, top);
  return {
    shapes: [
      ground,
      { name: 'plant_h', meshes: { satin: green }, children: heads },
      operatePos(top + 0.2),
      ...moving.map((m) => m.shape),
    ],
    clips: moving.length ? { idle: moving.flatMap((m) => m.tracks) } : undefined,
  };
}

/** File name to model: `flower03_04_lv5` is the third kind in full bloom at level 5. */
export function allPlants(): Record<string, () => Model> {
  const all: Record<string, () => Model> = {};
  FLOWER_KINDS.forEach((kind, i) => {
    const id = `flower${String(i + 1).padStart(2, '0')}`;
    all[`${id}_01`] = () => sprout(kind);
    all[`${id}_02`] = () => youngPlant(kind);
    for (let level = 1; level <= 5; level++) {
      all[`${id}_03_lv${level}`] = () => grown(kind, level, false);
      all[`${id}_04_lv${level}`] = () => grown(kind, level, true);
    }
  });
  return all;
}
