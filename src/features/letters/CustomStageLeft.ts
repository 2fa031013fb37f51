import { StageSlot } from './StageSlot.ts';

/** A letter box on the left of the way. */
export class CustomStageLeft extends StageSlot {
  static readonly sourceName = 'ui://stage/CustomStageLeft';
}
