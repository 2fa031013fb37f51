import { FSMObject } from '../../core/FSMObject.ts';
import { Mathf } from '../../core/Mathf.ts';
import { Timer } from '../../core/Timer.ts';
import { Tweens } from '../../core/Tweens.ts';
import type { PointData } from '../../engine/nodes.ts';
import { Stage } from '../../engine/Stage.ts';
import { Spine } from '../../render/Spine.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { UiNode } from '../../uikit/UiNode.ts';

const FIGURE = 'ui_orcs';
const SIZE = { width: 100, height: 200 };
/** Pixels a second. */
const SPEED = 200;
/** Beyond the left or the right edge of the screen, which is wider on a tablet. */
const OUTSIDE = 120;
/** Pixels from the fairy to the place that she waters. */
const REACH = 40;
/** The fairy at whom the lesson points first. She waits for the player. */
const FIRST = 'cheng';
/** Seconds for watering without a figure. */
const SHORTEST = 0.6;

/** One of the five small fairies who fly over the lake, and water it in their colours. */
export class NatalRoleFairy extends UiNode {
  static readonly STATE_IDLE = 1;
  static readonly STATE_FLY = 2;
  static readonly STATE_WATER = 3;
  static readonly STATE_OUT = 4;
  readonly figure?: Spine;
  /** What one sees of the fairy. */
  readonly body = new UiNode();
  /** Where she flies. */
  goal: PointData = { x: -OUTSIDE, y: 0 };
  private readonly fsm = new FSMObject();
  private hasCome = false;
  private whenWatered?: () => void;

  constructor(
    readonly colour: string,
    private readonly randomPoint: () => PointData,
    private readonly waterPoint: () => PointData,
    onTap: (fairy: NatalRoleFairy) => void,
    /** The fairy has come to where no button covers her. */
    private readonly onArrive: (fairy: NatalRoleFairy) => void,
  ) {
    super();
    this.resize(SIZE.width, SIZE.height);
    const { body } = this;
    const middle = SIZE.width / 2;
    body.resize(SIZE.width, SIZE.width);
    body.centerAt(middle, middle);
    this.addChild(body);
    this.figure = Spine.create(FIGURE);
    this.figure?.position.set(middle, middle);
    if (this.figure) body.addChild(this.figure);
    this.onClick(this, () => onTap(this));
    const { STATE_IDLE, STATE_FLY, STATE_WATER, STATE_OUT } = NatalRoleFairy;
    this.fsm.registerState(STATE_IDLE, () => this.inIdle());
    this.fsm.registerState(STATE_FLY, () => this.inFly());
    this.fsm.registerState(STATE_WATER, () => this.inWater());
    this.fsm.registerState(STATE_OUT, () => this.inOut());
    this.fsm.setNextState(STATE_IDLE);
    Timer.callLoopFrame(1, () => this.fsm.update(), this);
  }

  /** Calls back in the middle of it, when the water falls. */
  water(callback: () => void) {
    this.whenWatered = callback;
    this.fsm.setNextState(NatalRoleFairy.STATE_WATER);
  }

  isWatering() {
    return this.fsm.getNextState() === NatalRoleFairy.STATE_WATER;
  }

  flyOut() {
    this.fsm.setNextState(NatalRoleFairy.STATE_OUT);
  }

  private get waitsForPlayer() {
    return this.colour === FIRST && mgrGuide.isGuiding();
  }

  private inIdle() {
    if (!this.hasCome) {
      this.hasCome = true;
      this.position.copyFrom(this.outside);
    }
    this.play('idle');
    this.after(this.waitsForPlayer ? 0 : Mathf.random(0, 30) / 10, () =>
      this.fsm.setNextState(NatalRoleFairy.STATE_FLY),
    );
  }

  private inFly() {
    this.play('idle');
    this.flyTo(this.randomPoint(), () => {
      this.onArrive(this);
      if (!this.waitsForPlayer) this.fsm.setNextState(NatalRoleFairy.STATE_IDLE);
    });
  }

  private inWater() {
    this.play('idle');
    const { x, y } = this.waterPoint();
    this.flyTo({ x: x + (x > this.x ? -REACH : REACH), y }, () => {
      this.play('water', false);
      const seconds = this.figure?.skeleton?.lengthOf(`${this.colour}_water`) || SHORTEST;
      this.after(seconds / 2, () => this.whenWatered?.());
      this.after(seconds, () => {
        this.play('idle');
        this.flyTo(this.randomPoint(), () => this.fsm.setNextState(NatalRoleFairy.STATE_IDLE));
      });
    });
  }

  private inOut() {
    this.play('idle');
    this.flyTo(this.outside);
  }

  private get outside() {
    const x = Mathf.random(0, 1) ? Stage.width + OUTSIDE : -OUTSIDE;
    return { x: this.parent?.toLocal({ x, y: 0 }).x ?? x, y: this.randomPoint().y };
  }

  private play(clip: 'idle' | 'water', loop = true) {
    this.figure?.playAnimation(`${this.colour}_${clip}`, loop);
  }

  /** The fairy looks where she flies. */
  private flyTo({ x, y }: PointData, callback = () => {}) {
    this.goal = { x, y };
    this.scale.x = x > this.x ? 1 : -1;
    const seconds = Math.hypot(x - this.x, y - this.y) / SPEED;
    Tweens.tween<NatalRoleFairy>(this).to(seconds, { x, y }).start();
    this.after(seconds, callback);
  }

  /** Unless the fairy does something else by then. */
  private after(seconds: number, callback: () => void) {
    const state = this.fsm.getNextState();
    Timer.callLater(seconds, () => this.fsm.getNextState() === state && callback(), this);
  }
}
