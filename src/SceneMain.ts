import { mgrAdv } from './host/mgrAdv.ts';
import { mgrNative } from './core/mgrNative.ts';
import { mgrSdk } from './host/mgrSdk.ts';
import { SDKBridge } from './core/SDKBridge.ts';
import { CfgLoader } from './core/CfgLoader.ts';
import { CHN_DATA } from './host/CHN_DATA.ts';
import { cop_db } from './core/cop_db.ts';
import { FileRecord } from './core/FileRecord.ts';
import { Global } from './core/Global.ts';
import { Logger } from './core/Logger.ts';
import { ManagerLoader } from './core/ManagerLoader.ts';
import { otherClasses } from './core/requireModule.ts';
import { service } from './core/Services.ts';
import { TaskManager } from './core/TaskManager.ts';
import { GameStatistics } from './economy/GameStatistics.ts';
import { isWriting } from './engine/Shortcut.ts';
import { Timers } from './engine/Timers.ts';
import { grantEverything } from './grantEverything.ts';
import { patiently } from './patiently.ts';
import { CVNativeControllerHtml5 } from './sdk/CVNativeControllerHtml5.ts';
import { UiPackage } from './uikit/layout/UiPackage.ts';
import { Director } from './ui/Director.ts';
import { ExportViewTool } from './ui/ExportViewTool.ts';
import { FirstPage } from './ui/start/FirstPage.ts';
import { PanelLoading } from './ui/start/PanelLoading.ts';
import type { Panels } from './ui/Panels.ts';
import type { SceneBase } from './ui/start/SceneRunner.ts';
import { PanelWarpWithWhite } from './ui/curtain/PanelWarpWithWhite.ts';

/** The page asks for the girls of the first choice, who come alive while their cards are dealt. */
declare const askForMore: (() => void) | undefined;

/** The number of the start in the statistics. */
const START = 999;
/** The sound of a tap. */
const CLICK = 101;

/** The game's only scene. Its tasks bring up all that the screens stand on. */
export class SceneMain implements SceneBase {
  private static hasStarted = false;
  private readonly taskManager = new TaskManager('SceneMain');

  getTaskManager() {
    this.add(this.initNative);
    this.add(this.initGameSetting);
    this.add(this.initBaseModule);
    this.add(this.initGameCfg);
    this.add(this.initSdk);
    this.add(this.initManager, 3);
    this.add(this.initBaseRes, 5);
    this.add(this.initShader, 3);
    return this.taskManager;
  }

  /** All tasks are done, and the loading screen is about to finish. */
  onEnter() {
    if (SceneMain.hasStarted) Logger.error('SceneMain只能启动一次!');
    SceneMain.hasStarted = true;
    Logger.log('enter scene main');
    ExportViewTool.setDefaultClickSound(CLICK);
    GameStatistics.statisOnStageEnd(START);
    if (cop_db.b_defaultUnlock === 1) grantEverything();
    Global.registerListeners(this, { MSG_LOADING_PANEL_FINISHED: this.openFirstScreen });
    // The loading screen could not open, so it cannot say that it has finished.
    if (!Director.findPanel(PanelLoading)) this.openFirstScreen();
  }

  private add(task: () => void | Promise<void>, weight = 1) {
    this.taskManager.addCall(patiently(task.bind(this)), weight);
  }

  private async initNative() {
    SDKBridge.init(CVNativeControllerHtml5);
    mgrSdk.init();
    // The channel may have something to ask the player first.
    await until(() => mgrNative.isAllowStartGame());
    Global.sendMsg('MSG_SDK_BASE_CHANNEL_INFO_CHANGED');
    mgrSdk.getBaseChannelInfo();
  }

