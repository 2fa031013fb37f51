import {
  Bone,
  BoxGeometry,
  Group,
  Mesh,
  MeshBasicMaterial,
  Skeleton,
  SkinnedMesh,
  VectorKeyframeTrack,
} from 'three';
import { vi } from 'vitest';
import type { Clip } from '../src/engine/Clip.ts';
import { Loop } from '../src/engine/Loop.ts';
import type { ModelFile } from '../src/engine/ModelFile.ts';
import { shelves } from '../src/engine/shelves.ts';
import { mgrRole } from '../src/people/heroine/mgrRole.ts';
import { economy } from './economy.ts';

/** Clothes by their ids. Types: 1 hair, 2 dress, 4 shoes, 5 hat, 9 wings, 100 face. */
const PARTS = {
  11: [1, 'curls'],
  12: [2, 'smock'],
  13: [4, 'clogs'],
  14: [100, 'smile'],
  22: [2, 'gown'],
  25: [5, 'hat'],
  26: [5, 'crown'],
  29: [9, 'wings'],
} as const;
const REQUIRED = [1, 2, 4, 100];

/** What hangs on the first bone; on clothes, a strand. */
const BONES: Record<string, string> = { fairy_shenti: 'Bip001 Head', fairy: 'Guadian_LHand' };

/** The present of the fairy. */
const BAG: ModelFile = {
  scene: new Group().add(new Mesh(new BoxGeometry(), new MeshBasicMaterial())),
  clips: {},
};

/** Seconds that each movement takes. What begins with `idle_` and ends with 1 repeats. */
const CLIPS = { idle_01_idle_01: 2, idle_01_idle_02: 1, wave: 1, bow: 0.5 };

let runs = 0;

/** A girl of very few bones, role 1, and what she may wear. */
export const dolls = {
  /** Files that do not come. */
  missing: new Set<string>(),
  /** Files that come only when the test lets them. */
  late: new Map<string, () => void>(),

  begin(rows: Record<string, object> = {}, clips: Record<string, number> = CLIPS) {
    // The loader has given files of earlier tests already.
    const run = `?${++runs}`;
    const others = ['fairy_shenti', 'bow', 'fairy', 'item04'];
    const models = [...others, ...Object.values(PARTS).map(([, model]) => model)];
    const byId = (list: { id: string | number }[]) =>
      Object.fromEntries(list.map((row) => [row.id, row]));
    economy.begin({
      role_db: { 1: { id: 1, bPrimary: 1, partIds: [11, 12, 13, 14] } },
      part_db: byId(
        Object.entries(PARTS).map(([id, [type, model]]) => {
          return { id: Number(id), type, modelId: [model], name: model, level: 1 };
        }),
      ),
      part_type_db: byId(
        [1, 2, 3, 4, 5, 9, 100].map((id) => ({ id, bRequired: REQUIRED.includes(id) })),
      ),
      model_db: byId(models.map((id) => ({ id, resPath: id + run }))),
      animation_db: byId(Object.keys(clips).map((id) => ({ id, path: id }))),
      ...rows,
    });
    mgrRole.onLoad();
    this.missing.clear();
    this.late.clear();
    vi.spyOn(shelves.model, 'make').mockImplementation(async (path) => {
      const file = path.replace(run, '');
      if (this.missing.has(file)) return undefined;
      if (this.late.has(file)) await new Promise<void>((come) => this.late.set(file, come));
      return file === 'item04' ? BAG : sew('Bip001', BONES[file] ?? 'strand');
    });
    vi.spyOn(shelves.clip, 'make').mockImplementation(async (file) => {
      return nod(clips[file], /^idle_.*1$|^dance/.test(file));
    });
  },

  /** Lets files come and time pass. */
  async play(seconds: number) {
    for (let frame = 0; frame < seconds * 60; frame++) {
      await new Promise((done) => setTimeout(done));
      Loop.step();
    }
  },
};

/** Cloth on bones that hang on each other. */
function sew(...names: string[]): ModelFile {
  const bones = names.map((name) => Object.assign(new Bone(), { name }));
  bones.forEach((bone, i) => bones[i - 1]?.add(bone));
  const cloth = new SkinnedMesh(new BoxGeometry(), new MeshBasicMaterial());
  const scene = new Group().add(bones[0], cloth);
  cloth.bind(new Skeleton(bones));
  return { scene, clips: {} };
}

function nod(length: number, loop: boolean): Clip {
  const track = new VectorKeyframeTrack('.position', [0, length], [0, 0, 0, 0, length, 0]);
  return { length, notes: { loop }, tracks: [{ path: 'Bip001/Bip001 Head', track }] };
}
