import { PlaceView } from '../render/PlaceView.ts';
import { PANEL_STYLE } from '../ui/Layer.ts';
import { PanelBase3D } from '../ui/PanelBase3D.ts';

/** A screen before one of the places of the house. */
export class PlacePanel extends PanelBase3D {
  /** The model of the place. */
  static readonly map: string;
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  declare place: PlaceView;

  /** Its place takes part in the waiting. */
  override create(callback?: (isBuilt: boolean) => void) {
    void this.findPlace().then(() => super.create(callback));
  }

  override buildUi() {
    this.createScene3D(0, this.place);
  }

  private async findPlace() {
    const { map } = this.constructor as typeof PlacePanel;
    await PlaceView.prepare(map);
    const place = await PlaceView.create(map);
    if (place) this.place = place;
  }
}
