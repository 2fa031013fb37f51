import type { Object3D } from 'three';
import { EFFECTS } from '../../content/effects/index.ts';
import { Effect } from '../engine/effects/Effect.ts';
import { Clock } from '../engine/Clock.ts';
import { Script } from '../engine/Script.ts';
import { Scripts } from '../engine/Scripts.ts';

/** Resting effects by name and world. */
const idle = new Map<string, Effect[]>();
Effect.random = () => Clock.random();

/** Shows an effect at a node, in metres or over the interface, and takes it away when it is over. */
export function playEffect(parent: Object3D, name: string, where: 'world' | 'screen' = 'world') {
  const resting = idle.get(where + name) ?? [];
  idle.set(where + name, resting);
  const effect = resting.pop() ?? new Effect(name, EFFECTS[name], where);
  effect.restart();
  parent.add(effect);
  Scripts.add(effect, new Play(resting));
  return effect;
}

class Play extends Script<Effect> {
  constructor(private readonly resting: Effect[]) {
    super();
  }

  override lateUpdate(seconds: number) {
    this.node.update(seconds);
    if (this.node.finished) Scripts.remove(this);
  }

  override destroy() {
    this.node.removeFromParent();
    this.resting.push(this.node);
  }
}
