import { Picture } from '../../uikit/Picture.ts';
import { CustomButton } from '../CustomButton.ts';
import { withNodes } from '../withNodes.ts';

/** Shows whether something is on. A tap does not turn it: the screen sets `state`. */
export class CustomSettingSwitch extends withNodes(CustomButton, {
  CC_imageOpenSwitch: Picture,
  CC_imageCloseSwitch: Picture,
}) {
  static readonly sourceName = 'ui://main/CustomSettingSwitch';

  get state() {
    return this.imageOpenSwitch.visible;
  }
  set state(isOn: boolean) {
    this.imageOpenSwitch.visible = isOn;
    this.imageCloseSwitch.visible = !isOn;
  }
}
