import { PartType } from '../heroine/PartType.ts';
import { Tweens } from '../../core/Tweens.ts';
import { Vector4 } from '../../engine/nodes.ts';
import { Script } from '../../engine/Script.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { BagMaterial } from '../../render/materials/BagMaterial.ts';
import type { RoleAvatar } from '../heroine/RoleAvatar.ts';

/** So many times brighter than by day, and nothing is left but light. */
const BRIGHTEST = 5;
/** Seconds in which clothes turn into light, and in which others come out of it. */
const DAWN = 0.7;
const DUSK = 0.8;

/** All that a girl wears shines, whatever she has on by then. */
export class Radiance extends Script<RoleAvatar> {
  /** From 0 to 1. */
  strength = 0;
  /** The colours of what has begun to shine. */
  private readonly colors = new Map<BagMaterial, Vector4 | undefined>();

  /** Her clothes turn into light, and in so many seconds, when nobody can see them, she may change. */
  static dissolve(heroine: RoleAvatar, seconds: number, change: () => void) {
    const light = Scripts.add(heroine, new Radiance());
    Tweens.tween(light)
      .delay(Math.max(0, seconds - DAWN))
      .to(Math.min(DAWN, seconds), { strength: 1 }, Tweens.OPTION.SINE_IN)
      .call(change)
      .to(DUSK, { strength: 0 }, Tweens.OPTION.SINE_IN)
      .call(() => Scripts.remove(light))
      .start();
  }

  override lateUpdate() {
    const { parts } = this.node;
    const light = 1 + BRIGHTEST * this.strength ** 2;
    for (const type in parts) {
      if (Number(type) === PartType.face) continue;
      for (const { materials } of parts[type]?.nodes ?? []) {
        for (const one of materials) if (one instanceof BagMaterial) this.shine(one, light);
      }
    }
  }

  override destroy() {
    for (const [material, color] of this.colors) material.albedoColor = color;
    Tweens.clearTween(this);
  }

  private shine(material: BagMaterial, light: number) {
    if (!this.colors.has(material)) {
      this.colors.set(material, material.albedoColor);
      material.albedoColor = new Vector4();
    }
    const { x, y, z, w } = this.colors.get(material) ?? WHITE;
    material.albedoColor?.set(x * light, y * light, z * light, w);
  }
}

const WHITE = new Vector4(1, 1, 1, 1);
