import { mgrAdv } from '../host/mgrAdv.ts';
import { mgrSdk } from '../host/mgrSdk.ts';
import { cop_db } from '../core/cop_db.ts';
import { db, type Rows, type TableName } from '../core/db.ts';
import { isNodeVaild } from '../core/isNodeVaild.ts';
import { Logger } from '../core/Logger.ts';
import { Manager } from '../core/Manager.ts';
import { Timer } from '../core/Timer.ts';
import { GameStatistics } from '../economy/GameStatistics.ts';
import type { UiNode } from '../uikit/UiNode.ts';
import { requireModule } from '../core/requireModule.ts';
import { service } from '../core/Services.ts';
import type { PanelBase } from './PanelBase.ts';
import { UITools } from './UITools.ts';
import type { ViewBase } from './ViewBase.ts';

type Method = (...given: unknown[]) => unknown;

/** How far the banner of other games stands above the foot of the screen. */
const BANNER_HEIGHT = 200;

/** The one banner that screens show, and since when. */
const banner = { advName: '', shownAt: 0 };
/** The panels that count the calls of a manager. */
const counters = new Map<typeof Manager, { caller: PanelBase; func(): void }[]>();
const counted = new Set<string>();

/** What tables hang on a screen by its name. The loading screen comes before them and has nothing. */
export const panelHooks = {
  /** Ways to other games. */
  adaptJumpOtherGame(panel: PanelBase) {
    const row = rowOf('jump_point_event_db', panel.name);
    if (!row) return;
    const { index, bJumpBannerOffsetY = 0, bJumpLeftOffsetY = 0 } = row;
    const { resNode } = panel;
    const isOn = (name: string, places: (number | undefined)[]) =>
      mgrSdk.getSubCop(name) === 1 && places.includes(index);

    const { comJumpSingle } = panel as { comJumpSingle?: UiNode };
    if (row.bJumpSingle && comJumpSingle && isOn('b_jump_other_game', cop_db.jump_single_switchs)) {
      if (!service('mgrGuide')?.isAllGuideFinished()) return;
      UITools.widgetLeftTopMC(comJumpSingle);
      addView('ViewJumpGameSingle', comJumpSingle, (view) =>
        view.setXY(comJumpSingle.width / 2, comJumpSingle.height / 2),
      );
    }
    if (row.bJumpBanner && isOn('b_jump_other_game_banner', cop_db.jump_banner_switchs)) {
      addView('ViewMoreGameBanner', resNode, (view) => {
        view.setXY(resNode.width / 2, resNode.height);
        UITools.widgetBottomMC(view);
        view.y += bJumpBannerOffsetY - BANNER_HEIGHT;
      });
    }
    if (row.bJumpLeft && isOn('b_jump_other_game_left', cop_db.jump_left_switchs)) {
      addView('ViewMoreGameLeft', resNode, (view) => {
        view.setXY(0, resNode.height / 2);
        UITools.widgetLeftMC(view);
        view.y += bJumpLeftOffsetY;
      });
    }
  },

  adaptInsertAdv({ name }: PanelBase) {
    const row = rowOf('ad_banner_int_ui_db', name);
    if (row?.bInterOpened && (cop_db.b_inst_in_guide || isFree())) {
      mgrAdv.dispatchAdv(row.intEventId);
    }
  },

  /** Counts how often its methods are called, and those of managers while it is open. */
  adaptFuncStatics(panel: PanelBase) {
    const rows = rowOf('view_method_call_point_event_db', panel.name);
    for (const { methodName, pointEventId } of Object.values(rows ?? {})) {
      const post = () => GameStatistics.statisCommonEvent(pointEventId);
      const [name, method] = methodName.split('.');
      if (method) countManager(panel, name, method, post);
      else {
        callAfter(panel, name, () => {
          post();
          Logger.log(`人工打点：${pointEventId}`);
        });
      }
    }
  },

  /** Only the screen that one sees may have a banner, and each stays for a while. */
  adaptBannerAdv({ name, isTop }: PanelBase) {
    if (!db._allDbs || !isTop) return;
    const row = rowOf('ad_banner_int_ui_db', name);
    const isWanted =
      row?.bBannerOpened &&
      (cop_db.b_banner_in_guide || isFree()) &&
      mgrAdv.checkActive(row.bannerEventId);
    const age = Timer.time - banner.shownAt;
    if (isWanted && banner.advName && age >= 0 && age < cop_db.ad_banner_refresh_cd) return;

    const { advName } = banner;
    banner.advName = '';
    if (advName) mgrAdv.closeAdv(advName);
    if (!isWanted || !mgrAdv.dispatchAdv(row.bannerEventId, null, true)) return;
    Object.assign(banner, { advName: row.bannerEventId, shownAt: Timer.time });
  },

  /** How long players look at it. */
  adaptStatisDuration({ name, isTop }: PanelBase) {
    const row = rowOf('ui_statis_duration_db', name);
    if (!row) return;
    if (isTop) GameStatistics.statisOnStageStart(row.index);
    else GameStatistics.statisOnStageEnd(row.index);
    Logger.log(`关卡统计${isTop ? '开始' : '结束'}：${name}`);
  },
};

/** Most screens have no row, so this does not complain as `db.get_…` does. */
function rowOf<Name extends TableName>(table: Name, panel: string) {
  const rows = db._allDbs?.[table] as Record<string, Rows<Name>[keyof Rows<Name>]> | undefined;
  return rows?.[panel];
}

function isFree() {
  const guide = service('mgrGuide');
  return guide !== undefined && guide.isAllGuideFinished() && !guide.isGuiding();
}

function addView(name: string, parent: UiNode, place: (view: ViewBase) => void) {
  const View = requireModule(name) as (new () => ViewBase) | undefined;
  if (!View) return;
  const view = parent.addChild(new View());
  view.create((isBuilt) => {
    if (isBuilt) place(view);
  });
}

function countManager(caller: PanelBase, name: string, method: string, func: () => void) {
  const manager = Manager.managerMap[name];
  if (!manager) return;
  const mark = `${name}.${method}`;
  if (!counted.has(mark)) callAfter(manager, method, () => runCounters(manager));
  counted.add(mark);
  counters.set(manager, [...livingCounters(manager), { caller, func }]);
}

/** Every method of a manager speaks for all of them, and the newest panel comes first. */
function runCounters(manager: typeof Manager) {
  const living = livingCounters(manager);
  counters.set(manager, living);
  for (const { func } of living.toReversed()) func();
}

const livingCounters = (manager: typeof Manager) =>
  (counters.get(manager) ?? []).filter(({ caller }) => isNodeVaild(caller));

/** From now on `run` follows each call of the method. */
function callAfter(owner: object, name: string, run: () => void) {
  const method: unknown = Reflect.get(owner, name);
  if (typeof method !== 'function') return Logger.warn(`没有可以打点的方法：${name}`);
  const calling = function (this: unknown, ...given: unknown[]) {
    const result = (method as Method).apply(this, given);
    run();
    return result;
  };
  Reflect.set(owner, name, calling);
}
