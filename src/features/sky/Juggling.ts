import type { Row } from '../../core/db.ts';
import { Mathf } from '../../core/Mathf.ts';
import { Timer } from '../../core/Timer.ts';
import { Script } from '../../engine/Script.ts';
import { Sound } from '../../engine/Sound.ts';
import { Vector3, type Object3D } from '../../engine/nodes.ts';
import type { RoleAvatar } from '../../people/heroine/RoleAvatar.ts';
import type { PlaceView } from '../../render/PlaceView.ts';
import { effects } from '../../ui/scene/effects.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { Quad } from '../../render/Quad.ts';
import { GOLD, TapRing } from './TapRing.ts';
import { Toss } from './Toss.ts';

export const LIGHT = 'res/brush.png';
export const READY = 'idle_yundong_idle_qiuqiu';
export const BOUNCE = 'qiuqiu_play_qq_play02';
export const FINISH = 'qiuqiu_play_qq_play01';
/** The first ball explains itself. */
export const LESSON = 1100;
/** Bounces that win. */
export const TARGET = 5;

/** Metres above the ground: the heroine's hands, her hands for the last ball, and where a ball is lost. */
const HANDS = 0.8;
const HIGH = 1.6;
const LOST = 0.3;
/** Metres to the side: the heroine takes the ball now with one hand and now with the other. */
const ASIDE = 0.09;
/** Where a lost ball rolls. */
const AWAY = new Vector3(-3, HANDS, 0);
/** So many metres before the eye of the player the last ball bursts. */
const BEFORE_EYES = 2;

/** Seconds that the first toss takes. */
const FIRST = 1;
/** So many seconds before the ball lands the heroine begins to move, for a bounce and for the last one. */
const REACH = 0.1;
const SWING = 0.6;
/** The ring appears so many seconds before a tap counts. */
const AHEAD = 0.4;
/** The most that may pass between two frames. */
const HITCH = 0.1;

/** Metres across the light behind the ball. */
const HALO = 0.62;

/** How high each next bounce sounds over the first, in half tones. */
const NOTES = [0, 2, 4, 7, 9];
/** The most that a ball spins, in radians a second. */
const SPIN = 6;

interface Listener {
  /** The player has something else to answer: the ball stays in the air. */
  isAsked(): boolean;
  /** The ring has closed: now! */
  onRing(): void;
  /** There has been one more bounce, or the ball is lost. */
  onCount(bounces: number): void;
  /** The ball has burst before the player's eyes, or flown away. */
  onEnd(isWon: boolean): void;
}

/**
 * A ball that the heroine keeps in the air, as long as the player taps before it lands. It follows the
 * seconds, not the frames, so it flies alike on all phones.
 */
export class Juggling extends Script<PlaceView> {
  /** Bounces of this ball. */
  count = 0;
  readonly ring = new TapRing();
  /** Behind the ball, while a tap counts. */
  private readonly halo = new Quad(LIGHT);
  private ball?: Object3D;
  private toss?: Toss;
  /** What happens to the ball in each frame. It is told the seconds until the ball lands. */
  private rule = (_left: number) => {};
  private time = 0;
  private isHit = false;
  private isMoving = false;
  private readonly spin = new Vector3();

  constructor(
    private readonly heroine: RoleAvatar,
    private readonly rules: Row<'ball_config_db'>,
    private readonly listener: Listener,
  ) {
    super();
  }

  override awake() {
    const { ring, halo, node } = this;
    ring.position.set(0, HANDS, 0.2);
    Object.assign(halo.material, { albedoColor: GOLD, albedoIdentity: 1, alpha: 0 });
    halo.scale.setScalar(HALO);
    node.scene.add(ring, halo);
  }

  /** A new ball comes flying to her. */
  begin(ball: Object3D) {
    this.ball = ball;
    this.count = 0;
    this.throw(ball.position, new Vector3(0, HANDS, ball.position.z / 2), this.play, FIRST);
  }

  get isPlaying() {
    return this.toss !== undefined;
  }

  /** Whether a tap counts at this very moment, also between two frames. */
  get canHit() {
    const { toss, rule, isHit, isLesson, ring, rules } = this;
    if (!toss || isHit || rule !== this.play) return false;
    if (isLesson && ring.isClosed) return true;
    const since = Math.min(HITCH, Math.max(0, Timer.now - Timer.time));
    const left = toss.seconds - this.time - since;
    return left > 0 && left < rules.canOperateTime;
  }

