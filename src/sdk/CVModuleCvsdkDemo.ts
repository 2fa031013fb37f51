import payInfo from '../../content/channel/payInfo.json';
import { Storage } from '../engine/Storage.ts';
import { camera } from './camera.ts';
import type { CVChannelInfo } from './CVChannelInfo.ts';
import { CVChannelModuleBase } from './CVChannelModuleBase.ts';
import { CVConfig } from './CVConfig.ts';
import { CVConst } from './CVConst.ts';
import { CVEventDispatcher } from './CVEventDispatcher.ts';
import type { Payload } from './CVEvent.ts';
import { CVResLogTracer } from './CVResLogTracer.ts';
import { CVSDK } from './CVSDK.ts';
import { CVStorageManager } from './CVStorageManager.ts';
import { CVTimer } from './CVTimer.ts';
import { CVTools } from './CVTools.ts';
import { DemoAds } from './DemoAds.ts';
import { demoButtons } from './demoButtons.ts';
import { demoJumps, otherGames } from './demoJumps.ts';
import { demoRanks } from './demoRanks.ts';
import type { Deed, DemoService } from './DemoService.ts';
import { demoServices } from './demoServices.ts';
import { desktop } from './desktop.ts';
import { hostName } from './hostName.ts';
import { hideMasks, showMasks } from './marks.ts';
import { pocketMoney } from './pocketMoney.ts';
import { theSdk } from './theSdk.ts';

/** Luck decides how a simulated request ends, or all go well. In any other mode the tester is asked. */
const DEBUG_MODE_RANDOM = 2;
const DEBUG_MODE_PASS = 3;

/** Under this name the device keeps that the player has agreed. */
const CONSENT = 'hadSurePrivacy';

/** What this channel cannot do, and how it calls it. */
const UNSUPPORTED = {
  [CVConst.CMD_OPEN_MORE_GAME]: 'openMoreGame',
  [CVConst.CMD_OPEN_CV_MORE_GAME]: 'openCvMoreGame',
  [CVConst.CMD_OPEN_JF]: 'openJf',
  [CVConst.CMD_CALL_PHONE]: 'CallPhone',
  [CVConst.CMD_CV_WEB_VIEW]: 'CvWebView',
  [CVConst.CMD_EXIT_GAME]: 'ExitGame',
};

/** A picture of the way to this game in each channel's app. The first that is set serves here. */
const FIND_ME = [
  's_sdk_weixin_find_me_url',
  's_sdk_baidu_find_me_url',
  's_sdk_headline_toutiao_find_me_url',
  's_sdk_headline_douyin_find_me_url',
] as const;

/**
 * A channel with no host behind it: ads, payments, shares and all the rest are answered on the spot.
 * It listens above the SDK's own managers, so they never hear of what it answers.
 */
export class CVModuleCvsdkDemo extends CVChannelModuleBase {
  clipboardData = '';
  private debugMode: unknown = DEBUG_MODE_PASS;

  override loadSubModules() {
    return [new CVResLogTracer()];
  }

  override init() {
    super.init();
    CVSDK.console.log('CVModuleCvsdkDemo 禁用bAllowStartGame');
    theSdk.manager.bAllowStartGame = false;
    this.triggerAllowStartGameConfrim();
    this.describeChannel();

    const services = { ...demoServices, ...demoButtons, ...demoJumps, ...demoRanks };
    for (const [command, service] of Object.entries(services)) this.serve(command, service);
    for (const [command, name] of Object.entries(UNSUPPORTED)) {
      this.listen(command, 2, () => globalThis.alert?.(`h5 cvsdkv6 暂不支持${name}`));
    }
    this.listen(CVConst.CMD_SET_CVSDKDEMO_DEBUG_MODE, 2, (data) => {
      this.debugMode = data.debugMode;
    });
    this.listen(CVConst.CMD_OPEN_ADVANCED_SETTING, 1, () => showPrivacy(), true);
    this.listen(CVConst.CMD_SHOW_CHANNEL_MASK, 1, showMasks);
    this.listen(CVConst.CMD_CLOSE_CHANNEL_MASK, 1, hideMasks);
    new DemoAds(this).init();
    desktop.watch();
  }

  /** Takes a request before the rest of the SDK does, and keeps it unless others shall hear of it too. */
  listen(command: string, priority: number, run: (data: Payload) => void, letsPass = false) {
    const name = command.replace(/^\/c\/(.)/, (_, first: string) => `onCmd${first.toUpperCase()}`);
    CVEventDispatcher.getInstance().addListener(command, priority, (event) => {
      CVSDK.console.log(`CVModuleCvsdkDemo.${name} cmd已捕获`);
      if (!letsPass) event.stopImmediatePropagation();
      run(event.data);
    });
  }

