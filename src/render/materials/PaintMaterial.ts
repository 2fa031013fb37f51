import { NoBlending } from 'three';
import { picture, PICTURE_MODES } from './picture.ts';
import { value, withValues } from './withValues.ts';

// Canvases hold colours that are already weighted by their alpha.
const shader = picture(/* glsl */ `
uniform sampler2D u_PageBase, u_PaintMask, u_PaintTexture;
uniform vec4 u_PaintTilingOffset;

// Where the motifs of prints stand: two in a row, and those of each second row between them.
const vec2 FIRST = vec2(-0.0125, 0.2375);

/** How much paint lies there. */
float maskAt(vec2 uv) {
  vec4 mask = texture(u_PaintMask, uv);
  #ifdef CLOTH
  // Beside the cloth it is what the next thread has, or its seams would shine through.
  if (mask.g < 0.5) {
    vec2 pixel = 1.0 / vec2(textureSize(u_PaintMask, 0));
    for (int i = 0; i < 8; i++) {
      float turn = float(i) * 0.785398;
      mask = max(mask, texture(u_PaintMask, uv + 4.0 * vec2(cos(turn), sin(turn)) * pixel));
    }
  }
  #endif
  return min(mask.a, 1.0);
}

#ifdef MOTIFS
/** A motif is there as a whole or not at all. */
float motifAt(vec2 uv) {
  vec2 place = tiled(uv, u_PaintTilingOffset);
  float row = floor(place.y * 2.0);
  float first = FIRST.x + 0.25 * mod(row, 2.0);
  float column = floor((place.x - first) * 2.0 + 0.5);
  vec2 middle = vec2(first + column * 0.5, row * 0.5 + FIRST.y);
  vec2 at = uv + (middle - place) / u_PaintTilingOffset.xy;
  // One that is cut by a seam has its middle on the other side.
  bool isHere = texture(u_PaintMask, at).g > 0.5;
  return isHere ? step(0.5, maskAt(at)) : maskAt(uv);
}
#endif

vec4 seen() {
  vec4 page = vec4(0.0);
  #ifdef PAGE
  page = texture(u_PageBase, vUv);
  #endif
  #if defined(MASK) && defined(PAINT)
  vec4 paint = texture(u_PaintTexture, tiled(vUv, u_PaintTilingOffset));
  paint.rgb *= paint.a;
  #ifdef MOTIFS
  float mask = motifAt(vUv);
  #else
  float mask = maskAt(vUv);
  #endif
  #ifdef BARE
  page = mix(page, paint, mask);
  #else
  page = page * (1.0 - paint.a * mask) + paint * mask;
  #endif
  #endif
  return page;
}`);

const values = {
  pageBase: value.picture('u_PageBase', 'PAGE'),
  paintMask: value.picture('u_PaintMask', 'MASK'),
  paintTexture: value.picture('u_PaintTexture', 'PAINT'),
  paintTilingOffset: value.tiling('u_PaintTilingOffset'),
  /** The mask comes from a `ClothBrush`. */
  isCloth: value.flag('CLOTH'),
  /** What is printed shows whole motifs. */
  hasMotifs: value.flag('MOTIFS'),
  /** The paint comes in the place of what is there, also where it is clear. */
  isBare: value.flag('BARE'),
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
