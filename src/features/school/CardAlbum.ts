import { Tweens } from '../../core/Tweens.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { flyIntoPlace } from '../../ui/motion/flyIntoPlace.ts';
import { effects } from '../../ui/scene/effects.ts';
import { leaveFor } from '../../ui/curtain/leaveFor.ts';
import { motions } from '../../ui/motion/motions.ts';
import { mgrSound, type AnySound } from '../../ui/sound/mgrSound.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';

/** The order in which all is drawn: a card flies over all others. */
const ORDER = { card: 80, frame: 90, flying: 95, count: 99 };
/** Seconds until a new card flies in, and until the buttons appear. */
const ARRIVAL = 0.3;
const BUTTONS = 0.2;

/** The fairy or heroine who comes when her four cards are there. */
export interface Prize {
  readonly cards: number[];
  readonly sound: AnySound;
  /** Seconds for which a card glows. */
  readonly glow: number;
  /** The words on the button that leads to her. */
  readonly title: string;
  unlock(): void;
  /** The player has chosen her already. */
  isChosen(): boolean;
  choose(): void;
}

/** Four cards that children bring from class, and who comes when they are complete. */
export class CardAlbum extends withNodes(PanelBase3D, {
  CC_imageBg: UiNode,
  CC_imageIcon1: Loader,
  CC_imageIcon2: Loader,
  CC_imageIcon3: Loader,
  CC_imageIcon4: Loader,
  CC_imageTop: UiNode,
  CC_comCount: UiNode,
  CC_labelCount: Label,
  CC_buttonBack: ScaleButton,
  CC_buttonSure: Button,
}) {
  /** Nothing of the reward shines through. */
  override panelMaskAlpha = 0.94;
  /** The card that has just been won, if one has. It is in the bag already. */
  declare context: { itemId?: number };
  protected readonly prize!: Prize;
  private bFinish = false;
  private isLeaving = false;

  override buildUi() {
    const { prize, context, icons } = this;
    const owned = prize.cards.map((card) => BaseFacade.mItem.isOwned(card));
    this.bFinish = owned.every(Boolean);
    // Before anything is shown: a player who closes the game now has lost nothing.
    if (this.bFinish) prize.unlock();

    const newCard = icons[prize.cards.indexOf(context.itemId ?? 0)];
    icons.forEach((icon, i) => (icon.visible = owned[i] && icon !== newCard));
    this.comCount.zIndex = ORDER.count;
    this.imageTop.zIndex = ORDER.frame;
    for (const button of [this.buttonBack, this.buttonSure]) button.scale.set(0);
    this.showCount();
    mgrSound.play(prize.sound);
    if (newCard) this.scheduleOnce(ARRIVAL, () => this.showNewItem(newCard));
    else this.showButtons();
  }

  on_click_buttonBack() {
    this.close();
  }

  on_click_buttonSure() {
    const { prize } = this;
    if (!this.bFinish || prize.isChosen()) return this.close();
    if (this.isLeaving) return;
    this.isLeaving = true;
    leaveFor(this, () => prize.choose());
  }

  private get icons() {
    return [this.imageIcon1, this.imageIcon2, this.imageIcon3, this.imageIcon4];
  }

  private showCount() {
    this.labelCount.text = `${this.icons.filter(({ visible }) => visible).length}/4`;
  }

  private showNewItem(icon: Loader) {
    icon.zIndex = ORDER.flying;
    flyIntoPlace(icon, this.imageBg, () => this.setCount(icon));
  }

  private setCount(icon: Loader) {
    const { prize, bFinish, labelCount, imageBg } = this;
    icon.zIndex = ORDER.card;
    this.showCount();
    Tweens.tween(labelCount).to(0.3, { scale: 1.3 }).to(0.2, { scale: 1 }).start();
    const size = bFinish ? 2.5 : 1.5;
    effects.play('eff_ui_cardsp_glow', bFinish ? imageBg : icon, { seconds: prize.glow, size });
    if (bFinish) effects.play('eff_ui_jinghua_flare', imageBg);
    this.showButtons();
  }

  private showButtons() {
    if (this.bFinish) this.buttonSure.title = this.prize.title;
    for (const button of [this.buttonBack, this.buttonSure]) {
      button.scale.set(1);
      void motions.pop(button, BUTTONS);
    }
  }
}
