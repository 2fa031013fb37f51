// Hair, skirts and ribbons: chains of bones that lag behind, fall down and bump
// against the body. Every joint remembers where its far end was a moment ago.

import type { Object3D } from 'three';
import { Quaternion, Vector3 } from 'three';

/** What the models say about a bone that swings. */
interface Spring {
  stiffness: number;
  drag: number;
  radius?: number;
  /** Bumps against the legs instead of chest and head. */
  skirt?: boolean;
  /** Bumps against nothing. */
  free?: boolean;
}

interface Joint {
  bone: Object3D;
  /** The far end, in the space of the bone. */
  axis: Vector3;
  length: number;
  rest: Quaternion;
  stiffness: number;
  drag: number;
  radius: number;
  skirt: boolean;
  free: boolean;
  tail: Vector3;
  before: Vector3;
}

interface Bumper {
  from: Object3D;
  to: Object3D | null;
  radius: number;
  legs: boolean;
}

const [a, b, c, d] = [new Vector3(), new Vector3(), new Vector3(), new Vector3()];
const [q, r] = [new Quaternion(), new Quaternion()];

export class Springs {
  private joints: Joint[] = [];
  private bumpers: Bumper[] = [];
  private left = 0;

  constructor(
    bones: Map<string, Object3D>,
    private size = 1,
  ) {
    for (const [name, node] of bones) {
      if (!name.startsWith('PZD_')) continue;
      const { radius, to } = node.userData as { radius: number; to?: string };
      this.bumpers.push({
        from: node,
        to: to ? (bones.get(to) ?? null) : null,
        radius: radius * size,
        legs: /PZD_[0-6]/.test(name),
      });
    }
  }

  /** Call after parts have changed; `extra` are the bones that came with them. */
  rebuild(extra: Object3D[]) {
    this.joints = [];
    for (const bone of extra) {
      const s = bone.userData.spring as Spring | undefined;
      if (!s) continue;
      const child = bone.children[0];
      const axis = child ? child.position.clone() : new Vector3(0, -0.09, 0);
      bone.quaternion.identity();
      bone.updateWorldMatrix(true, false);
      const tail = axis.clone().applyMatrix4(bone.matrixWorld);
      this.joints.push({
        bone,
        axis: axis.clone().normalize(),
        length: axis.length(),
        rest: new Quaternion(),
        stiffness: s.stiffness,
        drag: s.drag,
        radius: (s.radius ?? 0) * this.size,
        skirt: !!s.skirt,
        free: !!s.free,
        tail,
        before: tail.clone(),
      });
    }
  }

  /** Runs in even steps, so that a slow phone gets the same swing as a fast one. */
  update(dt: number) {
    const step = 1 / 60;
    this.left = Math.min(this.left + dt, 0.1);
    while (this.left >= step) {
      this.left -= step;
      for (const j of this.joints) this.move(j, step);
    }
  }

  private move(j: Joint, dt: number) {
    const { bone } = j;
    const parent = bone.parent!;
    parent.updateWorldMatrix(true, false);
    bone.updateWorldMatrix(false, false);
    const root = a.setFromMatrixPosition(bone.matrixWorld);
    parent.getWorldQuaternion(q);
    const home = b.copy(j.axis).applyQuaternion(r.copy(q).multiply(j.rest));
    // Keep some of the old movement, pull back to rest, fall a little.
    const next = c
      .copy(j.tail)
      .sub(j.before)
      .multiplyScalar(1 - j.drag * 0.35)
      .add(j.tail);
    next.addScaledVector(home, j.stiffness * 3.2 * dt * j.length * 6);
    // Cloth is cut to hang well on an upright body; its weight shows when she leans.
    const weight = 2 * dt * j.length * (1 - j.stiffness);
    next.addScaledVector(b.set(0, 1, 0).applyQuaternion(q), weight).y -= weight;
    next.sub(root).setLength(j.length).add(root);
    for (const h of this.bumpers) {
      if (j.free || j.skirt !== h.legs) continue;
      const p = d.setFromMatrixPosition(h.from.matrixWorld);
      if (h.to) {
        const e = this.nearest(p, h.to, next);
        p.copy(e);
      }
      const gap = next.distanceTo(p) - h.radius - j.radius;
      if (gap < 0)
        next.addScaledVector(p.sub(next).normalize(), gap).sub(root).setLength(j.length).add(root);
    }
    j.before.copy(j.tail);
    j.tail.copy(next);
    // Turn the bone towards its far end.
    const want = next.sub(root).normalize().applyQuaternion(q.invert());
    bone.quaternion.setFromUnitVectors(j.axis, want);
    bone.updateMatrix();
    bone.matrixWorld.multiplyMatrices(parent.matrixWorld, bone.matrix);
  }

  private other = new Vector3();
  private line = new Vector3();
  private nearest(from: Vector3, to: Object3D, p: Vector3): Vector3 {
    this.other.setFromMatrixPosition(to.matrixWorld);
    this.line.copy(this.other).sub(from);
    const t = Math.min(
      1,
      Math.max(0, this.other.copy(p).sub(from).dot(this.line) / this.line.lengthSq()),
    );
    return this.other.copy(from).addScaledVector(this.line, t);
  }
}
