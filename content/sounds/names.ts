import type { garden } from './effects/garden.ts';
import type { Greeted } from './effects/greetings.ts';
import type { magic } from './effects/magic.ts';
import type { school } from './effects/school.ts';
import type { stage } from './effects/stage.ts';
import type { touch } from './effects/touch.ts';
import type { voices } from './effects/voices.ts';
import type { MusicName } from './music/index.ts';

type Effects = typeof touch &
  typeof garden &
  typeof magic &
  typeof stage &
  typeof school &
  typeof voices;

/** What all sounds are called, so that the compiler finds a misspelt one: `mgrSound.play('harvest')`. */
export type SoundName = MusicName | keyof Effects | Greeted;
