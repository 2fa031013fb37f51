import { albedo, picture, PICTURE_MODES } from './picture.ts';
import { value, withValues } from './withValues.ts';

const shader = picture(/* glsl */ `
uniform sampler2D u_SharkTexture;
uniform vec4 u_AlbedoColor;
uniform float u_AlbedoIdentity, u_SharkIdentity;

vec4 seen() {
  vec4 color = albedo();
  color *= mix(vec4(1.0), u_AlbedoColor, u_AlbedoIdentity);
  #ifdef SHARK
  // It also shines where the picture itself has ended.
  vec4 light = texture(u_SharkTexture, vUv);
  float strength = light.a * u_SharkIdentity;
  float alpha = max(color.a, min(strength, 1.0));
  color.rgb = (color.rgb * color.a + light.rgb * vColor * strength) / max(alpha, 0.001);
  color.a = alpha;
  #endif
  return vec4(color.rgb, color.a * u_alpha);
}`);

const values = {
  ...albedo,
  albedoColor: value.color('u_AlbedoColor'),
  /** How strongly its colour tints the picture. */
  albedoIdentity: value.number('u_AlbedoIdentity'),
  sharkTexture: value.picture('u_SharkTexture', 'SHARK'),
  /** How strongly it shines; 0 shows the plain picture. */
  sharkIdentity: value.number('u_SharkIdentity'),
};

/** A picture on which another one can light up. */
export class SharkMaterial extends withValues(PICTURE_MODES, values, shader) {}
