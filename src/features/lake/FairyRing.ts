import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { Group, MathUtils, Matrix4, type Mesh, type Vector3 } from '../../engine/nodes.ts';
import { RenderTexture } from '../../engine/RenderTexture.ts';
import { copies } from '../../render/copies.ts';
import { mgrMaterial } from '../../render/materials/mgrMaterial.ts';
import { Model } from '../../render/Model.ts';
import { NormalMaterial } from '../../render/materials/NormalMaterial.ts';
import { FairyCard } from './FairyCard.ts';
import { mgrFairy } from '../../people/fairy/mgrFairy.ts';
import { paintPictures } from '../../ui/scene/paintPictures.ts';

const COLUMNS = 63;
const ROWS = 2;
/** The least number of places for fairies. */
const PLACES = 18;
const RADIUS = 2.5;
const HEIGHTS = [0.22, -0.17];
/** Degrees from one column to the next. */
export const COLUMN_ANGLE = 360 / COLUMNS;

const PORTRAIT = { width: 142, height: 160 };
/** So many portraits stand in a row of their common picture. */
const PAGE = 6;

/**
 * All fairies as cards around the player, over and over. One sees the faces of those whom she has. All
 * cards are drawn together: first their backs and frames, then the portraits.
 */
export class FairyRing extends Group {
  /** From the first column on, the upper one first; 0 where nobody is. */
  readonly fairyIds: number[];
  private readonly portraits: RenderTexture;
  private readonly model = Global.poolManager.get(Model, FairyCard.modelId);
  private materials: NormalMaterial[] = [];
  private seen = 1;

  constructor() {
    super();
    const fairies = Object.values(db.get_fairy_tale_db_map());
    const places = [
      ...fairies.map(({ id }) => id),
      ...Array<number>(Math.max(0, PLACES - fairies.length)).fill(0),
    ];
    const cards = COLUMNS * ROWS;
    const left = cards % places.length;
    // The last round is not a whole one, and would put fairies beside themselves.
    const skipped = Math.floor((places.length - left) / 2);
    this.fairyIds = Array.from({ length: cards }, (_, i) => {
      return places[(i < cards - left ? i : i + skipped) % places.length];
    });
    const { width, height } = PORTRAIT;
    const lines = Math.ceil(fairies.length / PAGE);
    this.portraits = new RenderTexture(PAGE * width, lines * height);
    void paintPictures(
      this.portraits,
      fairies.map(({ cardIcon }) => cardIcon),
      PAGE,
    );
    this.model.safeCall(() => this.lay(fairies.map(({ id }) => id)));
  }

  get alpha() {
    return this.seen;
  }
  set alpha(alpha: number) {
    this.seen = alpha;
    this.visible = alpha > 0;
    for (const material of this.materials) material.alpha = alpha;
  }

  /** Whose card is at a point of the scene. */
  fairyAt({ x, y, z }: Vector3) {
    const angle = MathUtils.radToDeg(Math.atan2(x, -z));
    const column = MathUtils.euclideanModulo(Math.round(angle / COLUMN_ANGLE), COLUMNS);
    const row = Math.abs(y - HEIGHTS[0]) < Math.abs(y - HEIGHTS[1]) ? 0 : 1;
    return this.fairyIds[column * ROWS + row];
  }

  override destroy() {
    if (this.destroyed) return;
    Global.poolManager.put(this.model);
    this.portraits.destroy();
    super.destroy();
  }

  private lay(fairyIds: number[]) {
    const surfaces = copies(this.model, this.fairyIds.map(placeOf));
    for (const surface of surfaces) {
      surface.frustumCulled = false;
      this.add(surface);
    }
    const ways = { renderMode: NormalMaterial.RENDERMODE_TRANSPARENT };
    this.materials = mgrMaterial.setMaterialByClass(
      NormalMaterial,
      this,
      { albedoTexture: true },
      ways,
    );
    surfaces.forEach((surface, i) => {
      const material = this.materials[i];
      if (material.name !== FairyCard.face) return;
      Object.assign(material, {
        albedoTexture: this.portraits.map,
        renderQueue: FairyCard.faceQueue,
      });
      this.cut(surface, fairyIds);
    });
    this.alpha = this.seen;
  }

  /** Each card shows its own part of the portraits. */
  private cut({ geometry }: Mesh, fairyIds: number[]) {
    const { uv } = geometry.attributes;
    const size = uv.count / this.fairyIds.length;
    const lines = Math.ceil(fairyIds.length / PAGE);
    for (let i = 0; i < uv.count; i++) {
      const place = fairyIds.indexOf(this.fairyIds[Math.floor(i / size)]);
      const column = place % PAGE;
      const line = Math.floor(place / PAGE);
      uv.setXY(i, (column + uv.getX(i)) / PAGE, (line + uv.getY(i)) / lines);
    }
  }
}

/** The card of a fairy whom the player does not have turns its back to her. */
function placeOf(fairyId: number, i: number) {
  const angle = MathUtils.degToRad(Math.floor(i / ROWS) * COLUMN_ANGLE);
  const isHers = fairyId !== 0 && mgrFairy.isFairyUnlocked(fairyId);
  return new Matrix4()
    .makeRotationY((isHers ? 0 : Math.PI) - angle)
    .setPosition(RADIUS * Math.sin(angle), HEIGHTS[i % ROWS], -RADIUS * Math.cos(angle));
}
