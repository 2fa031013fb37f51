import { GameFiles } from '../engine/GameFiles.ts';

/** Who has failed so often need not be counted any longer. */
const ENOUGH = 15;

/** How bad the line has been so far, for whoever looks into a running game. */
export class NetworkChecker {
  static failures = 0;

  static update() {
    this.failures = 0;
    for (const count of GameFiles.failures.values()) {
      if (this.failures < ENOUGH) this.failures += count;
    }
  }
}
