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

/** What an action gives back as long as it goes on. */
const PLAYING = -1;
const ended: Play = (seconds) => seconds;

/** One action after the other, to the fraction of a frame. */
export function inTurn(actions: readonly Action[]): Action {
  return {
    begin(target, run) {
      let play = ended;
      let next = 0;
      return (seconds) => {
        let left = play(seconds);
        while (left >= 0 && next < actions.length) {
          // The last one may have taken away the object, or this very chain.
          if (run.isOver) return PLAYING;
          play = actions[next++].begin(target, run);
          left = play(left);
        }
        return left;
      };
    },
  };
}

/** All at once. It ends with the longest. */
export function together(actions: readonly Action[]): Action {
  return {
    begin(target, run) {
      const plays = actions.map((action) => action.begin(target, run));
      return (seconds) => {
        let least = seconds;
        for (let i = 0; i < plays.length && !run.isOver; i++) {
          const left = plays[i](seconds);
          if (left >= 0) plays[i] = ended;
          least = Math.min(least, left);
        }
        return least;
      };
    },
  };
}

export function again(times: number, action: Action): Action {
  return {
    begin(target, run) {
      let play = ended;
      let round = 0;
      return (seconds) => {
        let left = play(seconds);
        while (left >= 0 && round < times) {
          if (run.isOver) return PLAYING;
          const before = left;
          round++;
          play = action.begin(target, run);
          left = play(before);
          // What takes no time would go on for ever within this frame.
          if (left === before && round < times) return PLAYING;
        }
        return left;
      };
    },
  };
}

/** If it fails, somebody may still be waiting for the steps after it. */
export function atOnce<Of extends object>(act: (target: Of) => void): Action {
  return {
    begin: (target) => (seconds) => {
      guard(act, target as Of);
      return seconds;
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
    const numbers = target as Record<keyof Of, number>;
    return (part) => {
      const moved = easing ? easing(part) : part;
      for (let i = 0; i < names.length; i++) {
        numbers[names[i]] = from[i] * (1 - moved) + to[i] * moved;
      }
      if (onUpdate) guard(onUpdate, target, part);
    };
  });
}

function read<Of extends object>(target: Of, name: keyof Of): number {
  const value = target[name] as number | { x: number };
  return typeof value === 'object' ? value.x : value;
}
