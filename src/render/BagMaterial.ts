import { Matrix4, Vector2, Vector3, type Object3D, type Texture } from 'three';
import { Timer } from '../core/Timer.ts';
import { isNodeVaild } from '../core/isNodeVaild.ts';
import { lights } from '../engine/lights.ts';
import { air } from './air.ts';
import { editorParams } from './editorParams.ts';
import { fragmentShader, vertexShader } from './toonProgram.ts';
import { SURFACES } from './surfaces.ts';
import { value, withValues } from './withValues.ts';

const { atLeast0, color, cube, flag, from0To1, number, picture, point, tiling } = value;

/** Seconds after which shadows follow those who throw them. */
const SHADOW_PACE = 0.016;

const MODES = {
  RENDERMODE_OPAQUE: 1,
  RENDERMODE_CUTOUT: 2,
  RENDERMODE_CUTOUT_CULL_NONE: 3,
  RENDERMODE_TRANSPARENT: 4,
  RENDERMODE_TRANSPARENT_CULL_NONE: 5,
  RENDERMODE_OPAQUE_CULL_NONE: 6,
} as const;

const VALUES = {
  bBurnInvert: flag('SHADERDEFINE_BURN_INVERST'),
  burnFactor: atLeast0('u_BurnFactor'),
  burnTexture: picture('u_BurnTexture', 'SHADERDEFINE_BURN'),
  BurnTillingOffset: tiling('u_BurnTextureTillingOffset'),
  mprogress: { kind: 'number', uniform: 'u_Progress', define: 'SHADERDEFINE_PROGRESS', least: 0 },
  gray: flag('SHADERDEFINE_GRAY'),
  albedoColor: { kind: 'vector4', uniform: 'u_AlbedoColor', define: 'ALBEDOCOLOR' },
  shadowColor: color('u_ShadowColor', 0.6663285, 0.6544118),
  shadowRange: from0To1('u_ShadowRange', 0.002),
  shadowIntensity: from0To1('u_ShadowIntensity', 0.98),
  shadowBoundary: from0To1('u_ShadowBoundary', 0.015),
  specularRange: from0To1('u_SpecularRange', 0.99),
  specularIntensity: from0To1('u_SpecularIntensity', 0.09),
  specularColor: color('u_SpecularColor'),
  secondShadowColor: color('u_Second_ShadowColor'),
  secondShadowRange: from0To1('u_Second_ShadowRange'),
  secondShadowIntensity: from0To1('u_Second_ShadowIntensity', 0.98),
  secondShadowBoundary: from0To1('u_Second_ShadowBoundary'),
  EdgeHightColor: color('u_Edge_HighlightColor', 0, 1, 0),
  EdgeHightRange: from0To1('u_Edge_HighlightRange'),
  EdgeHightIntensity: from0To1('u_Edge_HighlightIntensity', 0.98),
  EdgeHightBoundary: from0To1('u_Edge_HighlightBoundary'),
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
  bPickZero: flag('SHADERDEFINE_DRAWING_MASK_ZERO'),
  FadeColor: color('u_fade_color', 0, 0, 0, 0),
  FadeFactor: number('u_fade_factor'),
  alphaTestValue: number('u_AlphaTestValue', 0.5),
} as const;

/**
 * The surface of everything in 3D: drawn steps of light and shade, two layers of pictures, and whatever
 * the game does with it, such as burning it away or throwing shadows on it.
 */
export class BagMaterial extends withValues(MODES, VALUES, { vertexShader, fragmentShader }) {
  private shadowNodes: Object3D[] = [];
  private shadowOwner?: object;
  private shadowTimer?: Timer;

  constructor() {
    super();
    Object.assign(this.uniforms, air, SURFACES.plain, {
      u_SunLight: lights.sun,
      u_SpotLight: lights.spot,
      u_FakePoints: { value: [new Vector3(), new Vector3()] },
      u_FakeRadius: { value: [0, 0] },
      u_NormalTexture: { value: undefined },
      u_NormalScale: { value: 1 },
      u_Line: { value: new Vector2() },
      u_Tan: { value: new Vector3(1, 1, 1) },
      u_Head: { value: new Matrix4() },
    });
  }

  /** The colour of her skin, compared with the one that bodies are painted in. */
  get tan(): Vector3 {
    return this.uniforms.u_Tan.value;
  }

  /** How thick its outline is, in metres; 0 has none. */
  get line(): number {
    return this.uniforms.u_Line.value.x;
  }
  set line(width) {
    this.uniforms.u_Line.value.x = width;
    this.copies = width > 0 ? 2 : 1;
  }

  getCanEditorParamList() {
    return editorParams();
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
    this.shadowNodes = nodes;
    this.shadowOwner = owner;
    if (this.shadowTimer?.isRunning) return;
    this.shadowTimer = Timer.callLoop(SHADOW_PACE, (timer) => this.followShadows(timer), this);
  }

  set fakeShadowRadius(radii: number[]) {
    this.uniforms.u_FakeRadius.value = [radii[0] ?? 0, radii[1] ?? 0];
  }

  /** 0 hides the shadows. */
  set fakeShadowCount(count: number) {
    this.use('FAKE_SHADOW', count !== 0);
  }

  private followShadows(timer: Timer) {
    if (!isNodeVaild(this.shadowOwner)) return void timer.stop();
    const points: Vector3[] = this.uniforms.u_FakePoints.value;
    points.forEach((point, i) => {
      const node = this.shadowNodes[i];
      if (node) node.getWorldPosition(point);
    });
  }

  private refreshNormals() {
    this.use('NORMALTEXTURE', this.normalTexture !== undefined && this.normalTextureScale > 0.01);
  }
}
