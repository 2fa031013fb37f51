import { db } from '../../core/db.ts';
import { RES_TYPE } from '../../core/RES_TYPE.ts';
import { ResLoader } from '../../core/ResLoader.ts';
import { service } from '../../core/Services.ts';
import type { FlowerCelebrationActionRow } from '../../core/tables/play.ts';

/** Everybody can dance this one. */
const FIRST = 1;

/** Some dances are not for players yet. */
export function isOffered({ bLimited }: FlowerCelebrationActionRow) {
  return !bLimited || Boolean(service('mgrGameContentControl')?.bCelebrationUseLimitedDanceId);
}

/** The dance that three decorations bring. */
export function danceFor(optionIds: number[]) {
  const recipe = optionIds.join(',');
  const dances = Object.values(db.get_flower_celebration_action_db_map());
  const found = dances.find((dance) => dance.optionIds.includes(recipe));
  return found && isOffered(found) ? found : db.get_flower_celebration_action_db(FIRST);
}

/** Fetches the steps of the heroine and of her fairy. False if those of the heroine do not arrive. */
export async function fetchSteps({ roleAnims, fairyAnims }: FlowerCelebrationActionRow) {
  void fetchClips(fairyAnims);
  const steps = await fetchClips(roleAnims);
  return steps.every(Boolean);
}

const fetchClips = (animIds: string[]) => {
  const urls = animIds.map((id) => db.get_animation_db(id)?.path ?? '');
  return Promise.all(urls.map((url) => ResLoader.fetch(url, RES_TYPE.ANIMATIONCLIP)));
};

/** Seconds from beat to beat of the music that people dance to, by its id. */
const BEATS: Record<number, number> = { 6: 0.5, 8: 0.375, 9: 0.75 };

export const beatOf = (soundId: number) => BEATS[soundId] ?? 0.5;
