import { BagMaterial } from './BagMaterial.ts';

/** The toon look with other numbers for the ways of drawing. */
export class CartoonBlinnPhong extends BagMaterial {
  static override readonly RENDERMODE_OPAQUE = 0;
  static override readonly RENDERMODE_OPAQUE_CULL_NONE = 1;
  static override readonly RENDERMODE_CUTOUT = 2;
  static override readonly RENDERMODE_CUTOUT_CULL_NONE = 3;
  static override readonly RENDERMODE_TRANSPARENT = 4;
  static override readonly RENDERMODE_TRANSPARENT_CULL_NONE = 5;
}
