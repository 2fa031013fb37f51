import { GameFiles } from '../engine/GameFiles.ts';

/** After so many failures nobody needs to know how many more there are. */
const ENOUGH = 15;

/** How bad the line has been so far, for developers who look into a running game. */
export class NetworkChecker {
  static failures = 0;

  static update() {
    this.failures = 0;
    for (const count of GameFiles.failures.values()) {
      if (this.failures < ENOUGH) this.failures += count;
    }
  }
}
