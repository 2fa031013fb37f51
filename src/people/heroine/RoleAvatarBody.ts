import type { Id } from '../../core/BASE_MSG.ts';
import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { MODEL_DB_ID } from '../../core/ids/MODEL_DB_ID.ts';
import { ResLoader } from '../../core/ResLoader.ts';
import { Tools } from '../../core/Tools.ts';
import { Box3, type Object3D } from '../../engine/nodes.ts';
import { mgrMaterial } from '../../render/materials/mgrMaterial.ts';
import { Model } from '../../render/Model.ts';
import { SharedBones } from '../../render/bones/SharedBones.ts';
import { giveBack } from '../../ui/scene/giveBack.ts';
import { idleOf } from './RoleAvatarActing.ts';

/** Between the swings of hair and skirt that one sees, and none. */
const ALMOST_STILL = 0.01;

/** The body of a girl, and what is hung on it. */
export class RoleAvatarBody {
  static readonly modelId = MODEL_DB_ID.fairy_shenti;
  /** Nothing until the body has come. */
  model?: Model;
  /** Lets clothes move with the body. */
  bones?: SharedBones;
  /** Where cameras find her: some look at one layer only. */
  layer = 0;
  /** While its files are under way. */
  arrival?: Promise<void>;
  /** What hangs on her, and where. */
  private readonly linked = new Map<Object3D, string>();

  /** Fetches the naked body, and how this girl moves it while she waits. */
  static fetch(roleId: Id) {
    return Promise.all([
      ResLoader.fetch(Model.fileOf(this.modelId) ?? '', 'model'),
      ResLoader.fetch(db.get_animation_db(idleOf(roleId))?.path ?? '', 'clip'),
    ]);
  }

  constructor(private readonly girl: Object3D) {}

  /** Takes a body from the pool. Its file must be there, so that it comes whole. */
  take() {
    const { modelId } = RoleAvatarBody;
    const model = (this.model = Global.poolManager.get(Model, modelId));
    this.girl.add(model);
    Tools.setSprite3dLayer(model, this.layer);
    mgrMaterial.setCartonShader(model.resNode, modelId);
    this.bones = new SharedBones(model);
    for (const [one, point] of this.linked) this.hang(one, point);
  }

  giveBack() {
    if (this.model) Global.poolManager.put(this.model);
    this.model = this.bones = undefined;
  }

  /** Puts a model under a bone of hers. The caller takes it off again. */
  hang(model: Object3D, point: string) {
    if (this.model) Tools.link2Node(point, this.model, model);
  }

  /** Hangs something on a bone of hers until she goes, or moves it there from another one. */
  link(model: Object3D | undefined, point: string) {
    if (!model || model.destroyed) return;
    this.linked.delete(model);
    this.linked.set(model, point);
    this.hang(model, point);
  }

  /** Takes off what was linked, and gives it back to its pool. False if it does not hang here. */
  unlink(model?: Object3D): boolean {
    if (!model || !this.linked.delete(model)) return false;
    giveBack(model);
    return true;
  }

  /** The newest first. */
  unlinkAll() {
    for (const model of [...this.linked.keys()].reverse()) this.unlink(model);
  }

  /** In its present pose, without clothes. */
  getBounds() {
    return this.model && new Box3().setFromObject(this.model, true);
  }

  /** Hair and skirts hang almost still, until `letSwing`. */
  calm() {
    const { boneManager } = this.model ?? {};
    if (boneManager) boneManager.forceMaxDisplacement = ALMOST_STILL;
  }

  letSwing() {
    this.model?.boneManager?.CheckBone();
  }
}
