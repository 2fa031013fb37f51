import { head, nightfall, painting, placing, tiling } from './shaderParts.ts';
import { toonLight } from './toonLight.ts';

// One program draws all that has a surface, places and people. Only what a material asks for is
// compiled, and what is often on and off is a number, so that few variants serve the whole game.

/** Some parts ask where on the screen a point is. */
const clip = /* glsl */ `
#if defined(CASTSHADOW) || defined(SHADERDEFINE_PROGRESS) || defined(SHADERDEFINE_BURN)
#define CLIP
#endif
`;

export const vertexShader = /* glsl */ `${head}${clip}${placing}${painting}${nightfall}
in vec3 normal;
in vec2 uv;
uniform mat4 viewMatrix, projectionMatrix;
// The colour of skin, and what the alpha of points means: light that reaches them, lamps nearby, opacity.
uniform vec3 u_Tan, u_PointAlpha;
// How much one sees of it by day and by night.
uniform vec2 u_Presence;
out vec2 vUv;
out vec4 vColor;
out vec3 vWorld;
#ifdef LIT
uniform vec3 u_Soft;
out vec3 vNormal;
out float vOpen;
#ifdef THROWN
uniform mat4 u_ThrownFrom;
out vec3 vThrown;
#endif
#endif
#ifdef HAIR
uniform mat4 u_Head;
out vec3 vHead;
#endif
#ifdef CLIP
out vec4 vClip;
#endif
#if defined(NORMALTEXTURE) || defined(DETAIL_NORMAL_TEXTURE)
in vec4 tangent;
out vec3 vTangent;
out vec3 vBitangent;
#endif

void main() {
  mat4 place = placeOf();
  vec4 world = place * vec4(shapeOf(), 1.0);
  vWorld = world.xyz;
  vUv = uv;

  vec4 paint = paintOf();
  // Cloth painted on the body is bluer than any skin: it does not tan.
  paint.rgb *= mix(u_Tan, vec3(1.0), smoothstep(0.0, 0.04, paint.b - paint.r));
  vColor.rgb = byNight(paint.rgb, paint.a * u_PointAlpha.y);
  float presence = mix(u_Presence.x, u_Presence.y, u_Night);
  vColor.a = mix(1.0, paint.a, u_PointAlpha.z) * presence;
  #ifdef LIT
  vNormal = normalize(mat3(place) * normal);
  // Shade that is painted on turns the surface away from the light.
  vOpen = 1.0 - u_Soft.x - (1.0 - mix(1.0, paint.a, u_PointAlpha.x)) * 1.2;
  #ifdef THROWN
  vThrown = (u_ThrownFrom * vec4(vWorld + vNormal * 0.008, 1.0)).xyz;
  #endif
  #endif
  #ifdef HAIR
  vHead = (u_Head * vec4(position, 1.0)).xyz;
  #endif
  #if defined(NORMALTEXTURE) || defined(DETAIL_NORMAL_TEXTURE)
  vTangent = mat3(place) * tangent.xyz;
  vTangent /= max(length(vTangent), 1e-9);
  vBitangent = cross(vNormal, vTangent) * tangent.w;
  #endif

  gl_Position = presence > 0.0 ? projectionMatrix * (viewMatrix * world) : vec4(0.0, 0.0, 2.0, 1.0);
  #ifdef CLIP
  vClip = gl_Position;
  // Pictures that the game draws itself are upside down until one looks at them.
  vClip.y *= sign(projectionMatrix[1][1]);
  #endif
  #ifdef FAR
  gl_Position.z = gl_Position.w;
  #endif
}`;

