/** Tiles and rows of lists. */
import { deep, lit, type Color } from '../color.ts';
import {
  clip,
  fill,
  glint,
  line,
  linear,
  moved,
  oval,
  pearl,
  picture,
  poly,
  polar,
  radial,
  range,
  rect,
} from '../svg.ts';
import { QUALITY, RADIUS, TONE } from '../tokens.ts';
import { type Part, sliced, lift } from './part.ts';

/** Item tile with its quality frame; the more stars, the more ornament. */
export function tile(q: 1 | 2 | 3 | 4 | 5): Part {
  // Quality counts from 1 and the table from 0.
  const c = QUALITY[q - 1],
    w = 128,
    out = rect(6, 5, 116, 116, RADIUS.l),
    inn = rect(12, 11, 104, 104, RADIUS.l - 6);
  // Qualities 1 and 2 are plain, as their rays are drawn with opacity 0. From 3 on the rays show;
  // 3 and 4 have glints in the upper corners, 4 and 5 pearls in the lower ones, and 5 has pearls
  // above in place of the glints. The rays are 90 long, more than the 76 or so to the farthest
  // corner, so they fill the frame and the clip trims them.
  return picture(
    w,
    130,
    () =>
      lift(
        'low',
        line(out, deep(c, 0.36), 3.6) + fill(out, linear([lit(c, 0.5), c, deep(c, 0.06)], 60)),
      ) +
      line(rect(7.8, 6.8, 112.4, 112.4, RADIUS.l - 2), '#fff', 1.8, 0.85) +
      fill(inn, radial(['#ffffff', lit(c, 0.86), lit(c, 0.62)], 0.5, 0.42, 0.75)) +
      line(inn, deep(c, 0.12), 1.8, 0.8) +
      clip(
        inn,
        range(12)
          .map((i) =>
            fill(
              poly([[64, 60], polar(64, 60, 90, i * 30), polar(64, 60, 90, i * 30 + 13)], 0),
              '#ffffff',
              q > 2 ? 0.5 : 0,
            ),
          )
          .join(''),
      ) +
      (q === 3 || q === 4
        ? [
            [14, 13],
            [114, 13],
          ]
            .map(([x, y]) => fill(glint(x, y, 10, 0.22), '#fff'))
            .join('')
        : '') +
      (q >= 4
        ? [
            [13, 114],
            [115, 114],
          ]
            .map(([x, y]) => pearl(x, y, 5.5))
            .join('')
        : '') +
      (q === 5 ? pearl(13, 13, 5.5) + pearl(115, 13, 5.5) : ''),
  );
}

/**
 * Same size and outline as tile(), so one can take the place of the other without a shift.
 */
export const tilePlain = (): Part =>
  picture(128, 130, () => {
    const d = rect(6, 5, 116, 116, RADIUS.l);
    return (
      line(d, '#f3bccb', 3) +
      fill(d, linear(['#fff6f6', '#ffe9ee'])) +
      line(rect(8, 7, 112, 112, RADIUS.l - 2), '#fff', 2)
    );
  });

/**
 * A frame without a filling, to be laid over a tile. It is 12 larger both ways and its outline
 * sits 2 above the middle like that of the tile, so centred on each other they leave an even 3
 * around.
 */
export const tileOn = (): Part =>
  picture(140, 142, () => {
    const d = rect(9, 8, 122, 122, RADIUS.l + 3);
    return (
      line(d, '#ffffff', 9) +
      line(d, '#ff5f8f', 5) +
      moved(
        104,
        98,
        lift(
          'low',
          line(oval(17, 17, 15), TONE.rose.edge, 3.6) +
            fill(oval(17, 17, 15), linear(['#ff9bb6', '#ff6b95'])),
        ) + line('M10 17.5L15 22.5L24 12', '#fff', 4.6),
      )
    );
  });

/**
 * Without a slice, since stretching would turn the scallops into ovals; the wide day is drawn as
 * its own picture instead.
 */
export function day(state: 'todo' | 'today' | 'done', wide = false): Part {
  const w = wide ? 240 : 116,
    h = 138,
    c = { todo: '#ffdbe4', today: '#ffcf5c', done: '#e6d9ea' }[state],
    d = rect(7, 6, w - 14, h - 18, RADIUS.l);
  // The scallops stand 13 apart with a radius of 6.8, a little over half, so they overlap and
  // leave no gaps. Rounding the count up covers the right edge: 116 / 13 gives 9, the last one
  // centred at 110.5. Today also gets a higher lift and an orange frame outside the card.
  return picture(
    w,
    h,
    () =>
      lift(
        state === 'today' ? 'mid' : 'low',
        line(d, deep(c, 0.3), 3.4) + fill(d, linear(['#ffffff', lit(c, 0.62)])),
      ) +
      clip(
        d,
        fill(rect(0, 0, w, 36), linear([lit(c, 0.2), c])) +
          fill(
            range(Math.ceil(w / 13))
              .map((i) => oval(6.5 + i * 13, 36, 6.8))
              .join(''),
            c,
          ),
      ) +
      line(rect(9.2, 8.2, w - 18.4, h - 22.4, RADIUS.l - 2), '#fff', 2.2, 0.9) +
      (state === 'today'
        ? line(rect(3.5, 2.5, w - 7, h - 11, RADIUS.l + 3), '#ff8a4c', 3, 0.9)
        : ''),
  );
}

export function row(c: Color, edge: Color): Part {
  const d = rect(6, 5, 188, 76, RADIUS.l);
  // The frame ends at 81 of 92 to leave room for the shadow, hence the larger lower border. 120 by
  // 8 pixels are left to stretch.
  return sliced(
    picture(
      200,
      92,
      () =>
        lift('low', line(d, edge, 3) + fill(d, linear(['#ffffff', c], 90))) +
        line(rect(8.2, 7.2, 183.6, 71.6, RADIUS.l - 2.2), '#fff', 2.2, 0.95),
    ),
    40,
    40,
    40,
    44,
  );
}
