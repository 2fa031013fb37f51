// What all our shaders have in common.

/** Stands at the beginning of each program. */
export const head = /* glsl */ `
precision highp float;
precision highp int;
precision highp sampler2DArray;
precision highp sampler2DShadow;
`;

/** Where a point is in the world, whatever moves it: bones, expressions or the node itself. */
export const placing = /* glsl */ `
uniform mat4 modelMatrix;
in vec3 position;

#ifdef BONE
in vec4 skinIndex;
in vec4 skinWeight;
uniform highp sampler2D boneTexture;
// Everybody's bones lie in one picture.
uniform float u_FirstBone;

mat4 boneAt(float index) {
  int start = int(index + u_FirstBone) * 4;
  int width = textureSize(boneTexture, 0).x;
  ivec2 at = ivec2(start % width, start / width);
  return mat4(
    texelFetch(boneTexture, at, 0), texelFetch(boneTexture, at + ivec2(1, 0), 0),
    texelFetch(boneTexture, at + ivec2(2, 0), 0), texelFetch(boneTexture, at + ivec2(3, 0), 0));
}

/** With the numbers that outlines keep in its last row. */
mat4 inkedPlaceOf() {
  // Most points hang on one or two bones, and bones are most of the work on a slow phone.
  mat4 place = boneAt(skinIndex.x) * skinWeight.x;
  if (skinWeight.y > 0.0) place += boneAt(skinIndex.y) * skinWeight.y;
  if (skinWeight.z > 0.0) place += boneAt(skinIndex.z) * skinWeight.z;
  if (skinWeight.w > 0.0) place += boneAt(skinIndex.w) * skinWeight.w;
  return place;
}

mat4 placeOf() {
  mat4 place = inkedPlaceOf();
  place[0].w = place[1].w = place[2].w = 0.0;
  place[3].w = 1.0;
  return place;
}
#else
mat4 placeOf() {
  return modelMatrix;
}
#endif

#ifdef MORPHS
uniform float morphTargetBaseInfluence;
uniform float morphTargetInfluences[32];
uniform sampler2DArray morphTargetsTexture;

vec3 shapeOf() {
  ivec3 size = textureSize(morphTargetsTexture, 0);
  int texel = gl_VertexID * MORPHS;
  ivec2 at = ivec2(texel % size.x, texel / size.x);
  vec3 shape = position * morphTargetBaseInfluence;
  for (int i = 0; i < size.z; i++) {
    float influence = morphTargetInfluences[i];
    if (influence != 0.0) shape += texelFetch(morphTargetsTexture, ivec3(at, i), 0).xyz * influence;
  }
  return shape;
}
#else
vec3 shapeOf() {
  return position;
}
#endif
`;

/** The colours of points, as they were painted. */
export const painting = /* glsl */ `
in vec4 color;
uniform float u_Painted;

vec4 paintOf() {
  return u_Painted > 0.0 ? vec4(pow(color.rgb, vec3(1.0 / 2.2)), color.a) : vec4(1.0);
}
`;

/** By night every colour becomes another, and lamps give the old ones back around them. */
export const nightfall = /* glsl */ `
uniform float u_Night;
uniform mat4 u_NightColors;

vec3 byNight(vec3 day, float lamp) {
  if (u_Night == 0.0) return day;
  vec3 dusk = (u_NightColors * vec4(day, 1.0)).rgb;
  return mix(day, mix(dusk, day * vec3(1.0, 0.886, 0.706), lamp), u_Night);
}
`;

/** Repeats and moves a picture. Both begin at its lower edge. */
export const tiling = /* glsl */ `
vec2 tiled(vec2 uv, vec4 tiling) {
  return vec2(uv.x * tiling.x + tiling.z, (uv.y - 1.0) * tiling.y - tiling.w + 1.0);
}
`;

/** The soft shadows of those who stand on something. */
export const ground = /* glsl */ `
#ifdef FAKE_SHADOW
uniform vec3 u_FakePoints[2];
// How many times their radius goes into a metre.
uniform vec2 u_FakeReach;

/** Darker below those who stand there. */
vec3 ground() {
  vec2 far = vec2(distance(u_FakePoints[0].xz, vWorld.xz), distance(u_FakePoints[1].xz, vWorld.xz));
  vec2 light = 1.0 - 0.25 * max(1.0 - far * u_FakeReach, 0.0);
  float shade = 1.0 - light.x * light.y;
  #ifdef GROUND
  // Shade on painted ground is rosy, as its painter has it.
  return 1.0 - shade * vec3(0.9, 1.4, 0.8);
  #endif
  return vec3(1.0 - shade);
}
#endif
`;
