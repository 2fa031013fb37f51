import { StageSlot } from './StageSlot.ts';

/** A letter box on the right of the way. */
export class CustomStageRight extends StageSlot {
  static readonly sourceName = 'ui://stage/CustomStageRight';
}
