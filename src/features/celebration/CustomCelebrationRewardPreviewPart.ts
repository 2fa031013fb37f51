import { PrizePart } from '../../offers/PrizePart.ts';

/** A part of the festival's suit. */
export class CustomCelebrationRewardPreviewPart extends PrizePart {
  static readonly sourceName = 'ui://flowerCelebration/CustomCelebrationRewardPreviewPart';
}
