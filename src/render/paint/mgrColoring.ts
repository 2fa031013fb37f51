import { Manager } from '../../core/Manager.ts';
import { ResLoader } from '../../core/ResLoader.ts';

/** Where a piece of a colouring picture lies, and its colour, `ff8fb3`. */
interface Piece {
  x: number;
  y: number;
  hex: string;
}

/** Knows the pieces of the pictures that one can colour, by their files. */
export class mgrColoring extends Manager {
  static allColoringConfig: Record<string, Piece | undefined> = {};

  static override onLoad() {
    ResLoader.loadJson<typeof this.allColoringConfig>('res/cfg/coloring_pos.json', (pieces) => {
      if (pieces instanceof Object) this.allColoringConfig = pieces;
      super.onLoad();
    });
  }

  /** @public */
  static getColorConfigByPath(path: string) {
    return this.allColoringConfig[path];
  }
}
