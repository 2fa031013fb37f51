/** White signs for round buttons, on a 64 grid. White, so that a screen may tint them. */
import {
  curve,
  fill,
  heart,
  line,
  oval,
  poly,
  polar,
  range,
  rect,
  shadow,
  star,
  petal,
} from '../svg.ts';

const W = '#ffffff';
const s = (d: string, w = 8) => line(d, W, w);
const cut = (d: string, w = 5) => line(d, '#d98aa8', w);
/**
 * Returns a draw function, as SIGNS needs. The chevron points left, with its tip at 21,32, and
 * turns clockwise about the centre, so 90 points up and -90 points down.
 */
const arrow = (deg: number) => () =>
  `<g transform="rotate(${deg} 32 32)">${s('M38 15L21 32L38 49', 9.5)}</g>`;
const note =
  s('M25 46V18L47 13V40', 5.5) + fill(oval(18.5, 46, 8, 6.5), W) + fill(oval(40.5, 40, 8, 6.5), W);
const speaker = fill(poly('10,25 19,25 32,14 32,50 19,39 10,39', 4), W);
/**
 * The pink stroke is 10 wide and the white one over it 5.5, which leaves a rim of 2.25 on each
 * side. Without it the slash would melt into the white note below.
 */
const slash = line('M13 13L51 51', '#d94f80', 10) + s('M13 13L51 51', 5.5);
/**
 * Eight round teeth sit 45 degrees apart with their centres on the edge of the disc of radius 18,
 * so each sticks out by 6.2.
 */
const gear =
  fill(
    range(8)
      .map((i) => {
        const [x, y] = polar(32, 32, 18, i * 45);
        return `M0 0`.slice(0, 0) + oval(x, y, 6.2);
      })
      .join(''),
    W,
  ) + fill(oval(32, 32, 18), W);
/**
 * Paints a see-through pink patch and cuts nothing out, so it has to be added after the white
 * shape it marks.
 */
const hole = (d: string) => fill(d, '#c66f96', 0.8);

/**
 * Values are functions, so a sign is built when asked for. Parts joined later are painted on top,
 * and each key becomes a 'sign-' name in makeIcons.
 */
