import { Matrix4, type DepthTexture } from 'three';

/** What all surfaces of a scene have in common, as their shader knows it. `Daylight` looks after it. */
export const air = {
  /** 0 is day, 1 is night. */
  u_Night: { value: 0 },
  /** How far the light comes before it meets a person, as the light sees the scene. */
  u_Thrown: { value: null as DepthTexture | null },
  u_ThrownFrom: { value: new Matrix4() },
};
