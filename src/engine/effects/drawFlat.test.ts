import { Mesh, MeshBasicMaterial, OrthographicCamera, PlaneGeometry } from 'three';
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import '../bringThreeTools.ts';
import { SceneView } from '../SceneView.ts';
import { Stage } from '../Stage.ts';
import { Effect } from './Effect.ts';
import type { EffectData } from './EffectData.ts';

const REACH = 60;
const SPARK = { picture: 'star', color: ['#f80', '#08f'], size: [9, 30], life: 1 } as const;

beforeAll(() => Stage.start(1));

let view: SceneView<OrthographicCamera>;
let effect: Effect;
beforeEach(() => {
  const camera = new OrthographicCamera(-REACH, REACH, REACH, -REACH, -1000, 1000);
  view = new SceneView(camera, { width: 2 * REACH, height: 2 * REACH });
  Stage.root.removeChildren();
  Stage.root.addChild(view).position.set(30, 40);
});

function fly(data: EffectData) {
  effect = new Effect('eff_ui_test', data, 'screen');
  view.scene.add(effect);
  flyOn();
}

function flyOn() {
  for (let frame = 0; frame < 20; frame++) {
    effect.position.x++;
    effect.update(1 / 60);
  }
}

/** What one sees of it, and whether three.js had to draw. */
function look() {
  const { gl } = Stage.pixi;
  const pixels = new Uint8Array(4 * (2 * REACH) ** 2);
  const hands = vi.spyOn(Stage, 'draw3D');
  Stage.draw();
  const isFlat = !hands.mock.calls.length;
  hands.mockRestore();
  const y = Stage.height - 40 - 2 * REACH;
  gl.readPixels(30, y, 2 * REACH, 2 * REACH, gl.RGBA, gl.UNSIGNED_BYTE, pixels);
  return { pixels, isFlat };
}

test.each<{ name: string; data: EffectData }>([
  { name: 'sparks', data: { emitters: [{ ...SPARK, rate: 90, speed: 40, glow: 1, stay: true }] } },
  {
    name: 'a comet and what falls from it',
    data: {
      emitters: [
        { ...SPARK, burst: 9, speed: 90, stretch: 0.1, gravity: 50 },
        { ...SPARK, burst: 3, picture: 'ring', lying: true, later: '#0f0' },
      ],
      ribbon: { life: 0.5, width: 20, color: '#f0f' },
    },
  },
])('$name look the same, whoever draws them', ({ data }) => {
  fly(data);
  // The first time the picture of all particles is made ready.
  look();
  flyOn();
  const flat = look();
  // A scene that is prepared for its camera is never taken for an effect.
  view.prepare = () => {};
  const deep = look();
  expect([flat.isFlat, deep.isFlat]).toEqual([true, false]);
  expect(flat.pixels.some((part, i) => part > 0 && i % 4 < 3)).toBe(true);
  // Each rounds in its own way, so an edge may be a shade lighter here and there.
  const shades = flat.pixels.map((part, i) => Math.abs(part - deep.pixels[i]));
  expect(Math.max(...shades)).toBeLessThan(32);
});

test('beside anything else, effects are drawn in its scene', () => {
  fly({ emitters: [{ ...SPARK, burst: 1 }] });
  const wall = new Mesh(new PlaneGeometry(9, 9), new MeshBasicMaterial());
  view.scene.add(wall);
  look();
  expect(look().isFlat).toBe(false);
  wall.visible = false;
  expect(look().isFlat).toBe(true);
});
