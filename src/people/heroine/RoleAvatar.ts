import type { Id } from '../../core/BASE_MSG.ts';
import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { PartType } from './PartType.ts';
import { Tools } from '../../core/Tools.ts';
import { Group, Vector3, type Object3D } from '../../engine/nodes.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { mgrMaterial } from '../../render/materials/mgrMaterial.ts';
import type { Model } from '../../render/Model.ts';
import { mgrRole } from './mgrRole.ts';
import { natalRoleId } from '../natalPair.ts';
import { isRequired, Outfit } from './Outfit.ts';
import { fetchPart } from './pieces.ts';
import { readOptions, type OlderOptions } from './olderOptions.ts';
import { IDLE, idleOf, RoleAvatarActing, type AnimationOptions } from './RoleAvatarActing.ts';
import { RoleAvatarBody } from './RoleAvatarBody.ts';
import { RoleAvatarClothes } from './RoleAvatarClothes.ts';
import { RoleAvatarTwin } from './RoleAvatarTwin.ts';
import { UnseenBody } from './UnseenBody.ts';

type Callback = () => void;

/**
 * A dressed girl, for any screen (`src/README.md` shows how). Her parts do the work; here stand the names under
 * which all screens know it. Code that adds her to a scene by hand destroys her, too: she has borrowed all that
 * she wears.
 */
export class RoleAvatar extends Group {
  static readonly baseBodyModelId = RoleAvatarBody.modelId;

  readonly body = new RoleAvatarBody(this);
  readonly acting = new RoleAvatarActing(this);
  /** What she wears, and what she shall wear. */
  readonly clothes = new RoleAvatarClothes(this, this.body);
  readonly outfit = new Outfit(this, this.body, this.clothes);

  private readonly twin?: RoleAvatarTwin;
  private readonly instanceObjs: RoleAvatar[] = [];

  /** Has everything ready with which she begins. */
  static prepare(roleId: Id, partIds: number[] = []) {
    const parts = [...mgrRole.getRoleDefaultPartIds(roleId), ...partIds];
    return Promise.all([RoleAvatarBody.fetch(roleId), ...parts.map((partId) => fetchPart(partId))]);
  }

  /** Without a role she is the player's own heroine. With `refObj` she does whatever that girl does. */
  constructor(
    public roleId: Id = natalRoleId(),
    refObj?: RoleAvatar,
    partIds: number[] = [],
  ) {
    super();
    Scripts.add(this, new UnseenBody(this.body));
    if (refObj) this.twin = Scripts.add(this, new RoleAvatarTwin(refObj));
    this.begin(partIds);
  }

  get idleAnim() {
    return idleOf(this.roleId);
  }

  get bLoading() {
    return this.body.arrival !== undefined || this.outfit.isWaiting;
  }

  /** Back to her own part of that type. If she has none, that place stays bare, unless the type is required. */
  setDefaultByType(type: PartType) {
    const own = this.defaultPartIds.find((partId) => db.get_part_db(partId)?.type === type);
    if (own) return this.outfit.putOn(own);
    return isRequired(type) ? undefined : this.outfit.takeOff(type);
  }

  /** Leaves her in her own clothes, or in her present face, hair and dress. Not while something loads. */
  override clear(keepRoleDefaults = true) {
    if (this.bLoading) return this;
    const kept = keepRoleDefaults ? [] : [PartType.face, PartType.hair, PartType.dress];
    for (const type of Object.keys(this.parts).map(Number)) {
      if (!kept.includes(type)) void this.outfit.takeOff(type);
    }
    if (keepRoleDefaults) this.fillByPartIds(this.defaultPartIds);
    return this;
  }

  /** Another girl, in her own clothes. @public */
  setRoleId(roleId: Id) {
    this.roleId = roleId;
    this.clear();
    this.registerLoadEndCallback(() => this.isCurAnimationId(IDLE) && this.acting.standIdle());
  }

  /** The same again, on a new body. */
  reload() {
    if (this.bLoading) return;
    const partIds = this.getPartIds();
    this.undress();
    this.begin(partIds);
  }

  /** A second girl who does whatever this one does, until this one goes. @public */
  instantiate() {
    const twin = new RoleAvatar(this.roleId, this);
    this.instanceObjs.push(twin);
    return twin;
  }

  /** Where a twin is, in the scene. From there she goes with the first girl. @public */
  set instancePosition(place: Vector3) {
    this.twin?.offset.copy(place).sub(this.twin.other.getWorldPosition(new Vector3()));
  }

  override destroy() {
    if (this.destroyed) return;
    for (const twin of this.instanceObjs) twin.destroy();
    this.body.unlinkAll();
    this.undress();
    super.destroy();
  }

  private get defaultPartIds() {
    return mgrRole.getRoleDefaultPartIds(this.roleId);
  }

  private begin(partIds: number[]) {
    this.body.arrival = this.loadBody();
    this.fillByPartIds([...this.defaultPartIds, ...partIds]);
  }

  private async loadBody() {
    const [file] = await RoleAvatarBody.fetch(this.roleId);
    if (file && !this.destroyed) this.body.take();
    this.clothes.fit();
    if (this.twin) await this.twin.other.body.arrival;
    this.twin?.findBones();
    // Nobody shall see her as she was modelled.
    this.acting.standIdle();
    this.body.arrival = undefined;
  }

