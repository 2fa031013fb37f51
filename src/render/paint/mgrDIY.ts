import type { Texture } from 'three';
import { Base64 } from '../../core/Base64.ts';
import { db } from '../../core/db.ts';
import { FileRecord } from '../../core/FileRecord.ts';
import { Global } from '../../core/Global.ts';
import { Manager } from '../../core/Manager.ts';
import { Tools } from '../../core/Tools.ts';
import type { RenderTexture } from '../../engine/RenderTexture.ts';
import { patternOf } from './patterns.ts';

const PART_DATA_PREFIX = '__PART_DATA_PREFIX__';
/** Under this name the device has a painting of which the player has not said yet whether to save it. */
const UNDECIDED = `${PART_DATA_PREFIX}undecided`;

type Id = string | number;
type Layer = 1 | 2;

/** A garment as it was painted: colours and prints as texts, what hangs on it, and its pattern. */
interface Painting {
  layer1: string;
  layer2: string;
  decId?: Id;
  /** A row of `make_clothes_model_db`. */
  modelId: Id;
}

/**
 * The garments that the player has painted. The newest of each part may not be saved: it is gone with the
 * next start. Paintings are large, so each has an entry of its own on the device.
 */
export class mgrDIY extends Manager {
  /** Pixels of the canvases. */
  static readonly WIDTH = 870;
  static readonly HEIGHT = 435;
  protected static override saved = this.fresh();
  /** Saved ones that have been read since the start. */
  private static partPaintDatas: Record<Id, Painting | undefined> = {};
  private static tempPaintDatas: Record<Id, Painting | undefined> = {};
  private static readonly cachedTextures = new Map<Painting, Partial<Record<Layer, Texture>>>();

  static override fresh() {
    return {
      /** Under which name the device has the painting of a part. */
      savedKeys: {} as Record<Id, string>,
      /** The part whose newest painting waits for the player's decision; 0 if none does. */
      undecidedId: 0,
    };
  }

  static override loadRecord() {
    super.loadRecord();
    this.partPaintDatas = {};
    this.tempPaintDatas = {};
    for (const painting of this.cachedTextures.keys()) this.forget(painting);
  }

  static get undecidedId() {
    return this.saved.undecidedId;
  }

  /** Keeps what has just been painted for the rest of this run. */
  static cacheDiy(
    partId: Id,
    colors: RenderTexture,
    prints: RenderTexture,
    decId: Id | undefined,
    modelId: Id,
  ) {
    const [layer1, layer2] = [colors, prints].map(Tools.encodeRenderTexture);
    this.forget(this.tempPaintDatas[partId]);
    this.tempPaintDatas[partId] = { layer1, layer2, decId, modelId };
  }

  /** Keeps the newest painting of a part for good. False if there is none, or no room for it. */
  static saveDiy(partId: Id): boolean {
    const painting = this.tempPaintDatas[partId];
    if (!painting) return false;

    const key = PART_DATA_PREFIX + partId;
    const old = this.find(partId);
    if (!FileRecord.setDataToFile(key, painting)) {
      // Rather the old one than none.
      if (old) FileRecord.setDataToFile(key, old);
      Global.sendMsg('UI_SHOW_TIP', '手机空间不够了，没能保存下来');
      return false;
    }
    this.saved.savedKeys[partId] = key;
    this.partPaintDatas[partId] = painting;
    this.forget(old);
    this.saveRecord();
    return true;
  }

  /** The newest painting of a part outlives the game, until the player has decided whether to save it. */
  static setAside(partId: number) {
    if (!FileRecord.setDataToFile(UNDECIDED, this.tempPaintDatas[partId])) return;
    this.saved.undecidedId = partId;
    this.saveRecord();
  }

  /** The player has decided. What was set aside is the newest one again, whatever was painted since. */
  static endDecision() {
    const { undecidedId } = this.saved;
    if (!undecidedId) return;
    this.forget(this.tempPaintDatas[undecidedId]);
    this.tempPaintDatas[undecidedId] = FileRecord.getDataFromFile(UNDECIDED) as Painting;
    FileRecord.removeFile(UNDECIDED);
    this.saved.undecidedId = 0;
    this.saveRecord();
  }

  static isDiy(partId: Id, unsaved = false) {
    return this.find(partId, unsaved) !== undefined;
  }

  /** Colours are layer 1, prints layer 2. */
  static getPartTexture(partId: Id, layer: Layer, unsaved = false): Texture | undefined {
    const painting = this.find(partId, unsaved);
    if (!painting) return undefined;
    const cached = this.cachedTextures.get(painting) ?? {};
    this.cachedTextures.set(painting, cached);
    return (cached[layer] ??= decode(painting[`layer${layer}`]));
  }

  /** What hangs on it: a row of `paint_hangings_db`. */
  static getPartDec(partId: Id, unsaved = false) {
    return this.find(partId, unsaved)?.decId;
  }

  static getPartModelId(partId: Id, unsaved = false) {
    const { modelId } = this.find(partId, unsaved) ?? {};
    return modelId === undefined ? undefined : db.get_make_clothes_model_db(modelId)?.modelId;
  }

  private static find(partId: Id, unsaved = false) {
    if (unsaved) return this.tempPaintDatas[partId];
    const key = this.saved.savedKeys[partId];
    if (key) this.partPaintDatas[partId] ??= FileRecord.getDataFromFile(key) as Painting;
    return this.partPaintDatas[partId];
  }

  /** Unless the player has saved it, nobody will wear it again. */
  private static forget(painting?: Painting) {
    if (!painting || Object.values(this.partPaintDatas).includes(painting)) return;
    for (const texture of Object.values(this.cachedTextures.get(painting) ?? {})) texture.dispose();
    this.cachedTextures.delete(painting);
  }
}

/** Nothing if the text is damaged. */
function decode(text = ''): Texture | undefined {
  const pixels = text && Tools.decompressArr(Base64.decodeToUnit8Array(text));
  if (!pixels || pixels.length !== mgrDIY.WIDTH * mgrDIY.HEIGHT * 4) return undefined;
  return patternOf(pixels, mgrDIY.WIDTH, mgrDIY.HEIGHT);
}
