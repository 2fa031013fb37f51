import { BufferAttribute, PlaneGeometry, SkinnedMesh } from 'three';
import { expect, test } from 'vitest';
import { Group, Mesh } from '../engine/nodes.ts';
import { SceneView } from '../engine/SceneView.ts';
import { Scripts } from '../engine/Scripts.ts';
import { BagMaterial, white } from './materials/BagMaterial.ts';
import { Bouquet } from './Bouquet.ts';

/** Two triangles of a surface. */
function petal(name: string, picture = white) {
  const material = Object.assign(new BagMaterial(), { name, paintLayer1Texture: picture });
  material.renderMode = BagMaterial.RENDERMODE_OPAQUE;
  const shape = new PlaneGeometry();
  shape.setAttribute('color', new BufferAttribute(new Float32Array(16).fill(1), 4));
  return new Mesh(shape, material);
}

test('flowers are drawn by their surfaces, and one that leaves is drawn alone again', () => {
  const [rose, lily, sign] = [petal('satin'), petal('satin'), petal('shiny')];
  const poster = petal('satin', white.clone());
  const view = new SceneView();
  const bed = new Group().add(rose, lily, sign, poster);
  view.scene.add(bed);
  const bouquet = Scripts.add(view, new Bouquet([bed]));
  const look = () => {
    bouquet.lateUpdate();
    const bunches = view.scene.children.filter((node) => node instanceof SkinnedMesh);
    const seen = [rose, lily, sign, poster].map(({ layers }) => layers.test(view.camera.layers));
    return { corners: bunches.map(({ geometry }) => geometry.index?.count), seen };
  };
  expect(look()).toEqual({ corners: [12, 6], seen: [false, false, false, true] });
  rose.removeFromParent();
  expect(look()).toEqual({ corners: [6, 6], seen: [true, false, false, true] });
  Scripts.remove(bouquet);
  expect([lily, sign].every(({ layers }) => layers.test(view.camera.layers))).toBe(true);
});