  /** Whether something simulated goes well. */
  _confirm(prompt: string): boolean {
    if (this.debugMode === DEBUG_MODE_PASS) return true;
    if (this.debugMode === DEBUG_MODE_RANDOM) return CVTools.random(1, 100) >= 50;
    return globalThis.confirm?.(prompt) ?? true;
  }

  /** Asks the player to agree to the policies, at each start until she does. This channel does not need it. */
  onCmdSetVersion() {
    const storage = CVStorageManager.getInstance();
    if (Number(storage.getStorage(CONSENT))) return;
    showPrivacy(['拒绝', '同意'], [undefined, () => storage.setStorage(CONSENT, '1')]);
  }

  override _hook_getStorage(key: string) {
    return Storage.getText(key);
  }

  override _hook_setStorage(key: string, text: string) {
    Storage.setText(key, text);
  }

  override _hook_getClipboardData(finishCallback: (text: string) => void) {
    finishCallback(this.clipboardData);
  }

  override _hook_setClipboardData(text: string, finishCallback: (isDone: boolean) => void) {
    this.clipboardData = text;
    finishCallback(true);
  }

  override _hook_isSupportClipboard() {
    return true;
  }

  private triggerAllowStartGameConfrim() {
    if (!this._confirm('是否允许启动游戏？')) {
      CVTimer.callLater(1, () => this.triggerAllowStartGameConfrim());
      return;
    }
    CVSDK.console.log('CVModuleCvsdkDemo 启用bAllowStartGame');
    theSdk.manager.bAllowStartGame = true;
  }

  private describeChannel() {
    const host = hostName();
    const abilities: Partial<CVChannelInfo> = {
      channelName: 'cvsdkdemo',
      appName: host ?? 'cvsdkdemo',
      uuid: this.sdkUserId,
      copChannelId: CVConfig.getText('s_sdk_cop_channel_id'),
      isShareEnabled: true,
      isPayEnabled: true,
      isSupportRecordShare: camera.isThere,
      isSupportFollowOfficialAccount: true,
      isShowUrlAdIcon: true,
      isSupportFindMinigames: host !== undefined,
      isSupportRecommendationBtn: true,
      isSupportJumpList: true,
      is4399Watermark: true,
      findMinigamesImageUrl: FIND_ME.map((key) => CVConfig.getText(key)).find(Boolean) ?? '',
      referenceBannerHeight: 110,
      payInfo,
      payNotice: pocketMoney.notice,
      jumpInfo: otherGames(),
    };
    Object.assign(theSdk.manager.channelInfo, abilities);
  }

  private serve(command: string, service: DemoService) {
    const { answer = `${command}Result`, priority = 2, letsPass } = service;
    const [fine, failed] = service.msg ?? ['模拟成功', '模拟失败'];

    const tell = (data: Payload, { isDone, notice }: Deed, refusal?: string | false) => {
      theSdk.manager.response(answer, {
        code: isDone ? 1 : (service.failureCode ?? 0),
        msg: refusal || (isDone ? fine : failed),
        ...(notice && { notice }),
        ...service.always?.(data, this),
        ...(isDone ? service.success : service.failure)?.(data, this),
      });
      if (isDone) service.after?.(data, this);
    };
    const run = (data: Payload) => {
      const refusal = service.refuse?.(data);
      const isDone = !refusal && (!service.prompt || this._confirm(service.prompt));
      if (!isDone || !service.act) return tell(data, { isDone }, refusal);
      void service
        .act(data)
        .catch(excuse)
        .then((deed) => tell(data, deed));
    };
    this.listen(command, priority, run, letsPass);
  }
}

/** The player has changed her mind, or this browser or host cannot do it. */
function excuse({ name }: Error): Deed {
  return { isDone: false, notice: name === 'AbortError' ? undefined : '这里还做不到哦' };
}

/** Players can look up here what the game does with their data. */
function showPrivacy(answers = ['返回'], onAnswers: ((() => void) | undefined)[] = []) {
  const policies = CVConfig.getList('t_sdk_privacyPolicy_dataArray') as object[];
  const { moduleCheckerManager } = theSdk.manager;
  moduleCheckerManager.alertPrivacy('温馨提示', policies, answers, onAnswers);
}
