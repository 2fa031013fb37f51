import { GameFiles } from '../../engine/GameFiles.ts';
import { UiPackage } from '../../uikit/layout/UiPackage.ts';
import { Director } from '../Director.ts';
import { LAYERS } from '../Layer.ts';
import { Notice } from '../tips/Notice.ts';
import type { PanelBase } from '../PanelBase.ts';

/** Seconds after which the player may want to go elsewhere, and how many are enough when the line is down. */
const PATIENCE = 10;
const PATIENCE_WITHOUT_LINE = 4;

const DOWN = { title: '网络睡着了', desc: '要等它醒来吗？' };
const SLOW = { title: '路上有点慢', desc: '还要等吗？' };

/**
 * While a panel is on its way for long, the player hears why and can go back to where she was, also from behind
 * a curtain. Gives back what ends it.
 */
export function offerWayBack(panel: PanelBase, goBack: () => void) {
  let takeAway: (() => void) | undefined;
  let seconds = 0;
  const look = () => {
    seconds++;
    const isLong = seconds >= (GameFiles.isLineDown ? PATIENCE_WITHOUT_LINE : PATIENCE);
    const { panels } = Director.getLayer(LAYERS.screens);
    const isSomewhere = panels.some((other) => other !== panel && other.isLoaded);
    if (takeAway || !isLong || !isSomewhere) return;
    takeAway = tell(GameFiles.isLineDown ? DOWN : SLOW, goBack);
  };
  panel.schedule(1, look);
  return () => {
    panel.unschedule(look);
    takeAway?.();
    takeAway = undefined;
  };
}

/** In a dialog, or on a card while the paper for that has not come yet. */
function tell(words: typeof DOWN, goBack: () => void) {
  const { sourceName } = Director.getPanelClass('PanelNetworkConnectTip') ?? {};
  if (sourceName && UiPackage.has(sourceName)) {
    const dialog = Director.openPanel('PanelNetworkConnectTip', { ...words, goBack });
    return () => dialog?.close();
  }
  const card = new Notice(`${words.title}，${words.desc}`, '先回去', goBack);
  Director.getLayer(LAYERS.notice).addChild(card);
  return () => card.destroy();
}
