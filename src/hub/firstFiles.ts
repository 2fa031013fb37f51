import { LOOKS } from '../render/looks.ts';

/** Who stands there when the game opens. */
export const FIRST_LOOK = LOOKS.rose;

/** What the first screen needs, most important first. The page asks for it before any code runs. */
export const FIRST_FILES = [
  'scenery/map01.glb',
  'doll/fairy_shenti.glb',
  ...Object.entries(FIRST_LOOK).map(([slot, part]) => `doll/${slot}_${part}.glb`),
  'uipkg/main.json',
  'uipkg/base.json',
  `doll/clip_temper_${FIRST_LOOK.face}_idle.glb`,
  `doll/clip_temper_${FIRST_LOOK.face}_hello.glb`,
];
