import { StageSlot } from './StageSlot.ts';

/** On the left of the way. */
export class CustomStageLeft extends StageSlot {
  static readonly sourceName = 'ui://stage/CustomStageLeft';
}
