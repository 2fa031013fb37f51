import { isNodeVaild } from '../core/isNodeVaild.ts';
import { Timer } from '../core/Timer.ts';
import { guard } from '../engine/guard.ts';
import { mgrAdv } from '../host/mgrAdv.ts';
import { mgrSdk } from '../host/mgrSdk.ts';
import { leaveFor } from '../ui/curtain/leaveFor.ts';
import { mgrTip } from '../ui/tips/mgrTip.ts';
import type { PanelBase } from '../ui/PanelBase.ts';
import { PanelWarp } from '../ui/curtain/PanelWarp.ts';
import { PanelWarpWithAnim } from '../ui/curtain/PanelWarpWithAnim.ts';

/** Seconds for which the player may look at a screen on which nothing happens any more. */
const PATIENCE = 5;

/** Shows something over the screen, and calls back when the player has seen it. */
export type Step = (goOn: () => void) => void;

/** What follows a game. */
export interface Ending {
  /** Gives the player the reward. It is called once, before anything is celebrated. */
  pay?(): void;
  /** What the player sees when the game has been won, one after the other. */
  steps: Step[];
  /** Takes the player home, or back to where the game was chosen. It may matter whether it was won. */
  goHome(isWon: boolean): void;
}

/**
 * One round of a game, owned by its screen: it can be won once and left once, and after each of both the
 * player gets home, whatever fails on the way there.
 */
export class Round {
  private isWon = false;
  private isCelebrating = false;
  private hasLeft = false;
  private question?: PanelBase;

  constructor(
    private readonly screen: PanelBase,
    private readonly ending: Ending,
  ) {}

  /** The round can still be won. A video that comes later counts for nothing. */
  get isOpen() {
    return !this.isWon && !this.isOver;
  }

  /** The player is asked whether she wants to leave. */
  get isAsking() {
    return this.question !== undefined && isNodeVaild(this.question) && !this.question.isClosing;
  }

  /** The player has reached the goal: whatever happens from now on, the reward is paid. */
  win() {
    if (!this.isOpen) return;
    this.isWon = true;
    // There is nothing to lose any more.
    this.question?.close();
    guard(() => this.ending.pay?.());
  }

  /** Wins the round if that has not happened yet, shows all that follows, and takes the player home. */
  celebrate() {
    if (this.isCelebrating || this.isOver) return;
    this.isCelebrating = true;
    this.win();
    this.show(this.ending.steps);
  }

  /**
   * Asks first, for what has been reached so far is lost. A round that is won leads home by itself, and a video
   * that is on its way may win it.
   */
  askToLeave(question: string) {
    if (!this.isOpen) return;
    const leave = () => mgrAdv.goWithout(() => this.leave());
    this.question = mgrTip.alertPrompt(question, '提示', leave, undefined, '确定', '取消');
  }

  leave() {
    if (this.isOver) return;
    this.hasLeft = true;
    mgrSdk.stopRecordVideo();
    const goHome = () => PanelWarpWithAnim.warp('PanelMain');
    this.follow(
      () => this.ending.goHome(this.isWon),
      () => leaveFor(this.screen, goHome),
    );
  }

  private get isOver() {
    return this.hasLeft || !isNodeVaild(this.screen);
  }

  private show([step, ...more]: Step[]) {
    if (!step) return this.leave();
    this.follow(step, () => {
      if (!this.hasLeft) this.show(more);
    });
  }

  /** What comes after a step comes once, and also if the step has failed or forgotten to call back. */
  private follow(step: Step, next: () => void) {
    let idle = 0;
    const watch = Timer.callLoop(
      1,
      () => {
        idle = this.isIdle ? idle + 1 : 0;
        if (idle >= PATIENCE) goOn();
      },
      this.screen,
    );
    const goOn = () => {
      if (!watch.isRunning || !isNodeVaild(this.screen)) return;
      watch.stop();
      next();
    };
    guard(step, goOn);
  }

  /** The player sees the bare screen, and nothing is on its way. */
  private get isIdle() {
    return this.screen.isFocus && !PanelWarp.isUnderWay && !mgrTip.isShowingGotItem();
  }
}
