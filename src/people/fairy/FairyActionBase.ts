import { FSMObject } from '../../core/FSMObject.ts';
import { Global } from '../../core/Global.ts';
import { Timer } from '../../core/Timer.ts';
import { Vector3 } from '../../engine/nodes.ts';
import { SceneView } from '../../engine/SceneView.ts';
import type { FairyActing } from './FairyActing.ts';
import type { FairyMain } from './FairyMain.ts';

type Place =
  | 'MSG_GET_FAIRY_FLOWER_POS'
  | 'MSG_GET_FAIRY_MASTER_BACK_POS'
  | 'MSG_GET_FAIRY_OUT_RANDOM_POS'
  | 'MSG_ONLINE_REWARD_POS';

/**
 * Something that the fairy does by herself, step by step. Its timers and listeners end with it, and it ends
 * with the fairy.
 */
export class FairyActionBase<Fairy extends FairyActing = FairyMain> {
  __destoryed = false;
  protected readonly stManager = new FSMObject();

  constructor(
    readonly fairy: Fairy,
    private readonly completeCallback: (result: object) => void,
  ) {
    Timer.callLater(0.1, () => this.onStart(), this);
    Timer.callLoop(0.016, () => this.stManager.update(), this);
  }

  get destroyed() {
    return this.__destoryed || this.fairy.destroyed || !SceneView.of(this.fairy);
  }

  /** Ends the action, also in the middle. Actions that have to clear up do it here, once. */
  destory() {
    this.__destoryed = true;
  }

  protected onStart() {}

  protected onComplete(result: object) {
    this.destory();
    this.completeCallback(result);
  }

  /** Flies to a place that only the screen knows. */
  protected flyTo(place: Place, arrive: () => void, bow?: Vector3) {
    Global.sendMsg(place, ({ x, y, z }) => this.fairy.flyTo(new Vector3(x, y, z), arrive, bow));
  }
}
