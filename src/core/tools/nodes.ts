import { Effect } from '../../engine/effects/Effect.ts';
import { Mesh, SkinnedMesh, Vector3, type Object3D } from '../../engine/nodes.ts';

// Nodes of models, by the names that their makers gave them. All searches go depth first.

/** The root itself counts. */
export function findNode(name: string, root: Object3D): Object3D | undefined {
  return root.getObjectByName(name);
}

/** @public */
export function findChildByName(node: Object3D, name: string) {
  return findNode(name, node);
}

/** Names of children of children, such as `Bip001/Bip001 Pelvis`. */
export function findChildByPath(node: Object3D, path: string) {
  let found: Object3D | undefined = node;
  for (const name of path.split('/')) found = found?.children.find((child) => child.name === name);
  return found;
}

/** Adds to the list all whose names hold the pattern, in capitals or not. */
export function findChildsByName(node: Object3D, pattern: string, list: Object3D[]) {
  const wanted = new RegExp(pattern, 'i');
  node.traverse((child) => void (wanted.test(child.name) && list.push(child)));
}

/** Hangs a node on the first one of that name. False if there is none. */
export function link2Node(name: string, root: Object3D, child: Object3D) {
  const node = findNode(name, root);
  node?.add(child);
  if (node) child.position.set(0, 0, 0);
  return node !== undefined;
}

export function unLink2Node(child: Object3D) {
  child.removeFromParent();
}

/** `/` for the root and `/arm/hand/` for what hangs below it. Settings of materials are kept under it. */
export function traceToFindRouter(root: Object3D, node: Object3D): string {
  if (node === root || !node.parent) return '/';
  return `${traceToFindRouter(root, node.parent)}${node.name}/`;
}

/** All that have a surface. */
export function findAllRenderers(root: Object3D) {
  const found: { router: string; renderer: Mesh; node: Mesh }[] = [];
  root.traverse((node) => {
    if (!hasSurface(node)) return;
    found.push({ router: traceToFindRouter(root, node), renderer: node, node });
  });
  return found;
}

/** Of the children, or of all below the node. */
export const findAllSkinnedMeshRenderers = search<SkinnedMesh>(
  (node) => node instanceof SkinnedMesh,
);
/** Those without bones. */
export const findAllMeshRenderers = search<Mesh>(
  (node) => hasSurface(node) && !(node instanceof SkinnedMesh),
);

function search<Found extends Object3D>(isWanted: (node: Object3D) => boolean) {
  return function find(node: Object3D, list: Found[] = [], recursive = false) {
    for (const child of node.children) {
      if (isWanted(child)) list.push(child as Found);
      if (recursive) find(child, list, true);
    }
    return list;
  };
}

/** All effects below a node, the last children first. @public */
export function findAllShurikenParticleSystem(node: Object3D, list: Effect[] = []) {
  for (const child of [...node.children].reverse()) {
    if (child instanceof Effect) list.push(child);
    findAllShurikenParticleSystem(child, list);
  }
  return list;
}

/** Cameras may look at some layers only. @public */
export function setSprite3dLayer(node: Object3D, layer: number) {
  node.traverse((one) => one.layers.set(layer));
}

/** However large that is in which they hang, the node and all below it get this size. @public */
export function setWorldLossyScale(node: Object3D, x: number, y: number, z: number) {
  const around = new Vector3();
  node.traverse(({ parent, scale }) => {
    scale.set(x, y, z);
    if (parent) scale.divide(parent.getWorldScale(around));
  });
}

export const findSkinnedMeshSprite3d = (node: Object3D) =>
  findMesh(node, (mesh) => mesh instanceof SkinnedMesh);
export const findMeshSprite3d = (node: Object3D) =>
  findMesh(node, (mesh) => !(mesh instanceof SkinnedMesh));

/** A child before anybody further down. */
function findMesh(node: Object3D, isWanted: (mesh: Mesh) => boolean): Mesh | undefined {
  const child = node.children.filter(hasSurface).find(isWanted);
  if (child) return child;
  for (const one of node.children) {
    const found = findMesh(one, isWanted);
    if (found) return found;
  }
  return undefined;
}

/** The particles of an effect have none. */
function hasSurface(node: Object3D): node is Mesh {
  return node instanceof Mesh && !(node.parent instanceof Effect);
}
