import { BufferGeometry, type Mesh } from 'three';
import type { BagMaterial } from './BagMaterial.ts';
import { seen } from './surfaces.ts';

/** The colour that bodies are painted with. */
const PAINTED = seen('#ffe6d8');

interface Region {
  name: string;
  start: number;
  count: number;
}

/** The skin of a body, of which only that is drawn which no cloth covers. */
export class BodySkin {
  private readonly whole: ArrayLike<number>;
  private readonly regions: Region[];

  constructor(private readonly mesh: Mesh) {
    // The points are those of all bodies, but which triangles show is her own affair.
    const { attributes, userData, index } = mesh.geometry;
    const own = new BufferGeometry();
    Object.assign(own, { attributes, userData });
    own.setIndex(index?.clone() ?? null);
    this.whole = index?.array ?? [];
    this.regions = mesh.userData.regions ?? userData.regions ?? [];
    mesh.geometry = own;
  }

  /** Gives the body the colour of a face. */
  tan(color: string) {
    const { r, g, b } = seen(color);
    const { tan } = this.mesh.material as BagMaterial;
    tan.set(r / PAINTED.r, g / PAINTED.g, b / PAINTED.b);
  }

  /** `arm` hides both `arm_L` and `arm_R`. */
  hide(names: string[]) {
    const { index } = this.mesh.geometry;
    if (!index) return;
    let shown = 0;
    for (const { name, start, count } of this.regions) {
      if (names.includes(name) || names.includes(name.replace(/_[LR]$/, ''))) continue;
      for (let i = start; i < start + count; i++) index.array[shown++] = this.whole[i];
    }
    index.needsUpdate = true;
    this.mesh.geometry.setDrawRange(0, shown);
  }

  dispose() {
    this.mesh.geometry.dispose();
  }
}
