import { db, type Row } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { Logger } from '../../core/Logger.ts';
import { PartType } from './PartType.ts';
import { Tools } from '../../core/Tools.ts';
import type { Material, Object3D } from '../../engine/nodes.ts';
import { BagMaterial } from '../../render/materials/BagMaterial.ts';
import { Fitting } from '../../render/Fitting.ts';
import { mgrDIY } from '../../render/paint/mgrDIY.ts';
import { mgrMaterial } from '../../render/materials/mgrMaterial.ts';
import { Model } from '../../render/Model.ts';
import { wearPainting } from './garments.ts';
import { piecesOf } from './pieces.ts';
import type { RoleAvatarBody } from './RoleAvatarBody.ts';

/** The girl who wears the clothes. */
interface Wearer extends Object3D {
  playAnimation(animId: string): void;
}

interface Piece {
  node: Model;
  materials: Material[];
}

/** What a girl wears now, at most one part of each type. What she shall wear is in her `Outfit`. */
export class RoleAvatarClothes {
  /** By type. The last piece may be an ornament that hangs on the others. */
  readonly parts: Partial<Record<number, { partId: number; nodes: Piece[] }>> = {};
  /** She wears what has just been painted, before it is saved. */
  bUseTempDiy = false;
  /** What she holds stays in her hand also while she dances. Say so before her clothes have come. */
  keepsThings = false;

  constructor(
    private readonly girl: Wearer,
    private readonly body: RoleAvatarBody,
  ) {}

  isWorn(partId: number) {
    return Object.values(this.parts).some((worn) => worn?.partId === partId);
  }

  /** The first piece of what she wears there. */
  getNode(type: PartType) {
    return this.parts[type]?.nodes[0]?.node;
  }

  /** Whether she has something in her hand, which she shows while she rests. */
  get isHolding() {
    return this.body.model !== undefined && Fitting.of(this.body.model).isHolding;
  }

  /** What swings on parts that only hang on her, by model. */
  get otherBoneManagers() {
    const hanging = this.garments.filter(({ parent }) => parent !== this.girl);
    return Object.fromEntries(hanging.map((model) => [model.modelId, model.boneManager]));
  }

  /** Puts on a part, in the place of what she wears of its type. Its files must be there. */
  wear(partId: number) {
    const row = db.get_part_db(partId);
    if (!row || !this.body.bones) return;
    this.takeOff(row.type);
    Logger.log(`添加部件:  ${partId}===${row.name}`);
    const { modelIds, ornament } = piecesOf(partId, this.bUseTempDiy);
    const nodes = modelIds.map((modelId) => this.putOn(modelId, pointOf(row)));
    const cloth = nodes[0]?.materials[0];
    const isPainted = mgrDIY.isDiy(partId, this.bUseTempDiy);
    if (isPainted && cloth instanceof BagMaterial) wearPainting(cloth, partId, this.bUseTempDiy);
    if (ornament) {
      const piece = this.putOn(ornament.modelId, ornament.linkPoint);
      if (nodes[0]) layOn(nodes[0].node, piece.node);
      nodes.push(piece);
    }
    this.parts[row.type] = { partId, nodes };
    this.fit();
    if (row.assignAnimation) this.girl.playAnimation(row.assignAnimation);
  }

  takeOff(type: number) {
    const worn = this.parts[type];
    if (!worn) return;
    Logger.log(`移除部件: ${worn.partId}`);
    delete this.parts[type];
    for (const { node } of worn.nodes) Global.poolManager.put(node);
    this.fit();
  }

  takeAllOff() {
    for (const type in this.parts) this.takeOff(Number(type));
  }

  /** Her body and her face follow what she wears now. */
  fit() {
    const { body, garments } = this;
    if (!body.model) return;
    const fitting = Fitting.of(body.model);
    fitting.keepsThings = this.keepsThings;
    fitting.wear(garments);
    // She is not shown before she has something on.
    const isDressed = this.parts[PartType.dress] !== undefined;
    for (const one of [body.model, ...garments]) one.visible = isDressed;
    const face = this.getNode(PartType.face)?.initAnimator();
    if (body.model.face.animator !== face) body.model.face.animator = face;
  }

  private get garments() {
    return Object.values(this.parts).flatMap((worn) => worn?.nodes.map(({ node }) => node) ?? []);
  }

  private putOn(modelId: string, point?: string): Piece {
    const node = Global.poolManager.get(Model, modelId);
    Tools.setSprite3dLayer(node, this.body.layer);
    const materials = mgrMaterial.setCartonShader(node.resNode, modelId);
    if (point) this.body.hang(node, point);
    else this.girl.add(node);
    if (!point) this.body.bones?.putOn(node);
    return { node, materials };
  }
}

/** A cape stands off from her chest. Its own bone of that name knows how far. */
function layOn(cloth: Model, { parent: place, position }: Model) {
  const outside = place && cloth.getObjectByName(place.name);
  if (outside) position.subVectors(outside.position, place.position);
}

const pointOf = ({ type, assignLinkPoint }: Row<'part_db'>) =>
  assignLinkPoint || db.get_part_type_db(type)?.linkPoint;
