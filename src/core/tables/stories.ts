export interface StoryRow {
  id: number;
  startMovieId: number;
}

export interface StoryPlayRow {
  id: number;
  nextMovieId: number;
}

export interface MovieRow {
  id: number;
  content: string;
  roleType: number;
  roleId: number;
  bodyAnim: string;
  sfxSoundId: number;
}

export interface MoviePicRow {
  id: number;
  pic: string;
}

export interface NpcRow {
  id: number;
  name: string;
  modelId: string;
  scale: number;
  idleAnim: string;
  moveAnim: string;
  celebrationInAnim: string;
  celebrationInSoundId: number;
  celebrationBeRefusedAnim: string;
  celebrationBeRefusedSoundId: number;
}

export interface DateRow {
  id: number;
  npcId: number;
  npcScale: number;
  stageId: number;
  stage1MovieId: number;
  stage21MovieId: number;
  stage22MovieId: number;
  stage23MovieId: number;
  stage24MovieId: number;
  stage3RightStoryId: number;
  stage3WrongStoryId: number;
}
