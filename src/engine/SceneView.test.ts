/*
 * Checks what a scene looks like once it is on the stage, in a picture or in a photo, and how its
 * points and lights are passed on. Each test gets a fresh view on the one shared stage and puts
 * coloured walls into it. `look` plays a frame and reads two pixels back, and `name` turns their
 * bytes into the colour names that the tests compare.
 */
import { Container } from 'pixi.js';
import { Mesh, MeshBasicMaterial, PerspectiveCamera, PlaneGeometry, Vector3 } from 'three';
import { beforeAll, beforeEach, expect, test } from 'vitest';
import './bringThreeTools.ts';
import { Light } from './Light.ts';
import { lights } from './lights.ts';
import { Loop } from './Loop.ts';
import { RenderTexture } from './RenderTexture.ts';
import { SceneView } from './SceneView.ts';
import { SpotLight } from './SpotLight.ts';
import { Stage } from './Stage.ts';

beforeAll(() => Stage.start(1));

const [RED, GREEN, BLUE, NOTHING] = ['100', '010', '001', '000'];

let view: SceneView;
beforeEach(() => {
  Stage.root.removeChildren();
  view = Stage.root.addChild(new SceneView());
});

/** A wall before the camera, of which one sees only the front. */
function wall(color: string, { width = 9, y = 0, z = -2, layer = 0 } = {}) {
  const mesh = new Mesh(new PlaneGeometry(width, 9), new MeshBasicMaterial({ color }));
  mesh.position.set(0, y, z);
  mesh.layers.set(layer);
  view.scene.add(mesh);
  return mesh;
}

/**
 * Takes the first pixel of however many it is given, and leaves alpha out: 0, 255, 0 becomes
 * '010', and transparent is the same as black.
 */
const name = (pixel: ArrayLike<number>) =>
  [0, 1, 2].map((part) => Math.round(pixel[part] / 255)).join('');

/** What the stage shows in its middle and at its edge. */
function look() {
  Loop.step();
  const { gl } = Stage.pixi;
  return [Stage.width / 2, 10].map((x) => {
    const pixel = new Uint8Array(4);
    gl.readPixels(x, Stage.height / 2, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel);
    return name(pixel);
  });
}

// The red wall is nearer and wide, the green one thin and seen only by the second camera. With the
// depth cleared green covers red in the middle; with nothing cleared the nearer red hides it. In
// place -1 the second camera films first, and red covers its work.
test.each([
  { clears: 'all', order: 1, sees: [GREEN, NOTHING] },
  { clears: 'depth', order: 1, sees: [GREEN, RED] },
  { clears: 'nothing', order: 1, sees: [RED, RED] },
  { clears: 'depth', order: -1, sees: [RED, RED] },
] as const)(
  'a second camera that clears $clears, in place $order, films its own layer',
  ({ clears, order, sees }) => {
    wall('#f00', { z: -1 });
    wall('#0f0', { width: 0.1, layer: 3 });
    const camera = new PerspectiveCamera(45);
    camera.layers.set(3);
    view.scene.add(Object.assign(camera, { clears, order }));
    expect(look()).toEqual(sees);
    camera.active = false;
    expect(look()).toEqual([RED, RED]);
  },
);

test('of two things that one sees through, the one with the later material covers the nearer', () => {
  const near = wall('#f00', { z: -1 });
  const far = wall('#0f0');
  // If the near wall wrote its depth, the far one would fail the depth test even when it is drawn
  // last.
  for (const { material } of [near, far]) {
    Object.assign(material, { transparent: true, depthWrite: false });
  }
  expect(look()).toEqual([RED, RED]);
  far.material.renderQueue = 3001;
  expect(look()).toEqual([GREEN, GREEN]);
});

test('a picture begins at the top, shows front sides, and may be read, written and looked at', () => {
  // Nine high and moved up by 4.5, it reaches from the middle upwards and leaves the lower half
  // free.
  wall('#0f0', { y: 4.5 });
  const behind = wall('#00f');
  // It shows its back, so blue appears only if front and back are mixed up while the picture is
  // filmed.
  behind.rotation.y = Math.PI;
  // Nobody sees the scene itself.
  view.visible = false;
  const [picture, copy] = [new RenderTexture(4, 4), new RenderTexture(4, 4)];
  view.shoot(picture);
  const pixels = picture.read();
  expect([name(pixels), name(pixels.slice(-4))]).toEqual([GREEN, NOTHING]);

  copy.write(pixels);
  expect(copy.read()).toEqual(pixels);
});

test('in the picture that is taken of a parent, the scene is there, too', () => {
  wall('#00f');
  const parent = new Container({ children: [view] });
  // No frame has been played and the parent is not on the stage, so this call itself must get the
  // scene drawn.
  const texture = Stage.pixi.generateTexture({ target: parent, resolution: 1 });
  const { pixels } = Stage.pixi.texture.getPixels(texture);
  expect(name(pixels)).toBe(BLUE);
});

test('materials know the first lights of the scene that is drawn', () => {
  const lamp = new SpotLight();
  lamp.color.set(1, 0.5, 0);
  Object.assign(lamp, { intensity: 0.5, angle: 30, range: 4 });
  lamp.position.set(1, 2, 3);
  const second = new SpotLight();
  view.scene.add(new Light(), lamp, second);
  view.light.intensity = 0.25;
  view.light.angles.set(0, 90, 0);
  Loop.step();
  const { sun, spot } = lights;
  expect(sun.value.color.r).toBe(0.25);
  expect(sun.value.direction.x).toBeCloseTo(-1);
  // Colour times intensity: 1, 0.5, 0 at 0.5 gives 0.5, 0.25, 0. The angle of 30 degrees arrives
  // as π/6.
  expect(spot.value.color.toArray()).toEqual([0.5, 0.25, 0]);
  expect(spot.value.angle).toBeCloseTo(Math.PI / 6);
  expect([spot.value.position.z, spot.value.range]).toEqual([3, 4]);
  lamp.active = second.active = false;
  Loop.step();
  // Without a lit lamp the value must fall to black, or materials would go on showing the last
  // one.
  expect(spot.value.color.r).toBe(0);
});

test('a point of the scene has its place on the stage, and back', () => {
  view.position.set(40, 30);
  view.scale.set(0.5);
  const point = new Vector3(0.2, -0.1, -3);
  const seen = view.stagePoint(point);
  // A place on the stage has no depth, so the 3 says how far before the camera the point lies, as
  // its z of -3 does.
  expect(view.scenePoint(seen, 3).distanceTo(point)).toBeLessThan(1e-6);
});

test('photos leave nothing behind', () => {
  wall('#0f0');
  const textures = () => Stage.three?.info.memory.textures;
  // What the first photo sets up for good must not count, so it is taken before the textures are
  // counted.
  view.photo().destroy(true);
  const before = textures();
  for (let i = 0; i < 5; i++) view.photo().destroy(true);
  expect(textures()).toBe(before);
});
