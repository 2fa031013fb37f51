import { db } from '../../core/db.ts';
import { Mathf } from '../../core/Mathf.ts';
import type { Effect } from '../../engine/effects/Effect.ts';
import type { PointData } from '../../engine/nodes.ts';
import type { SceneView } from '../../engine/SceneView.ts';
import { Script } from '../../engine/Script.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { Stage } from '../../engine/Stage.ts';
import { playEffect } from '../../render/playEffect.ts';
import { UVPickerByMesh } from '../../render/paint/UVPickerByMesh.ts';
import { onStroke } from '../../uikit/touch.ts';
import type { UiNode } from '../../uikit/UiNode.ts';
import type { DressStand } from './DressStand.ts';
import type { GarmentPaint } from './GarmentPaint.ts';
import { PaintTool } from './PaintTool.ts';

/** Brushes of the spray gun: the picture, and metres from its middle to its edge. */
export const BRUSHES = {
  soft: ['res/paint/paint_brush/brush01.png', 0.085],
  hard: ['res/paint/paint_brush/brush02.png', 0.055],
} as const;
/** The same metres for the roller. */
const ROLLER = 0.065;
/** The colour of the roller below its print. */
const SLEEVE = [255, 201, 224];
const WHITE = [255, 255, 255];

/** Pixels of the stage from one dab of paint to the next. */
const STEP = 16;
/** Degrees a second that the stand turns while the player paints at the edge of the screen. */
const SPIN = 480;
/** Metres by which the stand gives way to a finger that is far up or down, and how quickly. */
const [RISE, PACE] = [0.1, 6];
/** For a tip that points past the garment: metres from the middle of the stand to where its front would be. */
const FRONT = 0.06;
/** Pixels of the stage in which the pattern runs once round the roller. */
const ROUND = 400;

interface Workshop {
  readonly scene3DBack: SceneView;
  readonly stand: DressStand;
  readonly paint: GarmentPaint;
  /** The player has begun to paint. */
  onPaint(): void;
}

/** Takes a tool wherever the finger goes that has seized its handle, and paints where its tip points. */
export class Painter extends Script<UiNode> {
  private tool?: PaintTool;
  private kind?: 'color' | 'print';
  private spray?: Effect;
  private tint?: string;
  private isPainting = false;
  /** Where the finger has been since the last frame. */
  private fresh: PointData[] = [];
  private finger: PointData = { x: 0, y: 0 };
  /** Where the last dab is, and how far it is from the eye. */
  private last?: PointData & { far: number };
  /** The player touches the cloth itself, and the tip is below her finger. Otherwise she holds the tool. */
  private isOnCloth = false;

  constructor(private readonly workshop: Workshop) {
    super();
  }

  override awake() {
    // A finger that has not left the handle yet paints nothing.
    let isUp = false;
    onStroke(this.node, {
      begin: () => {
        isUp = false;
        this.begin();
      },
      follow: (places) => {
        isUp ||= places.some((place) => !this.isOnHandle(place));
        if (isUp) this.follow(places);
      },
      end: () => this.stop(),
    });
  }

  /** A finger on the cloth itself paints there. False if it is beside it, or if there is no tool yet. */
  beginAt(place: PointData) {
    if (!this.tool || this.meetCloth(place) === undefined) return false;
    this.begin(true);
    return true;
  }

  follow(places: PointData[]) {
    if (this.isPainting) this.fresh.push(...places);
  }

  /** Lays the tool back. */
  stop() {
    if (!this.isPainting) return;
    this.paintOn();
    this.isPainting = false;
    this.spray?.stop();
    this.tool?.rest(this.node.localToGlobal());
  }

  /** The spray gun with this colour, or the roller with this print. */
  take(kind: 'color' | 'print', id: number) {
    this.stop();
    this.kind = kind;
    if (kind === 'color') this.takeColor(id);
    else this.takePrint(id);
  }

  /** The same tool, which takes paint off again. */
  wipe(kind: 'color' | 'print') {
    this.stop();
    this.kind = kind;
    this.workshop.paint.wipe(kind);
    if (kind === 'color') return this.fill(WHITE);
    this.workshop.paint.useBrush(BRUSHES.hard[0], ROLLER);
    this.cover(WHITE);
  }

  useBrush(name: keyof typeof BRUSHES) {
    const [picture, reach] = BRUSHES[name];
    this.workshop.paint.useBrush(picture, reach);
  }

  putAway() {
    this.stop();
    this.endSpray();
    void this.tool?.putAway();
    this.tool = undefined;
  }

  /** The workshop closes. */
  override destroy() {
    this.isPainting = false;
    this.endSpray();
    this.tool?.destroy();
  }

