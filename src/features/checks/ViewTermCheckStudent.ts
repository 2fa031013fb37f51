/*
 * Differs from the class it extends only in its `sourceName`.
 */
import { ViewCheckStudent } from './ViewCheckStudent.ts';

/** A child at school. */
export class ViewTermCheckStudent extends ViewCheckStudent {
  static override readonly sourceName = 'ui://termBeginCheck/ViewTermCheckStudent';
}