export const fragmentShader = /* glsl */ `${head}${clip}${tiling}
uniform float u_Opaque, u_AlphaTestValue, u_alpha, u_fade_factor, u_Progress, u_BurnFactor, u_Pallor;
uniform vec4 u_AlbedoColor, u_fade_color;
uniform sampler2D u_PaintLayer1Texture, u_PaintLayer2Texture, u_BurnTexture;
uniform vec4 u_PaintLayer1TilingOffset, u_PaintLayer2TilingOffset, u_BurnTextureTillingOffset;
uniform vec3 cameraPosition;
in vec2 vUv;
in vec4 vColor;
in vec3 vWorld;
#ifdef LIT
in vec3 vNormal;
in float vOpen;
#endif
#ifdef CLIP
in vec4 vClip;
#endif
out vec4 result;

#if defined(NORMALTEXTURE) || defined(DETAIL_NORMAL_TEXTURE)
uniform sampler2D u_NormalTexture, u_DetailNormalTexture;
uniform vec4 u_NormalTillingOffset, u_DetailNormalTillingOffset;
uniform float u_NormalScale, u_DetailNormalScale;
in vec3 vTangent;
in vec3 vBitangent;

vec3 bumpy(vec3 texel, float scale, vec3 n) {
  vec3 bump = (texel * 2.0 - 1.0) * vec3(scale, -scale, 1.0);
  return mat3(vTangent, vBitangent, n) * bump;
}
#endif

#ifdef REFLECT_CUBE
uniform samplerCube u_reflection_cube;
uniform vec3 u_reflection_box_center, u_reflection_box_size;
uniform float u_Smoothness, u_Metallic;

/** The room around shines in the colour, most of all at the edges. */
vec3 mirrored(vec3 color, vec3 n, vec3 v) {
  vec3 way = reflect(-v, n);
  vec3 low = (u_reflection_box_center - u_reflection_box_size) * 0.5;
  vec3 high = (u_reflection_box_center + u_reflection_box_size) * 0.5;
  vec3 walls = (mix(low, high, step(0.0, way)) - vWorld) / way;
  vec3 spot = vWorld - u_reflection_box_center + way * min(min(walls.x, walls.y), walls.z);
  vec3 room = texture(u_reflection_cube, vec3(-spot.x, spot.yz)).rgb;
  float edge = pow(clamp(1.01 - dot(v, n), 0.0, 1.0), u_Metallic * 2.0 + 0.01);
  return mix(color, mix(color, room, edge), u_Smoothness);
}
#endif

#ifdef SHADERDEFINE_BURN
const vec3 INNER_GLOW = vec3(245.0, 228.0, 255.0) / 255.0;
const vec3 OUTER_GLOW = vec3(236.0, 131.0, 255.0) / 255.0;

/** Eats the picture from its middle outwards, or lets it come from there. */
vec4 burnt(vec4 color) {
  vec3 place = vClip.xyz / vClip.w;
  // What has no picture of its own takes the edge from the screen, so that whole places burn alike.
  vec2 spot = vUv == vec2(0.0) ? place.xy * vec2(0.28, 0.5) : vUv;
  float noise = texture(u_BurnTexture, tiled(spot, u_BurnTextureTillingOffset)).r;
  place.z = place.z * 0.5 + 0.5;
  float beyond = length(place) + noise - u_BurnFactor;
  if (beyond >= 0.0 && beyond < 0.02) return vec4(INNER_GLOW, color.a);
  if (beyond >= 0.02 && beyond <= 0.04) return vec4(OUTER_GLOW, color.a);
  #ifdef SHADERDEFINE_BURN_INVERST
  beyond = -beyond;
  #endif
  if (beyond < 0.0) discard;
  return color;
}
#endif

vec4 faded(vec4 layer) {
  #ifdef FADE
  return mix(layer, u_fade_color, u_fade_factor);
  #endif
  return layer;
}

${toonLight}

void main() {
  #if defined(CASTSHADOW)
  result = vec4(0.0, 0.0, vClip.z / vClip.w * 0.5 + 0.5, 1.0);
  #elif defined(SHADERDEFINE_DRAWING_MASK) && defined(SHADERDEFINE_DRAWING_MASK_ZERO)
  result = vec4(0.0, 0.0, 0.0, 1.0);
  #elif defined(SHADERDEFINE_DRAWING_MASK)
  result = vec4(vUv, 0.0, 1.0);
  #else

  vec4 color = vec4(0.0);
  #if defined(LAYER1_WHITE)
  color = faded(vec4(1.0));
  #elif defined(LAYER1_TEXTURE)
  color = faded(texture(u_PaintLayer1Texture, tiled(vUv, u_PaintLayer1TilingOffset)));
  #endif
  #ifdef LAYER2_TEXTURE
  vec4 over = faded(texture(u_PaintLayer2Texture, tiled(vUv, u_PaintLayer2TilingOffset)));
  // Colours are weighted by their alpha, and where a picture forgot it they do not glare.
  color = color * (1.0 - over.a) + vec4(min(over.rgb, over.a), over.a);
  #endif
  color *= vColor;
  #ifdef HAIR
  // The ends of a fringe are so fine that light comes through.
  color.rgb = mix(color.rgb, mix(sqrt(color.rgb), vec3(1.0, 0.9, 0.84), 0.3), smoothstep(1.5, 2.0, vUv.y) * 0.5);
  #endif

  #ifdef LIT
  vec3 v = normalize(cameraPosition - vWorld);
  vec3 n = normalize(gl_FrontFacing ? vNormal : -vNormal);
  vec3 smoothNormal = n;
  #ifdef NORMALTEXTURE
  n = bumpy(texture(u_NormalTexture, tiled(vUv, u_NormalTillingOffset)).rgb, u_NormalScale, n);
  #endif
  #ifdef DETAIL_NORMAL_TEXTURE
  float near = 1.0 - (clamp(distance(cameraPosition, vWorld), 0.5, 3.0) - 0.5) / 2.5;
  vec3 detail = texture(u_DetailNormalTexture, tiled(vUv, u_DetailNormalTillingOffset)).rgb;
  n = (n + bumpy(detail, near * u_DetailNormalScale, smoothNormal)) * 0.5;
  #endif
  #ifdef REFLECT_CUBE
  color.rgb = mirrored(color.rgb, n, v);
  #endif
  #endif

  #ifdef SHADERDEFINE_PROGRESS
  float height = vClip.y / vClip.w * 0.5 + 0.5;
  color.a *= clamp((u_Progress + 0.01 - height) / 0.02, 0.0, 1.0);
  #endif
  #ifdef SHADERDEFINE_BURN
  color = burnt(color);
  #endif
  #ifdef ALPHATEST
  if (color.a <= u_AlphaTestValue) discard;
  #endif
  #ifdef PALE
  float gray = dot(color.rgb, vec3(0.3, 0.59, 0.11));
  color.rgb = mix(color.rgb, vec3(0.34 + 0.66 * gray), u_Pallor);
  #endif
  #ifdef ALBEDOCOLOR
  color *= u_AlbedoColor;
  #endif

  vec3 lit = color.rgb;
  #ifdef LIT
  lit = lighted(lit, n, v);
  #endif
  #if defined(FAKE_SHADOW) && !defined(FAR)
  lit *= ground();
  #endif
  #if defined(SPOTLIGHT) && defined(LIT)
  lit *= color.rgb * (spot(n) * 0.5 + u_SunLight.color);
  #else
  lit *= u_SunLight.color;
  #endif
  #ifdef SHADERDEFINE_GRAY
  lit = vec3((lit.r + lit.g + lit.b) / 3.0);
  #endif
  #ifdef WHOLE_ALPHA
  color.a *= u_alpha;
  #endif
  // Or the page would shine through the canvas.
  result = vec4(lit, max(color.a, u_Opaque));
  #endif
}`;
