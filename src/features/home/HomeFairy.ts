import { Global } from '../../core/Global.ts';
import { Tools } from '../../core/Tools.ts';
import { Vector3, type Ray } from '../../engine/nodes.ts';
import { Script } from '../../engine/Script.ts';
import { mgrFairy } from '../../people/fairy/mgrFairy.ts';
import { mgrMainDec } from '../../people/place/mgrMainDec.ts';
import type { PlaceView } from '../../render/PlaceView.ts';
import { Director } from '../../ui/Director.ts';
import { FairyMain } from '../../people/fairy/FairyMain.ts';

type Place = [x: number, y: number, z: number];

/** Where the fairy flies: beside the heroine, above the lanterns. */
const HOME: Place[] = [[-0.5, 0.8, -0.25]];
/** Among the flowers at the back. */
const FLOWERS: Place[] = [
  [-0.5, 0.75, -1.5],
  [0.5, 0.75, -1.5],
];
/** Outside the picture. */
const OUT: Place[] = [
  [2, -0.5, 0],
  [2, 1, -1.5],
  [-2, 0.5, -1.5],
  [-2, 1, -1.5],
];
/** Right before the player, to hold out a present. */
const GIFT: Place[] = [[-0.4, 0.7, 1]];

/** What is left of a party stands farther back: towers, trees and wheels. */
const PARTY = -0.7;

const oneOf = (places: Place[]) => new Vector3(...(Tools.randomOne(places) ?? HOME[0]));

/** The fairy at home: it knows all her places, and the present that she holds out. */
export class HomeFairy extends Script<PlaceView> {
  private fairy?: FairyMain;

  override awake() {
    Global.registerListeners(this, {
      MSG_GET_FAIRY_MASTER_BACK_POS: (answer) => answer(oneOf(HOME)),
      MSG_GET_FAIRY_FLOWER_POS: (answer) => answer(oneOf(FLOWERS)),
      MSG_GET_FAIRY_OUT_RANDOM_POS: (answer) => answer(oneOf(OUT)),
      MSG_ONLINE_REWARD_POS: (answer) => answer(oneOf(GIFT)),
      MSG_FAIRY_FIND_CAMERA: (answer) => answer(this.node.camera),
    });
  }

  /** Nobody, if no fairy has signed a contract yet. */
  invite() {
    const fairyId = mgrFairy.getNatalFairy();
    if (!fairyId) return undefined;
    const fairy = (this.fairy = new FairyMain(fairyId));
    fairy.position.copy(oneOf(HOME));
    this.node.welcome(fairy);
    return fairy;
  }

  /** The fairy stays before what is left of a party, wherever she flies. */
  override update() {
    const { fairy } = this;
    if (!fairy || fairy.destroyed || mgrMainDec.isPlain) return;
    fairy.position.z = Math.max(fairy.position.z, PARTY);
  }

  /** Whether a tap was meant for the fairy's present, which is then unpacked. */
  takeGift(ray: Ray) {
    let isHit = false;
    Global.sendMsg('MSG_FAIRY_MAIN_CHECK_DAIZI_CLICK', { ray, callback: (hit) => (isHit = hit) });
    if (isHit && Director.openPanel('PanelOnlineReward')) {
      Global.sendMsg('MSG_FAIRY_MAIN_OPEN_ONLINE_PANEL');
    }
    return isHit;
  }
}
