import { mgrSdk } from '../../host/mgrSdk.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Loader } from '../../uikit/Loader.ts';

/** Shows how one finds the game again in the app in which one plays it. */
export class WayBack extends PanelBase3D {
  override bOpenAndCloseAnim = true;

  /** What can show the channel's own picture of the way. */
  protected get pictures(): Loader[] {
    return [];
  }

  override buildUi() {
    const { findmeImageUrl } = mgrSdk;
    // Where it has none, the drawing of the layout stays.
    if (findmeImageUrl) for (const picture of this.pictures) picture.src = findmeImageUrl;
  }

  on_click_buttonClose() {
    this.close();
  }
}
