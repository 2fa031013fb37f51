/** The whole icon set by name. Add a drawing to one of the lists and it is in the atlas, the contact sheet and the types. */
import { picture, shadow, type Picture } from '../svg.ts';
import { SHADOW } from '../tokens.ts';
import { CLOTHES } from './clothes.ts';
import { FLOWER_KINDS, flowerIcon, plant, seedIcon } from './flowers.ts';
import { signIcon, SIGNS } from './signs.ts';
import { THINGS } from './things.ts';

/** The same cuts in other cloth: [cut, main colour, trim]. */
const DYED: Record<string, [string, string, string]> = {
  'gown-rose': ['gown', '#ff8fb5', '#ffd970'],
  'gown-mint': ['gown', '#74d6c0', '#fff2b8'],
  'dress-peach': ['dress', '#ffab8a', '#8fd0ff'],
  'dress-mint': ['dress', '#8fdec4', '#ffb04f'],
  'dress-sky': ['dress', '#8fc8ff', '#ff86ad'],
  'coat-lilac': ['coat', '#b9a0ff', '#fff6f0'],
  'skirt-lilac': ['skirt', '#b9a0ff', '#ffcf5c'],
  'skirt-mint': ['skirt', '#8fdec4', '#ff86ad'],
  'top-peach': ['top', '#ffb89a', '#a48afa'],
  'shoe-sky': ['shoe', '#84c4ff', '#ff86ad'],
  'bag-lilac': ['bag', '#b9a0ff', '#ffd054'],
};

/**
 * Shrinks a 128 drawing to 120 and moves it by 4 and 3, so it fills x 4 to 124 and y 3 to 123. The
 * margin, widest at the bottom, leaves the shadow room inside the picture.
 */
export const object = (draw: () => string) =>
  picture(128, 128, () =>
    shadow(
      0,
      3,
      2.5,
      SHADOW.color,
      0.28,
      `<g transform="translate(4 3) scale(.9375)">${draw()}</g>`,
    ),
  );

export function makeIcons(): Record<string, Picture> {
  const out: Record<string, Picture> = {};
  // CLOTHES is spread last, so it wins when a name is in both lists. Each draw is called with no
  // arguments here.
  for (const [name, draw] of Object.entries({ ...THINGS, ...CLOTHES }))
    out[`icon-${name}`] = object(draw);
  // The cut must be a key of CLOTHES: 'gown-rose' calls CLOTHES.gown('#ff8fb5', '#ffd970') and is
  // stored as 'icon-gown-rose'.
  for (const [name, [cut, c, trim]] of Object.entries(DYED))
    out[`icon-${name}`] = object(() => CLOTHES[cut](c, trim));
  for (const kind of FLOWER_KINDS) {
    out[`flower-${kind}`] = object(() => flowerIcon(kind));
    out[`seed-${kind}`] = object(() => seedIcon(kind));
  }
  // With no kind passed, this is the one seed picture that belongs to no flower.
  out['seed-any'] = object(() => seedIcon());
  // Signs skip object() because they are drawn on a 64 grid and signIcon adds their shadow itself.
  for (const name of Object.keys(SIGNS))
    out[`sign-${name}`] = picture(64, 64, () => signIcon(name));
  return out;
}

/**
 * Stages 0 and 1 are drawn once, from the rose, and carry no kind in their key; stages 2 and 3 get
 * a picture for each kind.
 */
export function makePlants(): Record<string, Picture> {
  const out: Record<string, Picture> = {
    'plant-sown': picture(150, 160, () => plant('rose', 0)),
    'plant-sprout': picture(150, 160, () => plant('rose', 1)),
  };
  for (const kind of FLOWER_KINDS) {
    out[`plant-${kind}-bud`] = picture(150, 160, () => plant(kind, 2));
    out[`plant-${kind}`] = picture(150, 160, () => plant(kind, 3));
  }
  return out;
}
