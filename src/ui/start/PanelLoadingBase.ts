import { Global } from '../../core/Global.ts';
import { Logger } from '../../core/Logger.ts';
import { Mathf } from '../../core/Mathf.ts';
import { Timer } from '../../core/Timer.ts';
import { LAYERS, PANEL_STYLE } from '../Layer.ts';
import { PanelBase } from '../PanelBase.ts';

/** When the last task is done, what the screen shows leaps up to here. */
const ALMOST = 0.95;
/** Frames from one leap to the next. */
const LEAP = 5;

/**
 * A loading screen. What it shows runs after what is done, never faster than the eye can follow, and never
 * back.
 */
export class PanelLoadingBase extends PanelBase {
  override panelLayer = LAYERS.loading;
  override panelStyle = PANEL_STYLE.ALWAYS;
  override bShowMask = false;
  /** What one sees, and what is done, both from 0 to 1. */
  curProgress = 0;
  maxProgress = 0;
  /** For each frame. */
  progressDelta = 0.02;
  startLoadingTime = 0;
  /** 0 climbs in every frame, 1 in leaps. */
  barSytle = 0;
  private updateCount = 0;
  private isFull = false;

  onLoadStart(_caption: string) {}

  /** In every frame until all is there. */
  onLoadProgress(_part: number) {}

  /** Once. If it says so, the panel closes. */
  onLoadComplete(): boolean {
    return true;
  }

  /** The tasks may begin before its layout is there. */
  override create(callback?: (isBuilt: boolean) => void) {
    Global.registerListeners(this, {
      RES_LOAD_START: this.begin,
      RES_LOAD_PROGRESS: this.advance,
      RES_LOAD_END: this.fill,
    });
    super.create(callback);
  }

  update() {
    if (this.isFull) return;
    if (this.curProgress < 1) {
      if (this.barSytle && ++this.updateCount % LEAP) return;
      const next = this.barSytle ? 1 : this.curProgress + this.progressDelta;
      this.curProgress = Mathf.clamp(next, 0, this.maxProgress);
      this.onLoadProgress(this.curProgress);
      return;
    }
    this.isFull = true;
    Logger.log('loading time:', Mathf.round(Timer.time - this.startLoadingTime, 2));
    if (this.onLoadComplete()) this.close();
  }

  private begin(caption: string) {
    this.startLoadingTime = Timer.time;
    this.onLoadStart(caption);
  }

  private advance(part: number) {
    this.maxProgress = Math.max(this.maxProgress, Mathf.clamp01(part));
  }

  private fill() {
    this.maxProgress = 1;
    this.curProgress = Math.max(this.curProgress, ALMOST);
  }
}
