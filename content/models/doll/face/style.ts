// What makes one girl look different from another.

import { type V2, type V3, bump, mix } from '../base/math.ts';
import { rgb } from '../base/mesh.ts';
import type { Mood } from './canvas.ts';

/** The skin that the body is painted with; a face tells the body how to be tinted. */
export const SKIN = rgb('#ffe6d8');

/** A little sign that shines in her eyes. */
export type Sparkle =
  | 'star'
  | 'petal'
  | 'drop'
  | 'leaf'
  | 'snow'
  | 'heart'
  | 'moon'
  | 'wing'
  | 'clover'
  | 'note'
  | 'bell';

export interface FaceStyle {
  name: string;
  skin: string;
  /** Jaw and cheeks compared with the common head (0.05 = 5 % wider), chin lower by so many mm. */
  shape: { jaw: number; cheek: number; chin: number };
  /** Centre of her left eye, its reach towards the nose, outwards, up and down (mm). */
  eye: { x: number; y: number; inner: number; outer: number; up: number; down: number };
  /** Outer corner: -1 = sweetly drooping, 1 = like a cat's. */
  corner: number;
  iris: { width: number; height: number; dark: string; mid: string; light: string; glow: string };
  sparkle: Sparkle;
  lash: { color: string; width: number; wing: number; spikes: number };
  brow: { color: string; arch: number; tilt: number; width: number; length: number };
  mouth: { width: number; curve: number; lip: string };
  blush: string;
  /** Size of her cheeks compared with the usual. */
  cheeks?: number;
  freckles?: string;
  /** A little mark below her left eye (mm). */
  mark?: V2;
  /** A nose that the wind has tickled. */
  nose?: string;
  /** What is painted on her skin: places and sizes in mm. */
  paint?: [at: V2, size: V2, color: string][];
  /** A small tooth that shows, this far from the middle (mm). */
  tooth?: number;
  /** What her face does when she thinks of nothing. */
  temper?: Mood;
  /** How she goes, wakes, shows herself and waits when one girl hands over to the next. */
  entrance?: { clips: string; moods: [string, string, string, string] };
}

/** Colour of the bare face: a touch warmer on cheeks and chin, lighter on nose and brow. */
export function complexion(style: FaceStyle, x: number, y: number): V3 {
  const skin = rgb(style.skin);
  const cheek = bump(Math.abs(x), 0.058, 0.03) * bump(y, -0.076, 0.022);
  const chin = bump(x, 0, 0.02) * bump(y, -0.124, 0.012);
  const warm = mix(skin, rgb(style.blush), cheek * 0.2 + chin * 0.12);
  return mix(warm, [1, 1, 1], 0.16 * bump(x, 0, 0.05) * bump(y, 0.02, 0.035));
}

/** Changes the lower face only: all wigs and hats still fit. */
export function reshape(style: FaceStyle, [x, y, z]: V3): V3 {
  const { jaw, cheek, chin } = style.shape;
  const low = Math.min(1, Math.max(0, (-y - 0.045) / 0.08));
  // Round cheeks above a small chin.
  const wide = 1 + (jaw - 0.07) * low * low + (cheek + 0.015) * bump(y, -0.075, 0.03);
  return [x * wide, y - chin * 0.001 * low * low, z];
}
