import type { Object3D } from 'three';
import { Clock } from '../engine/Clock.ts';
import { Script } from '../engine/Script.ts';

const PLANT = /_h/i;
/** How each plant was made. Those of a pool may be swaying when the next breeze takes them. */
const rests = new WeakMap<Object3D, { y: number; z: number }>();

/** Plants in the breeze: whatever has `_h` in its name turns a little and breathes, at its own pace. */
export class Breeze extends Script<Object3D> {
  private readonly plants: { node: Object3D; y: number; z: number }[] = [];

  override awake() {
    this.node.traverse((node) => {
      if (!PLANT.test(node.name)) return;
      const rest = rests.get(node) ?? { y: node.rotation.y, z: node.scale.z };
      rests.set(node, rest);
      this.plants.push({ node, ...rest });
    });
  }

  override update() {
    this.plants.forEach(({ node, y, z }, i) => {
      const beat = Clock.now * (2 + (i % 5) * 0.3);
      // They lie on their backs, so that z is up.
      node.rotation.y = y + 0.02 * Math.sin(beat);
      node.scale.z = z * (1.01 + 0.01 * Math.sin(beat * 1.7));
    });
  }
}
