import { NoBlending } from 'three';
import { picture, PICTURE_MODES } from './picture.ts';
import { value, withValues } from './withValues.ts';

// Canvases hold colours that are already weighted by their alpha.
const shader = picture(/* glsl */ `
uniform sampler2D u_PageBase, u_PaintMask, u_PaintTexture;
uniform vec4 u_PaintTilingOffset;

vec4 seen() {
  vec4 page = vec4(0.0);
  #ifdef PAGE
  page = texture(u_PageBase, vUv);
  #endif
  #if defined(MASK) && defined(PAINT)
  vec4 paint = texture(u_PaintTexture, tiled(vUv, u_PaintTilingOffset));
  paint.rgb *= paint.a;
  paint *= min(texture(u_PaintMask, vUv).a, 1.0);
  page = page * (1.0 - paint.a) + paint;
  #endif
  return page;
}`);

const values = {
  pageBase: value.picture('u_PageBase', 'PAGE'),
  paintMask: value.picture('u_PaintMask', 'MASK'),
  paintTexture: value.picture('u_PaintTexture', 'PAINT'),
  paintTilingOffset: value.tiling('u_PaintTilingOffset'),
};

/** Puts paint on a canvas where a mask lets it through, and leaves the rest as it was. */
export class PaintMaterial extends withValues(PICTURE_MODES, values, shader) {
  constructor() {
    super();
    // What it draws is all that is left there, holes included.
    this.blending = NoBlending;
    this.depthWrite = false;
    this.transparent = true;
    this.uniforms.u_Opaque.value = 0;
  }
}
