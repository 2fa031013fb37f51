import { Logger } from '../../core/Logger.ts';
import { drawToRtx, reverseBitmap } from '../../core/tools/pictures.ts';
import { shoot } from '../../core/tools/views.ts';
import { Tweens } from '../../core/Tweens.ts';
import { Lines } from '../../engine/Lines.ts';
import type { Camera, Object3D, Texture, Vector3 } from '../../engine/nodes.ts';
import { RenderTexture } from '../../engine/RenderTexture.ts';
import { Stage } from '../../engine/Stage.ts';
import { Picture } from '../../uikit/Picture.ts';
import type { UiNode } from '../../uikit/UiNode.ts';
import { Director } from '../Director.ts';
import { LAYERS } from '../Layer.ts';

/** What small games may do with a picture, and pages may not. */
interface Host {
  saveImageToPhotosAlbum?(request: {
    filePath: string;
    success(): void;
    fail(problem: unknown): void;
  }): void;
}
interface HostCanvas extends HTMLCanvasElement {
  toTempFilePathSync?(how: object): string;
}

/** Pictures of what one sees, and pictures that developers want to see. */
export const captures = {
  drawToRtx,

  /** The stage in a canvas of that size, moved by the offset. @public */
  screenShootUI(width: number, height: number, offsetX = 0, offsetY = 0): HTMLCanvasElement {
    const canvas = Object.assign(document.createElement('canvas'), { width, height });
    const screen = Stage.canvas;
    Stage.draw();
    canvas.getContext('2d')?.drawImage(screen, offsetX, offsetY, Stage.width, Stage.height);
    return canvas;
  },

  /** Gives the path of the file, or nothing in a browser, which has no such files. @public */
  saveToTempFile(canvas: HostCanvas) {
    const { width, height } = canvas;
    const size = { x: 0, y: 0, width, height, destWidth: width, destHeight: height };
    const path = canvas.toTempFilePathSync?.({ ...size, fileType: 'png', quality: 1 });
    if (path) Logger.log(`Capture file success!${path}`);
    return path;
  },

  /** Calls back with 0, or with 1 if the album does not take the picture. @public */
  saveToPhotosAlbum(filePath: string, _ignored?: unknown, callback?: (code: 0 | 1) => void) {
    const { tt, wx } = globalThis as { tt?: Host; wx?: Host };
    const end = (code: 0 | 1) => {
      Logger.log(`saveImageToPhotosAlbum调用${code ? '失败' : '成功'}`);
      callback?.(code);
    };
    const host = tt ?? wx;
    if (!host?.saveImageToPhotosAlbum) return end(1);
    host.saveImageToPhotosAlbum({ filePath, success: () => end(0), fail: () => end(1) });
  },

  /** What a camera sees, at once. The caller destroys the picture, and its source with it. */
  screenShot: (camera: Camera, width: number, height: number) =>
    shoot(Math.floor(width), Math.floor(height), camera),

  /** A node alone, upright unless one wants it upside down. @public */
  spriteScreenShot(node: UiNode, flip = true) {
    const { width, height } = node;
    if (!width || !height) {
      Logger.error('sprite 必须要有尺寸');
      return undefined;
    }
    const picture = new RenderTexture(Math.ceil(width), Math.ceil(height));
    drawToRtx(node, 0, 0, picture);
    if (!flip) picture.write(reverseBitmap(picture.read(), picture.width, picture.height));
    return picture.texture;
  },

  /** @public */
  testPlayPhoto(texture: Texture) {
    const end = { scale: 0.3, alpha: 0 };
    Tweens.tween(present(texture)).delay(2).to(0.5, end).removeSelf().start();
  },

  /** Holds a picture before the developer for a moment. */
  debug_sprite(source: Texture | RenderTexture, destroySource = false) {
    const texture = source instanceof RenderTexture ? source.texture : source;
    Tweens.tween(present(texture))
      .to(2, { scale: 1.5 })
      .removeSelf()
      .call(() => destroySource && texture.destroy(true))
      .start();
  },

  debug_line(parent: Object3D, from: Vector3, to: Vector3) {
    const lines = new Lines();
    lines.addLine(from, to, '#ff0000');
    parent.add(lines);
  },
};

/** In the middle, over all screens. */
function present(texture: Texture) {
  const picture = Director.getLayer(LAYERS.curtains).addChild(new Picture());
  picture.texture = texture;
  picture.setXY(Stage.width / 2, Stage.height / 2);
  return picture;
}
