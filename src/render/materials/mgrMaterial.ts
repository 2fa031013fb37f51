import type { Material, Mesh, Object3D } from 'three';
import { service } from '../../core/Services.ts';
import { Global } from '../../core/Global.ts';
import { Logger } from '../../core/Logger.ts';
import { Manager } from '../../core/Manager.ts';
import { RES_TYPE } from '../../core/RES_TYPE.ts';
import { ResLoader } from '../../core/ResLoader.ts';
import { Tools } from '../../core/Tools.ts';
import { guard } from '../../engine/guard.ts';
import { SceneView } from '../../engine/SceneView.ts';
import { ThreeTools } from '../../engine/ThreeTools.ts';
import { BagMaterial } from './BagMaterial.ts';
import { finish } from './finish.ts';
import type { GameMaterial } from './GameMaterial.ts';
import { blend, defaultSet, fill, type MaterialSet } from './materialSets.ts';
import { compile, compileVariant, recordVariants, type Variant } from './shaderVariants.ts';

declare module '../../core/Services.ts' {
  interface Services {
    mgrMaterial: typeof mgrMaterial;
  }
}

/** By model, way to the node, and slot. */
type Sets = Record<string, Record<string, Record<string, MaterialSet | undefined>>>;
/** New values for single materials, whose names match an expression. */
type Filtered = Record<string, { fliter: string; value: unknown }>;

const SETS = 'res/cfg/3dConfig.txt';
const READABLE_SETS = 'res/cfg_backup/3dConfig.json';
const CAMERAS = 'res/cfg/editorConfig.json';
const VARIANTS = 'res/cfg/shaderCompile.json';
const VERSION_KEY = 'KEY_MATERIAL_INFO_VERSION';
const VERSION = 1;

/** Gives models their toon look, slot by slot, from the sets that were tuned for them. */
export class mgrMaterial extends Manager {
  static materialInfos: Sets = {};
  /** Where the material editor's camera stands for each model. */
  static editorConfig: { camera: Record<string, number[]>; [VERSION_KEY]?: number } = {
    camera: {},
  };
  static shaderCompileInfo: Record<string, Variant[]> = {};
  /** Kept for the editors. */
  static dynamicBoneInfos?: unknown;
  private static endRecording = (): Variant[] => [];

  /** The file may know better how the light of all scenes should fall. */
  static get lightRotation() {
    return SceneView.lightAngles;
  }
  static set lightRotation(angles) {
    SceneView.lightAngles = angles;
  }

  /** Holds back whatever comes after it: models that came before their sets would look plain. */
  static override async onLoad() {
    const [variants] = await Promise.all([
      ResLoader.fetch(VARIANTS, RES_TYPE.JSON),
      this.loadFromText(),
    ]);
    if (variants instanceof Object) Object.assign(this.shaderCompileInfo, variants);
    super.onLoad();
  }

  /** Fetches the sets. They are read before the first model can be, which is after the first screens. */
  static async loadFromText() {
    const packed = await ResLoader.fetch(SETS, RES_TYPE.TEXT);
    if (ThreeTools.here) this.read(packed);
    else void ThreeTools.arrival.then(() => this.read(packed));
  }

  private static read(packed?: string) {
    const text = packed && Tools.decompressFromBase64(packed);
    if (!text) return this.loadFromJson();
    guard(() => {
      const data = JSON.parse(text);
      if (data[VERSION_KEY] !== VERSION) return;
      this.materialInfos = data.materialInfos ?? {};
      this.dynamicBoneInfos = data.dynamicBoneInfos;
      if (data.lightRotation?.length === 3) this.lightRotation = data.lightRotation;
    });
  }

  static loadFromJson() {
    Logger.log('加载3dConfig.json --- 未压缩格式');
  }

  /** All that the file of the sets holds, and its text. */
  static getSaveData(): [data: object, text: string] {
    const { materialInfos, dynamicBoneInfos, lightRotation } = this;
    const data = { materialInfos, dynamicBoneInfos, lightRotation, [VERSION_KEY]: VERSION };
    return [data, Tools.compressToBase64(JSON.stringify(data))];
  }

  static saveToLocal() {
    const [data, text] = this.getSaveData();
    this.editorConfig[VERSION_KEY] = VERSION;
    const isKept = service('EditorTools')?.keepInFile({
      [SETS]: text,
      [READABLE_SETS]: data,
      [CAMERAS]: this.editorConfig,
    });
    Global.sendMsg('UI_SHOW_TIP', isKept ? '保存数据成功！' : '未链接存档服务器！');
  }

  /** @public */
  static setMaterialInfos(sets: Sets) {
    this.materialInfos = sets;
  }

  /** @public */
  static setDynamicBoneInfos(bones: unknown) {
    this.dynamicBoneInfos = bones;
  }

  static setMaterial(modelKey: string, router: string, slot: string | number, set?: MaterialSet) {
    ((this.materialInfos[modelKey] ??= {})[router] ??= {})[slot] = set;
  }

  /** The set of a slot. One that is missing is made, unless the caller wants to know that it is. */
  static getMaterial(
    modelKey: string,
    router: string,
    slot: string | number,
    create: false,
  ): MaterialSet | undefined;
  static getMaterial(
    modelKey: string,
    router: string,
    slot: string | number,
    create?: boolean,
  ): MaterialSet;
  static getMaterial(modelKey: string, router: string, slot: string | number, create = true) {
    const set = this.materialInfos[modelKey]?.[router]?.[slot] ?? undefined;
    if (set || !create) return set;
    const made = defaultSet();
    this.setMaterial(modelKey, router, slot, made);
    return made;
  }

