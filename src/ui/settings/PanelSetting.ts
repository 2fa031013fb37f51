import { mgrChannel } from '../../host/mgrChannel.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { cop_db } from '../../core/cop_db.ts';
import { Timer } from '../../core/Timer.ts';
import { Button } from '../../uikit/Button.ts';
import { Input } from '../../uikit/Input.ts';
import { Label } from '../../uikit/Label.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { CustomSettingSwitch } from './CustomSettingSwitch.ts';
import { Director } from '../Director.ts';
import { mgrSound } from '../sound/mgrSound.ts';
import { mgrTip } from '../tips/mgrTip.ts';
import { PanelBase } from '../PanelBase.ts';
import { panelNamed } from '../Panels.ts';
import { withNodes } from '../withNodes.ts';

declare module '../Panels.ts' {
  interface Panels {
    PanelSetting: void;
  }
}

/** Taps on the title that bring the door for developers. */
const KNOCKS = 20;
/** What opens it, followed by the hour. Players have no door, unless a build sets one. */
const DEBUG_CODE: string = import.meta.env.VITE_DEBUG_CODE ?? (import.meta.env.DEV ? 'dev' : '');

/** Music, sounds, recordings, and codes for gifts. */
export class PanelSetting extends withNodes(PanelBase, {
  CC_buttonClose: ScaleButton,
  CC_buttonSwitchMusic: CustomSettingSwitch,
  CC_buttonSwitchEffect: CustomSettingSwitch,
  CC_buttonSwitchVideo: CustomSettingSwitch,
  CC_lineVideo: UiNode,
  CC_kefuText: Label,
  CC_compCdk: UiNode,
  CC_inputCdk: Input,
  CC_buttonCdk: Button,
  CC_buttonAdvancedSetting: ScaleButton,
  CC_debug: UiNode,
  CC_debugNode: UiNode,
  CC_debugInput: Input,
  CC_debugOk: UiNode,
}) {
  static override readonly sourceName = 'ui://main/PanelSetting';
  override readonly PANEL_NAME = '设置界面';
  override bOpenAndCloseAnim = true;
  private knocks = 0;

  override buildUi() {
    this.lineVideo.visible = mgrChannel.haveVideoRecord();
    this.refresh();
    this.kefuText.text = cop_db.s_kefu_text;
    this.kefuText.visible = cop_db.s_kefu_text !== '';
    this.compCdk.visible = mgrSdk.getSubCop('b_cdk') === 1;
    this.buttonAdvancedSetting.visible = cop_db.b_advanced_setting === 1;
    this.debugNode.visible = false;
    this.debug.onClick(this, this.knock);
    this.debugOk.onClick(this, this.enter);
  }

  on_click_buttonClose() {
    this.close();
  }

  on_click_buttonSwitchMusic() {
    mgrSound.musicEnabled = !mgrSound.musicEnabled;
    this.refresh();
  }

  on_click_buttonSwitchEffect() {
    mgrSound.soundEnabled = !mgrSound.soundEnabled;
    this.refresh();
  }

  on_click_buttonSwitchVideo() {
    const isWanted = !mgrChannel.getUserOpenVideoRecord();
    mgrChannel.setUserOpenVideoRecord(isWanted);
    if (isWanted) mgrTip.showMsgTip('玩完一局，刚才的小电影就能发给朋友');
    this.refresh();
  }

  on_click_buttonCdk() {
    mgrSdk.sendCDK(this.inputCdk.text);
  }

  on_click_buttonAdvancedSetting() {
    mgrSdk.openAdvancedSetting();
  }

  private refresh() {
    this.buttonSwitchMusic.state = mgrSound.musicEnabled;
    this.buttonSwitchEffect.state = mgrSound.soundEnabled;
    this.buttonSwitchVideo.state = mgrChannel.getUserOpenVideoRecord();
  }

  private knock() {
    this.knocks++;
    if (DEBUG_CODE && this.knocks === KNOCKS) this.debugNode.visible = true;
  }

  private enter() {
    const hour = new Date(Timer.now * 1000).getHours();
    if (!this.debugInput.text.includes(`${DEBUG_CODE}${hour}`)) return;
    Director.openPanel(panelNamed('DebugMain'));
    this.close();
  }
}
