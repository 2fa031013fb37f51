import { Mathf } from '../../core/Mathf.ts';

/** The pupils in the order in which they chant, by their ids, and then the teacher. */
const ORDER = [2, 4, 6, 8, 7, 5, 3, 1, 0];
const LINES = ['抓鸭子', '抓几只', '抓9只', '抓到了', '嘎'];
/** The line that a pupil says who slips, by the line that it should be. */
const SLIPS = [5, 3, 4, 5, 1];
/** In how many of 101 cases a pupil slips, by the verses that went well. After the last it stays so. */
const SLIPPERY = [0, 0, 30, 70];
const MOST_DUCKS = 10;

export interface ChantLine {
  /** 0 is the teacher. */
  speaker: number;
  /** What the speaker says, and the number of that line. */
  text: string;
  step: number;
  isWrong: boolean;
  /** What would be right, and what would not. */
  right: string;
  wrong: string;
}

/** Catching ducks: everybody says one line, and there is a quack for each duck. */
export class Chant {
  /** After the first verse, or the first slip, it goes faster. */
  isFast = false;
  private step = 1;
  private verses = 0;
  private index = 0;
  private ducks = 0;

  /** Pupils who have left the room are passed over. */
  constructor(private readonly isHere: (roleId: number) => boolean) {}

  /** The next verse begins with its first line. The pupil who was next is still next. */
  restart() {
    this.step = 1;
    this.verses = 0;
  }

  next(): ChantLine {
    const speaker = this.findSpeaker();
    const slips = Mathf.random(0, 100) < SLIPPERY[Math.min(this.verses, SLIPPERY.length - 1)];
    const isWrong = slips && speaker > 0;
    const { step } = this;
    if (step === 3) this.ducks = Mathf.random(1, MOST_DUCKS);
    const right = step === 3 ? `抓${this.ducks}只` : LINES[step - 1];
    const slip = SLIPS[step - 1];
    const wrong = LINES[slip - 1];
    this.goOn();
    if (isWrong) this.isFast = true;
    return {
      speaker,
      right,
      wrong,
      isWrong,
      text: isWrong ? wrong : right,
      step: isWrong ? slip : step,
    };
  }

  private goOn() {
    this.index = (this.index + 1) % ORDER.length;
    if (this.step < LINES.length) {
      this.step++;
      return;
    }
    this.ducks--;
    if (this.ducks > 0) return;
    this.step = 1;
    this.verses++;
    this.isFast = true;
  }

  private findSpeaker() {
    while (ORDER[this.index] && !this.isHere(ORDER[this.index])) {
      this.index = (this.index + 1) % ORDER.length;
    }
    return ORDER[this.index];
  }
}
