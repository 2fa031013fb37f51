import type { AnimationOptions } from './RoleAvatarActing.ts';

/** The options of a movement one after the other, as older screens give them. The first may hold all of them. */
export type OlderOptions<First = never> = [
  fade?: number | First,
  onStart?: AnimationOptions['onStart'],
  onEnd?: AnimationOptions['onEnd'],
  restart?: boolean,
  backToIdle?: boolean,
];

export function readOptions(
  ...[first, onStart, onEnd, restart, backToIdle]: OlderOptions<AnimationOptions>
): AnimationOptions {
  if (typeof first === 'object') return first;
  return { fade: first, onStart, onEnd, restart, backToIdle };
}
