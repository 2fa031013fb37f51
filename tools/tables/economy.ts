/**
 * Plays a month with three kinds of players, who never watch a video and never pay: `npm run economy`
 * tells of their days, and of the first hour in detail. `npm run economy eager 7` plays only the eager
 * one, with another luck.
 */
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

function live(habit: Habit, luck: number) {
  const player = new Player(luck);
  const days = [];
  for (let day = 0; day < 30; day++) {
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

const [only = '', luck = 1] = process.argv.slice(2);
for (const [name, habit] of Object.entries(HABITS)) {
  if (!name.startsWith(only)) continue;
  const { player, days } = live(habit, Number(luck));
  console.log(`\n${name.toUpperCase()}\n${firstHour(player)}`);
  const told = days.map((day, i) => [i + 1, day] as const);
  console.table(Object.fromEntries(told.filter(([day]) => day < 8 || day % 3 === 0)));
  const { parts, suits, fairies, roles } = player.missing();
  console.log(`still ahead: ${parts} parts, ${suits} suits, ${fairies} fairies, ${roles} heroines`);
}
