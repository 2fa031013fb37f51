/** Everything a screen is built from, except icons and scenery. Each part knows which of its borders must not stretch. */
import { mix } from './color.ts';
import { fill, heart, line, linear, oval, petal, picture, puff, rect, shine } from './svg.ts';
import { DAY, NIGHT, RADIUS, TONE, type Tone } from './tokens.ts';
import { type Part, sliced, lift } from './parts/part.ts';
import { BUTTON, type ButtonSize, button, roundButton, cta } from './parts/buttons.ts';
import { dialog, panel, inset, bubble, bubbleTail, slip, plate } from './parts/papers.ts';
import { ribbon, tab, sideTab, tag, topper } from './parts/ribbons.ts';
import { track, barFill, box, flip, input } from './parts/controls.ts';
import { tile, tilePlain, tileOn, day, row } from './parts/tiles.ts';
import { nav, currency, toast } from './parts/bars.ts';
import { glow, raysOf, glintPart, disc, avatarRing } from './parts/lights.ts';

/**
 * Gathers the pictures of the kit under the ids by which they are looked up once packed.
 * Everything goes into one object, so an id written twice keeps the later part without any error.
 * A new id must therefore differ from the composed ones too, such as 'btn-rose-l' or
 * 'dialog-night'.
 */
export function makeParts(): Record<string, Part> {
  const out: Record<string, Part> = {};
  // Object.keys is typed as plain strings, so the casts here and below give the tones and sizes
  // their own types back. A tone added to TONE gets its buttons and its round button from this
  // loop without a further line here.
  for (const tone of Object.keys(TONE) as Tone[]) {
    for (const size of Object.keys(BUTTON) as ButtonSize[]) {
      out[`btn-${tone}-${size}`] = button(tone, size);
      // The pressed look has the id of the button at rest with '-down' behind it. Mist gets none,
      // so code that swaps pictures on a press must not ask for 'btn-mist-l-down'.
      if (tone !== 'mist') out[`btn-${tone}-${size}-down`] = button(tone, size, true);
    }
    if (tone !== 'mist') out[`round-${tone}`] = roundButton(tone);
  }
  // Day parts have the bare id and night parts end in '-night', as 'card' and 'card-night'. The
  // themes are told apart by identity (t === DAY), here and inside the parts, so a copy of DAY
  // would be painted with the night values. Card and glass differ in the paint they hand to
  // panel(): glass is faded to 0.82 and, having no lift, casts no shadow.
  for (const [suffix, t] of [
    ['', DAY],
    ['-night', NIGHT],
  ] as const)
    Object.assign(out, {
      ['dialog' + suffix]: dialog(t),
      ['inset' + suffix]: inset(t),
      ['nav' + suffix]: nav(t),
      ['currency' + suffix]: currency(t),
      ['bubble' + suffix]: bubble(t),
      ['bubble-tail' + suffix]: bubbleTail(t),
      ['slip' + suffix]: slip(t),
      ['card' + suffix]: panel(
        (t) => ({
          top: mix(t.paper, '#ffffff', t === DAY ? 1 : 0.08),
          low: t.paper,
          rim: mix(t.line, '#ffffff', t === DAY ? 0.35 : 0),
          r: RADIUS.l,
          lift: 'low',
        }),
        t,
      ),
      ['glass' + suffix]: panel(
        (t) => ({
          top: t.glass,
          low: mix(t.glass, t.blush, 0.5),
          rim: t === DAY ? '#ffffff' : t.line,
          r: RADIUS.l,
          alpha: 0.82,
        }),
        t,
      ),
    });
  // These exist once, with no night version; the coloured dialogs lie on day paper whatever their
  // frame. Object.assign fills the same object and returns it, so the loops above must have run
  // into `out` before. For 'badge-count' the borders 17 and 17 leave 6 of its 40 pixels to stretch
  // for longer numbers, while its round ends, which reach from 3 to 16, stay whole. 'toast' has
  // its stars at 24 and 176; 'toast-long' gets an empty list and so has none.
  return Object.assign(out, {
    'round-white': roundButton('white'),
    'ribbon-rose': ribbon('#ff7fa3'),
    'ribbon-lilac': ribbon('#ab92fb'),
    'ribbon-honey': ribbon('#ffbe3f'),
    'ribbon-mint': ribbon('#4fd2b0'),
    'tab-on': tab(true),
    'tab-off': tab(false),
    'side-on': sideTab(true),
    'side-off': sideTab(false),
    'tag-rose': tag(TONE.rose.base),
    'tag-honey': tag(TONE.honey.base),
    'tag-mint': tag(TONE.mint.base),
    'tag-lilac': tag(TONE.lilac.base),
    'badge-dot': picture(
      30,
      30,
      () =>
        lift(
          'low',
          fill(oval(15, 14, 11.5), '#ffffff') +
            fill(oval(15, 14, 9), linear(['#ff8a8a', '#f0304f'])),
        ) + shine(12, 10.5, 3, 1.8),
    ),
    'badge-count': sliced(
      picture(40, 34, () =>
        lift(
          'low',
          fill(rect(3, 2, 34, 26, 13), '#ffffff') +
            fill(rect(5.6, 4.6, 28.8, 20.8, 10.4), linear(['#ff8a8a', '#f0304f'])),
        ),
      ),
      17,
      16,
      17,
      17,
    ),
    track: track(),
    'fill-rose': barFill('#ff7fa3'),
    'fill-honey': barFill('#ffc23d'),
    'fill-mint': barFill('#4fd6b2'),
    'fill-sky': barFill('#6fbcff'),
    knob: picture(
      48,
      50,
      () =>
        lift(
          'low',
          line(oval(24, 22, 17), TONE.rose.edge, 4) +
            fill(oval(24, 22, 17), linear(['#ffffff', '#ffe6ec'])),
        ) + puff(heart(24, 23, 8.5), '#ff7fa3', { k: 0.5, edge: 1.2 }),
    ),
    'check-on': box(true),
    'check-off': box(false),
    'switch-on': flip(true),
    'switch-off': flip(false),
    input: input(),
    'tile-1': tile(1),
    'tile-2': tile(2),
    'tile-3': tile(3),
    'tile-4': tile(4),
    'tile-5': tile(5),
    'tile-plain': tilePlain(),
    'tile-on': tileOn(),
    'day-todo': day('todo'),
    'day-today': day('today'),
    'day-done': day('done'),
    'day-wide': day('todo', true),
    'day-wide-today': day('today', true),
    'row-1': row('#ffe7a6', '#eda93a'),
    'row-2': row('#dfe4fb', '#a9b3e0'),
    'row-3': row('#ffdcc4', '#e8a27c'),
    row: row('#fff0f2', '#f3bccb'),
    'row-me': row('#d9f7ea', '#62cdaa'),
    disc: disc(),
    bed: picture(40, 40, () => fill(oval(20, 20, 18), linear(['#ffffff', '#fff1ee']))),
    plate: plate(),
    'avatar-ring': avatarRing(),
    cta: cta(),
    topper: topper(),
    glint: glintPart(),
    'dialog-lilac': dialog(DAY, '#b7a0fb'),
    'dialog-mint': dialog(DAY, '#74d9bc'),
    'dialog-honey': dialog(DAY, '#ffca66'),
    petal: picture(32, 32, () =>
      fill(petal(4, 16, 25, 8, 0, 0.2), linear(['#ffffff', '#ffe3ea'], 0)),
    ),
    toast: toast([24, 176]),
    'toast-long': toast([]),
    glow: glow('#ffffff'),
    'glow-gold': glow('#ffe28a'),
    'glow-pink': glow('#ff8fc4'),
    rays: raysOf(),
  });
}
