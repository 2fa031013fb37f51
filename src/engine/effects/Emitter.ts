import {
  Color,
  DynamicDrawUsage,
  InstancedBufferGeometry,
  InstancedInterleavedBuffer,
  InterleavedBufferAttribute,
  Matrix4,
  Mesh,
  NoColorSpace,
  PlaneGeometry,
  Vector3,
  Vector4,
  type ShaderMaterial,
} from 'three';
import { atlas, cells } from './atlas.ts';
import type { EmitterData, Range, Source } from './EffectData.ts';
import { fragmentShader, paint, vertexShader } from './paint.ts';

/** Numbers kept for a particle: place, time; velocity, life; size, turn, spin, chance; colour, picture. */
const STRIDE = 16;
const STILL = new Matrix4();
const GOLDEN_ANGLE = 2.39996;

/**
 * One kind of particle, one draw call. Particles are thrown, not simulated: the vertex shader knows
 * where each one is from how it was born, so a frame without births costs the processor nothing.
 */
export class Emitter extends Mesh<InstancedBufferGeometry, ShaderMaterial> {
  private readonly capacity: number;
  private readonly particles: InstancedInterleavedBuffer;
  private readonly colors: readonly Color[];
  private readonly pictures: readonly number[];
  private readonly source: Source;
  /** Size of the source: a box, or a radius in x. */
  private readonly extent = new Vector3();
  private readonly middle = new Vector3();
  private readonly aim = new Vector3();
  private readonly place = new Vector3();
  private readonly way = new Vector3();
  private readonly here = new Vector3();
  private readonly last = new Vector3();
  private next = 0;
  private time = 0;
  private owed = 0;
  private bursts = 0;
  private births: number;
  private lastDeath = 0;

  /** `upright`: over the interface, where the ground is seen from the side. */
  constructor(
    private readonly data: EmitterData,
    private readonly upright: boolean,
    private readonly random: () => number,
  ) {
    super(new InstancedBufferGeometry());
    const { burst = 0, every, rate = 0, lasts = Infinity, stretch, later } = data;
    const life = most(data.life);
    const steady = rate * Math.min(life, lasts) * 1.1;
    this.capacity = Math.ceil(steady) + burst * (every ? Math.ceil(life / every) : 1) + 1;
    this.source = data.from ?? { ball: 0 };
    // All three: one point without a z would make every point of the game slower to write.
    this.extent.fromArray([Object.values(this.source), 0, 0].flat(2));
    this.middle.fromArray(data.at ?? [0, 0, 0]);
    this.aim.fromArray(data.aim ?? [0, 0, 0]);
    this.births = Math.floor(random() * 999);
    this.colors = [data.color].flat().map(display);
    const pictures = [data.picture].flat().map((name) => cells[name]);
    this.pictures = pictures.map((cell) => cell.first);

    this.particles = new InstancedInterleavedBuffer(
      new Float32Array(this.capacity * STRIDE),
      STRIDE,
    );
    this.particles.setUsage(DynamicDrawUsage);
    const quad = new PlaneGeometry(1, 1);
    this.geometry.index = quad.index;
    this.geometry.setAttribute('position', quad.attributes.position);
    ['birth', 'push', 'body', 'tint'].forEach((name, i) => {
      const attribute = new InterleavedBufferAttribute(this.particles, 4, i * 4);
      this.geometry.setAttribute(name, attribute);
    });
    this.geometry.instanceCount = this.capacity;

    const { gravity = 0, drag = 0, swirl = 0, wander = 0 } = data;
    const { flutter = 0, twinkle = 0, tall = 1 } = data;
    const { grow = [0.4, 1, 0.9, 0.5], fade = [1, 1, 0.8, 0], glow = 0 } = data;
    this.material = paint({
      vertexShader,
      fragmentShader,
      depthTest: !data.over,
      defines: {
        ...(upright && { UPRIGHT: '' }),
        ...(data.lying && { LYING: '' }),
        ...(stretch && { STRETCH: stretch.toFixed(3) }),
      },
      uniforms: {
        atlas: { value: atlas() },
        time: { value: 0 },
        scale: { value: 1 },
        forces: { value: new Vector4(gravity, drag, swirl, wander) },
        manner: { value: new Vector4(flutter, twinkle, tall, pictures[0].frames) },
        grow: { value: new Vector4(...grow) },
        fade: { value: new Vector4(...fade) },
        later: { value: new Vector4(...display(later ?? '#000000'), later ? 1 : 0) },
        glow: { value: glow },
      },
    });
    this.frustumCulled = false;
    this.visible = false;
    if (data.stay) this.matrixWorldAutoUpdate = false;
  }

  tint(color?: string) {
    const written = [this.data.color].flat();
    this.colors.forEach((own, i) => own.copy(display(color ?? written[i])));
  }

