import { PlaceView } from '../../render/PlaceView.ts';
import type { PanelBase3D } from '../../ui/PanelBase3D.ts';

/** Enters a place in which `cameraFollow` of the screen leads the camera. The screen has its model ready. */
export function enterPlace(screen: PanelBase3D, id: string): PlaceView {
  const place = screen.enterPlace(PlaceView.create(id));
  place.lendCamera();
  return place;
}
