/*
 * Grows small trees of named nodes and checks how they are searched, how a thing is hung into them
 * and taken off, and how the path to a node is written. The first two tests use the same shape of
 * tree, grown anew for each, so moving nodes in one does not touch the other. The last mixes an
 * effect with two kinds of meshes.
 */
import { expect, test } from 'vitest';
import { Effect } from '../../engine/effects/Effect.ts';
import { Mesh, Object3D, SkinnedMesh } from '../../engine/nodes.ts';
import { Tools } from '../Tools.ts';

type Tree = { [name: string]: Tree };

/** `{ a: { b: {} } }` is a node with a child `a`, which has a child `b`. */
function grow(tree: Tree, node = new Object3D()) {
  // The new child is passed on as the node to fill, so the inner call returns that child with its
  // own children already in it.
  for (const name in tree) {
    const child = new Object3D();
    child.name = name;
    node.add(grow(tree[name], child));
  }
  return node;
}

/**
 * `hand` occurs twice: depth first, the one below `arm` is met before the direct child of the
 * root.
 */
const body = () => grow({ spine: { arm: { hand: {} } }, hand: {}, tail_h: { TAIL_H2: {} } });

test('names are looked for from the first child downwards', () => {
  const root = body();
  const hand = Tools.findNode('hand', root);
  expect(hand?.parent?.name).toBe('arm');
  expect(Tools.findChildByPath(root, 'spine/arm/hand')).toBe(hand);
  // A path has to begin with a direct child of the node, and `arm` hangs one level deeper.
  expect(Tools.findChildByPath(root, 'arm/hand')).toBeUndefined();
  expect(Tools.traceToFindRouter(root, hand ?? root)).toBe('/spine/arm/hand/');
  expect(Tools.traceToFindRouter(root, root)).toBe('/');

  const tails: Object3D[] = [];
  Tools.findChildsByName(root, '_h', tails);
  expect(tails.map(({ name }) => name)).toEqual(['tail_h', 'TAIL_H2']);
});

test('things hang on the first node of that name, without a distance', () => {
  const root = body();
  const wand = new Object3D();
  wand.position.set(1, 2, 3);
  expect(Tools.link2Node('wing', root, wand)).toBe(false);
  expect(Tools.link2Node('hand', root, wand)).toBe(true);
  expect([wand.parent?.parent?.name, wand.position.length()]).toEqual(['arm', 0]);
  Tools.unLink2Node(wand);
  expect(wand.parent).toBeNull();
});

test('surfaces are found with their paths, and particles have none', () => {
  const root = new Object3D();
  const named = <Node extends Object3D>(name: string, node: Node) => Object.assign(node, { name });
  const dress = named('dress', new SkinnedMesh());
  const button = named('button', new Mesh());
  const sparks = new Effect('e_sparks', {
    emitters: [{ picture: 'star', color: '#ffffff', size: 1, life: 1 }],
  });
  root.add(sparks, dress.add(button));

  const found = Tools.findAllRenderers(root);
  expect(found.map(({ router }) => router)).toEqual(['/dress/', '/dress/button/']);
  // Without the recursive flag only direct children are looked at.
  expect(Tools.findAllSkinnedMeshRenderers(root)).toEqual([dress]);
  expect(Tools.findSkinnedMeshSprite3d(root)).toBe(dress);
  // No direct child fits, so the search goes down and meets the button below the dress.
  expect(Tools.findMeshSprite3d(root)).toBe(button);
});
