import type { Id } from '../core/BASE_MSG.ts';

/** A heroine or a fairy who comes to colours of her own. */
interface Comer {
  id: number;
  /** With which version of the game she came; 0 if she has always been there. */
  gameResVersion: number;
}

/** What records keep of it. */
interface Known {
  /** Those of whose formulas the player knows a part. */
  ids: number[];
  /** How many parts she knows. Records have always had `colorIds`. */
  formulas: Record<Id, { unlockCount: number; colorIds: number[] }>;
}

/** Newer heroines and fairies come to formulas of colours, which the player learns part by part. */
export class FormulaBook {
  constructor(
    private readonly comers: () => Comer[],
    private readonly known: () => Known,
    private readonly isHere: (id: number) => boolean,
  ) {}

  /** From the newest to the oldest, without those who have always been there. */
  get ids(): number[] {
    const newer = this.comers().filter(({ gameResVersion }) => gameResVersion > 0);
    return newer.sort((a, b) => b.gameResVersion - a.gameResVersion).map(({ id }) => id);
  }

  /** 0 if all have always been there. */
  get newest() {
    return this.ids[0] ?? 0;
  }

  /** The newest whom the player does not have, or 0. */
  get newestMissing() {
    return this.ids.find((id) => !this.isHere(id)) ?? 0;
  }

  /** From 3 on one sees the formula. */
  progressOf(id: number): number {
    return this.known().formulas[id]?.unlockCount ?? 0;
  }

  /** Without an id it is the newest one's. */
  learn(id = 0) {
    const { ids, formulas } = this.known();
    const target = id || this.newest;
    if (!target) return;
    if (!ids.includes(target)) ids.push(target);
    (formulas[target] ??= { unlockCount: 0, colorIds: [] }).unlockCount++;
  }
}
