/*
 * Puts one companion into a place and lets the developer try out its moves. buildUi sets up the
 * place, the camera and the companion, then fills a list from the table of actions. A tap runs the
 * action on that same companion, and most actions show a tip from their callback, so that one sees
 * whether the end of a move is reported.
 */
import { MODEL_DB_ID } from '../core/ids/MODEL_DB_ID.ts';
import { Vector3 } from '../engine/nodes.ts';
import { enterPlace } from '../people/place/enterPlace.ts';
import { FairyMain } from '../people/fairy/FairyMain.ts';
import { mgrTip } from '../ui/tips/mgrTip.ts';
import { withNodes } from '../ui/withNodes.ts';
import { List } from '../uikit/List.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { CustomEntry } from './CustomEntry.ts';
import { DebugBase } from './DebugBase.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    DebugFairyMainTest: void;
  }
}

const PLACE = MODEL_DB_ID.map_hudong;

/**
 * say is handed in, so that the table needs to know nothing about how a tip is shown.
 */
type Act = (fairy: FairyMain, say: (tip: string) => void) => void;

const ACTIONS: [title: string, act: Act][] = [
  ['飞到任意位置', flyAnywhere],
  ['原地转圈', (fairy, say) => fairy.turn(() => fairy.turn(() => say('转两圈结束!')))],
  ['表达1', (fairy, say) => fairy.express1(() => say('表达1!'))],
  ['表达2', (fairy, say) => fairy.express2(() => say('表达2!'))],
  ['表达3', (fairy, say) => fairy.express3(() => say('表达3!'))],
  ['魔法1', (fairy, say) => fairy.magic1(() => say('魔法1!'))],
  ['魔法2', (fairy, say) => fairy.magic2(() => say('魔法2!'))],
  ['魔法3', (fairy, say) => fairy.magic3(() => say('魔法3!'))],
  ['工作1', (fairy, say) => fairy.work1(() => say('工作1!'))],
  ['工作2', (fairy, say) => fairy.work2(() => say('工作2!'))],
];

/** All that a companion can do. */
export class DebugFairyMainTest extends withNodes(DebugBase, {
  CC_btnClose: ScaleButton,
  CC_actionList: List,
}) {
  static override readonly sourceName = 'ui://debug/DebugFairyMainTest';

  /**
   * The place that buildUi enters is among the models asked for in advance.
   */
  override getPreLoadModels() {
    return [MODEL_DB_ID.Npc_11, PLACE];
  }

  override buildUi() {
    const place = enterPlace(this, PLACE);
    this.cameraFollow.jumpTo({ fov: 60, distance: 5.45, offset: [0.1, 1.2, 0] });
    // One companion serves the whole panel: the taps below all act on it, even if an earlier move
    // is still going on.
    const fairy = new FairyMain(1);
    fairy.commanding();
    this.linkModelAtBack(fairy);
    place.welcome(fairy);
    CustomEntry.fill(this.actionList, ACTIONS, {
      title: ([title]) => title,
      tap: ([, act]) => act(fairy, (tip) => mgrTip.showMsgTip(tip)),
    });
  }

  on_click_btnClose() {
    this.close();
  }
}

function flyAnywhere(fairy: FairyMain, say: (tip: string) => void) {
  // x and z lie from -1 up to 1, and y from 0 up to 1, so the target is never below zero height.
  const [x, y, z] = [2 * Math.random() - 1, Math.random(), 2 * Math.random() - 1];
  fairy.flyTo(new Vector3(x, y, z), () => say(`飞行结束: ${x},${y},${z}`));
}
