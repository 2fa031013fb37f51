/*
 * Drives an `FSMObject` by hand and compares the order in which its handlers run. Handlers made by
 * `state` note themselves in `ran`; the local `update` empties that list, runs one update and
 * returns the notes as one text. A new machine for each test keeps states and wishes apart.
 */
import { beforeEach, expect, test } from 'vitest';
import { FSMObject } from './FSMObject.ts';

let fsm: FSMObject;
let ran: string[];

/** Registers a state that notes its steps, and does something more at some of them. */
function state(id: number, more: Partial<Record<'in' | 'exe' | 'out', () => void>> = {}) {
  const step = (name: 'in' | 'exe' | 'out') => () => {
    ran.push(name + id);
    more[name]?.();
  };
  fsm.registerState(id, step('in'), step('exe'), step('out'));
}

function update() {
  ran = [];
  fsm.update();
  return ran.join(' ');
}

beforeEach(() => {
  ran = [];
  fsm = new FSMObject();
});

test('States change only in an update, and the last wish wins', () => {
  [1, 2, 3].forEach((id) => state(id));
  expect(update()).toBe('');
  fsm.setNextState(1);
  expect(ran).toEqual([]);
  expect(update()).toBe('in1 exe1');
  expect(update()).toBe('exe1');
  fsm.setNextState(2);
  fsm.setNextState(3);
  expect(update()).toBe('out1 in3 exe3');
  expect([fsm.getLastState(), fsm.getCurState()]).toEqual([1, 3]);
});

test.each([
  ['entering', 'in', 'out1 in2 exe2', 'out2 in3 exe3'],
  ['leaving', 'out', 'out1 in2 exe2', 'out2 in3 exe3'],
] as const)('A wish made on %s waits for the next update', (_, moment, first, second) => {
  // The update has already picked its target when a handler runs. So state 2 is still entered and
  // executed, and the wish for 3 takes effect one update later.
  const wish = () => fsm.setNextState(3);
  state(1, moment === 'out' ? { out: wish } : {});
  state(2, moment === 'in' ? { in: wish } : {});
  state(3);
  fsm.setNextState(1);
  update();
  fsm.setNextState(2);
  expect([update(), update()]).toEqual([first, second]);
});

test('It can be stopped and cleared, even while a state ends', () => {
  state(1, { out: () => fsm.clear() });
  state(2);
  fsm.setNextState(1);
  update();
  fsm.stop();
  fsm.setNextState(2);
  expect(update()).toBe('');
  fsm.resume();
  // The wish for 2 was taken while stopped and starts the change after `resume`. Leaving state 1
  // then clears the machine, so the update ends before `in2`, and the next one finds no state to
  // run.
  expect([update(), update()]).toEqual(['out1', '']);
  expect(fsm.getCurState()).toBe(-1);
});

test("Owners lend it their methods by name, and remain their methods' owners", () => {
  class Fairy {
    steps = 0;
    inIdle() {}
    exeIdle() {
      this.steps++;
    }
    outIdle() {}
    constructor() {
      // The names are looked up on `this` and bound to it; unbound, `exeIdle` could not count the
      // fairy's own steps.
      fsm.registerStateEx('idle', 'inIdle', 'exeIdle', 'outIdle', this);
    }
  }
  const fairy = new Fairy();
  fsm.setNextState('idle');
  update();
  expect(fairy.steps).toBe(1);
});
