import { Tools } from '../../core/Tools.ts';
import { Tweens } from '../../core/Tweens.ts';
import { Vector3 } from '../../engine/nodes.ts';
import { Scripts } from '../../engine/Scripts.ts';
import type { FairyMain } from '../../people/fairy/FairyMain.ts';
import { Master } from '../../people/heroine/Master.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import { Turntable } from '../../people/heroine/Turntable.ts';
import type { PlaceView } from '../../render/PlaceView.ts';
import { UiHelper, type TouchState } from '../../ui/UiHelper.ts';
import { HomeFairy } from './HomeFairy.ts';

/** Seconds after which the heroine turns back to the player. */
const PATIENCE = 3;
/** Seconds until the camera has come to rest. */
const SETTLED = 2;

const eye = new Vector3();
const own = new Vector3();

/** Who lives at home: the player's heroine, and the fairy who keeps her company. */
export class Residents {
  /** Nobody, until the player has chosen who she is. */
  heroine?: Master;
  /** Nobody, until a fairy has signed a contract. */
  fairy?: FairyMain;
  private readonly corner: HomeFairy;

  constructor(private readonly place: PlaceView) {
    this.corner = Scripts.add(place, new HomeFairy());
  }

  inviteHeroine() {
    if (!mgrRole.getNatalRoleId()) return;
    this.heroine = new Master();
    this.heroine.fillByPartIds(mgrPart.getLastClothes());
    this.heroine.setShowAfterLoadedMain();
    this.place.welcome(this.heroine);
  }

  inviteFairy() {
    this.fairy ??= this.corner.invite();
    if (this.fairy) this.heroine?.acting.watch(this.fairy);
  }

  /** From now on they answer taps, and the heroine can be turned around. */
  answerTaps() {
    const { heroine, place } = this;
    if (!heroine || Scripts.find(place, Turntable)) return;
    Scripts.add(place, new Turntable(heroine, PATIENCE));
    UiHelper.registerTouchEvent(place, (touch) => this.answer(touch));
  }

  /**
   * The heroine goes on looking at the player while the camera moves. The fairy looks where she flies.
   */
  facePlayer() {
    const { heroine, place } = this;
    if (!heroine) return;
    const turn = () => {
      place.camera.getWorldPosition(eye).y = heroine.getWorldPosition(own).y;
      Tools.forward(heroine, eye);
    };
    Tweens.tween(heroine).to(SETTLED, Tweens.PROP.EMPTY, { onUpdate: turn }).start();
  }

  /** The screen says what they do. */
  commanding() {
    this.heroine?.commanding();
    this.fairy?.commanding();
  }

  /** Their bodies and clothes are borrowed. The place would drop them without giving these back. */
  destroy() {
    this.heroine?.destroy();
    this.fairy?.destroy();
  }

  /** The fairy's present comes first, for she may hold it out before the heroine. */
  private answer({ bClick, stageX, stageY }: TouchState) {
    const { heroine, place } = this;
    if (!bClick || !heroine) return;
    const ray = place.aim({ x: stageX, y: stageY });
    if (!this.corner.takeGift(ray)) heroine.answerTap(ray);
  }
}
