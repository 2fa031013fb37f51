import { BackSide, DoubleSide, GLSL3, RawShaderMaterial, type Side } from 'three';
import { air } from './air.ts';
import { head, nightfall, placing } from './shaderParts.ts';
import { SURFACES } from './surfaces.ts';

const vertexShader = /* glsl */ `${head}${placing}${nightfall}
in vec3 normal;
in vec4 color;
uniform mat4 viewMatrix, projectionMatrix;
uniform float u_Pixel;
out vec3 vInk;

void main() {
  mat4 place = inkedPlaceOf();
  vec4 seen = viewMatrix * vec4((place * vec4(position, 1.0)).xyz, 1.0);
  // Matrices leave four numbers free. They say how the thing is dyed, and how thick its outline is.
  float width = place[3].w * color.a;
  vec3 paint = color.rgb * vec3(place[0].w, place[1].w, place[2].w);
  #ifdef OUTLINE
  float far = length(seen.xyz) / abs(projectionMatrix[1][1]);
  // Lines much thinner than a pixel would break into dots.
  float thick = max(width * (0.7 * far + 0.5), 0.75 * far * u_Pixel * step(0.05, color.a));
  seen.xyz += mat3(viewMatrix) * normalize(mat3(place) * normal) * thick;
  #endif
  // A deep shade of its own colour, never grey, and black only around what is black.
  vec3 ink = paint * (0.22 + 0.5 * paint) * vec3(0.85, 0.72, 0.78) + vec3(0.06, 0.0, 0.05);
  vInk = byNight(ink, 0.0);
  gl_Position = place[3].w > 0.0 ? projectionMatrix * seen : vec4(0.0, 0.0, 2.0, 1.0);
}`;

const fragmentShader = /* glsl */ `${head}
in vec3 vInk;
out vec4 result;

void main() {
  result = vec4(vInk, 1.0);
}`;

/** Draws shapes that have become one: only how far they are, or their outlines. */
function silhouetteMaterial(side: Side, isOutline: boolean) {
  return new RawShaderMaterial({
    glslVersion: GLSL3,
    vertexShader,
    fragmentShader,
    side,
    colorWrite: isOutline,
    defines: { BONE: '', ...(isOutline && { OUTLINE: '' }) },
    uniforms: {
      ...air,
      ...SURFACES.cloth?.uniforms,
      boneTexture: { value: null },
      /** The height of a pixel, where the picture reaches from -1 to 1. */
      u_Pixel: { value: 0 },
    },
  });
}

/** For all scenes, which lend them their bones: with each new one its shader would be built anew. */
export const OUTLINE = silhouetteMaterial(BackSide, true);
export const SHADOW = silhouetteMaterial(DoubleSide, false);
