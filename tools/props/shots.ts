/** Contact sheets for reviews: npm run shots [name ...] */
import { mkdirSync } from 'node:fs';
import type { Page } from 'playwright-core';
import type { Clip } from '../../content/clips/heroine/bake.ts';
import { BALL_GAME } from '../../content/clips/props/ballGame.ts';
import { SWAYING, SWAYING_IN_THE_AIR } from '../../content/clips/props/dances.ts';
import { LESSONS } from '../../content/clips/props/lessons.ts';
import { PURIFYING } from '../../content/clips/props/purifying.ts';
import { ROAD } from '../../content/clips/props/road.ts';
import { TAILOR } from '../../content/clips/props/tailor.ts';
import { THINGS } from '../../content/models/props/things/index.ts';
import type { Film } from '../viewers/props/film.ts';
import type { Cell, api as Api } from '../viewers/props/main.ts';

import { withBrowser } from './browser.ts';

/**
 * Known to the page alone. Here it serves to check the types of the calls inside page.evaluate().
 */
declare const api: typeof Api;

/**
 * Takes whatever THINGS has under a prefix, so a new `decor_` or `wand_` joins its sheet by
 * itself. The size of the sheet is fixed, though, and may have to grow with it.
 */
const all = (part: string): Cell[] =>
  Object.keys(THINGS)
    .filter((id) => id.startsWith(part))
    .map((id) => ({ id }));

/**
 * An id may come more than once, as `kp` does from two sides and `kabao` at four moments of its
 * clip. The presents are 11 cells, so 6 columns make two rows.
 */
const SHEETS: Record<string, { cells: Cell[]; columns: number; size: [number, number] }> = {
  presents: {
    cells: [
      { id: 'item04' },
      { id: 'item_pingguo' },
      { id: 'item_qiu' },
      { id: 'e_zhanbuqiu', time: 0.5 },
      { id: 'kp', turn: 20 },
      { id: 'kp', turn: 200 },
      { id: 'kabao' },
      ...[0.2, 0.5, 0.7, 1].map((time) => ({ id: 'kabao', clip: 'open', time })),
    ],
    columns: 6,
    size: [1200, 560],
  },
  festival: { cells: all('decor_'), columns: 6, size: [1200, 480] },
  tailor: {
    cells: [{ id: 'yijia' }, { id: 'penguan', turn: 50 }, { id: 'guntong', turn: 150 }],
    columns: 3,
    size: [720, 320],
  },
  wands: { cells: all('wand_'), columns: 6, size: [1200, 720] },
};

const ROOM = ['map07_fangjian', 'map07_wangzuo'];
/**
 * Each entry is a film and the moments, in seconds, at which it is shown. A film here fills one
 * strip.
 */
const changes: [Film, number[]][] = [
  [
    { rig: 'sxj_huanren01', clip: 'zjm_huanren01_zjm_huanren01', places: ROOM, lens: 65 },
    [0, 1.2, 2, 2.8, 3.5],
  ],
  [
    {
      rig: 'sxj_huanren02',
      clip: 'zjm_huanren02_come01',
      suit: 'star',
      places: ROOM,
      props: { wand_star: [0, 1.1, -1.669] },
      lens: 65,
    },
    [0.1, 0.9, 1.6, 2.2, 2.95],
  ],
  [
    {
      rig: 'sxj_huanren03',
      clip: 'zjm_huanren02_come02',
      suit: 'star',
      places: ROOM,
      lens: 65,
    },
    [0, 1.2, 2.3, 3.6, 4.95],
  ],
];
const shows: [Film, number[]][] = [
  [{ rig: 'sxj_ptjs', clip: 'ptjs_ptjs', places: ['map05'], lens: 42 }, [0, 1.3, 2.4, 3.5, 5.2]],
  [
    { rig: 'sxj_gjjs', clip: 'gjjs_gjjs', suit: 'sea', places: ['map05'], lens: 42 },
    [0, 1.3, 2.5, 3.5, 4.6],
  ],
  [{ rig: 'sxj_huayuan02', places: ['map02'], lens: 60 }, [0, 1.2, 2.8, 4.6, 6.95]],
];

