import type { EffectName } from '../../../content/effects/index.ts';
import { Container, Object3D } from '../../engine/nodes.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { playEffect } from '../../render/playEffect.ts';
import { Director } from '../Director.ts';
import { EffectScene, type Spot } from './EffectScene.ts';
import { SceneView } from '../../engine/SceneView.ts';
import { PanelBase3D } from '../PanelBase3D.ts';

interface Manner {
  /** When it ends, if it would not be over before. It also ends with its node. */
  seconds?: number;
  size?: number;
  /** From the middle of a node, to the right and down in pixels, or in metres as a scene has them. */
  x?: number;
  y?: number;
  z?: number;
}

/** All effects, by their names in `content/effects`. */
export const effects = {
  /**
   * At a node of a 3D scene; over a node of the interface, with which it goes; or over all screens, at a
   * point of the stage.
   */
  play(name: EffectName, where: Object3D | Spot, manner: Manner = {}): Object3D {
    const { seconds, size = 1, x = 0, y = 0, z = 0 } = manner;
    if (!(where instanceof Object3D)) {
      return sceneOf(where).show(name, where, seconds, size, x, y);
    }
    const effect = playEffect(where, name, 'world', seconds);
    effect.position.set(x, y, z);
    effect.scale.setScalar(size);
    return effect;
  },

  /** Ends one before its time. */
  end(effect: Object3D) {
    const view = SceneView.of(effect);
    if (view instanceof EffectScene) view.end(effect);
    else Scripts.end(effect);
  },
};

/** The effects of the panel to which a node belongs, so that what lies over the panel also lies over them. */
function sceneOf(spot: Spot): EffectScene {
  for (let node = spot instanceof Container ? spot : null; node; node = node.parent) {
    if (node instanceof PanelBase3D) return node.scene3DEffect;
  }
  return Director.scene3deffect;
}