  /** In the lesson the ball slows down with the ring, stops in the air, and waits for the player. */
  private get isLesson() {
    return mgrGuide.isGuiding() && mgrGuide.curExecutingGuideId === LESSON;
  }

  /** She will hit the ball when it lands. */
  hit() {
    this.isHit = true;
    this.ring.burst();
  }

  override update(seconds: number) {
    const { toss, ball, spin, ring, isLesson, isHit } = this;
    if (!toss || !ball || this.listener.isAsked()) return;
    if (ring.close(seconds)) this.listener.onRing();
    const pace = isLesson && !isHit ? 1 - ring.part : 1;
    this.time += seconds * pace;
    toss.at(this.time, ball.position);
    ball.rotation.x += spin.x * seconds * pace;
    ball.rotation.y += spin.y * seconds * pace;
    this.halo.material.alpha = this.canHit ? 0.6 : 0;
    this.halo.position.copy(ball.position).setZ(ball.position.z - HALO / 4);
    this.rule(toss.seconds - this.time);
  }

  /** The player has to tap before it lands. */
  private readonly play = (left: number) => {
    const { ring, isHit, ball, listener } = this;
    if (left < this.rules.canOperateTime + AHEAD && !isHit) ring.appear();
    if (left < REACH && isHit) this.move(BOUNCE);
    if (left > 0) return;
    if (isHit) return this.bounce();
    ring.hide();
    if (!ball || ball.position.y > LOST) return;

    mgrSound.play('miss');
    mgrSound.play('girlSad');
    this.throw(ball.position, AWAY, this.leave);
    listener.onCount(this.count);
  };

  /** Puts the ball where it came down, and gives the seconds that have passed since then. */
  private land({ position }: Object3D) {
    this.toss?.at(this.toss.seconds, position);
    return this.time - (this.toss?.seconds ?? 0);
  }

  private bounce() {
    const { ball, count, node } = this;
    if (!ball) return;
    const late = this.land(ball);
    this.count++;
    mgrSound.play('bounce');
    const { x, y, z } = ball.position;
    effects.play('e_ball_star_blue', node.scene, { x, y, z, seconds: 2 });
    const side = ASIDE * Mathf.randomPlusOrMinus();
    if (this.count < TARGET) {
      void Sound.play('hup', { rate: 2 ** (NOTES[count] / 12) });
      this.throw(ball.position, new Vector3(side, HANDS, 0), this.play);
    } else {
      mgrSound.play('girlHappy');
      this.throw(ball.position, new Vector3(side, HIGH, 0), this.finish);
    }
    this.time = late;
    this.listener.onCount(this.count);
  }

  /** It comes from high above, and she sends it to the player. */
  private readonly finish = (left: number) => {
    if (left < SWING) this.move(FINISH);
    if (left > 0 || !this.ball) return;
    const eye = this.node.camera.getWorldPosition(new Vector3());
    this.throw(this.ball.position, eye.setZ(eye.z - BEFORE_EYES), this.arrive);
  };

  private readonly arrive = (left: number) => {
    if (left > 0 || !this.ball) return;
    const { x, y, z } = this.ball.position;
    effects.play('e_lianxing_dabao', this.node.scene, { x, y, z, size: 0.5, seconds: 2 });
    this.end(true);
  };

  private readonly leave = (left: number) => {
    if (left <= 0) this.end(false);
  };

  private end(isWon: boolean) {
    if (this.ball) this.ball.active = false;
    this.toss = undefined;
    this.listener.onEnd(isWon);
  }

  private throw(from: Vector3, to: Vector3, rule: (left: number) => void, seconds?: number) {
    const { g, minTime, maxTime } = this.rules;
    const lasts = seconds ?? minTime + Mathf.random() * (maxTime - minTime);
    this.toss = new Toss(from.clone(), to, lasts, g);
    this.time = 0;
    this.rule = rule;
    this.isHit = this.isMoving = false;
    this.spin.set(Mathf.random() * SPIN, Mathf.random() * SPIN, 0);
    this.ring.hide();
    if (!seconds) mgrSound.play('toss');
  }

  private move(animId: string) {
    if (this.isMoving) return;
    this.isMoving = true;
    const { heroine } = this;
    const getReady = () => heroine.playAnimation(READY);
    heroine.playAnimation(animId, { onEnd: getReady, backToIdle: false });
  }
}
