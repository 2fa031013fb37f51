import { Global } from '../../core/Global.ts';
import { Logger } from '../../core/Logger.ts';
import { GameFiles } from '../../engine/GameFiles.ts';

/** Tells the player that a panel does not open. */
export function regret(name: string) {
  Logger.error(`${name} 打不开`);
  const why = GameFiles.isLineDown ? '网络睡着了，等它醒来再去吧' : '这里还没准备好，等会儿再来吧';
  Global.sendMsg('UI_SHOW_TIP', why);
}
