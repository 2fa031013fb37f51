import { CVConst } from './CVConst.ts';
import { CVEventDispatcher } from './CVEventDispatcher.ts';
import { CVSDK } from './CVSDK.ts';

/** Texts that the SDK keeps on the device. Where they lie is up to the channel. */
export class CVStorageManager {
  private static _instance?: CVStorageManager;
  private readonly cacheStorage = new Map<string, string>();

  static getInstance() {
    return (this._instance ??= new CVStorageManager());
  }

  /** Until the channel has started, it only knows what was written in this run. */
  getStorage(key: string): string | undefined {
    const stored = CVEventDispatcher.getInstance().dispatchWithReturn(CVConst.CMD_SDK_GET_STORGE, {
      key,
    });
    CVSDK.console.log(`CVStorageManager.getStorage(${key}) => [${stored}]`);
    if (typeof stored === 'string') this.cacheStorage.set(key, stored);
    return this.cacheStorage.get(key);
  }

  setStorage(key: string, value: string) {
    this.cacheStorage.set(key, value);
    const event = { key, data: value };
    if (!CVEventDispatcher.getInstance().dispatch(CVConst.CMD_SDK_SET_STORGE, event)) {
      CVSDK.console.warn('CVStorageManager.setStorage 未找到实现！');
    }
  }
}
