import { BufferAttribute, BufferGeometry, Mesh, Vector3, type ShaderMaterial } from 'three';
import type { RibbonData } from './EffectData.ts';
import { display } from './Emitter.ts';
import { paint } from './paint.ts';

const POINTS = 32;

const vertexShader = /* glsl */ `
attribute vec4 point;
attribute vec3 along;
uniform float time, life, width;
varying float vAge, vSide;
void main() {
  vAge = clamp((time - point.w) / life, 0.0, 1.0);
  vSide = position.x;
  vec4 view = viewMatrix * vec4(point.xyz, 1.0);
  vec2 way = (viewMatrix * vec4(along, 0.0)).xy;
  float taper = sqrt(min(1.0, vAge * 12.0)) * (1.0 - vAge);
  view.xy += vec2(-way.y, way.x) / max(length(way), 0.0001) * vSide * width * taper;
  gl_Position = projectionMatrix * view;
}`;

const fragmentShader = /* glsl */ `
uniform vec3 color, later;
uniform float glow;
varying float vAge, vSide;
void main() {
  float across = 1.0 - abs(vSide);
  float alpha = smoothstep(0.0, 0.7, across) * (1.0 - vAge) * (1.0 - vAge);
  vec3 heart = vec3(smoothstep(0.55, 1.0, across) * (1.0 - vAge) * 0.8);
  gl_FragColor = vec4(mix(mix(color, later, vAge), vec3(1.0), heart) * alpha, alpha * (1.0 - glow));
}`;

/** A soft band behind a moving effect, drawn in one call. */
export class Ribbon extends Mesh<BufferGeometry, ShaderMaterial> {
  /** Each point of the way twice, newest first: place and time. */
  private readonly points = new Float32Array(POINTS * 8);
  private readonly ways = new Float32Array(POINTS * 6);
  private readonly way = new Vector3();
  private time = 0;
  private length = 0;

  constructor(private readonly data: RibbonData) {
    super(new BufferGeometry());
    const sides = new Float32Array(POINTS * 6).map((_, i) => (i % 3 ? 0 : i % 2 ? 1 : -1));
    const quads = Array.from({ length: POINTS - 1 }, (_, i) =>
      [0, 1, 2, 2, 1, 3].map((k) => i * 2 + k),
    );
    this.geometry.setIndex(quads.flat());
    this.geometry.setAttribute('position', new BufferAttribute(sides, 3));
    this.geometry.setAttribute('point', new BufferAttribute(this.points, 4));
    this.geometry.setAttribute('along', new BufferAttribute(this.ways, 3));
    const { life, color, later = color, glow = 0 } = data;
    this.material = paint({
      vertexShader,
      fragmentShader,
      uniforms: {
        time: { value: 0 },
        life: { value: life },
        width: { value: 0 },
        color: { value: display(color) },
        later: { value: display(later) },
        glow: { value: glow },
      },
    });
    this.frustumCulled = false;
  }

  restart() {
    this.length = 0;
  }

  update(seconds: number, here: Vector3, scale: number) {
    const { points, ways, geometry, material } = this;
    this.time += seconds;
    // A new point every few frames; between them the newest one travels along.
    if (!this.length || this.time - points[11] > this.data.life / (POINTS - 2)) {
      points.copyWithin(8, 0);
      ways.copyWithin(6, 0);
      this.length = Math.min(POINTS, this.length + 1);
    }
    here.toArray(points, 0);
    here.toArray(points, 4);
    points[3] = points[7] = this.time;
    this.way.fromArray(points, 8).sub(here).negate();
    this.way.toArray(ways, 0);
    this.way.toArray(ways, 3);
    geometry.setDrawRange(0, Math.max(0, this.length - 1) * 6);
    geometry.attributes.point.needsUpdate = geometry.attributes.along.needsUpdate = true;
    material.uniforms.time.value = this.time;
    material.uniforms.width.value = (this.data.width / 2) * scale;
  }
}
