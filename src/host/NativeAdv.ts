import type { AdvRequest } from '../core/BASE_MSG.ts';
import { db } from '../core/db.ts';
import { Global } from '../core/Global.ts';
import { isNodeVaild } from '../core/isNodeVaild.ts';
import { Logger } from '../core/Logger.ts';
import { service } from '../core/Services.ts';
import { type Answer, isFine, unpack } from './sdkAnswers.ts';

export interface NativeAnswer extends Answer {
  nativeData?: { url: string; title: string; desc: string; targetTitle: string };
}

/** Advertisements that the channel only describes. The game draws them, as a card or as a banner. */
export class NativeAdv {
  private static panelNativeAdv = 'PanelNativeAdv' as const;
  private static panelNativeBanner = 'PanelNativeBanner' as const;
  private static panelAdvLoading?: 'PanelWait';
  private static banner?: ReturnType<typeof openBanner>;

  /** Other screens take the places of the usual ones. `loading` covers the time until an advertisement shows. */
  static setNativeUi(card: string, banner: string, loading?: string) {
    Object.assign(this, {
      panelNativeAdv: card,
      panelNativeBanner: banner,
      panelAdvLoading: loading,
    });
  }

  static showLoading() {
    if (this.panelAdvLoading) service('Director')?.openPanel(this.panelAdvLoading);
    else Logger.warn('mgrAdv.dispatchAdv 找不到panelAdvLoading.');
  }

  /** The banner is opened once, and from then on only shown and hidden. */
  static showBanner(userData: AdvRequest) {
    if (this.banner && isNodeVaild(this.banner)) {
      this.banner.setContext({ userData });
      this.banner.visible = true;
    } else {
      this.banner = openBanner(this.panelNativeBanner, userData);
    }
  }

  static hideBanner() {
    if (this.banner) this.banner.visible = false;
  }

  static show(answer: NativeAnswer) {
    const { nativeData, msg } = answer;
    if (!isFine(answer)) {
      Logger.log('打开原生广告失败:', msg);
      return;
    }
    const userData = this.read(answer.userData);
    if (!userData) return;
    if (db.get_adv_db(userData.advName)?.advType === 'interstitial') {
      service('Director')?.openPanelWithSingleton(this.panelNativeAdv, { nativeData, userData });
      return;
    }
    // The banner hears no messages before it is built.
    this.banner?.callIfLoaded(() => Global.sendMsg('NATIVE_ADV_LOADED', { nativeData, userData }));
  }

  /** What was asked for, as the answer repeats it. */
  static read(userData: unknown): AdvRequest | undefined {
    const { advName, params } = unpack(userData) as Partial<AdvRequest>;
    if (advName && db.get_adv_db(advName)) return { advName, params };
    Logger.error('mgrAdv.openNativeAdvResult userData数据异常', userData);
    return undefined;
  }
}

function openBanner(panel: 'PanelNativeBanner', userData: AdvRequest) {
  return service('Director')?.openPanel(panel, { userData });
}
