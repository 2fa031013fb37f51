import { Group, Material, Object3D, type Mesh, type Texture } from 'three';
import type { GLTF, GLTFParser } from 'three/addons/loaders/GLTFLoader.js';
import type { Clip, ClipNotes } from './Clip.ts';
import { joinMeshes } from './joinMeshes.ts';
import type { Bytes } from './Line.ts';
import type { ModelFile } from './ModelFile.ts';
import { ThreeTools } from './ThreeTools.ts';

const OPENING_BRACE = 0x7b;

/** Reads a binary glTF file as it was written: the library changes names, and splits meshes. */
export async function readModel(bytes: Bytes, file = ''): Promise<ModelFile> {
  if (bytes[0] === OPENING_BRACE) return readEffect(bytes, file);
  const { parser } = await ThreeTools.arrival;
  const gltf = await parser.parseAsync(bytes.buffer, '');
  const { scene } = gltf;
  for (const one of gltf.parser.associations.keys()) {
    if (one instanceof Material) one.renderQueue = one.userData.renderQueue;
  }
  mend(scene, gltf.parser);
  const paths = restoreNames(scene);
  return { file, scene, clips: readClips(gltf, paths) };
}

/** An effect that has a file of its own is a model, too: one node, and nothing but particles. */
function readEffect(bytes: Bytes, file: string): ModelFile {
  const scene = new Group();
  scene.name = /([^/]*)\.json/.exec(file)?.[1] ?? '';
  scene.userData = JSON.parse(new TextDecoder().decode(bytes));
  return { file, scene, clips: {} };
}

/** Gives back what the graphics card keeps of a model. */
export function disposeModel({ scene }: ModelFile) {
  for (const { geometry, material } of scene.getObjectsByProperty('isMesh', true) as Mesh[]) {
    geometry.dispose();
    for (const one of [material].flat()) disposeMaterial(one);
  }
}

function disposeMaterial(material: Material) {
  for (const value of Object.values(material)) {
    if (value?.isTexture) (value as Texture).dispose();
  }
  material.dispose();
}

/** What was noted as hidden is hidden, and whose materials were parted becomes one mesh again. */
function mend(node: Object3D, parser: GLTFParser) {
  for (const child of [...node.children]) mend(child, parser);
  node.visible = !node.userData.hidden;
  const isPart = (child: Object3D) => {
    const { primitives, nodes } = parser.associations.get(child) ?? {};
    return primitives !== undefined && nodes === undefined;
  };
  const parts = node.children.filter(isPart) as Mesh[];
  if (parts.length < 2) return;

  const mesh = joinMeshes(parts);
  Object3D.prototype.copy.call(mesh, node, false);
  for (const child of node.children.filter((child) => !isPart(child))) mesh.add(child);
  // In the same place, for code counts children.
  const siblings = node.parent?.children ?? [];
  siblings[siblings.indexOf(node)] = mesh;
  mesh.parent = node.parent;
}

function readClips({ animations, parser: { json } }: GLTF, paths: Map<string, string>) {
  const clips: Record<string, Clip> = {};
  animations.forEach(({ name, duration, tracks }, i) => {
    clips[name] = {
      length: duration,
      notes: (json.animations[i].extras ?? {}) as ClipNotes,
      tracks: tracks.map((track) => {
        const node = track.name.slice(0, track.name.lastIndexOf('.'));
        return { path: paths.get(node) ?? node, track };
      }),
    };
  });
  return clips;
}

/** Code and clips know nodes by what was written, blanks and repeats included. */
function restoreNames(root: Object3D) {
  const paths = new Map<string, string>();
  const visit = (node: Object3D, above: string) => {
    const given = node.name || node.uuid;
    node.name = node.userData.name ?? '';
    paths.set(given, above + node.name);
    for (const child of node.children) visit(child, `${above}${node.name}/`);
  };
  for (const child of root.children) visit(child, '');
  return paths;
}
