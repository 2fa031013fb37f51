/** The little postmistress, who explains things and brings presents. */
import { deep, lit } from '../../art/kit/color.ts';
import { bow, fairyWings } from '../../art/kit/icons/clothes.ts';
import { head, SKIN } from '../../art/kit/icons/faces.ts';
import {
  curve,
  faded,
  fill,
  glint,
  group,
  line,
  mirrored,
  petal,
  picture,
  puff,
  range,
  rect,
  strand,
} from '../../art/kit/svg.ts';
import { many } from './repeat.ts';

const PETAL = '#fffdf6';
const skin = { rim: '#c77f78', k: 0.7 };

/** A daisy turned over: its petals hang around her head. */
const cap = () =>
  range(9)
    .map((i) => i - 4)
    .sort((a, b) => Math.abs(b) - Math.abs(a))
    .map((i) =>
      puff(petal(64 + i * 3, 12, 46 - Math.abs(i) * 1.6, 13, 90 - i * 21, 0.15), PETAL, {
        rim: '#d79ab4',
        k: 0.8,
      }),
    )
    .join('') +
  puff(curve('46,15 52,4 64,0 76,4 82,15 64,21'), '#ffcf4f', { k: 0.8 }) +
  line('M64 1Q66 -12 76 -16', '#5da877', 5);

/** Down to the waist, with a letter in her arms. */
const fairy = () =>
  picture(220, 236, () => {
    const { behind, front } = head({
      hair: '#ffd98a',
      eyes: '#4fae7c',
      style: 'bob',
      wear: 'daisy',
      dress: '#8fdcb8',
      sky: ['#fff', '#fff'],
    });
    const arm = puff(strand('82,176 70,192 82,208 100,206', [8, 7.5, 7, 6]), SKIN, skin);
    const dress = '#8ed8a9';
    return (
      faded(0.9, fairyWings(110, 152, 1.62)) +
      group('translate(41 26) scale(1.08)', behind) +
      puff(rect(101, 140, 18, 26, 8), deep(SKIN, 0.05), skin) +
      puff(curve('84,164 110,158 136,164 144,200 152,234 68,234 76,200', false, 0.8), dress) +
      many(5, (i) =>
        puff(petal(110 + (i - 2) * 13, 158, 30, 9, 90 - (i - 2) * 16, 0.3), lit(dress, 0.35), {
          k: 0.7,
        }),
      ) +
      group('translate(41 26) scale(1.08)', front, cap()) +
      puff(rect(76, 184, 68, 46, 7), '#fff8f3', { rim: '#e08aa6', k: 0.8 }) +
      line('M80 188L110 211L140 188', '#f2a3bb', 3.4) +
      bow(110, 211, 10, '#ff86ad') +
      arm +
      mirrored(110, arm) +
      fill(glint(24, 60, 11), '#fff') +
      fill(glint(194, 62, 8), '#ffe9a8')
    );
  });

export const fairyPictures = { fairy: fairy() };
