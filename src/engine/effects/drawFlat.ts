import { Mesh, Vector3, type Camera, type Matrix4, type Object3D, type Scene } from 'three';
import { Emitter } from './Emitter.ts';
import { Ribbon } from './Ribbon.ts';
import { Twin, type Part } from './Twin.ts';

const twins = new WeakMap<Part, Twin>();

/** Shared by all, so that no frame leaves litter. */
const parts: Part[] = [];
const place = new Vector3();

/**
 * Draws a scene of effects over the interface, and says whether it is one: anything else is left to three.js.
 * PixiJS does it, because to hand over and back takes longer than all the particles. `screen` leads from
 * what the camera sees to the whole screen.
 */
export function drawFlat(scene: Scene, camera: Camera, screen: Matrix4): boolean {
  parts.length = 0;
  if (!gather(scene)) return false;
  parts.sort((one, other) => heightOf(one) - heightOf(other) || one.id - other.id);
  if (parts.length) Twin.look(camera, screen);
  for (const part of parts) {
    let twin = twins.get(part);
    if (!twin) twins.set(part, (twin = new Twin(part)));
    twin.draw(camera);
  }
  return true;
}

/** False if there is anything else. */
function gather(node: Object3D): boolean {
  if (!node.visible) return true;
  if (node instanceof Emitter || node instanceof Ribbon) parts.push(node);
  else if (node instanceof Mesh) return false;
  return node.children.every(gather);
}

/** The camera looks down on the interface: what is higher hides what is lower. */
const heightOf = ({ matrixWorld }: Part) => place.setFromMatrixPosition(matrixWorld).z;
