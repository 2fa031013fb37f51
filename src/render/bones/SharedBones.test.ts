/*
 * Checks that garments move with the bones of a body while worn, and get their own back
 * afterwards. The models are sewn here from a few bones and a box, and a mocked shelf hands them
 * to the pool. SharedBones lends the body's bones to a garment's mesh and hangs the extra ones on
 * the body; putting either model back into the pool undoes that.
 */
import {
  Bone,
  BoxGeometry,
  Group,
  MeshBasicMaterial,
  Skeleton,
  SkinnedMesh,
  VectorKeyframeTrack,
} from 'three';
import { beforeEach, expect, test, vi } from 'vitest';
import { db } from '../../core/db.ts';
import { PoolManager } from '../../core/PoolManager.ts';
import { Loop } from '../../engine/Loop.ts';
import type { ModelFile } from '../../engine/ModelFile.ts';
import { SceneView } from '../../engine/SceneView.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { shelves } from '../../engine/shelves.ts';
import { Stage } from '../../engine/Stage.ts';
import { mgrDynamicBone } from './mgrDynamicBone.ts';
import { Model } from '../Model.ts';
import { SharedBones } from './SharedBones.ts';

/** Cloth on bones that hang on each other. */
function sew(...names: string[]): ModelFile {
  const bones = names.map((name) => Object.assign(new Bone(), { name }));
  for (const bone of bones) bone.position.y = -0.2;
  bones.forEach((bone, i) => bones[i - 1]?.add(bone));
  const cloth = new SkinnedMesh(new BoxGeometry(), new MeshBasicMaterial());
  // The bones come first, because SharedBones takes the first child for the skeleton.
  const scene = new Group().add(bones[0], cloth);
  // Skeleton computes its inverses from the world matrices when it is made, so these must be up to
  // date by then.
  scene.updateMatrixWorld();
  cloth.bind(new Skeleton(bones));
  return { scene, clips: {} };
}

function sewWings(): ModelFile {
  const wings = sew('Bip001', 'beibu', 'feather');
  Object.assign(wings.scene.getObjectByName('beibu')?.userData ?? {}, { animator: true });
  const track = new VectorKeyframeTrack('.position', [0, 1], [0, 0, 0, 1, 0, 0]);
  const flap = { length: 1, notes: {}, tracks: [{ path: 'Bip001/beibu/feather', track }] };
  return { ...wings, clips: { flap } };
}

const files: Record<string, ModelFile> = {
  body: sew('Bip001', 'Bip001 Pelvis'),
  rose: sew('Bip001', 'Bip001 Pelvis', 'qun', 'seam'),
  lake: sew('Bip001', 'Bip001 Pelvis', 'qun', 'seam'),
  wings: sewWings(),
};
const { scene } = Stage.root.addChild(new SceneView());
let pool: PoolManager;
let body: Model;
let bones: SharedBones;

beforeEach(async () => {
  vi.spyOn(shelves.model, 'make').mockImplementation(async (file) => files[file]);
  const rows = Object.keys(files).map((id) => [id, { id, resPath: id }]);
  db.setAllDbs({ model_db: Object.fromEntries(rows), anim_to_face_db: {} });
  const skirts = ['rose', 'lake'].map((id) => [
    id,
    { gBoneConfig: {}, gColliderConfig: {}, routers: [{ router: `/Bip001 Pelvis/qun_${id}/` }] },
  ]);
  mgrDynamicBone.dynamicEditorData = Object.fromEntries(skirts);
  pool = new PoolManager();
  // putOn gives up on a garment that has no nodes yet, so each model is loaded once and put back
  // before the tests borrow it.
  for (const id in files) {
    const model = pool.get(Model, id);
    await new Promise<void>((done) => model.callIfLoaded(done, model));
    pool.put(model);
  }
  body = pool.get(Model, 'body');
  scene.add(body);
  bones = new SharedBones(body);
});

function putOn(id: string) {
  const garment = pool.get(Model, id);
  scene.add(garment);
  bones.putOn(garment);
  return garment;
}
const boneOf = (garment: Model, i: number) => {
  const [cloth] = garment.getObjectsByProperty('isSkinnedMesh', true) as SkinnedMesh[];
  return cloth.skeleton.bones[i];
};

test('Two skirts follow one body, and neither gets the bones of the other', () => {
  const [rose, lake] = [putOn('rose'), putOn('lake')];
  const pelvis = body.getObjectByName('Bip001 Pelvis');
  expect([boneOf(rose, 1), boneOf(lake, 1)]).toEqual([pelvis, pelvis]);
  // Both skirts call this bone qun, and the id at the end keeps them apart. Only the topmost bone
  // is renamed; seam below it keeps its name.
  expect(pelvis?.children.map(({ name }) => name)).toEqual(['qun_rose', 'qun_lake']);

  Loop.step();
  // After one still frame the pelvis jumps 0.3 m, and the seam lags behind, to negative x. Both
  // skirts have the same settings, so they lag equally.
  pelvis?.position.setX(0.3);
  Loop.step();
  const [seam, other] = [boneOf(rose, 3), boneOf(lake, 3)];
  expect(seam.position.x).toBeLessThan(-0.05);
  expect(other.position.x).toBe(seam.position.x);

  pool.put(rose);
  expect(pelvis?.children).toEqual([boneOf(lake, 2)]);
  // Taken off, the skirt has its plain name again, and its bones are back at rest.
  expect([boneOf(rose, 2).name, seam.position.x]).toEqual(['qun', 0]);
  expect(boneOf(rose, 1)).not.toBe(pelvis);
  // This takes off the lake skirt too, though nobody put that back.
  pool.put(body);
  expect(pelvis?.children).toEqual([]);
});

test('Wings flap on any girl who wears them', () => {
  const wings = putOn('wings');
  body.position.y = 1;
  // 30 frames are half a second of the clip, which moves the feather from 0 to 1 in one second,
  // hence 0.5.
  for (let frame = 0; frame < 30; frame++) Loop.step();
  const feather = boneOf(wings, 2);
  expect(feather.position.x).toBeCloseTo(0.5);
  expect(feather.parent?.parent).toBe(body.getObjectByName('Bip001'));
});

test('200 changes of clothes leave nothing behind', () => {
  const count = () => [scene.getObjectsByProperty('isObject3D', true).length, Scripts.count];
  let worn = putOn('rose');
  Loop.step();
  const before = count();
  for (let i = 0; i < 200; i++) {
    pool.put(worn);
    // The last round, i = 199, puts on rose again, so both counts are taken with the same skirt.
    worn = putOn(i % 2 ? 'rose' : 'lake');
    // Most changes follow each other without a frame between them, and 23 of the 200 are followed
    // by one.
    if (i % 9 === 0) Loop.step();
  }
  expect(count()).toEqual(before);
});
