import { ground } from './shaderParts.ts';

/** How surfaces take the light: drawn steps of shade, and what is special about hair, satin or gems. */
export const toonLight = /* glsl */ `
struct Sun { vec3 color; vec3 direction; };
uniform Sun u_SunLight;

#ifdef SPOTLIGHT
struct Spot { vec3 color; vec3 position; vec3 direction; float range; float angle; };
uniform Spot u_SpotLight;

float spot(vec3 n) {
  float edge = cos(u_SpotLight.angle);
  float ray = dot(u_SpotLight.direction, normalize(vWorld - u_SpotLight.position));
  return step(0.0, dot(n, -u_SpotLight.direction)) * clamp((ray - edge) / (1.0 - edge), 0.0, 1.0);
}
#endif

${ground}
#ifdef LIT
uniform vec4 u_ShadowColor, u_Specular;
uniform vec3 u_Shade, u_FillColor, u_EdgeColor;
uniform vec2 u_Fill, u_Edge;
// How far light reaches around it, how strong thrown shadows are, and its warm seam of shade.
uniform vec3 u_Soft;
#ifdef THROWN
uniform sampler2DShadow u_Thrown;
in vec3 vThrown;
#endif
#ifdef HAIR
in vec3 vHead;
#endif

#ifdef THROWN
/** Thrown shadows have soft edges: hard ones look like stains on bare skin. */
float reachedByLight() {
  // The corners of a square. It stands askew, or its sides would show as steps.
  const vec3 right = vec3(0.0035, 0.0015, 0.0);
  const vec3 up = vec3(-0.0015, 0.0035, 0.0);
  float sum = texture(u_Thrown, vThrown + right) + texture(u_Thrown, vThrown - right);
  sum += texture(u_Thrown, vThrown + up) + texture(u_Thrown, vThrown - up);
  // What slants away from the light would shade itself a little.
  return smoothstep(0.0, 0.7, sum / 4.0);
}
#endif

/** From 0 to 1, as a line runs. */
float ramp(float start, float width, float x) {
  return clamp((x - start) / width, 0.0, 1.0);
}

#ifdef HAIR
/** A ring of light around the head, whatever the single locks do. */
vec3 shining(vec3 lit, vec3 color, vec3 n, vec3 v, float open) {
  float up = vHead.y * inversesqrt(dot(vHead, vHead));
  // Fine strands let it run out, some sooner than others.
  vec3 strands = sin(vUv.x * vec3(17.0, 41.0, 97.0) + vec3(0.0, 1.3, 2.1));
  float comb = dot(strands, vec3(0.022, 0.016, 0.01));
  float ring = smoothstep(0.4 + comb, 0.58 + comb, up) * (1.0 - smoothstep(0.6 - comb, 0.76 - comb, up));
  vec3 light = sqrt(color);
  return mix(lit, mix(light, sqrt(light), 0.5), ring * ramp(0.2, 0.6, dot(n, v)) * (0.45 + 0.4 * open));
}
#elif defined(GLEAM)
/** Broad and soft, it slides over the folds of satin. */
vec3 shining(vec3 lit, vec3 color, vec3 n, vec3 v, float open) {
  float gleam = ramp(0.9, 0.09, dot(n, normalize(v - u_SunLight.direction)));
  return mix(lit, sqrt(color), gleam * open * 0.7);
}
#elif defined(GLINT)
/** Gold and silver mirror sky and ground; whatever else glints glows from inside, like a gem. */
vec3 shining(vec3 lit, vec3 color, vec3 n, vec3 v, float open) {
  float most = max(color.r, max(color.g, color.b));
  float least = min(color.r, min(color.g, color.b));
  float gold = ramp(0.18, 0.1, color.g - color.b) * ramp(-0.34, 0.08, color.g - color.r);
  float silver = ramp(-0.13, 0.06, least - most) * ramp(-0.95, 0.05, -least);
  float metal = max(gold * step(color.g, color.r), silver);

  float sky = reflect(-v, n).y;
  vec3 mirror = mix(color, vec3(1.0, 0.98, 0.9), 0.7 * ramp(0.42, 0.08, sky));
  vec3 horizon = color * color * vec3(0.78, 0.62, 0.66);
  mirror = mix(mirror, horizon, ramp(-0.16, 0.06, -sky) * ramp(-0.32, 0.1, sky));

  float inside = ramp(-0.2, 1.1, dot(n, u_SunLight.direction) * 0.7 + 0.35);
  vec3 gem = color * (0.82 + 0.18 * most + 0.4 * inside);
  gem = mix(gem, vec3(1.0), 0.35 * inside * ramp(0.45, 0.15, -n.y));

  float spark = ramp(0.93, 0.025, dot(n, normalize(v - u_SunLight.direction)));
  return mix(mix(gem, lit, 0.25), mirror, metal) + (1.0 - color) * spark * 0.9;
}
#elif defined(SHIMMER)
/** All colours of the rainbow, which wander as it moves. */
vec3 shining(vec3 lit, vec3 color, vec3 n, vec3 v, float open) {
  float turn = dot(n, v) * 1.3 + dot(vWorld, vec3(1.1, 2.3, 0.7));
  return lit + (0.5 + 0.5 * cos(6.283 * (turn + vec3(0.0, 0.33, 0.67))) - 0.45) * 0.3;
}
#endif

vec3 lighted(vec3 color, vec3 n, vec3 v) {
  float day = dot(n, -u_SunLight.direction);
  float reached = day * u_Soft.x + vOpen;
  float nl = max(reached, 0.0);

  float shade = clamp(u_Shade.x * nl + u_Shade.y, 0.0, 1.0);
  float seam = shade * (1.0 - shade) * 2.0;
  #ifdef THROWN
  // Where the light only grazes, a surface would throw shadows on itself.
  float thrown = (1.0 - reachedByLight()) * u_Soft.y * ramp(0.05, 0.2, day);
  shade += thrown - shade * thrown;
  #endif
  shade *= u_Shade.z;
  vec3 dark = color * u_ShadowColor.rgb;
  #ifdef PERSON
  dark *= 1.0 - ramp(0.35, 0.2, -reached) * (vec3(0.29, 0.34, 0.26) - 0.15 * color);
  // Blood shines through where light turns to shade.
  dark *= 1.0 - seam * u_Soft.z * vec3(0.0, 0.2, 0.24);
  #endif
  vec3 lit = color;
  #ifdef SPECULAR
  lit += color * u_Specular.rgb * pow(nl, u_Specular.w);
  #endif
  lit = mix(lit, dark, shade);
  #if defined(HAIR) || defined(GLEAM) || defined(GLINT) || defined(SHIMMER)
  lit = shining(lit, color, n, v, 1.0 - shade);
  #endif
  #ifdef PERSON
  // A breath of volume inside the flat colours: sky from above, a rosy floor from below.
  lit = lit * (0.955 + 0.075 * ramp(-0.7, 1.6, n.y + 0.35 * day)) + vec3(0.05, 0.012, 0.03) * max(0.0, -n.y);
  #endif

  vec2 bands = vec2(max(-day, 0.0), (1.0 - abs(dot(n, v))) * nl);
  bands = clamp(bands * vec2(u_Fill.x, u_Edge.x) + vec2(u_Fill.y, u_Edge.y), 0.0, 1.0);
  return lit + color * (bands.x * u_FillColor + bands.y * u_EdgeColor);
}
#endif`;
