import { Vector4, type Mesh } from 'three';
import { lights } from '../../engine/lights.ts';
import { LightBands } from './LightBands.ts';
import { PLAIN } from './surfaces.ts';
import { head, placing } from './shaderParts.ts';
import { toonLight } from './toonLight.ts';
import { BANDS } from './toonValues.ts';
import { value, withValues } from './withValues.ts';

const MODES = {
  RENDERMODE_OPAQUE: 0,
  RENDERMODE_OPAQUE_CULL_NONE: 1,
  RENDERMODE_CUTOUT: 2,
  RENDERMODE_CUTOUT_CULL_NONE: 3,
  RENDERMODE_TRANSPARENT: 4,
  RENDERMODE_TRANSPARENT_CULL_NONE: 5,
};

const shader = {
  vertexShader: /* glsl */ `${head}${placing}
uniform mat4 viewMatrix, projectionMatrix;
uniform vec4 u_OffsetXYZ;
in vec2 uv;
in vec3 normal;
out vec2 vUv;
out vec3 vWorld;
out vec3 vNormal;

void main() {
  mat4 place = placeOf();
  vec4 world = place * vec4(shapeOf(), 1.0);
  world.xyz += mat3(modelMatrix) * u_OffsetXYZ.xyz;
  vUv = uv;
  vWorld = world.xyz;
  vNormal = mat3(place) * normal;
  gl_Position = projectionMatrix * (viewMatrix * world);
}`,
  fragmentShader: /* glsl */ `${head}
#define LIT
#define SPECULAR
uniform sampler2D u_AlbedoTexture;
uniform vec4 u_AlbedoColor;
uniform float u_Opaque, u_AlbedoIdentity, u_alpha;
uniform vec3 cameraPosition;
in vec2 vUv;
in vec3 vWorld;
in vec3 vNormal;
out vec4 result;
const float vOpen = 0.0;
${toonLight}
void main() {
  vec4 color = vec4(1.0);
  #ifdef ALBEDOTEXTURE
  color = texture(u_AlbedoTexture, vUv);
  #endif
  #ifdef ALPHATEST
  if (color.a <= 0.1) discard;
  #endif
  color.rgb = lighted(color.rgb, normalize(vNormal), normalize(cameraPosition - vWorld));
  #ifdef WHOLE_ALPHA
  color.a *= u_alpha;
  #endif
  #ifdef ALBEDO_COLOR
  color *= u_AlbedoColor * (u_AlbedoIdentity + 0.5);
  #endif
  vec3 light = u_SunLight.color;
  #ifdef SPOTLIGHT
  // A disc on the ground, whatever the way of its light.
  float beyond = distance(vWorld.xz, u_SpotLight.position.xz) - u_SpotLight.range;
  light += u_SpotLight.color * clamp(1.0 - beyond / 0.01, 0.0, 1.0);
  #endif
  result = vec4(color.rgb * light, max(color.a, u_Opaque));
}`,
};

const VALUES = {
  albedoTexture: value.picture('u_AlbedoTexture', 'ALBEDOTEXTURE'),
  albedoColor: value.color('u_AlbedoColor'),
  /** How strong its colour is: 0.5 leaves it as it is. */
  albedoIdentity: { ...value.atLeast0('u_AlbedoIdentity', 0.5), most: 10 },
  ...BANDS,
  outlineWidth: { ...value.atLeast0('u_OutlineWidth', 0.001), most: 0.05 },
  outlineColor: value.color('u_OutlineColor'),
  outlineLightness: value.from0To1('u_OutlineLightness', 0.25),
  tilingOffset: value.tiling('u_TilingOffset'),
  alpha: { kind: 'number', uniform: 'u_alpha', define: 'WHOLE_ALPHA' },
  /** Moves it within its node. */
  OffsetXYZ: value.color('u_OffsetXYZ', 0, 0, 0, 0),
} as const;

const WHITE = new Vector4(1, 1, 1, 1);

/** A toon look for simple things: a picture and a colour, and lamps throw a disc of light on it. */
export class CartoonMaterial extends withValues(MODES, VALUES, shader) {
  private readonly bands = new LightBands();

  constructor() {
    super();
    Object.assign(this.uniforms, PLAIN.uniforms, this.bands.uniforms, {
      u_SunLight: lights.sun,
      u_SpotLight: lights.spot,
    });
  }

  /** Any other number is its place among all that is drawn. */
  override get renderMode() {
    return super.renderMode;
  }
  override set renderMode(mode) {
    super.renderMode = mode;
    if (mode !== undefined && !Object.values(MODES).includes(mode)) this.renderQueue = mode;
  }

  override fit(mesh: Mesh) {
    super.fit(mesh);
    const isPlain = this.albedoColor.equals(WHITE) && this.albedoIdentity === 0.5;
    const { r, g, b } = lights.spot.value.color;
    this.use('ALBEDO_COLOR', !isPlain);
    this.use('SPOTLIGHT', r + g + b > 0);
    this.bands.refresh(this);
  }
}
