/*
 * Runs the choice of decorations, one turn at a time. The screen calls begin, then ask for each
 * turn, and forwards taps to tap, which settles the promise that ask is waiting on; end takes the
 * strip away. The rows on offer and the pending answer are the state that ask and tap share.
 */
import { db, type Row } from '../../core/db.ts';
import { Tools } from '../../core/Tools.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { motions } from '../../ui/motion/motions.ts';
import type { Story } from '../../ui/Story.ts';
import type { Fields } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { Picture } from '../../uikit/Picture.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { CustomCelebrationOptioon } from './CustomCelebrationOptioon.ts';

/** What a screen binds for it. */
export const DECORATION_BAR = {
  CC_comOptionProgress: UiNode,
  CC_imageProgress1: Picture,
  CC_imageProgress2: Picture,
  CC_imageProgress3: Picture,
  CC_comOption: UiNode,
  CC_comOptionGuide: UiNode,
  CC_labelOptionTip: Label,
  CC_buttonOption1: CustomCelebrationOptioon,
  CC_buttonOption2: CustomCelebrationOptioon,
  CC_buttonOption3: CustomCelebrationOptioon,
};

type Option = Row<'flower_celebration_option_db'>;

const WORDS: Record<number, string> = {
  1: '选择装扮的前花:',
  2: '选择装扮的后花:',
  3: '选择装扮的花雨:',
};

/** Offers three decorations in each of the three turns. A strip above counts the turns. */
export class DecorationBar {
  private offered: Option[] = [];
  /**
   * Set only while ask waits for an answer.
   */
  private choose?: (option: Option) => void;

  constructor(
    private readonly screen: Fields<typeof DECORATION_BAR>,
    private readonly story: Story,
  ) {
    // Both parts start hidden, as begin and ask bring them in with a motion.
    motions.hide(screen.comOptionProgress);
    motions.hide(screen.comOption);
    for (const mark of this.marks) mark.visible = false;
  }

  begin() {
    void motions.enter(this.screen.comOptionProgress);
  }

  end() {
    void motions.leave(this.screen.comOptionProgress);
  }

  /** The decoration that the player chooses in this turn, from 1 to 3. */
  async ask(turn: number) {
    const { comOption, comOptionGuide, labelOptionTip } = this.screen;
    labelOptionTip.text = WORDS[turn];
    // The offer is drawn before the answer is awaited, so that a tap finds the rows that its
    // button shows.
    this.offer(turn);
    mgrGuide.registerGuideNode('PanelFlowerCelebrationMain.comOption', comOptionGuide);
    void motions.enter(comOption);
    // Other steps of the story give up after some seconds, but this one has no limit: the player
    // may take as long as needed.
    const option = await this.story.until<Option>(Infinity, (done) => (this.choose = done));
    void motions.leave(comOption);
    // Turns count from 1 and the marks from 0: turn 3 lights marks[2].
    const mark = this.marks[turn - 1];
    mark.visible = true;
    void motions.pop(mark);
    return option;
  }

  /** The player has tapped one of the three buttons. Only the first tap of a turn counts. */
  tap(index: number) {
    // The index counts from 0, in the order of the buttons. Without a waiting turn nothing
    // happens, so taps while the buttons leave are ignored.
    this.choose?.(this.offered[index]);
    this.choose = undefined;
  }

  private get marks() {
    const { imageProgress1, imageProgress2, imageProgress3 } = this.screen;
    return [imageProgress1, imageProgress2, imageProgress3];
  }

  private offer(turn: number) {
    const { buttonOption1, buttonOption2, buttonOption3 } = this.screen;
    const rows = Object.values(db.get_flower_celebration_option_db_map());
    const pool = rows.filter(({ turnIndex }) => turnIndex === turn);
    // A turn with fewer than three rows leaves gaps in the offer, and the buttons without a row
    // are hidden below.
    this.offered = Tools.randomGotArrayDatas(pool, 3);
    [buttonOption1, buttonOption2, buttonOption3].forEach((button, i) => {
      const option = this.offered[i];
      button.visible = option !== undefined;
      if (!option) return;
      button.fillData(option.id);
      // The buttons pop up one after the other, with 0.4, 0.5 and 0.6 as their delays.
      void motions.pop(button, 0.4 + i * 0.1);
    });
  }
}
