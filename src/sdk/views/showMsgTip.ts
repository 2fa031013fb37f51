/*
 * Shows a line a quarter of the way down the stage, lifts it by 100 in a second, then fades it out
 * over another 50. The promise settles once the line is destroyed; several tips may overlap, since
 * none is remembered.
 */
import { Stage } from '../../engine/Stage.ts';
import { Tween } from '../../engine/Tween.ts';
import { findRoot, write } from './kit.ts';

const HAND = { size: 20, color: '#ffffff', font: 'LookRead, sans-serif' };

/** A line that rises and is gone. */
export async function showMsgTip(text: string) {
  const width = Stage.width - 10;
  const tip = write(text, Stage.width / 2, Stage.height / 4, { ...HAND, width, align: 'center' });
  findRoot().addChild(tip);
  await Tween.to(tip, { y: tip.y - 100 }, { seconds: 1, ease: (part) => part });
  await Tween.to(tip, { y: tip.y - 50, alpha: 0 }, { seconds: 0.5, ease: (part) => part });
  tip.destroy();
}
