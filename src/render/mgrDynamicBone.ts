import { Global } from '../core/Global.ts';
import { Manager } from '../core/Manager.ts';
import { findService } from '../core/requireModule.ts';
import { ResLoader } from '../core/ResLoader.ts';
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

/** The link to the computer on which a developer works. */
interface SaveServer {
  instance?: { sendMsgToServer(message: object): void };
}

/** Knows for every model how its hair, skirts and wings swing. */
export class mgrDynamicBone extends Manager {
  static dynamicEditorData: Record<string, BoneConfig | undefined> = {};

  static override onLoad() {
    this.loadEditorData(() => super.onLoad());
  }

  /** Without the file nothing swings. */
  static loadEditorData(callback: () => void) {
    ResLoader.loadJson<typeof this.dynamicEditorData>(FILE, (data) => {
      this.dynamicEditorData = data instanceof Object ? data : {};
      callback();
    });
  }

  /** A copy, for whoever tunes them. */
  static getDynamicConfig(modelId: string) {
    return structuredClone(this.dynamicEditorData[modelId]);
  }

  static setDynamicConfig(modelId: string, config?: BoneConfig) {
    if (config) this.dynamicEditorData[modelId] = config;
    else delete this.dynamicEditorData[modelId];
    this.recordDynamicConfig();
  }

  static recordDynamicConfig() {
    const server = findService<SaveServer>('GameRemoteRouter')?.instance;
    const data = { filePath: FILE, data: this.dynamicEditorData };
    if (server) server.sendMsgToServer({ route: 'keepInFile', data });
    else Global.sendMsg('UI_SHOW_TIP', '未链接存档服务器,尝试重新连接!');
  }
}
