import { db } from '../../core/db.ts';
import { Tools } from '../../core/Tools.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { dressAdTag, VideoOffer } from '../../offers/VideoOffer.ts';
import { fillBar } from '../../ui/motion/fillBar.ts';
import { effects } from '../../ui/scene/effects.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { Spin } from '../../ui/motion/Spin.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { Progress } from '../../uikit/Progress.ts';
import { Stars } from '../../uikit/Stars.ts';
import type { CheckGame } from './checkGames.ts';

const REASON = '突击检查结算奖励';
/** Gold for a player who does not want to see a video. */
const CONSOLATION = 420;
/** Seconds in which the light turns round once. */
const TURN = 20;

interface Prize {
  itemId: number;
  amount: number;
}

/** Thanks for the help: something to wear or to collect for a video, or some gold. */
export class CheckReward extends withNodes(VideoOffer, {
  CC_imageLight: Picture,
  CC_buttonGiveUP: Button,
  CC_buttonAd: Button,
  CC_loaderAdTag: Loader,
  CC_progressBar: Progress,
  CC_loaderIcon: Loader,
  CC_labelName: Label,
  CC_labelProgress: Label,
  CC_listStar: Stars,
}) {
  override bOpenAndCloseAnim = true;
  /** Hears what the player has won; nothing if she took the gold. She has it by then. */
  declare context: { endCallback(itemId?: number): void };
  readonly game!: CheckGame;
  private prize!: Prize;

  protected override get advName() {
    return this.game.reward;
  }

  /** Draws the prize, once: the player gets what she sees. */
  private findPrize(): Prize {
    const itemId = Tools.randomOne(this.game.prizes());
    return itemId ? { itemId, amount: 1 } : { itemId: BASE_ITEM_ID.GOLD, amount: this.gold };
  }

  /** Gold for a player who has all that can be won. */
  protected get gold() {
    return CONSOLATION;
  }

  /** How much the player has of the collection to which the prize belongs. */
  protected get progress(): [owned: number, all: number] {
    return [0, 0];
  }

  override buildUi() {
    const { itemId, amount } = (this.prize = this.findPrize());
    const item = db.get_item_db(itemId);
    const isGold = itemId === BASE_ITEM_ID.GOLD;
    this.loaderIcon.src = item?.icon ?? '';
    this.labelName.text = isGold ? `x${amount}` : (item?.name ?? '');
    this.listStar.count = mgrTip.isPart(itemId) ? (item?.quality ?? 0) : 0;
    dressAdTag(this.loaderAdTag);

    fillBar(this.progressBar, this.labelProgress, this.progress);
    Scripts.add(this.imageLight, new Spin(TURN));
    effects.play('eff_ui_yykt_flare', this.loaderIcon);
    mgrSound.play('reward');
    // A player who has all that can be won gets as much gold without a video.
    this.buttonAd.visible = !isGold || amount > CONSOLATION;
    if (this.buttonAd.visible) this.offer();
  }

  on_click_buttonAd() {
    this.watch();
  }

  on_click_buttonGiveUP() {
    this.goWithout(() => this.grant({ itemId: BASE_ITEM_ID.GOLD, amount: CONSOLATION }));
  }

  /** Also if the player has taken the gold before her video came. */
  protected override getReward() {
    if (this.isClosing) give(this.prize, true);
    else this.grant(this.prize, this.prize.itemId);
  }

  private grant(prize: Prize, won?: number) {
    this.closeWith(() => {
      give(prize, won !== undefined);
      this.context.endCallback(won);
    });
  }
}

function give({ itemId, amount }: Prize, bFromAd: boolean) {
  BaseFacade.mItem.addItem(itemId, amount, REASON);
  mgrTip.addGotItemTip(itemId, amount, undefined, { bFromAd });
}
