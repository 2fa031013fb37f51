import { guard } from '../engine/guard.ts';
import type { CVModuleBase } from './CVModuleBase.ts';
import { CVModuleCdk } from './CVModuleCdk.ts';
import { CVModuleClipboard } from './CVModuleClipboard.ts';
import { CVModuleCvsdkDemo } from './CVModuleCvsdkDemo.ts';
import { CVModuleTallyhub } from './CVModuleTallyhub.ts';
import { CVModuleUserData } from './CVModuleUserData.ts';
import { CVSDK } from './CVSDK.ts';

/** In the order in which they start. Storage works from the channel on, which is the last. */
const MODULES = () => [
  new CVModuleCdk(),
  new CVModuleTallyhub(),
  new CVModuleUserData(),
  new CVModuleClipboard(),
  new CVModuleCvsdkDemo(),
];

/** Knows what the SDK is made of. */
export class CVSdkModuleLoader {
  static initAllModules(): CVModuleBase[] {
    const modules = MODULES().flatMap((module) => [module, ...module.loadSubModules()]);
    CVSDK.console.log('CVSdkModuleLoader--modules:', modules);
    for (const module of modules) guard(() => module.init());
    return modules;
  }
}
