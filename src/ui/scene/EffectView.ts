import type { EffectName } from '../../../content/effects/index.ts';
import type { UiNode } from '../../uikit/UiNode.ts';
import { OrthographicCamera } from '../../engine/nodes.ts';
import { SceneView } from '../../engine/SceneView.ts';
import { playEffect } from '../../render/playEffect.ts';

/** Effects for buttons are made for icons of this size. */
const ICON = 84;

/** An effect among the nodes of the interface, measured in stage pixels like these. */
export class EffectView extends SceneView<OrthographicCamera> {
  /** Room for it on each side of its middle. */
  constructor(name: EffectName, reach = 150) {
    const camera = new OrthographicCamera(-reach, reach, reach, -reach, -1000, 1000);
    super(camera, { width: 2 * reach, height: 2 * reach });
    this.pivot.set(reach, reach);
    playEffect(this.scene, name, 'screen');
  }

  /** Lets a button glow: the effect goes wherever the button goes, behind its pictures. */
  static behind(node: UiNode, name: EffectName) {
    const view = node.addChildAt(new EffectView(name), 0);
    view.position.set(node.width / 2, node.height / 2);
    view.scale.set(node.width / ICON);
    return view;
  }
}
