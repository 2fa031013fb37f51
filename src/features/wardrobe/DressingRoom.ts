import { Timer } from '../../core/Timer.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { Master } from '../../people/heroine/Master.ts';
import { PartType } from '../../people/heroine/PartType.ts';
import { IDLE } from '../../people/heroine/RoleAvatarActing.ts';
import { Turntable } from '../../people/heroine/Turntable.ts';
import { PlaceView } from '../../render/PlaceView.ts';
import { UiHelper, type TouchState } from '../../ui/UiHelper.ts';
import { WardrobeCamera } from './WardrobeCamera.ts';

const ROOM = 'map04';
const ON_HEAD = [PartType.headDec, PartType.earDec, PartType.neckDec];
const UPRIGHT = 'idle_01_idle_02';
/** Seconds after which the heroine turns back to the player. */
const PATIENCE = 3;

/** The player's heroine before her mirror. A finger turns her around, and she answers a tap. */
export class DressingRoom {
  static readonly models = [ROOM];
  readonly place: PlaceView;
  readonly camera: WardrobeCamera;
  readonly heroine: Master;
  private isHeadSeen = false;

  /** The heroine comes in wearing these. */
  constructor(partIds: number[]) {
    const place = (this.place = PlaceView.create(ROOM));
    this.camera = Scripts.add(place.camera, new WardrobeCamera());
    this.heroine = new Master();
    this.heroine.fillByPartIds(partIds);
    this.heroine.setShowAfterLoadedMain();
    this.heroine.commanding();
    place.welcome(this.heroine);
    Scripts.add(place, new Turntable(this.heroine, PATIENCE));
    Timer.callLoopFrame(1, () => this.isHeadSeen && this.lookUp(), this.heroine);
    UiHelper.registerTouchEvent(place, (touch) => this.answer(touch));
  }

  /** Where clothes of a type are worn. */
  show(type: PartType) {
    this.camera.look(type);
    this.isHeadSeen = ON_HEAD.includes(type);
  }

  /** Her body and clothes are borrowed. The place would drop her without giving these back. */
  destroy() {
    this.heroine.destroy();
  }

  /** Some girls look at their shoes while they wait, and one would see a hat from above. */
  private lookUp() {
    const { heroine } = this;
    if (['', IDLE].includes(heroine.curAnimationId)) heroine.playAnimation(UPRIGHT);
  }

  /** A tap beside her shows all of her again. */
  private answer({ bClick, stageX, stageY }: TouchState) {
    if (!bClick) return;
    const ray = this.place.aim({ x: stageX, y: stageY });
    if (!this.heroine.answerTap(ray, false)) this.camera.look();
  }
}
