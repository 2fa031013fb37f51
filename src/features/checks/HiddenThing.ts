import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { setLook } from '../../uikit/looks.ts';
import { UiNode } from '../../uikit/UiNode.ts';

const SIZE = 100;

/** What a child has brought along: all of it, or first only its shadow and a question. */
export class HiddenThing extends UiNode {
  private readonly picture = this.addChild(new Loader());
  private readonly question = this.addChild(new Label());

  constructor(icon: string, isShadow: boolean) {
    super();
    this.resize(SIZE, SIZE);
    this.picture.resize(SIZE, SIZE);
    this.picture.src = icon;
    Object.assign(this.question, { style: 'white', size: 52, text: '？' });
    for (const node of this.children) (node as UiNode).centerAt(SIZE / 2, SIZE / 2);
    if (isShadow) setLook(this.picture, 'mystery');
    else this.reveal();
  }

  reveal() {
    setLook(this.picture, 'normal');
    this.question.visible = false;
  }
}
