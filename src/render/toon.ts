// The painted look: two soft shadow steps with warm tints, a shine band on hair,
// a light rim, and an outline made of the mesh turned inside out.
// Everything is mixed in display colours, so what the generator paints is what shows.

import type { BufferGeometry, Material, MeshStandardMaterial, Texture } from 'three';
import {
  BackSide,
  Color,
  CustomBlending,
  DoubleSide,
  FrontSide,
  Matrix4,
  Mesh,
  NoColorSpace,
  OneFactor,
  ShaderMaterial,
  SkinnedMesh,
  Vector3,
  ZeroFactor,
} from 'three';
import { fragment, vertex } from './toonShader.ts';
import { CASTS, light } from './toonShadow.ts';

interface Recipe {
  /** Colour of the first and the second shadow step. */
  shade: [string, string];
  /** Where light turns to shadow (0..1) and how soft the edge is. */
  edge: [number, number, number];
  rim: number;
  shine: number;
  line: number;
  /** How strongly cast shadows show. */
  cast: number;
}

const recipes: Record<string, Recipe> = {
  skin: {
    shade: ['#ffc9bd', '#f2a6a4'],
    edge: [0.44, 0.2, 0.045],
    rim: 0.28,
    shine: 0,
    line: 0.55,
    cast: 0.85,
  },
  face: {
    shade: ['#ffc9bd', '#f2a6a4'],
    edge: [0.34, 0.12, 0.05],
    rim: 0.2,
    shine: 0,
    line: 0.55,
    cast: 0.75,
  },
  hair: {
    shade: ['#efc3c2', '#cf98ac'],
    edge: [0.46, 0.24, 0.06],
    rim: 0.35,
    shine: 1,
    line: 0.52,
    cast: 0.5,
  },
  cloth: {
    shade: ['#dcc6e6', '#bfa2d6'],
    edge: [0.47, 0.25, 0.05],
    rim: 0.22,
    shine: 0,
    line: 0.45,
    cast: 0.7,
  },
  satin: {
    shade: ['#d3c4ee', '#b6a0dc'],
    edge: [0.48, 0.26, 0.06],
    rim: 0.32,
    shine: 0.7,
    line: 0.45,
    cast: 0.7,
  },
  shiny: {
    shade: ['#e0b8c8', '#b98fb8'],
    edge: [0.5, 0.28, 0.04],
    rim: 0.5,
    shine: 2,
    line: 0.4,
    cast: 0.3,
  },
  glass: {
    shade: ['#e6d8ff', '#d0c0ff'],
    edge: [0.4, 0.2, 0.15],
    rim: 0.7,
    shine: 0,
    line: 0.6,
    cast: 0,
  },
};

const shared = {
  toLight: light.direction,
  mood: light.mood,
  shadowMap: light.shadowMap,
  shadowMatrix: light.shadowMatrix,
};

/** The most bones that pull on any one point of a mesh. */
function bonesOf(g: BufferGeometry): number {
  const w = g.attributes.skinWeight;
  if (!w) return 0;
  let most = 1;
  for (let i = 0; i < w.count && most < 4; i++)
    while (most < 4 && w.getComponent(i, most) > 0) most++;
  return most;
}

/** Transparent ends of hair without any sorting; the picture itself stays opaque. */
const THIN_ENDS = {
  alphaToCoverage: true,
  blending: CustomBlending,
  blendSrc: OneFactor,
  blendDst: ZeroFactor,
  blendSrcAlpha: ZeroFactor,
  blendDstAlpha: OneFactor,
} as const;

type Pass = 'paint' | 'line' | 'depth';

