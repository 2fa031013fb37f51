import { Manager } from '../../core/Manager.ts';
import { service } from '../../core/Services.ts';
import type { Decoration } from './Decoration.ts';

/** Remembers how the player has decorated her home. */
export class mgrMainDec extends Manager {
  protected static override saved = this.fresh();

  static override fresh() {
    return { curDecIndex: 0 };
  }

  /** The plain terrace, and what the player has kept of her flower party. */
  static getDecs(): Decoration[] {
    const party = service('mgrFlowerCelebration');
    const kept = party?.isHavedMainDecoration() ? party.getMainDecoration() : undefined;
    return kept ? [plain(), kept] : [plain()];
  }

  /** The terrace has no decoration. */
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
