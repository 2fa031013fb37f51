import { service } from '../../core/Services.ts';
import { Global } from '../../core/Global.ts';
import { Manager } from '../../core/Manager.ts';
import { RES_TYPE } from '../../core/RES_TYPE.ts';
import { ResLoader } from '../../core/ResLoader.ts';
import type { BoneParams } from './Bone.ts';

const FILE = 'res/cfg/dynamicBone.json';

/** Some bones in a row, by the way to the first of them. `children` are those that differ. */
export interface Strand {
  router: string;
  config?: Partial<BoneParams>;
  children?: { router: string; config?: Partial<BoneParams> }[];
}

/** All that swings on a model. Only the editors read `gColliderConfig`. */
export interface BoneConfig {
  gBoneConfig: Partial<BoneParams>;
  gColliderConfig: Record<string, number>;
  routers: Strand[];
}

/** Knows for every model how its hair, skirts and wings swing. */
export class mgrDynamicBone extends Manager {
  static dynamicEditorData: Record<string, BoneConfig | undefined> = {};

  private static arrival?: Promise<void>;

  static override async onLoad() {
    await this.loadEditorData();
    super.onLoad();
  }

  /** May be called before the manager's turn. Without the file nothing swings. */
  static loadEditorData() {
    return (this.arrival ??= ResLoader.fetch(FILE, RES_TYPE.JSON).then((data) => {
      if (data instanceof Object) Object.assign(this.dynamicEditorData, data);
    }));
  }

  /** A copy, which a developer may tune. */
  static getDynamicConfig(modelId: string) {
    return structuredClone(this.dynamicEditorData[modelId]);
  }

  static setDynamicConfig(modelId: string, config?: BoneConfig) {
    if (config) this.dynamicEditorData[modelId] = config;
    else delete this.dynamicEditorData[modelId];
    this.recordDynamicConfig();
  }

  static recordDynamicConfig() {
    const isKept = service('EditorTools')?.keepInFile({ [FILE]: this.dynamicEditorData });
    if (!isKept) Global.sendMsg('UI_SHOW_TIP', '未链接存档服务器,尝试重新连接!');
  }
}
