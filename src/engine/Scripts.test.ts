/*
 * Checks the order in which a script is called as its node is shown, hidden and destroyed, and
 * what 3D nodes add to those of three.js. A `Diary` writes down each call, and its `read` plays
 * one frame and hands over the notes. The same story runs for a node of the interface and for one
 * in a scene, so both must behave alike.
 */
import { Container } from 'pixi.js';
import { Group, Object3D, Vector3 } from 'three';
import { beforeAll, expect, test, vi } from 'vitest';
import { Loop } from './Loop.ts';
import { SceneView } from './SceneView.ts';
import { Script } from './Script.ts';
import { Scripts } from './Scripts.ts';
import { Stage } from './Stage.ts';

beforeAll(() => Stage.start(0.1));

const DAYS = ['awake', 'enable', 'start', 'update', 'animate', 'lateUpdate', 'disable', 'destroy'];

/** Notes what it goes through. */
class Diary extends Script {
  private notes: string[] = [];

  constructor() {
    super();
    // These are properties of the object itself, so they hide methods of the same name that
    // `Script` may have.
    for (const day of DAYS) Object.assign(this, { [day]: () => this.notes.push(day) });
  }

  /** What has happened in the frame. */
  read() {
    Loop.step();
    // `splice` empties the notes, so each reading holds only what came since the last one, also
    // calls made between two frames.
    return this.notes.splice(0).join(' ');
  }
}

test.each([
  {
    world: 'the interface',
    settle() {
      const parent = Stage.root.addChild(new Container());
      return { parent, node: parent.addChild(new Container()) };
    },
  },
  {
    world: 'a scene',
    settle() {
      const [parent, node] = [new Group(), new Object3D()];
      Stage.root.addChild(new SceneView()).scene.add(parent.add(node));
      return { parent, node };
    },
  },
])('a script lives with its node in $world', ({ settle }) => {
  const { parent, node } = settle();
  // Hidden from the beginning, the script only wakes; `enable` and `start` wait until the parent
  // is shown.
  parent.visible = false;
  const diary = Scripts.add(node, new Diary());
  const frame = 'update animate lateUpdate';
  expect(diary.read()).toBe('awake');
  parent.visible = true;
  expect(diary.read()).toBe(`enable start ${frame}`);
  expect(diary.read()).toBe(frame);
  parent.visible = false;
  expect(diary.read()).toBe('disable');
  parent.visible = true;
  // `start` does not come a second time.
  expect(diary.read()).toBe(`enable ${frame}`);
  expect(Scripts.find(node, Diary)).toBe(diary);
  node.destroy();
  expect(diary.read()).toBe('disable destroy');
  expect(Scripts.add(node, new Diary()).destroyed).toBe(true);
});

test('who fails is told once, and stops nobody else', () => {
  const told = vi.spyOn(console, 'error').mockImplementation(() => {});
  const node = Stage.root.addChild(new Container());
  const failing = Scripts.add(node, new Diary());
  // It fails in all three frames below, yet only one message may appear.
  failing.update = () => {
    throw new Error('lost');
  };
  const other = Scripts.add(node, new Diary());
  const frames = Array.from({ length: 3 }, () => other.read());
  expect(frames[2]).toContain('update');
  expect(told).toHaveBeenCalledTimes(1);
  node.destroy();
});

test('a 3D node has angles in degrees, looks along its −Z, and takes along what hangs on it', () => {
  const [body, hand] = [new Group(), new Object3D()];
  body.add(hand);
  body.angles.set(0, 90, 0);
  body.angles.x = 30;
  const ahead = new Vector3(0, 0, -1).applyQuaternion(body.quaternion);
  // The turn about x comes first and lifts −Z to 0, 0.5, −0.87; the quarter turn about y then
  // swings it to −0.87, 0.5, 0.
  expect(ahead.x).toBeCloseTo(-Math.cos(Math.PI / 6));
  expect(ahead.y).toBeCloseTo(0.5);

  body.lookAt(3, 0, 0);
  // A plain node of three.js would turn its +Z there and give −1.
  expect(new Vector3(0, 0, -1).applyQuaternion(body.quaternion).x).toBeCloseTo(1);
  const hear = vi.fn();
  hand.on('destroyed', hear);
  body.destroy();
  expect([hand.destroyed, hear.mock.calls.length]).toEqual([true, 1]);
});
