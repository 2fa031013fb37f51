import {
  extensions,
  ExtensionType,
  TextureSource,
  type GlRenderingContext,
  type GlTexture,
} from 'pixi.js';

/** A picture that sends itself to the graphics card. PixiJS must know how before it begins: `Stage` sees to it. */
export abstract class SelfSent extends TextureSource {
  override uploadMethodId = 'self';

  /** PixiJS wants to draw it. */
  abstract upload(texture: GlTexture, gl: WebGL2RenderingContext): void;
}

extensions.add({
  extension: { type: ExtensionType.TextureUploaderWebGL, name: 'self' },
  id: 'self',
  upload: (picture: SelfSent, texture: GlTexture, gl: GlRenderingContext) =>
    picture.upload(texture, gl as WebGL2RenderingContext),
});
