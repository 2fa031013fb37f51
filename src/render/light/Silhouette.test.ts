import { Bone, BufferAttribute, PlaneGeometry, Skeleton, SkinnedMesh } from 'three';
import { expect, test } from 'vitest';
import { Loop } from '../../engine/Loop.ts';
import { Mesh, Object3D } from '../../engine/nodes.ts';
import { SceneView } from '../../engine/SceneView.ts';
import { Stage } from '../../engine/Stage.ts';
import { BagMaterial } from '../materials/BagMaterial.ts';
import { Daylight } from './Daylight.ts';
import { Silhouette } from './Silhouette.ts';

/** Two triangles that have an outline. */
function cloth(name: string) {
  const material = Object.assign(new BagMaterial(), { line: 0.002, throwsShadow: true });
  material.renderMode = BagMaterial.RENDERMODE_OPAQUE;
  return Object.assign(new Mesh(new PlaneGeometry(), material), { name });
}
/** Looks at all that one sees there. */
function follow(people: Silhouette, root: Object3D) {
  const meshes: Mesh[] = [];
  root.traverseVisible((node) => void (node instanceof Mesh && meshes.push(node)));
  people.follow(meshes);
}
const corners = ({ geometry }: Mesh) => geometry.index?.count ?? 0;

test('all clothes are one shape, which is made anew only when they change', () => {
  const [dress, hat] = [cloth('dress'), cloth('hat')];
  const girl = new Object3D().add(dress, hat);
  const people = new Silhouette();
  follow(people, girl);
  expect([corners(people.outline), corners(people.shadow)]).toEqual([12, 12]);

  const { geometry } = people.outline;
  dress.position.x = 3;
  girl.updateMatrixWorld();
  follow(people, girl);
  expect(people.outline.geometry).toBe(geometry);

  hat.visible = false;
  follow(people, girl);
  expect(corners(people.outline)).toBe(6);
  dress.removeFromParent();
  follow(people, girl);
  expect(corners(people.outline)).toBe(0);
});

test('what throws no shadow still has an outline, and a picture on a shirt has neither', () => {
  const hat = cloth('hat');
  (hat.material as BagMaterial).throwsShadow = false;
  const people = new Silhouette();
  follow(people, new Object3D().add(hat));
  expect([corners(people.outline), corners(people.shadow)]).toEqual([6, 0]);

  const whale = cloth('whale');
  whale.geometry.setAttribute('_line', new BufferAttribute(new Float32Array(4), 1));
  follow(people, new Object3D().add(whale));
  expect([corners(people.outline), corners(people.shadow)]).toEqual([0, 0]);
});

test('all bones lie in one picture, also of what has no outline, until it leaves', () => {
  const bodies = [0.002, 0].map((line, i) => {
    const { geometry, material } = cloth('body');
    const bone = new Bone();
    bone.position.x = i + 1;
    const body = new SkinnedMesh(geometry, Object.assign(material, { line }));
    body.add(bone).bind(new Skeleton([bone]));
    return body;
  });
  const scene = new Object3D().add(...bodies);
  const people = new Silhouette();
  const placesOf = () => {
    scene.updateMatrixWorld();
    follow(people, scene);
    return bodies.map(({ skeleton: { boneMatrices, firstBone = 0 } }) => [
      firstBone,
      boneMatrices?.[12],
    ]);
  };
  expect(placesOf()).toEqual([
    [0, 0],
    [1, 0],
  ]);
  for (const { skeleton } of bodies) skeleton.bones[0].position.x += 3;
  expect(placesOf()).toEqual([
    [0, 3],
    [1, 3],
  ]);
  const [body, eyes] = bodies.map(({ skeleton }) => skeleton);
  expect(eyes.boneTexture).toBe(body.boneTexture);
  bodies[1].removeFromParent();
  placesOf();
  expect([eyes.boneTexture, eyes.firstBone]).toEqual([null, 0]);
});

test('scenes come and go, and their outlines are built once', async () => {
  await Stage.start(0.1);
  const programs = [1, 2, 3].map(() => {
    const view = Stage.root.addChild(new SceneView());
    view.prepare = () => Daylight.shine(view);
    view.scene.add(cloth('dress')).position.z = -2;
    Loop.step();
    view.destroy();
    return Stage.three?.info.programs?.length;
  });
  expect(programs).toEqual(programs.map(() => programs[0]));
});
