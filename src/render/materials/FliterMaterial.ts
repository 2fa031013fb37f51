import { air } from './air.ts';
import { picture, PICTURE_MODES } from './picture.ts';
import type { Material } from 'three';
import { BagMaterial } from './BagMaterial.ts';
import { ground, nightfall } from './shaderParts.ts';
import { SURFACES } from './surfaces.ts';
import { value, withValues } from './withValues.ts';

const shader = picture(/* glsl */ `${nightfall}${ground}
uniform sampler2D u_Fliter, u_FliterR, u_FliterB;
uniform vec4 u_FliterRTillingOffset, u_FliterBTillingOffset;

vec4 seen() {
  vec3 color = vec3(1.0);
  #ifdef BELOW
  color = texture(u_FliterB, tiled(vUv, u_FliterBTillingOffset)).rgb;
  #endif
  #if defined(FLITER) && defined(ABOVE)
  vec3 above = texture(u_FliterR, tiled(vUv, u_FliterRTillingOffset)).rgb;
  color = mix(color, above, texture(u_Fliter, vUv).r);
  #endif
  color = byNight(color * vColor, 0.0);
  #ifdef FAKE_SHADOW
  color *= ground();
  #endif
  return vec4(color, 1.0);
}`);

const values = {
  fliterTexture: value.picture('u_Fliter', 'FLITER'),
  fliterRTexture: value.picture('u_FliterR', 'ABOVE'),
  FliterRTillingOffset: value.tiling('u_FliterRTillingOffset'),
  fliterBTexture: value.picture('u_FliterB', 'BELOW'),
  FliterBTillingOffset: value.tiling('u_FliterBTillingOffset'),
};

/** Ground on which two things grow. A third picture says where the first of them does: there it is white. */
export class FliterMaterial extends withValues(PICTURE_MODES, values, shader) {
  constructor() {
    super();
    Object.assign(this.uniforms, air, SURFACES.solid?.uniforms);
  }

  /** Takes the place of ground on which people throw their shadows, and shows these, too. */
  override succeed(old: Material) {
    super.succeed(old);
    if (!(old instanceof BagMaterial)) return;
    const { u_FakePoints, u_FakeReach } = old.uniforms;
    Object.assign(this.uniforms, { u_FakePoints, u_FakeReach });
    this.use('GROUND', true);
    this.use('FAKE_SHADOW', true);
  }
}
