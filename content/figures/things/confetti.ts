/** A handful of paper and petals, thrown from 0, 0. */
import { deep } from '../../art/kit/color.ts';
import { curve, dice, fill, heart, petal, puff, range, rect, star } from '../../art/kit/svg.ts';
import type { FigureSource } from '../source.ts';

/**
 * The numbers name the bones, slots and clip lines alike, so all three must be built from this
 * list.
 */
const PIECES = range(22);
const KINDS = ['pink', 'gold', 'mint', 'lilac', 'sky', 'petal', 'star', 'heart'];
const flat = { edge: 1.3, k: 0.4 };

/**
 * The keys have to match `KINDS`, whose words are written into the clip as picture names.
 */
const draw = () => ({
  pink: puff(rect(-5, -8, 10, 16, 2), '#ff86ad', flat),
  gold: puff(curve('-9,-3 -3,-6 3,-2 9,-5 9,2 3,5 -3,2 -9,4'), '#ffcf58', flat),
  mint: puff(rect(-6, -6, 12, 12, 2), '#5fd9b5', flat),
  lilac: puff(rect(-4, -9, 8, 18, 2), '#a48afa', flat),
  sky: puff(curve('-9,-3 -3,-6 3,-2 9,-5 9,2 3,5 -3,2 -9,4'), '#7fc8ff', flat),
  petal:
    puff(petal(-10, 0, 20, 7, 0), '#ffb4cb', flat) +
    fill(petal(-9, 0, 10, 2, 0), deep('#ffb4cb', 0.2), 0.4),
  star: puff(star(0, 0, 10, 5, 0.55, 3.4), '#ffd054', flat),
  heart: puff(heart(0, 0, 8.6), '#ff6f9a', flat),
});

/** Up in a fan, then down in curves like falling leaves, turning over on the way. */
function flight(piece: number) {
  const random = dice(piece * 77 + 5);
  // Spreads the pieces evenly from -1 on the far left to 1 on the far right: piece 7 of 0 to 21
  // gets -1/3.
  const side = (piece / (PIECES.length - 1)) * 2 - 1;
  const x = side * random(110, 170);
  // Negative is up. The square lowers the sides to 65 per cent, so a throw of 200 reaches 130 at
  // the edge, which rounds off the fan.
  const y = -random(150, 270) * (1 - side * side * 0.35);
  const start = random(0, 0.12);
  // Even pieces sway to the left first and odd ones to the right, so neighbours don't drift
  // together.
  const sway = random(14, 30) * (piece % 2 ? 1 : -1);
  // Time, x, y and size. Times must rise: the last is at most 0.12 + 1.7 = 1.82, which stays ahead
  // of the closing key at 2.
  const keys: [number, number, number, number][] = [
    [start, 0, 0, 0],
    [start + 0.16, x * 0.55, y * 0.72, 1.4],
    [start + 0.42, x * 0.9, y, 1.4],
    [start + 0.85, x + sway, y + 50, 1.4],
    [start + 1.3, x * 1.06 - sway, y + 125, 1.3],
    [start + 1.7, x * 1.1 + sway * 0.6, y + 190, 0],
  ];
  const path = keys.map(
    ([time, px, py, size]) =>
      `${time.toFixed(2)} p${piece} x${px.toFixed()} y${py.toFixed()} s${size}`,
  );
  // Rounded before it is doubled, so the way back takes just as long as the way out as written.
  const flip = random(0.24, 0.5).toFixed(2);
  // The flight moves bone `p` and the turning moves its child `t`, so the two rhythms don't
  // disturb each other. Passing to sx-1 squeezes the piece flat and opens it mirrored, which looks
  // like turning over.
  return `0 p${piece} s0, p${piece} ${KINDS[piece % KINDS.length]} | ${path.join(' | ')} |
    2 p${piece} s0 x${(x * 1.1).toFixed()} y${(y + 200).toFixed()}
    0 t${piece} r0 | ${flip} t${piece} r${random(60, 140).toFixed()} sx-1 |
    ${(Number(flip) * 2).toFixed(2)} t${piece} r0`;
}

export const confetti: FigureSource = {
  bones: PIECES.map((i) => `p${i} - 0 0\nt${i} p${i} 0 0`).join('\n'),
  slots: PIECES.map((i) => `p${i} t${i}`).join('\n'),
  clips: { idle: PIECES.map(flight).join('\n') },
  draw,
};
