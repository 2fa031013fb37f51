/*
 * Counts taps on five buttons and lifts a statue a step further with each. buildUi ties the
 * buttons to wish, which keeps all progress in one counter. The last tap clears the star effects,
 * fades the attributes and brings in the confirm button that was hidden at the start. That button
 * then hides the scene and hands over to presentGirl.
 */
import { Tweens } from '../../core/Tweens.ts';
import { presentGirl } from '../../people/heroine/presentGirl.ts';
import { Director } from '../../ui/Director.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { motions } from '../../ui/motion/motions.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { PanelWarpWithoutAnim } from '../../ui/curtain/PanelWarpWithoutAnim.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { LakeStatue } from './LakeStatue.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelNatalRole: void;
  }
}

/** One for each wish. */
const STARS = ['lemon', 'blue', 'purple', 'green', 'pink'];
const VIEW = { fov: 30, distance: 5.25, height: 0.6 };

/** The lake as it used to be: five wishes lift a statue out of it. Nothing leads here any more. */
export class PanelNatalRole extends withNodes(PanelBase3D, {
  CC_spriteRoleBg: UiNode,
  CC_comAttributes: UiNode,
  CC_buttonArribute1: ScaleButton,
  CC_buttonArribute2: ScaleButton,
  CC_buttonArribute3: ScaleButton,
  CC_buttonArribute4: ScaleButton,
  CC_buttonArribute5: ScaleButton,
  CC_buttonRolePreview: ScaleButton,
  CC_buttonSure: Button,
  CC_buttonBack: ScaleButton,
}) {
  static override readonly sourceName = 'ui://natal/PanelNatalRole';
  override readonly PANEL_NAME = '已废弃';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  private wishes = 0;
  /**
   * Set in buildUi, so wish may only run after that.
   */
  private statue!: LakeStatue;

  override getPreLoadImages() {
    return LakeStatue.files;
  }

  override buildUi() {
    const { spriteRoleBg, buttons, buttonSure } = this;
    // As a child of spriteRoleBg the statue disappears with it when the confirm button hides that
    // node.
    this.statue = spriteRoleBg.addChild(new LakeStatue());
    this.statue.centerAt(spriteRoleBg.width / 2, spriteRoleBg.height / 2);
    // Buttons and STARS are matched by index: the first gets lemon, the fifth pink. A button more
    // than there are colours would ask for an effect that ends in "undefined".
    buttons.forEach((button, i) => {
      this.addEffect(`eff_ui_zh_hua_star_${STARS[i]}`, button);
      button.onClick(this, () => this.wish(button));
    });
    motions.hide(buttonSure);
  }

  /** Nobody new rises here: it shows the heroine whom the player has. */
  on_click_buttonSure() {
    this.buttonSure.visible = this.spriteRoleBg.visible = false;
    presentGirl(this, [], VIEW);
  }

  on_click_buttonRolePreview() {
    Director.openPanel('PanelNatalRolePreview');
  }

  on_click_buttonBack() {
    PanelWarpWithoutAnim.warp('PanelMain');
  }

  private get buttons() {
    const { buttonArribute1, buttonArribute2, buttonArribute3, buttonArribute4, buttonArribute5 } =
      this;
    return [buttonArribute1, buttonArribute2, buttonArribute3, buttonArribute4, buttonArribute5];
  }

  /** The same one may be wished for again. */
  private wish(button: UiNode) {
    const { buttons, statue, comAttributes, buttonSure } = this;
    // A tap while the attributes fade must not count: a sixth wish would give the statue a share
    // above 1.
    if (this.wishes === buttons.length) return;
    this.wishes++;
    this.addEffect('eff_ui_zh_jy_star_white', button, 1);
    // The share of wishes made so far: 0.2 after the first, 0.6 after the third, 1 after the
    // fifth.
    statue.rise(this.wishes / buttons.length);
    if (this.wishes < buttons.length) return;
    // The stars were added with the buttons as owners, so no handles to them need to be kept.
    for (const star of buttons) this.removeEffectByOwner(star);
    Tweens.tween(comAttributes).to(0.3, Tweens.PROP.ALPHA0).start();
    this.addEffect('eff_ui_zh_jy_loop', statue.heart);
    void motions.enter(buttonSure, 0.3);
  }
}
