import { Picture } from '../../uikit/Picture.ts';
import { CustomButton } from '../CustomButton.ts';
import { withNodes } from '../withNodes.ts';

/** On or off. Whoever owns it turns it, and not the tap. */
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
