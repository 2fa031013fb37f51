import type { Picture } from './pictures.ts';

/** One number, or any between two. */
export type Range = number | readonly [number, number];
/** Four values over a particle's life, evenly spaced. */
type Curve = readonly [number, number, number, number];
type Point = readonly [number, number, number];

/** Where particles are born. A ring or disc lies on the ground, over the interface it stands. */
export type Source =
  | { ring: number }
  | { disc: number }
  | { ball: number }
  | { box: Point }
  | { frame: readonly [number, number] };

export interface EmitterData {
  /** One is drawn by lot for each particle. */
  picture: Picture | readonly Picture[];
  color: string | readonly string[];
  /** Colour at the end of life. */
  later?: string;
  size: Range;
  /** Height of the picture compared with its width. */
  tall?: number;
  life: Range;
  /** Born at once, and again `every` so many seconds. */
  burst?: number;
  every?: number;
  /** Born one after the other, so many a second. */
  rate?: number;
  /** Seconds until births end; for ever when not given. */
  lasts?: number;
  delay?: number;
  /** Seconds that have already gone by when the effect appears, so that the air is full at once. */
  since?: number;
  from?: Source;
  at?: Point;
  /** Outwards, or along `aim`; below zero particles gather in the middle. */
  speed?: Range;
  aim?: Point;
  /** How much directions differ: 0 all alike, 1 half a sphere. */
  spread?: number;
  gravity?: number;
  drag?: number;
  /** Turns a second around the middle. */
  swirl?: number;
  /** How far a particle strays from its way. */
  wander?: number;
  /** Degrees at birth and degrees a second. */
  turn?: Range;
  spin?: Range;
  /** Somersaults a second, for paper, petals and wings. */
  flutter?: number;
  /** Beats a second. */
  twinkle?: number;
  /** Drawn out along the way, in seconds of flight. */
  stretch?: number;
  grow?: Curve;
  fade?: Curve;
  /** 0 paints over what is behind, 1 adds light to it. */
  glow?: number;
  /** Lies on the ground. */
  lying?: boolean;
  /** Shines over everything, also over what stands before it. */
  over?: boolean;
  /** Stays where it was born when the effect moves on. */
  stay?: boolean;
}

/** A band that is drawn behind a moving effect. */
export interface RibbonData {
  width: number;
  life: number;
  color: string;
  later?: string;
  glow?: number;
}

/** How effects are written down. Lengths are metres, or pixels in effects named `eff_ui_…`. */
export interface EffectData {
  emitters: readonly EmitterData[];
  ribbon?: RibbonData;
}
