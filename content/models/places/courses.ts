/** The levels of the runner, drawn as they are run. */
import { NOON } from '../scenery/build/light.ts';
import { Place } from '../scenery/build/place.ts';
import type { V3 } from '../doll/base/math.ts';
import type { Mesh } from '../scenery/clay/mesh.ts';
import { rainbowFlower } from '../scenery/words/dreamFlowers.ts';
import { finish } from '../scenery/words/road.ts';
import { beside } from '../scenery/words/roadside.ts';

/**
 * Stretches of road, read from their foot upwards.
 * r = a flower of her colour, e = of a wrong colour, s = the one of all colours that makes a giant.
 */
const STRETCHES: Record<string, string> = {
  // Soft: there is always a way without a wrong flower.
  hello: `
    . r . .
    r . . e
    . . r .
    r . e .
    . r . .
    . . r .`,
  hop: `
    . . r .
    . r . .
    r . e .
    . . . r
    r . . e
    . r . .`,
  wink: `
    e . . r
    . . r e
    . e . r
    e r . .
    . . r .
    r . . .`,
  crown: `
    r . e .
    . e r .
    . s . .
    . . r e
    e . r .
    . . . r`,
  stairs: `
    . . . r
    . . r .
    . r . e
    r . e .
    . r . .
    . . r .`,
  snake: `
    . . r .
    . . . r
    e . r .
    . r . e
    r . . .
    . r . e`,
  alley: `
    e . r .
    . . r e
    e . r .
    . r . e
    . r . .
    e r . .`,
  meadow: `
    r . . r
    . . . .
    . r r .
    . . . e
    r . r .
    . . . e`,
  throne: `
    . r . .
    . r . e
    . s . e
    r . e .
    . r . .
    . . r .`,

  // Slippery: a player who collects everything collects mistakes.
  splash: `
    r . e .
    . r . e
    . e r .
    e . . r
    . r e .
    r . . .`,
  slip: `
    . e r .
    r . . e
    e r . .
    . . r e
    . r . e
    . . r .`,
  mist: `
    e . r e
    . e . r
    r . e .
    e r . .
    . . r e
    . r . .`,
  ice: `
    . r e .
    e r . .
    . s . e
    r . e .
    . e . r
    r . . .`,
  slide: `
    e . . r
    e . r .
    . r e .
    r e . .
    . r . e
    e . r .`,
  fork: `
    r . e r
    r e . r
    . e . r
    r . e .
    . r e .
    . r . e`,
  ferry: `
    . e r .
    e . . r
    . e r .
    r . e .
    . r . e
    r . e .`,
  puddles: `
    r e . r
    . . e r
    e . r .
    e r . .
    r . e e
    . r . e`,
  rainbow: `
    . e r .
    . e r .
    e s . e
    r . e .
    . r e .
    e . r .`,

  // Wild: one lane is right, and often only one.
  thorns: `
    e r . e
    . e r .
    r e . e
    e . e r
    . r e .
    . . r .`,
  maze: `
    . e r e
    r . e .
    e . e r
    . r e .
    e . r e
    . r . .`,
  claws: `
    r e . e
    e . r .
    . e r e
    r . e .
    e r . e
    . . r .`,
  storm: `
    e . r e
    . r e .
    e s . e
    . e r .
    r e . e
    . r . .`,
  gates: `
    e e r e
    . . r .
    e r e e
    . r . .
    r e e .
    . r . e`,
  zigzag: `
    e . e r
    . e r e
    e r e .
    r e . e
    e r e .
    . e r e`,
  trap: `
    e r r e
    . r e .
    r e . e
    r . e r
    e r . e
    . e r .`,
  canyon: `
    e e . r
    e . e r
    . e r e
    e . r e
    e r e .
    e r . e`,
  summit: `
    e . r e
    . e r .
    e e s e
    . r e .
    r e . e
    e r e .`,
};

