import { Color, MathUtils, Vector3 } from 'three';
import type { Light } from './Light.ts';
import type { SpotLight } from './SpotLight.ts';

const sun = { color: new Color(), direction: new Vector3() };
const spot = {
  color: new Color(0, 0, 0),
  position: new Vector3(),
  direction: new Vector3(),
  range: 0,
  /** In radians. */
  angle: 0,
};

/** The light in which the scene stands that is being drawn. Materials have these among their uniforms. */
export const lights = { sun: { value: sun }, spot: { value: spot } };

/** Where there is no such light, it is black. */
export function shine(sunlight?: Light, spotlight?: SpotLight) {
  shineLike(sun, sunlight);
  shineLike(spot, spotlight);
  if (!spotlight) return;
  spot.position.setFromMatrixPosition(spotlight.matrixWorld);
  spot.range = spotlight.range;
  spot.angle = MathUtils.degToRad(spotlight.angle);
}

function shineLike({ color, direction }: typeof sun, light?: Light) {
  if (!light) return void color.setScalar(0);
  light.updateWorldMatrix(true, false);
  color.copy(light.color).multiplyScalar(light.intensity);
  direction.setFromMatrixColumn(light.matrixWorld, 2).normalize().negate();
}
