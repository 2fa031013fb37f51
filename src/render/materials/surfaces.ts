import { Color, Matrix4, NoColorSpace, Vector2, Vector3, type IUniform } from 'three';

interface Finish {
  /** The parts of the shader that only such things need. */
  uses?: string[];
  /** How far the light reaches around it. What is round and soft has late, gentle shadows. */
  wrap?: number;
  /** How strongly it shows the shadows of others. */
  thrown?: number;
  /** A warm seam between light and shade, as living things have. */
  seam?: number;
  /** What the alpha of its points means. */
  alpha?: 'light' | 'lamps' | 'opacity';
  /** What becomes of its colours by night. */
  night?: Matrix4;
  /** How much one sees of it by day and by night. */
  presence?: [day: number, night: number];
}

/** Colours are mixed as they are seen, not as light. */
export const seen = (hex: string) => new Color().setStyle(hex, NoColorSpace);

/** Four colours of the day and what they turn into; all others follow from them. */
function nightfall(pairs: [day: string, night: string][]): Matrix4 {
  const [day, night] = [0, 1].map((k) =>
    new Matrix4().fromArray(pairs.flatMap((pair) => [...seen(pair[k]).toArray(), 1])),
  );
  return night.multiply(day.invert());
}

/** The redder the sky is by day, the nearer it is to the horizon, where the night is lighter. */
function nightSky(top: string, low: string): Matrix4 {
  const [blue, red] = [0.55, 1];
  const [high, deep] = [top, low].map((hex) => new Vector3(...seen(hex).toArray()));
  const rise = deep.sub(high).divideScalar(red - blue);
  const start = high.addScaledVector(rise, -blue);
  return new Matrix4().makeBasis(rise, new Vector3(), new Vector3()).setPosition(start);
}

const dimmed = (r: number, g: number, b: number) => new Matrix4().makeScale(r, g, b);

const LAND = nightfall([
  ['#ffffff', '#a79fe6'],
  ['#ff9fb8', '#86559f'],
  ['#7fcf8b', '#386a94'],
  ['#8f7fb8', '#3b3179'],
]);

const PERSON: Finish = {
  uses: ['PERSON', 'THROWN'],
  wrap: 0.08,
  thrown: 0.7,
  alpha: 'light',
  night: dimmed(0.84, 0.79, 0.98),
};
const shining = (how: string) => ({ ...PERSON, uses: ['PERSON', 'THROWN', how] });
const VEIL: Finish = { alpha: 'opacity' };

/** What the things of this world are made of, by the names that their makers note in the models. */
const FINISHES: Record<string, Finish> = {
  skin: { ...PERSON, wrap: 0.3, thrown: 0.6, seam: 1 },
  face: { ...PERSON, wrap: 0.5, thrown: 0.5, seam: 1 },
  // Lids are skin: they have to take the same shade as the face around them.
  eyes: { ...PERSON, wrap: 0.5, thrown: 0.5, seam: 1, alpha: 'opacity' },
  hair: { ...PERSON, wrap: 0.1, thrown: 0.5 },
  cloth: PERSON,
  satin: shining('GLEAM'),
  shiny: { ...shining('GLINT'), wrap: 0, thrown: 0.3 },
  glass: { ...PERSON, uses: ['PERSON', 'SHIMMER'], wrap: 0.25, alpha: 'opacity' },
  solid: { uses: ['GROUND'], alpha: 'lamps', night: LAND },
  sky: { uses: ['FAR'], night: nightSky('#211c5e', '#8468c4') },
  clouds: { ...VEIL, uses: ['FAR'], night: dimmed(0.5, 0.43, 0.78), presence: [1, 0.6] },
  veil: VEIL,
  day: { ...VEIL, presence: [1, 0] },
  night: { ...VEIL, presence: [0, 1] },
};

/** Nobody has said what it is. */
export const PLAIN = forShader({});

/** The same, as the shader knows it. All materials of a kind have these numbers in common. */
export const SURFACES: {
  readonly [name: string]: { uses: string[]; uniforms: Record<string, IUniform> } | undefined;
} = Object.fromEntries(Object.entries(FINISHES).map(([name, finish]) => [name, forShader(finish)]));

function forShader({
  uses = [],
  wrap = 0,
  thrown = 0,
  seam = 0,
  alpha,
  night = new Matrix4(),
  presence = [1, 1],
}: Finish) {
  // A surface that faces the light still gets all of it.
  const reach = 1 / (1 + wrap);
  const means = ['light', 'lamps', 'opacity'].map((meaning) => Number(meaning === alpha));
  const uniforms = {
    u_Soft: { value: new Vector3(reach, thrown, seam) },
    u_PointAlpha: { value: new Vector3().fromArray(means) },
    u_NightColors: { value: night },
    u_Presence: { value: new Vector2(...presence) },
  };
  return { uses, uniforms };
}
