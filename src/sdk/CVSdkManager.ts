import { guard } from '../engine/guard.ts';
import { addCheckerSection } from './addCheckerSection.ts';
import { configSection } from './configSection.ts';
import { CVAdvManager } from './CVAdvManager.ts';
import { CVChannelInfo } from './CVChannelInfo.ts';
import { CVConfig } from './CVConfig.ts';
import { CVConst } from './CVConst.ts';
import { CVCopManager } from './CVCopManager.ts';
import type { CVEvent, Payload } from './CVEvent.ts';
import { CVEventDispatcher } from './CVEventDispatcher.ts';
import type { CVModuleBase } from './CVModuleBase.ts';
import { CVModuleCheckerManager } from './CVModuleCheckerManager.ts';
import { CVSDK } from './CVSDK.ts';
import { CVSdkModuleLoader } from './CVSdkModuleLoader.ts';
import { CVStatisManager } from './CVStatisManager.ts';
import { CVTimer } from './CVTimer.ts';
import { CVTools } from './CVTools.ts';
import { theSdk } from './theSdk.ts';
import { watchVisibility } from './watchVisibility.ts';

/** Texts that the testers' panel can look back on. */
const LOG_LENGTH = 100;
/** Seconds between two looks at whether the channel is ready. */
const LOOK = 1 / 60;

/** The front of the SDK: takes what the game asks to the part that knows, and the answers back. */
export class CVSdkManager {
  /** The channel may say no for a while. */
  bAllowStartGame = true;
  modules: CVModuleBase[] = [];
  readonly channelInfo = new CVChannelInfo();
  readonly copManager = new CVCopManager();
  readonly advManager = new CVAdvManager();
  readonly statisManager = new CVStatisManager();
  readonly moduleCheckerManager = new CVModuleCheckerManager();

  private bChannelInfoResultResponsed = false;
  private responsePending: { cmd: string; data: object }[] = [];
  private readonly sdkCommunicationLog: string[] = [];

  static getInstance() {
    return (theSdk.manager ??= new CVSdkManager());
  }

  private constructor() {
    addCheckerSection(CVConst.PRIORITY_NONE, configSection);
    guard(CVTools._hack_console_print_method);
    guard(CVTools._start_console_print_LAN);
  }

  /** Starts everything. A part that fails does not keep the others, or the game, from starting. */
  initCvsdk() {
    CVSDK.console.log('CVSdkManger.init');
    guard(() => (this.modules = CVSdkModuleLoader.initAllModules()));
    // The address of the developer's machine may lie in the storage, which only works from here on.
    guard(CVTools._start_console_print_LAN);
    const managers = [
      this.advManager,
      this.statisManager,
      this.copManager,
      this.moduleCheckerManager,
    ];
    for (const manager of managers) guard(() => manager.init());

    const bus = CVEventDispatcher.getInstance();
    const { CMD_GET_BASE_CHANNEL_INFO, CMD_SET_VERSION, PRIORITY_NONE } = CVConst;
    bus.addListener(CMD_GET_BASE_CHANNEL_INFO, PRIORITY_NONE, () => this.onCmdGetBaseChannelInfo());
    bus.addListener(CMD_SET_VERSION, PRIORITY_NONE, (event) => this.onCmdSetVersion(event));
    bus.dispatch(CVConst.CMD_SDK_INIT_USER_LOGIN);
    bus.dispatch(CVConst.CMD_SDK_ON_GAME_START);

    watchVisibility((isHidden) => {
      const { CMD_SDK_ON_GAME_PAUSE, CMD_SDK_ON_GAME_RESUME } = CVConst;
      bus.dispatch(isHidden ? CMD_SDK_ON_GAME_PAUSE : CMD_SDK_ON_GAME_RESUME);
    });
  }

  /** One request of the game: a JSON text with `cmd` and `data`. */
  onRequest(text: string) {
    this.recordSdkCommunicationLog(text);
    const request = parseRequest(text);
    if (!request) {
      CVSDK.console.error('请仔细阅读文档,消息必须为json字符串类型');
      return;
    }
    const { cmd, data } = request;
    if (typeof cmd !== 'string' || !cmd) {
      CVSDK.console.error('cmd为空,请检查是否按照文档规范配置消息');
      return;
    }
    CVSDK.console.log('CVSdkManager.onRequest', cmd, data);
    const payload = typeof data === 'object' && data ? data : {};
    if (!CVEventDispatcher.getInstance().dispatch(cmd, payload)) {
      CVSDK.console.warn(`未检测到[${cmd}]监听器`);
    }
  }

  /** Answers the game, once it knows the channel. `bypass` does not wait for that. */
  response(cmd: string, data: object, bypass = false) {
    CVSDK.console.log('CVSdkManager.response', cmd, data);
    if (!this.bChannelInfoResultResponsed && !bypass) {
      CVSDK.console.log('  尚未发送/c/channelInfoResult，暂存消息');
      this.responsePending.push({ cmd, data });
      return;
    }
    const text = JSON.stringify({ cmd, data });
    theSdk.onResponse?.(text);
    this.recordSdkCommunicationLog(text);
  }

  isAllowStartGame() {
    CVSDK.console.log('CVSdkManagaer.isAllowStartGame', this.bAllowStartGame);
    return this.bAllowStartGame;
  }

  /** Notes a common event in the statistics. @public */
  uploadTallyhub(...values: unknown[]) {
    this.statisManager.reportUserEvent(['commonEvent', values.join('_')]);
  }

  /** @public */
  getModuleByName(name: string): CVModuleBase | null {
    return this.modules.find((module) => module.name === name) ?? null;
  }

  getSdkCommunicationLog(): readonly string[] {
    return this.sdkCommunicationLog;
  }

  recordSdkCommunicationLog(text: string) {
    if (this.sdkCommunicationLog.length >= LOG_LENGTH) this.sdkCommunicationLog.shift();
    this.sdkCommunicationLog.push(text);
  }

  private onCmdGetBaseChannelInfo() {
    const data = this.channelInfo.toBaseChannelInfoData();
    this.response(CVConst.CMD_GET_BASE_CHANNEL_INFO_RESULT, data, true);
  }

  /** The game wants to know its channel: it is told when that is complete, or when time is up. */
  private onCmdSetVersion(event: CVEvent) {
    event.stopImmediatePropagation();
    if (this.channelInfo.isReady()) {
      this._doResponseChannelInfoResult();
      return;
    }
    CVSDK.console.log('CVSdkManager.onEventSetVersion channelInfo准备中，开启timer进行监听');
    const limit = CVConfig.getNumber('i_channel_info_timeout') / 1000;
    CVTimer.callLoop(LOOK, (timer) => {
      if (timer.usedTime < limit && !this.channelInfo.isReady()) return;
      timer.stop();
      const flags = this.channelInfo.getPreparationFlags().join(',');
      CVSDK.console.log(
        flags
          ? `等待channelInfo超时！直接触发channelInfoResult。flags:${flags}`
          : 'channelInfo准备完毕！触发channelInfoResult',
      );
      this._doResponseChannelInfoResult();
    });
  }

  private _doResponseChannelInfoResult() {
    this.bChannelInfoResultResponsed = true;
    this.response(CVConst.CMD_CHANNEL_INFO_RESULT, this.channelInfo.toResponseData());
    const held = this.responsePending;
    this.responsePending = [];
    for (const { cmd, data } of held) guard(() => this.response(cmd, data));
  }
}

function parseRequest(text: string): Payload | null {
  try {
    return JSON.parse(text) as Payload | null;
  } catch (error) {
    CVSDK.console.error(error);
    return null;
  }
}
