import { beforeAll, expect, test } from 'vitest';
import { db } from '../../core/db.ts';
import { Loop } from '../../engine/Loop.ts';
import { Group } from '../../engine/nodes.ts';
import { Stage } from '../../engine/Stage.ts';
import { UiPackage } from '../../uikit/layout/UiPackage.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { Director } from '../Director.ts';
import { effects } from './effects.ts';
import { PanelBase3D } from '../PanelBase3D.ts';

class Garden extends PanelBase3D {
  static override readonly sourceName: string = 'ui://base/PanelWarpWithWhite';
}

beforeAll(async () => {
  await Stage.start(0.1);
  await UiPackage.load('base');
  Director.init();
  db.setAllDbs({ model_db: {} });
});

test('an effect plays where it is wanted: in a place, over a node of a screen, or over all screens', () => {
  const panel = Director.openPanel(Garden);
  if (!panel) throw new Error('nothing opens');
  const button = panel.resNode.addChild(new UiNode());
  const { scene } = panel.scene3DBack;
  expect(effects.play('e_map01', scene).parent).toBe(scene);
  expect(effects.play('eff_ui_card_star', button).parent).toBe(panel.scene3DEffect.scene);
  const spot = { x: 10, y: 20 };
  expect(effects.play('eff_ui_card_star', spot).parent).toBe(Director.scene3deffect.scene);
});

test('an effect of a place ends in time, and the next one begins in the middle again', () => {
  const place = new Group();
  const panel = Director.openPanel(Garden);
  panel?.scene3DBack.scene.add(place);
  const first = effects.play('e_map01', place, { y: 2, size: 3, seconds: 1 });
  Loop.skip(0.9);
  expect([first.parent, first.position.y, first.scale.x]).toEqual([place, 2, 3]);
  Loop.skip(0.2);
  expect(first.parent).toBeNull();

  const next = effects.play('e_map01', place);
  expect([next, next.position.y, next.scale.x]).toEqual([first, 0, 1]);
  effects.end(next);
  expect(place.children).toEqual([]);
});
