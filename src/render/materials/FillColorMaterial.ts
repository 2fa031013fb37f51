import { albedo, picture, PLAIN_MODES } from './picture.ts';
import { value, withValues } from './withValues.ts';

const shader = picture(/* glsl */ `
uniform vec4 u_FillColor;

vec4 seen() {
  return vec4(u_FillColor.rgb, albedo().a * u_FillColor.a * u_alpha);
}`);

const values = { ...albedo, fillColor: value.color('u_FillColor') };

/** The outlines of a picture, filled with one colour. */
export class FillColorMaterial extends withValues(PLAIN_MODES, values, shader) {}
