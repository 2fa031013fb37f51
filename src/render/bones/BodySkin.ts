import { BufferGeometry, Mesh, type Object3D } from 'three';
import { Script } from '../../engine/Script.ts';
import { Scripts } from '../../engine/Scripts.ts';
import type { BagMaterial } from '../materials/BagMaterial.ts';
import { seen } from '../materials/surfaces.ts';

/** The colour that bodies are painted with. */
const PAINTED = seen('#ffe6d8');

interface Region {
  name: string;
  start: number;
  count: number;
}

/** The skin of a body, or what fits it like skin, of which only that is drawn which no cloth covers. */
export class BodySkin extends Script<Mesh> {
  private whole: ArrayLike<number> = [];
  private regions: Region[] = [];

  static allOf(model?: Object3D): BodySkin[] {
    const skins: BodySkin[] = [];
    model?.traverseVisible((mesh) => {
      if (!(mesh instanceof Mesh) || !regionsOf(mesh)) return;
      skins.push(Scripts.find(mesh, BodySkin) ?? Scripts.add(mesh, new BodySkin()));
    });
    return skins;
  }

  override awake() {
    // All bodies share their points, but each shows other triangles.
    const { attributes, userData, index } = this.node.geometry;
    const own = new BufferGeometry();
    Object.assign(own, { attributes, userData });
    own.setIndex(index?.clone() ?? null);
    this.whole = index?.array ?? [];
    this.regions = regionsOf(this.node) ?? [];
    this.node.geometry = own;
  }

  /** Gives the body the colour of a face. */
  tan(color: string) {
    const { r, g, b } = seen(color);
    const { tan } = this.node.material as BagMaterial;
    tan.set(r / PAINTED.r, g / PAINTED.g, b / PAINTED.b);
  }

  /** `arm` hides both `arm_L` and `arm_R`. */
  hide(names: string[]) {
    const { index } = this.node.geometry;
    if (!index) return;
    let shown = 0;
    for (const { name, start, count } of this.regions) {
      if (names.includes(name) || names.includes(name.replace(/_[LR]$/, ''))) continue;
      for (let i = start; i < start + count; i++) index.array[shown++] = this.whole[i];
    }
    index.needsUpdate = true;
    this.node.geometry.setDrawRange(0, shown);
  }

  override destroy() {
    this.node.geometry.dispose();
  }
}

const regionsOf = ({ userData, geometry }: Mesh): Region[] | undefined =>
  userData.regions ?? geometry.userData.regions;
