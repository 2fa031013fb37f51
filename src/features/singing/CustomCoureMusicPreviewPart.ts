import { PrizePart } from '../../offers/PrizePart.ts';

/** A piece of the stage dress. */
export class CustomCoureMusicPreviewPart extends PrizePart {
  static readonly sourceName = 'ui://course/CustomCoureMusicPreviewPart';
}