  restart() {
    this.time = this.owed = this.bursts = this.lastDeath = 0;
    this.particles.array.fill(0);
    this.particles.needsUpdate = true;
  }

  /** True when all particles have gone and no more will come. */
  finished(sowing: boolean): boolean {
    const { rate, every, lasts = Infinity, delay = 0 } = this.data;
    const births = sowing ? delay + (rate || every ? lasts : 0) : 0;
    return this.time > births && this.time > this.lastDeath;
  }

  /** `world` is where the effect stands now; `sowing` is false once it has been stopped. */
  update(passed: number, world: Matrix4, sowing: boolean) {
    const { burst = 0, every, rate = 0, lasts = Infinity, delay = 0, since = 0, stay } = this.data;
    this.here.setFromMatrixPosition(world);
    if (!this.time) this.last.copy(this.here);
    const seconds = this.time ? passed : passed + since;
    this.time += seconds;
    const age = this.time - delay;
    if (sowing && age >= 0 && age - seconds < lasts) {
      this.owed += rate * Math.min(seconds, age);
      const steady = Math.floor(this.owed);
      this.owed -= steady;
      const due = every ? Math.floor(age / every) + 1 : 1;
      const born = steady + (due > this.bursts ? burst : 0);
      this.bursts = due;
      for (let i = 0; i < born; i++) {
        this.bear(stay ? world : STILL, i < steady ? (i + this.random()) / steady : 1, seconds);
      }
      if (born) this.particles.needsUpdate = true;
    }
    this.last.copy(this.here);
    this.visible = this.time < this.lastDeath;
    this.material.uniforms.time.value = this.time;
    if (stay) this.material.uniforms.scale.value = world.getMaxScaleOnAxis();
  }

  /** `share` says how far between two frames it happens, so that fast effects leave no gaps. */
  private bear(world: Matrix4, share: number, seconds: number) {
    const { place, way, random, data } = this;
    this.choosePlace();
    const scale = world.getMaxScaleOnAxis();
    const speed = this.pick(data.speed ?? 0);
    way
      .multiplyScalar(speed)
      .transformDirection(world)
      .multiplyScalar(Math.abs(speed) * scale);
    place.applyMatrix4(world);
    if (data.stay)
      place.addScaledVector(this.here, share - 1).addScaledVector(this.last, 1 - share);

    const life = this.pick(data.life);
    const birth = this.time - seconds * (1 - share);
    const to = this.particles.array;
    const i = this.next * STRIDE;
    place.toArray(to, i);
    to[i + 3] = birth;
    way.toArray(to, i + 4);
    to[i + 7] = life;
    to[i + 8] = this.pick(data.size) * scale;
    to[i + 9] = (this.pick(data.turn ?? 0) * Math.PI) / 180;
    to[i + 10] = (this.pick(data.spin ?? 0) * Math.PI) / 180;
    to[i + 11] = random();
    this.colors[Math.floor(random() * this.colors.length)].toArray(to, i + 12);
    to[i + 15] = this.pictures[Math.floor(random() * this.pictures.length)];
    this.next = (this.next + 1) % this.capacity;
    this.lastDeath = Math.max(this.lastDeath, birth + life);
  }

  /** Sets `place` and the direction of flight. Births are spread evenly, for chance makes heaps. */
  private choosePlace() {
    const { source, extent, aim, place, way, random, upright, data } = this;
    this.births++;
    if ('box' in source || 'frame' in source) {
      place.x = ((this.births * 0.7548777) % 1) - 0.5;
      place.y = ((this.births * 0.5698403) % 1) - 0.5;
      place.z = random() - 0.5;
      if ('frame' in source) {
        const across = random() * (extent.x + extent.y) < extent.x;
        place.setComponent(across ? 1 : 0, random() < 0.5 ? -0.5 : 0.5);
      }
      way.copy(place.multiply(extent)).normalize();
    } else {
      const around = this.births * GOLDEN_ANGLE;
      const up = 'ball' in source && !upright ? random() * 2 - 1 : 0;
      way
        .set(Math.cos(around), 0, Math.sin(around))
        .multiplyScalar(Math.sqrt(1 - up * up))
        .setY(up);
      if (upright) way.set(way.x, way.z, 0);
      place.copy(way).multiplyScalar(extent.x * ('ring' in source ? 1 : Math.sqrt(random())));
    }
    place.add(this.middle);
    if (!data.aim) return;
    way.set(random() - 0.5, random() - 0.5, upright ? 0 : random() - 0.5);
    way
      .setLength(data.spread ?? 0)
      .add(aim)
      .normalize();
  }

  private pick(range: Range): number {
    return typeof range === 'number' ? range : range[0] + (range[1] - range[0]) * this.random();
  }
}

const most = (range: Range) => (typeof range === 'number' ? range : range[1]);

/** Colours go to the screen as they are written. */
export const display = (color: string) => new Color().setStyle(color, NoColorSpace);
