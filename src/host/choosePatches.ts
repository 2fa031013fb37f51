import { Logger } from '../core/Logger.ts';
import { Storage } from '../engine/Storage.ts';

/** Under which name the next start asks for the description of patches. Empty for the usual one. */
export const PATCH_FILE_KEY = 'FOCE_PATCH_INFO_FILE_NAME_KEY';

/** Testers may take patches before players do. */
export function choosePatches(isTest: boolean) {
  Storage.setText(PATCH_FILE_KEY, isTest ? 'patch_info_test.json' : '');
  Logger.log(isTest ? '切换到测试补丁库.' : '切换到正式补丁库.');
}
