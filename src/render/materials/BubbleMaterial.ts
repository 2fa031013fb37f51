import { picture, PICTURE_MODES } from './picture.ts';
import { value, withValues } from './withValues.ts';

const shader = picture(/* glsl */ `
uniform sampler2D u_Plate, u_Ring, u_Wish;
uniform float u_Progress;

vec4 over(vec4 below, vec4 above) {
  float alpha = mix(below.a, 1.0, above.a);
  return vec4(mix(below.rgb * below.a, above.rgb, above.a) / max(alpha, 0.001), alpha);
}

vec4 seen() {
  vec4 color = vec4(0.0);
  #ifdef PLATE
  color = texture(u_Plate, vUv);
  #endif
  #ifdef RING
  vec4 ring = texture(u_Ring, vUv);
  color = over(color, vec4(ring.rgb, ring.a * step(1.0 - u_Progress, vUv.y)));
  #endif
  #ifdef WISH
  color = over(color, texture(u_Wish, vUv));
  #endif
  return color;
}`);

const values = {
  plate: value.picture('u_Plate', 'PLATE'),
  ring: value.picture('u_Ring', 'RING'),
  wish: value.picture('u_Wish', 'WISH'),
  mprogress: value.from0To1('u_Progress'),
};

/** A plate, a ring on it that fills from below, and a picture in its middle, all in one. */
export class BubbleMaterial extends withValues(PICTURE_MODES, values, shader) {}