/** A stretch with a ~ is run in a mirror. The second one has the flower that makes a giant. */
const LEVELS: Record<string, string> = {
  map_1001: 'hello crown hop wink',
  map_1002: 'stairs throne meadow snake~',
  map_1003: 'snake throne~ stairs~ meadow',
  map_1004: 'meadow throne alley snake',
  map_1005: 'alley~ throne stairs snake',
  map_1006: 'snake~ throne~ alley stairs~',
  map_1007: 'stairs throne alley~ slide',
  map_1008: 'alley throne~ slide~ snake',

  map_2001: 'splash ice slip mist',
  map_2002: 'slide rainbow stairs~ puddles',
  map_2003: 'fork rainbow~ slide~ ferry',
  map_2004: 'ferry~ rainbow puddles slide',
  map_2005: 'puddles~ rainbow fork~ slide',
  map_2006: 'ferry rainbow~ fork puddles',
  map_2007: 'fork rainbow zigzag ferry~',
  map_2008: 'puddles rainbow~ gates zigzag~',

  map_3001: 'thorns storm maze claws',
  map_3002: 'gates summit slide zigzag~',
  map_3003: 'zigzag summit~ fork gates~',
  map_3004: 'trap summit gates ferry~',
  map_3005: 'canyon summit~ trap~ zigzag',
  map_3006: 'gates~ summit canyon trap',
  map_3007: 'zigzag summit canyon~ trap',
  map_3008: 'canyon summit~ zigzag~ trap~',
};

const KINDS: Record<string, string> = { r: 'right', e: 'error', s: 'special' };
/** Metres between two lines. */
const STEP = 3.2;
/** Flowers of the right colour beside the start show the player which to pick. They are out of reach. */
const GREETING: V3[] = [-2.8, 2.8].flatMap((x) => [-1, -2.5, -4].map((z): V3 => [x, 0, z]));
/** One line in so many has no flower of that colour, or heroines would be fully grown long before the end. */
const PAUSES: Record<string, number> = { soft: 2, others: 4 };
/** Where cameras look from, on the whole way. */
const EYES = [-80, -66, -47, -28, -8].flatMap((z): V3[] => [
  [0, 4.6, z],
  [0, 1.5, z - 2],
]);

/** The flowers of a stretch, line by line as she comes to them. */
function linesOf(stretch: string): string[][] {
  const lines = STRETCHES[stretch.replace('~', '')].trim().split('\n').reverse();
  const marks = lines.map((line) => line.trim().split(' '));
  return stretch.endsWith('~') ? marks.map((line) => line.reverse()) : marks;
}

function course(id: string): Place {
  const place = new Place(id, {
    weather: { ...NOON, haze: ['#eef1ff', 200, 60] },
    eyes: EYES,
  });
  const pause = id.startsWith('map_1') ? PAUSES.soft : PAUSES.others;
  let z = -6;
  let line = 0;
  LEVELS[id].split(' ').forEach((stretch, k) => {
    const lines = linesOf(stretch);
    const children: { name: string; at: V3; mesh?: Mesh; open?: boolean }[] = lines.flatMap(
      (marks, row) => {
        const isPause = line++ % pause === pause - 1;
        return marks.flatMap((mark, lane) => {
          if (mark === '.' || (mark === 'r' && isPause)) return [];
          const at: V3 = [lane - 1.5, 0, z - row * STEP];
          const mesh = mark === 's' ? rainbowFlower().move(...at) : undefined;
          return [{ name: `Cube_${KINDS[mark]}_${row}_${lane}`, at, mesh, open: true }];
        });
      },
    );
    if (k === 0) GREETING.forEach((at, i) => children.push({ name: `Cube_right_start_${i}`, at }));
    place.named(`group_${k + 1}`, { children });
    z -= lines.length * STEP;
  });
  const end: V3 = [0, 0, z - 3];
  place.named('End', { mesh: finish().move(...end), at: end });
  place.put(...beside(id, end[2]));
  return place;
}

export const courses = Object.fromEntries(
  Object.keys(LEVELS).map((id) => [id, async () => course(id)]),
);
