import { mgrSdk } from '../../host/mgrSdk.ts';
import { db } from '../../core/db.ts';
import { Logger } from '../../core/Logger.ts';
import { Manager } from '../../core/Manager.ts';
import { Mathf } from '../../core/Mathf.ts';
import type { AlertRouterRow } from '../../core/tables/screens.ts';
import { Timer } from '../../core/Timer.ts';
import { Tools } from '../../core/Tools.ts';
import { Director } from '../Director.ts';
import { conditions, isBuilt, popUps } from '../feature.ts';
import { mgrGuide } from '../lessons/mgrGuide.ts';

/** Moments for a screen to open by itself: at home, at the screen of a feature, after a reward. */
export const MOMENT = { home: 1, feature: 2, reward: 3 } as const;
export type RouterPoint = (typeof MOMENT)[keyof typeof MOMENT];

/** When each row was last opened, by its point and its number there. */
type OpenTimes = Record<number, Record<number, number>>;

interface Candidate extends AlertRouterRow {
  weight: number;
  order: number;
}

/** Remote values without a place for it count as 0. */
const remote = (name: string) => mgrSdk.getSubCop(name) ?? 0;

/**
 * At some moments one screen may open by itself: what is new, a gift, the money tree. Rows of
 * `alert_router_db` say which, and remote values how often.
 */
export class mgrAlertRouter extends Manager {
  protected static override readonly recordKey = 'alertRouter';
  protected static override saved = this.fresh();

  static override fresh() {
    return { lastAlertTimeLog: {} as OpenTimes };
  }

  /** Some rows have a rest only until the game is closed. */
  static override loadRecord() {
    super.loadRecord();
    for (const rows of Object.values(db.get_alert_router_db_map())) {
      for (const { routerId, index, bRecordLastAlertTime } of Object.values(rows)) {
        if (!bRecordLastAlertTime) this.setLastAlertTime(routerId, index, 0);
      }
    }
    this.saveRecord();
  }

  static getLastAlertTime(point: number, index: number) {
    return this.saved.lastAlertTimeLog[point]?.[index] ?? 0;
  }

  static setLastAlertTime(point: number, index: number, time: number) {
    (this.saved.lastAlertTimeLog[point] ??= {})[index] = time;
  }

  /** Opens one of the screens that may open now, if there are any. */
  static tryAlertView(point: RouterPoint) {
    if (!mgrGuide.isAllGuideFinished()) return;
    const candidates = this.calcRouterDatas(point);
    const total = candidates.reduce((sum, { weight }) => sum + weight, 0);
    let roll = Mathf.random(1, Math.min(total, 100));
    const chosen = candidates.find(({ weight }) => {
      const isChosen = weight >= roll;
      roll -= weight;
      return isChosen;
    });
    if (!chosen) return;
    open(chosen);
    this.setLastAlertTime(point, chosen.index, Timer.time);
    this.saveRecord();
  }

  /** All that may open now, those that come first before the others. */
  static calcRouterDatas(point: RouterPoint): Candidate[] {
    return Object.values(db.get_alert_router_db_map()[point] ?? {})
      .map((row) => ({
        ...row,
        weight: remote(row.weightFromCopKey),
        order: remote(row.orderFromCopKey),
      }))
      .filter((row) => row.weight > 0 && canOpen(row) && !this.isResting(row))
      .sort((a, b) => a.order - b.order || a.index - b.index);
  }

  private static isResting({ routerId, index, cdFromCopKey, bOnceADay }: AlertRouterRow) {
    const last = this.getLastAlertTime(routerId, index);
    if (bOnceADay && Tools.isOneDay(last, Timer.time)) return true;
    const rested = Timer.time - last;
    // The player may have set the clock back.
    return rested >= 0 && rested <= remote(cdFromCopKey);
  }
}

function canOpen(row: AlertRouterRow) {
  const { routerId, index, conditionFunctionName, openViewFunctionName } = row;
  const condition = conditions[conditionFunctionName];
  if (conditionFunctionName && !condition) {
    Logger.warn(
      'mgrAlertRouter conditionFunction not found',
      routerId,
      index,
      conditionFunctionName,
    );
  }
  if (condition && !condition()) return false;
  const popUp = popUps[openViewFunctionName];
  if (popUp && isBuilt(popUp.opens)) return true;
  Logger.warn('mgrAlertRouter openViewFunction not found', routerId, index, openViewFunctionName);
  return false;
}

function open({ openViewFunctionName, statisPoint }: AlertRouterRow) {
  const popUp = popUps[openViewFunctionName];
  if (popUp?.go) popUp.go();
  else if (popUp) Director.openPanel(popUp.opens, { statisPoint });
}
