import {
  Buffer,
  BufferUsage,
  CanvasSource,
  Geometry,
  GlProgram,
  Shader,
  State,
  UniformGroup,
  type TextureSource,
  type VertexFormat,
} from 'pixi.js';
import {
  Color,
  InterleavedBufferAttribute,
  Matrix4,
  Texture,
  Vector4,
  type BufferGeometry,
  type Camera,
  type InstancedBufferGeometry,
  type Mesh,
  type ShaderMaterial,
} from 'three';
import { Stage } from '../Stage.ts';

export type Part = Mesh<BufferGeometry, ShaderMaterial>;

/** What three.js writes before each shader. */
const HEAD = `
uniform mat4 modelMatrix, modelViewMatrix, viewMatrix, projectionMatrix;
attribute vec3 position;
`;
const FORMATS: VertexFormat[] = ['float32', 'float32x2', 'float32x3', 'float32x4'];
const VERTICES = BufferUsage.VERTEX | BufferUsage.COPY_DST;
const STATE = State.for2d();

/** From where all of them are seen: sent to each program once, and not for each part again. */
const EYE = new UniformGroup(
  {
    viewMatrix: { value: new Float32Array(16), type: 'mat4x4<f32>' },
    projectionMatrix: { value: new Float32Array(16), type: 'mat4x4<f32>' },
  },
  { isStatic: true },
);
/** Shared by all, so that no frame leaves litter. */
const seen = new Matrix4();
const pictures = new WeakMap<Texture, TextureSource>();

/** A part of an effect as PixiJS draws it, with the same points, numbers and shader. */
export class Twin {
  private readonly geometry = new Geometry();
  /** Whatever changes is sent to the graphics card again. */
  private readonly buffers: { buffer: Buffer; own: { version: number }; version: number }[] = [];
  private readonly numbers: UniformGroup;
  private readonly shader: Shader;

  constructor(private readonly part: Part) {
    this.copyShape(part.geometry);
    const { vertexShader, fragmentShader, defines = {}, uniforms } = part.material;
    const numbers: ConstructorParameters<typeof UniformGroup>[0] = {};
    for (const name of ['modelMatrix', 'modelViewMatrix']) {
      numbers[name] = { value: new Float32Array(16), type: 'mat4x4<f32>' };
    }
    const resources: Record<string, TextureSource> = {};
    for (const [name, { value }] of Object.entries(uniforms)) {
      if (value instanceof Texture) resources[name] = pictureOf(value);
      else if (value instanceof Vector4) numbers[name] = { value: [...value], type: 'vec4<f32>' };
      else if (value instanceof Color) numbers[name] = { value: [...value], type: 'vec3<f32>' };
      else numbers[name] = { value, type: 'f32' };
    }
    this.numbers = new UniformGroup(numbers);
    const switches = Object.entries(defines).map(([name, value]) => `#define ${name} ${value}\n`);
    const glProgram = GlProgram.from({
      vertex: switches.join('') + HEAD + vertexShader,
      fragment: fragmentShader,
      preferredFragmentPrecision: 'highp',
    });
    this.shader = new Shader({
      glProgram,
      resources: { numbers: this.numbers, eye: EYE, ...resources },
    });
    part.geometry.addEventListener('dispose', () => this.destroy());
  }

  /** `screen` leads from what the camera sees to the whole screen. */
  static look({ matrixWorldInverse }: Camera, screen: Matrix4) {
    EYE.uniforms.viewMatrix.set(matrixWorldInverse.elements);
    EYE.uniforms.projectionMatrix.set(screen.elements);
    EYE.update();
  }

  /** As the camera sees it that looks now. */
  draw({ matrixWorldInverse }: Camera) {
    const { part, geometry, shader } = this;
    const { drawRange, instanceCount = 1 } = part.geometry as InstancedBufferGeometry;
    if (!drawRange.count) return;

    const numbers = this.numbers.uniforms as Record<string, number | Float32Array>;
    for (const name in part.material.uniforms) {
      if (typeof numbers[name] === 'number') numbers[name] = part.material.uniforms[name].value;
    }
    write(numbers.modelMatrix, part.matrixWorld);
    write(numbers.modelViewMatrix, seen.multiplyMatrices(matrixWorldInverse, part.matrixWorld));
    for (const sent of this.buffers) {
      if (sent.version === sent.own.version) continue;
      sent.version = sent.own.version;
      sent.buffer.update();
    }
    const size = Math.min(drawRange.count, geometry.indexBuffer.data.length);
    Stage.pixi.encoder.draw({ geometry, shader, state: STATE, size, instanceCount });
  }

  private copyShape({ attributes, index }: BufferGeometry) {
    const known = new Map<object, Buffer>();
    for (const [name, attribute] of Object.entries(attributes)) {
      const isWoven = attribute instanceof InterleavedBufferAttribute;
      const own = isWoven ? attribute.data : attribute;
      const buffer = known.get(own) ?? new Buffer({ data: own.array, usage: VERTICES });
      if (!known.has(own)) this.buffers.push({ buffer, own, version: own.version });
      known.set(own, buffer);
      const format = FORMATS[attribute.itemSize - 1];
      const woven = isWoven && {
        // Only particles are woven, and each is one.
        instance: true,
        stride: attribute.data.stride * 4,
        offset: attribute.offset * 4,
      };
      this.geometry.addAttribute(name, { buffer, format, ...woven });
    }
    this.geometry.addIndex(new Uint16Array(index?.array ?? []));
  }

  private destroy() {
    this.geometry.destroy(true);
    this.shader.destroy();
  }
}

const write = (to: number | Float32Array, { elements }: Matrix4) =>
  (to as Float32Array).set(elements);

/** PixiJS sends it to the graphics card itself, for three.js may not be there yet. */
function pictureOf(texture: Texture) {
  const resource = texture.image as HTMLCanvasElement;
  const picture =
    pictures.get(texture) ?? new CanvasSource({ resource, autoGenerateMipmaps: true });
  pictures.set(texture, picture);
  return picture;
}
