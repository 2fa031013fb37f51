import {
  CustomBlending,
  DoubleSide,
  MaxEquation,
  OneFactor,
  OrthographicCamera,
  SkinnedMesh,
  Vector3,
  type Camera,
  type Texture,
} from 'three';
import { GameMaterial } from '../materials/GameMaterial.ts';
import type { PaintCavas } from './PaintCavas.ts';
import { head, placing } from '../materials/shaderParts.ts';

/** Places that one draw can paint. A finger that is quicker takes several. */
const PLACES = 16;

// The cloth lies flat on its canvas, and yet each of its threads knows where it hangs at this moment.
const shader = {
  vertexShader: /* glsl */ `${head}${placing}
in vec2 uv;
in vec3 normal;
out vec3 vWorld;
out vec3 vNormal;

void main() {
  mat4 place = placeOf();
  vWorld = (place * vec4(shapeOf(), 1.0)).xyz;
  vNormal = mat3(place) * normal;
  gl_Position = vec4(uv * 2.0 - 1.0, 0.0, 1.0);
}`,
  fragmentShader: /* glsl */ `${head}
uniform sampler2D u_Brush;
uniform vec3 u_Places[${PLACES}];
uniform int u_Count;
// The brush as one holds it: to the right, up, and towards the painter, each as long as it reaches.
uniform vec3 u_Right, u_Up, u_Toward;
in vec3 vWorld;
in vec3 vNormal;
out vec4 result;

void main() {
  float paint = 0.0;
  for (int i = 0; i < u_Count; i++) {
    vec3 way = vWorld - u_Places[i];
    vec3 at = vec3(dot(way, u_Right), dot(way, u_Up), dot(way, u_Toward));
    if (max(abs(at.x), abs(at.y)) > 1.0) continue;
    float touch = 1.0 - smoothstep(0.6, 1.0, abs(at.z));
    paint = max(paint, touch * textureLod(u_Brush, at.xy * vec2(0.5, -0.5) + 0.5, 0.0).a);
  }
  // What looks away from the painter stays clean.
  paint *= smoothstep(-0.25, 0.15, dot(normalize(vNormal), normalize(u_Toward)));
  // Green says that there is cloth at all.
  result = vec4(0.0, 1.0, 0.0, paint);
}`,
};

const camera = new OrthographicCamera();
const [right, up, toward] = [new Vector3(), new Vector3(), new Vector3()];

/**
 * Paints on a garment right where it is touched, as it hangs or swings at that moment. So paint runs on
 * over seams and folds, whatever the pieces of cloth look like on their canvas.
 */
export class ClothBrush {
  /** What it leaves behind: only its alpha counts. Nothing is painted without. */
  picture?: Texture;
  /** Metres from its middle to its edge. */
  reach = 0.08;
  private readonly material = new GameMaterial({
    ...shader,
    uniforms: {
      u_Brush: { value: undefined },
      u_Places: { value: Array.from({ length: PLACES }, () => new Vector3()) },
      u_Count: { value: 0 },
      u_Right: { value: right },
      u_Up: { value: up },
      u_Toward: { value: toward },
    },
  });
  private flat?: SkinnedMesh;

  constructor() {
    // Paint on paint is no more than paint: edges stay soft however long one sprays.
    Object.assign(this.material, {
      side: DoubleSide,
      depthTest: false,
      depthWrite: false,
      transparent: true,
      blending: CustomBlending,
      blendEquation: MaxEquation,
      blendEquationAlpha: MaxEquation,
      blendSrc: OneFactor,
      blendDst: OneFactor,
    });
  }

  /** What is painted from now on. */
  take(cloth?: SkinnedMesh) {
    this.flat = cloth && new SkinnedMesh(cloth.geometry, this.material);
    if (!cloth || !this.flat) return;
    this.flat.bind(cloth.skeleton, cloth.bindMatrix);
    this.flat.frustumCulled = false;
  }

  /** Touches the cloth at these places of the scene, as a painter does who looks through the camera. */
  paint(mask: PaintCavas, places: readonly Vector3[], eye: Camera) {
    const { flat, picture, reach, material } = this;
    if (!flat || !picture) return;
    eye.matrixWorld.extractBasis(right, up, toward);
    for (const side of [right, up, toward]) side.normalize().divideScalar(reach);
    const { u_Places, u_Count, u_Brush } = material.uniforms;
    u_Brush.value = picture;
    for (let first = 0; first < places.length; first += PLACES) {
      const some = places.slice(first, first + PLACES);
      some.forEach((place, i) => (u_Places.value as Vector3[])[i].copy(place));
      u_Count.value = some.length;
      mask.draw(flat, camera, false);
    }
  }

  destroy() {
    this.material.dispose();
  }
}
