import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { Group, type Vector3 } from '../../engine/nodes.ts';
import { ease } from '../../engine/ease.ts';
import { Tween } from '../../engine/Tween.ts';
import { mgrMaterial } from '../../render/mgrMaterial.ts';
import { Model } from '../../render/Model.ts';
import { turnTo } from '../../people/turnTo.ts';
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
    const { modelId = '', scale = 1 } = this.row ?? {};
    this.npcModel = Global.poolManager.get(Model, modelId);
    this.npcModel.scale.setScalar(scale);
    this.npcModel.safeCall(() => mgrMaterial.setCartonShader(this.npcModel.resNode, modelId));
    this.add(this.npcModel);
  }

  set timeScale(speed: number) {
    this.npcModel.timeScale = speed;
  }

  playAnimations([next, ...others]: string[], callback?: () => void) {
    if (next) {
      this.npcModel.act(next, 0.1, () => this.playAnimations(others, callback));
      return;
    }
    this.npcModel.playAnim(REST, 0.2);
    callback?.();
  }

  playIdle() {
    this.npcModel.playAnim(this.row?.idleAnim ?? REST, 0.2);
  }

  /** Goes straight there, and rests. */
  async flyTo(target: Vector3) {
    const seconds = this.position.distanceTo(target) / SPEED;
    this.npcModel.playAnim(this.row?.moveAnim ?? REST, 0.2);
    Tweens.tween<NPCMain>(this).parallel(turnTo(this, target)).start();
    const { x, y, z } = target;
    await Tween.to(this.position, { x, y, z }, { seconds, ease: ease.sineIn });
    if (!this.destroyed) this.playIdle();
  }

  override destroy() {
    if (this.destroyed) return;
    Global.poolManager.put(this.npcModel);
    super.destroy();
  }

  private get row() {
    return db.get_npc_db(this.npcId);
  }
}
