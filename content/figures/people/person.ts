/** A person is a recipe: hair, clothes, colours and a temper. */
import { lit, type Color } from '../../art/kit/color.ts';
import {
  drawArm,
  drawHand,
  drawHips,
  drawLeg,
  drawShoe,
  OUTFITS,
  type OutfitStyle,
} from './clothes.ts';
import { drawBrow, drawCheeks, drawEyes, drawGlasses, drawHead, drawMouths } from './face.ts';
import { HAIR, type HairStyle } from './hair.ts';
import { WEAR, type Wear } from './wear.ts';

export interface Person {
  hair: [HairStyle, Color];
  skin: Color;
  eyes: Color;
  outfit: [OutfitStyle, Color, Color];
  shoes: Color;
  girl?: boolean;
  wear?: [Wear, Color];
  freckles?: boolean;
  plaster?: boolean;
  glasses?: Color;
  beard?: Color;
  /** How far this person swings, and how quickly: 1 is average. */
  temper: { swing: number; tempo: number };
  /** What this person does now and then while nothing happens: one more line of `idle`. */
  habit?: string;
}

/** Draws all pictures of a figure, each around its joint. */
export function drawPerson(person: Person): Record<string, string> {
  const { skin } = person;
  const [style, color] = person.hair;
  const hair = HAIR[style](color);
  const [outfit, cloth, trim] = person.outfit;
  const { trunk, skirt, sleeve, trousers } = OUTFITS[outfit](cloth, trim);
  return {
    ...(hair.mane && { mane: hair.mane }),
    ...(hair.tail && { tailL: hair.tail }),
    ...(hair.tail && style === 'tails' && { tailR: hair.tail }),
    cap: hair.cap,
    arm: drawArm(sleeve, skin),
    hand: drawHand(skin),
    leg: drawLeg(skin, trousers),
    shoe: drawShoe(person.shoes),
    hips: drawHips(trousers?.[0] ?? lit(cloth, 0.6)),
    ...(skirt && { skirt }),
    trunk,
    head: drawHead(skin),
    cheeks: drawCheeks(skin, person),
    ...drawEyes(person.eyes, !!person.girl),
    ...drawMouths(),
    ...(person.glasses && { glasses: drawGlasses(person.glasses) }),
    fringe: hair.fringe + (person.wear ? WEAR[person.wear[0]](person.wear[1]) : ''),
    brow: drawBrow(color),
  };
}
