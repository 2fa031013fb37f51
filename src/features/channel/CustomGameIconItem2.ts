import { CustomButton } from '../../ui/CustomButton.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Loader } from '../../uikit/Loader.ts';

/** Another game, one of many in a strip. */
export class CustomGameIconItem2 extends withNodes(CustomButton, { CC_loaderIcon: Loader }) {
  static readonly sourceName = 'ui://channel/CustomGameIconItem2';

  fillData(url: string) {
    this.loaderIcon.src = url;
  }
}
