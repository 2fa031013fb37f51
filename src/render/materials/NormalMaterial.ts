import { albedo, picture, PICTURE_MODES } from './picture.ts';
import { value, withValues } from './withValues.ts';

const shader = picture(/* glsl */ `
uniform vec4 u_AlbedoColor;

vec4 seen() {
  vec4 color = albedo() * u_AlbedoColor;
  return vec4(color.rgb, color.a * u_alpha);
}`);

const values = { ...albedo, albedoColor: value.color('u_AlbedoColor') };

/** Shows a picture as it is. */
export class NormalMaterial extends withValues(PICTURE_MODES, values, shader) {}
