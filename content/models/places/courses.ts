/** The levels of the runner, drawn as they are run. */
import { NOON } from '../scenery/build/light.ts';
import { Place } from '../scenery/build/place.ts';
import type { V3 } from '../scenery/clay/math.ts';
import { crown, finish } from '../scenery/words/road.ts';

/**
 * Stretches of road, read from their foot upwards.
 * r = a flower of her colour, e = of a wrong colour, s = the crown that makes a giant.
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

  // Slippery: whoever collects everything collects mistakes.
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

/** A stretch with a ~ is run in a mirror. */
const LEVELS: Record<string, string> = {
  map_1001: 'hello hop wink crown',
  map_1002: 'stairs meadow throne snake~',
  map_1003: 'snake stairs~ throne~ meadow',
  map_1004: 'meadow alley snake throne',
  map_1005: 'alley~ throne stairs snake',
  map_1006: 'snake~ alley throne~ stairs~',
  map_1007: 'stairs alley~ slide throne',
  map_1008: 'alley slide~ throne~ snake',

  map_2001: 'splash slip mist ice',
  map_2002: 'slide stairs~ rainbow puddles',
  map_2003: 'fork slide~ rainbow~ ferry',
  map_2004: 'ferry~ puddles rainbow slide',
  map_2005: 'puddles~ fork~ slide rainbow',
  map_2006: 'ferry rainbow~ fork puddles',
  map_2007: 'fork zigzag rainbow ferry~',
  map_2008: 'puddles gates rainbow~ zigzag~',

  map_3001: 'thorns maze claws storm',
  map_3002: 'gates slide summit zigzag~',
  map_3003: 'zigzag fork summit~ gates~',
  map_3004: 'trap gates summit ferry~',
  map_3005: 'canyon trap~ summit~ zigzag',
  map_3006: 'gates~ canyon summit trap',
  map_3007: 'zigzag canyon~ summit trap',
  map_3008: 'canyon zigzag~ summit~ trap~',
};

const KINDS: Record<string, string> = { r: 'right', e: 'error', s: 'special' };
/** Metres between two lines. */
const STEP = 3.2;

/** The flowers of a stretch, line by line as she comes to them. */
function linesOf(stretch: string): string[][] {
  const lines = STRETCHES[stretch.replace('~', '')].trim().split('\n').reverse();
  const marks = lines.map((line) => line.trim().split(' '));
  return stretch.endsWith('~') ? marks.map((line) => line.reverse()) : marks;
}

function course(id: string): Place {
  const place = new Place(id, {
    weather: { ...NOON, haze: ['#eef1ff', 200, 60] },
    eyes: [
      [0, 4.6, -80],
      [0, 1.5, -82],
    ],
  });
  let z = -6;
  LEVELS[id].split(' ').forEach((stretch, k) => {
    const lines = linesOf(stretch);
    const children = lines.flatMap((marks, row) =>
      marks.flatMap((mark, lane) => {
        if (mark === '.') return [];
        const at: V3 = [lane - 1.5, 0, z - row * STEP];
        const mesh = mark === 's' ? crown().move(...at) : undefined;
        return [{ name: `Cube_${KINDS[mark]}_${row}_${lane}`, at, mesh }];
      }),
    );
    place.named(`group_${k + 1}`, { children });
    z -= lines.length * STEP;
  });
  const end: V3 = [0, 0, z - 3];
  place.named('End', { mesh: finish().move(...end), at: end });
  return place;
}

export const courses = Object.fromEntries(
  Object.keys(LEVELS).map((id) => [id, async () => course(id)]),
);
