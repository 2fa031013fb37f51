import { nightfall } from './shaderParts.ts';

/** How surfaces take the light: drawn steps of shade, and what is special about hair, satin or gems. */
export const toonLight = /* glsl */ `${nightfall}
struct Sun { vec3 color; vec3 direction; };
struct Spot { vec3 color; vec3 position; vec3 direction; float angle; };
uniform Sun u_SunLight;
uniform Spot u_SpotLight;
uniform vec4 u_ShadowColor, u_SpecularColor, u_Second_ShadowColor, u_Edge_HighlightColor;
uniform float u_ShadowRange, u_ShadowIntensity, u_ShadowBoundary, u_SpecularRange, u_SpecularIntensity;
uniform float u_Second_ShadowRange, u_Second_ShadowIntensity, u_Second_ShadowBoundary;
uniform float u_Edge_HighlightRange, u_Edge_HighlightIntensity, u_Edge_HighlightBoundary;
#ifdef FAKE_SHADOW
uniform vec3 u_FakePoints[2];
uniform float u_FakeRadius[2];
#endif

// What the alpha of its points means for a surface: light that reaches it, lamps nearby, opacity.
uniform vec3 u_PointAlpha;
// How far light reaches around it, how deep its shade is, thrown shadows, and a warm seam of shade.
uniform vec4 u_Soft;
// The shine of hair, satin, metal and wings.
uniform vec4 u_Shine;
// The colour of her skin.
uniform vec3 u_Tan;
uniform vec2 u_Presence;
uniform sampler2DShadow u_Thrown;
uniform mat4 u_ThrownFrom;
#ifdef HAIR
in vec3 vHead;
#endif

/** 1 below an edge and 0 above it. */
float below(float edge, float boundary, float x) {
  float soft = boundary + 0.01;
  return clamp((edge + soft * 0.5 - x) / soft, 0.0, 1.0);
}

/** The pictures on a surface, in the colours of its points. */
vec4 colored(vec4 color) {
  // Cloth painted on the body is bluer than any skin: it does not tan.
  float cloth = smoothstep(0.0, 0.04, vColor.b - vColor.r);
  color.rgb *= vColor.rgb * mix(u_Tan, vec3(1.0), cloth);
  color.a *= mix(1.0, vColor.a, u_PointAlpha.z) * mix(u_Presence.x, u_Presence.y, u_Night);
  #ifdef HAIR
  // The ends of a fringe let the face shine through.
  float grain = fract(52.98 * fract(dot(gl_FragCoord.xy, vec2(0.0671, 0.00584))));
  color.a = 1.0 - smoothstep(1.7, 2.0, vUv.y) * (0.62 + 0.25 * grain);
  #endif
  return color;
}

vec3 inked(vec3 color) {
  return color * color * 0.5 + vec3(0.05, 0.0, 0.03);
}

/** 1 where somebody stands in the light. */
float thrown(vec3 n) {
  vec3 place = (u_ThrownFrom * vec4(vWorld + n * 0.004, 1.0)).xyz;
  if (any(lessThan(place, vec3(0.0))) || any(greaterThan(place, vec3(1.0)))) return 0.0;
  return 1.0 - texture(u_Thrown, vec3(place.xy, place.z - 0.0006));
}

/** What makes hair, satin, gold and gems shine, each in its own way. */
vec3 shining(vec3 lit, vec3 color, vec3 n, vec3 v, float open) {
  vec3 between = normalize(v - u_SunLight.direction);
  #ifdef HAIR
  // A ring of light around the head, whatever the single locks do.
  float up = normalize(vHead * vec3(1.0, 1.0, 0.92)).y;
  float comb = sin(vUv.x * 41.0) * 0.5 + sin(vUv.x * 17.0 + 1.7) * 0.5;
  float low = 0.53 + 0.035 * comb;
  float ring = smoothstep(low, low + 0.02, up) * (1.0 - smoothstep(0.64 + 0.02 * comb, 0.67 + 0.02 * comb, up));
  ring *= smoothstep(0.25, 0.75, dot(n, v)) * u_Shine.x;
  lit = mix(lit, pow(color, vec3(0.34)), ring * (0.55 + 0.35 * open));
  #endif
  if (u_Shine.y > 0.0) {
    // Broad and soft, it slides over the folds.
    float gleam = smoothstep(0.88, 0.99, dot(n, between));
    lit = mix(lit, sqrt(color), gleam * open * u_Shine.y);
  }
  if (u_Shine.z > 0.0) {
    float spark = smoothstep(0.9, 0.94, dot(n, between));
    lit += (vec3(1.0) - lit) * spark * 0.85 + color * smoothstep(0.35, 0.75, -n.y) * 0.25;
  }
  return lit;
}

vec3 lighted(vec3 color, vec3 n, vec3 v) {
  float day = dot(n, -u_SunLight.direction);
  float soft = u_Soft.x;
  float open = mix(1.0, vColor.a, u_PointAlpha.x);
  float reached = (day + soft) / (1.0 + soft) - (1.0 - open) * 1.2;
  float nl = max(reached, 0.0);

  float shade = below(u_ShadowRange, u_ShadowBoundary, nl);
  if (u_Soft.z > 0.0 && shade < 1.0) {
    // Where the light only grazes, a surface would throw shadows on itself.
    float strength = u_Soft.z * smoothstep(0.05, 0.25, day);
    shade = 1.0 - (1.0 - shade) * (1.0 - thrown(n) * strength);
  }
  shade *= u_ShadowIntensity;
  vec3 dark = color * u_ShadowColor.rgb;
  if (u_Soft.y > 0.0) {
    float deep = below(-0.45, 0.2, reached) * u_Soft.y;
    dark *= mix(vec3(1.0), vec3(0.87, 0.81, 0.9), deep) * mix(vec3(1.0), color, 0.18);
  }
  float shine = u_SpecularIntensity * pow(nl, (u_SpecularRange + 0.01) * 10.0);
  vec3 lit = mix(color * (1.0 + shine * u_SpecularColor.rgb), dark, shade);
  // Blood shines through where light turns to shade.
  lit *= mix(vec3(1.0), vec3(1.0, 0.86, 0.82), 4.0 * shade * (1.0 - shade) * u_Soft.w);
  if (u_Soft.y > 0.0) {
    lit = shining(lit, color, n, v, 1.0 - shade);
    // A breath of volume inside the flat colours: sky from above, a rosy floor from below.
    lit *= 0.955 + 0.075 * smoothstep(-0.7, 0.9, n.y + 0.35 * day);
    lit += vec3(0.05, 0.012, 0.03) * max(0.0, -n.y) * (0.5 + 0.5 * shade);
    float rim = smoothstep(0.62, 0.86, 1.0 - abs(dot(n, v))) * smoothstep(-0.2, 0.5, n.y);
    lit += (vec3(1.0, 0.97, 0.95) - lit) * rim * 0.25;
  }

  float away = 1.0 - below(1.0 - u_Second_ShadowRange, u_Second_ShadowBoundary, max(-day, 0.0));
  lit += color * u_Second_ShadowColor.rgb * (away * u_Second_ShadowIntensity);
  float grazing = (1.0 - abs(dot(n, v))) * nl;
  float edge = 1.0 - below(1.0 - u_Edge_HighlightRange, u_Edge_HighlightBoundary, grazing);
  lit += color * u_Edge_HighlightColor.rgb * (edge * u_Edge_HighlightIntensity * 2.0);

  #ifdef FAKE_SHADOW
  float ground = 1.0;
  for (int i = 0; i < 2; i++) {
    float radius = u_FakeRadius[i];
    float far = distance(u_FakePoints[i].xz, vWorld.xz);
    if (radius > 0.0 && far <= radius) ground *= 1.0 - 0.25 * (radius - far) / radius;
  }
  lit *= ground;
  #endif

  vec3 light = u_SunLight.color;
  if (dot(u_SpotLight.color, vec3(1.0)) > 0.0) {
    float cone = cos(u_SpotLight.angle);
    float ray = dot(u_SpotLight.direction, normalize(vWorld - u_SpotLight.position));
    float spot = step(0.0, dot(n, -u_SpotLight.direction)) * clamp((ray - cone) / (1.0 - cone), 0.0, 1.0);
    light = color * spot * 0.5 + light * color;
  }
  lit *= light;

  return byNight(lit, vColor.a * u_PointAlpha.y);
}`;
