import { RES_TYPE } from '../../core/RES_TYPE.ts';
import { ResLoader } from '../../core/ResLoader.ts';
import { Tools } from '../../core/Tools.ts';
import { Tweens } from '../../core/Tweens.ts';
import type { Object3D } from '../../engine/nodes.ts';
import { BagMaterial, white } from '../../render/materials/BagMaterial.ts';

const EDGE = 'res/sf_noise_clouds_01.png';
/** The middle of the screen begins to burn, and the last corner has burnt. */
const BEGIN = 1;
const END = 3;

/** Has the ragged edge ready with which places burn. Without it that is a plain circle. */
export const prepareFire = () => ResLoader.fetch(EDGE, RES_TYPE.TEXTURE2D);

/** From the middle of the screen to its corners one place vanishes, or appears where another vanishes. */
export function burn(place: Object3D, seconds: number, appears = false) {
  for (const material of surfacesOf(place)) {
    material.burnTexture = ResLoader.getRes(EDGE, RES_TYPE.TEXTURE2D) ?? white;
    material.BurnTillingOffset.set(1, 1, 0, 0);
    material.bBurnInvert = appears;
    material.burnFactor = BEGIN;
    Tweens.tween(material).to(seconds, { burnFactor: END }).start();
  }
}

/** The place is whole again. */
export function extinguish(place: Object3D) {
  for (const material of surfacesOf(place)) {
    Tweens.clearTween(material);
    material.burnTexture = undefined;
    material.bBurnInvert = false;
  }
}

function surfacesOf(place: Object3D) {
  const materials = Tools.findAllRenderers(place).flatMap(({ renderer }) => renderer.material);
  return new Set(materials.filter((material) => material instanceof BagMaterial));
}
