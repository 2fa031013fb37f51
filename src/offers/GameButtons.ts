import { cop_db } from '../core/cop_db.ts';
import { mgrAdv } from '../host/mgrAdv.ts';
import { EffectView } from '../ui/scene/EffectView.ts';
import { motions } from '../ui/motion/motions.ts';
import type { PanelBase } from '../ui/PanelBase.ts';
import type { Fields } from '../ui/withNodes.ts';
import { Button } from '../uikit/Button.ts';
import { Loader } from '../uikit/Loader.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import type { UiNode } from '../uikit/UiNode.ts';
import { startRecording } from './offerRecording.ts';
import type { Round } from './Round.ts';
import { dressAdTag } from './VideoOffer.ts';

const SHORTCUT = 'one_key_finish_game';

/** What a game binds for its buttons: the nodes of `Begin` in its layout. */
export const START = {
  CC_buttonStart: ScaleButton,
  CC_buttonOneKeyFinish: Button,
  CC_buttonOneKeyFinishHead: Button,
};

/**
 * The buttons with which a game begins and is left. Where a video is offered, it takes the place of the
 * start button and finishes the game at once.
 */
export class GameButtons {
  /** What the player taps to begin. */
  private readonly call: UiNode;
  private hasFinished = false;

  /** Without an exit no video is offered. */
  constructor(
    private readonly screen: PanelBase & Fields<typeof START>,
    private readonly round: Round,
    private readonly finishAtOnce: () => void,
    private readonly exit?: UiNode,
  ) {
    const { buttonStart, buttonOneKeyFinish, buttonOneKeyFinishHead } = screen;
    const shortcuts = [buttonOneKeyFinish, buttonOneKeyFinishHead];
    for (const node of [buttonStart, ...shortcuts, exit]) if (node) node.visible = false;
    const isOffered = exit !== undefined && mgrAdv.checkActive(SHORTCUT, true);
    this.call = (isOffered && shortcuts[cop_db.ad_flag_style]) || buttonStart;
    if (this.call === buttonStart) return;
    mgrAdv.statisVideoShow(SHORTCUT);
    const tag = this.call.getChildByLabel('loaderAdTag');
    if (tag instanceof Loader) dressAdTag(tag, SHORTCUT);
  }

  enter() {
    const { call, exit } = this;
    EffectView.behind(call, 'eff_ui_jinghua_bk');
    call.visible = true;
    void motions.pop(call).then(() => call.destroyed || motions.breathe(call));
    if (!exit) return;
    exit.visible = true;
    void motions.enter(exit);
  }

  /** The player has tapped the start button. False if that does not count. */
  start(): boolean {
    const { buttonStart } = this.screen;
    if (!buttonStart.visible || !this.round.isOpen) return false;
    buttonStart.visible = false;
    startRecording();
    return true;
  }

  /** The player has tapped the shortcut. */
  watch() {
    mgrAdv.watch(SHORTCUT, null, () => this.finish(), false);
  }

  hide() {
    this.call.visible = false;
    if (this.exit) this.exit.visible = false;
  }

  private finish() {
    if (this.hasFinished || !this.round.isOpen) return false;
    this.hasFinished = true;
    this.call.visible = false;
    this.finishAtOnce();
    return true;
  }
}
