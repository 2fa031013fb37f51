import type { Effect } from '../../../content/sounds/effects/effect.ts';
import { renderEffect } from '../../../content/sounds/render.ts';
import { goods, type Kind } from '../Kind.ts';

/** Everything one hears but the music. Each module has one list of sounds. */
export const offer: Kind<Record<string, Record<string, Effect>>> = (module) =>
  Object.assign(
    {},
    ...Object.values(module).map((effects) =>
      goods('sounds', effects, async (effect) => ({ mp3: await renderEffect(effect) })),
    ),
  );
