import {
  DataTexture,
  MathUtils,
  Matrix4,
  Vector2,
  Vector3,
  type Mesh,
  type Object3D,
  type Texture,
} from 'three';
import { service } from '../../core/Services.ts';
import { lights } from '../../engine/lights.ts';
import { air } from './air.ts';
import { LightBands } from './LightBands.ts';
import { fragmentShader, vertexShader } from './toonProgram.ts';
import { NOWHERE, Standing } from '../light/Standing.ts';
import { PLAIN } from './surfaces.ts';
import { BANDS } from './toonValues.ts';
import { value, withValues } from './withValues.ts';

const { atLeast0, color, cube, flag, from0To1, number, picture, point, tiling } = value;

const MODES = {
  RENDERMODE_OPAQUE: 1,
  RENDERMODE_CUTOUT: 2,
  RENDERMODE_CUTOUT_CULL_NONE: 3,
  RENDERMODE_TRANSPARENT: 4,
  RENDERMODE_TRANSPARENT_CULL_NONE: 5,
  RENDERMODE_OPAQUE_CULL_NONE: 6,
};

const VALUES = {
  bBurnInvert: flag('SHADERDEFINE_BURN_INVERST'),
  burnFactor: atLeast0('u_BurnFactor'),
  burnTexture: picture('u_BurnTexture', 'SHADERDEFINE_BURN'),
  BurnTillingOffset: tiling('u_BurnTextureTillingOffset'),
  mprogress: { kind: 'number', uniform: 'u_Progress', define: 'SHADERDEFINE_PROGRESS', least: 0 },
  gray: flag('SHADERDEFINE_GRAY'),
  albedoColor: { kind: 'vector4', uniform: 'u_AlbedoColor', define: 'ALBEDOCOLOR' },
  ...BANDS,
  alpha: { ...number('u_alpha', 1), define: 'WHOLE_ALPHA' },
  paintLayer1Texture: picture('u_PaintLayer1Texture', 'LAYER1_TEXTURE'),
  paintLayer1TilingOffset: tiling('u_PaintLayer1TilingOffset'),
  paintLayer2Texture: picture('u_PaintLayer2Texture', 'LAYER2_TEXTURE'),
  paintLayer2TilingOffset: tiling('u_PaintLayer2TilingOffset'),
  normalTextureTillingOffset: tiling('u_NormalTillingOffset'),
  detailNormalTexture: picture('u_DetailNormalTexture', 'DETAIL_NORMAL_TEXTURE'),
  detailNormalTextureTillingOffset: tiling('u_DetailNormalTillingOffset'),
  detailNormalTextureScale: number('u_DetailNormalScale', 1),
  reflectionCube: cube('u_reflection_cube', 'REFLECT_CUBE'),
  smoothness: number('u_Smoothness'),
  reflectionBoxCenter: point('u_reflection_box_center'),
  reflectionBoxSize: point('u_reflection_box_size'),
  metallic: number('u_Metallic'),
  /** What the pictures add to the colour of its outline. */
  lineColor: color('u_LineColor'),
  bPickZero: flag('SHADERDEFINE_DRAWING_MASK_ZERO'),
  FadeColor: color('u_fade_color', 0, 0, 0, 0),
  FadeFactor: number('u_fade_factor'),
  /** How much of its colours it has lost. */
  pallor: from0To1('u_Pallor'),
  alphaTestValue: number('u_AlphaTestValue', 0.5),
} as const;

/** The picture of all surfaces that have only one colour, or whose points are painted. */
export const white = new DataTexture(new Uint8Array(4).fill(255), 1, 1);
white.needsUpdate = true;

/**
 * The surface of everything in 3D: drawn steps of light and shade, two layers of pictures, and whatever
 * the game does with it, such as burning it away or throwing shadows on it.
 */
