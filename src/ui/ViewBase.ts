import { db } from '../core/db.ts';
import { Global } from '../core/Global.ts';
import { isNodeVaild } from '../core/isNodeVaild.ts';
import { Logger } from '../core/Logger.ts';
import { RES_TYPE } from '../core/RES_TYPE.ts';
import { ResLoader } from '../core/ResLoader.ts';
import { Timer } from '../core/Timer.ts';
import { guard } from '../engine/guard.ts';
import { GameFiles } from '../engine/GameFiles.ts';
import { Timers } from '../engine/Timers.ts';
import { UiPackage } from '../uikit/layout/UiPackage.ts';
import { UiNode } from '../uikit/UiNode.ts';
import { withLayout } from './withLayout.ts';

export interface Resource {
  url: string;
  kind: RES_TYPE;
}

type Call = () => void;

/** Seconds without a new file after which the others count as missing, or the player could not go back. */
const PATIENCE = 30;

/**
 * Something with a layout of its own, which `create` brings along with all that the view wants to have
 * ready. It shows within that call if everything is there already.
 */
export class ViewBase extends withLayout(UiNode) {
  /** Its layout, `ui://garden/PanelGarden`. */
  static readonly sourceName: string;
  isLoaded = false;
  isLoading = false;
  /** The node that was built of the layout. It is there from `onCreate` on. */
  declare resNode: UiNode;
  /** Calls that wait until the view is built. */
  private delayCalls?: Call[] = [];
  private readonly timers = new Map<Call, Timer>();
  /** Each call gives back one of the files that the view uses: until then they stay in memory. */
  private readonly used: Call[] = [];

  constructor(public context: object = {}) {
    super();
  }

  setContext(context: object = {}) {
    this.context = context;
  }

  get callable() {
    return this.isLoaded && isNodeVaild(this);
  }

  /** The callback always comes, and once: with false if there will be nothing to see. */
  create(callback: (isBuilt: boolean) => void = Global.EMPTY_FUN) {
    const { sourceName } = this.constructor as typeof ViewBase;
    if (!sourceName) Logger.error("AsyncObject.create: can't find resourceName.");
    if (this.isLoaded || this.isLoading || !sourceName) return guard(callback, false);

    this.isLoading = true;
    const wanted = this.getAllPreLoadRes();
    const isHere = wanted.every(({ url, kind }) => ResLoader.getRes(url, kind));
    if (isHere && UiPackage.has(sourceName)) return this.build(wanted, callback);
    void this.load(sourceName, wanted)
      // Files may be missing, but without a layout there is nothing to see.
      .then(() => UiPackage.load(sourceName.split('/')[2]))
      .then(() => this.build(wanted, callback));
  }

  /** Runs a method on the view, as soon as that is built. */
  safeCall<Given extends unknown[]>(method: (...given: Given) => void, ...given: Given) {
    this.callIfLoaded(() => method.apply(this, given));
  }

  callIfLoaded(call: Call) {
    if (this.destroyed) return;
    if (this.delayCalls) this.pushDelayCall(call);
    else call();
  }

  /** Runs a method when the view is built, and never if it is built already. */
  pushDelayCall<Given extends unknown[]>(method: (...given: Given) => void, ...given: Given) {
    this.delayCalls?.push(() => method.apply(this, given));
  }

  /** The view is built: runs all calls that have waited for it, in their order. */
  processDelayCalls() {
    const calls = this.delayCalls ?? [];
    this.delayCalls = undefined;
    for (const call of calls) if (!this.destroyed) guard(call);
  }

  /** What the view wants to have ready. The files come all at once, and one that is missing is no harm. */
  getPreLoadResoure(): Resource[] {
    return [];
  }
  getPreLoadModels(): string[] {
    return [];
  }
  getPreLoadImages(): string[] {
    return [];
  }
  getPreloadAnimations(): string[] {
    return [];
  }
  getPreLoadSpines(): string[] {
    return [];
  }

  /** In seconds, until `unschedule` or the end of the view. */
  schedule(seconds: number, call: Call) {
    this.keep(call, Timer.callLoop(seconds, call, this));
  }

  scheduleOnce(seconds: number, call: Call) {
    this.keep(call, Timer.callLater(seconds, call, this));
  }

  unschedule(call: Call) {
    this.timers.get(call)?.stop();
    this.timers.delete(call);
  }

  unscheduleAllCallbacks() {
    for (const call of this.timers.keys()) this.unschedule(call);
  }

  show() {
    this.visible = true;
  }

  hide() {
    this.visible = false;
  }

  setTop() {
    this.parent?.addChild(this);
  }

  setBottom() {
    this.parent?.addChildAt(this, 0);
  }

  override dispose() {
    this.unscheduleAllCallbacks();
    for (const release of this.used.splice(0)) release();
    this.delayCalls = undefined;
    super.dispose();
  }

  private load(sourceName: string, wanted: Resource[]) {
    Logger.log('异步加载资源:', sourceName);
    return new Promise<void>((done) => {
      let stop = () => {};
      // Slow lines may take longer, as long as something arrives.
      const getOn = () => {
        stop();
        stop = Timers.after(PATIENCE, done);
      };
      getOn();
      const files = wanted.map(async ({ url, kind }) => {
        const isHere = (await ResLoader.fetch(url, kind)) !== undefined;
        Logger.log(`预加载资源 ${url} ${isHere ? '成功' : '失败'}`);
        getOn();
      });
      void Promise.all([UiPackage.prepare(sourceName), ...files]).finally(() => {
        stop();
        done();
      });
    });
  }

  private build(wanted: Resource[], callback: (isBuilt: boolean) => void) {
    const { sourceName } = this.constructor as typeof ViewBase;
    this.isLoading = false;
    const resNode = isNodeVaild(this) ? UiPackage.create(sourceName) : undefined;
    if (!resNode) return guard(callback, false);

    this.used.push(...wanted.map(({ url }) => GameFiles.use(url)));
    this.resNode = resNode;
    this.resize(resNode.width, resNode.height);
    resNode.centerAt(this.width / 2, this.height / 2);
    this.addChild(resNode);
    this.bindObject(resNode);
    this.isLoaded = true;
    guard(callback, true);
    if (this.destroyed) return;
    try {
      this.onCreate();
    } catch (error) {
      this.fail(error);
    }
    this.processDelayCalls();
  }

  /** Something went wrong while the view filled its nodes. */
  protected fail(error: unknown) {
    Logger.catchError(`${this.label}.onCreate`, error);
  }

  private getAllPreLoadRes(): Resource[] {
    const files = (urls: (string | undefined)[], kind: RES_TYPE) =>
      urls.flatMap((url) => (url ? { url, kind } : []));
    return [
      ...this.getPreLoadResoure(),
      ...files(
        this.getPreLoadModels().map((id) => db.get_model_db(id)?.resPath),
        RES_TYPE.PREFAB3D,
      ),
      ...files(this.getPreLoadImages(), RES_TYPE.IMAGE),
      ...files(
        this.getPreloadAnimations().map((id) => db.get_animation_db(id)?.path),
        RES_TYPE.ANIMATIONCLIP,
      ),
      ...files(
        this.getPreLoadSpines().map((id) => db.get_spine_db(id)?.resPath),
        RES_TYPE.JSON,
      ),
    ];
  }

  private keep(call: Call, timer: Timer) {
    this.unschedule(call);
    this.timers.set(call, timer);
  }
}