  /** For developers, who steer some of their tools by keys and by the other buttons of the mouse. */
  private initGameSetting() {
    addEventListener('keydown', (event) => {
      if (!isWriting(event)) Global.sendMsg('SYS_KEY_DOWN', event);
    });
    addEventListener('keyup', (event) => Global.sendMsg('SYS_KEY_UP', event));
    addEventListener('wheel', (event) => Global.sendMsg('SYS_MOUSE_WHEEL', event));
    addEventListener('mousedown', (event) => {
      if (event.button === 2) Global.sendMsg('SYS_RIGHT_MOUSE_DOWN', event);
    });
    addEventListener('mouseup', (event) => {
      if (event.button === 2) Global.sendMsg('SYS_MOUSE_UP', event);
    });
  }

  private initBaseModule() {
    FileRecord.init();
    GameStatistics.init();
    GameStatistics.statisOnStageStart(START);
  }

  private async initGameCfg() {
    const hasTables = await new Promise<boolean>((done) => CfgLoader.init(done));
    if (!hasTables) throw new Error('there are no tables');
  }

  /** From here on the channel's remote values hold. */
  private async initSdk() {
    mgrAdv.init();
    mgrSdk.setVersion(CHN_DATA);
    await until(() => mgrSdk.isChnResult);
  }

  private async initManager() {
    await new Promise((done) => ManagerLoader.onLoad(done));
  }

  private async initBaseRes() {
    const packages = new TaskManager('base');
    packages.addUiPackage('res/uipkg/base');
    packages.addUiPackage('res/uipkg/main');
    packages.setParent(this.taskManager);
    const isSuccess = await new Promise<boolean>((done) => {
      packages.setLoadingCallback(done);
      packages.loadAll(this);
    });
    if (!isSuccess) throw new Error('there is nothing to build screens of');
  }

  /** Fetches the heroines of the first screen while the loading screen comes to its end. */
  private async initShader() {
    // This task itself tells the player if they do not come, and each of its tries asks for them anew.
    if (!Director.getPanelClass(this.firstScreen)) await otherClasses(true);
    Director.getPanelClass(this.firstScreen)?.prepare?.();
  }

  /** A player without a heroine chooses one first. */
  private get firstScreen() {
    return service('mgrRole')?.getNatalRoleId() === 0 ? 'PanelRoleSelect' : 'PanelMain';
  }

  private openFirstScreen() {
    const { firstScreen } = this;
    if (firstScreen === 'PanelMain') open(firstScreen, { bFromLoading: true });
    else open(firstScreen);
  }
}

function open(name: 'PanelMain' | 'PanelRoleSelect', context?: Panels['PanelMain']) {
  // Its pictures come while the stage turns white.
  void UiPackage.prepare(`ui://main/${name}`);
  if (name === 'PanelRoleSelect') void UiPackage.prepare('ui://main/ViewRoleSelectCard');
  const tryToOpen = patiently(async () => {
    const isOpen = await new Promise((done) => PanelWarpWithWhite.warp(name, context, done));
    if (!isOpen) throw new Error(`${name} does not open`);
  });
  tryToOpen(() => {
    FirstPage.leave();
    if (name === 'PanelRoleSelect' && typeof askForMore === 'function') askForMore();
    // While a new player makes her first choice, the rest of the game has time to come, home first.
    void prepareHome();
  });
}

async function prepareHome() {
  // News and questions may come at any time, and on a slow line their paper would follow later.
  for (const name of ['ViewTipItem', 'PanelDialog']) void UiPackage.prepare(`ui://base/${name}`);
  try {
    await otherClasses(true);
  } catch (error) {
    Logger.warn('home is not on its way yet:', error);
    return void Timers.after(5, () => void prepareHome());
  }
  Director.getPanelClass('PanelMain')?.prepare?.();
}

/** Waits until it is so, and looks once in every frame. */
function until(isSo: () => boolean) {
  return new Promise<void>((done) => {
    if (isSo()) return done();
    const stop = Timers.everyFrames(1, () => {
      if (!isSo()) return;
      stop();
      done();
    });
  });
}
