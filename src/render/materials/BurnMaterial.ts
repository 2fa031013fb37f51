import { picture, PLAIN_MODES } from './picture.ts';
import { value, withValues } from './withValues.ts';

const shader = picture(/* glsl */ `
uniform sampler2D u_BurnTexture, u_BurnAfterTexture;
uniform float u_BurnFactor;

vec4 seen() {
  float noise = 0.0;
  #ifdef NOISE
  noise = texture(u_BurnTexture, vUv).r - 0.5;
  #endif
  // A quarter fills the picture to its edges.
  float rest = 2.0 * u_BurnFactor - distance(vUv, vec2(0.5)) + 0.12 * noise * u_BurnFactor * 4.0;
  vec4 color = vec4(0.0);
  #ifdef AFTER
  color = texture(u_BurnAfterTexture, vUv);
  #endif
  return vec4(color.rgb, color.a * u_alpha * smoothstep(0.0, 0.02, rest));
}`);

const values = {
  alpha: value.number('u_alpha', 1),
  burnTexture: value.picture('u_BurnTexture', 'NOISE'),
  burnAfterTexture: value.picture('u_BurnAfterTexture', 'AFTER'),
  burnFactor: value.atLeast0('u_BurnFactor'),
};

/** A picture that spreads from its middle like a drop on paper, with a ragged edge. */
export class BurnMaterial extends withValues(PLAIN_MODES, values, shader) {}
