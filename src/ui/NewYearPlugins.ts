import { cop_db } from '../core/cop_db.ts';
import { Mathf } from '../core/Mathf.ts';
import { Tweens } from '../core/Tweens.ts';
import { Group } from '../uikit/Group.ts';
import { Picture } from '../uikit/Picture.ts';

/** What a dialog binds so that it can dress up for New Year: `withNodes(PanelBase, { ...NEW_YEAR, … })`. */
export const NEW_YEAR = {
  CC_groupNewYear: Group,
  CC_newYearKnot1: Picture,
  CC_newYearKnot2: Picture,
};

interface Dialog {
  readonly groupNewYear?: Group;
  readonly newYearKnot1?: Picture;
  readonly newYearKnot2?: Picture;
}

/** Hangs lucky knots on dialogs while the publisher celebrates New Year. */
export class NewYearPlugins {
  static buildDialog({ groupNewYear, newYearKnot1, newYearKnot2 }: Dialog) {
    if (!groupNewYear) return;
    groupNewYear.visible = cop_db.new_year !== 0;
    if (!groupNewYear.visible) return;
    if (newYearKnot1) swing(newYearKnot1, 1);
    if (newYearKnot2) swing(newYearKnot2, -1);
  }
}

/** Each knot finds a rhythm of its own, and keeps it. */
function swing(knot: Picture, side: 1 | -1) {
  knot.setAnchor(0.5, 0);
  const [there, back] = [Mathf.random(1, 2), Mathf.random(1, 2)];
  Tweens.tween(knot)
    .to(Mathf.random(1, 2), { angle: side * there })
    .to(2, { angle: -side * back })
    .to(Mathf.random(1, 2), { angle: 0 })
    .union()
    .repeatForever()
    .start();
}
