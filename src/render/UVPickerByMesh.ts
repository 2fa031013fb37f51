import { Mesh, type Object3D, type Ray, type Vector2, type Vector3 } from 'three';
import { pickMesh } from '../engine/pick.ts';

interface Picked {
  bHit: boolean;
  /** In the scene. */
  point?: Vector3;
  /** On the picture of the mesh. */
  uv?: Vector2;
  /** From where the ray begins. */
  dis?: number;
}

/** Tells where a ray meets a mesh, be it hidden, moved, or carried by its bones at this moment. */
export class UVPickerByMesh {
  static pick(ray?: Ray, node?: Object3D): Picked {
    const hit = ray && node instanceof Mesh ? pickMesh(ray, node) : undefined;
    return { bHit: hit !== undefined, point: hit?.point, uv: hit?.uv, dis: hit?.distance };
  }
}