  /** @public */
  static getDefaultCartonMateril() {
    return defaultSet();
  }

  /**
   * Turns the materials below a node into toon materials with the sets of a model, and gives all
   * materials. Slots without a set get a plain one, or stay as they are if none may be created.
   */
  static setCartonShader(
    node: Object3D | undefined,
    modelKey: string,
    create?: true,
  ): BagMaterial[];
  static setCartonShader(node: Object3D | undefined, modelKey: string, create: boolean): Material[];
  static setCartonShader(node: Object3D | undefined, modelKey: string, create = true) {
    if (!node) return [];
    const materials = Tools.findAllRenderers(node).flatMap(({ renderer, router }) =>
      this.__setCartonMaterial(renderer, modelKey, router, create),
    );
    // Not before all have theirs, or each mesh would have shaders built that its parts bring along.
    compile(node);
    return materials;
  }

  static __setCartonMaterial(renderer: Mesh, modelKey: string, router: string, create = true) {
    const materials = changeSlots(renderer, (old, slot) => {
      const set = this.getMaterial(modelKey, router, slot, create);
      if (!set) return old;
      const material = old instanceof BagMaterial ? old : this.createCartoonShader(old, renderer);
      material.gray = false;
      fill(material, set);
      material.fit(renderer);
      return material;
    });
    return materials;
  }

  /** A toon material in place of another one. From the mesh it learns what it covers. */
  static createCartoonShader(old: Material, mesh?: Mesh) {
    const material = new BagMaterial();
    material.succeed(old);
    finish(material, old, mesh);
    return material;
  }

  static fillMaterialData(material?: Material, set?: MaterialSet) {
    if (material && set) fill(material, set);
  }

  /** Shows a model between two looks, from 0 to 1. */
  static lerpCartonMaterial(node: Object3D | undefined, from: string, to: string, t: number) {
    if (!node) return [];
    return Tools.findAllRenderers(node).flatMap(({ renderer, router }) =>
      this.___lerpCartonMaterial(renderer, from, to, router, t),
    );
  }

  static ___lerpCartonMaterial(
    renderer: Mesh,
    from: string,
    to: string,
    router: string,
    t: number,
  ) {
    const materials = [renderer.material].flat();
    materials.forEach((material, slot) => {
      const [start, end] = [from, to].map((key) => this.getMaterial(key, router, slot));
      blend(material, start, end, t);
    });
    return materials;
  }

  /**
   * Gives all slots below a node materials of a class. They take over the old ones' values for the names
   * in `copied`, then get those of `values`, and of `filtered` where its expression matches their name.
   */
  static setMaterialByClass<Kind extends GameMaterial>(
    Kind: new () => Kind,
    node: Object3D,
    copied: object = {},
    values: Partial<Kind> = {},
    filtered: Filtered = {},
  ): Kind[] {
    const change = (old: Material) => {
      const material = old instanceof Kind ? old : new Kind();
      if (material !== old) {
        material.succeed(old);
        for (const name in copied) Reflect.set(material, name, Reflect.get(old, name));
      }
      Object.assign(material, values);
      for (const [name, { fliter, value }] of Object.entries(filtered)) {
        if (new RegExp(fliter).test(material.name)) Reflect.set(material, name, value);
      }
      return material;
    };
    return Tools.findAllRenderers(node).flatMap(({ renderer }) => changeSlots(renderer, change));
  }

  /** Compiles what a model or a screen is known to need, before one sees it. */
  static precompileShaderByPanelName(key: string) {
    Logger.log(`编译shader: ${key}!!!`);
    for (const variant of this.shaderCompileInfo[key] ?? []) compileVariant(variant);
    Logger.log(`编译shader完毕: ${key}!!!`);
  }

  /** From now on it is noted what is drawn with which program. */
  static enableShaderDebugMode() {
    this.endRecording = recordVariants();
  }

  /** @public */
  static disableShaderDebugMode() {
    this.endRecording();
  }

  static startRecordModelCompileInfo() {
    this.enableShaderDebugMode();
  }

  static endRecordModelCompileInfo(key: string) {
    this.shaderCompileInfo[key] = this.endRecording();
    this.recordShaderCompileInfo();
  }

  static recordShaderCompileInfo() {
    const isKept = service('EditorTools')?.keepInFile({ [VARIANTS]: this.shaderCompileInfo });
    const tip = isKept ? 'shader 预编译信息存档!' : '未链接存档服务器,尝试重新连接!';
    Global.sendMsg('UI_SHOW_TIP', tip);
  }

  /** Only the editor needs them. */
  static async loadCameras() {
    // From here on what it has in memory is newer.
    if (this.editorConfig[VERSION_KEY]) return;
    const config = (await ResLoader.fetch(CAMERAS, RES_TYPE.JSON)) as typeof this.editorConfig;
    if (config?.[VERSION_KEY] === VERSION) this.editorConfig = config;
  }
}

function changeSlots<New extends Material>(
  renderer: Mesh,
  change: (old: Material, slot: number) => New,
): New[] {
  const { material } = renderer;
  const changed = [material].flat().map(change);
  renderer.material = material instanceof Array ? changed : changed[0];
  return changed;
}
