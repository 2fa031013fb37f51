import { Matrix, type Container, type ExternalSource, type PointData, type Texture } from 'pixi.js';
import {
  DataTexture,
  WebGLRenderTarget,
  type Camera,
  type Matrix4,
  type Object3D,
  type WebGLRenderer,
} from 'three';
import { Stage } from './Stage.ts';
import { Timers } from './Timers.ts';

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
  /** For the interface. To destroy its source with it ends the whole picture. */
  readonly texture: Texture;
  private static readonly all = new Set<RenderTexture>();
  private readonly target: WebGLRenderTarget;
  private saved?: Uint8Array;

  /** A phone may take the graphics card away from a game that nobody sees, and all pictures with it. */
  static {
    document.addEventListener('visibilitychange', () => {
      for (const picture of this.all) picture.saved = document.hidden ? picture.read() : undefined;
    });
    const reviveAll = () => this.all.forEach((picture) => picture.revive());
    // By then the libraries have taken note of it.
    const options = { capture: true };
    addEventListener('webglcontextrestored', () => Timers.afterFrames(1, reviveAll), options);
  }

  constructor(
    readonly width: number,
    readonly height: number,
    { resolution = 1, samples = 0 }: Options = {},
  ) {
    const target = new WebGLRenderTarget(width * resolution, height * resolution, { samples });
    Stage.draw3D((three) => three.initRenderTarget(target));
    this.texture = Stage.pictureFrom(target.texture, this);
    this.target = target;
    this.texture.source.once('destroy', () => {
      target.dispose();
      RenderTexture.all.delete(this);
    });
    RenderTexture.all.add(this);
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

  /**
   * Draws nodes of the interface over what is there, or in its place: where they stand, or with their upper left
   * corner at a point. The picture must have resolution 1.
   */
  paint(nodes: Container, isNew = true, corner?: PointData) {
    const target = this.texture;
    const transform = corner && new Matrix().translate(corner.x, corner.y);
    Stage.pixi.render({
      container: nodes,
      target,
      transform,
      clear: isNew,
      clearColor: [0, 0, 0, 0],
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
    mirror(camera.projectionMatrix);
    gl.frontFace = (way) => frontFace.call(gl, way === gl.CW ? gl.CCW : gl.CW);
    tellFrontAgain(three);
    try {
      three.setRenderTarget(this.target);
      if (camera.clears !== 'nothing') three.clearDepth();
      three.render(scene, camera);
    } finally {
      gl.frontFace = frontFace;
      tellFrontAgain(three);
      mirror(camera.projectionMatrix);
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

  private revive() {
    const { texture, saved } = this;
    Stage.draw3D((three) => three.initRenderTarget(this.target));
    const source = texture.source as ExternalSource;
    source.updateGPUTexture(Stage.handleOf(this.map));
    if (saved) this.write(saved);
  }
}

/** It tells the context only what has changed. To reset all of it would cost forty calls more. */
function tellFrontAgain({ state }: WebGLRenderer) {
  state.setFlipSided(true);
  state.setFlipSided(false);
}

/** Turns everything that is drawn with this matrix upside down, or back. */
function mirror({ elements }: Matrix4) {
  for (let row = 1; row < 16; row += 4) elements[row] = -elements[row];
}
