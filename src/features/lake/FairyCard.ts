import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { Group } from '../../engine/nodes.ts';
import { RenderTexture } from '../../engine/RenderTexture.ts';
import { mgrMaterial } from '../../render/materials/mgrMaterial.ts';
import { Model } from '../../render/Model.ts';
import { NormalMaterial } from '../../render/materials/NormalMaterial.ts';
import { paintPictures } from '../../ui/scene/paintPictures.ts';

/** Twice as large as portraits are, for one sees it from near. */
const PORTRAIT = { width: 284, height: 320 };

/** A fairy's card in a scene, with her portrait before a sky, and five petals on its back. */
export class FairyCard extends Group {
  static readonly modelId = 'kp';
  /** The surface that shows who she is. */
  static readonly face = 'kamian';
  /** It lies on the frame, and so is drawn after it. */
  static readonly faceQueue = 3001;
  private readonly model = Global.poolManager.get(Model, FairyCard.modelId);
  private materials: NormalMaterial[] = [];
  private portrait?: RenderTexture;
  private seen = 1;

  constructor() {
    super();
    this.add(this.model);
    this.model.safeCall(() => {
      const ways = { renderMode: NormalMaterial.RENDERMODE_TRANSPARENT };
      const copied = { albedoTexture: true };
      this.materials = mgrMaterial.setMaterialByClass(NormalMaterial, this.model, copied, ways);
      this.alpha = this.seen;
    });
  }

  /** How much one sees of it. */
  get alpha() {
    return this.seen;
  }
  set alpha(alpha: number) {
    this.seen = alpha;
    for (const material of this.materials) material.alpha = alpha;
  }

  /** Whose card it is. */
  show(fairyId: number) {
    const { width, height } = PORTRAIT;
    this.portrait ??= new RenderTexture(width, height);
    const { map } = this.portrait;
    void paintPictures(this.portrait, [db.get_fairy_tale_db(fairyId)?.cardIcon ?? '']);
    this.model.safeCall(() => {
      const face = this.materials.find(({ name }) => name === FairyCard.face);
      if (face) Object.assign(face, { albedoTexture: map, renderQueue: FairyCard.faceQueue });
    });
  }

  override destroy() {
    if (this.destroyed) return;
    Global.poolManager.put(this.model);
    this.portrait?.destroy();
    super.destroy();
  }
}
