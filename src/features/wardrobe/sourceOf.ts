import { db } from '../../core/db.ts';

/** By the number of the way that leads there, as `part_db` names it. */
const SOURCES: Record<number, string> = {
  4: '灯会的灯笼里藏着它',
  5: '有一封信会用它来道谢',
  11: '花园里的花开了会带来它',
  18: '「猜猜她的裙子」会送给你',
  19: '「猜猜她的头饰」会送给你',
  24: '去裁缝铺就能做出来',
};

/** Tells where a piece of clothing can be won. */
export const sourceOf = (partId: number) =>
  SOURCES[db.get_part_db(partId)?.router ?? 0] ?? '做任务和签到会带来它';
