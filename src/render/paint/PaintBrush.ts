import { Sprite, Texture, type PointData } from 'pixi.js';
import { DataTexture } from 'three';
import { Mathf } from '../../core/Mathf.ts';
import { ResLoader } from '../../core/ResLoader.ts';
import { Timer } from '../../core/Timer.ts';
import { OffScreenRender, type DrawObject } from './OffScreenRender.ts';
import type { PaintCavas } from './PaintCavas.ts';
import { PaintMaterial } from '../materials/PaintMaterial.ts';

/** Pixels by which an unsteady hand misses. */
const JITTER = 2;
/** Seconds from one look of a living picture to the next. */
const PACE = 0.032;
/** So that a byte that was divided by 255 is the same again. */
const ROUNDING = 1e-6;

type Manner = Partial<
  Pick<PaintMaterial, 'paintTilingOffset' | 'isCloth' | 'hasMotifs' | 'isBare'>
>;

/** Stamps pictures on a canvas. Places on it go from 0 to 1, from its upper left corner. */
export class PaintBrush {
  /** Where it paints. */
  paintCavas?: PaintCavas;
  /** As large as its stamps. */
  curBrush?: Sprite;
  /** They cover a whole canvas: one leaves nothing there, the other one white paint. */
  readonly clearBrush = PaintBrush.createClearBrush();
  readonly whiteBrush = PaintBrush.createWhiteBrush();
  /** What `drawSetedObjects` draws. */
  private drawObjs: readonly DrawObject[] = [];
  private flowRate = 1;
  private wishes = 0;
  private readonly brushPools = new Map<string | number, Sprite>();
  private readonly offScreenRender = new OffScreenRender();
  /** Draws a living picture anew. */
  private redraw?: Timer;

  /** A texture for models, of one colour. Its parts go from 0 to 1. */
  static createPureColorTexture({ r, g, b, a }: { r: number; g: number; b: number; a: number }) {
    const color = [r, g, b, a].map((part) => Math.floor(part * 255 + ROUNDING));
    const texture = new DataTexture(new Uint8Array([color, color, color, color].flat()), 2, 2);
    texture.needsUpdate = true;
    return texture;
  }

  static createClearBrush(width = 2, height = 2) {
    return new Sprite({ texture: Texture.EMPTY, width, height });
  }
  static createWhiteBrush(width = 2, height = 2) {
    return new Sprite({ texture: Texture.WHITE, width, height });
  }

  /** Nothing is left on a canvas. What the renderer draws next takes the place of what is there. @public */
  static reset(canvas: PaintCavas, renderer: OffScreenRender) {
    renderer.enableRealTimeDraw();
    renderer.drawSprites([], canvas);
    canvas.forgetDrawing();
  }

  /** How strong its paint is, from 0 to 1. */
  get curFlowRate() {
    return this.flowRate;
  }
  set curFlowRate(rate: number) {
    this.flowRate = Mathf.clamp(rate, 0, 1);
  }
  /** @public */
  setCurBrushFlowRate(rate: number) {
    this.curFlowRate = rate;
  }

  /** Takes a brush by its id, as large as its picture unless you say otherwise, and calls back. */
  setbrush(
    id: string | number,
    image: string,
    width?: number,
    height?: number,
    onReady?: () => void,
  ) {
    const wish = ++this.wishes;
    const take = (brush: Sprite) => {
      brush.setSize(width ?? brush.texture.width, height ?? brush.texture.height);
      this.curBrush = brush;
      onReady?.();
    };
    const known = this.brushPools.get(id);
    if (known) return take(known);

    ResLoader.loadImage(image, (texture) => {
      // By then the painter may have taken another one.
      if (!texture || wish !== this.wishes) return;
      const brush = new Sprite({ texture, label: image });
      this.brushPools.set(id, brush);
      take(brush);
    });
  }

  /** @public */
  setBrushSprite(brush: Sprite) {
    this.wishes++;
    this.curBrush = brush;
  }

