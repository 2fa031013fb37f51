import { Logger } from '../core/Logger.ts';
import { guard } from '../engine/guard.ts';
import { Timers } from '../engine/Timers.ts';
import { allThere } from '../uikit/allThere.ts';
import { UiPackage } from '../uikit/layout/UiPackage.ts';
import { Director, type PanelClass } from './Director.ts';
import { PanelBase } from './PanelBase.ts';

/** The layer of all transitions. */
const CURTAINS = 5;

interface Change {
  willOpenPanel: string;
  willOpenPanelContext?: object;
  /** The other screens of its layer close. */
  bClearOtherPanel: boolean;
  callback?(): void;
}

/**
 * The way from one screen to the next: it covers the old one, opens the new one behind itself, and shows
 * it when nothing of it is missing any more. Until then no finger reaches either of them.
 */
export class PanelWarp extends PanelBase {
  declare context: Change;
  override panelLayer = CURTAINS;
  override bShowMask = false;
  /** The player sees nothing of the change itself, so that there is time to get everything ready. */
  protected readonly isOpaque: boolean = true;

  /** To another screen, in the place of all others. */
  static warp(this: PanelClass, target: string, context?: object, callback?: () => void) {
    change(this, target, context, callback, true);
  }

  /** To another screen. This one waits behind it. */
  static open(this: PanelClass, target: string, context?: object, callback?: () => void) {
    change(this, target, context, callback, false);
  }

  override buildUi() {
    this.playLoading(() => this.change());
  }

  /** Covers the screen. */
  playLoading(complete: () => void) {
    complete();
  }

  /** Shows it again, and closes. */
  playShowing() {
    this.close();
  }

  protected override get catchesTouches() {
    return true;
  }

  private change() {
    const { willOpenPanel, willOpenPanelContext, bClearOtherPanel } = this.context;
    const open = bClearOtherPanel ? Director.openPanelWithClearLayer : Director.openPanel;
    open.call(Director, willOpenPanel, willOpenPanelContext, () => void this.uncover());
  }

  /** If the new screen has failed, the old one is still there. */
  private async uncover() {
    const { willOpenPanel, callback } = this.context;
    const Panel = Director.getPanelClass(willOpenPanel);
    const screen = Panel && Director.findPanel(Panel);
    if (screen && this.isOpaque) {
      await allThere(screen);
      // The first frame of a new scene takes long.
      await new Promise<void>((done) => Timers.afterFrames(2, done));
      screen.onUncover();
    }
    this.playShowing();
    if (callback) guard(callback);
  }
}

function change(
  Warp: PanelClass,
  willOpenPanel: string,
  willOpenPanelContext: object | undefined,
  callback: (() => void) | undefined,
  bClearOtherPanel: boolean,
) {
  const curtains = Director.getLayer(CURTAINS).panels;
  if (curtains.some((panel) => panel instanceof PanelWarp && !panel.isClosing)) {
    return Logger.log(`换场还没结束，不去 ${willOpenPanel}`);
  }
  const Panel = Director.getPanelClass(willOpenPanel);
  // It may come while the curtain closes.
  if (Panel) void UiPackage.load(packageOf(Panel));
  Director.openPanel(Warp, { willOpenPanel, willOpenPanelContext, callback, bClearOtherPanel });
}

const packageOf = ({ sourceName }: PanelClass) => sourceName.split('/')[2];
