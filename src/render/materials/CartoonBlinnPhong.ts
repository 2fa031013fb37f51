import { Vector4, type Mesh } from 'three';
import { BagMaterial } from './BagMaterial.ts';
import { head } from './shaderParts.ts';
import { toonLight } from './toonLight.ts';

const fragmentShader = /* glsl */ `${head}
uniform float u_Opaque, u_AlphaTestValue, u_FogStart, u_FogRange;
uniform vec4 u_AlbedoColor, u_FogColor;
uniform sampler2D u_PaintLayer1Texture;
in vec2 vUv;
in vec4 vColor;
in vec3 vWorld;
in vec3 vNormal;
in float vOpen;
out vec4 result;
${toonLight}
void main() {
  vec4 color = texture(u_PaintLayer1Texture, vUv);
  // What dyes it only says where it has holes.
  #ifdef ALPHATEST
  if (color.a * vColor.a * u_AlbedoColor.a < u_AlphaTestValue) discard;
  #endif
  float nl = max(dot(normalize(vNormal), -u_SunLight.direction), 0.0);
  float shade = clamp(u_Shade.x * nl + u_Shade.y, 0.0, 1.0) * u_Shade.z;
  vec3 light = color.rgb * (1.0 - shade);
  vec3 lit = light * u_Specular.rgb * pow(nl, u_Specular.w) + color.rgb * shade * u_ShadowColor.rgb;
  #ifdef THROWN
  light *= reachedByLight();
  #endif
  lit += light;
  #ifdef FOG
  lit = mix(lit, u_FogColor.rgb, clamp((1.0 / gl_FragCoord.w - u_FogStart) / u_FogRange, 0.0, 1.0));
  #endif
  result = vec4(lit, max(color.a, u_Opaque));
}`;

/** A plainer toon look: a picture, one step of shade, the shadows of others, and fog. */
export class CartoonBlinnPhong extends BagMaterial {
  static override readonly RENDERMODE_OPAQUE = 0;
  static override readonly RENDERMODE_OPAQUE_CULL_NONE = 1;
  static override readonly RENDERMODE_CUTOUT = 2;
  static override readonly RENDERMODE_CUTOUT_CULL_NONE = 3;
  static override readonly RENDERMODE_TRANSPARENT = 4;
  static override readonly RENDERMODE_TRANSPARENT_CULL_NONE = 5;

  constructor() {
    super();
    this.fragmentShader = fragmentShader;
    this.albedoColor = new Vector4(1, 1, 1, 1);
    this.use('THROWN', true);
  }

  /**
   * So many metres from the camera it begins to fade, and as many more it takes until one sees only fog.
   * @public
   */
  setFog(color: Vector4, start: number, range: number) {
    const [u_FogColor, u_FogStart, u_FogRange] = [color, start, range].map((value) => ({ value }));
    Object.assign(this.uniforms, { u_FogColor, u_FogStart, u_FogRange });
    this.use('FOG', true);
  }

  override fit(mesh: Mesh) {
    super.fit(mesh);
    this.use('LIT', true);
    this.bands.refresh(this);
  }
}
