import { FIRST_FILES as MODELS } from '../../src/hub/firstFiles.ts';

/** What one sees first. Its pictures and letters come before all others. */
export const FIRST_SCREENS = ['ui://main/PanelMain'];

/** The game opens as soon as these are there. */
export const FIRST_FILES = [...MODELS, 'res/cfg/allCfgDb.txt', 'res/fonts/LookNumber.woff2'];
