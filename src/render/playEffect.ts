import type { Object3D } from 'three';
import { EFFECTS, type EffectName } from '../../content/effects/index.ts';
import { Effect } from '../engine/effects/Effect.ts';
import { Script } from '../engine/Script.ts';
import { Scripts } from '../engine/Scripts.ts';

/** Resting effects by name and world. */
const idle = new Map<string, Effect[]>();

/**
 * Shows an effect at a node, in metres or over the interface, and takes it away when it is over, or after
 * so many seconds. Screens call `effects.play`.
 */
export function playEffect(
  parent: Object3D,
  name: EffectName,
  where: 'world' | 'screen' = 'world',
  seconds = Infinity,
) {
  const resting = idle.get(where + name) ?? [];
  idle.set(where + name, resting);
  const effect = resting.pop() ?? new Effect(name, EFFECTS[name], where);
  // It may have played elsewhere before.
  effect.position.set(0, 0, 0);
  effect.scale.set(1, 1, 1);
  effect.restart();
  parent.add(effect);
  Scripts.add(effect, new Play(resting, seconds));
  return effect;
}

/** Ends all effects at a node and below it, before the pool lends it out again. */
export function endEffects(root: Object3D) {
  for (const play of Scripts.findAll(root, Play)) Scripts.remove(play);
}

class Play extends Script<Effect> {
  constructor(
    private readonly resting: Effect[],
    private rest: number,
  ) {
    super();
  }

  override lateUpdate(seconds: number) {
    this.node.update(seconds);
    this.rest -= seconds;
    if (this.node.finished || this.rest <= 0) Scripts.remove(this);
  }

  override destroy() {
    this.node.removeFromParent();
    // Otherwise it has gone with its parent.
    if (!this.node.destroyed) this.resting.push(this.node);
  }
}
