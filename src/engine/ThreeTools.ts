import type { WebGLRenderer } from 'three';
import type { GLTFLoader } from 'three/addons/loaders/GLTFLoader.js';

export interface Tools {
  WebGLRenderer: typeof WebGLRenderer;
  parser: GLTFLoader;
}

/**
 * What draws scenes and reads models. It is the largest part of three.js, and the first screens are pictures: so it
 * comes with the code of all other screens, or with any file that imports `bringThreeTools.ts`.
 */
export class ThreeTools {
  static here?: Tools;
  static bring: (tools: Tools) => void;
  static readonly arrival = new Promise<Tools>((done) => {
    this.bring = (tools) => done((this.here = tools));
  });
}
