import { Manager } from '../../core/Manager.ts';
import { findService } from '../../core/requireModule.ts';

/** What stands before the terrace of home, and from where one looks at it. */
export interface Decoration {
  /** Models by their ids, and the points of the place where they hang. */
  modelIds: { modelId: string; point: string }[];
  /** Parts of the place that make room for them. */
  willHideNames: string[];
  cameraParam: {
    fov: number;
    distance: number;
    /** In degrees. */
    rotation: Coordinates;
    offset: Coordinates;
  };
}
interface Coordinates {
  readonly x: number;
  readonly y: number;
  readonly z: number;
}

interface Party {
  isHavedMainDecoration(): boolean;
  getMainDecoration(): Decoration | undefined;
}

/** Remembers how the player has decorated her home. */
export class mgrMainDec extends Manager {
  protected static override saved = this.fresh();

  static override fresh() {
    return { curDecIndex: 0 };
  }

  /** Home as it is, and what she has kept of her flower party. */
  static getDecs(): Decoration[] {
    const party = findService<Party>('mgrFlowerCelebration');
    const kept = party?.isHavedMainDecoration() ? party.getMainDecoration() : undefined;
    return kept ? [plain(), kept] : [plain()];
  }

  /** There is nothing but what has always been there. */
  static get isPlain() {
    return this.saved.curDecIndex === 0;
  }

  static getCurDec(): Decoration {
    return this.getDecs()[this.saved.curDecIndex] ?? plain();
  }

  static setDecIndex(index: number) {
    this.saved.curDecIndex = index;
    this.saveRecord();
  }

  static goNextDec() {
    const next = this.saved.curDecIndex + 1;
    this.setDecIndex(next < this.getDecs().length ? next : 0);
  }
}

const plain = (): Decoration => ({
  modelIds: [],
  willHideNames: [],
  cameraParam: {
    fov: 45,
    distance: 3.55,
    rotation: { x: -5, y: 0, z: 0 },
    offset: { x: 0, y: 0.7, z: 0 },
  },
});