export const SIGNS: Record<string, () => string> = {
  back: arrow(0),
  next: arrow(180),
  up: arrow(90),
  down: arrow(-90),
  close: () => s('M18 18L46 46M46 18L18 46', 9.5),
  check: () => s('M14 33L27 46L50 20', 9.5),
  plus: () => s('M32 14V50M14 32H50', 9.5),
  minus: () => s('M14 32H50', 9.5),
  play: () => fill(poly('21,12 53,32 21,52', 7), W),
  // The bars cover x 17 to 28 and 36 to 47, which keeps the pair centred on 32 with a gap of 8.
  pause: () => fill(rect(17, 13, 11, 38, 4.5) + rect(36, 13, 11, 38, 4.5), W),
  skip: () =>
    fill(poly('12,14 32,32 12,50', 5) + poly('30,14 50,32 30,50', 5), W) + s('M53 17V47', 6),
  // The arc takes the long way round, anticlockwise from the upper right, and the arrowhead sits
  // over its starting end.
  replay: () => s('M48 22A19 19 0 1 0 51 35', 7) + fill(poly('54,9 53,29 36,22', 4), W),
  settings: () => gear + hole(oval(32, 32, 7.5)),
  sound: () => speaker + s('M40 24Q45 32 40 40M47 18Q55 32 47 46', 5),
  mute: () => speaker + s('M41 26L52 38M52 26L41 38', 5),
  music: () => note,
  // The slash must follow the note, or its pink rim would be hidden.
  noMusic: () => note + slash,
  help: () => s('M22 23C23 9 45 11 43 25C42 32 32 32 32 41', 7.5) + fill(oval(32, 52, 4.6), W),
  info: () => fill(oval(32, 15, 5.4), W) + s('M32 29V50', 9.5),
  home: () =>
    fill(poly('32,9 57,31 50,35 50,53 14,53 14,35 7,31', 4), W) + hole(rect(26.5, 37, 11, 17, 4)),
  menu: () => s('M14 19H50M14 32H50M14 45H50', 7.5),
  search: () => s('M41 41L52 52', 8.5) + s(oval(27, 27, 15), 7),
  // The shackle ends at y 30 and the body starts at 28, so the body, painted later, hides the open
  // ends.
  lock: () =>
    s('M22 30V22a10 10 0 0 1 20 0V30', 6.5) +
    fill(rect(13, 28, 38, 26, 8), W) +
    hole(oval(32, 39, 4)) +
    hole(rect(30, 39, 4, 8, 2)),
  edit: () => fill(poly('12,52 15,38 42,11 53,22 26,49', 3.5), W) + cut('M37 17L47 27', 3),
  // The dots come after the lines to cover their ends and the joint at 20,32.
  share: () =>
    s('M20 32L45 17M20 32L45 47', 5) +
    fill(oval(18, 32, 8.5) + oval(46, 16, 8.5) + oval(46, 48, 8.5), W),
  trash: () =>
    fill(
      poly('16,24 48,24 45,54 19,54', 5) + rect(11, 14, 42, 7.5, 3.5) + rect(25, 8, 14, 9, 3.5),
      W,
    ) + cut('M27 31V46M37 31V46', 3.5),
  // Order matters: white eye, pink iris, then a small white glint set up and to the left of the
  // centre.
  eye: () =>
    fill(curve('6,32 19,18 32,14 45,18 58,32 45,46 32,50 19,46'), W) +
    hole(oval(32, 32, 9.5)) +
    fill(oval(29, 28.5, 3.2), W),
  turn: () =>
    s('M12 30C14 20 50 20 52 30C53 38 40 41 32 41', 6.5) + fill(poly('34,31 34,51 20,41', 4), W),
  filter: () => fill(poly('9,13 55,13 38,34 38,49 26,55 26,34', 5), W),
  sort: () => s('M21 14V50M12 40L21 50L30 40M43 50V14M34 24L43 14L52 24', 6),
  star: () => fill(star(32, 34, 25, 5, 0.52, 6), W),
  heart: () => fill(heart(32, 34, 23), W),
  cart: () => s('M8 14H16L23 40H46L52 22H19', 6) + fill(oval(26, 51, 5) + oval(43, 51, 5), W),
  camera: () =>
    fill(rect(8, 19, 48, 33, 9) + rect(22, 12, 20, 12, 5), W) +
    hole(oval(32, 35, 9.5)) +
    fill(oval(32, 35, 4.6), W),
  video: () => fill(rect(7, 15, 50, 34, 10), W) + fill(poly('27,23 42,32 27,41', 3.5), '#8f6ff0'),
  undo: () => s('M16 24H38a12 12 0 0 1 0 25H24', 7) + fill(poly('24,10 24,38 7,24', 4), W),
  hanger: () =>
    s('M32 28V25C32 20 39 21 39 15C39 8 27 8 27 15M32 28L55 45Q57 51 50 51H14Q7 51 9 45Z', 5.5),
  download: () => s('M32 10V38M20 28L32 40L44 28M13 46V53H51V46', 7),
  // Petals start straight up at -90 and step by 72, so five close the circle. The pink middle goes
  // on last, over the point where they meet.
  flower: () =>
    fill(
      range(5)
        .map((i) => petal(32, 32, 24, 10, -90 + i * 72, 0))
        .join(''),
      W,
    ) + hole(oval(32, 32, 5.5)),
};
/**
 * The name must be a key of SIGNS, since a missing one gives undefined and the call throws. The
 * dark shadow goes round the finished sign, so white still shows on a pale button.
 */
export const signIcon = (name: string) => shadow(0, 1.6, 0.9, '#7a1f50', 0.36, SIGNS[name]());
