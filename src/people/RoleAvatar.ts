import type { Id } from '../core/BASE_MSG.ts';
import { db } from '../core/db.ts';
import { PartType } from '../core/PartType.ts';
import { ResLoader } from '../core/ResLoader.ts';
import { Timer } from '../core/Timer.ts';
import { Vector3 } from '../engine/nodes.ts';
import { Scripts } from '../engine/Scripts.ts';
import { mgrRole } from './mgrRole.ts';
import { Model } from '../render/Model.ts';
import { fetchPart } from './pieces.ts';
import { IDLE } from './RoleAvatarActing.ts';
import { RoleAvatarClothes } from './RoleAvatarClothes.ts';
import { RoleAvatarTwin } from './RoleAvatarTwin.ts';

/** By part type. Keys that are numbers come in their order, whoever put them there. */
type Look = Partial<Record<number, number>>;
/** In a look: what is worn there comes off. */
const NOTHING = 0;

type Callback = () => void;

/**
 * A dressed girl: one body, and at most one part of each type. What is wanted in one moment changes in one
 * moment, as soon as it is there, and first what nobody goes without.
 */
export class RoleAvatar extends RoleAvatarClothes {
  /** What is wanted, and what of it is on its way. */
  private unloadedPartIds: Look = {};
  private loadingPartIds: Look = {};
  private bLoadingNakedness = false;
  private bodyArrival?: Promise<void>;
  private bLoadingPart = false;
  private bShowAfterLoadedMain = false;
  private loadEndCallBacks: Callback[] = [];
  private allLoadEndCallBacks: Callback[] = [];

  private readonly twin?: RoleAvatarTwin;
  private readonly instanceObjs: RoleAvatar[] = [];

  /** Has everything ready with which she begins. */
  static prepare(roleId: Id, partIds: number[] = []) {
    const parts = [...mgrRole.getRoleDefaultPartIds(roleId), ...partIds];
    return Promise.all([fetchBody(roleId), ...parts.map((partId) => fetchPart(partId))]);
  }

  /** Without a role she is the player's own. With `refObj` she does whatever that one does. */
  constructor(
    public roleId: Id = mgrRole.getNatalRoleId() || 1,
    refObj?: RoleAvatar,
    partIds: number[] = [],
  ) {
    super();
    if (refObj) this.twin = Scripts.add(this, new RoleAvatarTwin(refObj));
    void this.loadDefault(partIds);
  }

  get bLoading() {
    return this.bLoadingNakedness || this.bLoadingPart || typesIn(this.unloadedPartIds).length > 0;
  }

  /** Each replaces what she wears of its type, and of two of a type the last one counts. */
  fillByPartIds(partIds: number[]) {
    for (const partId of partIds) {
      const row = db.get_part_db(partId);
      if (row) this.unloadedPartIds[row.type] = partId;
    }
    void this.loadPart();
  }

  /** She takes off whatever she wears of its type. */
  removePart(partId: number) {
    const type = db.get_part_db(partId)?.type;
    if (!type) return;
    delete this.unloadedPartIds[type];
    delete this.loadingPartIds[type];
    this.takeOff(type);
  }

  /** Back to her own part of that type. If she has none it comes off, unless nobody goes without. */
  setDefaultByType(type: PartType) {
    const own = this.defaultPartIds.find((partId) => db.get_part_db(partId)?.type === type);
    if (!own && isRequired(type)) return;
    this.unloadedPartIds[type] = own ?? NOTHING;
    void this.loadPart();
  }

  /**
   * Her look, as it is saved. While something loads it is not what one has chosen: wait with
   * `registerAllLoadEndCallback`.
   */
  getPartIds(withMarkers = false): number[] {
    const look = typesIn(this.parts).map(
      (type) => this.unloadedPartIds[type] ?? this.parts[type]?.partId ?? NOTHING,
    );
    return [...(withMarkers ? [-1, -2] : []), ...look.filter((partId) => partId !== NOTHING)];
  }

  /** Comes when she wears all without which nobody goes out. */
  registerLoadEndCallback(callback: Callback) {
    this.loadEndCallBacks.push(callback);
    return this.answerSoon();
  }

  /** Comes when all has been put on, or could not be found. */
  registerAllLoadEndCallback(callback: Callback) {
    this.allLoadEndCallBacks.push(callback);
    return this.answerSoon();
  }

  /** Hides her until she is dressed. */
  setShowAfterLoadedMain() {
    this.bShowAfterLoadedMain = true;
    this.active = false;
    this.answerSoon();
  }

