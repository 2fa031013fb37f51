/*
 * Compares the installed patch level with the one the server describes, then downloads and
 * installs the missing patches one at a time. Control runs from `startUpdate` through
 * `prepareUpdate` and `checkNewVersion` to a loop of download, unpacking and
 * `onPatchDownloadSuccess`. Every way out leads to `startGame`, which acts once and either
 * announces the next scene or reloads the page. The level and version are kept in `Storage`, so
 * progress survives a restart.
 */
import { Logger } from '../core/Logger.ts';
import { Timer } from '../core/Timer.ts';
import { Container } from '../engine/nodes.ts';
import { Storage } from '../engine/Storage.ts';
import { choosePatches, PATCH_FILE_KEY } from './choosePatches.ts';
import { installPatch } from './installPatch.ts';
import { mgrSdk } from './mgrSdk.ts';
import type { PatchRuntime } from './PatchRuntime.ts';

/** What is installed, or could be. */
interface PatchInfo {
  VERSION?: string;
  P_ID?: string | number;
  APP?: string;
  CHANNEL?: string;
  HOST?: string;
  HOST_CDN?: string;
  PATCH_PATH?: string;
  PATCH_INFO_FILENAME?: string;
  CONF?: { LOGO_TEXTURES?: string[] };
  PATCH_LIST?: Patch[];
}

interface Patch {
  pid: number;
  version?: string;
}

export const UPDATER_UI_MSG = {
  GET_VERSION: 'GET_VERSION',
  DOWNLOAD_SUCCESS: 'DOWNLOAD_SUCCESS',
  ENTER_NEXT_SCENE: 'ENTER_NEXT_SCENE',
} as const;

const KEYS = {
  version: 'GAME_VERSION',
  package: 'PACKAGE_VERSION',
  pid: 'PATCH_PID',
  conf: 'REMOTE_PATCH_INFO_CONF',
  skipLogo: 'B_SKIP_LOGO_ONCE',
};
/** Seconds after which the game begins if the server has not described its patches. */
const TIMEOUT = 5;

/**
 * Levels come as numbers or as text: 9 and `'9'` both give 9, while a missing or unreadable one
 * gives 0.
 */
const levelOf = (pid: unknown) => parseInt(String(pid)) || 0;

/**
 * Brings what has changed since the app was installed, patch after patch, before the game begins. Whatever
 * fails, the game begins with what it has.
 */
export class UpdaterScript {
  static GAME_VERSION = KEYS.version;
  static readonly changeToTestPatchInfo = () => choosePatches(true);
  static readonly changeToNormalPatchInfo = () => choosePatches(false);

  private readonly nodeRoot: Container;
  /** What came with the app, and then what the server has. */
  private patchInfo: PatchInfo = {};
  /**
   * The level of the last patch installed, or of the package if there was none. It follows the
   * stored `PATCH_PID`.
   */
  private localPid = 0;
  private patchs: Patch[] = [];
  private patchIdx = 0;
  /**
   * Set by the first patch installed and never cleared, so the page reloads even if a later patch
   * fails.
   */
  private bNeedRestart = false;
  /**
   * Answers may arrive after the game has begun, so the callbacks look here before they go on.
   */
  private bGameStarted = false;
  private request?: AbortController;

  constructor(
    parentNode: Container,
    private readonly onUiMsgCallback: (
      message: keyof typeof UPDATER_UI_MSG,
      data?: unknown,
    ) => void,
    /** A browser has none, and begins at once. */
    private readonly runtime?: PatchRuntime,
  ) {
    // The time limit is tied to this node, which `startGame` destroys.
    this.nodeRoot = parentNode.addChild(new Container());
  }

  /** @public */
  static clearGameCache(runtime?: PatchRuntime) {
    runtime?.clearCache?.();
  }

