import type { Texture } from 'pixi.js';
import {
  DataTexture,
  WebGLRenderTarget,
  type Camera,
  type Matrix4,
  type Object3D,
  type WebGLRenderer,
} from 'three';
import { Stage } from './Stage.ts';

interface Options {
  /** On a fine screen it needs more pixels than its size says. */
  resolution?: number;
  /** How often each pixel is looked at, so that edges are smooth. */
  samples?: number;
}

/**
 * A picture that the game draws itself, whenever it wants to. It begins with its top row, as all our
 * pictures do.
 */
export class RenderTexture {
  /** For the interface. Whoever destroys its source with it ends the whole picture. */
  readonly texture: Texture;
  private readonly target: WebGLRenderTarget;

  constructor(
    readonly width: number,
    readonly height: number,
    { resolution = 1, samples = 0 }: Options = {},
  ) {
    const target = new WebGLRenderTarget(width * resolution, height * resolution, { samples });
    Stage.draw3D((three) => three.initRenderTarget(target));
    this.texture = Stage.pictureFrom(target.texture, this);
    this.texture.source.once('destroy', () => target.dispose());
    this.target = target;
  }

  /** For models. */
  get map() {
    return this.target.texture;
  }

  /** Draws a scene over what is there, or in its place. */
  draw(scene: Object3D, camera: Camera, isNew = true) {
    Stage.draw3D((three) => {
      if (isNew) this.clear(three);
      this.film(three, scene, camera);
    });
  }

  /** For those who draw several things at once with three.js. */
  clear(three: WebGLRenderer) {
    three.setRenderTarget(this.target);
    three.setClearAlpha(0);
    three.clear();
  }

  film(three: WebGLRenderer, scene: Object3D, camera: Camera) {
    // three.js would begin with the bottom row. Upside down, front sides turn the other way round.
    const gl = three.getContext();
    const { frontFace } = gl;
    three.resetState();
    mirror(camera.projectionMatrix);
    gl.frontFace = (way) => frontFace.call(gl, way === gl.CW ? gl.CCW : gl.CW);
    try {
      three.setRenderTarget(this.target);
      if (camera.clears !== 'nothing') three.clearDepth();
      three.render(scene, camera);
    } finally {
      gl.frontFace = frontFace;
      mirror(camera.projectionMatrix);
      three.resetState();
    }
  }

  /** Red, green, blue and alpha of all pixels, row by row. */
  read(): Uint8Array {
    const { width, height } = this.target;
    const pixels = new Uint8Array(width * height * 4);
    Stage.draw3D((three) => three.readRenderTargetPixels(this.target, 0, 0, width, height, pixels));
    return pixels;
  }

  /** Puts back what `read` has given. */
  write(pixels: Uint8Array) {
    const { width, height } = this.target;
    const source = new DataTexture(pixels, width, height);
    Stage.draw3D((three) => three.copyTextureToTexture(source, this.map));
  }

  destroy() {
    this.texture.destroy(true);
  }
}

/** Turns everything that is drawn with this matrix upside down, or back. */
function mirror({ elements }: Matrix4) {
  for (let row = 1; row < 16; row += 4) elements[row] = -elements[row];
}
