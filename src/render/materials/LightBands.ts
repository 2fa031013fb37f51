import { Vector2, Vector3, Vector4 } from 'three';
import type { BANDS } from './toonValues.ts';

/** Even the sharpest edge of a band is as wide as this. */
const SHARP = 0.01;

type Lit = {
  [Name in keyof typeof BANDS]: (typeof BANDS)[Name]['kind'] extends 'number' ? number : Vector4;
};

/** How a material takes the light, reckoned out as far as it is the same for all pixels. */
export class LightBands {
  readonly uniforms = {
    u_Shade: { value: new Vector3() },
    u_Specular: { value: new Vector4() },
    u_Fill: { value: new Vector2() },
    u_FillColor: { value: new Vector3() },
    u_Edge: { value: new Vector2() },
    u_EdgeColor: { value: new Vector3() },
  };

  /** A band shows where `x * light + y` is above 0, and is complete from 1 on. */
  refresh(material: Lit) {
    const { u_Shade, u_Specular, u_Fill, u_FillColor, u_Edge, u_EdgeColor } = this.uniforms;
    const { shadowRange, shadowBoundary, shadowIntensity } = material;
    const shade = 1 / (shadowBoundary + SHARP);
    u_Shade.value.set(-shade, shadowRange * shade + 0.5, shadowIntensity);

    const { specularColor, specularIntensity, specularRange } = material;
    u_Specular.value.copy(specularColor).multiplyScalar(specularIntensity);
    u_Specular.value.w = (specularRange + 0.01) * 10;

    const fill = 1 / (material.secondShadowBoundary + SHARP);
    u_Fill.value.set(fill, 0.5 - (1 - material.secondShadowRange) * fill);
    colorIn(u_FillColor.value, material.secondShadowColor, material.secondShadowIntensity);

    const edge = 1 / (material.EdgeHightBoundary + SHARP);
    u_Edge.value.set(edge, 0.5 - (1 - material.EdgeHightRange) * edge);
    colorIn(u_EdgeColor.value, material.EdgeHightColor, material.EdgeHightIntensity * 2);
  }
}

function colorIn(out: Vector3, { x, y, z }: Vector4, strength: number) {
  out.set(x, y, z).multiplyScalar(strength);
}
