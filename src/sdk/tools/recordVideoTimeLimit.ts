import { CVConfig } from '../CVConfig.ts';

type Limits = { min?: number; max?: number } | undefined;

/** Whether a recording of so many seconds may be shared, and what to tell the player if not. */
export function recordVideoTimeLimit(type: string | number, seconds: number) {
  const limits = CVConfig.getTable('t_sdk_record_duration_limit_object');
  const { min, max } = ((limits[type] ?? limits['*']) as Limits) ?? {};
  const shortest = min || 0;
  const longest = max || 10000;
  if (seconds < shortest) return { isConform: false, msg: `录屏时间少于${shortest}秒` };
  if (seconds > longest) return { isConform: false, msg: `录屏时间大于${longest}秒` };
  return { isConform: true, msg: '' };
}
