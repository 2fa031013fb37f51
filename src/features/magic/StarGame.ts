import { Tweens } from '../../core/Tweens.ts';
import { Sound } from '../../engine/Sound.ts';
import { Vector3, type Object3D, type PointData } from '../../engine/nodes.ts';
import { Scripts } from '../../engine/Scripts.ts';
import type { Master } from '../../people/heroine/Master.ts';
import type { Sky } from '../../people/place/Sky.ts';
import type { EffectName } from '../../../content/effects/index.ts';
import type { View } from '../../ui/scene/CameraFollow.ts';
import { effects } from '../../ui/scene/effects.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import type { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { UiHelper, type TouchState } from '../../ui/UiHelper.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { gather } from './gather.ts';
import { ReachingArm } from './ReachingArm.ts';
import { StarFigure } from './StarFigure.ts';

export const BALL = 'e_zhanbuqiu';
/** The stars are as far from the camera as the ball. */
const BALL_PLACE = new Vector3(0, 8, 0.4);
const GATHERING = 'hd_shifa_hd_shifa04';
const SPARKS = 'e_lianxing_xiaobao';
/** How the camera sees the figure rise. */
const SPELL: View = { distance: 3.9, offset: [0, 8.75, 0] };

/** How high each next star sounds over the first, in half tones. They fit all music of the game. */
const NOTES = [0, 2, 4, 7, 9, 12, 14, 16, 19, 21, 24, 26, 28];
/** So many stars draw bands behind them when they fly. */
const TRAILS = 5;
/** A stroke through fewer stars was only a tap. */
const STROKE = 2;
/** Seconds between two hints. */
const PATIENCE = 4;

interface Ends {
  /** The player has lifted the finger, or has linked all stars. */
  onStroke(isComplete: boolean): void;
  /** The stars have arrived in the ball. */
  onCaught(isComplete: boolean): void;
}

/** Figures of stars, which the player links with one stroke and the heroine charms into a crystal ball. */
export class StarGame {
  private readonly ball?: Object3D;
  /** What carries the trail of the finger. */
  private readonly finger = new UiNode();
  private arm?: ReachingArm;
  private figure?: StarFigure;
  private isDrawing = false;

  constructor(
    private readonly screen: PanelBase3D,
    private readonly sky: Sky,
    private readonly heroine: Master,
    private readonly ends: Ends,
  ) {
    screen.resNode.addChild(this.finger);
    this.ball = screen.linkModelAtBack(BALL);
    this.ball?.position.copy(BALL_PLACE);
    if (this.ball) this.ball.active = false;
  }

  /** The heroine's hand follows a finger on this area. */
  begin(area: UiNode) {
    this.arm = Scripts.add(this.heroine, new ReachingArm());
    if (this.ball) this.ball.active = true;
    UiHelper.registerTouchEvent(area, (touch) => this.onTouch(touch));
  }

  /** A new figure, with stars at these points of the stage. */
  show(points: PointData[]) {
    this.clear();
    const { place } = this.sky;
    const stars = points.map((point) => this.skyPoint(point));
    this.figure = new StarFigure(place, stars);
    place.scene.add(this.figure);
    this.screen.schedule(PATIENCE, this.hint);
  }

  clear() {
    this.figure?.destroy();
    this.figure = undefined;
  }

  /** Where on the stage the stars are that wait for a finger. */
  get stars(): PointData[] {
    const { place } = this.sky;
    const stars = this.figure?.stars ?? [];
    return stars.map((star) => place.stagePoint(star.getWorldPosition(new Vector3())));
  }

  /** Sparks at the ball. */
  burst(effect: EffectName, size: number) {
    this.spark(effect, BALL_PLACE, size);
  }

  private spark(effect: EffectName, { x, y, z }: Vector3, size: number) {
    effects.play(effect, this.sky.place.scene, { x, y, z, size, seconds: 2 });
  }

  private hint = () => this.figure?.blink();

  /** Where a finger meets the sky in which the stars are. */
  private skyPoint(point: PointData) {
    const { origin, direction } = this.sky.place.aim(point);
    return origin.clone().addScaledVector(direction, (BALL_PLACE.z - origin.z) / direction.z);
  }

  private onTouch({ bBeigin, bMove, bEnd, bCancel, stageX: x, stageY: y }: TouchState) {
    const { figure, finger, screen } = this;
    if (!figure) return;
    if (bBeigin) {
      this.isDrawing = true;
      finger.position.copyFrom(screen.resNode.toLocal({ x, y }));
      screen.addEffect('e_lianxing_tuowei01', finger);
    }
    if (!this.isDrawing) return;
    if (bBeigin || bMove) this.draw({ x, y }, figure);
    if (!bEnd && !bCancel) return;
    if (figure.linked.length < STROKE) this.giveUp(figure);
    else this.endStroke(figure);
  }

  private draw(point: PointData, figure: StarFigure) {
    this.finger.position.copyFrom(this.screen.resNode.toLocal(point));
    const there = this.skyPoint(point);
    this.arm?.follow(there);
    const already = figure.linked.length;
    figure.touch(point, there).forEach((star, i) => {
      this.spark(SPARKS, star.getWorldPosition(new Vector3()), 0.4);
      void Sound.play('starNote', { rate: 2 ** ((NOTES[already + i] ?? 0) / 12) });
    });
    if (figure.isComplete) this.endStroke(figure);
  }

  /** The stars wait for the next stroke. */
  private giveUp(figure: StarFigure) {
    this.liftFinger();
    figure.forget();
  }

  private liftFinger() {
    this.isDrawing = false;
    this.screen.removeEffectByOwner(this.finger);
    this.arm?.letGo();
  }

  private endStroke(figure: StarFigure) {
    this.liftFinger();
    this.figure = undefined;
    figure.letGo();
    if (figure.isComplete) mgrSound.play('figureDone');
    this.ends.onStroke(figure.isComplete);
    this.castSpell(figure);
  }

  /** The figure shines, rises, and flies into the ball. */
  private castSpell(figure: StarFigure) {
    figure.glow();
    const size = (scale: number) => ({ scale: { x: scale, y: scale } });
    Tweens.tween<Object3D>(figure)
      .to(0.5, size(1.15))
      .to(0.5, size(1))
      .call(() => this.screen.cameraFollow.glideTo(SPELL))
      .to(1, { ...size(1.5), position: { y: figure.position.y + 0.6 } })
      .call(() => this.gather(figure))
      .start();
  }

  private gather(figure: StarFigure) {
    this.heroine.playAnimation(GATHERING);
    mgrSound.play('starTrail');
    let left = figure.stars.length;
    const trails = figure.stars
      .slice(0, TRAILS)
      .map((star) => effects.play('e_lianxing_tuowei02', star));
    gather(figure.stars, BALL_PLACE, (star) => {
      const trail = trails[figure.stars.indexOf(star)];
      if (trail) effects.end(trail);
      star.destroy();
      this.burst(SPARKS, 0.3);
      if (--left > 0) return;
      figure.destroy();
      this.ends.onCaught(figure.isComplete);
    });
  }
}
