/*
 * Lets a developer pick a model, then a strand of bones, then one bone, and tune the settings of
 * whichever is chosen with sliders. A tap on a model leads through createModel, which finds its
 * bone manager, to refresModelData, which gives the stored record to both the bones and the
 * sliders. Each slider change runs save, which stores that same record. curEditorData, strand and
 * bone hold the current choice, and showSettings clears the strand and the bone whenever the
 * record is set. What differs for models without a girl is left to protected members.
 */
import { db } from '../core/db.ts';
import { Global } from '../core/Global.ts';
import type { Object3D } from '../engine/nodes.ts';
import { PartType } from '../people/heroine/PartType.ts';
import { RoleAvatar } from '../people/heroine/RoleAvatar.ts';
import type { BoneManager } from '../render/bones/BoneManager.ts';
import { mgrDynamicBone, type BoneConfig, type Strand } from '../render/bones/mgrDynamicBone.ts';
import type { View } from '../ui/scene/CameraFollow.ts';
import { Director } from '../ui/Director.ts';
import { PANEL_STYLE } from '../ui/Layer.ts';
import { PanelBase3D } from '../ui/PanelBase3D.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Button } from '../uikit/Button.ts';
import { Input } from '../uikit/Input.ts';
import { List } from '../uikit/List.ts';
import { Pane } from '../uikit/Pane.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { CustomEntry, GREEN, WHITE } from './CustomEntry.ts';
import { matching } from './matching.ts';
import { NodeOperate } from './NodeOperate.ts';
import { PropEditorGroup } from './PropEditorGroup.ts';
import { BONE_PARAMS, COLLIDER_PARAMS, newBones, tunedBones } from './tunedBones.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    EditorDynamicBone: void;
  }
}

const SWINGING: number[] = [PartType.dress, PartType.hair, PartType.backDec];
/** Where the bones of a model begin. */
const ROOTS = ['toufa', 'Bip001', 'beibu'];

/** What is tuned stands above the sliders and beside the lists. */
const BESIDE: View = { distance: 4.5, fov: 45, offset: [0.39, 0, 0] };

