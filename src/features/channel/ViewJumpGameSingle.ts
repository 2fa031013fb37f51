/*
 * Shows one game at a time as a swinging icon and jumps to it on a tap. Each round of the swing
 * ends with a new request, whose answer comes back through `hearOfGames` to `refresh`, which
 * changes both the picture and the game behind it.
 */
import { Tweens } from '../../core/Tweens.ts';
import type { JumpGame } from '../../host/channelInfo.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { UiHelper } from '../../ui/UiHelper.ts';
import { ViewBase } from '../../ui/ViewBase.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Loader } from '../../uikit/Loader.ts';
import { hearOfGames } from './hearOfGames.ts';

/** Degrees to each side. */
const SWING = 5;

/** Another game, which waves from the edge of the screen. After each wave it may be a different one. */
export class ViewJumpGameSingle extends withNodes(ViewBase, { CC_loaderIcon: Loader }) {
  static override readonly sourceName = 'ui://channel/ViewJumpGameSingle';
  private datas: JumpGame[] = [];

  override onCreate() {
    // Hidden before the request goes out, so that nothing is seen until a list with a game in it
    // comes.
    this.hide();
    hearOfGames(this, 'single', (games) => this.refresh(games));
    UiHelper.addClickEvent(this.resNode, () => this.jump(), 'tap');
    // One round takes 2.6 seconds: 1 of rest, 0.6 of swinging, 1 of rest, then the request.
    // `union` joins the steps so that the whole round repeats.
    Tweens.tween(this.loaderIcon)
      .delay(1)
      .to(0.1, { angle: SWING })
      .to(0.2, { angle: -SWING })
      .to(0.2, { angle: SWING })
      .to(0.1, { angle: 0 })
      .delay(1)
      .call(() => mgrSdk.openJump('single'))
      .union()
      .repeatForever()
      .start();
  }

  private refresh(games: JumpGame[]) {
    this.datas = games;
    this.visible = games.length > 0;
    if (this.visible) this.loaderIcon.src = games[0].url;
  }

  /**
   * Takes the first game, the same one whose picture `refresh` shows.
   */
  private jump() {
    if (this.datas.length) mgrSdk.jumpOtherGame(this.datas[0].index, 'single');
  }
}
