import type { Ease } from './ease.ts';
import { guard } from './guard.ts';
import { Interval } from './Interval.ts';
import type { Action, Play } from './TweenSystem.ts';

/**
 * New values for numbers, also for those within: `{ alpha: 0, angles: { y: 90 } }`. The `scale` of a 2D
 * node, which has an x and a y, counts as one number, too.
 */
export type Values<Of> = {
  readonly [Name in keyof Of]?: number | (Of[Name] extends object ? Values<Of[Name]> : never);
};

export interface Options<Of> {
  easing?: Ease;
  /** After each step. */
  onUpdate?: (target: Of, part: number) => void;
}

const ended = () => true;

/** One action after the other, to the fraction of a frame. */
export function inTurn(actions: readonly Action[]): Action {
  return {
    begin(target, run) {
      let play: Play = ended;
      let next = 0;
      return () => {
        while (play()) {
          if (next === actions.length) return true;
          // The last one may have taken away the object, or this very chain.
          if (run.isOver) return false;
          play = actions[next++].begin(target, run);
        }
        return false;
      };
    },
  };
}

/** All at once. It ends with the longest. */
export function together(actions: readonly Action[]): Action {
  return {
    begin(target, run) {
      const plays = actions.map((action) => action.begin(target, run));
      return () => {
        const { left } = run;
        let least = left;
        let haveEnded = true;
        for (let i = 0; i < plays.length && !run.isOver; i++) {
          run.left = left;
          if (plays[i]()) plays[i] = ended;
          else haveEnded = false;
          least = Math.min(least, run.left);
        }
        run.left = least;
        return haveEnded;
      };
    },
  };
}

export function again(times: number, action: Action): Action {
  return {
    begin(target, run) {
      let play = action.begin(target, run);
      let round = 1;
      return () => {
        let left = Infinity;
        while (play()) {
          if (round >= times) return true;
          if (run.isOver) return false;
          play = action.begin(target, run);
          round++;
          // Rounds that take no time would go on for ever within this frame.
          if (run.left === left) return false;
          left = run.left;
        }
        return false;
      };
    },
  };
}

/** If it fails, a caller may still be waiting for the steps after it. */
export function atOnce<Of extends object>(act: (target: Of) => void): Action {
  return {
    begin: (target) => () => {
      guard(act, target as Of);
      return true;
    },
  };
}

/** Moves numbers of an object to new values, or by them. */
export function moving<Of extends object>(
  seconds: number,
  values: Values<Of>,
  { easing, onUpdate }: Options<Of> = {},
  isRelative = false,
) {
  return new Interval<Of>(seconds, (target) => {
    const changes = changesOf(target, values, isRelative);
    return (part) => {
      const moved = easing ? easing(part) : part;
      for (const { owner, set, from, to } of changes) {
        set.call(owner, from * (1 - moved) + to * moved);
      }
      if (onUpdate) guard(onUpdate, target, part);
    };
  });
}

type Numbers = Record<string, number | { x: number }>;

interface Change {
  owner: object;
  set: (this: object, value: number) => void;
  from: number;
  to: number;
}

function changesOf(owner: object, values: object, isRelative: boolean): Change[] {
  return Object.entries(values).flatMap(([name, value]: [string, number | object]) => {
    const now = (owner as Numbers)[name];
    if (typeof value === 'object') return changesOf(now as object, value, isRelative);
    const from = typeof now === 'object' ? now.x : now;
    return [{ owner, set: setterOf(owner, name), from, to: isRelative ? from + value : value }];
  });
}

/** A node has setters, and calling them is ten times as quick as assigning by name. */
function setterOf(owner: object, name: string): Change['set'] {
  for (let one = owner; one; one = Object.getPrototypeOf(one)) {
    const setter = Object.getOwnPropertyDescriptor(one, name)?.set;
    if (setter) return setter;
  }
  return function (value) {
    (this as Numbers)[name] = value;
  };
}
