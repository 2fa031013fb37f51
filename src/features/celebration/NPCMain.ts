/*
 * Puts a pooled model into a group that can stand, act and walk on the stage. The group is what
 * moves and turns, while the model inside plays the animations. Looks, size and ways of moving
 * come from the villager's row, with defaults if there is none.
 */
import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { Group, type Vector3 } from '../../engine/nodes.ts';
import { mgrMaterial } from '../../render/materials/mgrMaterial.ts';
import { Model } from '../../render/Model.ts';
import { turnTo } from '../../people/place/turnTo.ts';
import { wayTo } from '../../people/place/wayTo.ts';
import { Tweens } from '../../core/Tweens.ts';

/** What all villagers do between two other things. */
const REST = 'zj_chun_01_idle01';
/** Metres a second. */
const SPEED = 1;

/** A villager on the stage. */
export class NPCMain extends Group {
  readonly npcModel: Model;

  constructor(readonly npcId: number) {
    super();
    // The row can be read here because npcId is assigned right after super().
    const { modelId = '', scale = 1 } = this.row ?? {};
    this.npcModel = Global.poolManager.get(Model, modelId);
    this.npcModel.scale.setScalar(scale);
    this.npcModel.safeCall(() => mgrMaterial.setCartonShader(this.npcModel.resNode, modelId));
    this.add(this.npcModel);
  }

  set timeScale(speed: number) {
    this.npcModel.timeScale = speed;
  }

  /**
   * Plays the list by calling itself with the rest: for two names it acts the first, then the
   * second, and the empty list ends it. An empty list from the start rests and calls back at once.
   */
  playAnimations([next, ...others]: string[], callback?: () => void) {
    if (next) {
      this.npcModel.act(next, 0.1, () => this.playAnimations(others, callback));
      return;
    }
    // Resting comes before the callback, so that a callback such as playIdle has the last word.
    this.npcModel.playAnim(REST, 0.2);
    callback?.();
  }

  playIdle() {
    this.npcModel.playAnim(this.row?.idleAnim ?? REST, 0.2);
  }

  /** In the villager's own way. */
  flyTo(target: Vector3, callback?: () => void, bow?: Vector3) {
    const { moveAnim = REST, idleAnim = REST } = this.row ?? {};
    this.setAvatarTarget(target, moveAnim, idleAnim, callback, bow);
  }

  /** Goes there, straight on or in a bow, and rests. */
  setAvatarTarget(
    target: Vector3,
    moveAnim: string,
    idleAnim: string,
    callback?: () => void,
    bow?: Vector3,
  ) {
    // Measured in a straight line even for a bow. From x 1.4 to x 0.4 is 1 metre, so it takes 1
    // second.
    const seconds = this.position.distanceTo(target) / SPEED;
    this.npcModel.playAnim(moveAnim, 0.2);
    // Turning and walking run together, and the callback waits for both.
    Tweens.tween<NPCMain>(this)
      .parallel(turnTo(this, target), wayTo(this, target, seconds, bow))
      .call(() => {
        this.npcModel.playAnim(idleAnim, 0.2);
        callback?.();
      })
      .start();
  }

  /**
   * The check keeps a second call from putting the same model into the pool again, where two
   * villagers could then receive it.
   */
  override destroy() {
    if (this.destroyed) return;
    Global.poolManager.put(this.npcModel);
    super.destroy();
  }

  private get row() {
    return db.get_npc_db(this.npcId);
  }
}
