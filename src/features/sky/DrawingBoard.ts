import { Vector4, type PointData } from '../../engine/nodes.ts';
import { RenderTexture } from '../../engine/RenderTexture.ts';
import { Script } from '../../engine/Script.ts';
import { glitter } from '../../render/materials/glitter.ts';
import { PaintBrush } from '../../render/paint/PaintBrush.ts';
import { PaintCavas } from '../../render/paint/PaintCavas.ts';
import { paintPictures } from '../../ui/scene/paintPictures.ts';
import type { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { onStroke } from '../../uikit/touch.ts';
import type { UiNode } from '../../uikit/UiNode.ts';
import { TracedShape } from './TracedShape.ts';

export const BRUSH = 'res/brush.png';

/** What is in the pots: red, green and blue. */
export const PAINTS = {
  Red: [255, 72, 72],
  Yellow: [255, 163, 81],
  Gold: [255, 234, 54],
  Green: [24, 232, 122],
  Blue: [60, 211, 255],
  Purple: [187, 68, 255],
  Pink: [255, 70, 183],
};
export type Paint = keyof typeof PAINTS;

/** Pixels of a stamp, and from one to the next. */
const BROAD = { size: 52, step: 5 };
const FINE = { size: 20, step: 1 };

/** On the picture of a shape, a finger that slips no farther than so many pixels leaves a dot. */
const DOT = 6;

/** What the player draws at a time. */
interface Drawing {
  /** Where the finger was on the picture of the shape. */
  readonly points: PointData[];
  /** As soon as its picture has been read. */
  shape?: TracedShape;
}

interface Place {
  /** The area in which a finger draws. */
  arena: UiNode;
  /** Shows what there is to trace. */
  model: Loader;
  /** With the fine brush a drawing takes several strokes. */
  isFine: boolean;
  /** The finger has been lifted. */
  onStroke(): void;
}

/**
 * A sheet of its node's size, on which a finger paints in colours, each over the ones before. The line
 * follows it without a gap, and is painted once a frame, however often the finger has moved.
 */
export class DrawingBoard extends Script<UiNode> {
  /** A finger may draw. */
  isOpen = false;
  private paint: Paint = 'Red';
  /** What was painted in earlier colours, and that with the present one over it. */
  private page!: PaintCavas;
  private shown!: PaintCavas;
  /** Where the present colour is. */
  private mask!: PaintCavas;
  private readonly brush = new PaintBrush();
  private readonly colours = new Map<Paint, ReturnType<typeof glitter>>();
  private readonly picture = new Picture();
  /** The same once more, as light. */
  private readonly shine = new Picture();
  private drawing: Drawing = { points: [] };
  private last?: PointData;
  /** Where the brush has to go in this frame. */
  private fresh: PointData[] = [];
  private hasPaint = false;

  constructor(private readonly place: Place) {
    super();
  }

  override awake() {
    const { node, brush, picture, shine, place } = this;
    const take = () => PaintCavas.createCavas(node.width, node.height);
    [this.page, this.shown, this.mask] = [take(), take(), take()];
    const { size } = this.kind;
    brush.setbrush('round', BRUSH, size, size);
    for (const layer of [picture, shine]) {
      layer.resize(node.width, node.height);
      layer.centerAt(node.width / 2, node.height / 2);
      node.addChild(layer);
    }
    shine.blendMode = 'add';
    this.clear();
    onStroke(place.arena, {
      begin: () => (this.last = undefined),
      follow: (points) => this.isOpen && points.forEach((point) => this.draw(point)),
      end: () => this.isOpen && this.lift(),
    });
  }

  /** A clean sheet, on which one traces this shape. */
  offer(shape: { showIcon: string; shapeIcon: string }) {
    this.clear();
    this.place.model.src = shape.showIcon;
    const drawing = (this.drawing = { points: [] } as Drawing);
    void readShape(shape.shapeIcon, this.place.model).then((read) => (drawing.shape = read));
  }

  /** The drawing is finished: nothing can be added, and it can shine. */
  take() {
    this.update();
    this.isOpen = false;
    this.shine.texture = this.shown.texture;
  }

  /** How brightly the drawing shines, from 0 to 1. */
  get light() {
    return this.shine.alpha;
  }
  set light(light: number) {
    this.shine.alpha = light;
    this.shine.visible = light > 0;
  }

  /** The player has drawn the shape well enough. */
  get isGood() {
    const { shape, points } = this.drawing;
    return shape?.isTracedBy(points) ?? false;
  }

  get colour() {
    return this.paint;
  }
  set colour(paint: Paint) {
    this.update();
    this.paint = paint;
    if (!this.hasPaint) return;
    // What the player sees becomes the page for the next colour.
    [this.page, this.shown] = [this.shown, this.page];
    this.hasPaint = false;
    this.brush.reset(this.mask);
  }

  clear() {
    const { brush, page, shown, mask, picture } = this;
    for (const canvas of [page, shown, mask]) brush.reset(canvas);
    picture.texture = shown.texture;
    this.light = 0;
    this.fresh = [];
    this.last = undefined;
    this.hasPaint = false;
  }

  override update() {
    const { brush, fresh, mask, page, shown, picture } = this;
    if (!fresh.length) return;
    brush.paintCavas = mask;
    brush.drawUvs(fresh);
    brush.paintCavas = shown;
    fresh.length = 0;
    const paintTexture = this.pot;
    const { width, height } = paintTexture.image;
    const paintTilingOffset = new Vector4(shown.width / width, shown.height / height, 0, 0);
    brush.compose({ pageBase: page.map, paintMask: mask.map, paintTexture, paintTilingOffset });
    picture.texture = shown.texture;
    this.hasPaint = true;
  }

  override destroy() {
    for (const canvas of [this.page, this.shown, this.mask]) PaintCavas.recoverCavas(canvas);
    for (const colour of this.colours.values()) colour.dispose();
    this.brush.destroy();
  }

  private get kind() {
    return this.place.isFine ? FINE : BROAD;
  }

  /** The paint of the present colour. */
  private get pot() {
    const known = this.colours.get(this.paint);
    if (known) return known;
    const made = glitter(PAINTS[this.paint]);
    this.colours.set(this.paint, made);
    return made;
  }

  /** A finger that has only touched the board has drawn nothing yet. With the fine brush dots belong to it. */
  private lift() {
    const { drawing, place } = this;
    if (place.isFine || !isDot(drawing.points)) return place.onStroke();
    drawing.points.length = 0;
    this.clear();
  }

  /** From the last point on, in small steps. */
  private draw(point: PointData) {
    const { last = point } = this;
    const way = { x: point.x - last.x, y: point.y - last.y };
    const steps = Math.max(1, Math.ceil(Math.hypot(way.x, way.y) / this.kind.step));
    for (let step = 1; step <= steps; step++) {
      const part = step / steps;
      this.stamp({ x: last.x + way.x * part, y: last.y + way.y * part });
    }
    this.last = point;
  }

  private stamp(point: PointData) {
    const { node, place, drawing, fresh } = this;
    const { x, y } = node.toLocal(point);
    fresh.push({ x: x / node.width, y: y / node.height });
    drawing.points.push(place.model.toLocal(point));
  }
}

function isDot([start, ...others]: PointData[]) {
  return others.every(({ x, y }) => Math.hypot(x - start.x, y - start.y) < DOT);
}

async function readShape(name: string, { width, height }: UiNode) {
  const surface = new RenderTexture(width, height);
  await paintPictures(surface, [name]);
  const shape = new TracedShape(width, height, surface.read());
  surface.destroy();
  return shape;
}
