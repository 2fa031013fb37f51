/**
 * Plays a month with three kinds of players, who never pay: `npm run economy` tells of their days, and of
 * the first hour in detail. `npm run economy -- eager --days 90 --videos --luck 7` plays three months with
 * the eager one, who takes what there is for a video, and has another luck.
 */
import { parseArgs } from 'node:util';
import './month/browser.ts';
import { playOn, tutorial } from './month/activities.ts';
import { Player } from './month/Player.ts';

const MINUTE = 60;
const HOUR = 3600;
const DAY = 24 * HOUR;

type Habit = [hour: number, minutes: number][];

/** When they play. The first evening is longer for everybody. */
const HABITS: Record<string, Habit> = {
  average: [
    [17, 20],
    [20, 20],
  ],
  eager: [
    [7.5, 15],
    [12.5, 20],
    [17, 40],
    [20, 35],
  ],
  'once a day': [[19.5, 10]],
};
const FIRST_EVENING: Habit = [[16, 60]];

const WISH = {
  days: { type: 'string', default: '30' },
  luck: { type: 'string', default: '1' },
  videos: { type: 'boolean', default: false },
} as const;
type Wish = { days: string; luck: string; videos: boolean };

function live(habit: Habit, { days: count, luck, videos }: Wish) {
  const player = new Player(Number(luck), videos);
  const days = [];
  for (let day = 0; day < Number(count); day++) {
    player.newDay();
    for (const [hour, minutes] of day ? habit : FIRST_EVENING) {
      const start = day * DAY + hour * HOUR;
      player.arrive(start);
      if (!day) tutorial(player);
      while (player.time < start + minutes * MINUTE) playOn(player);
    }
    days.push(player.summary());
  }
  player.destroyed = true;
  return { player, days };
}

/** What came when in the first hour, and the longest wait for something new to wear. */
function firstHour({ finds, start = 0, idle }: Player) {
  const early = finds.filter((time) => time - start < HOUR);
  const minutes = early.map((time) => Math.round((time - start) / MINUTE));
  const longest = Math.max(...minutes.map((minute, i) => minute - (minutes[i - 1] ?? 0)));
  const idleMinutes = Math.round(idle.first / MINUTE);
  return `new clothes at minute ${minutes.join(' ')}
longest wait ${longest} min; nothing to do for ${idleMinutes} min`;
}

const { values: wish, positionals } = parseArgs({ allowPositionals: true, options: WISH });
const [only = ''] = positionals;
for (const [name, habit] of Object.entries(HABITS)) {
  if (!name.startsWith(only)) continue;
  const { player, days } = live(habit, wish);
  console.log(`\n${name.toUpperCase()}\n${firstHour(player)}`);
  const told = days.map((day, i) => [i + 1, day] as const);
  console.table(
    Object.fromEntries(told.filter(([day]) => day < 8 || day % (day > 30 ? 15 : 3) === 0)),
  );
  const { parts, suits, fairies, roles } = player.missing();
  console.log(`still ahead: ${parts} parts, ${suits} suits, ${fairies} fairies, ${roles} heroines`);
}