  /** Leaves her in her own clothes, or in her present face, hair and dress. Not while something loads. */
  override clear(keepRoleDefaults = true) {
    if (this.bLoading) return this;
    const kept = keepRoleDefaults ? [] : [PartType.face, PartType.hair, PartType.dress];
    for (const type of typesIn(this.parts)) {
      if (!kept.includes(type)) this.unloadedPartIds[type] = NOTHING;
    }
    this.fillByPartIds(keepRoleDefaults ? this.defaultPartIds : []);
    return this;
  }

  /** Another girl, in her own clothes. */
  setRoleId(roleId: Id) {
    this.roleId = roleId;
    this.clear();
    this.registerLoadEndCallback(() => this.isCurAnimationId(IDLE) && this.standIdle());
  }

  /** The same again, on a new body. */
  reload() {
    if (this.bLoading) return;
    const partIds = this.getPartIds();
    this.undress();
    void this.loadDefault(partIds);
  }

  /** Another one who does whatever she does, until she goes. */
  instantiate() {
    const twin = new RoleAvatar(this.roleId, this);
    this.instanceObjs.push(twin);
    return twin;
  }

  /** Where a twin is, in the scene. From there she goes with the other one. */
  set instancePosition(place: Vector3) {
    this.twin?.offset.copy(place).sub(this.twin.other.getWorldPosition(new Vector3()));
  }

  override destroy() {
    for (const twin of this.instanceObjs) twin.destroy();
    super.destroy();
  }

  protected override get idleAnim() {
    return idleOf(this.roleId);
  }

  private get defaultPartIds() {
    return mgrRole.getRoleDefaultPartIds(this.roleId);
  }

  private async loadDefault(partIds: number[]) {
    this.bLoadingNakedness = true;
    this.bodyArrival = this.loadBody();
    this.fillByPartIds([...this.defaultPartIds, ...partIds]);
    await this.bodyArrival;
    this.bLoadingNakedness = false;
  }

  private async loadBody() {
    const [body] = await fetchBody(this.roleId);
    if (body && !this.destroyed) this.takeBody();
    this.fit();
    if (this.twin) await this.twin.other.bodyArrival;
    this.twin?.findBones();
    // Nobody shall see her as she was modelled.
    this.standIdle();
  }

  private async loadPart() {
    if (this.bLoadingPart) return;
    this.bLoadingPart = true;
    // Whatever else is wanted in this moment comes along.
    await Promise.resolve();
    while (typesIn(this.unloadedPartIds).length) {
      this.loadingPartIds = this.unloadedPartIds;
      this.unloadedPartIds = {};
      const types = typesIn(this.loadingPartIds);
      await this.change(types.filter(isRequired));
      await this.change(types.filter((type) => !isRequired(type)));
      if (this.destroyed) return;
    }
    this.bLoadingPart = false;
    this.answer();
  }

  /** All at once, as soon as all is there. Rather the old dress than none. */
  private async change(types: number[]) {
    const wanted = types.map((type) => this.loadingPartIds[type] || NOTHING);
    const isThere = await Promise.all(
      wanted.map((partId) => !partId || fetchPart(partId, this.bUseTempDiy)),
    );
    await this.bodyArrival;
    if (this.destroyed) return;
    types.forEach((type, i) => {
      // By now somebody may have thought better of it.
      if (!(type in this.loadingPartIds)) return;
      delete this.loadingPartIds[type];
      if (!isThere[i]) return;
      if (wanted[i]) this.replaceLoadedPart(wanted[i]);
      else this.takeOff(type);
    });
    this.answer();
  }

  private answerSoon() {
    Timer.callLaterFrame(1, () => this.answer(), this);
    return this;
  }

  /** Tells those who wait that she is dressed, each list in its order. */
  private answer() {
    if (this.bLoadingNakedness) return;
    const missing = typesIn({ ...this.loadingPartIds, ...this.unloadedPartIds });
    if (missing.some(isRequired)) return;
    if (this.bShowAfterLoadedMain) this.active = true;
    this.bShowAfterLoadedMain = false;
    const callbacks = this.loadEndCallBacks.splice(0);
    if (!missing.length) callbacks.push(...this.allLoadEndCallBacks.splice(0));
    for (const callback of callbacks) Timer.callLater(0.01, callback, this);
  }
}

const idleOf = (roleId: Id) => db.get_role_db(roleId)?.idleAnim ?? IDLE;

/** The naked body, and how this girl moves it while she waits. */
const fetchBody = (roleId: Id) =>
  Promise.all([
    ResLoader.fetch(Model.fileOf(RoleAvatar.baseBodyModelId) ?? '', 'model'),
    ResLoader.fetch(db.get_animation_db(idleOf(roleId))?.path ?? '', 'clip'),
  ]);

const typesIn = (look: object) => Object.keys(look).map(Number);
const isRequired = (type: number) => Boolean(db.get_part_type_db(type)?.bRequired);
