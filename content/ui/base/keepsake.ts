import type { Color } from '../../art/kit/color.ts';
import { fill, linear, oval, picture, puff } from '../../art/kit/svg.ts';
import { lifted } from './lifted.ts';
import { placed } from './placed.ts';

/** A small thing that a girl has lost, in a round frame. */
export const keepsake = (draw: () => string, rim: Color, ground: [Color, Color]) =>
  picture(104, 104, () =>
    lifted(
      2,
      puff(oval(52, 50, 43), rim, { k: 1.2 }) +
        fill(oval(52, 50, 37), linear(ground)) +
        placed(draw(), 52, 50, 60),
    ),
  );
