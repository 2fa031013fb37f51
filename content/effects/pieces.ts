/** Pieces that many effects are put together from. */
import { QUALITY, TONE } from '../art/kit/tokens.ts';
import type { EmitterData, Range, Source } from '../../src/engine/effects/EffectData.ts';

export const ROSE = TONE.rose.base;
export const HONEY = TONE.honey.base;
export const MINT = TONE.mint.base;
export const LILAC = TONE.lilac.base;
export const SKY = QUALITY[1];
export const CREAM = '#fff0b8';
export const BLUSH = '#ffc2d6';
export const PARTY = [ROSE, HONEY, MINT, LILAC, SKY];

type More = Partial<EmitterData>;

/** Little lights that come and go. */
export const glints = (
  from: Source,
  rate: number,
  size: Range,
  color: EmitterData['color'],
  more?: More,
): EmitterData => ({
  picture: 'spark',
  color,
  from,
  rate,
  size,
  life: [0.5, 1],
  spin: [-40, 40],
  grow: [0, 1, 0.7, 0],
  fade: [1, 1, 1, 0.4],
  glow: 0.25,
  ...more,
});

/** Things thrown out of the middle that slow down and sink. */
export const spray = (
  burst: number,
  picture: EmitterData['picture'],
  color: EmitterData['color'],
  size: Range,
  speed: Range,
  more?: More,
): EmitterData => ({
  picture,
  color,
  burst,
  size,
  speed,
  drag: 3.2,
  gravity: 0.4 * (typeof speed === 'number' ? speed : speed[1]),
  life: [0.6, 1.1],
  turn: [0, 360],
  spin: [-160, 160],
  grow: [0.5, 1, 0.9, 0],
  ...more,
});

/** A cloud that bursts and thins out. */
export const smoke = (
  burst: number,
  color: EmitterData['color'],
  size: Range,
  speed: Range,
  more?: More,
): EmitterData => ({
  picture: 'smoke',
  color,
  burst,
  size,
  life: [0.7, 1.2],
  speed,
  drag: 3,
  spin: [-50, 50],
  grow: [0.35, 1, 1.15, 1.2],
  ...more,
});

/** Sparks that fall out of something that flies. */
export const wake = (
  rate: number,
  color: EmitterData['color'],
  size: Range,
  speed: Range,
  more?: More,
): EmitterData => ({
  picture: ['spark', 'star'],
  color,
  stay: true,
  rate,
  from: { ball: 0.08 },
  size,
  life: [0.5, 1],
  speed,
  gravity: 0.5,
  spin: [-120, 120],
  grow: [0.6, 1, 0.7, 0],
  glow: 0.25,
  ...more,
});

/** One soft light that swells and goes. */
export const flash = (size: number, color: string, life = 0.5, more?: More): EmitterData => ({
  picture: 'glow',
  color,
  burst: 1,
  size,
  life,
  grow: [0.3, 1, 1.1, 1.15],
  fade: [0.9, 0.85, 0.4, 0],
  glow: 0.35,
  over: true,
  ...more,
});

/** A ring that runs outwards. */
export const wave = (size: number, color: string, life = 0.5, more?: More): EmitterData => ({
  picture: 'ring',
  color,
  burst: 1,
  size,
  life,
  grow: [0.15, 0.75, 0.95, 1],
  fade: [1, 0.9, 0.5, 0],
  glow: 0.2,
  ...more,
});

/** A soft light that breathes for as long as the effect stays. */
export const halo = (size: number, color: string, more?: More): EmitterData => ({
  picture: 'aura',
  color,
  burst: 1,
  every: 1,
  size,
  life: 2,
  grow: [0.85, 1, 1, 0.85],
  fade: [0, 0.4, 0.4, 0],
  glow: 0.3,
  ...more,
});

/** Beams that turn slowly around the middle. */
export const beams = (
  count: number,
  length: number,
  color: EmitterData['color'],
  more?: More,
): EmitterData => ({
  picture: 'ray',
  color,
  burst: count,
  every: 1.2,
  from: { ring: length * 0.45 },
  size: length * 0.34,
  tall: 3,
  speed: 0.01 * length,
  stretch: 0.01,
  swirl: 0.03,
  life: [1.8, 2.4],
  grow: [0.8, 1, 1, 0.9],
  fade: [0, 0.5, 0.5, 0],
  glow: 0.5,
  ...more,
});

/** A ring of light on the floor. */
export const floor = (
  size: number,
  color: string | readonly string[],
  more?: More,
): EmitterData => ({
  picture: 'ring',
  color,
  lying: true,
  at: [0, 0.02, 0],
  burst: 1,
  every: 0.7,
  size,
  life: 1.5,
  grow: [0.25, 0.8, 0.95, 1],
  fade: [0, 0.9, 0.6, 0],
  glow: 0.3,
  ...more,
});

/** Lights, petals or stars that wind upwards around a person. */
export const whirl = (
  picture: EmitterData['picture'],
  color: readonly string[],
  more?: More,
): EmitterData => ({
  picture,
  color,
  from: { ring: 0.5 },
  rate: 60,
  size: [0.09, 0.24],
  life: [1.1, 1.7],
  speed: [0.7, 1.4],
  aim: [0, 1, 0],
  spread: 0.1,
  swirl: 0.75,
  turn: [0, 360],
  spin: [-90, 90],
  grow: [0, 1, 1, 0],
  glow: 0.15,
  ...more,
});

/** Beams that stand on the floor. */
export const pillar = (
  color: string | readonly string[],
  height: number,
  width: number,
  more?: More,
): EmitterData => ({
  picture: 'ray',
  color,
  from: { disc: width },
  at: [0, height * 0.48, 0],
  rate: 9,
  size: [width * 0.5, width],
  tall: (height / width) * 1.2,
  life: [0.7, 1.2],
  grow: [0.7, 1, 1, 0.9],
  fade: [0, 0.65, 0.5, 0],
  glow: 0.5,
  ...more,
});
