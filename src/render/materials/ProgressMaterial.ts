import { albedo, picture, PICTURE_MODES } from './picture.ts';
import { value, withValues } from './withValues.ts';

const shader = picture(/* glsl */ `
uniform float u_Progress;

vec4 seen() {
  vec4 color = albedo();
  return vec4(color.rgb, color.a * u_alpha * step(1.0 - u_Progress, vUv.y));
}`);

const values = { ...albedo, mprogress: value.from0To1('u_Progress') };

/** A picture that fills from below: 0 is empty and 1 is full. */
export class ProgressMaterial extends withValues(PICTURE_MODES, values, shader) {}
