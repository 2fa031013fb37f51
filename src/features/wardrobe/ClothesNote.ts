import { Tweens } from '../../core/Tweens.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { Story } from '../../ui/Story.ts';
import type { Fields } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { sourceOf } from './sourceOf.ts';

/** Seconds for one line. */
const READING = 2.5;

/** What the wardrobe binds for it. */
export const NOTE = { CC_nodeSource: UiNode, CC_labelSource: Label };

/** A line about what the heroine has just put on. It stands at her feet, for all eyes are on her. */
export class ClothesNote {
  private fading?: { stop(): void };

  constructor(private readonly screen: Fields<typeof NOTE>) {}

  /** Where a borrowed piece can be won, or how one takes off one's own. */
  describe(partId: number) {
    if (BaseFacade.mItem.isOwned(partId)) void this.explain();
    else this.show(`喜欢吗？${sourceOf(partId)}`);
  }

  /**
   * What the heroine wears by nature has no tile that leads back to it. One has to read that only once.
   */
  private async explain() {
    const story = new Story(this.screen);
    if (mgrGuide.isGuiding() || story.isKnownAs('takeOff')) return;
    await story.tell(async () => {
      this.show('再点一次，就脱下来');
      await story.wait(READING);
    });
  }

  private show(words: string) {
    const { nodeSource, labelSource } = this.screen;
    labelSource.text = words;
    // Nothing else is stopped: the note may still be on its way into the screen.
    this.fading?.stop();
    this.fading = Tweens.tween(nodeSource, false)
      .to(0.2, Tweens.PROP.ALPHA1)
      .delay(READING)
      .to(0.3, Tweens.PROP.ALPHA0)
      .start();
  }
}
