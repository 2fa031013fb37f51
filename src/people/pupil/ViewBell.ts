import { DAY } from '../../../content/art/kit/tokens.ts';
import { db } from '../../core/db.ts';
import { Tweens } from '../../core/Tweens.ts';
import { Stage } from '../../engine/Stage.ts';
import { Spine } from '../../render/Spine.ts';
import { UiHelper } from '../../ui/UiHelper.ts';
import { ViewBase } from '../../ui/ViewBase.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Shape } from '../../uikit/Shape.ts';
import type { UiNode } from '../../uikit/UiNode.ts';

const VEIL = 0.3;
const POP = 0.3;
const SIZE = 1.8;
/** How far below the middle the bell hangs. */
const LOW = 50;

/** The bell that rings a class in and out. It is there as long as it rings. */
export class ViewBell extends withNodes(ViewBase, { CC_imageClass: Loader }) {
  static override readonly sourceName = 'ui://course/ViewBell';
  private readonly bell = Spine.create(db.SPINE_DB_ID.ui_lingdang);

  /** In the middle of a screen, and silent. */
  static hangIn(screen: UiNode) {
    const bell = screen.addChild(new ViewBell());
    bell.hide();
    bell.create();
    bell.centerAt(screen.width / 2, screen.height / 2);
    return bell;
  }

  override onCreate() {
    const middle = { x: this.width / 2, y: this.height / 2 };
    const veil = this.addChildAt(new Shape(), 0);
    veil.fill = DAY.veil;
    veil.resize(Stage.width, Stage.height);
    veil.centerAt(middle.x, middle.y);
    veil.alpha = VEIL;
    if (!this.bell) return;
    this.addChildAt(this.bell, 1).position.set(middle.x, middle.y + LOW);
    this.bell.playAnimation('idle');
  }

  /** Above all that the screen shows, with a picture that says what begins or ends. */
  ring(title: string) {
    this.show();
    this.setTop();
    this.showAnim();
    this.setTitle(title);
  }

  setTitle(title: string) {
    this.callIfLoaded(() => (this.imageClass.src = title));
  }

  showAnim() {
    this.callIfLoaded(() => {
      const { bell, imageClass } = this;
      imageClass.scale.set(0);
      imageClass.angle = 0;
      const { SCALE1 } = Tweens.PROP;
      Tweens.tween(imageClass)
        .delay(POP)
        .to(POP, SCALE1, Tweens.OPTION.BACK_OUT)
        .call(() => UiHelper.playRotCycle(imageClass))
        .start();
      if (!bell) return;
      bell.scale.set(0);
      Tweens.tween(bell.scale).to(POP, { x: SIZE, y: SIZE }).start();
    });
  }
}
