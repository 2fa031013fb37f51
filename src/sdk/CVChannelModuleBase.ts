/*
 * Connects a channel's storage and clipboard to the SDK's event bus and settles which player is
 * there. A concrete channel supplies the hooks; `init` registers them as listeners, then finds or
 * makes the player id and copies it to `channelInfo`. Questions are answered by a return value on
 * the event, while clipboard results come through the caller's callback.
 */
import { CVConfig } from './CVConfig.ts';
import { CVConst } from './CVConst.ts';
import { CVEventDispatcher } from './CVEventDispatcher.ts';
import { CVModuleBase } from './CVModuleBase.ts';
import { CVSDK } from './CVSDK.ts';
import { theSdk } from './theSdk.ts';
import { CVStorageManager } from './CVStorageManager.ts';
import { CVTools } from './CVTools.ts';

/** What every channel gives the SDK: a place for records, the clipboard, and who the player is. */
export abstract class CVChannelModuleBase extends CVModuleBase {
  sdkUserId = '';
  isNewUser = false;

  protected abstract _hook_getStorage(key: string): string | null | undefined;
  protected abstract _hook_setStorage(key: string, value: string): void;
  protected abstract _hook_getClipboardData(finishCallback: (text: string) => void): void;
  protected abstract _hook_setClipboardData(
    text: string,
    finishCallback: (isDone: boolean) => void,
  ): void;
  protected abstract _hook_isSupportClipboard(): boolean;

  override init() {
    super.init();
    // Goes before `genSdkUserId`, so the storage listeners are registered by the time a record is
    // asked for.
    this.serveHooks();
    this.genSdkUserId();
    const { channelInfo } = theSdk.manager;
    // Copied by value, so a later change of the fields here does not reach `channelInfo`, where
    // `CVCopManager` reads the id for its request.
    channelInfo._sdkUserId = this.sdkUserId;
    channelInfo.isNewUser = this.isNewUser;
    CVSDK.console.log('CVChannelModuleBase.init isNewUser:', this.isNewUser);
  }

  private serveHooks() {
    const bus = CVEventDispatcher.getInstance();
    const { PRIORITY_NONE } = CVConst;
    // A null or undefined record is no answer, so the question goes on to the next listener; an
    // empty string does end it.
    bus.addListener<{ key: string }>(CVConst.CMD_SDK_GET_STORGE, PRIORITY_NONE, (event) =>
      event.setReturnValue(this._hook_getStorage(event.data.key)),
    );
    bus.addListener<{ key: string; data: string }>(
      CVConst.CMD_SDK_SET_STORGE,
      PRIORITY_NONE,
      (event) => {
        this._hook_setStorage(event.data.key, event.data.data);
        event.stopImmediatePropagation();
      },
    );
    bus.addListener<{ finishCallback: (text: string) => void }>(
      CVConst.CMD_SDK_GET_CLIPBOARD_DATA,
      PRIORITY_NONE,
      (event) => {
        this._hook_getClipboardData(event.data.finishCallback);
        event.stopImmediatePropagation();
      },
    );
    bus.addListener<{ data: string; finishCallback: (isDone: boolean) => void }>(
      CVConst.CMD_SDK_SET_CLIPBOARD_DATA,
      PRIORITY_NONE,
      (event) => {
        this._hook_setClipboardData(event.data.data, event.data.finishCallback);
        event.stopImmediatePropagation();
      },
    );
    // `false` counts as an answer too, because only null and undefined are passed over.
    bus.addListener(CVConst.CMD_SDK_IS_SUPPORT_CLIPBOARD, PRIORITY_NONE, (event) =>
      event.setReturnValue(this._hook_isSupportClipboard()),
    );
  }

  /** Made once for an installation, and read again at every later start. */
  private genSdkUserId() {
    const storage = CVStorageManager.getInstance();
    // The game id is part of the key, so another id in the settings makes a known player new.
    const key = `mUserId_${CVConfig.getText('s_sdk_tallyhub_game_id')}`;
    const known = storage.getStorage(key);
    // An empty record counts as none.
    this.isNewUser = !known;
    this.sdkUserId = known || newUserId();
    if (this.isNewUser) storage.setStorage(key, this.sdkUserId);
  }
}

/**
 * With game id 12 and channel id 3 the result starts with `12_` and ends with `_3`, the random
 * part between them.
 */
function newUserId() {
  const gameId = CVConfig.getText('s_sdk_cop_game_id');
  const channelId = CVConfig.getText('s_sdk_cop_channel_id');
  return `${gameId}_${CVTools.createRandomUserId()}_${channelId}`;
}