  /** Gives back her clothes and her body. */
  private undress() {
    this.clothes.takeAllOff();
    this.body.giveBack();
  }

  // What her parts do, by the names under which all screens know it.

  get baseBody() {
    return this.body.model;
  }
  /** @public */
  get baseBodyAnimator() {
    return this.baseBody?.initAnimator();
  }
  /** Lets hair and skirts swing. */
  get boneManager() {
    return this.baseBody?.boneManager;
  }
  getBounds() {
    return this.body.getBounds();
  }
  /** @public */
  getRFoot() {
    return this.baseBody?.getObjectByName('Bip001 R Foot');
  }
  /** @public */
  getLFoot() {
    return this.baseBody?.getObjectByName('Bip001 L Foot');
  }
  /** Only cameras that look at this layer see her and all that she will ever wear. @public */
  set renderLayer(layer: number) {
    this.body.layer = layer;
    Tools.setSprite3dLayer(this, layer);
  }
  /** Her shadow belongs to the place where she stands. @public */
  hideShadow() {}
  /** @public */
  showShadow() {}
  offBoneManager() {
    this.body.calm();
  }
  onBoneManager() {
    this.body.letSwing();
  }
  /** @public */
  useCartonMaterial(node: Object3D | undefined, modelId: string) {
    return mgrMaterial.setCartonShader(node, modelId);
  }
  /** @public */
  recoverModelSafe(model: Model) {
    Global.poolManager.put(model);
  }

  /** @public */
  linkModel(model: Object3D | undefined, point: string) {
    this.body.link(model, point);
  }
  unlinkModel(model?: Object3D) {
    return this.body.unlink(model);
  }
  /** @public */
  removeAllLinkModel() {
    this.body.unlinkAll();
  }
  readonly linkMode2UpperArm = this.linkAt('Bip001 R UpperArm');
  readonly linkMode2RHand = this.linkAt('Guadian_RHand');
  readonly linkMode2LHand = this.linkAt('Guadian_LHand');
  readonly linkMode2RFoot = this.linkAt('Bip001 R Foot');
  readonly linkMode2LFoot = this.linkAt('Bip001 L Foot');
  readonly linkMode2FoodLeft = this.linkAt('FoodLeft');
  readonly linkMode2FoodRight = this.linkAt('FoodRight');
  readonly linMode2LeftToe = this.linkAt('Bip001 L Toe0');
  readonly linMode2RightToe = this.linkAt('Bip001 R Toe0');
  readonly linMode2HeadTop = this.linkAt('Head_top');
  readonly linkMode2BaseBody = this.linkAt(RoleAvatarBody.modelId);
  private linkAt(point: string) {
    return (model: Object3D) => this.body.link(model, point);
  }

  get curAnimationId() {
    return this.acting.curAnimationId;
  }
  playAnimation(animId: string, options?: AnimationOptions): void;
  /** @deprecated As older screens say it. */
  playAnimation(animId: string, ...how: OlderOptions): void;
  playAnimation(animId: string, ...how: OlderOptions<AnimationOptions>) {
    this.acting.playAnimation(animId, readOptions(...how));
  }
  isCurAnimationId(animId: string) {
    return this.acting.isCurAnimationId(animId);
  }
  /** @public */
  clearAllAniCallBack() {
    this.acting.clearAllAniCallBack();
  }
  isPlayFinished() {
    return this.acting.isPlayFinished();
  }
  playFaceAnimation(...wish: Parameters<RoleAvatarActing['playFaceAnimation']>) {
    this.acting.playFaceAnimation(...wish);
  }
  playFaceAnim(animId: string, endCallback?: Callback) {
    this.acting.playFaceAnim(animId, endCallback);
  }
  pause() {
    this.timeScale = 0;
  }
  resume() {
    this.timeScale = 1;
  }
  get timeScale() {
    return this.acting.timeScale;
  }
  set timeScale(speed: number) {
    this.acting.timeScale = speed;
  }

  get parts() {
    return this.clothes.parts;
  }
  get bUseTempDiy() {
    return this.clothes.bUseTempDiy;
  }
  set bUseTempDiy(isUnsaved: boolean) {
    this.clothes.bUseTempDiy = isUnsaved;
  }
  get otherBoneManagers() {
    return this.clothes.otherBoneManagers;
  }
  isPartUsed(partId: number) {
    return this.clothes.isWorn(partId);
  }
  getNodeByType(type: PartType) {
    return this.clothes.getNode(type);
  }
  replaceLoadedPart(partId: number) {
    this.clothes.wear(partId);
  }

  /** Of two of a type the last one counts. */
  fillByPartIds(partIds: number[]) {
    for (const partId of partIds) void this.outfit.putOn(partId);
  }
  /** @public */
  removePart(partId: number) {
    this.outfit.remove(db.get_part_db(partId)?.type ?? 0);
  }
  /** Her look, as it is saved. */
  getPartIds(withMarkers = false): number[] {
    return [...(withMarkers ? [-1, -2] : []), ...this.outfit.partIds];
  }
  /** Calls back when she wears all types that are required. */
  registerLoadEndCallback(callback: Callback) {
    this.outfit.when('dressed', callback);
    return this;
  }
  /** Calls back when all has been put on, or could not be found. */
  registerAllLoadEndCallback(callback: Callback) {
    this.outfit.when('complete', callback);
    return this;
  }
  setShowAfterLoadedMain() {
    this.outfit.hideUntilDressed();
  }
}
