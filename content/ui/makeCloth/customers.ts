/** Who comes to the shop: a portrait in an embroidery hoop, and what each says when she likes it. */
import { clip, fill, heart, line, oval, picture, puff, rect } from '../../art/kit/svg.ts';
import { lifted } from '../base/lifted.ts';
import { titleArt } from '../base/titleArt.ts';
import { drawHeroine } from '../main/heroines.ts';

/** In the order of their numbers. */
const CUSTOMERS: [name: string, thanks: string][] = [
  ['petal', '棠梨转了一圈'],
  ['star', '星野忘了咒语'],
  ['sea', '海音哼起歌来'],
  ['forest', '林杏不迷路了'],
  ['frost', '小寒笑了一下'],
  ['candy', '小满忘了饼干'],
  ['moon', '白露念给月亮'],
  ['sky', '阿雁飞了起来'],
  ['school', '立夏写进日记'],
  ['stage', '千歌要谢幕了'],
  ['bloom', '谷雨打个喷嚏'],
  ['snow', '小雪笑出白气'],
];

const hoop = (name: string) =>
  picture(230, 240, () => {
    const disc = oval(115, 124, 96);
    return (
      lifted(4, line(disc, '#b9784a', 21) + line(disc, '#f3c48f', 15)) +
      clip(disc, drawHeroine(name, 230, 240, 115, 172, 1.06)) +
      line(oval(115, 124, 90), '#ffffff', 3, 0.8) +
      puff(rect(98, 2, 34, 22, 7), '#ffcf5c', { k: 0.6 }) +
      fill(heart(115, 13, 5), '#f0608f')
    );
  });

export function makeCustomers() {
  const pictures: Record<string, ReturnType<typeof picture>> = {};
  CUSTOMERS.forEach(([name, thanks], i) => {
    pictures[`customer-${i + 1}`] = hoop(name);
    pictures[`customer-title-${i + 1}`] = titleArt(thanks, '#f09a1c', { size: 44 });
  });
  return pictures;
}
