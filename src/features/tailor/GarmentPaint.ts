import { ResLoader } from '../../core/ResLoader.ts';
import {
  Vector4,
  type Camera,
  type SkinnedMesh,
  type Texture3D,
  type Vector3,
} from '../../engine/nodes.ts';
import { Stage } from '../../engine/Stage.ts';
import type { BagMaterial } from '../../render/materials/BagMaterial.ts';
import { ClothBrush } from '../../render/paint/ClothBrush.ts';
import { mgrDIY } from '../../render/paint/mgrDIY.ts';
import { PaintBrush } from '../../render/paint/PaintBrush.ts';
import { PaintCavas } from '../../render/paint/PaintCavas.ts';

type Kind = 'color' | 'print';

/** A picture that repeats all over the cloth, wherever the brush lets it through. */
export interface Paint {
  kind: Kind;
  image: string;
  tiling: readonly number[];
  /** It shows whole motifs, wherever the brush ends. */
  hasMotifs?: boolean;
  /** What it looks like from far away: red, green and blue up to 255. */
  color?: readonly number[];
}

/** One of the two layers of paint, of which each new paint lies over all earlier ones. */
interface Layer {
  /** What was there before the present paint. */
  page: PaintCavas;
  /** The same with the present paint. */
  shown: PaintCavas;
  isFresh: boolean;
}

/** What a layer is before anybody has painted there. */
const BARE = {
  color: PaintBrush.createPureColorTexture({ r: 1, g: 1, b: 1, a: 1 }),
  print: PaintBrush.createPureColorTexture({ r: 0, g: 0, b: 0, a: 0 }),
};

const takeCanvas = () => PaintCavas.createCavas(mgrDIY.WIDTH, mgrDIY.HEIGHT);
const takeLayer = (): Layer => ({ page: takeCanvas(), shown: takeCanvas(), isFresh: false });

/** Where the paint goes that the player sprays and rolls on a garment: colours, and prints above them. */
export class GarmentPaint {
  private readonly layers = { color: takeLayer(), print: takeLayer() };
  /** Where the present paint is. */
  private readonly mask = takeCanvas();
  private readonly brush = new PaintBrush();
  private readonly cloth = new ClothBrush();
  private material?: BagMaterial;
  private paint?: Paint;
  private texture?: Texture3D;
  private brushes = 0;
  /** The present paint has been used. */
  private isWet = false;

  constructor() {
    const { color, print } = this.layers;
    for (const canvas of [color.page, color.shown]) this.brush.resetWidthWhite(canvas);
    for (const canvas of [print.page, print.shown, this.mask]) this.brush.reset(canvas);
  }

  /** From now on this garment shows the paint. */
  wear(cloth: SkinnedMesh, material: BagMaterial) {
    this.cloth.take(cloth);
    this.material = material;
    material.paintLayer1TilingOffset.set(1, 1, 0, 0);
    material.paintLayer2TilingOffset.set(1, 1, 0, 0);
    this.show();
  }

  /** The next paint. What is there dries. */
  take(paint: Paint) {
    this.begin(paint);
    let plain: Texture3D | undefined;
    ResLoader.loadTexture2D(paint.image, (texture) => {
      if (!texture) return;
      plain?.dispose();
      if (paint !== this.paint) return;
      this.texture = texture;
      // The player may have begun already.
      if (this.isWet) this.compose();
    });
    if (this.texture || !paint.color) return;
    // On a slow line the player begins with the plain colour.
    const [r, g, b] = paint.color.map((part) => part / 255);
    this.texture = plain = PaintBrush.createPureColorTexture({ r, g, b, a: 1 });
  }

  /** From now on the brush takes off what is there. */
  wipe(kind: Kind) {
    this.begin({ kind, image: '', tiling: [1, 1, 0, 0] });
    this.texture = BARE[kind];
  }

  private begin(paint: Paint) {
    for (const layer of Object.values(this.layers)) {
      if (layer.isFresh) [layer.page, layer.shown] = [layer.shown, layer.page];
      layer.isFresh = false;
    }
    this.brush.reset(this.mask);
    this.paint = paint;
    this.isWet = false;
    this.texture = undefined;
  }

  /** Paints with this brush from now on, which reaches so many metres from its middle. */
  useBrush(picture: string, reach: number) {
    const wish = ++this.brushes;
    ResLoader.loadTexture2D(picture, (texture) => {
      if (!texture || wish !== this.brushes) return;
      this.cloth.picture = texture;
      this.cloth.reach = reach;
    });
  }

  /** Paints at these places of the scene, seen from there. */
  touch(places: readonly Vector3[], eye: Camera) {
    if (!this.paint || !places.length) return;
    this.isWet = true;
    // Both in one go: handing over between the libraries that draw takes as long as drawing.
    Stage.draw3D(() => {
      this.cloth.paint(this.mask, places, eye);
      this.compose();
    });
  }

  get colors() {
    return newest(this.layers.color);
  }
  get prints() {
    return newest(this.layers.print);
  }

  destroy() {
    const { color, print } = this.layers;
    for (const canvas of [color.page, color.shown, print.page, print.shown, this.mask]) {
      PaintCavas.recoverCavas(canvas);
    }
    this.paint = undefined;
    this.cloth.destroy();
    this.brush.destroy();
  }

  private compose() {
    const { brush, mask, paint, texture: paintTexture } = this;
    if (!paint || !paintTexture) return;
    const layer = this.layers[paint.kind];
    brush.paintCavas = layer.shown;
    brush.compose({
      pageBase: layer.page.map,
      paintMask: mask.map,
      paintTexture,
      paintTilingOffset: new Vector4().fromArray(paint.tiling),
      isCloth: true,
      hasMotifs: paint.hasMotifs ?? false,
      isBare: paintTexture === BARE[paint.kind],
    });
    layer.isFresh = true;
    this.show();
  }

  private show() {
    if (!this.material) return;
    this.material.paintLayer1Texture = this.colors.map;
    this.material.paintLayer2Texture = this.prints.map;
  }
}

const newest = ({ isFresh, shown, page }: Layer) => (isFresh ? shown : page);
