import { FileRecord } from '../core/FileRecord.ts';
import { isNodeVaild } from '../core/isNodeVaild.ts';
import { Timer } from '../core/Timer.ts';
import { Clock } from '../engine/Clock.ts';
import { tell } from '../engine/guard.ts';
import type { Container } from '../engine/nodes.ts';
import { Timers } from '../engine/Timers.ts';
import { Director } from './Director.ts';
import { panelNamed, type Panels } from './Panels.ts';
import { UiHelper } from './UiHelper.ts';

export type Answer<Given> = (given: Given) => void;
type Begin<Answer> = (done: (answer?: Answer) => void) => void;

/** A cut-scene that is ready to play. */
interface Film {
  readonly endTime: number;
  play(): void;
  once(event: 'STOPPED', hear: () => void): unknown;
}

/** How much longer a cut-scene may take than it should: in few frames a second it goes slowly. */
const SLOW = 3;
const LATE = 2;

/** Names of the stories that the player has seen to their end, from her save record. */
const seen = () => FileRecord.getData<string[]>('Story') ?? [];
/** What comes after a step never happens once the story has ended. */
const never = () => new Promise<never>(() => {});

/**
 * Something that goes on by itself, step after step: a ceremony, a lesson, a song. Each step is over when
 * something has happened, and after so many seconds in any case, so nothing that is missing can stop the
 * story. And nothing follows once its owner has gone.
 *
 * ```ts
 * const story = new Story(this);
 * await story.tell(async () => {
 *   await story.until(8, (done) => heroine.registerAllLoadEndCallback(done));
 *   await story.until(4, (done) => fairy.act('spirit_idle_idle02', 0.1, done));
 *   Timer.callLater(2, () => mgrSound.play('hello'), story);
 *   await cutScene.play(story);
 * });
 * this.close();
 * ```
 *
 * One story is told once. An actor who begins another line ends the last one: `this.line?.end()`.
 */
export class Story {
  private isOver = false;
  private name?: string;
  /** What ends steps that take too long. */
  private readonly timers = new Set<Timer>();
  private leave = () => {};

  constructor(private owner: unknown) {}

  /** Nothing more will happen in it: timers may have a story as their owner. */
  get destroyed() {
    return this.isOver || !isNodeVaild(this.owner);
  }

  /**
   * What comes after this call is the way on. It follows when all has been told, when a step has failed
   * or when the player has skipped the rest; not if the story has been ended.
   */
  async tell(steps: () => Promise<void>) {
    await new Promise<void>((done) => {
      this.leave = () => {
        this.isOver = true;
        done();
      };
      void steps().catch(tell).then(this.leave);
    });
    if (!isNodeVaild(this.owner)) await never();
    const { name } = this;
    if (name && !seen().includes(name)) FileRecord.setData('Story', [...seen(), name]);
  }

  /**
   * One step. It gives what `done` was told, or nothing if it took too long. Only the player herself may
   * take for ever: `until(Infinity, …)`.
   */
  async until<Answer = void>(seconds: number, begin: Begin<Answer> = () => {}) {
    if (this.destroyed) await never();
    const start = Clock.now;
    let timer: Timer | undefined;
    const answer = await new Promise<Answer | undefined>((done) => {
      if (seconds < Infinity) {
        timer = Timer.callLater(seconds, () => done(undefined), this);
        this.timers.add(timer);
      }
      const finish = (given?: Answer) => {
        timer?.stop();
        // A round of things that are all missing would never let the frame end.
        if (Clock.now > start) done(given);
        else Timers.afterFrames(1, () => done(given));
      };
      try {
        begin(finish);
      } catch (error) {
        tell(error);
        finish();
      }
    });
    if (timer) this.timers.delete(timer);
    // It may have ended in the same frame, before anybody hears of the step.
    if (this.destroyed) await never();
    return answer;
  }

  wait(seconds: number) {
    return this.until(seconds);
  }

  /** A step that is over when a promise is kept. */
  see(act: Promise<unknown>, seconds: number) {
    return this.until(seconds, (done) => void act.then(() => done()));
  }

  /**
   * Opens a dialog, and gives what the player answers. It gives nothing if the dialog ends in any other way.
   *
   *     await story.ask('PanelSeedDialog', (fSow: Answer<number>) => ({ fSow }))
   */
  ask<Given, Screen extends keyof Panels>(
    screen: Screen,
    tell: (answer: Answer<Given>) => Panels[Screen],
  ) {
    return this.until<Given>(Infinity, (done) => {
      const context = { ...(tell(done) as object), fOnClose: () => done() };
      Director.openPanel(panelNamed(screen), context, (isOpen) => isOpen || done());
    });
  }

  play(film: Film) {
    return this.until(film.endTime * SLOW + LATE, (done) => {
      film.once('STOPPED', done);
      film.play();
    });
  }

  /** Whether the player has seen this story to its end before. From its end on she has. */
  isKnownAs(name: string) {
    this.name = name;
    return seen().includes(name);
  }

  /** Once the player has seen the whole story, a tap on the screen is enough to skip it. */
  letSkip(name: string, screen: Container) {
    if (!this.isKnownAs(name)) return;
    UiHelper.registerTouchEvent(screen, ({ bClick }) => bClick && this.skip());
  }

  /** Goes on after `tell`, where everything is put where it belongs in the end. */
  skip() {
    this.leave();
  }

  /** Nothing follows, also not what comes after `tell`. */
  end() {
    this.owner = undefined;
    for (const timer of this.timers) timer.stop();
    this.timers.clear();
  }
}
