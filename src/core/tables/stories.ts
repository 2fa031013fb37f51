export interface StoryRow {
  id: number;
  startMovieId: number;
}

/** Which line follows which: the id is that of a `movie_db` row. */
export interface StoryPlayRow {
  id: number;
  nextMovieId: number;
}

/** One line of a conversation. */
export interface MovieRow {
  id: number;
  /** A number in square brackets is a picture of `movie_pic_db`. */
  content: string;
  /** On a date, 1 speaks from the left. In a story, 1 is a heroine, 2 a fairy, 3 a neighbour. */
  roleType: 1 | 2 | 3;
  /** 0 is the player's heroine. */
  roleId: number;
  bodyAnim: string;
  sfxSoundId: number;
}

export interface MoviePicRow {
  id: number;
  pic: string;
}

/** A neighbour. */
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

/** An outing with a neighbour: what he says first, his four hints, and how it ends. */
export interface DateRow {
  id: number;
  npcId: number;
  npcScale: number;
  /** The letter whose styles he likes. */
  stageId: number;
  stage1MovieId: number;
  stage21MovieId: number;
  stage22MovieId: number;
  stage23MovieId: number;
  stage24MovieId: number;
  stage3RightStoryId: number;
  stage3WrongStoryId: number;
}
