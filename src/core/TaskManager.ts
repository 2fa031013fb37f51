import { Clock } from '../engine/Clock.ts';
import { Timers } from '../engine/Timers.ts';
import { UiPackage } from '../uikit/layout/UiPackage.ts';
import { isNodeVaild } from './isNodeVaild.ts';
import { Logger } from './Logger.ts';
import { RES_TYPE } from './RES_TYPE.ts';
import { ResLoader } from './ResLoader.ts';

/** Calls `next` once, whenever it is done. */
type Step = (next: () => void) => void | Promise<void>;

/**
 * One job: first it loads files, all at once, then it takes its steps, one a frame, so that no frame
 * takes long. It ends with its caller. Each file counts as one, each step as its weight.
 */
export class TaskManager {
  destroyed = false;
  isLoading = false;
  isLoaded = false;
  private urls = new Map<string, RES_TYPE>();
  private calls: { step: Step; weight: number }[] = [];
  private caller?: object;
  private parent?: TaskManager;
  private curCallIndex = -1;
  private startTime = 0;
  private complete?: (isSuccess: boolean) => void;
  private progress?: (part: number) => void;

  constructor(
    readonly taskName = '',
    private readonly bLog = Logger.isDebugLevel(),
  ) {}

  /** Steps do not count. */
  get isEmpty() {
    return this.urls.size === 0;
  }

  get resCount() {
    return this.urls.size;
  }

  get totalCallWeight() {
    return this.weightBefore(this.calls.length);
  }

  /** @public */
  addRes(urls: string | string[], kind: RES_TYPE = RES_TYPE.PREFAB2D) {
    if (this.refuseWhileLoading()) return;
    for (const url of [urls].flat()) if (url) this.urls.set(url, kind);
  }

  /** By its path, such as `res/uipkg/garden`. The job fails without it. */
  addUiPackage(path: string) {
    const name = path.slice(path.lastIndexOf('/') + 1);
    this.addCall(async (next) => {
      if (!(await UiPackage.load(name))) throw new Error(`${path} is missing`);
      next();
    });
  }

  addCall(step: Step, weight = 1) {
    this.calls.push({ step, weight });
  }

  setLoadingCallback(complete?: (isSuccess: boolean) => void, progress?: (part: number) => void) {
    this.complete = complete;
    this.progress = progress;
  }

  /** Its progress fills the parent's present step. */
  setParent(parent: TaskManager) {
    if (this.parent) this.say(Logger.warn, '.setParent: parent already exists.');
    this.parent = parent;
  }

  loadAll(caller: object) {
    if (this.refuseWhileLoading()) return;
    this.caller = caller;
    this.isLoading = true;
    this.startTime = Clock.now;
    for (const [url, kind] of this.urls) {
      if (ResLoader.getRes(url, kind)) this.urls.delete(url);
    }
    if (this.isEmpty) void this.take(0);
    else void this.loadFiles();
  }

  /** How much of the present step is done, from 0 to 1. */
  setCallProgress(part: number) {
    const call = this.calls[this.curCallIndex];
    if (call) this.report(this.weightBefore(this.curCallIndex) + call.weight * part);
  }

  dispose() {
    this.destroyed = true;
    this.urls.clear();
    this.calls = [];
    this.complete = this.progress = this.parent = undefined;
  }

  private async loadFiles() {
    const count = this.resCount;
    let done = 0;
    const loading = [...this.urls].map(async ([url, kind]) => {
      const content = await ResLoader.fetch(url, kind);
      this.report(++done - count);
      return content !== undefined;
    });
    const isSuccess = (await Promise.all(loading)).every(Boolean);
    if (isSuccess) return this.take(0);
    this.say(Logger.error, ' 资源加载错误.');
    this.end(false);
  }

  private async take(index: number) {
    if (this.destroyed || !isNodeVaild(this.caller)) return;
    this.curCallIndex = index;
    this.report(this.weightBefore(index));
    if (index === this.calls.length) return this.end(true);

    let isDone = false;
    const next = () => {
      if (!isDone) Timers.afterFrames(1, () => void this.take(index + 1));
      isDone = true;
    };
    try {
      await this.calls[index].step(next);
    } catch (error) {
      Logger.catchError(`TaskManager${this.label}._processCalls index:${index}`, error);
      this.end(false);
    }
  }

  private end(isSuccess: boolean) {
    if (this.destroyed) return;
    const { complete } = this;
    this.isLoaded = true;
    this.say(Logger.log, ` 总耗时：${(Clock.now - this.startTime).toFixed(2)}`);
    try {
      complete?.(isSuccess);
    } catch (error) {
      Logger.catchError(`TaskManager${this.label}.onComplete[${isSuccess}]`, error);
    }
    this.dispose();
  }

  /** `weight` of the steps is done, and all files: so it is below 0 while files are missing. */
  private report(weight: number) {
    const all = this.totalCallWeight + this.resCount;
    const part = all ? (weight + this.resCount) / all : 1;
    this.progress?.(part);
    this.parent?.setCallProgress(part);
  }

  private weightBefore(index: number) {
    return this.calls.slice(0, index).reduce((sum, { weight }) => sum + weight, 0);
  }

  private refuseWhileLoading() {
    if (this.isLoading) this.say(Logger.error, ' is loading!');
    return this.isLoading;
  }

  private get label() {
    return this.taskName && `(${this.taskName})`;
  }

  private say(write: (text: string) => void, text: string) {
    if (this.bLog || write !== Logger.log) write(`TaskManager${this.label}${text}`);
  }
}
