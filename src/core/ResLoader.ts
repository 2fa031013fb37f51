import { copyModel } from '../engine/copyModel.ts';
import { GameFiles } from '../engine/GameFiles.ts';
import { shelves } from '../engine/shelves.ts';
import { Logger } from './Logger.ts';
import { RES_TYPE } from './RES_TYPE.ts';

type Content<Kind extends RES_TYPE> = Exclude<
  Awaited<ReturnType<(typeof GameFiles)[Kind]>>,
  undefined
>;
type Callback<Given> = (content: Given | undefined) => void;

/**
 * Single files, for callers who wait with a callback. It comes at once for what is there already, and
 * without a content if there is no such file. All who ask for a file are answered in their order, and
 * one who fails costs the others nothing.
 */
export class ResLoader {
  static loadRes<Kind extends RES_TYPE>(
    url: string,
    kind: Kind,
    callback?: Callback<Content<Kind>>,
  ) {
    const answer: Callback<Content<Kind>> = (content) => {
      try {
        callback?.(content);
      } catch (error) {
        Logger.catchError('mgrRes._loadRes complete', error);
      }
    };
    const known = this.getRes<Content<Kind>>(url, kind);
    if (known === undefined) void this.fetch(url, kind).then(answer);
    else answer(known);
  }

  /** What is there already, of that kind or of any. It loads nothing. */
  static getRes<Given>(url: string, kind?: RES_TYPE) {
    return (kind ? shelves[kind].peek(url) : GameFiles.peek(url)) as Given | undefined;
  }

  static readonly tryLoadRes = this.getRes;

  static loadImage(url: string, callback?: Callback<Content<'image'>>) {
    this.loadRes(url, RES_TYPE.IMAGE, callback);
  }

  /** @public */
  static loadText(url: string, callback?: Callback<string>) {
    this.loadRes(url, RES_TYPE.TEXT, callback);
  }

  static loadJson<Given>(url: string, callback?: Callback<Given>) {
    this.loadRes(url, RES_TYPE.JSON, callback as Callback<unknown>);
  }

  static loadTexture2D(url: string, callback?: Callback<Content<'texture'>>) {
    this.loadRes(url, RES_TYPE.TEXTURE2D, callback);
  }

  /** @public */
  static loadTextureCube(url: string, callback?: Callback<Content<'cube'>>) {
    this.loadRes(url, RES_TYPE.TEXTURECUBE, callback);
  }

  static loadAnimationClip(url: string, callback?: Callback<Content<'clip'>>) {
    this.loadRes(url, RES_TYPE.ANIMATIONCLIP, callback);
  }

  /** A copy of the model, which shares its shapes and pictures with all others. @public */
  static loadSprite3D(url: string, callback: Callback<Content<'model'>['scene']>) {
    this.loadRes(url, RES_TYPE.PREFAB3D, (file) => callback(file && copyModel(file)));
  }

  /** For those who wait with a promise. */
  static async fetch<Kind extends RES_TYPE>(url: string, kind: Kind) {
    // The address of nothing is the page itself.
    const content = url ? ((await GameFiles[kind](url)) as Content<Kind> | undefined) : undefined;
    if (content === undefined) Logger.error(`mgrRes.loadRes load [${url}] err.`);
    return content;
  }
}
