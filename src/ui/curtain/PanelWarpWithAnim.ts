import { Mathf } from '../../core/Mathf.ts';
import { ease } from '../../engine/ease.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { Sound } from '../../engine/Sound.ts';
import { Stage } from '../../engine/Stage.ts';
import { Tween } from '../../engine/Tween.ts';
import { Picture } from '../../uikit/Picture.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { Bloom } from '../motion/Bloom.ts';
import { motions } from '../motion/motions.ts';
import { PanelWarp } from './PanelWarp.ts';
import { Spin } from '../motion/Spin.ts';
import { withNodes } from '../withNodes.ts';

/** Seconds for which the flower closes, stays closed, and opens again. */
const CLOSING = 0.3;
const HOLD = 0.3;
const OPENING = 0.5;

/** The radius at which no corner of the screen is covered. */
const wideOpen = () => Math.hypot(Stage.width, Stage.height) * 0.6;

/** A flower closes over the old screen, with one of the girls before it, and opens over the new one. */
export class PanelWarpWithAnim extends withNodes(PanelWarp, {
  CC_imageBg: Picture,
  CC_imageRole1: Picture,
  CC_imageRole2: Picture,
  CC_imageRole3: Picture,
  CC_imageRole4: Picture,
  CC_imageRole5: Picture,
  CC_comCenter: UiNode,
  CC_flower1: Picture,
  CC_flower2: Picture,
  CC_flower3: Picture,
  CC_flower4: Picture,
  CC_flower5: Picture,
}) {
  static override readonly sourceName = 'ui://base/PanelWarpWithAnim';
  override readonly PANEL_NAME = '已废弃';
  private bloom!: Bloom;
  /** The girl, and the wreath around her. */
  private front: UiNode[] = [];

  override buildUi() {
    const { imageBg, comCenter, flowers } = this;
    this.bloom = this.resNode.addChildAt(new Bloom(imageBg), 1);
    this.bloom.position.copyFrom(imageBg.position);
    for (const flower of flowers) Scripts.add(flower, new Spin(2));
    Scripts.add(comCenter, new Spin(10));
    super.buildUi();
  }

  override playLoading(complete: () => void) {
    const girls = [
      this.imageRole1,
      this.imageRole2,
      this.imageRole3,
      this.imageRole4,
      this.imageRole5,
    ];
    // A heroine who is on her way home has the wreath to herself, also if there is no picture of her.
    const { newRoleId } = (this.context.willOpenPanelContext ?? {}) as { newRoleId?: number };
    const number = newRoleId ?? Mathf.random(1, girls.length);
    girls.forEach((girl, i) => (girl.visible = i + 1 === number));
    this.front = [...girls, this.comCenter];
    void Sound.play('whoosh');

    this.bloom.radius = wideOpen();
    void Tween.to(this.bloom, { radius: 0 }, { seconds: CLOSING, ease: ease.quadOut });
    for (const node of this.front) {
      node.alpha = 0;
      void Tween.to(node, { alpha: 1 }, { seconds: 0.3, delay: 0.1 });
    }
    for (const flower of this.flowers) void motions.pop(flower, 0.1);
    this.scheduleOnce(CLOSING + HOLD, complete);
  }

  override playShowing() {
    for (const node of this.front) void Tween.to(node, { alpha: 0 }, { seconds: 0.3 });
    for (const flower of this.flowers) {
      void Tween.to(flower, { scale: 0 }, { seconds: 0.3, ease: ease.backIn });
    }
    const opening = { seconds: OPENING, ease: ease.quadIn };
    void Tween.to(this.bloom, { radius: wideOpen(), angle: 40 }, opening).then(() => this.close());
  }

  private get flowers() {
    return [this.flower1, this.flower2, this.flower3, this.flower4, this.flower5];
  }
}
