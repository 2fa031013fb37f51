import {
  AdditiveBlending,
  DoubleSide,
  FrontSide,
  GLSL3,
  MeshBasicMaterial,
  MeshStandardMaterial,
  NormalBlending,
  RawShaderMaterial,
  SkinnedMesh,
  type IUniform,
  type Material,
  type Mesh,
  type Texture,
} from 'three';

declare module 'three' {
  interface Material {
    /** The picture on a surface, in materials of any class. */
    albedoTexture?: Texture;
  }
  interface Skeleton {
    /** Where its bones begin in the picture that it shares with others. */
    firstBone?: number;
  }
}
for (const { prototype } of [MeshBasicMaterial, MeshStandardMaterial]) {
  Object.defineProperty(prototype, 'albedoTexture', {
    get(this: MeshBasicMaterial) {
      return this.map ?? undefined;
    },
  });
}

const OPAQUE = {
  renderQueue: 2000,
  transparent: false,
  depthWrite: true,
  blending: NormalBlending,
  side: FrontSide,
};
const CUTOUT = { ...OPAQUE, renderQueue: 2450 };
const TRANSPARENT = { ...OPAQUE, renderQueue: 3000, transparent: true, depthWrite: false };
const BOTH_SIDES = { side: DoubleSide };
/** All ways of drawing, by names that every class of materials gives numbers of its own. */
const WAYS = {
  RENDERMODE_OPAQUE: OPAQUE,
  RENDERMODE_OPAQUE_CULL_NONE: { ...OPAQUE, ...BOTH_SIDES },
  RENDERMODE_CUTOUT: CUTOUT,
  RENDERMODE_CUTOUT_CULL_NONE: { ...CUTOUT, ...BOTH_SIDES },
  RENDERMODE_TRANSPARENT: TRANSPARENT,
  RENDERMODE_TRANSPARENT_CULL_NONE: { ...TRANSPARENT, ...BOTH_SIDES },
  RENDERMODE_TRANSPARENT_BLEND_ADD: { ...TRANSPARENT, blending: AdditiveBlending },
};

export type Modes = { readonly [Way in keyof typeof WAYS]?: number };

/**
 * three.js forgets the text of a shader with the last material that has it, and would build all its
 * programs anew for the next one. So the first of each text stays.
 */
const lasting = new Map<string, GameMaterial>();

/** What materials use of their shader, which makes them kin. */
const kins: string[] = [];

function kinOf(defines: object) {
  const parts = Object.keys(defines).join();
  const kin = kins.indexOf(parts);
  return kin < 0 ? kins.push(parts) - 1 : kin;
}

export interface Shader {
  vertexShader: string;
  fragmentShader: string;
  uniforms?: Record<string, IUniform>;
}

/**
 * Draws a surface with a program of our own. Parts of it are switched on and off by name, and all
 * materials that use the same parts share one program.
 */
export class GameMaterial extends RawShaderMaterial {
  /** For developers: hears of each material that is drawn. */
  static onDraw?: (material: GameMaterial) => void;
  destroyed = false;
  /** Nothing lies behind it, so it covers nothing, however the depth of far things is rounded. */
  isBackdrop = false;
  /** How often one of its properties was set. */
  changes = 0;
  private mode?: number;

  constructor(shader: Shader) {
    super({ ...shader, glslVersion: GLSL3 });
    this.uniforms = {
      ...shader.uniforms,
      u_Opaque: { value: 1 },
      u_Painted: { value: 0 },
      u_FirstBone: { value: 0 },
      u_AlphaTestValue: { value: 0.5 },
    };
  }

  /** All properties have the values again that they began with. */
  reset() {}

  /** One of the numbers that the class has for the ways in which it can be drawn. */
  get renderMode() {
    return this.mode;
  }
  set renderMode(mode: number | undefined) {
    this.mode = mode;
    const modes = this.constructor as Modes;
    const way = (Object.keys(WAYS) as (keyof Modes)[]).find((name) => modes[name] === mode);
    if (!way) return;
    Object.assign(this, WAYS[way], this.isBackdrop && { depthWrite: false });
    this.uniforms.u_Opaque.value = Number(!this.transparent);
    this.use('ALPHATEST', way.includes('CUTOUT'));
  }

  use(define: string, isOn: boolean, value = '') {
    if (this.uses(define) === isOn) return;
    if (isOn) this.defines[define] = value;
    else delete this.defines[define];
    // In the same order everywhere, or three.js would not see which materials are alike.
    this.defines = Object.fromEntries(Object.entries(this.defines).sort());
    this.kin = kinOf(this.defines);
    this.needsUpdate = true;
  }

  uses(define: string) {
    return define in this.defines;
  }

  /** Takes the place of another material. */
  succeed(old: Material) {
    this.name = old.name;
    const painted = old instanceof GameMaterial ? old.uniforms.u_Painted.value : old.vertexColors;
    this.uniforms.u_Painted.value = Number(painted);
  }

  /** Switches on what a mesh needs, and only that. */
  fit(mesh: Mesh) {
    this.use('BONE', 'isSkinnedMesh' in mesh);
    const { morphAttributes } = mesh.geometry;
    const hasMorphs = morphAttributes.position !== undefined;
    if (hasMorphs === this.uses('MORPHS')) return;
    // So many numbers of each point change.
    this.use('MORPHS', hasMorphs, String(Object.keys(morphAttributes).length));
  }

  override onBeforeRender(...given: Parameters<RawShaderMaterial['onBeforeRender']>) {
    const mesh = given[4] as Mesh;
    this.fit(mesh);
    const { u_FirstBone } = this.uniforms;
    const firstBone = mesh instanceof SkinnedMesh ? (mesh.skeleton.firstBone ?? 0) : 0;
    if (u_FirstBone.value !== firstBone) {
      u_FirstBone.value = firstBone;
      this.uniformsNeedUpdate = true;
    }
    GameMaterial.onDraw?.(this);
  }

  override dispose() {
    this.destroyed = true;
    const text = this.vertexShader + this.fragmentShader;
    if (!lasting.has(text)) lasting.set(text, this);
    if (lasting.get(text) !== this) super.dispose();
  }
}
