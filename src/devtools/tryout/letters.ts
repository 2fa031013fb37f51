/** The winds of a year, from its first day of spring on: the flower of which each brings news, its colour, and its suit. */
const WINDS: [flower: string, color: string, suit: number][] = [
  ['迎春', '#d99a00', 1113],
  ['樱桃', '#f0608f', 1103],
  ['望春', '#b06fd6', 1119],
  ['菜花', '#cf9400', 1115],
  ['杏花', '#ef7d5b', 1116],
  ['李花', '#6d6fb8', 1118],
  ['桃花', '#f2588a', 1104],
  ['棣棠', '#db8a14', 1117],
  ['蔷薇', '#e5527e', 1124],
  ['海棠', '#e8556d', 1112],
  ['梨花', '#5c93c4', 1111],
  ['木兰', '#c0487e', 1120],
  ['桐花', '#7a6bd0', 1121],
  ['麦花', '#c08a1e', 1110],
  ['柳花', '#4d9e5f', 1114],
  ['牡丹', '#d83a72', 1125],
  ['荼蘼', '#3d8fb5', 1106],
  ['楝花', '#9a62cf', 1123],
  ['梅花', '#e0457b', 1122],
  ['山茶', '#e8384f', 1102],
  ['水仙', '#c99212', 1109],
  ['瑞香', '#8d5bd1', 1105],
  ['兰花', '#3f9d6b', 1107],
  ['山矾', '#4f8fd0', 1108],
];

/** The valley takes clothes seriously, and little else. */
const NEWS = [
  '今天的云，很适合穿在身上。',
  '请在三点以前把裙子转圆。',
  '口袋里的风，分你一半。',
  '镜子说你好看，我只是转达。',
  '别急着长大，裙子还没排完队。',
  '蝴蝶结松了，它也想飞一会儿。',
  '昨晚有颗星星掉进针线盒。',
  '出门请先问问鞋子的意见。',
  '帽子决定了：今天是晴天。',
  '谁踩到春天，请把脚印留下。',
  '裙摆上的花，是它自己长的。',
  '风不认人，只认衣服。',
  '袜子又少了一只，另一只很好。',
];

export interface WindLetter {
  number: number;
  flower: string;
  color: string;
  suit: number;
  news: string;
}

/** The wind has brought so many. */
export const letters = Array.from({ length: 1000 }, (_, i): WindLetter => {
  const [flower, color, suit] = WINDS[i % WINDS.length];
  return { number: i + 1, flower, color, suit, news: NEWS[i % NEWS.length] };
});
