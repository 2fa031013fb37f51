/** How far a finger goes each way, in stage pixels. */
const WAY = 20;

/** Counts how often a finger turns while it rubs the screen from side to side. */
export class Rubbing {
  turns = 0;
  private start?: number;
  private isRight = true;

  begin(x: number) {
    Object.assign(this, { turns: 0, start: x, isRight: true });
  }

  end() {
    this.start = undefined;
  }

  /** True if it has just turned. */
  move(x: number) {
    const { start, isRight } = this;
    if (start === undefined || (isRight ? x >= start - WAY : x <= start + WAY)) return false;
    this.isRight = !isRight;
    this.turns++;
    return true;
  }
}
