import { Tweens } from '../core/Tweens.ts';
import type { PointData } from '../engine/nodes.ts';
import { Spine } from '../render/Spine.ts';
import { mgrSound } from '../ui/sound/mgrSound.ts';
import { PanelBase3D } from '../ui/PanelBase3D.ts';
import type { Panels } from '../ui/Panels.ts';
import { withNodes } from '../ui/withNodes.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { UiNode } from '../uikit/UiNode.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    PanelGiftDialog: { screenPos?: PointData; openCallback?(): void };
  }
}

const BOX = 'ui_lihe';
const OPENS = 'idle2';
const OPENING_SOUND = 'figureBegins';
/** Seconds until the present opens by itself. */
const PATIENCE = 1;
const JUMP = { seconds: 0.5, height: 200 };

/** The present at the end of a game jumps into the middle and opens, and then the game goes on. */
export class PanelGiftDialog extends withNodes(PanelBase3D, { CC_buttonFullScreen: ScaleButton }) {
  static override readonly sourceName = 'ui://base/PanelGiftDialog';
  override readonly PANEL_NAME = '互动礼包';
  declare context: Panels['PanelGiftDialog'];
  private bOpened = false;
  private readonly box = new UiNode();
  private figure?: Spine;

  override getPreLoadSpines() {
    return [BOX];
  }

  /** Without its picture the box would be seen only after its jump. */
  override getPreLoadImages() {
    return [`res/figures/${BOX}.webp`];
  }

  override buildUi() {
    const { buttonFullScreen, box } = this;
    const middle = { x: buttonFullScreen.width / 2, y: buttonFullScreen.height / 2 };
    const { screenPos = buttonFullScreen.toGlobal(middle) } = this.context;
    buttonFullScreen.bTween = false;
    buttonFullScreen.addChild(box);
    this.figure = Spine.create(BOX);
    if (this.figure) box.addChild(this.figure);
    this.figure?.playAnimation('idle1');
    this.addEffect('eff_ui_baoxiang_star', box);

    box.position.copyFrom(buttonFullScreen.toLocal(screenPos));
    box.scale.set(0.2);
    const { seconds, height } = JUMP;
    const { sineOut } = Tweens.Ease;
    Tweens.tween<UiNode>(box)
      .parallel(
        Tweens.tween<UiNode>().to(seconds, { scale: 1 }, { easing: sineOut }),
        Tweens.jumpTo(seconds, middle.x, middle.y, height, 1).easing(sineOut),
      )
      .start();
    this.scheduleOnce(PATIENCE, () => this.open());
  }

  on_click_buttonFullScreen() {
    this.open();
  }

  private open() {
    if (this.bOpened) return;
    this.bOpened = true;
    this.addEffect('eff_ui_box_flare', this.box, 0, 2, 0, -20);
    this.figure?.playAnimation(OPENS, false);
    mgrSound.play(OPENING_SOUND);
    // Not when the figure says so: it may be missing.
    this.scheduleOnce(this.figure?.skeleton?.lengthOf(OPENS) ?? 0, () => {
      this.context.openCallback?.();
      this.close();
    });
  }
}
