import { db } from '../../src/core/db.ts';
import type { PanelFlowerCelebrationMain } from '../../src/features/celebration/PanelFlowerCelebrationMain.ts';
import { Master } from '../../src/people/heroine/Master.ts';
import { Director } from '../../src/ui/Director.ts';
import { settle } from './remains.ts';

/** The heroines who live in the valley from the beginning. */
const DANCERS = [1, 2, 3, 4, 5];

/** The festival with all its decorations, and five girls who dance on it. */
export async function danceOfFive() {
  const show = Director.openPanelWithClearLayer(
    'PanelFlowerCelebrationMain',
  ) as PanelFlowerCelebrationMain;
  while (!show.isLoaded) await settle(0.1);
  const { festival } = show;
  for (const id of [101, 201, 301]) {
    const row = db.get_flower_celebration_option_db(id);
    if (row) festival.decorate(row.turnIndex, row.modelId);
  }
  const [dance] = Object.values(db.get_flower_celebration_action_db_map());
  DANCERS.forEach((roleId, i) => {
    const girl = new Master(roleId);
    girl.isMain = false;
    girl.commanding();
    girl.position.set((i - 2) * 0.4, 0, -0.3 * (i % 2));
    festival.place.welcome(girl);
    show.once('destroyed', () => girl.destroy());
    girl.playAnimations([...dance.roleAnims, ...dance.roleAnims]);
  });
}
