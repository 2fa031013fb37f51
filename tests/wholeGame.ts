/** All that tests ask of the running game. */
export { FileRecord } from '../src/core/FileRecord.ts';
export { Global } from '../src/core/Global.ts';
export { findClass } from '../src/core/requireModule.ts';
export { SDKBridge } from '../src/core/SDKBridge.ts';
export { Clock } from '../src/engine/Clock.ts';
export { Loop } from '../src/engine/Loop.ts';
export { Sound } from '../src/engine/Sound.ts';
export { Stage } from '../src/engine/Stage.ts';
export { Timers } from '../src/engine/Timers.ts';
export { cConfig } from '../src/sdk/cConfig.ts';
export { Director } from '../src/ui/Director.ts';
export { countAll } from '../tools/bench/remains.ts';

/** The pages that one can play. Each begins when it is asked for. */
export const pages = {
  game: () => import('../src/Main.ts'),
  tryout: () => import('../src/devtools/tryout/main.ts'),
};
