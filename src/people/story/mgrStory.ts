import { db } from '../../core/db.ts';
import { Manager } from '../../core/Manager.ts';
import { ResLoader } from '../../core/ResLoader.ts';
import { isFile } from '../../uikit/pictures.ts';

/** Who says a line. */
export enum RoleType {
  role = 1,
  fairy,
  /** A neighbour, whom one only hears. */
  npc,
}

/** `[12]` is the picture of row 12. */
const PICTURE = /\[(\d+)\]/g;

/** Knows how stories go on, and which pictures stand between their words. It keeps nothing. */
export class mgrStory extends Manager {
  /** Turns the marks for pictures into what labels understand. */
  static parseContent(text: string, width = 20, height = 20): string {
    return text.replace(PICTURE, (token, id: string) => {
      const pic = db.get_movie_pic_db(id)?.pic;
      return pic ? `<img src='${pic}' width='${width}' height='${height}'/>` : token;
    });
  }

  static findAllPicIds(text: string): number[] {
    return [...text.matchAll(PICTURE)].map(([, id]) => Number(id));
  }

  /** All lines of a story, in their order. A line that comes again ends it. */
  static getAllMovieIdsByStoryId(storyId: number): number[] {
    const movieIds = new Set<number>();
    let next = db.get_story_db(storyId)?.startMovieId;
    while (next && !movieIds.has(next)) {
      movieIds.add(next);
      next = this.getNextMovieId(next);
    }
    return [...movieIds];
  }

  /** 0 after the last one. */
  static getNextMovieId(movieId: number): number {
    return db.get_story_play_db_map()[movieId]?.nextMovieId || 0;
  }

  /** The pictures between the words that are files of their own. All others come with their package. */
  static findFiles(movieIds: number[]): string[] {
    return movieIds
      .flatMap((movieId) => this.findAllPicIds(db.get_movie_db_map()[movieId]?.content ?? ''))
      .map((picId) => db.get_movie_pic_db(picId)?.pic ?? '')
      .filter(isFile);
  }

  /** Has its pictures ready. One that is missing keeps nobody waiting. */
  static loadAllStoryRes(storyId: number, callback: () => void) {
    const files = this.findFiles(this.getAllMovieIdsByStoryId(storyId));
    if (!files.length) return callback();
    void Promise.all(files.map((file) => ResLoader.fetch(file, 'image'))).then(callback);
  }
}
