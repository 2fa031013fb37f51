/** What the list of activities and its button show. A new activity is a new row. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import { makeIcons } from '../../art/kit/icons/index.ts';
import {
  clip,
  dice,
  fill,
  glint,
  line,
  linear,
  oval,
  petal,
  picture,
  rect,
  turned,
} from '../../art/kit/svg.ts';
import { inlay } from '../base/inlay.ts';
import { lifted } from '../base/lifted.ts';
import { many } from '../base/repeat.ts';

interface Activity {
  title: string;
  line: string;
  /** The title in three or four letters, for the button. */
  short: string;
  /** The first one is also the button's. */
  icons: [string, string];
  color: Color;
}

const ACTIVITIES: Activity[] = [
  {
    title: '今天去哪儿玩',
    line: '镇长说：都去。',
    short: '去哪玩',
    icons: ['icon-map', 'icon-balloon'],
    color: '#ff9dba',
  },
  {
    title: '灯会抽衣服',
    line: '灯笼一亮，整条街都醒了。',
    short: '抽衣服',
    icons: ['icon-gown', 'icon-moon'],
    color: '#8f7ad8',
  },
  {
    title: '猜猜她的裙子',
    line: '影子不会说谎，只会变长。',
    short: '猜裙子',
    icons: ['icon-dress-peach', 'icon-search'],
    color: '#ffb46a',
  },
  {
    title: '裁缝铺开门啦',
    line: '线爷爷还缺一个帮手。',
    short: '裁缝铺',
    icons: ['icon-needle', 'icon-scissors'],
    color: '#f08fa0',
  },
  {
    title: '梦游云路',
    line: '脚步轻一点，她还睡着。',
    short: '云上跑',
    icons: ['icon-moon', 'icon-star'],
    color: '#7fb4f5',
  },
  {
    title: '湖边添颜色',
    line: '颜色对了，她就来。',
    short: '添颜色',
    icons: ['icon-wateringCan', 'flower-lotus'],
    color: '#5fcfb8',
  },
  {
    title: '花苞在等颜色',
    line: '等得脚都麻了。',
    short: '花苞',
    icons: ['icon-palette', 'flower-tulip'],
    color: '#c79cf5',
  },
  {
    title: '小检查员',
    line: '书包里睡着一只小仓鼠。',
    short: '检查员',
    icons: ['icon-bag', 'icon-search'],
    color: '#6fc3e8',
  },
  {
    title: '花开了，跳舞吧',
    line: '不会也没关系，花会教。',
    short: '跳舞吧',
    icons: ['icon-music', 'flower-sakura'],
    color: '#ffa6a0',
  },
];

const icons = makeIcons();

const write = (
  words: string,
  x: number,
  y: number,
  size: number,
  paint: string,
  edge = 0,
  font = 'ZCOOL KuaiLe',
) =>
  `<text x="${x}" y="${y}" font-family="${font}" font-size="${size}" fill="${paint}" stroke="${paint}" stroke-width="${edge}" stroke-linejoin="round">${words}</text>`;

const banner = ({ title, line: words, icons: [first, second], color }: Activity) =>
  picture(474, 150, () => {
    const luck = dice(title.charCodeAt(1));
    const card = rect(7, 5, 460, 134, 27);
    const bed = oval(378, 74, 74);
    return (
      lifted(
        3,
        line(card, deep(color, 0.3), 4) + fill(card, linear([lit(color, 0.45), color], 30)),
      ) +
      clip(
        card,
        fill(oval(378, 74, 128), '#ffffff', 0.16) +
          fill(oval(378, 74, 100), '#ffffff', 0.2) +
          many(14, () =>
            fill(petal(luck(474), luck(150), luck(14, 26), luck(5, 8), luck(360)), '#ffffff', 0.28),
          ),
      ) +
      line(rect(9.4, 7.4, 455.2, 129.2, 25), '#ffffff', 2.2, 0.8) +
      fill(bed, '#ffffff', 0.5) +
      turned(10, 432, 46, inlay(icons[second], 398, 12, 0.56)) +
      inlay(icons[first], 318, 14, 0.94) +
      fill(glint(306, 36, 11) + glint(446, 112, 8), '#ffffff') +
      write(title, 32, 72, 34, deep(color, 0.42), 8) +
      write(title, 32, 72, 34, '#ffffff') +
      write(words, 33, 110, 19, deep(color, 0.46), 4.5, 'Noto Sans SC') +
      write(words, 33, 110, 19, '#ffffff', 0, 'Noto Sans SC')
    );
  });

const name = ({ short, color }: Activity) =>
  picture(
    short.length * 26 + 14,
    36,
    () => write(short, 7, 27, 26, deep(color, 0.45), 8) + write(short, 7, 27, 26, '#ffffff'),
  );

const named = <Made>(what: string, make: (activity: Activity) => Made) =>
  Object.fromEntries(
    ACTIVITIES.map((activity, i) => [`activity-${what}-${i + 1}`, make(activity)]),
  );

export const activitySheets = {
  activities: {
    scale: 1.25,
    pictures: {
      ...named('banner', banner),
      ...named('name', name),
      ...named('icon', ({ icons: [first] }) => icons[first]),
    },
  },
};
