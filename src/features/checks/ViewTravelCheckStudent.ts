import { ViewCheckStudent } from './ViewCheckStudent.ts';

/** A child before a journey. */
export class ViewTravelCheckStudent extends ViewCheckStudent {
  static override readonly sourceName = 'ui://termBeginCheck/ViewTravelCheckStudent';
}
