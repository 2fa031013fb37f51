import type { AdvRequest } from '../core/BASE_MSG.ts';
import { Global } from '../core/Global.ts';
import { Logger } from '../core/Logger.ts';
import { LAYERS, PANEL_STYLE } from '../ui/Layer.ts';
import { PanelBase } from '../ui/PanelBase.ts';
import { Label } from '../uikit/Label.ts';
import { Loader } from '../uikit/Loader.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { mgrAdv } from '../host/mgrAdv.ts';
import type { NativeAnswer } from '../host/NativeAdv.ts';

type NativeData = NonNullable<NativeAnswer['nativeData']>;

/** The nodes that a card and a banner have in common. */
export const NATIVE = {
  CC_advIcon: Loader,
  CC_advTitle: Label,
  CC_advDesc: Label,
  CC_buttonClose: ScaleButton,
};

/** Shows an advertisement that the channel only describes, and tells the channel when the player taps on it. */
export class NativePanel extends PanelBase {
  declare context: { nativeData?: NativeData; userData: AdvRequest };
  declare readonly advIcon: Loader;
  declare readonly advTitle: Label;
  declare readonly advDesc: Label;
  override panelLayer = LAYERS.loading;
  override panelStyle: number = PANEL_STYLE.ALWAYS;
  /** Seconds for which the panel stays after a tap that counted. */
  protected readonly rest: number = 0;
  /** So many letters of the description have room. */
  protected readonly room: number = 66;
  private isFilled = false;

  override buildUi() {
    this.fill(this.context.nativeData);
    Global.registerListeners(this, {
      NATIVE_ADV_LOADED: ({ nativeData, userData }) => {
        if (userData.advName !== this.advName) return;
        this.context.userData = userData;
        this.show();
        this.fill(nativeData as NativeData | undefined);
      },
      ADV_CLICK_SUC: ({ advName }) => {
        if (advName === this.advName) this.scheduleOnce(this.rest, () => this.close());
      },
    });
  }

  protected get advName() {
    return this.context.userData.advName;
  }

  protected fill(data?: NativeData) {
    this.isFilled = data !== undefined;
    if (!data) Logger.log('原生广告还没有数据', this.advName);
    this.advIcon.src = data?.url ?? '';
    this.advTitle.text = data?.title ?? '';
    const { desc = '' } = data ?? {};
    this.advDesc.text = desc.length > this.room ? `${desc.slice(0, this.room - 1)}…` : desc;
  }

  protected report() {
    if (this.isFilled) mgrAdv.onNativeAdvClick(this.advName, this.context.userData);
  }
}
