import {
  NoColorSpace,
  RepeatWrapping,
  type Texture,
  SkinnedMesh,
  Vector3,
  type Material,
  type Mesh,
  type Object3D,
} from 'three';
import { white, type BagMaterial } from './BagMaterial.ts';
import { PLAIN, SURFACES } from './surfaces.ts';

/** How thick a line is, in metres, where the camera sees a person from head to foot. */
const LINE = 0.0017;
/** The middle of the heroines' skulls, as their head bones see it. */
const SKULL = new Vector3(0, 0.124, 0.008);

/** What the makers of models note on a material. */
interface Notes {
  /** If its name does not say what it is made of. */
  surface?: string;
  /** How thick its outline is. */
  outline?: number;
  throwsShadow?: boolean;
}

/** Gives a toon material what is special about the thing that it covers. */
export function finish(material: BagMaterial, old: Material, mesh?: Mesh) {
  const { surface: name = old.name, outline = 0, throwsShadow = true }: Notes = old.userData;
  material.paintLayer1Texture = plain(old.albedoTexture) ?? white;
  // Eyes and lips lie on a face.
  const surface = name === 'face' && old.transparent ? 'eyes' : name;
  const { uses, uniforms } = SURFACES[surface] ?? PLAIN;
  for (const part of uses) material.use(part, true);
  Object.assign(material.uniforms, uniforms);
  material.isBackdrop = surface === 'sky';
  // Clouds drift by.
  if (surface === 'clouds' && old.albedoTexture) old.albedoTexture.wrapS = RepeatWrapping;
  if (!mesh) return;
  if (surface === 'hair') comb(material, mesh);
  if (old.transparent) return;
  material.throwsShadow = throwsShadow;
  material.line = outline * LINE * Math.sqrt(sizeOf(mesh));
}

/** Colours stay as they were painted. */
function plain(picture?: Texture) {
  if (picture && picture.colorSpace !== NoColorSpace) {
    picture.colorSpace = NoColorSpace;
    picture.needsUpdate = true;
  }
  return picture;
}

/** Hair shines in a ring around the head, whatever the single locks do. */
function comb(material: BagMaterial, mesh: Mesh) {
  const bones = mesh instanceof SkinnedMesh ? mesh.skeleton.bones : [];
  const head = bones.findIndex(({ name }) => name === 'Bip001 Head');
  if (head < 0) return;
  material.use('HAIR', true);
  const skull = bones[head].getObjectByName('Guadian_Head')?.position ?? SKULL;
  const { x, y, z } = skull;
  material.uniforms.u_Head.value
    .makeTranslation(-x, -y, -z)
    .multiply((mesh as SkinnedMesh).skeleton.boneInverses[head]);
}

/** Compared with a heroine. Small things have thin outlines. */
function sizeOf(node: Object3D | null): number {
  return node ? (node.userData.size ?? sizeOf(node.parent)) : 1;
}
