import { Container } from 'pixi.js';
import { db } from '../core/db.ts';
import { Logger } from '../core/Logger.ts';
import { Timer } from '../core/Timer.ts';
import type { Figure } from '../engine/figures/Figure.ts';
import { loadFigure, makeFigure } from '../engine/figures/loadFigure.ts';
import { guard } from '../engine/guard.ts';

/** What it was told, for the case that its files are still under way. */
interface Wish {
  name: string;
  loop: boolean;
  endCallback?: () => void;
}

/** A figure in 2D by its id. It appears when its files are there, and does what it was told last. */
export class Spine extends Container {
  /** Knows its bones, and how long its clips last. */
  skeleton?: Figure;
  private wish?: Wish;
  private readonly hung: [bone: string, thing: Container][] = [];
  private speed = 1;
  private callbackTimer?: Timer;

  /** Nothing, if there is no such figure. */
  static create(spineId: string | number, loadedCallback?: () => void) {
    const row = db.get_spine_db(spineId);
    return row && new Spine(row.resPath, loadedCallback);
  }

  constructor(path: string, loadedCallback?: () => void) {
    super();
    const figure = makeFigure(path);
    if (figure) this.build(figure, loadedCallback);
    else void loadFigure(path).then((loaded) => this.build(loaded, loadedCallback));
  }

  /** From its beginning, also if it plays that very clip. The end is only told if it does not repeat. */
  playAnimation(name: string, loop = true, endCallback?: () => void, rate = 1) {
    this.clearEndCallback();
    this.wish = { name, loop, endCallback };
    this.playbackRate = rate;
    if (this.skeleton) this.play(this.skeleton, this.wish);
  }

  /** Lets anything follow a bone, such as a ticket in a hand. */
  hang(bone: string, thing: Container) {
    if (this.skeleton) this.skeleton.hang(bone, thing);
    else this.hung.push([bone, thing]);
  }

  clearEndCallback() {
    this.callbackTimer?.stop();
    if (this.wish) this.wish.endCallback = undefined;
  }

  set playbackRate(rate: number) {
    this.speed = rate;
    if (this.skeleton) this.skeleton.speed = rate;
  }

  setXY(x: number, y: number) {
    this.position.set(x, y);
  }

  private build(figure?: Figure, loadedCallback?: () => void) {
    if (!figure) return Logger.log('骨骼动画初始化 parse error');
    if (this.destroyed) return figure.destroy();
    this.skeleton = this.addChild(figure);
    figure.speed = this.speed;
    for (const [bone, thing] of this.hung.splice(0)) if (!thing.destroyed) figure.hang(bone, thing);
    if (this.wish) this.play(figure, this.wish);
    if (loadedCallback) guard(loadedCallback);
  }

  private play(figure: Figure, { name, loop, endCallback }: Wish) {
    figure.play(name, { loop, restart: true });
    if (loop || !endCallback) return;
    // Also for a figure that nobody sees, or its caller would wait for ever.
    const seconds = figure.lengthOf(name) / this.speed;
    this.callbackTimer = Timer.callLater(seconds, endCallback, this);
  }
}
