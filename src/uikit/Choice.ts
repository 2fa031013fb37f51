import { Button } from './Button.ts';

/** A button that bears one of several words. Each tap goes on to the next. */
export class Choice extends Button {
  onChoose?: (index: number) => void;
  private offered: readonly string[] = [];
  private chosen = 0;

  constructor() {
    super();
    this.kind = 'mist-s';
    this.onClick(this, () => {
      this.index = (this.index + 1) % this.offered.length;
      this.onChoose?.(this.index);
    });
  }

  set options(options: readonly string[]) {
    this.offered = options;
    this.index = 0;
  }

  get index() {
    return this.chosen;
  }
  set index(index: number) {
    this.chosen = index;
    this.title = this.offered[index] ?? '';
  }
}
