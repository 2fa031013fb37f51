import { Global } from '../core/Global.ts';
import { MODEL_DB_ID } from '../core/ids/MODEL_DB_ID.ts';
import { Tools } from '../core/Tools.ts';
import { Box3, Group, type Object3D } from '../engine/nodes.ts';
import { mgrMaterial } from '../render/mgrMaterial.ts';
import { Model } from '../render/Model.ts';
import { SharedBones } from '../render/SharedBones.ts';
import { giveBack } from '../ui/giveBack.ts';

/** Between the swings of hair and skirt that one sees, and none. */
const ALMOST_STILL = 0.01;

/** The body of a girl, and what is hung on it. */
export class RoleAvatarBody extends Group {
  static readonly baseBodyModelId = MODEL_DB_ID.fairy_shenti;
  /** Nothing until it has come. */
  baseBody?: Model;
  /** Lets clothes move with the body. */
  protected bones?: SharedBones;
  /** What hangs on her, and where. */
  private readonly linked = new Map<Object3D, string>();

  get baseBodyAnimator() {
    return this.baseBody?.initAnimator();
  }

  /** Lets hair and skirts swing. */
  get boneManager() {
    return this.baseBody?.boneManager;
  }

  /** Hangs something on a bone of hers, or moves it there from another one. */
  linkModel(model: Object3D | undefined, point: string) {
    if (!model || model.destroyed) return;
    this.linked.delete(model);
    this.linked.set(model, point);
    this.hang(model, point);
  }

  /** It goes back to its pool. False if it does not hang here. */
  unlinkModel(model?: Object3D): boolean {
    if (!model || !this.linked.delete(model)) return false;
    giveBack(model);
    return true;
  }

  /** The newest first. */
  removeAllLinkModel() {
    for (const model of [...this.linked.keys()].reverse()) this.unlinkModel(model);
  }

  linkMode2UpperArm(model: Object3D) {
    this.linkModel(model, 'Bip001 R UpperArm');
  }
  linkMode2RHand(model: Object3D) {
    this.linkModel(model, 'Guadian_RHand');
  }
  linkMode2LHand(model: Object3D) {
    this.linkModel(model, 'Guadian_LHand');
  }
  linkMode2RFoot(model: Object3D) {
    this.linkModel(model, 'Bip001 R Foot');
  }
  linkMode2LFoot(model: Object3D) {
    this.linkModel(model, 'Bip001 L Foot');
  }
  linkMode2FoodLeft(model: Object3D) {
    this.linkModel(model, 'FoodLeft');
  }
  linkMode2FoodRight(model: Object3D) {
    this.linkModel(model, 'FoodRight');
  }
  linMode2LeftToe(model: Object3D) {
    this.linkModel(model, 'Bip001 L Toe0');
  }
  linMode2RightToe(model: Object3D) {
    this.linkModel(model, 'Bip001 R Toe0');
  }
  linMode2HeadTop(model: Object3D) {
    this.linkModel(model, 'Head_top');
  }
  linkMode2BaseBody(model: Object3D) {
    this.linkModel(model, RoleAvatarBody.baseBodyModelId);
  }

  getRFoot() {
    return this.baseBody?.getObjectByName('Bip001 R Foot');
  }

  getLFoot() {
    return this.baseBody?.getObjectByName('Bip001 L Foot');
  }

  /** Around her body in its present pose, without her clothes. */
  getBounds() {
    return this.baseBody && new Box3().setFromObject(this.baseBody, true);
  }

  /** Hair and skirts hang almost still, until `onBoneManager`. */
  offBoneManager() {
    if (this.boneManager) this.boneManager.forceMaxDisplacement = ALMOST_STILL;
  }

  onBoneManager() {
    this.boneManager?.CheckBone();
  }

  /** Gives a model the look that was tuned for it. */
  useCartonMaterial(node: Object3D | undefined, modelId: string) {
    return mgrMaterial.setCartonShader(node, modelId);
  }

  recoverModelSafe(model: Model) {
    Global.poolManager.put(model);
  }

  /** Its file is there, so that it comes whole. */
  protected takeBody() {
    const body = Global.poolManager.get(Model, RoleAvatarBody.baseBodyModelId);
    this.baseBody = body;
    this.add(body);
    this.useCartonMaterial(body.resNode, body.modelId);
    this.bones = new SharedBones(body);
    for (const [model, point] of this.linked) this.hang(model, point);
    return body;
  }

  protected giveBodyBack() {
    if (this.baseBody) this.recoverModelSafe(this.baseBody);
    this.baseBody = this.bones = undefined;
  }

  protected hang(model: Object3D, point: string) {
    if (this.baseBody) Tools.link2Node(point, this.baseBody, model);
  }
}
