import { FIRST_FILES as MODELS } from '../../src/hub/firstFiles.ts';

/** What one sees first. Its pictures and letters lie in small files of their own. */
export const FIRST_SCREENS = ['ui://main/PanelMain'];

/** The game opens as soon as these are there, with their sheets, and asks for them in this order. */
export const FIRST_FILES = [
  'res/uipkg/loading.json',
  'res/cfg/allCfgDb.txt',
  ...MODELS,
  'res/cfg/dynamicBone.json',
  'res/cfg/3dConfig.txt',
  'res/sounds/sounds.json',
];

/** The sheets of the loading screen, and those of the first screens. */
export const FIRST_SHEETS = /^res\/sheets\/(loading-|first)/;
