import { PrizePart } from '../../offers/PrizePart.ts';

/** Something that can be won at the ticket gate. */
export class CustomTravelPreviewPart extends PrizePart {
  static readonly sourceName = 'ui://termBeginCheck/CustomTravelPreviewPart';
}
