import type { GlTexture } from 'pixi.js';
import { tell } from '../engine/guard.ts';
import { GameFiles } from '../engine/GameFiles.ts';
import { SelfSent } from '../engine/SelfSent.ts';
import { Stage } from '../engine/Stage.ts';

/** Pixels across a picture that fills a good part of the screen. */
const LARGE = 420;

/** A few pixels with the colours of a sheet. */
export interface Sketch {
  w: number;
  h: number;
  pixels: number[];
}

const NOTHING: Sketch = { w: 1, h: 1, pixels: [0, 0, 0, 0] };

/**
 * Many pictures in one file. It comes when one first sees something of it, leaves the memory when one
 * has not for a minute, and then comes back by itself. Layouts need not wait for it: they know its size.
 * Meanwhile one sees its sketch: behind a whole screen there would be nothing but black.
 */
export class Sheet extends SelfSent {
  private picture?: ImageBitmap;
  private arriving?: Promise<void>;
  private isHere = false;

  constructor(
    private readonly file: string,
    width: number,
    height: number,
    pictures = 1,
    private readonly sketch = NOTHING,
  ) {
    // Small pictures are often shown at half their size. Of large ones the smaller copies would take a third more room.
    const autoGenerateMipmaps = (width * height) / pictures < LARGE ** 2;
    super({ width, height, autoGenerateMipmaps, autoGarbageCollect: true });
    this.on('unload', () => (this.isHere = false));
  }

  /** Has it on the graphics card, if it can be had at all. */
  async load() {
    if (this.isHere) return;
    // Who asks again does not wait for a request that hangs.
    if (this.arriving) void GameFiles.bytes(this.file);
    await (this.arriving ??= this.fetch());
  }

  override upload({ target, internalFormat, format, type }: GlTexture, gl: WebGL2RenderingContext) {
    const { picture } = this;
    this.isHere = Boolean(picture);
    if (picture) return gl.texImage2D(target, 0, internalFormat, format, type, picture);
    const { w, h, pixels } = this.sketch;
    gl.texImage2D(target, 0, internalFormat, w, h, 0, format, type, new Uint8Array(pixels));
    void this.load();
  }

  private async fetch() {
    this.picture = await this.read();
    this.arriving = undefined;
    // Forgotten, it is asked for again by the pictures that still show it.
    if (!this.picture) return GameFiles.tryLater(() => this.unload());
    this.update();
    Stage.pixi.texture.initSource(this);
    this.picture.close();
    this.picture = undefined;
  }

  /** The login page of a public network may stand in for the file, which is asked for once more then. */
  private async read(isSecond = false): Promise<ImageBitmap | undefined> {
    // Its bytes stay here: they are few, and the line may be down when it is wanted again.
    const bytes = await GameFiles.bytes(this.file);
    if (!bytes) return undefined;
    try {
      return await createImageBitmap(new Blob([bytes]));
    } catch (error) {
      GameFiles.refuse(this.file);
      if (!isSecond) return this.read(true);
      tell(error);
      return undefined;
    }
  }
}
