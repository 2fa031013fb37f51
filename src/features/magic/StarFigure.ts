import { Tweens } from '../../core/Tweens.ts';
import { Object3D, Vector3, type PointData } from '../../engine/nodes.ts';
import type { SceneView } from '../../engine/SceneView.ts';
import { Quad } from '../../render/Quad.ts';

const file = (name: string) => `res/magic_practice/${name}.png`;
const ASLEEP = file('flowerNormal');
const AWAKE = file('flowerSelected1');
const LIGHT = file('flowerSelected2');
const HINT = file('lineNormal');
const LINE = file('lineLink');
const LINE_LIGHT = file('linkEff');
export const STAR_PICTURES = [ASLEEP, AWAKE, LIGHT, HINT, LINE, LINE_LIGHT];

/** In metres: a star, the light under the finger, a line and a dotted hint. */
const SIZE = 0.12;
const TIP = 0.1;
const BAND = 0.045;
const DOTS = 0.02;
/** How strongly linked stars and lines shine, at rest. */
const SHINE = 0.11;
/** The same for those that wait to be linked. */
const WAITING = 0.3;
/** Pixels of the stage from a star to a finger that still finds it. */
const REACH = 34;
/** Pixels from one look for stars to the next, on the way of a quick finger. */
const STEP = 12;
/** Stars are drawn after the lines, and so above them. */
const STARS_QUEUE = 3001;

const place = new Vector3();

/** Stars in the sky, which one links with one stroke, in any order. */
export class StarFigure extends Object3D {
  readonly stars: Quad[];
  /** Numbers of stars, in the order in which they were linked. */
  readonly linked: number[] = [];
  private readonly hints: Quad[];
  private readonly lines: Quad[] = [];
  /** From the last star to the finger. */
  private thread?: Quad;
  /** A light under the finger. */
  private readonly tip = new Quad(LIGHT);
  private finger?: PointData;

  /** The points are places in the scene. */
  constructor(
    private readonly view: SceneView,
    points: Vector3[],
  ) {
    super();
    this.position.copy(middleOf(points));
    this.hints = points.map((point, i) => {
      const hint = this.addLine(new Quad(HINT));
      hint.span(this.inside(points.at(i - 1) ?? point), this.inside(point), DOTS);
      return hint;
    });
    this.stars = points.map((point, i) => this.addStar(point, i));
    this.tip.scale.setScalar(TIP);
    this.tip.material.renderQueue = STARS_QUEUE;
  }

  get isComplete() {
    return this.linked.length === this.stars.length;
  }

  /** Shows one way to link them. */
  blink() {
    for (const { material } of this.hints) {
      const blinking = Tweens.tween(material);
      for (const alpha of [1, 0, 1, 0]) blinking.to(0.5, { alpha });
      blinking.start();
    }
  }

  /** The finger has come here. Gives the stars that it has found on its way. */
  touch(finger: PointData, point: Vector3): Quad[] {
    this.hideHints();
    const from = this.finger ?? finger;
    this.finger = { x: finger.x, y: finger.y };
    const way = { x: finger.x - from.x, y: finger.y - from.y };
    const steps = Math.ceil(Math.hypot(way.x, way.y) / STEP) || 1;
    const found: Quad[] = [];
    for (let step = 1; step <= steps; step++) {
      const part = step / steps;
      const star = this.starAt({ x: from.x + way.x * part, y: from.y + way.y * part });
      if (star) found.push(this.link(star));
    }
    this.stretch(point);
    return found;
  }

  /** The finger has gone for good. */
  letGo() {
    this.hideHints();
    this.cutThread();
    this.tip.destroy();
  }

  /** The finger has gone, and no star is linked any more. */
  forget() {
    this.cutThread();
    this.finger = undefined;
    this.tip.removeFromParent();
    for (const i of this.linked.splice(0)) {
      const star = this.stars[i];
      star.picture = ASLEEP;
      Tweens.tween(star.material).to(0.3, { sharkIdentity: WAITING }).start();
    }
  }

  /** All shines up, and the lines fade away. */
  glow() {
    const shine = ({ material }: Quad) =>
      Tweens.tween(material).to(0.5, { sharkIdentity: 1 }).to(0.5, { sharkIdentity: SHINE });
    for (const star of this.stars) shine(star).start();
    for (const line of this.lines) shine(line).to(0.3, { alpha: 0 }).start();
  }

  private cutThread() {
    this.thread?.destroy();
    this.thread = undefined;
  }

  private addStar(point: Vector3, i: number) {
    const star = new Quad(ASLEEP, LIGHT);
    const { material } = star;
    star.position.copy(this.inside(point));
    star.scale.setScalar(SIZE);
    Object.assign(material, { alpha: 0, renderQueue: STARS_QUEUE });
    const delay = 0.1 * i;
    Tweens.tween(material)
      .delay(delay)
      .to(0.1, { alpha: 1 })
      .to(0.15, { sharkIdentity: 0.8 })
      .to(0.5, { sharkIdentity: WAITING })
      .start();
    pop(star, delay);
    this.add(star);
    return star;
  }

  private addLine(line: Quad) {
    line.material.alpha = 0;
    this.add(line);
    return line;
  }

  private inside(point: Vector3) {
    return point.clone().sub(this.position);
  }

  /** The nearest one that is not linked yet. */
  private starAt({ x, y }: PointData) {
    const distances = this.stars.map((star, i) => {
      if (this.linked.includes(i)) return Infinity;
      const seen = this.view.stagePoint(star.getWorldPosition(place));
      return Math.hypot(seen.x - x, seen.y - y);
    });
    const least = Math.min(...distances);
    return least < REACH ? this.stars[distances.indexOf(least)] : undefined;
  }

  private link(star: Quad) {
    const { stars, linked, lines, thread } = this;
    if (thread) {
      thread.span(stars[linked[linked.length - 1]].position, star.position, BAND);
      thread.material.alpha = 1;
      lines.push(thread);
    }
    linked.push(stars.indexOf(star));
    star.picture = AWAKE;
    star.material.sharkIdentity = 1;
    Tweens.tween(star.material).to(0.4, { sharkIdentity: SHINE }).start();
    pop(star);
    this.thread = this.isComplete ? undefined : this.addLine(new Quad(LINE, LINE_LIGHT));
    return star;
  }

  private stretch(point: Vector3) {
    const { thread, stars, linked, tip } = this;
    tip.position.copy(this.inside(point));
    if (!tip.parent) this.add(tip);
    if (!thread) return;
    thread.span(stars[linked[linked.length - 1]].position, tip.position, BAND);
    thread.material.alpha = 1;
  }

  private hideHints() {
    for (const hint of this.hints.splice(0)) hint.destroy();
  }
}

function pop(star: Quad, delay = 0) {
  const { scale } = star;
  const [large, small] = [1.5, 1].map((size) => ({ x: SIZE * size, y: SIZE * size }));
  Tweens.tween(scale).delay(delay).to(0.12, large).to(0.3, small, Tweens.OPTION.BACK_OUT).start();
}

function middleOf(points: Vector3[]) {
  const sum = points.reduce((all, point) => all.add(point), new Vector3());
  return sum.divideScalar(points.length || 1);
}
