import { LOOKS } from '../render/looks.ts';
import { clipPath, modelPath } from '../render/models.ts';

/** Who stands there when the game opens. */
export const FIRST_LOOK = LOOKS.rose;

/** What the first screen needs, most important first. The page asks for it before any code runs. */
export const FIRST_FILES = [
  modelPath('map01'),
  modelPath('fairy_shenti'),
  ...Object.entries(FIRST_LOOK).map(([slot, part]) => modelPath(`${slot}_${part}`)),
  'res/uipkg/main.json',
  'res/uipkg/base.json',
  clipPath(`temper_${FIRST_LOOK.face}_idle`),
  clipPath(`temper_${FIRST_LOOK.face}_hello`),
];
