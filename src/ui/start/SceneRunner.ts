import { Global } from '../../core/Global.ts';
import { Logger } from '../../core/Logger.ts';
import type { TaskManager } from '../../core/TaskManager.ts';

export interface SceneBase {
  /** What must be done before the player may enter. */
  getTaskManager(): TaskManager | undefined;
  onEnter(params?: unknown): void;
  onExit?(): void;
}
export type SceneClass = new () => SceneBase;

/** Changes from one scene to the next, and tells the loading screen how far that is. */
export class SceneRunner {
  isOpening = false;
  private running?: SceneBase;

  load(SceneClass: SceneClass, params?: unknown) {
    Global.sendMsg('RES_LOAD_START', '收集能量');
    this.running?.onExit?.();
    this.running = undefined;
    try {
      const scene = new SceneClass();
      const tasks = scene.getTaskManager();
      const complete = (isSuccess: boolean) => this.enter(scene, isSuccess, params);
      if (!tasks) return complete(true);
      tasks.setLoadingCallback(complete, (part) => Global.sendMsg('RES_LOAD_PROGRESS', part));
      tasks.loadAll(scene);
      Logger.log('mgrScene 开始加载.');
    } catch (error) {
      this.isOpening = false;
      Logger.catchError('mgrScene.runScene', error);
    }
  }

  private enter(scene: SceneBase, isSuccess: boolean, params: unknown) {
    Logger.log('mgrScene 加载完成.', isSuccess);
    // Also after a failure, so that it can be tried again.
    this.isOpening = false;
    if (!isSuccess) return Logger.error('mgrSceen.onResComplete error.');
    this.running = scene;
    scene.onEnter(params);
    Global.sendMsg('RES_LOAD_END');
  }
}
