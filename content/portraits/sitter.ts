/** Heroines, fairies and villagers sit for a portrait once, and all cards, medals and banners show that. */
import type { Pose } from '../clips/heroine/pose.ts';
import type { Mood } from '../models/doll/face/canvas.ts';
import type { Recipes } from '../models/doll/recipe.ts';

export interface Sitter {
  /** The models that she is made of, and where they are sewn, which is read when she is drawn. */
  wears: string[];
  sewing: () => Promise<{ recipes: Recipes }[]>;
  pose: Partial<Pose>;
  mood: Mood;
  /** Pixels to the metre. */
  scale: number;
  /** Elsewhere than usual, for who is seen from head to foot. */
  neck?: readonly [x: number, y: number];
}

/** The picture is a square with her neck at this point. */
export const FRAME = { size: 640, neck: [320, 365] as const };

/** Open eyes are what one knows her by, so few close them for a picture. */
export const MOODS = {
  smile: { grin: 1.7, browUp: 0.6, browSad: 0.3, blush: 0.5 },
  laugh: { open: 1.35, grin: 0.6, browUp: 0.7, browSad: 0.4, blush: 0.6 },
  sing: { open: 0.9, oh: 0.5, browUp: 0.8, blush: 0.3 },
  giggle: { smileL: 1, smileR: 1, open: 1, browUp: 0.8, blush: 0.7 },
  wink: { smileL: 1, open: 0.7, browUp: 0.7, blush: 0.5 },
  shy: { blush: 1, browSad: 0.4, browUp: 0.5, grin: 0.6, lookX: -0.4, lookY: -0.2 },
  sad: { browSad: 0.9, frown: 0.7, closeL: 0.12, closeR: 0.12, lookY: -0.3 },
} satisfies Record<string, Mood>;
