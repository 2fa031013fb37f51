import { head, painting, placing, tiling } from './shaderParts.ts';
import { value } from './withValues.ts';

/** The ways in which flat pictures are drawn. */
export const PICTURE_MODES = {
  RENDERMODE_OPAQUE: 1,
  RENDERMODE_CUTOUT: 2,
  RENDERMODE_CUTOUT_CULL_NONE: 3,
  RENDERMODE_TRANSPARENT: 4,
  RENDERMODE_TRANSPARENT_CULL_NONE: 5,
  RENDERMODE_TRANSPARENT_BLEND_ADD: 6,
} as const;

/** They know no way of adding light; two of their names mean the same. */
export const PLAIN_MODES = {
  RENDERMODE_OPAQUE: 1,
  RENDERMODE_OPAQUE_CULL_NONE: 1,
  RENDERMODE_CUTOUT: 2,
  RENDERMODE_CUTOUT_CULL_NONE: 3,
  RENDERMODE_TRANSPARENT: 4,
  RENDERMODE_TRANSPARENT_CULL_NONE: 5,
} as const;

/** The picture that most of them show, and how much one sees of it. The shader calls it `albedo()`. */
export const albedo = {
  albedoTexture: value.picture('u_AlbedoTexture', 'ALBEDO'),
  alpha: value.number('u_alpha', 1),
};

const vertexShader = /* glsl */ `${head}${placing}${painting}
in vec2 uv;
uniform mat4 viewMatrix, projectionMatrix;
out vec2 vUv;
out vec3 vColor;
out vec3 vWorld;

void main() {
  vUv = uv;
  vColor = paintOf().rgb;
  vec4 world = placeOf() * vec4(shapeOf(), 1.0);
  vWorld = world.xyz;
  gl_Position = projectionMatrix * (viewMatrix * world);
}`;

/**
 * The shader of a surface that shows pictures without any light. The code says which colour is seen where:
 * it ends with a function `vec4 seen()`.
 */
export const picture = (code: string) => ({
  vertexShader,
  fragmentShader: /* glsl */ `${head}${tiling}
uniform sampler2D u_AlbedoTexture;
uniform float u_Opaque, u_AlphaTestValue, u_alpha;
in vec2 vUv;
in vec3 vColor;
in vec3 vWorld;
out vec4 result;

vec4 albedo() {
  #ifdef ALBEDO
  return vec4(vColor, 1.0) * texture(u_AlbedoTexture, vUv);
  #else
  return vec4(vColor, 1.0);
  #endif
}
${code}
void main() {
  vec4 color = seen();
  #ifdef ALPHATEST
  if (color.a <= u_AlphaTestValue) discard;
  #endif
  result = vec4(color.rgb, max(color.a, u_Opaque));
}`,
});
