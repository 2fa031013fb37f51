/*
 * Writes a small binary glTF model in memory, reads it back with readModel and checks what the
 * game relies on. The doll holds the hard cases together: repeated names, a blank in a name, a
 * mesh with two materials, a hidden node, a second animator and an emitter. Further tests copy
 * what was read and look at its animators and effects, and read an effect from plain JSON.
 */
import { Document, WebIO, type Material } from '@gltf-transform/core';
import type { Mesh, Object3D } from 'three';
import { expect, test } from 'vitest';
import './bringThreeTools.ts';
import { Animator } from './Animator.ts';
import { copyModel } from './copyModel.ts';
import { Effect } from './effects/Effect.ts';
import { GameFiles } from './GameFiles.ts';
import { readModel } from './readModel.ts';
import { Scripts } from './Scripts.ts';

const STAR = { picture: 'star', color: '#fff', size: 1, life: 1 };

/** A doll as modelling tools write it: with all that models may have. */
async function writeDoll() {
  const doc = new Document();
  // A binary glTF holds a single buffer, so all the numbers go into this one.
  const buffer = doc.createBuffer();
  const numbers = (type: 'SCALAR' | 'VEC2' | 'VEC3' | 'VEC4', array: Float32Array | Uint16Array) =>
    doc.createAccessor().setType(type).setArray(array).setBuffer(buffer);
  const triangle = (material: Material, hasPicture = false) => {
    const made = doc.createPrimitive().setMaterial(material);
    made.setIndices(numbers('SCALAR', new Uint16Array([0, 1, 2])));
    made.setAttribute(
      'POSITION',
      numbers(
        'VEC3',
        new Float32Array(9).map((_, i) => i),
      ),
    );
    if (hasPicture) made.setAttribute('TEXCOORD_0', numbers('VEC2', new Float32Array(6)));
    return made;
  };
  const node = (name: string, ...children: ReturnType<typeof doc.createNode>[]) => {
    const made = doc.createNode(name);
    for (const child of children) made.addChild(child);
    return made;
  };

  const cloth = doc.createMaterial('cloth').setExtras({ renderQueue: 2450 });
  const card = doc.createMesh('card').addPrimitive(triangle(cloth));
  // Only this second triangle has texture coordinates, so joining the two has to fill in zeros for
  // the first.
  card.addPrimitive(triangle(doc.createMaterial('kamian'), true));
  const hand = node('L Hand', node('ring')).setMesh(card);
  const wing = node('tip');
  const wings = node('wings', wing).setExtras({ animator: true });
  const sparkle = node('sparkle').setExtras({ emitters: [STAR] });
  const hit = node('hit').setExtras({ hidden: true });
  const inner = node('wanjia', hand, hit, wings, sparkle);
  // Two nested nodes share a name on purpose: clip paths must keep both.
  doc.createScene('doll').addChild(node('wanjia', inner));

  for (const [name, target] of Object.entries({ idle: hand, fly: wing })) {
    const times = numbers('SCALAR', new Float32Array([0, 1]));
    // Two quaternions, from no turn to half a turn about y.
    const turns = numbers('VEC4', new Float32Array([0, 0, 0, 1, 0, 1, 0, 0]));
    const sampler = doc.createAnimationSampler().setInput(times).setOutput(turns);
    const channel = doc.createAnimationChannel().setTargetNode(target).setTargetPath('rotation');
    doc
      .createAnimation(name)
      .setExtras({ loop: true })
      .addSampler(sampler)
      .addChannel(channel.setSampler(sampler));
  }
  // The copy owns its whole buffer. readModel passes bytes.buffer on without an offset, so a view
  // into a larger buffer would not do.
  return new Uint8Array(await new WebIO().writeBinary(doc));
}

/**
 * A node a with the children b and c gives 'a(b,c)', so one string shows names, nesting and order.
 */
const tree = ({ name, children }: Object3D): string =>
  name + (children.length ? `(${children.map(tree).join()})` : '');

test('a model is as it was written: names, order, slots, and what is hidden', async () => {
  const { scene, clips } = await readModel(await writeDoll());
  expect(tree(scene)).toBe('doll(wanjia(wanjia(L Hand(ring),hit,wings(tip),sparkle)))');
  expect(scene.getObjectByName('hit')?.visible).toBe(false);
  // The path starts below the scene, so 'doll' is not in it.
  expect(clips.idle.tracks[0].path).toBe('wanjia/wanjia/L Hand');

  const hand = scene.getObjectByName('L Hand') as Mesh;
  expect([hand.material].flat().map(({ name }) => name)).toEqual(['cloth', 'kamian']);
  expect([hand.material].flat()[0].renderQueue).toBe(2450);
  // Each triangle has three corners, so the second group starts at 3 and takes material 1.
  expect(hand.geometry.groups).toMatchObject([{ start: 0 }, { start: 3, materialIndex: 1 }]);
  // Three zeros for cloth and three from kamian: one pair for each of the 6 points.
  expect(hand.geometry.attributes.uv.count).toBe(6);
});

test('a copy lives by itself: body and wings move, and its effects play', async () => {
  const file = await readModel(await writeDoll());
  const copy = copyModel(file);
  // The clip idle turns the hand, outside the wings, and fly turns the tip inside them. Each
  // animator should know only the clip for its own part of the tree.
  const states = [copy, copy.getObjectByName('wings')].map((node) => {
    const animator = node && Scripts.find(node, Animator);
    return ['idle', 'fly'].map((name) => animator?.has(name));
  });
  expect(states).toEqual([
    [true, false],
    [false, true],
  ]);
  expect(copy.getObjectByName('sparkle')?.children[0]).toBeInstanceOf(Effect);
});

test('an effect that has a file of its own is a model, too', async () => {
  const file = 'res/effects/e_star.json';
  // The text begins with a brace, by which readModel tells an effect from binary glTF. The name
  // e_star then comes from the file's path.
  const bytes = new TextEncoder().encode(JSON.stringify({ emitters: [STAR] }));
  const copy = copyModel(await readModel(bytes, file));
  expect([copy.name, copy.children[0] instanceof Effect]).toEqual(['e_star', true]);

  // Its file stays as long as a scene shows it.
  expect(GameFiles.free(file)).toBe(false);
  // This was the only copy, so nothing holds the file after it.
  copy.destroy();
  expect(GameFiles.free(file)).toBe(true);
});
