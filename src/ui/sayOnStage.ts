import { Stage } from '../engine/Stage.ts';
import { Label } from '../uikit/Label.ts';
import { Shape } from '../uikit/Shape.ts';
import type { Trouble } from './FirstPage.ts';

let notice: Shape | undefined;

/** The words of the page on the game's own stage, for hosts, which have no page. A tap tries again. */
export function sayOnStage(trouble?: Trouble) {
  notice?.destroy();
  notice = undefined;
  if (!trouble) return;
  const words = Object.assign(new Label(), { style: 'halo', size: 26, text: trouble.text });
  notice = Stage.root.addChild(Object.assign(new Shape(), { fill: '#ffe3ec' }));
  notice.resize(Stage.width, Stage.height);
  notice.centerAt(Stage.width / 2, Stage.height / 2);
  notice.addChild(words).centerAt(Stage.width / 2, Stage.height / 2);
  notice.onClick(trouble, () => {
    sayOnStage();
    trouble.retry();
  });
}