  /** @public */
  startUpdate() {
    const text = this.runtime?.readAsset('patch_info.json');
    if (!text) {
      Logger.log('patch_info.json未找到，直接进入游戏');
      return this.startGame();
    }
    Logger.log('发现patch_info，准备更新');
    const installed = parseInfo(text);
    if (!installed) {
      Logger.warn('[warn] patch_info 加载失败，直接进入游戏。');
      return this.startGame();
    }
    this.patchInfo = installed;
    // The logo has no film of its own yet.
    this.needPlayLogo();
    this.prepareUpdate(installed);
  }

  /** Once after a restart that brought patches, the player has seen the logo already. */
  needPlayLogo() {
    if (Storage.getText(KEYS.skipLogo) === 'true') {
      // Reading the mark uses it up, so it holds for one start only.
      Storage.setText(KEYS.skipLogo, 'false');
      return false;
    }
    return Boolean(this.patchInfo.CONF?.LOGO_TEXTURES?.length);
  }

  /**
   * `applyVersion` is set once the server's description has been dealt with to the end. After a
   * failure the stored version is left as it is.
   */
  startGame(applyVersion = false) {
    if (this.bGameStarted) return Logger.warn('vUpdataerSceneBase.startGame already started!');
    this.bGameStarted = true;
    if (applyVersion) {
      // A stored version wins. If it is empty, the description held at that moment decides, be it
      // the package's or the server's.
      const version = Storage.getText(KEYS.version) || (this.patchInfo.VERSION ?? '');
      UpdaterScript.GAME_VERSION = version;
      Storage.setText(KEYS.version, version);
    }
    // After a timeout this ends the pending `fetch`, whose error is caught in `checkNewVersion`.
    this.request?.abort();
    this.nodeRoot.destroy();
    if (!this.bNeedRestart) return this.onUiMsgCallback(UPDATER_UI_MSG.ENTER_NEXT_SCENE);
    Storage.setText(KEYS.skipLogo, 'true');
    this.runtime?.stopSounds();
    this.runtime?.reload();
  }

  private prepareUpdate({ VERSION, P_ID, CHANNEL }: PatchInfo) {
    UpdaterScript.GAME_VERSION = Storage.getText(KEYS.version) || (VERSION ?? '');
    const before = Storage.getText(KEYS.package);
    // Level 6 on channel `app` gives `6_app`. A change means that another package was installed
    // over the old one.
    const packageVersion = `${P_ID}_${CHANNEL}`;
    if (packageVersion !== before) {
      // On the very first start nothing is stored, and the version chosen above stands. Later, the
      // version stored by the former package must give way.
      if (before) {
        UpdaterScript.GAME_VERSION = VERSION || '1101';
        Storage.setText(KEYS.version, UpdaterScript.GAME_VERSION);
      }
      // The new package counts from its own level, whatever patches the former one had received.
      Storage.setText(KEYS.pid, String(P_ID));
      Storage.setText(KEYS.package, packageVersion);
    }
    this.localPid = levelOf(Storage.getText(KEYS.pid));
    if (!this.runtime?.makeFolder(this.folder)) {
      Logger.error('patchPath create faild!', this.folder);
      return this.startGame();
    }
    void this.checkNewVersion();
  }

  private async checkNewVersion() {
    this.onUiMsgCallback(UPDATER_UI_MSG.GET_VERSION);
    const { HOST, PATCH_INFO_FILENAME } = this.patchInfo;
    // A file name kept in storage goes before the one that the package names.
    const file = Storage.getText(PATCH_FILE_KEY) || PATCH_INFO_FILENAME;
    const request = (this.request = new AbortController());
    const timeout = Timer.callLater(
      TIMEOUT,
      () => {
        Logger.log('checkNewVersion timeout.');
        this.startGame();
      },
      this.nodeRoot,
    );
    let remote: PatchInfo | undefined;
    try {
      const answer = await fetch(this.addressOf(HOST, file), { signal: request.signal });
      // An error status or an unreadable text counts as no description, and the game begins
      // without patches.
      remote = answer.ok ? parseInfo(await answer.text()) : undefined;
    } catch (error) {
      Logger.warn('checkNewVersion error:', error);
    }
    // Only the description must come in time: patches may be large.
    timeout.stop();
    // The timeout has already started the game, so a late answer must change nothing.
    if (this.bGameStarted) return;
    if (remote) this.onPatchInfoDownloadSuccess(remote);
    else this.startGame();
  }

