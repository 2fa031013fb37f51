import { cop_db } from '../../core/cop_db.ts';
import { db } from '../../core/db.ts';
import { Tweens } from '../../core/Tweens.ts';
import type { Goods } from '../../economy/mDrop.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { dressAdTag, VideoOffer } from '../../offers/VideoOffer.ts';
import { Director } from '../../ui/Director.ts';
import { mgrAlertRouter, MOMENT } from '../../ui/news/mgrAlertRouter.ts';
import { motions } from '../../ui/motion/motions.ts';
import type { Panels } from '../../ui/Panels.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { FAIRY_CARDS, ROLE_CARDS } from './cards.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelSchoolReward: {
      /** The player has it already. */
      reward?: Goods;
      /** Unlocked pupils in the room. Only for enough of them the class can go on. */
      studentCount: number;
      nextCallBack(): void;
      goOnCallBack(): void;
    };
  }
}

const ENOUGH = 3;
/** Where the only button stands. */
const MIDDLE = 288;
/** Seconds until the album opens, into which a card flies. */
const LOOK = 0.5;
/** With this value the publisher wants a cross in the place of the button. */
const CROSS = 2;

/** What a class has brought. The player may teach three rounds more for a video. */
export class PanelSchoolReward extends withNodes(VideoOffer, {
  CC_imageTitle: Picture,
  CC_imageIcon: Loader,
  CC_labelName: Label,
  CC_labelAmount: Label,
  CC_buttonEnd: Button,
  CC_buttonGoOn: Button,
  CC_imageAdYellowTag: Loader,
  CC_buttonClose: ScaleButton,
}) {
  static override readonly sourceName = 'ui://course/PanelSchoolReward';
  override readonly PANEL_NAME = '课堂结算';
  override bOpenAndCloseAnim = true;
  declare context: Panels['PanelSchoolReward'];

  protected override get advName() {
    return 'delay_class';
  }

  override buildUi() {
    const { reward, studentCount } = this.context;
    this.showReward(reward);

    const goesOn = studentCount >= ENOUGH && mgrAdv.checkActive(this.advName);
    this.buttonGoOn.visible = this.imageAdYellowTag.visible = goesOn;
    dressAdTag(this.imageAdYellowTag, this.advName);
    if (goesOn) this.offer();
    else this.buttonEnd.x = MIDDLE;
    const hasCross = cop_db.video_ad_close_button === CROSS;
    this.buttonClose.visible = hasCross;
    this.buttonEnd.visible = !hasCross;

    this.imageTitle.scale.set(0);
    Tweens.tween(this.imageTitle).to(0.3, Tweens.PROP.SCALE1, Tweens.OPTION.BACK_OUT).start();
    mgrAlertRouter.tryAlertView(MOMENT.reward);
  }

  on_click_buttonEnd() {
    this.goWithout(() => this.closeWith(this.context.nextCallBack));
  }
  on_click_buttonClose() {
    this.on_click_buttonEnd();
  }
  on_click_buttonGoOn() {
    this.watch();
  }

  protected override getReward() {
    return this.closeWith(this.context.goOnCallBack);
  }

  private showReward(reward?: Goods) {
    const item = reward && db.get_item_db(reward.itemId);
    this.labelName.text = item?.name ?? '今天带回一肚子笑声';
    this.labelAmount.text = reward ? `+${reward.count}` : '';
    this.imageIcon.src = item?.icon ?? '';
    const itemId = Number(reward?.itemId);
    const isForFairy = FAIRY_CARDS.includes(itemId);
    if (!isForFairy && !ROLE_CARDS.includes(itemId)) return this.showButtons();
    for (const button of this.buttons) button.scale.set(0);
    this.scheduleOnce(LOOK, () => {
      Director.openPanel(isForFairy ? 'PanelNewFairy' : 'PanelNewRole', { itemId });
      this.showButtons();
    });
  }

  private get buttons() {
    return [this.buttonEnd, this.buttonGoOn, this.imageAdYellowTag];
  }

  private showButtons() {
    for (const button of this.buttons) {
      button.scale.set(1);
      void motions.pop(button, 0.3);
    }
  }
}
