import type { PointData, Sprite } from 'pixi.js';
import { Logger } from '../../core/Logger.ts';
import { RenderTexture } from '../../engine/RenderTexture.ts';
import { DrawnRegion } from './DrawnRegion.ts';
import type { PaintBrush } from './PaintBrush.ts';

/** Pixels of a cell. */
const CELL = 5;
/** So many stamps are remembered, one for each cell. */
const MEMORY = 101;

/** So many stamps may wait until the canvas is asked what they have painted. */
const WAITING = 4000;

interface Brush {
  url: string;
  flowRate: number;
  width: number;
  height: number;
}

/**
 * A canvas for brushes, which knows how much of it has been painted. Screens that paint take theirs from
 * a pool, clear them, and give them back.
 */
export class PaintCavas extends RenderTexture {
  private static readonly cavasPool: Record<string, PaintCavas[]> = {};
  private regions: DrawnRegion[];
  private readonly stamps = new Map<number, Brush>();
  private readonly fresh: (Brush & PointData)[] = [];

  static createCavas(width = 256, height = 256): PaintCavas {
    return this.poolOf(width, height).shift() ?? new PaintCavas(width, height);
  }

  /** @public */
  static createWhiteCavas(brush: PaintBrush, width = 256, height = 256): PaintCavas {
    const canvas = this.createCavas(width, height);
    brush.resetWidthWhite(canvas);
    return canvas;
  }

  static recoverCavas(canvas: PaintCavas) {
    const pool = this.poolOf(canvas.width, canvas.height);
    // Two owners would paint over each other.
    if (pool.includes(canvas)) return Logger.warn('a canvas came back twice');
    pool.push(canvas);
  }

  private static poolOf(width: number, height: number) {
    return (this.cavasPool[`${width}_${height}`] ??= []);
  }

  constructor(width: number, height: number) {
    super(width, height);
    this.regions = [new DrawnRegion({ left: 0, top: 0, right: width, bottom: height }, CELL)];
  }

  /** Measures some parts of it once more, each from one point of the picture to another. @public */
  initDrawState(parts: { startUv: PointData; endUv: PointData }[], size: number) {
    for (const { startUv, endUv } of parts) {
      const [left, right] = [startUv.x, endUv.x].map((u) => Math.floor(u * this.width));
      const [top, bottom] = [startUv.y, endUv.y].map((v) => Math.floor(v * this.height));
      this.regions.push(new DrawnRegion({ left, top, right, bottom }, size));
    }
  }

  /** From 0 to 1. @public */
  getDrawPersent() {
    this.settle();
    const count = this.regions.reduce((sum, region) => sum + region.count, 0);
    return this.regions.reduce((sum, { painted }) => sum + painted, 0) / count;
  }

  /** With what each cell was painted last, the newest stamp at the end. @public */
  getDrawHistory(): (Brush & { index: number })[] {
    this.settle();
    return [...this.stamps].map(([index, brush]) => ({ index, ...brush }));
  }

  /** Notes a stamp of a brush there. */
  updateDrawState({ label: url, width, height }: Sprite, flowRate: number, { x, y }: PointData) {
    this.fresh.push({ url, flowRate, width, height, x, y });
    if (this.fresh.length > WAITING) this.settle();
  }

  /** Another name for it. @public */
  updateState(...stamp: Parameters<PaintCavas['updateDrawState']>) {
    this.updateDrawState(...stamp);
  }

  /** Nobody has painted here yet. */
  forgetDrawing() {
    this.fresh.length = 0;
    this.stamps.clear();
    for (const region of this.regions) region.clear();
  }

  /** A quick finger leaves dozens of stamps in a frame. Then there is no time to look at all cells. */
  private settle() {
    for (const { x, y, ...brush } of this.fresh) {
      const [left, top] = [x * this.width - brush.width / 2, y * this.height - brush.height / 2];
      const box = { left, top, right: left + brush.width, bottom: top + brush.height };
      for (const region of this.regions) {
        for (const index of region.stamp(box, brush.flowRate)) {
          this.stamps.delete(index);
          this.stamps.set(index, brush);
        }
      }
    }
    this.fresh.length = 0;
    for (const index of this.stamps.keys()) {
      if (this.stamps.size <= MEMORY) break;
      this.stamps.delete(index);
    }
  }
}
