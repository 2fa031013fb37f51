import { mgrDIY } from '../../render/paint/mgrDIY.ts';
import type { PanelBase } from '../../ui/PanelBase.ts';
import { Story, type Answer } from '../../ui/Story.ts';
import { hangInWardrobe } from './hangInWardrobe.ts';

const CHOICE = {
  title: '衣柜里挂哪件？',
  desc: '同一张纸样，衣柜里只挂得下一件。\n要换成新做的那件吗？',
  confirmText: '换成新的',
  cancelText: '留着旧的',
};

/**
 * For each pattern the wardrobe has one place. What hangs there does not go before the player says so, and
 * what she has just made does not either: until she has answered, it is set aside. True if it hangs there now.
 */
export async function replaceOldOne(screen: PanelBase, partId: number) {
  const isWanted = await new Story(screen).ask('PanelDiyDialog', (answer: Answer<boolean>) => ({
    ...CHOICE,
    confirm: () => answer(true),
    cancel: () => answer(false),
  }));
  if (isWanted === undefined) return false;
  mgrDIY.endDecision();
  return isWanted && hangInWardrobe(partId);
}