function build(
  source: MeshStandardMaterial,
  pass: Pass,
  bones: number,
  thickness = 1,
): ShaderMaterial {
  const outline = pass === 'line';
  const recipe = recipes[source.name] ?? recipes.cloth;
  const map = source.map as Texture | null;
  if (map && map.colorSpace !== NoColorSpace) {
    map.colorSpace = NoColorSpace;
    map.anisotropy = 2;
    map.needsUpdate = true;
  }
  const defines: Record<string, string | number> = { BONES: bones };
  if (pass === 'depth') defines.DEPTH = '';
  if (map && (pass !== 'depth' || source.alphaTest)) defines.USE_MAP = '';
  if (outline) defines.OUTLINE = '';
  if (source.transparent) defines.BLENDED = '';
  if (source.name === 'hair') defines.HAIR = '';
  if (source.name === 'skin') defines.SKIN = '';
  if (source.name === 'shiny') defines.SHINY = '';
  if (source.name === 'satin') defines.SATIN = '';
  const m = new ShaderMaterial({
    name: `${source.name} ${pass}`,
    vertexShader: vertex,
    fragmentShader: fragment,
    defines,
    side: outline
      ? BackSide
      : source.side === DoubleSide || pass === 'depth'
        ? DoubleSide
        : FrontSide,
    colorWrite: pass !== 'depth',
    transparent: source.transparent && !outline,
    ...(source.name === 'hair' && THIN_ENDS),
    depthWrite: !source.transparent,
    uniforms: {
      ...shared,
      map: { value: map },
      shadeA: { value: raw(recipe.shade[0]) },
      shadeB: { value: raw(recipe.shade[1]) },
      edge: { value: new Vector3(...recipe.edge) },
      rim: { value: recipe.rim },
      shine: { value: recipe.shine },
      line: { value: recipe.line },
      thrown: { value: recipe.cast },
      cut: { value: source.alphaTest },
      tint: { value: new Color(1, 1, 1) },
      head: { value: new Matrix4() },
      width: { value: 0.0013 * thickness * ((source.userData.outline as number) ?? 1) },
    },
  });
  return m;
}

/** A colour as it is written, without conversion. */
export const raw = (hex: string) => {
  const n = parseInt(hex.slice(1), 16);
  return new Color().setRGB(
    (n >> 16) / 255,
    ((n >> 8) & 255) / 255,
    (n & 255) / 255,
    NoColorSpace as never,
  );
};

/** Paints a loaded mesh; returns its outline, which must be added beside it. */
export function toonify(mesh: Mesh, thickness = 1): Mesh | null {
  const source = mesh.material as MeshStandardMaterial;
  const bones = bonesOf(mesh.geometry);
  const paint = build(source, 'paint', bones);
  mesh.material = paint;
  if (source.name === 'hair' && mesh instanceof SkinnedMesh) {
    const skull = mesh.skeleton.bones.map((b) => b.getObjectByName('Guadian_Head')).find((b) => b);
    // Where the head is, as seen from the camera: the ring of light turns with it.
    mesh.onBeforeRender = (_r, _s, camera) => {
      if (!skull) return;
      paint.uniforms.head.value
        .multiplyMatrices(camera.matrixWorldInverse, skull.matrixWorld)
        .invert();
      paint.uniformsNeedUpdate = true;
    };
  }
  if (!source.transparent && source.userData.throwsShadow !== false) {
    mesh.layers.enable(CASTS);
    mesh.userData.depth = build(source, 'depth', bones);
  }
  if (source.transparent) mesh.renderOrder = source.name === 'glass' ? 3 : 1;
  if (source.transparent || !source.userData.outline) return null;
  const line = build(source, 'line', bones, thickness);
  let hull: Mesh;
  if (mesh instanceof SkinnedMesh) {
    const s = new SkinnedMesh(mesh.geometry, line);
    s.bind(mesh.skeleton, mesh.bindMatrix);
    hull = s;
  } else {
    hull = new Mesh(mesh.geometry, line);
  }
  if (mesh.morphTargetInfluences) hull.morphTargetInfluences = mesh.morphTargetInfluences;
  hull.name = `${mesh.name} line`;
  hull.frustumCulled = false;
  return hull;
}

export const dispose = (m: Material | Material[]) =>
  (Array.isArray(m) ? m : [m]).forEach((x) => x.dispose());