export class BagMaterial extends withValues(MODES, VALUES, { vertexShader, fragmentShader }) {
  /** How thick its outline is, in metres; 0 has none. */
  line = 0;
  throwsShadow = false;
  protected readonly bands = new LightBands();
  /** The changes that its shader knows of. */
  private fitted = -1;

  constructor() {
    super();
    Object.assign(this.uniforms, air, PLAIN.uniforms, {
      u_SunLight: lights.sun,
      u_SpotLight: lights.spot,
      u_FakePoints: { value: [0, 1].map(() => new Vector3(NOWHERE)) },
      u_FakeReach: { value: new Vector2(NOWHERE, NOWHERE) },
      u_NormalTexture: { value: undefined },
      u_NormalScale: { value: 1 },
      u_Tan: { value: new Vector3(1, 1, 1) },
      u_Head: { value: new Matrix4() },
      ...this.bands.uniforms,
    });
  }

  /** The colour of a girl's skin, compared with the one that bodies are painted in. */
  get tan(): Vector3 {
    return this.uniforms.u_Tan.value;
  }

  /** How much one sees of it at that hour: some things are there by night only. */
  presenceAt(night: number): number {
    const { x, y } = this.uniforms.u_Presence.value;
    return MathUtils.lerp(x, y, night);
  }

  /** It has not begun to vanish, so that its outline may stand around it. */
  get isWhole() {
    const isFading = this.transparent || (this.alpha ?? 1) < 1;
    return !(isFading || this.uses('SHADERDEFINE_PROGRESS') || this.uses('SHADERDEFINE_BURN'));
  }

  /** Nothing can be tuned where there are no editors. */
  getCanEditorParamList() {
    return service('EditorTools')?.editorParams() ?? [];
  }

  get normalTexture(): Texture | undefined {
    return this.uniforms.u_NormalTexture.value;
  }
  set normalTexture(texture) {
    this.uniforms.u_NormalTexture.value = texture;
    this.refreshNormals();
  }

  get normalTextureScale(): number {
    return this.uniforms.u_NormalScale.value;
  }
  set normalTextureScale(scale) {
    this.uniforms.u_NormalScale.value = scale;
    this.refreshNormals();
  }

  /** Two soft round shadows on the ground: those of the nodes, wherever they go, while the owner lives. */
  setFakeShadowPoints(nodes: Object3D[], owner: object) {
    const standing = Standing.of(owner);
    standing.nodes = nodes;
    this.uniforms.u_FakePoints.value = standing.points;
  }

  set fakeShadowRadius(radii: number[]) {
    const [first, second] = [0, 1].map((i) => (radii[i] > 0 ? 1 / radii[i] : NOWHERE));
    this.uniforms.u_FakeReach.value.set(first, second);
  }

  /** 0 hides the shadows. */
  set fakeShadowCount(count: number) {
    this.use('FAKE_SHADOW', count !== 0);
  }

  override fit(mesh: Mesh) {
    super.fit(mesh);
    const { r, g, b } = lights.spot.value.color;
    this.use('SPOTLIGHT', r + g + b > 0);
    if (this.changes === this.fitted) return;
    this.fitted = this.changes;
    const isShiny = this.specularIntensity > 0;
    const takesLight =
      this.shadowIntensity + this.secondShadowIntensity + this.EdgeHightIntensity > 0;
    // What nobody would see need not be computed.
    this.use('LIT', isShiny || takesLight || this.reflectionCube !== undefined);
    this.use('SPECULAR', isShiny);
    this.use('FADE', this.FadeFactor !== 0);
    this.use('PALE', this.pallor > 0);
    this.use('LAYER1_WHITE', this.paintLayer1Texture === white);
    if (this.uses('LIT')) this.bands.refresh(this);
  }

  private refreshNormals() {
    this.use('NORMALTEXTURE', this.normalTexture !== undefined && this.normalTextureScale > 0.01);
  }
}

Object.defineProperty(BagMaterial.prototype, 'albedoTexture', {
  get(this: BagMaterial) {
    return this.paintLayer1Texture;
  },
});
