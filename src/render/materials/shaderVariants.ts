import { BufferGeometry, Mesh, PerspectiveCamera, type Object3D } from 'three';
import { Stage } from '../../engine/Stage.ts';
import { BagMaterial } from './BagMaterial.ts';
import { BurnMaterial } from './BurnMaterial.ts';
import { CartoonBlinnPhong } from './CartoonBlinnPhong.ts';
import { CartoonMaterial } from './CartoonMaterial.ts';
import { FillColorMaterial } from './FillColorMaterial.ts';
import { FliterMaterial } from './FliterMaterial.ts';
import { GameMaterial } from './GameMaterial.ts';
import { NormalMaterial } from './NormalMaterial.ts';
import { PaintMaterial } from './PaintMaterial.ts';
import { ProgressMaterial } from './ProgressMaterial.ts';
import { SharkMaterial } from './SharkMaterial.ts';

/** A program by its shader and the parts in use, such as `BONE` or `MORPHS=1`. Each has one pass. */
export interface Variant {
  shaderName: string;
  defineNames: string[];
  passIndex: number;
  subShaderIndex: number;
}

/** All materials of the game, by the names of their classes. */
const SHADERS: Record<string, (new () => GameMaterial) | undefined> = {
  CartoonBlinnPhong,
  CartoonMaterial,
  BagMaterial,
  NormalMaterial,
  PaintMaterial,
  FillColorMaterial,
  SharkMaterial,
  ProgressMaterial,
  FliterMaterial,
  BurnMaterial,
};
const camera = new PerspectiveCamera();
/** These meshes are never shown. They keep their programs on the graphics card. */
const keepers = new Map<string, Mesh>();

export function compileVariant({ shaderName, defineNames }: Variant) {
  const Shader = SHADERS[shaderName];
  const name = [shaderName, ...defineNames].join();
  if (!Shader || keepers.has(name)) return;
  const material = new Shader();
  for (const define of defineNames) {
    const [part, value] = define.split('=');
    material.use(part, true, value);
  }
  const mesh = new Mesh(new BufferGeometry(), material);
  keepers.set(name, mesh);
  compile(mesh);
}

/** Has the programs of all meshes ready before one sees it. */
export function compile(node: Object3D) {
  // Tests that only reckon with materials have no stage.
  Stage.three?.compile(node, camera);
}

/** Notes all programs that are in use, until it is asked what they were. */
export function recordVariants() {
  const drawn = new Map<string, Variant>();
  GameMaterial.onDraw = ({ constructor: { name: shaderName }, defines }) => {
    const defineNames = Object.entries(defines).map(([part, value]) => {
      return value ? `${part}=${value}` : part;
    });
    const variant = { shaderName, defineNames, passIndex: 0, subShaderIndex: 0 };
    drawn.set(JSON.stringify(variant), variant);
  };
  return () => {
    GameMaterial.onDraw = undefined;
    return [...drawn.values()];
  };
}
