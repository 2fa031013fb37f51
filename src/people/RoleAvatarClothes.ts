import { db, type Row } from '../core/db.ts';
import { Global } from '../core/Global.ts';
import { Logger } from '../core/Logger.ts';
import { PartType } from '../core/PartType.ts';
import type { Material } from '../engine/nodes.ts';
import { BagMaterial } from '../render/BagMaterial.ts';
import { mgrDIY } from '../render/mgrDIY.ts';
import { Model } from '../render/Model.ts';
import { Fitting } from '../render/Fitting.ts';
import { piecesOf } from './pieces.ts';
import { RoleAvatarActing } from './RoleAvatarActing.ts';

interface Piece {
  node: Model;
  materials: Material[];
}

/** A girl who can put clothes on and take them off, when their files are there. */
export abstract class RoleAvatarClothes extends RoleAvatarActing {
  /** What she wears, by type. The last piece may be an ornament that hangs on the others. */
  readonly parts: Partial<Record<number, { partId: number; nodes: Piece[] }>> = {};
  /** She wears what has just been painted, before it is saved. */
  bUseTempDiy = false;
  /** What she holds stays in her hand also while she dances. Say so before her clothes have come. */
  keepsThings = false;

  isPartUsed(partId: number) {
    return Object.values(this.parts).some((worn) => worn?.partId === partId);
  }

  /** The first piece of what she wears there. */
  getNodeByType(type: PartType) {
    return this.parts[type]?.nodes[0]?.node;
  }

  /** Something in her hand, which she shows while she rests. */
  get isHolding() {
    return this.baseBody !== undefined && Fitting.of(this.baseBody).isHolding;
  }

  /** What swings on parts that only hang on her, by model. */
  get otherBoneManagers() {
    const hanging = this.garments.filter(({ parent }) => parent !== this);
    return Object.fromEntries(hanging.map((model) => [model.modelId, model.boneManager]));
  }

  /** In the place of what she wears of its type. */
  replaceLoadedPart(partId: number) {
    const row = db.get_part_db(partId);
    if (!row || !this.bones) return;
    this.takeOff(row.type);
    Logger.log(`添加部件:  ${partId}===${row.name}`);
    const { modelIds, ornament } = piecesOf(partId, this.bUseTempDiy);
    const nodes = modelIds.map((modelId) => this.putOn(modelId, pointOf(row)));
    if (mgrDIY.isDiy(partId, this.bUseTempDiy)) this.paint(partId, nodes[0]?.materials[0]);
    if (ornament) nodes.push(this.putOn(ornament.modelId, ornament.linkPoint));
    this.parts[row.type] = { partId, nodes };
    this.fit();
    if (row.assignAnimation) this.playAnimation(row.assignAnimation);
  }

  override destroy() {
    if (this.destroyed) return;
    this.removeAllLinkModel();
    this.undress();
    super.destroy();
  }

  protected takeOff(type: number) {
    const worn = this.parts[type];
    if (!worn) return;
    Logger.log(`移除部件: ${worn.partId}`);
    delete this.parts[type];
    for (const { node } of worn.nodes) this.recoverModelSafe(node);
    this.fit();
  }

  /** Nothing is left of her. */
  protected undress() {
    for (const type in this.parts) this.takeOff(Number(type));
    this.giveBodyBack();
  }

  private get garments() {
    return Object.values(this.parts).flatMap((worn) => worn?.nodes.map(({ node }) => node) ?? []);
  }

  private putOn(modelId: string, point?: string): Piece {
    const node = Global.poolManager.get(Model, modelId);
    const materials = this.useCartonMaterial(node.resNode, modelId);
    if (point) this.hang(node, point);
    else this.add(node);
    if (!point) this.bones?.putOn(node);
    return { node, materials };
  }

  private paint(partId: number, cloth?: Material) {
    if (!(cloth instanceof BagMaterial)) return;
    const [colors, prints] = ([1, 2] as const).map((layer) =>
      mgrDIY.getPartTexture(partId, layer, this.bUseTempDiy),
    );
    cloth.paintLayer1TilingOffset.set(1, 1, 0, 0);
    cloth.paintLayer2TilingOffset.set(1, 1, 0, 0);
    if (colors) cloth.paintLayer1Texture = colors;
    cloth.paintLayer2Texture = prints;
  }

  /** Her body and her face follow what she wears now. */
  protected fit() {
    const { baseBody, garments } = this;
    if (!baseBody) return;
    const fitting = Fitting.of(baseBody);
    fitting.keepsThings = this.keepsThings;
    fitting.wear(garments);
    // Nobody sees her before she has something on.
    const isDressed = this.parts[PartType.dress] !== undefined;
    for (const one of [baseBody, ...garments]) one.visible = isDressed;
    const face = this.getNodeByType(PartType.face)?.initAnimator();
    if (baseBody.face.animator !== face) baseBody.face.animator = face;
  }
}

const pointOf = ({ type, assignLinkPoint }: Row<'part_db'>) =>
  assignLinkPoint || db.get_part_type_db(type)?.linkPoint;
