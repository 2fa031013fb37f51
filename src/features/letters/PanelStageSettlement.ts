import cheers from '../../../content/tables/words_cheer.json';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { offerRecording } from '../../offers/offerRecording.ts';
import { db } from '../../core/db.ts';
import { ANIMATION_DB_ID } from '../../core/ids/ANIMATION_DB_ID.ts';
import { MODEL_DB_ID } from '../../core/ids/MODEL_DB_ID.ts';
import { Logger } from '../../core/Logger.ts';
import { Tools } from '../../core/Tools.ts';
import { Tweens } from '../../core/Tweens.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import type { Panels } from '../../ui/Panels.ts';
import { Story } from '../../ui/Story.ts';
import { UiHelper } from '../../ui/UiHelper.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { Picture } from '../../uikit/Picture.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';
import { EStageRating, mgrStage, type StageResult } from '../../people/story/mgrStage.ts';
import { RoleAvatar } from '../../people/heroine/RoleAvatar.ts';
import { StagePanel } from './StagePanel.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelStageSettlement: { extraScore?: number };
  }
}

const PLACE = MODEL_DB_ID.map04;
const { dianji_body01_dianji_body01: GLAD, shibai_shibai01: SORRY } = ANIMATION_DB_ID;
const PASSED = 'pass';
const FAILED = 'fail';
const DOUBLE = 'double_reward';
const { DIAMOND, GOLD } = BASE_ITEM_ID;
/** What a video doubles. */
const CURRENCIES: number[] = [DIAMOND, GOLD];
/** Pixels that the score comes down from above. */
const FALL = 500;
/** Seconds for which the stamp sparkles. */
const SPARKLE = 3;
/** Seconds after which the player goes on, even if the heroine's gesture has not ended. */
const PATIENCE = 8;

/**
 * Tells whether the heroine's clothes were good enough for a letter. If not, the player may try again.
 */
export class PanelStageSettlement extends withNodes(StagePanel, {
  CC_compTop: UiNode,
  CC_labelScore: Label,
  CC_labelScoreTip: Label,
  CC_imageFailed: Picture,
  CC_imageGood: Picture,
}) {
  static override readonly sourceName = 'ui://change_cloth/PanelStageSettlement';
  override readonly PANEL_NAME = '关卡结算';
  declare context: Panels['PanelStageSettlement'];
  private avatar!: RoleAvatar;
  private result?: StageResult;

  override getPreLoadModels() {
    return [...super.getPreLoadModels(), PLACE];
  }

  override buildUi() {
    super.buildUi();
    Logger.log('分享录屏');
    const worn = mgrStage.getSummitCloths();
    // Before anything is shown: a player who closes the game now has lost nothing.
    const { extraScore = 0 } = this.context;
    this.result = mgrStage.finishStage(mgrStage.getCurrentStageId(), worn, extraScore);

    // The heroine keeps on what she was praised for.
    if (this.hasPassed) mgrPart.setLastClothes(worn);

    this.avatar = new RoleAvatar(undefined, undefined, worn);
    this.avatar.clothes.keepsThings = true;
    this.avatar.setShowAfterLoadedMain();
    this.linkModelAtBack(this.avatar);
    this.linkPlace(PLACE, this.avatar);
    this.cameraFollow.jumpTo({ distance: 2, fov: 60, offset: [0, 0.9, 0] });

    this.labelScore.text = 0;
    this.imageFailed.visible = this.imageGood.visible = false;
    this.compTop.y -= FALL;
  }

  /** Nothing moves but the score, which comes down by itself. */
  override onUncover() {
    this.beginOnce();
  }

  protected override begin() {
    const { compTop } = this;
    Tweens.tween(compTop)
      .to(0.5, { y: compTop.y + FALL }, Tweens.OPTION.BACK_OUT)
      .call(() => void this.tell())
      .start();
  }

  private get hasPassed() {
    return this.result?.rating === EStageRating.pass;
  }

  private async tell() {
    const { hasPassed, result } = this;
    const score = Math.floor(result?.score ?? 0);
    this.labelScore.text = score;
    const [enough = 0] = db.get_stage_db(result?.stageId ?? 0)?.passScore ?? [];
    const isFar = score < enough / 2;
    const words = isFar ? cheers.stageFar : cheers.stageNearly;
    const cheer = Tools.randomOne(hasPassed ? cheers.stagePassed : words) ?? '';
    this.labelScoreTip.text = hasPassed ? cheer : `还差 ${enough - score} 分，${cheer}`;
    if (isFar) this.imageFailed.src = 'postmark-far';
    const stamp = hasPassed ? this.imageGood : this.imageFailed;
    UiHelper.playStampEffect(stamp);
    this.addEffect('eff_ui_chenggong', stamp, SPARKLE);
    mgrSound.play(hasPassed ? PASSED : FAILED);
    const anim = hasPassed ? GLAD : SORRY;
    await new Story(this).until(PATIENCE, (onEnd) =>
      this.avatar.playAnimation(anim, { onEnd, restart: false, backToIdle: false }),
    );
    if (this.hasPassed) return offerRecording(this, () => this.getReward());
    mgrSdk.stopRecordVideo();
    this.goOn('PanelStageScene');
  }

  /** The player has the rewards already. With diamonds among them, a video doubles gold and diamonds. */
  private getReward() {
    const rewards = this.result?.rewards ?? [];
    const diamonds = rewards
      .filter(({ itemId }) => itemId === DIAMOND)
      .reduce((sum, { amount }) => sum + amount, 0);
    if (!diamonds || !mgrAdv.mayAsk(DOUBLE)) return this.celebrate(false);
    mgrAdv.statisVideoShow(DOUBLE);
    mgrTip.doubleAdTip(DOUBLE, DIAMOND, diamonds, (isDoubled) => this.celebrate(isDoubled));
  }

  private celebrate(isDoubled: boolean) {
    const rewards = this.result?.rewards ?? [];
    const more = isDoubled ? rewards.filter(({ itemId }) => CURRENCIES.includes(itemId)) : [];
    for (const { itemId, amount } of more) {
      BaseFacade.mItem.addItem(itemId, amount, '双倍关卡奖励');
    }
    for (const reward of rewards) {
      const amount = more.includes(reward) ? 2 * reward.amount : reward.amount;
      mgrTip.addGotItemTip(reward.itemId, amount, undefined, { bFromAd: true });
    }
    mgrTip.waitGotItemClear(this, () => this.goOn('PanelStageScene'));
  }
}
