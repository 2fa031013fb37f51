import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { dolls } from '../../../tests/dolls.ts';
import { Loop } from '../../engine/Loop.ts';
import { Group, type Object3D } from '../../engine/nodes.ts';
import { SceneView } from '../../engine/SceneView.ts';
import { shelves } from '../../engine/shelves.ts';
import { Stage } from '../../engine/Stage.ts';
import { Story } from '../../ui/Story.ts';
import { CutScene } from './CutScene.ts';

const FILM = {
  fps: 30,
  modelUrl: 'fairy_shenti',
  cinemachineTrackList: [],
  controlTrackList: [],
  activationTrackList: [],
  animationTrackList: [
    { name: '', owner: '', clipList: [{ start: 0, end: 2, assetPath: 'wave' }] },
  ],
};

/** Where the film keeps a place for the player's heroine. */
function set() {
  const named = (name: string, child?: Object3D) => {
    const node = Object.assign(new Group(), { name });
    if (child) node.add(child);
    return node;
  };
  return named('', named('myxj', named('wanjia', named('wanjia', named('fairy_shenti')))));
}

let runs = 0;
let view: SceneView;

beforeAll(async () => {
  await Stage.start(0.1);
  Loop.stop();
});

beforeEach(() => {
  dolls.begin();
  view = new SceneView();
});

test.each([
  { what: 'with the heroine in her place', file: FILM, seconds: 3 },
  { what: 'without a film that does not come', file: undefined, seconds: 11 },
])('a story goes on $what', async ({ file, seconds }) => {
  const modelUrl = `set${++runs}`;
  const never = new Promise<never>(() => {});
  vi.spyOn(shelves.json, 'make').mockReturnValue(
    file ? Promise.resolve({ ...file, modelUrl }) : never,
  );
  const model = vi.spyOn(shelves.model, 'make');
  const others = model.getMockImplementation();
  model.mockImplementation(async (path) =>
    path === modelUrl ? { scene: set(), clips: {} } : others?.(path),
  );
  const film = new CutScene(view.scene, `film${runs}`);
  const goOn = vi.fn();
  void film.play(new Story(view)).then(goOn);
  await dolls.play(1);
  expect(film.heroine.parent?.name).toBe(file && 'wanjia');
  expect(goOn).not.toHaveBeenCalled();
  await dolls.play(seconds - 1);
  expect(goOn).toHaveBeenCalled();
  film.destroy();
  expect(view.scene.getObjectByName('wanjia')).toBe(undefined);
});
