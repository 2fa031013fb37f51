import type { Object3D, Ray } from 'three';
import { UVPickerByMesh } from './paint/UVPickerByMesh.ts';

/** Shapes on a body that nobody sees, and what a tap on them means. */
const SHAPES = {
  Click_head: 'head',
  Click_body: 'body',
  Click_leftFoot: 'foot',
  Click_rightFoot: 'foot',
} as const;

/** What a ray touches of a girl, in the pose in which she stands at this moment. */
export function touchedPart(girl: Object3D, ray?: Ray) {
  for (const [name, part] of Object.entries(SHAPES)) {
    if (UVPickerByMesh.pick(ray, girl.getObjectByName(name)).bHit) return part;
  }
  return undefined;
}
