/** The later levels of the runner. The first of each road is part of the scenery. */
import { courses as firstLevels } from '../places/courses.ts';
import { NOON } from '../scenery/build/light.ts';
import { Place } from '../scenery/build/place.ts';
import type { V3 } from '../scenery/clay/math.ts';

/**
 * Stretches of road, read from their foot upwards.
 * r = a flower of her colour, e = of a wrong colour, s = the crown that makes a giant.
 */
const STRETCHES: Record<string, string> = {
  // Soft: there is always a way without a wrong flower.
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
  map_1002: 'stairs meadow throne snake~',
  map_1003: 'snake stairs~ throne~ meadow',
  map_1004: 'meadow alley snake throne',
  map_1005: 'alley~ throne stairs snake',
  map_1006: 'snake~ alley throne~ stairs~',
  map_1007: 'stairs alley~ slide throne',
  map_1008: 'alley slide~ throne~ snake',

  map_2002: 'slide stairs~ rainbow puddles',
  map_2003: 'fork slide~ rainbow~ ferry',
  map_2004: 'ferry~ puddles rainbow slide',
  map_2005: 'puddles~ fork~ slide rainbow',
  map_2006: 'ferry rainbow~ fork puddles',
  map_2007: 'fork zigzag rainbow ferry~',
  map_2008: 'puddles gates rainbow~ zigzag~',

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
export function linesOf(stretch: string): string[][] {
  const lines = STRETCHES[stretch.replace('~', '')].trim().split('\n').reverse();
  const marks = lines.map((line) => line.trim().split(' '));
  return stretch.endsWith('~') ? marks.map((line) => line.reverse()) : marks;
}

async function course(id: string): Promise<Place> {
  // Every road has the same crown and the same arch at its end.
  const [crown, arch] = await landmarks();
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
        const mesh = mark === 's' ? crown.copy().move(...at) : undefined;
        return [{ name: `Cube_${KINDS[mark]}_${row}_${lane}`, at, mesh }];
      }),
    );
    place.named(`group_${k + 1}`, { children });
    z -= lines.length * STEP;
  });
  const end: V3 = [0, 0, z - 3];
  place.named('End', { mesh: arch.copy().move(...end), at: end });
  return place;
}

/** The crown and the arch of the first level, moved to the middle. */
async function landmarks() {
  const things = (await firstLevels.map_1001())['things'];
  const all = things.flatMap((thing) => [thing, ...(thing.children ?? [])]);
  return ['Cube_special', 'End'].map((name) => {
    const { mesh, at } = all.find((thing) => thing.name.startsWith(name))!;
    return mesh!.copy().move(-at![0], -at![1], -at![2]);
  });
}

export const courses = Object.fromEntries(Object.keys(LEVELS).map((id) => [id, () => course(id)]));
