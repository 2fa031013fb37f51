import { db } from '../core/db.ts';
import { FileRecord } from '../core/FileRecord.ts';
import { Global } from '../core/Global.ts';
import { Manager } from '../core/Manager.ts';
import { GameStatistics } from '../economy/GameStatistics.ts';
import { Director } from '../ui/Director.ts';
import { mgrGuide } from '../ui/lessons/mgrGuide.ts';
import { mgrTip } from '../ui/tips/mgrTip.ts';

type Shortcut = (event: KeyboardEvent) => void;

const KEYS: Record<string, Shortcut | undefined> = {
  KeyD: showPieces,
  KeyT: () => Director.hideWait(),
  /** @public */
  KeyL() {
    GameStatistics.logAllData();
    Director.debugPanels();
  },
};
const WITH_CTRL: typeof KEYS = {
  KeyQ: () => Director.openPanelWithSingleton('DebugMain'),
  KeyG: () => mgrGuide.endGuide(),
};
const WITH_ALT: typeof KEYS = { KeyC: askToDelete };

/** Shortcuts of developers, at any time while the game runs. */
export class mgrDebug extends Manager {
  static override onLoad() {
    Global.registerListeners(this, { SYS_KEY_DOWN: this.onKeyDown });
    super.onLoad();
  }

  private static onKeyDown(event: KeyboardEvent) {
    const { code, ctrlKey, altKey } = event;
    const special = (ctrlKey && WITH_CTRL[code]) || (altKey && WITH_ALT[code]);
    if (special) event.preventDefault();
    (special || KEYS[code])?.(event);
  }
}

function showPieces() {
  const row = db.get_wonderlande_role_config_db(1);
  if (!row) return;
  Director.openPanel('PanelNatalNewRoleSix', {
    bRole: true,
    roleId: row.willUnlockRoleId,
    itemId: 181,
    richText: '陪她走完云路，收集[color=#fff100]谷雨[/color]的碎片',
  });
}

function askToDelete() {
  mgrTip.alertPrompt({
    desc: '是否清除存档?\n(下次启动有效)',
    confirm: () => FileRecord.deletAllData(false),
    cancel() {},
    confirmText: '清除',
    cancelText: '取消',
  });
}
