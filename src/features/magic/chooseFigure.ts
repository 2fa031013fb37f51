import { db } from '../../core/db.ts';
import { Tools } from '../../core/Tools.ts';
import type { PointData } from '../../engine/nodes.ts';
import type { UiNode } from '../../uikit/UiNode.ts';
import { mgrInteraction } from '../../people/fairy/mgrInteraction.ts';

/** The place of the first lesson's figure in the table. */
const LESSON = 20;
/** Figures are so much larger than their file says: a finger needs room. */
const SPREAD = 1.2;
/** Pixels by which they lie beside the middle in their file. */
const ASIDE = 20;

/** The stars of the next figure, by their places on the stage. Nothing if there is none with stars. */
export function chooseFigure(area: UiNode, isLesson: boolean): PointData[] | undefined {
  const figures = Object.values(db.get_link_start_db_map()).map(
    ({ id }) => mgrInteraction.getLinkStarEditorConfig(id) ?? [],
  );
  const drawable = figures.filter((stars) => stars.length > 0);
  const easiest = drawable.toSorted((a, b) => a.length - b.length)[0];
  const lesson = figures[LESSON]?.length ? figures[LESSON] : easiest;
  const stars = isLesson ? lesson : Tools.randomOne(drawable);
  if (!stars) return undefined;

  const middle = { x: mean(stars.map(({ x }) => x)), y: mean(stars.map(({ y }) => y)) };
  return stars.map((star) => {
    const x = middle.x + (star.x - middle.x) * SPREAD;
    const y = middle.y + (star.y - middle.y) * SPREAD;
    return area.localToGlobal(x - area.width / 2 + ASIDE, y - area.height / 2 + ASIDE);
  });
}

const mean = (numbers: number[]) => numbers.reduce((sum, one) => sum + one, 0) / numbers.length;
