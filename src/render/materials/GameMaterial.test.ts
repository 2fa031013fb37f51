import { PlaneGeometry } from 'three';
import { expect, test } from 'vitest';
import { Loop } from '../../engine/Loop.ts';
import { Mesh } from '../../engine/nodes.ts';
import { SceneView } from '../../engine/SceneView.ts';
import { Stage } from '../../engine/Stage.ts';
import { BagMaterial } from './BagMaterial.ts';

test('the shader of a material that has gone serves the next one of its kind', async () => {
  await Stage.start(0.1);
  const view = Stage.root.addChild(new SceneView());
  const show = () => {
    const cloth = new Mesh(new PlaneGeometry(), new BagMaterial());
    cloth.position.z = -2;
    view.scene.add(cloth);
    Loop.step();
    cloth.material.dispose();
    cloth.destroy();
    return Stage.three?.info.programs?.length;
  };
  const first = show();
  expect([show(), show()]).toEqual([first, first]);
});