/** Tunes how clothes and hair swing, on a girl who wears them. Each change is kept at once. */
export class EditorDynamicBone extends withNodes(PanelBase3D, {
  CC_btnClose: ScaleButton,
  CC_propList: Pane,
  CC_colliderPropList: Pane,
  CC_inputSearchModel: Input,
  CC_listModels: List,
  CC_listRouters: List,
  CC_listChilds: List,
  CC_buttonApplyDynamicBone: Button,
  CC_buttonRemoveDynamicBone: Button,
  CC_buttonAddDynamicBone: Button,
}) {
  static override readonly sourceName: string = 'ui://debug/EditorDynamicBone';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override panelMaskAlpha = 1;
  /**
   * Undefined from the tap on a model until its bones are there, which keeps the button for new
   * settings hidden meanwhile.
   */
  protected boneManager?: BoneManager;
  /** Settings say whose a bone is: many skirts have one of that name. The model by itself does not. */
  protected hasPlainNames = false;
  protected curSelectedModelId = '';
  private girl?: RoleAvatar;
  private hand?: NodeOperate;
  private bones?: PropEditorGroup;
  private colliders?: PropEditorGroup;
  private curEditorData?: BoneConfig;
  /** What one has chosen: a strand, and perhaps a bone of it. */
  private strand?: Strand;
  /**
   * The bones below the first one of the strand, from top to tip. wayTo builds its paths from this
   * order.
   */
  private strandBones: Object3D[] = [];
  private bone?: Object3D;
  private clipbordBoneData?: object;
  private clipbordColliderData?: BoneConfig['gColliderConfig'];

  override buildUi() {
    this.cameraFollow.jumpTo(BESIDE);
    const shown = this.invite();
    // The same node is given twice, so one node takes both the moving and the turning.
    this.hand = new NodeOperate(this.scene3DBack, shown, shown);
    this.bones = new PropEditorGroup(this.propList);
    this.colliders = new PropEditorGroup(this.colliderPropList);
    this.bones.onChange = this.colliders.onChange = () => this.save();
    this.inputSearchModel.onInput = () => this.refreshModels();
    this.refreshModels();
    this.showSettings();
    Global.registerListeners(this, { SYS_KEY_DOWN: this.hearKey });
  }

  on_click_btnClose() {
    this.close();
  }

  on_click_buttonApplyDynamicBone() {
    // Stores fresh settings first, since refresModelData reads them back from the store.
    mgrDynamicBone.setDynamicConfig(this.curSelectedModelId, newBones());
    this.refresModelData();
  }

  on_click_buttonRemoveDynamicBone() {
    // Without a second argument no settings are left for the model. The running bones are told
    // separately, as they were given the record directly.
    mgrDynamicBone.setDynamicConfig(this.curSelectedModelId);
    this.boneManager?.removeDynamicConfig(this.curSelectedModelId);
    this.refresModelData();
  }

  /** Lets the developer choose which strands swing. Those that did already keep their settings. */
  on_click_buttonAddDynamicBone() {
    const { curEditorData: data, boneManager } = this;
    if (!data || !boneManager || !ROOTS.includes(boneManager.node.name)) return;
    // Stored paths can carry the model's id while those in the scene do not, so the known strands
    // are looked up by their scene path.
    const known = new Map(data.routers.map((strand) => [this.inScene(strand.router), strand]));
    Director.openPanel('EditorBoneSearch', {
      rootBone: boneManager.node,
      allSelectedRouters: [...known.keys()],
      callback: (routers) => {
        // A strand that was known keeps its object, and with it its settings. One that is no
        // longer chosen drops out together with them.
        data.routers = routers.map(
          (router) => known.get(router) ?? { router: this.inSettings(router), children: [] },
        );
        // Must come before the refresh, which reads the record from the store again.
        this.save();
        this.refresModelData();
      },
    });
  }

  override dispose() {
    this.hand?.dispose();
    super.dispose();
  }

  /** The node that shows the models: a girl who wears them. */
  protected invite(): Object3D {
    this.girl = new RoleAvatar();
    this.linkModelAtBack(this.girl);
    return this.girl;
  }

  protected get allModelNames() {
    return [...this.partModelMap.keys()];
  }

  /** Shows a model, and calls back when its bones are there. */
  protected createModel(modelId: string, done: () => void) {
    const { girl } = this;
    girl?.fillByPartIds([this.partModelMap.get(modelId) ?? 0]);
    girl?.registerAllLoadEndCallback(() => {
      // A part with a bone manager of its own has plain bone names. Without one, its bones are
      // reached through the girl's manager, and the stored paths are used as they are.
      const own = girl.otherBoneManagers[modelId];
      this.hasPlainNames = own !== undefined;
      this.boneManager = own ?? girl.boneManager;
      done();
    });
  }

  private get partModelMap() {
    const parts = Object.values(db.get_part_db_map()).filter(({ type }) => SWINGING.includes(type));
    // Keyed by the first model id of a part. If two parts share it, the later one wins.
    return new Map(parts.map(({ id, modelId }) => [modelId[0], id]));
  }

  private refreshModels() {
    const found = matching(this.inputSearchModel.text, this.allModelNames);
    if (!found) return;
    CustomEntry.fill(this.listModels, found, {
      color: (id) => (id === this.curSelectedModelId ? GREEN : WHITE),
      tap: (id) => this.onClickModel(id),
    });
  }

  private onClickModel(modelId: string) {
    Global.sendMsg('UI_SHOW_TIP', `选中模型:${modelId}`);
    this.curSelectedModelId = modelId;
    this.listModels.refresh();
    // The old manager is dropped and the sliders are hidden at once, so that nothing can be tuned
    // on the model before while the new one loads.
    this.boneManager = undefined;
    this.showSettings();
    this.createModel(modelId, () => {
      // By now another one may have been chosen.
      if (modelId === this.curSelectedModelId && !this.destroyed) this.refresModelData();
    });
  }

  /** From now on the bones swing by the very record that the sliders change. */
  private refresModelData() {
    const data = mgrDynamicBone.getDynamicConfig(this.curSelectedModelId);
    const { boneManager, curSelectedModelId, hasPlainNames } = this;
    boneManager?.addDynamicConfig(data, curSelectedModelId, hasPlainNames);
    this.showSettings(data);
    // showSettings has just cleared the strand and the bone, so thing stands for the whole model
    // here, and the shared collider values are laid on that.
    if (data) Object.assign(this.thing, data.gColliderConfig);
  }

  private showSettings(data?: BoneConfig) {
    this.curEditorData = data;
    // Either this button or the other two can show, never all three: it needs a manager and no
    // record, and they need a record.
    this.buttonApplyDynamicBone.visible = !data && this.boneManager !== undefined;
    this.buttonRemoveDynamicBone.visible = this.buttonAddDynamicBone.visible = Boolean(data);
    this.choose();
  }

  /** All of the model, if it is neither a strand nor a bone. */
  private choose(strand?: Strand, bone?: Object3D) {
    // Compared before the new strand is stored. Moving between bones of one strand keeps the
    // array, and another strand gets a new one.
    if (strand !== this.strand) this.strandBones = strand ? this.bonesOf(strand) : [];
    Object.assign(this, { strand, bone });
    CustomEntry.fill(this.listRouters, this.curEditorData?.routers ?? [], {
      // Paths end in a slash, so the last piece of the split is empty and the one before it is the
      // name: 'Bip001/qun_01/' gives 'qun_01'.
      title: ({ router }) => router.split('/').at(-2) ?? '',
      color: (one) => (one === strand ? GREEN : WHITE),
      tap: (one) => this.choose(one),
    });
    CustomEntry.fill(this.listChilds, this.strandBones, {
      title: ({ name }) => name,
      color: (one) => (one === bone ? GREEN : WHITE),
      tap: (one) => this.choose(strand, one),
    });
    this.refreshEditorPanel();
  }

  private refreshEditorPanel() {
    const { curEditorData: data, bones, colliders } = this;
    if (!bones || !colliders) return;
    bones.visible = colliders.visible = data !== undefined;
    if (!data) return;
    // Reading chosen makes an empty config if the strand or bone has none, so the sliders have a
    // record to write to that belongs to the stored data.
    bones.setObject(BONE_PARAMS, this.thing, this.chosen.config as Record<string, number>);
    colliders.setObject(COLLIDER_PARAMS, this.thing, data.gColliderConfig);
  }

  private get thing() {
    const { boneManager, curSelectedModelId, strand, bone } = this;
    if (!boneManager) return {};
    // The path of the strand is followed by the names down to the chosen bone: 'Bip001/qun_01/'
    // and 'qun_02/' give 'Bip001/qun_01/qun_02/'. With no strand the path is undefined, which
    // means the whole model.
    return tunedBones(boneManager, curSelectedModelId, strand && strand.router + this.wayTo(bone));
  }

  /** The model, the strand or the bone whose settings the sliders change. */
  private get chosen(): { config?: object } {
    const { curEditorData: data, strand, bone } = this;
    // A new wrapper on each read. Changes inside config reach the record, but a new config set on
    // this wrapper would be lost; hearKey relies on knowing that.
    if (!strand) return { config: data?.gBoneConfig };
    const place = bone ? this.placeOf(bone, strand) : strand;
    place.config ??= {};
    return place;
  }

  private placeOf(bone: Object3D, strand: Strand) {
    const router = this.wayTo(bone);
    const children = (strand.children ??= []);
    // An entry for a bone is made the first time it is chosen, and added to the strand so that it
    // is stored with it. Its router starts below the first bone, unlike that of a strand.
    const place = children.find((child) => child.router === router) ?? { router };
    if (!children.includes(place)) children.push(place);
    return place;
  }

  /** Below the first one, always down to the first child. */
  private bonesOf({ router }: Strand) {
    const bones: Object3D[] = [];
    const first = this.boneManager?.boneAt(router, this.curSelectedModelId)?.node;
    // Follows the first child down until a bone has none, when the destructuring gives undefined
    // and ends the loop. The first bone itself is left out, as the strand stands for it.
    for (let node = first?.children[0]; node; [node] = node.children) bones.push(node);
    return bones;
  }

  /** From the first bone of its strand. */
  private wayTo(bone?: Object3D) {
    // With bones a, b and c, choosing b takes the first two and gives 'a/b/'. With no bone the
    // slice is empty, and so is the path.
    const way = this.strandBones.slice(0, bone ? this.strandBones.indexOf(bone) + 1 : 0);
    return way.map(({ name }) => `${name}/`).join('');
  }

  /** On a girl, only the first bone that she does not have herself is called after its model. */
  private inSettings(router: string) {
    if (!this.hasPlainNames) return router;
    // Adds the id to the first name that follows a slash and does not begin with Bip001. For model
    // m1, 'Bip001/Bip001 Pelvis/qun_01/qun_02/' becomes 'Bip001/Bip001 Pelvis/qun_01_m1/qun_02/'.
    // The very first name has no slash before it and is never changed.
    return router.replace(/(?<=\/)(?!Bip001)[^/]+/, `$&_${this.curSelectedModelId}`);
  }

  private inScene(router: string) {
    // The way back from inSettings: 'Bip001/qun_01_m1/' becomes 'Bip001/qun_01/'. The slash in the
    // pattern keeps it to the ends of names.
    return this.hasPlainNames ? router.replaceAll(`_${this.curSelectedModelId}/`, '/') : router;
  }

  private save() {
    this.boneManager?.CheckBone();
    mgrDynamicBone.setDynamicConfig(this.curSelectedModelId, this.curEditorData);
  }

  private hearKey({ ctrlKey, key }: KeyboardEvent) {
    // Lower case, so that the keys work with Caps Lock on too.
    if (!ctrlKey || !['c', 'v', 'x'].includes(key.toLowerCase())) return;
    const say = (text: string) => Global.sendMsg('UI_SHOW_TIP', text);
    const { curEditorData: data, strand, bone } = this;
    if (!data) return say('没有选中任何动态骨骼');
    const place = bone ? '子节点' : strand ? 'router' : '主体';
    if (key.toLowerCase() === 'c') {
      // C copies both kinds of settings at once, V pastes those of the bones and X those of the
      // colliders. The copies are new objects, so moving a slider later does not change a value in
      // the clipboard.
      this.clipbordColliderData = { ...data.gColliderConfig };
      this.clipbordBoneData = { ...this.chosen.config };
      return say(`拷贝${place}信息`);
    }
    const { clipbordBoneData, clipbordColliderData } = this;
    if (!clipbordBoneData || !clipbordColliderData)
      return say('先使用ctrl+C拷贝碰撞信息和骨骼信息');
    if (key.toLowerCase() === 'x') {
      // Colliders belong to the whole model, so this ignores which strand or bone is chosen.
      data.gColliderConfig = { ...clipbordColliderData };
      say('粘贴共享碰撞信息');
    } else {
      // With a strand, chosen returns the stored entry itself, and its config can be replaced.
      // Without one it returns only a wrapper, so the record must be written directly.
      if (strand) this.chosen.config = { ...clipbordBoneData };
      else data.gBoneConfig = { ...clipbordBoneData };
      say(`粘贴到${place}骨骼信息`);
    }
    // Stored first and then read back, so that the bones and the sliders take up the pasted
    // objects. The refresh also clears the chosen strand and bone.
    this.save();
    this.refresModelData();
  }
}
