import { Color, Matrix4, NoColorSpace, Vector2, Vector3, Vector4, type IUniform } from 'three';

interface Finish {
  /** How far the light reaches around it. What is round and soft has late, gentle shadows. */
  wrap?: number;
  /** How much darker its shade gets where no light comes near. */
  depth?: number;
  /** How strongly it shows the shadows of others. */
  thrown?: number;
  /** A warm seam between light and shade, as living things have. */
  seam?: number;
  /** The ring of light in combed hair. */
  ring?: number;
  /** A broad gleam that slides over the folds. */
  gleam?: number;
  /** Bright reflections with hard edges. */
  glint?: number;
  /** All colours of the rainbow at flat angles. */
  shimmer?: number;
  /** What the alpha of its points means. */
  alpha?: 'light' | 'lamps' | 'opacity';
  /** What four colours of the day turn into by night; all others follow from them. */
  night?: Matrix4;
  /** How much one sees of it by day and by night. */
  presence?: [day: number, night: number];
}

/** Colours are mixed as they are seen, not as light. */
export const seen = (hex: string) => new Color().setStyle(hex, NoColorSpace);

/** The one matrix that turns each day colour into its night colour. */
function nightfall(pairs: [day: string, night: string][]): Matrix4 {
  const [day, night] = [0, 1].map((k) =>
    new Matrix4().fromArray(pairs.flatMap((pair) => [...seen(pair[k]).toArray(), 1])),
  );
  return night.multiply(day.invert());
}
const dimmed = (r: number, g: number, b: number) => new Matrix4().makeScale(r, g, b);

const MOONLIGHT = dimmed(0.84, 0.79, 0.98);
const LAND = nightfall([
  ['#ffffff', '#a79fe6'],
  ['#ff9fb8', '#86559f'],
  ['#7fcf8b', '#386a94'],
  ['#8f7fb8', '#3b3179'],
]);

const PERSON: Finish = { wrap: 0.08, depth: 1, thrown: 0.7, alpha: 'light', night: MOONLIGHT };
const CLOTH = PERSON;
const PLACE: Finish = { alpha: 'opacity' };

/** What the things of this world are made of, by the names that their makers note in the models. */
const FINISHES: Record<string, Finish> = {
  plain: {},
  skin: { ...PERSON, wrap: 0.12, thrown: 0.85, seam: 1 },
  face: { ...PERSON, wrap: 0.5, thrown: 0.75, seam: 1 },
  eyes: { ...PERSON, wrap: 0.5, thrown: 0.4, alpha: 'opacity' },
  hair: { ...PERSON, wrap: 0.1, thrown: 0.5, ring: 1 },
  cloth: CLOTH,
  satin: { ...CLOTH, gleam: 0.7 },
  shiny: { ...PERSON, wrap: 0, thrown: 0.3, glint: 1 },
  glass: { ...PERSON, wrap: 0.25, thrown: 0, shimmer: 1, alpha: 'opacity' },
  solid: { alpha: 'lamps', night: LAND },
  sky: { night: LAND },
  clouds: { ...PLACE, night: dimmed(0.5, 0.43, 0.78), presence: [1, 0.6] },
  veil: PLACE,
  day: { ...PLACE, presence: [1, 0] },
  night: { ...PLACE, presence: [0, 1] },
};

/** The same, as the shader reads it. All materials of a kind have these in common. */
export const SURFACES: { readonly [name: string]: Record<string, IUniform> | undefined } =
  Object.fromEntries(Object.entries(FINISHES).map(([name, finish]) => [name, uniformsOf(finish)]));

function uniformsOf({
  wrap = 0,
  depth = 0,
  thrown = 0,
  seam = 0,
  ring = 0,
  gleam = 0,
  glint = 0,
  shimmer = 0,
  alpha,
  night = new Matrix4(),
  presence = [1, 1],
}: Finish) {
  const means = ['light', 'lamps', 'opacity'].map((meaning) => Number(meaning === alpha));
  return {
    u_Soft: { value: new Vector4(wrap, depth, thrown, seam) },
    u_Shine: { value: new Vector4(ring, gleam, glint, shimmer) },
    u_PointAlpha: { value: new Vector3().fromArray(means) },
    u_NightColors: { value: night },
    u_Presence: { value: new Vector2(...presence) },
  };
}
