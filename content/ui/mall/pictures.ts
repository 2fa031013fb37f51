/** The little shop, and the cat who minds it. */
import { cat } from '../../figures/things/cat.ts';
import { deep, lit } from '../../art/kit/color.ts';
import {
  clip,
  fill,
  group,
  line,
  linear,
  moved,
  picture,
  pearl,
  turned,
} from '../../art/kit/svg.ts';
import { lifted } from '../base/lifted.ts';
import { many } from '../base/repeat.ts';

/** Striped cloth with a round hem. */
const awning = () =>
  picture(500, 86, () => {
    const count = 11;
    const step = 480 / count;
    const hem = many(count, () => `a${step / 2} 17 0 0 1 ${-step} 0`);
    const cloth = `M10 6H490V54${hem}z`;
    return (
      lifted(5, line(cloth, deep('#b7a0fb', 0.3), 4) + fill(cloth, '#fffaf6')) +
      clip(
        cloth,
        many(count, (i) =>
          i % 2
            ? ''
            : fill(
                `M${10 + i * step} 0h${step}v90h${-step}z`,
                linear([lit('#b7a0fb', 0.3), '#b7a0fb']),
              ),
        ) + fill('M0 0H500V16H0z', '#ffffff', 0.35),
      ) +
      many(count + 1, (i) => pearl(10 + i * step, 55, 3.6))
    );
  });

/** He looks over the sign and pretends not to sell anything. */
const keeper = () =>
  picture(170, 112, () => {
    const parts = cat.draw?.() ?? {};
    const ear = (x: number, turn: number) => moved(x, -30, turned(turn, 0, 0, parts.ear));
    const paw = (x: number) => moved(x, 34, turned(180, 0, 0, parts.leg));
    return group(
      'translate(84 72) scale(1.5)',
      ear(-18, -6),
      ear(19, 14),
      parts.head,
      parts.open,
      parts.muzzle,
      paw(-34),
      paw(36),
    );
  });

export const sheets = {
  shop: { scale: 1.25, pictures: { awning: awning(), shopkeeper: keeper() } },
};
