import type { Ease } from './ease.ts';
import { guard } from './guard.ts';
import { Interval } from './Interval.ts';
import type { Action, Play } from './TweenSystem.ts';

/** `scale` and its like, which have an x and a y, count as one number, too. */
export type Values<Of> = { readonly [Name in keyof Of]?: number };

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

/** If it fails, somebody may still be waiting for the steps after it. */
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
  const names = Object.keys(values) as (keyof Of)[];
  return new Interval<Of>(seconds, (target) => {
    const from = names.map((name) => read(target, name));
    const to = names.map((name, i) => (values[name] ?? 0) + (isRelative ? from[i] : 0));
    const set = names.map((name) => setterOf(target, name));
    return (part) => {
      const moved = easing ? easing(part) : part;
      for (let i = 0; i < names.length; i++) {
        set[i].call(target, from[i] * (1 - moved) + to[i] * moved);
      }
      if (onUpdate) guard(onUpdate, target, part);
    };
  });
}

function read<Of extends object>(target: Of, name: keyof Of): number {
  const value = target[name] as number | { x: number };
  return typeof value === 'object' ? value.x : value;
}

/** A node has setters, and calling them is ten times as quick as assigning by name. */
function setterOf(target: object, name: PropertyKey): (this: object, value: number) => void {
  for (let owner = target; owner; owner = Object.getPrototypeOf(owner)) {
    const property = Object.getOwnPropertyDescriptor(owner, name);
    if (property?.set) return property.set;
  }
  return function (value) {
    (this as Record<PropertyKey, number>)[name] = value;
  };
}
