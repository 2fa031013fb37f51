import { Tools } from '../../core/Tools.ts';
import { Tweens } from '../../core/Tweens.ts';
import { Vector3 } from '../../engine/nodes.ts';
import type { PanelMain } from './PanelMain.ts';

/** Seconds until the camera has come to rest. */
const SECONDS = 2;

const eye = new Vector3();
const own = new Vector3();

/** The heroine goes on looking at the player while the camera moves. The fairy looks where she flies. */
export function facePlayer({ camera, heroine }: PanelMain) {
  if (!heroine) return;
  const turn = () => {
    camera.getWorldPosition(eye).y = heroine.getWorldPosition(own).y;
    Tools.forward(heroine, eye);
  };
  Tweens.tween(heroine).to(SECONDS, Tweens.PROP.EMPTY, { onUpdate: turn }).start();
}
