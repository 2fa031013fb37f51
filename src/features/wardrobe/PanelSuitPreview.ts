import { mgrAdv } from '../../host/mgrAdv.ts';
import { mgrChannel } from '../../host/mgrChannel.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { Tweens } from '../../core/Tweens.ts';
import { ease } from '../../engine/ease.ts';
import { Tween } from '../../engine/Tween.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { Particle } from '../../render/Particle.ts';
import { Director } from '../../ui/Director.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Panels } from '../../ui/Panels.ts';
import { UiHelper } from '../../ui/UiHelper.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Group } from '../../uikit/Group.ts';
import { Label } from '../../uikit/Label.ts';
import { List } from '../../uikit/List.ts';
import { Picture } from '../../uikit/Picture.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import type { CustomSuitPreviewItem } from './CustomSuitPreviewItem.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';
import { mgrSuit } from '../../people/heroine/mgrSuit.ts';
import { presentGirl } from '../../people/heroine/presentGirl.ts';
import { RoleAvatar } from '../../people/heroine/RoleAvatar.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelSuitPreview: { suitTypeId: number };
  }
}

const VIEW = { fov: 45, distance: 3.25, height: 0.64 };
const DOUBLE = 'double_reward';
/** Radians by which the heroine is turned when she comes in another suit. */
const TURN = 1.4;

