import { Scripts } from '../../engine/Scripts.ts';
import { Master } from '../../people/Master.ts';
import { Turntable } from '../../people/Turntable.ts';
import { PlaceView } from '../../render/PlaceView.ts';
import { UiHelper, type TouchState } from '../../ui/UiHelper.ts';
import { WardrobeCamera } from './WardrobeCamera.ts';

const ROOM = 'map04';
/** Seconds after which she turns back to the player. */
const PATIENCE = 3;

/** The player's heroine before her mirror. A finger turns her around, and she answers a tap. */
export class DressingRoom {
  static readonly models = [ROOM];
  readonly place: PlaceView;
  readonly camera: WardrobeCamera;
  readonly heroine: Master;

  /** She comes in wearing these. */
  constructor(partIds: number[]) {
    const place = PlaceView.create(ROOM);
    if (!place) throw new Error(`there is no place ${ROOM}`);
    this.place = place;
    this.camera = Scripts.add(place.camera, new WardrobeCamera());
    this.heroine = new Master();
    this.heroine.fillByPartIds(partIds);
    this.heroine.setShowAfterLoadedMain();
    this.heroine.commanding();
    place.welcome(this.heroine);
    Scripts.add(place, new Turntable(this.heroine, PATIENCE));
    UiHelper.registerTouchEvent(place, (touch) => this.answer(touch));
  }

  /** The place would only let her go, and she has borrowed all that she wears. */
  destroy() {
    this.heroine.destroy();
  }

  /** A tap beside her shows all of her again. */
  private answer({ bClick, stageX, stageY }: TouchState) {
    if (!bClick) return;
    const ray = this.place.aim({ x: stageX, y: stageY });
    if (!this.heroine.answerTap(ray, false)) this.camera.look();
  }
}
