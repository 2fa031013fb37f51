import { guard } from '../engine/guard.ts';
import { Loader } from '../engine/Loader.ts';
import { Logger } from './Logger.ts';
import { RES_TYPE } from './RES_TYPE.ts';

type Callback<Content> = (content: Content | undefined) => void;
type Readers = Record<RES_TYPE, (url: string) => Promise<unknown>>;

/**
 * Single files, for callers who wait with a callback. Everybody gets the same content, in the order in
 * which they asked, or `undefined` if there is none. What is there already comes at once.
 */
export class ResLoader {
  private static readonly loaded = new Map<string, unknown>();

  static loadRes<Content = unknown>(url: string, kind: RES_TYPE, callback?: Callback<Content>) {
    const answer = (content: unknown) => guard(() => callback?.(content as Content | undefined));
    if (this.loaded.has(url)) {
      answer(this.loaded.get(url));
      return;
    }
    void this.fetch(url, kind).then(answer);
  }

  /** Never loads anything. */
  static getRes<Content = unknown>(url: string) {
    return this.loaded.get(url) as Content | undefined;
  }

  static tryLoadRes<Content = unknown>(url: string) {
    return this.getRes<Content>(url);
  }

  static loadImage<Content = unknown>(url: string, callback?: Callback<Content>) {
    this.loadRes(url, RES_TYPE.IMAGE, callback);
  }

  static loadText(url: string, callback?: Callback<string>) {
    this.loadRes(url, RES_TYPE.TEXT, callback);
  }

  static loadJson<Content = unknown>(url: string, callback?: Callback<Content>) {
    this.loadRes(url, RES_TYPE.JSON, callback);
  }

  static loadTexture2D<Content = unknown>(url: string, callback?: Callback<Content>) {
    this.loadRes(url, RES_TYPE.TEXTURE2D, callback);
  }

  static loadAnimationClip<Content = unknown>(url: string, callback?: Callback<Content>) {
    this.loadRes(url, RES_TYPE.ANIMATIONCLIP, callback);
  }

  /** For those who can wait with a promise. */
  static async fetch(url: string, kind: RES_TYPE) {
    const content = await (Loader as unknown as Readers)[kind](url);
    if (content === undefined) Logger.error(`mgrRes.loadRes load [${url}] err.`);
    else this.loaded.set(url, content);
    return content;
  }
}
