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

vec3 lighted(vec3 color, vec3 n, vec3 v) {
  float day = dot(n, -u_SunLight.direction);
  float soft = u_Soft.x;
  float open = mix(1.0, vColor.a, u_PointAlpha.x);
  float reached = (day + soft) / (1.0 + soft) - (1.0 - open) * 1.2;
  float nl = max(reached, 0.0);

  float shade = below(u_ShadowRange, u_ShadowBoundary, nl);
  if (u_Soft.z > 0.0 && shade < 1.0) shade = 1.0 - (1.0 - shade) * (1.0 - thrown(n) * u_Soft.z);
  shade *= u_ShadowIntensity;
  vec3 dark = color * u_ShadowColor.rgb;
  if (u_Soft.y > 0.0) {
    float deep = below(-0.45, 0.2, reached) * u_Soft.y;
    dark *= mix(vec3(1.0), vec3(0.87, 0.81, 0.9), deep) * mix(vec3(1.0), color, 0.18);
  }
  float shine = u_SpecularIntensity * pow(nl, (u_SpecularRange + 0.01) * 10.0);
  vec3 lit = mix(color * (1.0 + shine * u_SpecularColor.rgb), dark, shade);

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
