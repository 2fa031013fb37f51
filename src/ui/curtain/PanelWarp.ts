import { isNodeVaild } from '../../core/isNodeVaild.ts';
import { Logger } from '../../core/Logger.ts';
import { otherClasses } from '../../core/requireModule.ts';
import { guard, tell } from '../../engine/guard.ts';
import { Stage } from '../../engine/Stage.ts';
import { Timers } from '../../engine/Timers.ts';
import { allThere } from '../../uikit/allThere.ts';
import { UiPackage } from '../../uikit/layout/UiPackage.ts';
import { Director } from '../Director.ts';
import { LAYERS } from '../Layer.ts';
import { PanelBase } from '../PanelBase.ts';
import type { Given, Opened, PanelClass, Wanted } from '../Panels.ts';

interface Change {
  willOpenPanel: Wanted;
  willOpenPanelContext?: object;
  /** The other screens of its layer close. */
  bClearOtherPanel: boolean;
  /** Hears whether the screen has opened. */
  callback?: Opened;
}

/**
 * The way from one screen to the next: it covers the old one, opens the new one behind itself, and shows
 * it when nothing of it is missing any more. Until then no finger reaches either of them.
 */
export class PanelWarp extends PanelBase {
  declare context: Change;
  override panelLayer = LAYERS.curtains;
  override bShowMask = false;
  /** The player sees nothing of the change itself, so that there is time to get everything ready. */
  protected readonly isOpaque: boolean = true;
  /** Screens that have opened behind the curtain. They begin when the player sees them. */
  private readonly hidden = new Set<PanelBase>();
  private isOpening = false;

  /** Leads to another screen, which takes the place of all screens that are open. */
  static warp<Screen extends Wanted>(
    this: PanelClass<PanelWarp>,
    target: Screen,
    ...[context, callback]: Given<Screen, Opened>
  ) {
    change(this, target, context, callback, true);
  }

  /** Leads to another screen. The present one waits behind it. */
  static open<Screen extends Wanted>(
    this: PanelClass<PanelWarp>,
    target: Screen,
    ...[context, callback]: Given<Screen, Opened>
  ) {
    change(this, target, context, callback, false);
  }

  /** A curtain is there, and no other one can close yet. */
  static get isUnderWay() {
    const { panels } = Director.getLayer(LAYERS.curtains);
    return panels.some((panel) => panel instanceof PanelWarp && !panel.isClosing);
  }

  /** The player is on her way to another screen, and sees nothing of it yet. */
  static get isLeaving() {
    const { panels } = Director.getLayer(LAYERS.curtains);
    return panels.some((panel) => panel instanceof PanelWarp && !panel.isOpening);
  }

  /** A curtain hides the new screen still. */
  static get isCovering() {
    return this.cover !== undefined;
  }

  /** Lets a screen begin as soon as the player sees it, also one for which no curtain has closed. */
  static uncover(screen: PanelBase) {
    const { cover } = this;
    if (cover && !cover.isOpening) cover.hidden.add(screen);
    else screen.onUncover();
  }

  private static get cover() {
    const { panels } = Director.getLayer(LAYERS.curtains);
    return panels.find(
      (panel): panel is PanelWarp =>
        panel instanceof PanelWarp && panel.isOpaque && !panel.isClosing,
    );
  }

  override buildUi() {
    this.playLoading(() => void this.change());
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

  private async change() {
    const { willOpenPanel, willOpenPanelContext, bClearOtherPanel, callback } = this.context;
    const open = bClearOtherPanel ? Director.openPanelWithClearLayer : Director.openPanel;
    if (!Director.getPanelClass(willOpenPanel)) await otherClasses();
    let screen: PanelBase | undefined;
    const isOpen = await new Promise<boolean>((done) => {
      screen = open.call(Director, willOpenPanel, willOpenPanelContext, done);
    });
    // If it has failed, the old one is still there.
    if (screen && isNodeVaild(screen) && this.isOpaque) await this.complete(screen);
    this.isOpening = true;
    // The curtain opens even if a screen fails at this.
    for (const one of this.hidden) if (isNodeVaild(one)) guard(() => one.onUncover());
    this.playShowing();
    if (callback) guard(callback, isOpen);
  }

  private async complete(screen: PanelBase) {
    this.hidden.add(screen);
    await Promise.all([allThere(screen), screen.arriving]).catch(tell);
    await Stage.shadersAreBuilt();
    Stage.tidy();
    // The first frame of a new scene takes long.
    await new Promise<void>((done) => Timers.afterFrames(2, done));
  }
}

function change(
  Warp: PanelClass<PanelWarp>,
  willOpenPanel: Wanted,
  willOpenPanelContext: object | undefined,
  callback: Opened | undefined,
  bClearOtherPanel: boolean,
) {
  if (PanelWarp.isUnderWay) return Logger.log(`换场还没结束，不去 ${willOpenPanel}`);
  const Panel = Director.getPanelClass(willOpenPanel);
  // Its files may come while the curtain closes.
  if (Panel) void UiPackage.load(Panel.sourceName.split('/')[2]);
  // Then there is nothing to close the curtain for.
  else if (!otherClasses()) return void Director.openPanel(willOpenPanel, undefined, callback);
  Director.openPanel(Warp, { willOpenPanel, willOpenPanelContext, callback, bClearOtherPanel });
}
