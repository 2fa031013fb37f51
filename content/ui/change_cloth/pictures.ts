/** What the dressing room and the show need of their own. */
import { deep, lit } from '../../art/kit/color.ts';
import { bow } from '../../art/kit/icons/clothes.ts';
import { bloom, leaf } from '../../art/kit/icons/flowers.ts';
import {
  clip,
  fill,
  line,
  linear,
  mirrored,
  oval,
  pearl,
  petal,
  picture,
  rect,
  shine,
  tube,
} from '../../art/kit/svg.ts';
import { postmark } from '../stage/post.ts';
import { lifted } from '../base/lifted.ts';
import { many } from '../base/repeat.ts';

/** A board on two ribbons, let down from above the screen. */
const scoreBoard = () =>
  picture(392, 330, () => {
    const rose = '#ff8fb0';
    const board = rect(22, 160, 348, 146, 40);
    const field = rect(36, 174, 320, 118, 29);
    const ribbon =
      tube('M92 0V168', 13, '#ffc0d2') +
      line('M92 0V168', '#ffffff', 2, 0.8) +
      bow(92, 160, 21, '#ffcf5c');
    const flowers =
      leaf(46, 292, 40, 160) +
      leaf(48, 296, 34, 100) +
      bloom('daisy', 34, 272, 13) +
      bloom('rose', 48, 292, 20);
    return (
      ribbon +
      mirrored(196, ribbon) +
      lifted(
        5,
        line(board, deep(rose, 0.3), 5) +
          fill(board, linear([lit(rose, 0.4), rose, deep(rose, 0.06)])),
      ) +
      line(rect(24.6, 162.6, 342.8, 140.8, 38), lit(rose, 0.8), 2.2, 0.9) +
      fill(field, linear(['#fffdf8', '#ffeef1'])) +
      clip(
        field,
        many(5, (i) => fill(petal(196, 300, 230, 34, -150 + i * 30, 0.1), '#ffd9e4', 0.5)),
      ) +
      line(field, deep(rose, 0.12), 2.4) +
      many(9, (i) => pearl(68 + i * 32, 167, 3.6)) +
      flowers +
      mirrored(196, flowers) +
      fill(oval(196, 167, 0.1), '#fff') +
      shine(56, 176, 9, 4, -38)
    );
  });

export const sheets = {
  show: {
    scale: 1.25,
    pictures: {
      'score-board': scoreBoard(),
      'postmark-good': postmark('送到啦', '花信谷邮局', '#f0507f', 300),
      'postmark-far': postmark('换一身', '风还没认出你', '#4a9ad4', 300),
      'postmark-failed': postmark('差一点', '就差一颗扣子', '#8468d8', 300),
    },
  },
};
