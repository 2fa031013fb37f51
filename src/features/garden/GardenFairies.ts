import { Global } from '../../core/Global.ts';
import { Mathf } from '../../core/Mathf.ts';
import { Vector3 } from '../../engine/nodes.ts';
import { Script } from '../../engine/Script.ts';
import type { PlaceView } from '../../render/PlaceView.ts';
import { FairyGarden } from './FairyGarden.ts';
import { mgrFairy } from '../../people/fairy/mgrFairy.ts';

/** Metres around each fairy that lie in her shadow. */
const SHADOWS = [0.12, 0.1];

/** The fairies of the garden: the player's companion, and up to two who come and go. */
export class GardenFairies extends Script<PlaceView> {
  natalFairy?: FairyGarden;
  private readonly helpers = new Set<FairyGarden>();

  override awake() {
    Global.registerListeners(this, {
      MSG_GET_FAIRY_FLOWER_POS: (answer) => answer(this.find('rPos')),
      MSG_GET_FAIRY_OUT_RANDOM_POS: (answer) => answer(this.find('rOutPos')),
      MSG_FAIRY_FIND_CAMERA: (answer) => answer(this.node.camera),
    });
    this.node.shadows = SHADOWS;
    this.node.areNear = false;
    const fairyId = mgrFairy.getNatalFairy();
    if (fairyId) this.natalFairy = this.welcome(new FairyGarden(fairyId), 'rPos');
    for (const other of mgrFairy.random2OtherFairy()) this.invite(other, 'rPos');
  }

  /** Their bodies are borrowed, and go back. */
  override destroy() {
    this.natalFairy?.destroy();
    for (const helper of this.helpers) helper.destroy();
  }

  private invite(fairyId: number | undefined, place: Place) {
    if (!fairyId) return;
    const helper = new FairyGarden(fairyId, () => {
      this.helpers.delete(helper);
      const others = [...this.helpers].map((other) => other.fairyId);
      const next = mgrFairy.random2OtherFairy().find((id) => !others.includes(id));
      // Another fairy comes in her place. It may be the same one, but nobody is here twice.
      this.invite(next, 'rOutPos');
    });
    this.helpers.add(this.welcome(helper, place));
  }

  private welcome(fairy: FairyGarden, place: Place) {
    fairy.position.copy(this.find(place));
    this.node.welcome(fairy);
    return fairy;
  }

  /** One of eight places, among the flowers or outside. */
  private find(place: Place) {
    const node = this.node.model.getObjectByName(`${place}${Mathf.random(1, 8)}`);
    return node?.getWorldPosition(new Vector3()) ?? new Vector3(0, 1, 0);
  }
}

type Place = 'rPos' | 'rOutPos';