  private onPatchInfoDownloadSuccess(remote: PatchInfo) {
    const { VERSION = '', P_ID = '', APP = '', CHANNEL = '', CONF, PATCH_LIST } = remote;
    mgrSdk.patchInfo = { VERSION, P_ID: String(P_ID), APP, CHANNEL };
    if (CONF) Storage.set(KEYS.conf, CONF);
    if (this.localPid > levelOf(P_ID)) {
      mgrSdk.patchInfo.P_ID = String(this.localPid);
      // With the stored version emptied, `startGame(true)` falls back to the package's own, since
      // `patchInfo` has not been replaced yet.
      Storage.setText(KEYS.version, '');
      Logger.warn('local version is higher than remote version');
      Logger.warn('stop update!');
      return this.startGame(true);
    }
    const patches = Array.isArray(PATCH_LIST) ? PATCH_LIST : [];
    // At level 6, a list of 5, 6, 8 and 9 leaves 8 and 9. They are installed in the order in which
    // the server lists them.
    this.patchs = patches.filter(({ pid }) => levelOf(pid) > this.localPid);
    // From here on, `addressOf` takes path, app and channel from the server's description.
    this.patchInfo = remote;
    if (this.patchs.length) this.downloadPatchByIndexed();
    else this.startGame(true);
  }

  private downloadPatchByIndexed() {
    const { HOST, HOST_CDN } = this.patchInfo;
    // Nothing but a number becomes part of a path.
    const archive = `${levelOf(this.patchs[this.patchIdx].pid)}.zip`;
    const path = this.folder + archive;
    this.runtime?.download(this.addressOf(HOST_CDN || HOST, archive), path, (status) => {
      if (this.bGameStarted) return;
      if (status >= 200 && status <= 299) return this.unZipPatchFile(path);
      // One failure ends the chain. Patches installed before it stay, and `startGame` reloads the
      // page for them.
      Logger.error('downloadPatchByIndexed:', archive, status);
      this.startGame();
    });
  }

  private unZipPatchFile(path: string) {
    if (this.runtime && installPatch(path, this.runtime)) this.onPatchDownloadSuccess();
    else this.startGame();
  }

  private onPatchDownloadSuccess() {
    // The index moves on here, so afterwards it points at the next patch to download.
    const { pid, version } = this.patchs[this.patchIdx++];
    this.localPid = levelOf(pid);
    // Saved after each patch, so a start that is broken off goes on from the last one installed.
    Storage.setText(KEYS.pid, String(this.localPid));
    if (version) Storage.setText(KEYS.version, version);
    this.bNeedRestart = true;
    if (this.patchIdx < this.patchs.length) return this.downloadPatchByIndexed();
    this.onUiMsgCallback(UPDATER_UI_MSG.DOWNLOAD_SUCCESS);
    this.startGame(true);
  }

  private get folder() {
    // The slash at the end is needed, as names of archives are appended directly.
    return `${this.runtime?.cachePath}/patch_temp/`;
  }

  /** Patches bring code, so they come by HTTPS, unless the package names another way. */
  private addressOf(host = '', file = '') {
    const { PATCH_PATH, APP, CHANNEL } = this.patchInfo;
    const server = /^\w+:\/\//.test(host) ? host : `https://${host}`;
    return [server, PATCH_PATH, APP, CHANNEL, file].join('/');
  }
}

/** Nothing if the text is no description of patches. */
function parseInfo(text: string): PatchInfo | undefined {
  try {
    const info: unknown = JSON.parse(text);
    // `typeof null` is `object` too, hence the second check. The fields are not checked here, so
    // callers bring defaults of their own.
    return typeof info === 'object' && info ? info : undefined;
  } catch (error) {
    Logger.warn('patch_info:', error);
    return undefined;
  }
}
