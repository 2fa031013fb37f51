// A fairy's face, said like her hat, piece by piece: `[round(), freckles('#e09a6a'), laugh]`.

import type { FaceStyle } from '../face/style.ts';

export type Look = Partial<FaceStyle>;

/** Skin from the shade to the sun. */
export const SKIN = {
  pale: '#fff1ea',
  rosy: '#ffe8da',
  honey: '#ffdfc4',
  tan: '#fdd2b2',
  brown: '#f0c0a0',
} as const;
export const skinned = (tone: keyof typeof SKIN): Look => ({
  skin: SKIN[tone],
  ...(tone === 'tan' || tone === 'brown' ? { blush: '#f0705a' } : {}),
});

const lash = (width: number, wing: number, spikes: number, color = '#5a3a36') => ({
  lash: { color, width, wing, spikes },
});

/** Big round eyes set low: the younger, the lower. */
export const round = (k = 1): Look => ({
  eye: { x: 46, y: -52, inner: 31 * k, outer: 32 * k, up: 34 * k, down: 29 * k },
  corner: -0.1,
  ...lash(5.4, 0.4, 2),
});
/** Outer corners up, like a cat's. */
export const cat: Look = {
  eye: { x: 46, y: -50, inner: 30, outer: 35, up: 29, down: 24 },
  corner: 0.8,
  ...lash(6.6, 1.3, 2),
};
/** Outer corners down: she could not harm a snail. */
export const gentle: Look = {
  eye: { x: 46.5, y: -52, inner: 30, outer: 33, up: 29, down: 27 },
  corner: -0.85,
  ...lash(5.4, 0.2, 3),
};
/** Small dark buttons. */
export const buttons: Look = {
  eye: { x: 50, y: -56, inner: 18, outer: 18, up: 24, down: 21 },
  corner: 0,
  ...lash(4, 0, 0),
};
/** Just five minutes. */
export const asleep: Look = {
  ...gentle,
  ...lash(6.4, 0.5, 3),
  temper: { closeL: 1, closeR: 1, oh: 0.45 },
};
/** Eyes like two little bridges. */
export const merry: Look = { ...round(), temper: { smileL: 1, smileR: 1, open: 0.9 } };
/** Long lashes over calm eyes. */
export const noble: Look = {
  eye: { x: 46, y: -51, inner: 30, outer: 35, up: 27, down: 25 },
  corner: 0.15,
  ...lash(7, 1.2, 3),
};

/** One of them says: don't tell. */
export const wink: Look = { ...round(), temper: { smileR: 1, grin: 1, browUp: 0.4 } };

/** Cheeks like buns, or a chin like a seed. */
export const plump: Look = { shape: { jaw: 0.1, cheek: 0.09, chin: -7 } };
export const slim: Look = { shape: { jaw: -0.05, cheek: 0.01, chin: 3 } };
/** The sign that shines in her eyes. */
export const sparkling = (sparkle: FaceStyle['sparkle']): Look => ({ sparkle });

export const brows = (color: string, o: Partial<FaceStyle['brow']> = {}): Look => ({
  brow: { color, arch: 3, tilt: 0, width: 5, length: 23, ...o },
});
const mouth = (width: number, curve: number, temper: FaceStyle['temper'] = {}): Look => ({
  mouth: { width, curve, lip: '#d0605f' },
  temper,
});

export const laugh = mouth(26, 4.6, { open: 0.7 });
export const grin = mouth(27, 5.4, { grin: 0.5 });
export const smile = mouth(20, 4);
/** She holds something back, or is thirsty. */
export const sip = mouth(14, 2.4, { oh: 0.6 });
export const small = mouth(11, 1.6);
export const pout = mouth(17, 2, { pout: 0.8, browAngry: 0.35 });
export const worried = mouth(14, 1.4, { browSad: 0.8, oh: 0.35 });
/** Song, trumpets, and good morning. */
export const loud = mouth(25, 4.4, { open: 1, browUp: 0.7 });

export const freckles = (color: string): Look => ({ freckles: color });
export const cheeks = (size: number, blush = '#ff8f86'): Look => ({ cheeks: size, blush });
/** A flower painted on her forehead, as for a feast. */
export const painted = (color: string): Look => ({
  paint: [
    [[0, 17], [2.6, 5.6], color],
    [[-5.5, 12], [4.2, 2.4], color],
    [[5.5, 12], [4.2, 2.4], color],
  ],
});
/** Puddles have stones at their ground. */
export const plaster: Look = {
  paint: [
    [[0, -71], [13, 4.6], '#ffcf9a'],
    [[0, -71], [4.6, 3.6], '#fff0d8'],
  ],
};
/** She sees something that nobody else sees. */
export const dreaming = mouth(15, 3, { closeL: 0.3, closeR: 0.3, browUp: 0.4 });
