import { Loader } from '../engine/Loader.ts';
import { Director } from './Director.ts';
import { LAYERS } from './Layer.ts';
import { Notice } from './Notice.ts';
import type { PanelBase } from './PanelBase.ts';

/** Seconds after which the player may want to go elsewhere; sooner if she cannot get there anyway. */
const PATIENCE = 10;
const PATIENCE_WITHOUT_LINE = 4;

/**
 * While a panel is on its way for long, the player hears why and can go back to where she was, also from behind
 * a curtain. Gives back what ends it.
 */
export function offerWayBack(panel: PanelBase, goBack: () => void) {
  let notice: Notice | undefined;
  let seconds = 0;
  const look = () => {
    seconds++;
    const isLong = seconds >= (Loader.isLineDown ? PATIENCE_WITHOUT_LINE : PATIENCE);
    const { panels } = Director.getLayer(LAYERS.screens);
    const isSomewhere = panels.some((other) => other !== panel && other.isLoaded);
    if (notice || !isLong || !isSomewhere) return;
    const text = Loader.isLineDown ? '网络睡着了，要等它醒来吗？' : '路上有点慢，还要等吗？';
    notice = Director.getLayer(LAYERS.notice).addChild(new Notice(text, '先回去', goBack));
  };
  panel.schedule(1, look);
  return () => {
    panel.unschedule(look);
    notice?.destroy();
    notice = undefined;
  };
}
