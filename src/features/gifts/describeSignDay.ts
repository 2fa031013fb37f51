import { SignState } from './SignState.ts';
import { mgrSign } from './mgrSign.ts';

const WORDS: Partial<Record<SignState, string>> = {
  [SignState.canSign]: ',可签到',
  [SignState.inFuture]: ',将来可签到',
  [SignState.invaild]: ',无效天数',
  [SignState.signed]: ',已签到',
};

/** What there is to say about a day of the sign-in. Days count from 0. */
export function describeSignDay(day: number) {
  return `第${day + 1}天${WORDS[mgrSign.getState(day)] ?? `: ${Math.ceil(mgrSign.getRemainTime())}`}`;
}