  override update(seconds: number) {
    if (!this.isPainting) return;
    this.paintOn();
    const { finger, last } = this;
    // Cloth that is touched stays where it is.
    if (!last || this.isOnCloth) return;
    const { stand } = this.workshop;
    const side = 1 - (2 * last.x) / Stage.width;
    stand.angles.y += SPIN * side * Math.abs(side) * seconds;
    const high = Mathf.clamp((Stage.height * 0.4 - finger.y) / 200, -1, 1);
    stand.position.y += (-RISE * high - stand.position.y) * Math.min(1, PACE * seconds);
  }

  private isOnHandle(place: PointData) {
    const { x, y } = this.node.toLocal(place, Stage.root);
    return x > 0 && y > 0 && x < this.node.width && y < this.node.height;
  }

  private begin(isOnCloth = false) {
    this.fresh = [];
    this.isPainting = this.tool !== undefined;
    this.last = undefined;
    this.isOnCloth = isOnCloth;
    if (!this.isPainting) return;
    this.workshop.onPaint();
    if (this.kind === 'color') this.beginSpray();
  }

  private takeColor(id: number) {
    const row = db.get_paint_color_db(id);
    if (!row) return;
    const { paint: image, tillingOffset: tiling, color } = row;
    this.workshop.paint.take({ kind: 'color', image, tiling, color });
    this.fill(color);
  }

  /** The bottle of the spray gun. */
  private fill(color: readonly number[]) {
    const [r, g, b] = color;
    this.tint = `#${((r << 16) | (g << 8) | b).toString(16).padStart(6, '0')}`;
    this.hold('penguan').dye('pt_c', color);
  }

  private takePrint(id: number) {
    const row = db.get_paint_print_db(id);
    if (!row) return;
    const { paint: image, tillingOffset2: tiling, brush } = row;
    const hasMotifs = row.hasMotifs === 1;
    this.workshop.paint.take({ kind: 'print', image, tiling, hasMotifs });
    this.workshop.paint.useBrush(brush, ROLLER);
    this.cover(SLEEVE, image);
  }

  /** The sleeve of the roller. */
  private cover(color: readonly number[], print?: string) {
    const tool = this.hold('guntong');
    tool.dye('sz_st', color);
    tool.show('sz_st', print);
  }

  private hold(modelId: 'penguan' | 'guntong') {
    if (this.tool) return this.tool;
    const tool = (this.tool = new PaintTool(this.workshop.scene3DBack, modelId));
    const { x, y } = this.node.localToGlobal();
    tool.holdAt({ x: x + 200, y });
    tool.rest({ x, y });
    return tool;
  }

  /** Paint flies out of the tip, away from the player. */
  private beginSpray() {
    this.endSpray();
    if (!this.tool) return;
    this.spray = playEffect(this.tool.tip, 'e_penwu');
    this.spray.angles.y = 180;
    this.spray.tint(this.tint);
  }

  /** The tool goes back to the pool without it. */
  private endSpray() {
    if (this.spray) Scripts.end(this.spray);
    this.spray = undefined;
  }

  /** Paints all the way since the last frame, without a gap. */
  private paintOn() {
    const { tool, workshop, kind, finger: before, fresh, last } = this;
    if (!tool || !(last || fresh.length)) return;
    const places = fresh.length ? fresh : [before];
    this.fresh = [];
    const finger = (this.finger = places[places.length - 1]);
    if (kind === 'print' && last) tool.roll((finger.y - before.y) / ROUND);
    if (this.isOnCloth) tool.pointAt(finger);
    else tool.holdAt(finger);
    const { x, y } = this.isOnCloth ? finger : tool.aim;
    const way = places.map((place) => ({ x: place.x + x - finger.x, y: place.y + y - finger.y }));
    workshop.paint.touch(this.dabsAlong(way), workshop.scene3DBack.camera);
  }

  private dabsAlong(way: PointData[]) {
    const view = this.workshop.scene3DBack;
    const end = way[way.length - 1];
    const far = this.farAt(end);
    const start = this.last?.far ?? far;
    let from: PointData = this.last ?? way[0];
    const dabs = way.flatMap((to, i) => {
      const { x, y } = from;
      const steps = Math.max(1, Math.ceil(Math.hypot(to.x - x, to.y - y) / STEP));
      from = to;
      return Array.from({ length: steps }, (_, step) => {
        const part = (step + 1) / steps;
        const { origin, direction } = view.aim({
          x: Mathf.lerp(x, to.x, part),
          y: Mathf.lerp(y, to.y, part),
        });
        return origin
          .clone()
          .addScaledVector(direction, Mathf.lerp(start, far, (i + part) / way.length));
      });
    });
    this.last = { ...end, far };
    return dabs;
  }

  /** How far the cloth is from the eye there, or would be if it went on. */
  private farAt(place: PointData) {
    const { origin, direction } = this.workshop.scene3DBack.aim(place);
    return this.meetCloth(place) ?? (FRONT - origin.z) / direction.z;
  }

  private meetCloth(place: PointData) {
    const { scene3DBack, stand } = this.workshop;
    return UVPickerByMesh.pick(scene3DBack.aim(place), stand.cloth).dis;
  }
}
