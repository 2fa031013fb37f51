import { CustomTermBeginIlluItem } from './CustomTermBeginIlluItem.ts';

/** The same in the book of luggage. */
export class CustomTravelIlluItem extends CustomTermBeginIlluItem {
  static override readonly sourceName = 'ui://termBeginCheck/CustomTravelIlluItem';
}
