import { db } from '../../core/db.ts';
import { Manager } from '../../core/Manager.ts';
import { mgrGameResVersion } from '../../core/mgrGameResVersion.ts';
import type { Decoration } from '../../people/place/Decoration.ts';

declare module '../../core/Services.ts' {
  interface Services {
    mgrFlowerCelebration: typeof mgrFlowerCelebration;
  }
}

/** Where the choice of each turn stands: in front, behind, and above. */
export const POINTS: Record<number, string[]> = {
  1: ['point1', 'point2', 'point3'],
  2: ['point4', 'point5', 'point6'],
  3: ['point7'],
};
/** Flowers of the terrace that make room. */
export const FOREGROUND = [1, 2, 3, 4, 5].map((i) => `qianjing_${i}`);
/** How the camera at home shows the whole festival. */
const VIEW = {
  fov: 45,
  distance: 3.6,
  rotation: { x: -7, y: 0, z: 0 },
  offset: { x: 0, y: 0.55, z: 0 },
};

/** Remembers the dances that the heroine has learned, and the festival that the player has kept at home. */
export class mgrFlowerCelebration extends Manager {
  protected static override saved = this.fresh();

  static override fresh() {
    return {
      /** Only the first is used: three decorations, in the order of their turns. */
      curSavedSceneOptions: [] as number[][],
      unlockedDances: [] as number[],
    };
  }

  static isHavedMainDecoration() {
    return this.kept.length > 0;
  }

  static isSameDecoration(optionIds: number[]) {
    return this.isHavedMainDecoration() && optionIds.every((id, i) => id === this.kept[i]);
  }

  static getMainDecoration(): Decoration | undefined {
    if (!this.isHavedMainDecoration()) return undefined;
    const modelIds = this.kept.flatMap((id) => {
      const row = db.get_flower_celebration_option_db(id);
      if (!row) return [];
      return (POINTS[row.turnIndex] ?? []).map((point) => ({ modelId: row.modelId, point }));
    });
    return { modelIds, willHideNames: FOREGROUND, cameraParam: VIEW };
  }

  static saveMainOption(optionIds: number[]) {
    this.saved.curSavedSceneOptions = [[...optionIds]];
    this.saveRecord();
  }

  static unlockDance(danceId: number) {
    if (this.isDanceUnlocked(danceId)) return;
    this.saved.unlockedDances.push(danceId);
    this.saveRecord();
  }

  static isDanceUnlocked(danceId: number) {
    return this.saved.unlockedDances.includes(danceId);
  }

  /** The newest festival; 0 if there is nothing new. @public */
  static getCurGameResFlowerCelebrationId(): number {
    return mgrGameResVersion.getNewest(db.get_flower_celebration_config_db_map())?.id ?? 0;
  }

  private static get kept() {
    return this.saved.curSavedSceneOptions[0] ?? [];
  }
}
