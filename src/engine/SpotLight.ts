import { Light } from './Light.ts';

/** Light that falls from where this node is, along its −Z. */
export class SpotLight extends Light {
  /** Metres that it reaches. */
  range = 10;
  /** Degrees from one side of the light to the other. */
  angle = 30;
}
