export interface ModelRow {
  id: string;
  resPath: string;
}

export interface AnimationRow {
  id: string;
  path: string;
}

export interface AnimToFaceRow {
  id: string;
  faceName: string[];
}

export interface SpineRow {
  id: string;
  resPath: string;
  l1: string;
}

export interface SoundRow {
  id: number;
  fileName: string;
  type: number;
}
