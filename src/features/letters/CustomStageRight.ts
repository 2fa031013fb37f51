import { StageSlot } from './StageSlot.ts';

/** On the right of the way. */
export class CustomStageRight extends StageSlot {
  static readonly sourceName = 'ui://stage/CustomStageRight';
}