  /** @public */
  modifyCurBrushSize(width: number, height: number) {
    this.curBrush?.setSize(width, height);
  }

  /** @public */
  randomRotateBrush() {
    if (this.curBrush) this.curBrush.angle = Mathf.random(0, 360);
  }

  draw(uv: PointData, jitter = false) {
    this.stamp([uv], jitter ? JITTER : 0);
  }

  /** As many stamps as you like cost little more than one. */
  drawUvs(uvs: readonly PointData[]) {
    this.stamp(uvs);
  }

  /** Leaves a picture of the interface alone on the canvas, with its middle there. @public */
  drawCavas(uv: PointData, texture: Texture) {
    const sprite = new Sprite(texture);
    if (this.paintCavas) this.fill(this.paintCavas, sprite, uv);
    sprite.destroy();
  }

  /** The canvas becomes a page with paint on it, where the mask lets that through. */
  compose(shaderParam: Pick<PaintMaterial, 'pageBase' | 'paintMask' | 'paintTexture'> & Manner) {
    const { paintCavas: canvas, whiteBrush: sprite } = this;
    if (!canvas) return;
    const { width, height } = canvas;
    sprite.setSize(width, height);
    const place = { offsetX: width / 2, offsetY: height / 2 };
    this.setDrawObjs([{ sprite, ...place, shaderClass: PaintMaterial, shaderParam }]);
    this.drawSetedObjects();
  }

  setDrawObjs(objects: readonly DrawObject[]) {
    this.drawObjs = objects;
  }

  /** Draws them on the canvas, once. */
  drawSetedObjects() {
    this.offScreenRender.drawSprites(this.drawObjs, this.paintCavas);
  }

  /**
   * From now on the canvas is a living picture: it shows `setDrawObjs` as they are, and nothing else.
   * @public
   */
  enableRealTimeRender() {
    this.offScreenRender.enableRealTimeDraw();
    this.redraw ??= Timer.callLoop(PACE, () => this.update(), this);
  }

  /** From now on, paint adds up again. @public */
  disableRealTimerRender() {
    this.offScreenRender.enableIncrementDraw();
    this.redraw?.stop();
    this.redraw = undefined;
  }

  update() {
    if (this.redraw) this.drawSetedObjects();
  }

  /** Nothing is left on that canvas. */
  reset(canvas: PaintCavas) {
    this.fill(canvas, this.clearBrush);
    canvas.forgetDrawing();
  }

  resetWidthWhite(canvas: PaintCavas) {
    this.whiteBrush.setSize(canvas.width, canvas.height);
    this.fill(canvas, this.whiteBrush);
    canvas.forgetDrawing();
  }

  destroy() {
    this.wishes++;
    this.curBrush = undefined;
    this.redraw?.stop();
    for (const brush of this.brushPools.values()) brush.destroy();
    this.clearBrush.destroy();
    this.whiteBrush.destroy();
    this.offScreenRender.destroy();
  }

  private stamp(uvs: readonly PointData[], jitter = 0) {
    const { paintCavas: canvas, curBrush: sprite, flowRate } = this;
    if (!canvas || !sprite || !uvs.length) return;
    sprite.alpha = flowRate;
    const miss = () => (2 * Mathf.random() - 1) * jitter;
    const objects = uvs.map(({ x, y }) => {
      return { sprite, offsetX: x * canvas.width + miss(), offsetY: y * canvas.height + miss() };
    });
    this.offScreenRender.drawSprites(objects, canvas);
    for (const uv of uvs) canvas.updateDrawState(sprite, flowRate, uv);
  }

  private fill(canvas: PaintCavas, sprite: Sprite, { x, y }: PointData = { x: 0.5, y: 0.5 }) {
    const { offScreenRender } = this;
    offScreenRender.enableRealTimeDraw();
    offScreenRender.draw({ sprite, offsetX: x * canvas.width, offsetY: y * canvas.height }, canvas);
    if (!this.redraw) offScreenRender.enableIncrementDraw();
  }
}
