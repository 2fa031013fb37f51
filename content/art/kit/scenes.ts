/**
 * Scenery: each scene is a few layers, back to front, all 768 x 1252 with the 576 x 1024 stage in the middle.
 * No outlines here: far things are pale and soft, so that people, icons and buttons stand out in front of them.
 */
import type { Picture } from './svg.ts';
import { DAY, NIGHT } from './tokens.ts';
import { skyBack, skyClouds } from './scenes/sky.ts';
import { gardenFar, gardenBeds } from './scenes/garden.ts';
import { terrace, terraceFront } from './scenes/terrace.ts';
import { wardrobeBack } from './scenes/wardrobe.ts';
import { classroomBack } from './scenes/classroom.ts';
import { stageBack, stageFront } from './scenes/stage.ts';

/** Scenes as stacks of layers, back first. */
export const SCENES: Record<string, () => Record<string, Picture>> = {
  sky: () => ({ back: skyBack(DAY), clouds: skyClouds(DAY) }),
  hub: () => ({
    back: skyBack(DAY),
    clouds: skyClouds(DAY),
    far: gardenFar(DAY),
    near: terrace(DAY),
    front: terraceFront(DAY),
  }),
  hubNight: () => ({
    back: skyBack(NIGHT),
    clouds: skyClouds(NIGHT),
    far: gardenFar(NIGHT),
    near: terrace(NIGHT),
    front: terraceFront(NIGHT),
  }),
  garden: () => ({ back: skyBack(DAY), clouds: skyClouds(DAY), near: gardenBeds() }),
  wardrobe: () => ({ back: wardrobeBack() }),
  classroom: () => ({ back: classroomBack() }),
  stage: () => ({ back: stageBack(), front: stageFront() }),
};
