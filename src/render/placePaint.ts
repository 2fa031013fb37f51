// Draws scenery: its light is already in its colours, so a phone has next to nothing to do.
// By night every colour becomes another, lamps give the old ones back around them,
// and whoever stands here throws a soft shadow.

import type { MeshBasicMaterial, Object3D } from 'three';
import {
  Color,
  DoubleSide,
  Matrix4,
  Mesh,
  NoColorSpace,
  RepeatWrapping,
  ShaderMaterial,
  Vector2,
  Vector4,
} from 'three';
import type { Surface } from '../../content/models/scenery/build/glb.ts';

/** What four colours of the day turn into; all others follow from them. */
const NIGHT: [day: string, night: string][] = [
  ['#ffffff', '#a79fe6'],
  ['#ff9fb8', '#86559f'],
  ['#7fcf8b', '#386a94'],
  ['#8f7fb8', '#3b3179'],
];

/** Colours are mixed as they are seen, not as light. */
const seen = (hex: string) => new Color().setStyle(hex, NoColorSpace);

/** The one matrix that turns each day colour into its night colour. */
function grade(pairs: [string, string][]): Matrix4 {
  const [day, night] = [0, 1].map((k) =>
    new Matrix4().fromArray(pairs.flatMap((pair) => [...seen(pair[k]).toArray(), 1])),
  );
  return night.multiply(day.invert());
}

/** Shared by all scenery. */
export const air = {
  /** 0 = day, 1 = night. */
  night: { value: 0 },
  grade: { value: grade(NIGHT) },
  skyTop: { value: seen('#211c5e') },
  skyLow: { value: seen('#8468c4') },
  lamp: { value: seen('#ffe2b4') },
  /** Feet on the ground: place and radius of their shadows. */
  feet: { value: [new Vector4(0, -9, 0, 1), new Vector4(0, -9, 0, 1)] },
  /** Clouds drift by moving their picture sideways. */
  drift: { value: new Vector2() },
};

const vertexShader = /* glsl */ `
attribute vec4 color;
varying vec4 vColor;
varying vec3 vPlace;
varying vec2 vUv;
void main() {
  vColor = vec4(pow(color.rgb, vec3(1.0 / 2.2)), color.a);
  vec4 place = modelMatrix * vec4(position, 1.0);
  vPlace = place.xyz;
  #ifdef CLOUDS
  vUv = uv;
  #endif
  gl_Position = projectionMatrix * viewMatrix * place;
  #if defined(SKY) || defined(CLOUDS)
  // Behind everything. Drawn last, so only where it shows.
  gl_Position.z = gl_Position.w;
  #endif
}`;

const fragmentShader = /* glsl */ `
uniform float night;
uniform mat4 grade;
uniform vec3 skyTop, skyLow, lamp;
uniform vec4 feet[2];
uniform vec2 drift;
uniform sampler2D map;
varying vec4 vColor;
varying vec3 vPlace;
varying vec2 vUv;
void main() {
  vec3 c = vColor.rgb;
  float opacity = vColor.a;
  #if defined(SOLID)
  vec3 dark = (grade * vec4(c, 1.0)).rgb;
  c = mix(c, mix(dark, c * lamp, vColor.a), night);
  for (int i = 0; i < 2; i++) {
    float far = length((vPlace - feet[i].xyz) / vec3(feet[i].w, 0.15, feet[i].w));
    c *= mix(vec3(1.0), vec3(0.78, 0.65, 0.8), smoothstep(1.0, 0.1, far));
  }
  opacity = 1.0;
  #elif defined(SKY)
  // The redder the day's sky, the nearer to the horizon or the sun.
  c = mix(c, mix(skyTop, skyLow, smoothstep(0.55, 1.05, c.r)), night);
  opacity = 1.0;
  #elif defined(CLOUDS)
  vec4 cloud = texture2D(map, vUv + drift);
  c = cloud.rgb * mix(vec3(1.0), vec3(0.5, 0.43, 0.78), night);
  opacity = cloud.a * mix(1.0, 0.6, night);
  #elif defined(DAY)
  opacity *= 1.0 - night;
  #elif defined(NIGHT)
  opacity *= night;
  #endif
  gl_FragColor = vec4(c, opacity);
}`;

/** Order of drawing; see-through things come after all others, whatever their number. */
const ORDER: Record<Surface, number> = { solid: 0, sky: 1, clouds: -1, veil: 1, day: 1, night: 2 };

/** Gives every mesh of a loaded place its paint. */
export function paint(place: Object3D) {
  place.traverse((o) => {
    if (!(o instanceof Mesh)) return;
    const source = o.material as MeshBasicMaterial;
    const surface = source.userData.surface as Surface;
    if (source.map) {
      source.map.colorSpace = NoColorSpace;
      source.map.wrapS = RepeatWrapping;
    }
    o.material = new ShaderMaterial({
      name: source.name,
      vertexShader,
      fragmentShader,
      defines: { [surface.toUpperCase()]: '' },
      uniforms: { ...air, map: { value: source.map } },
      side: DoubleSide,
      transparent: source.transparent,
      depthWrite: surface === 'solid',
    });
    o.renderOrder = ORDER[surface];
  });
}
