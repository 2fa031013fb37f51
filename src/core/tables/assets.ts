// What the build has made, by the names that the game uses. Several names may share a file.

export interface ModelRow {
  id: string;
  resPath: string;
}

export interface AnimationRow {
  id: string;
  path: string;
}

/** The faces that go with a movement of the body. */
export interface AnimToFaceRow {
  id: string;
  faceName: string[];
}

/** A figure in 2D; `l1` and so on name its clips. */
export interface SpineRow {
  id: string;
  resPath: string;
  [clip: `l${number}`]: string;
}

export interface SoundRow {
  id: number;
  fileName: string;
  /** 1 is music, 2 an effect, 3 a voice. */
  type: 1 | 2 | 3;
}
