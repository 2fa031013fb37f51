import { Stage } from './engine/Stage.ts';

/** `/?resolution=0.5` draws a quarter of the pixels, for slow machines. */
const resolution = Number(new URLSearchParams(location.search).get('resolution')) || undefined;

/** The stage opens as soon as this file is there, while most of the first code is still on its way. */
export const stageIsOpen = Stage.start(resolution);
