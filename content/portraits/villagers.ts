/** The people of the valley from head to foot, as they come to the festival and to the tailor's shop. */
import * as arm from '../clips/heroine/arms.ts';
import { both, left, look, right } from '../clips/heroine/gestures.ts';
import { HELLO } from './fairies.ts';
import { MOODS, type Sitter } from './sitter.ts';

const sewing = () =>
  Promise.all([
    import('../models/doll/recipes/villagers/captain.ts'),
    import('../models/doll/recipes/villagers/lighthouseGirl.ts'),
    import('../models/doll/recipes/villagers/mayorCat.ts'),
    import('../models/doll/recipes/villagers/scarecrow.ts'),
    import('../models/doll/recipes/villagers/tailor.ts'),
    import('../models/doll/recipes/villagers/teddyBear.ts'),
  ]);

const villager = (model: string, mood: keyof typeof MOODS, pose: Sitter['pose']): Sitter => ({
  wears: [model],
  sewing,
  mood: MOODS[mood],
  pose: { turn: [-14], ...look(0, 8, 6), ...pose },
  scale: 470,
  neck: [320, 282],
});

export const sitters: Record<string, Sitter> = {
  'whole-captain': villager('npc_captain', 'smile', right(HELLO)),
  'whole-lighthouseGirl': villager('npc_lighthouse_girl', 'laugh', both(HELLO)),
  'whole-mayorCat': villager('npc_mayor_cat', 'laugh', left(HELLO)),
  'whole-scarecrow': villager('npc_scarecrow', 'laugh', both(arm.wide)),
  'whole-tailor': villager('npc_tailor', 'smile', right(arm.show)),
  'whole-teddyBear': villager('npc_teddy_bear', 'smile', right(HELLO)),
};
