import { bestScore } from '../bestScore.ts';
import type { Complaint, Tables } from '../Tables.ts';

/** The first dress is a present of the wardrobe. */
const PRESENT = 11011;
/** What everybody has from the start. */
const presents = (tables: Tables) => [
  PRESENT,
  ...tables.rows('part_db').flatMap(({ id, bDefaultHave }) => (bDefaultHave ? id : [])),
];
const REAL_MONEY = 1003;

/** What the game gives to a child who watches no video and pays nothing. */
const FREE = [
  'stage_db.rewards[0]',
  'suit_db.collectionRewards[0]',
  'sign_db.rewardItemId',
  'auto_increase_db.itemId',
  'seed_db.dropPartIds',
  'suit_lotto_db.partIds',
  'guess_guess_happy_db.collectPartIds',
  'make_clothes_style_db.partId',
  'role_db.partIds',
];

const PRICES = [
  'pay_db.costItemId',
  'soil_block_db.unlockItemId',
  'seed_level_up_db.consumeItemId',
  'make_clothes_model_db.unlockItemId',
  'course_music_song_db.unlockNeedItemId',
  'interaction_config_db.buyConsumeItemId',
];

function freeItems(tables: Tables) {
  const idsIn = (...columns: string[]) =>
    columns.flatMap((column) => tables.values(column).map(({ value }) => value));
  const drops = new Set(idsIn('quest_db.dropId', 'course_class_db.dropId'));
  const dropped = tables.rows('drop_db').filter(({ id }) => drops.has(id));
  return new Set([
    ...presents(tables),
    ...idsIn(...FREE),
    ...dropped.flatMap(({ items }) => items.map(({ id }) => id)),
  ]);
}

export function* clothesBehindVideos(tables: Tables): Iterable<Complaint> {
  const free = freeItems(tables);
  for (const part of tables.rows('part_db')) {
    if (!free.has(part.id)) {
      const cure = 'name it in a flower (dropPartIds), a wheel, a letter, or the drop of a quest';
      yield [part, `nothing gives ${part.name} without a video: ${cure}`];
    }
  }
}

/** Where the wardrobe sends a player who wants a piece of clothing (`router`), and what must bring it there. */
const SOURCES: Record<number, string | undefined> = {
  4: 'suit_lotto_db.partIds',
  5: 'stage_db.rewards[0]',
  11: 'seed_db.dropPartIds',
  18: 'guess_guess_happy_db.collectPartIds',
  19: 'guess_guess_happy_db.collectPartIds',
  24: 'make_clothes_style_db.partId',
};

export function* clothesFoundElsewhere(tables: Tables): Iterable<Complaint> {
  for (const part of tables.rows('part_db')) {
    const source = SOURCES[part.router];
    if (!source || part.bDefaultHave) continue;
    if (tables.values(source).some(({ value }) => value === part.id)) continue;
    yield [part, `its router ${part.router} leads to ${source}, which does not have ${part.name}`];
  }
}

/** What gives clothes beside the letters. */
const OTHER_GIVERS = [
  'sign_db.rewardItemId',
  'drop_db.items.id',
  'seed_db.dropPartIds',
  'suit_lotto_db.partIds',
  'make_cloth_drop_items_db.id',
  'guess_guess_happy_db.collectPartIds',
  'flower_celebration_config_db.rewardPartIds',
  'course_music_config_db.partId1s',
  'travelcheck_config_db.rewardPartIds',
  'wonderlande_role_config_db.rewardItems',
];

/** A letter promises its prize days before, and a second piece of clothing would turn into gold. */
export function* lettersWithOldPrizes(tables: Tables): Iterable<Complaint> {
  const clothes = new Set(tables.rows('part_db').map(({ id }) => id));
  for (const { value, row } of tables.values('stage_db.rewards[0]')) {
    if (!clothes.has(Number(value))) continue;
    const giver = OTHER_GIVERS.find((column) =>
      tables.values(column).some((other) => other.value === value),
    );
    if (giver) yield [row, `its prize ${value} comes from ${giver}, too`];
  }
}

export function* pricesWithoutIncome(tables: Tables): Iterable<Complaint> {
  const free = freeItems(tables).add(REAL_MONEY);
  for (const { value, row } of PRICES.flatMap((column) => tables.values(column))) {
    if (!free.has(value)) yield [row, `costs item ${value}, which nothing gives`];
  }
}

export function* letters(tables: Tables): Iterable<Complaint> {
  const parts = tables.rows('part_db');
  for (const [i, stage] of tables.rows('stage_db').entries()) {
    const isCampaign = stage.id < 100;
    if (isCampaign && stage.stageProgress !== i + 1) yield [stage, `it is number ${i + 1}`];
    const best = bestScore(stage, parts);
    if (best < stage.passScore[0]) yield [stage, `no outfit scores more than ${best}`];
  }
}

/**
 * No heroine gets stuck whose player does nothing but deliver letters: what the last ones brought, and
 * what she began with, is good enough for the next.
 */
export function* campaign(tables: Tables): Iterable<Complaint> {
  const parts = tables.rows('part_db');
  const heroines = tables.rows('role_db').filter(({ bPrimary }) => bPrimary);
  const letters = tables.rows('stage_db').filter(({ id }) => id < 100);
  for (const { name, partIds } of heroines) {
    const owned = new Set([...presents(tables), ...partIds]);
    for (const letter of letters) {
      const wardrobe = parts.filter(({ id }) => owned.has(id));
      const best = bestScore(letter, wardrobe);
      if (best < letter.passScore[0])
        yield [letter, `${name} may have nothing for more than ${best}`];
      for (const [itemId] of letter.rewards) owned.add(itemId);
    }
  }
}

/** Five colours must lead to one friend, and each friend's goal must be counted for her alone. */
export function* shared(tables: Tables): Iterable<Complaint> {
  for (const table of ['role_db', 'fairy_tale_db'] as const) {
    const recipes = new Set<string>();
    for (const row of tables.rows(table)) {
      const recipe = row.passWord.join('');
      if (recipe && recipes.has(recipe)) yield [row, `another one has the recipe ${recipe}`];
      recipes.add(recipe);
    }
  }

  const goals = new Set();
  const unlocking = tables.rows('switch_db').filter(({ type }) => type === 2);
  for (const { value, row } of [
    ...tables.values('quest_db.goals'),
    ...tables.values('stage_db.unlockAids'),
    ...unlocking.map((row) => ({ value: Number(row.params), row })),
  ]) {
    if (goals.has(value)) yield [row, `goal ${value} tells only one that it is reached`];
    goals.add(value);
  }
}
