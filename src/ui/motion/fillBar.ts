import { Tween } from '../../engine/Tween.ts';
import type { Label } from '../../uikit/Label.ts';
import type { Progress } from '../../uikit/Progress.ts';

/** Fills a bar with how many of all the player has, and writes both numbers on it. */
export function fillBar(bar: Progress, label: Label, [owned, all]: [number, number], words = '') {
  label.text = `${words}${owned}/${all}`;
  bar.value = 0;
  void Tween.to(bar, { value: Math.floor((owned / Math.max(1, all)) * 100) }, { seconds: 0.5 });
}
