import { MathUtils, Vector3, Vector4, type CubeTexture, type Texture } from 'three';
import { GameMaterial, type Modes, type Shader } from './GameMaterial.ts';

interface Kinds {
  number: number;
  vector3: Vector3;
  vector4: Vector4;
  picture: Texture;
  cube: CubeTexture;
  flag: boolean;
}

/** What a property means to the shader. */
interface Value {
  kind: keyof Kinds;
  uniform?: string;
  /** The part of the shader that runs only while the property has a value. */
  define?: string;
  start?: number | readonly number[];
  least?: number;
  most?: number;
}
type Values = Readonly<Record<string, Value>>;

type Given<V extends Value> =
  Kinds[V['kind']] | (V extends { uniform: string; define: string } ? undefined : never);
type Properties<V extends Values> = { -readonly [Name in keyof V]: Given<V[Name]> };

const number = (uniform: string, start = 0) => ({ kind: 'number', uniform, start }) as const;
const vector = (uniform: string, ...start: number[]) =>
  ({ kind: 'vector4', uniform, start }) as const;

/** Rows for the tables of properties. */
export const value = {
  number,
  atLeast0: (uniform: string, start = 0) => ({ ...number(uniform, start), least: 0 }),
  from0To1: (uniform: string, start = 0) => ({ ...number(uniform, start), least: 0, most: 1 }),
  color: (uniform: string, r = 1, g = 1, b = 1, a = 1) => vector(uniform, r, g, b, a),
  /** How often a picture repeats in each direction, and how far it is moved. */
  tiling: (uniform: string) => vector(uniform, 1, 1, 0, 0),
  point: (uniform: string) => ({ kind: 'vector3', uniform, start: [0, 0, 0] }) as const,
  picture: (uniform: string, define: string) => ({ kind: 'picture', uniform, define }) as const,
  cube: (uniform: string, define: string) => ({ kind: 'cube', uniform, define }) as const,
  flag: (define: string) => ({ kind: 'flag', define }) as const,
};

/**
 * A class of materials with a typed property for each row of the table. Without a value a property switches
 * off the part of the shader that belongs to it; one that has no such part stays as it is.
 */
export function withValues<M extends Modes, V extends Values>(modes: M, values: V, shader: Shader) {
  class MaterialWithValues extends GameMaterial {
    constructor() {
      super(shader);
      this.reset();
    }

    override reset() {
      for (const name in values) Reflect.set(this, name, startOf(values[name]));
    }
  }
  Object.assign(MaterialWithValues, modes);
  for (const name in values) {
    Object.defineProperty(MaterialWithValues.prototype, name, accessTo(values[name]));
  }
  return MaterialWithValues as unknown as M & (new () => GameMaterial & Properties<V>);
}

function startOf({ kind, start }: Value) {
  if (!(start instanceof Array)) return start;
  return (kind === 'vector3' ? new Vector3() : new Vector4()).fromArray(start);
}

function accessTo({
  uniform,
  define,
  least = -Infinity,
  most = Infinity,
}: Value): PropertyDescriptor & ThisType<GameMaterial> {
  return {
    get() {
      return uniform ? this.uniforms[uniform].value : define && this.uses(define);
    },
    set(given: unknown) {
      this.changes++;
      const isSet = (given ?? false) !== false;
      if (define) this.use(define, isSet);
      if (!uniform || !(isSet || define)) return;
      const value = typeof given === 'number' ? MathUtils.clamp(given, least, most) : given;
      (this.uniforms[uniform] ??= { value }).value = value ?? undefined;
    },
  };
}
