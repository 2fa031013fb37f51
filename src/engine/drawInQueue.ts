import type { Material, WebGLRenderer } from 'three';

declare module 'three' {
  interface Material {
    /** Its place in the order of drawing, if not that of its kind: 2000, or 3000 if one sees through it. */
    renderQueue?: number;
    /** Those with the same number have a shader in common, and changing it takes long. */
    kin?: number;
  }
}

interface Item {
  groupOrder: number;
  renderOrder: number;
  material: Material;
  z: number;
  id: number;
}

const placeOf = ({ renderQueue, transparent }: Material) =>
  renderQueue ?? (transparent ? 3000 : 2000);

const byQueue = (one: Item, other: Item) =>
  one.groupOrder - other.groupOrder ||
  one.renderOrder - other.renderOrder ||
  placeOf(one.material) - placeOf(other.material);

/** three.js knows an order of things only; in this game materials have one, too. */
export function drawInQueue(three: WebGLRenderer) {
  // What is near hides what is far, so it comes first; what one sees through comes last.
  three.setOpaqueSort((a: Item, b: Item) => {
    const byShader = (a.material.kin ?? 0) - (b.material.kin ?? 0);
    return byQueue(a, b) || byShader || a.material.id - b.material.id || a.z - b.z || a.id - b.id;
  });
  three.setTransparentSort((a: Item, b: Item) => byQueue(a, b) || b.z - a.z || a.id - b.id);
}
