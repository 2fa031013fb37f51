import { Tweens } from '../../core/Tweens.ts';
import { ease } from '../../engine/ease.ts';
import { Vector3 } from '../../engine/nodes.ts';
import { RoleAvatar } from '../../people/heroine/RoleAvatar.ts';
import { turnTo } from '../../people/place/turnTo.ts';
import { mgrMaterial } from '../../render/materials/mgrMaterial.ts';
import { Model } from '../../render/Model.ts';
import { Global } from '../../core/Global.ts';
import type { PlaceView } from '../../render/PlaceView.ts';
import type { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { enterPlace } from '../../people/place/enterPlace.ts';

const PLACE = 'map_hudong';
/** Metres around the heroine and the neighbour that lie in their shadows. */
const SHADOWS = [0.25, 0.25];
/** While both talk they stand so far from the middle, in metres, and turn to each other, in degrees. */
const ASIDE = 0.37;
const TURN = 25;
/** The way home, and how fast neighbours walk, in metres a second. */
const HOME = new Vector3(2, 0, 0);
const SPEED = 0.8;

/** The clearing in the woods where outings begin and end. The heroine is there already. */
export class Clearing {
  static readonly models = [PLACE];
  readonly heroine: RoleAvatar;
  readonly place: PlaceView;

  constructor(
    private readonly screen: PanelBase3D,
    partIds: number[],
  ) {
    const place = (this.place = enterPlace(screen, PLACE));
    place.shadows = SHADOWS;
    this.heroine = new RoleAvatar(undefined, undefined, partIds);
    this.heroine.setShowAfterLoadedMain();
    screen.linkModelAtBack(this.heroine);
    place.welcome(this.heroine);
  }

  /** The neighbour stands before the heroine and has a look at her. */
  receive(modelId: string, size: number) {
    const { heroine, screen, place } = this;
    const host = Global.poolManager.get(Model, modelId);
    host.safeCall(() => mgrMaterial.setCartonShader(host.resNode, modelId));
    host.scale.setScalar(size);
    screen.linkModelAtBack(host);
    place.welcome(host);
    heroine.position.x = -ASIDE;
    host.position.x = ASIDE;
    heroine.angles.y = TURN;
    host.angles.y = -TURN;
    return host;
  }

  /** The neighbour walks home. */
  sayGoodbye(host: Model, arrive: () => void) {
    host.playAnim('move_move', 0.2, true);
    Tweens.tween<Model>(host).sequence(turnTo(host, HOME)).start();
    const seconds = host.position.distanceTo(HOME) / SPEED;
    const steadily = { easing: ease.linear };
    Tweens.tween(host.position).to(seconds, { x: HOME.x }, steadily).call(arrive).start();
  }
}