/** The suits of one type, each on the player's girl, with its parts and what a whole one brings. */
export class PanelSuitPreview extends withNodes(PanelBase3D, {
  CC_labelSuitName: Label,
  CC_buttonBack: ScaleButton,
  CC_buttonLeft: ScaleButton,
  CC_buttonRight: ScaleButton,
  CC_listPart: List,
  CC_buttonReward: ScaleButton,
  CC_spriteItem: Picture,
  CC_spriteRewarded: Picture,
  CC_labelRewardAmount: Label,
  CC_nodeProgress: UiNode,
  CC_spriteProgress: Picture,
  CC_labelProgress: Label,
  CC_comShare: UiNode,
  CC_buttonShare: Button,
  CC_groupShareReward: Group,
  CC_labelShareRewardAmount: Label,
}) {
  static override readonly sourceName = 'ui://periphery/PanelSuitPreview';
  override readonly PANEL_NAME = '套装预览';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  declare context: Panels['PanelSuitPreview'];
  declare private suitIds: number[];
  declare private avatar: RoleAvatar;
  private suitIndex = 0;
  private fullProgress = 0;
  /** The player is being asked whether she wants to double her reward. */
  private isAsked = false;
  private hasShared = false;

  override buildUi() {
    this.suitIds = mgrSuit.getSuitIdsByTypeId(this.context.suitTypeId);
    this.fullProgress = this.spriteProgress.width;
    this.spriteProgress.setAnchor(0, 0.5);
    this.comShare.scale.set(0);
    this.buttonLeft.visible = this.buttonRight.visible = this.suitIds.length > 1;

    this.avatar = presentGirl(this, this.suit?.partIds ?? [], VIEW);
    // Behind the heroine, or stars would shine in her face.
    this.linkModelAtBack(Global.poolManager.get(Particle, 'eff_ui_tujian'))?.position.setZ(-1);
    this.showSuit();
    Global.registerListeners(this, {
      ITEM_CHANGE: this.refresh,
      SDK_SHARE_SUC: this.onShared,
    });
  }

  on_click_buttonBack() {
    Global.sendMsg('MSG_REFRESH_SUIT');
    this.close();
  }

  on_click_buttonLeft() {
    this.turn(-1);
  }
  on_click_buttonRight() {
    this.turn(1);
  }

  on_click_buttonReward() {
    const { suitId } = this;
    if (this.isAsked || !this.hasReward) return;
    if (!mgrAdv.mayAsk(DOUBLE)) return void mgrSuit.getRewardBySuitId(suitId);

    this.isAsked = true;
    mgrAdv.statisVideoShow(DOUBLE);
    mgrTip.doubleAdTip(DOUBLE, BASE_ITEM_ID.DIAMOND, this.firstReward, (isWatched) => {
      this.isAsked = false;
      mgrSuit.getRewardBySuitId(suitId, isWatched ? 2 : 1);
    });
  }

  on_click_buttonShare() {
    mgrSdk.share();
  }

  /** Once is enough for a visit. */
  private onShared() {
    this.hasShared = true;
    this.refresh();
  }

  private get suitId() {
    return this.suitIds[this.suitIndex];
  }

  private get suit() {
    return db.get_suit_db(this.suitId);
  }

  private get firstReward() {
    return this.suit?.collectionRewards[0]?.[1] ?? 0;
  }

  private get hasReward() {
    const { suitId } = this;
    const isWhole = mgrSuit.getCollectProgressBySuitId(suitId) === 1;
    return isWhole && !mgrSuit.checkIfRewardedBySuitId(suitId);
  }

  /** From one suit to the next, which the heroine shows with a turn. */
  private turn(by: 1 | -1) {
    const { avatar, suitIds } = this;
    if (avatar.bLoading) return;
    this.suitIndex = (this.suitIndex + by + suitIds.length) % suitIds.length;
    // Not all suits bring hair, and then the heroine wears her own.
    avatar.clear().fillByPartIds(this.suit?.partIds ?? []);
    avatar.setShowAfterLoadedMain();
    avatar.rotation.y = by * TURN;
    Tweens.tween(avatar.rotation).to(0.45, { y: 0 }, Tweens.OPTION.BACK_OUT).start();
    this.showSuit();
  }

  private showSuit() {
    const { suit, avatar } = this;
    if (!suit) return;
    this.labelSuitName.text = suit.name;
    this.labelRewardAmount.text = this.firstReward;
    avatar.playAnimation(suit.showAnimationId);
    avatar.registerAllLoadEndCallback(() => this.prepareNeighbours());
    this.listPart.offset = 0;
    this.refresh();
  }

  /** So that the next suit is there at once, whichever way the player goes. */
  private prepareNeighbours() {
    const { suitIds, suitIndex } = this;
    for (const by of [1, -1]) {
      const suitId = suitIds[(suitIndex + by + suitIds.length) % suitIds.length];
      void RoleAvatar.prepare(this.avatar.roleId, db.get_suit_db(suitId)?.partIds);
    }
  }

  private refresh() {
    const { suitId, suit, spriteItem } = this;
    this.listPart.fill(suit?.partIds ?? [], {
      draw: (cell: CustomSuitPreviewItem, partId) => cell.fillData({ partId }),
      tap: (partId) => void Director.openPanel('PanelPartDetailDialog', { partId }),
    });
    const isRewarded = mgrSuit.checkIfRewardedBySuitId(suitId);
    this.spriteRewarded.visible = isRewarded;
    this.nodeProgress.visible = !isRewarded;
    const progress = mgrSuit.getCollectProgressBySuitId(suitId);
    this.spriteProgress.visible = progress > 0;
    this.spriteProgress.width = this.fullProgress * progress;
    this.labelProgress.text = mgrPart.getSuitProgress(suitId).join(' / ');

    Tweens.clearTween(spriteItem);
    spriteItem.angle = 0;
    if (this.hasReward) UiHelper.playRotCycle(spriteItem);
    this.offerShare(isRewarded && !this.hasShared && mgrChannel.canShare());
  }

  /** In the place of the reward, once the player has taken that. */
  private offerShare(isOffered: boolean) {
    const amount = mgrChannel.getShareRewardAmount();
    this.labelShareRewardAmount.text = amount;
    this.groupShareReward.visible = amount > 0;
    this.comShare.visible = true;
    for (const [node, isShown] of [
      [this.comShare, isOffered],
      [this.buttonReward, !isOffered],
    ] as const) {
      void Tween.to(node, { scale: Number(isShown) }, { seconds: 0.3, ease: ease.backOut });
    }
  }
}