/**
 * Shared by three of the dreams; two of them add `map_1001` to it.
 */
const ROAD_AND_SKY = ['levelLand', 'land_and_sky'];
const dreams: [Film, number[]][] = [
  [{ script: 'timeline_01', places: ['land_and_sky'] }, [0.3, 1.8, 3, 4.6, 6.6, 8.1, 9.4, 11]],
  [{ script: 'myxj_2_timeline', places: ROAD_AND_SKY }, [0.6, 1.7, 2.3, 3.4, 4.6, 6.6, 8.4, 9.9]],
  [
    { script: 'tanfei_timeline', places: [...ROAD_AND_SKY, 'map_1001'], end: 5 },
    [0.3, 0.9, 1.3, 1.7, 2.5, 3.3, 4.1, 4.9],
  ],
  [
    { script: 'tanbudong_timeline', places: [...ROAD_AND_SKY, 'map_1001'], end: 5 },
    [0.9, 1.3, 1.9, 2.7, 3.1, 3.9, 4.4, 5.1],
  ],
];

/**
 * Handed out in turn by moves(): the ninth clip wears `rose` again. Adding a suit changes what
 * later clips wear in the pictures.
 */
const SUITS = ['rose', 'star', 'candy', 'frost', 'moon', 'school', 'stage', 'petal'];
/** Eight moments of each clip. */
const moves = (clips: Clip[], fairy?: string): [Film, number[]][] =>
  clips.map(({ name, length }, i) => [
    { clip: name, fairy, suit: SUITS[i % SUITS.length] },
    Array.from({ length: 8 }, (_, k) => (length * (k + 0.5)) / 8),
  ]);

/**
 * `height` is that of one strip, not of the picture. For lessons and moods the moments are worked
 * out from the length of the clip: one of 4 seconds is shown at 0.25, 0.75 and so on to 3.75, the
 * middle of each eighth, so neither its very start nor its end is seen.
 */
const FILMS: Record<string, { films: [Film, number[]][]; height: number }> = {
  changes: { films: changes, height: 427 },
  shows: { films: shows, height: 427 },
  dreams: { films: dreams, height: 267 },
  lessons: { films: moves([...LESSONS, ...BALL_GAME, ...TAILOR, ...ROAD, SWAYING]), height: 210 },
  moods: { films: moves([...PURIFYING, SWAYING_IN_THE_AIR], 'fairy_violet'), height: 180 },
};

const out = new URL('../pictures/', import.meta.url).pathname;
mkdirSync(out, { recursive: true });
const only = process.argv.slice(2);
/**
 * Takes an entry of SHEETS or FILMS and looks at its key, so it can be handed to filter() as it
 * is. Names must match in full; a name from one table simply finds nothing in the other.
 */
const wanted = ([name]: [string, unknown]) => !only.length || only.includes(name);

await withBrowser(async (open) => {
  // One picture from start to finish: a page of the right size is opened, drawn on, photographed
  // and closed again. The screenshot waits for draw(), so a callback has to return its promise, as
  // both below do.
  const take = async (
    name: string,
    width: number,
    height: number,
    draw: (page: Page) => unknown,
  ) => {
    const page = await open('', width, height);
    await draw(page);
    await page.screenshot({ path: `${out}${name}.jpg`, quality: 74 });
    await page.close();
    console.log(`pictures/${name}.jpg`);
  };
  // Filtered before any page is opened, so a sheet that is not asked for costs nothing.
  for (const [name, { cells, columns, size }] of Object.entries(SHEETS).filter(wanted)) {
    // `size` is spread into width and height. Cells and columns travel as one tuple because
    // page.evaluate() passes a single argument; `as const` keeps their types apart.
    await take(name, ...size, (page) =>
      page.evaluate(([cells, columns]) => api.sheet(cells, columns), [cells, columns] as const),
    );
  }
  for (const [name, { films, height }] of Object.entries(FILMS).filter(wanted)) {
    // The page grows with the number of films: the three changes need 3 × 427 = 1281 pixels. A
    // clip added to LESSONS makes its picture taller without a change here.
    await take(name, 1200, height * films.length, (page) =>
      page.evaluate((films) => api.strips(films), films),
    );
  }
});
