import { CustomComponent } from '../../ui/CustomComponent.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { motions } from '../../ui/motion/motions.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Group } from '../../uikit/Group.ts';

/** What the teacher taps while the children chant: first to begin, and then whenever it is her turn. */
export class CustomChant extends withNodes(CustomComponent, {
  CC_comXingqu: Group,
  CC_buttonXingqu1: Button,
  CC_buttonXingqu2: Button,
  CC_buttonXingquStart: Button,
}) {
  static readonly sourceName = 'ui://course/Chant';
  private begin = () => {};
  private choose: (line: string) => void = () => {};

  override onCreate() {
    this.hide();
  }

  showStart(begin: () => void) {
    this.begin = begin;
    this.buttonXingquStart.visible = true;
    void motions.pop(this.buttonXingquStart);
  }

  showXingquSelectButton(lines: [string, string], choose: (line: string) => void) {
    this.choose = choose;
    this.comXingqu.visible = true;
    [this.buttonXingqu1, this.buttonXingqu2].forEach((button, i) => {
      button.title = lines[i];
      void motions.pop(button);
    });
  }

  hide() {
    this.comXingqu.visible = false;
    this.buttonXingquStart.visible = false;
  }

  on_click_buttonXingquStart() {
    mgrGuide.sendGuideMsg('PanelSchool.clickXingquStart');
    this.hide();
    this.begin();
  }

  on_click_buttonXingqu1() {
    mgrGuide.sendGuideMsg('PanelSchool.clickXingqu1');
    this.answer(this.buttonXingqu1);
  }

  on_click_buttonXingqu2() {
    this.answer(this.buttonXingqu2);
  }

  private answer({ title }: Button) {
    this.hide();
    this.choose(title);
  }
}
