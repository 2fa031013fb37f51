import { Button } from '../../uikit/Button.ts';
import { Input } from '../../uikit/Input.ts';
import { Label } from '../../uikit/Label.ts';
import { UiPackage } from '../../uikit/layout/UiPackage.ts';
import { List } from '../../uikit/List.ts';
import { Picture } from '../../uikit/Picture.ts';
import { Progress } from '../../uikit/Progress.ts';
import { Stars } from '../../uikit/Stars.ts';
import { UiNode } from '../../uikit/UiNode.ts';

/**
 * What the game's code would show, by field: words, a picture or a number; 0 and 1 hide and show a node,
 * and `-` hides even words and bars.
 * A list has a `count`, and for each field of its cells the values of one cell after the other, with
 * blanks between them and `-` for none. What code would put into any other node is written like a list,
 * with the `component` (`main/ViewRoleSelectCard`, or a picture), `x`, `y` and perhaps `scale` of each.
 */
export interface Sample {
  [field: string]: string | number | Sample;
}

export function fillSample(root: UiNode, sample: Sample) {
  for (const [field, value] of Object.entries(sample)) {
    const node = root.getChildByLabel(new RegExp(`^cc_${field}$`, 'i'), true) as UiNode | null;
    if (!node) continue;
    if (value === '-') node.visible = false;
    else if (node instanceof List) fillList(node, value as Sample);
    else if (typeof value === 'object') {
      if (value.component) addComponents(node, value);
      else fillSample(node, value);
    } else if (node instanceof Label || node instanceof Input) node.text = String(value);
    else if (node instanceof Progress) node.value = Number(value);
    else if (node instanceof Stars) node.count = Number(value);
    else if (Number(value) === 0 || Number(value) === 1) node.visible = Number(value) === 1;
    else if (node instanceof Button) node.title = String(value);
    else if (node instanceof Picture) node.src = String(value);
  }
}

function addComponents(parent: UiNode, cells: Sample) {
  for (const { component, x, y, scale = 1, ...item } of readItems(cells)) {
    const child = makeComponent(String(component));
    fillSample(child, item);
    child.setXY(Number(x), Number(y));
    child.scale.set(Number(scale));
    parent.addChild(child);
  }
}

/** A picture stands in for what lives: models and figures. */
function makeComponent(name: string) {
  if (name.includes('/')) return UiPackage.create(`ui://${name}`) ?? new UiNode();
  return Object.assign(new Picture(), { src: name });
}

function readItems({ count, ...fields }: Sample): Sample[] {
  return Array.from({ length: Number(count) }, (_, i) => {
    const item: Sample = {};
    for (const [field, values] of Object.entries(fields)) {
      const all = String(values).split(' ');
      // A component within the cell has a sample of its own, the same in all cells.
      item[field] = typeof values === 'object' ? values : all[i % all.length].replace(/^-$/, '');
    }
    return item;
  });
}

function fillList(list: List, cells: Sample) {
  list.fill(readItems(cells), {
    draw: (cell: UiNode, item) => fillSample(cell, item),
    cell: (item) => String(item.component ?? list.cell),
  });
}
