import { Tools } from '../core/Tools.ts';
import { Tweens } from '../core/Tweens.ts';
import { Vector3 } from '../engine/nodes.ts';
import type { PanelMain } from './PanelMain.ts';

/** Seconds until the camera has come to rest. */
const SECONDS = 2;

const eye = new Vector3();
const own = new Vector3();

/** The heroine and her fairy go on looking at the player while the camera moves. */
export function facePlayer({ camera, heroine, fairyMain }: PanelMain) {
  if (!heroine) return;
  const turn = () => {
    for (const one of [heroine, fairyMain]) {
      if (!one || one.destroyed) continue;
      camera.getWorldPosition(eye).y = one.getWorldPosition(own).y;
      Tools.forward(one, eye);
    }
  };
  Tweens.tween(heroine).to(SECONDS, Tweens.PROP.EMPTY, { onUpdate: turn }).start();
}
