import { startRecording } from '../../offers/offerRecording.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { db } from '../../core/db.ts';
import { Mathf } from '../../core/Mathf.ts';
import { Timer } from '../../core/Timer.ts';
import { Tweens } from '../../core/Tweens.ts';
import type { Object3D } from '../../engine/nodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Stage } from '../../engine/Stage.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { ways } from '../../ui/feature.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import { RoleAvatar } from '../../people/heroine/RoleAvatar.ts';
import { placeCards } from './placeCards.ts';
import { ViewRoleSelectCard } from './ViewRoleSelectCard.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelRoleSelect: void;
  }
}

const MUSIC = 'home';
const WELCOME = 'hello';
const GUIDE = 100;
/** What ends that lesson. */
const CHOSEN = 'PanelRoleSelect.selectCard';
/** Seconds between two cards, and how long each flies. */
const DEAL = 0.3;
const FLIGHT = 0.5;
/** From where the cards are dealt. */
const HAND = { x: 100, y: 100 };

/** How large the chosen card gets. */
const NEAR = 1.5;

/**
 * Who does the player want to be? The first screen of a new player, and later the way to other heroines.
 */
export class PanelRoleSelect extends withNodes(PanelBase3D, {
  CC_buttonBack: ScaleButton,
  CC_compCardContainer: UiNode,
  CC_buttonOk: Button,
  CC_comGuide: UiNode,
}) {
  static override readonly sourceName = 'ui://main/PanelRoleSelect';
  override readonly PANEL_NAME = '角色选择';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  private cards: ViewRoleSelectCard[] = [];
  private chosen?: ViewRoleSelectCard;
  private effect?: Object3D;
  /** The player has said yes, and nothing else counts until the screen has gone. */
  private isDecided = false;

  /** A new player chooses among some heroines. Later she sees all whom this version of the game has. */
  private static get roleIds() {
    const isThere = mgrRole.getNatalRoleId() ? mgrRole.isGameResVersionOpened : mgrRole.isBaseRole;
    const roles = Object.values(db.get_role_db_map()).map(({ id }) => id);
    return roles.filter((id) => isThere.call(mgrRole, id)).reverse();
  }

  override buildUi() {
    const isFirst = !mgrRole.getNatalRoleId();
    mgrSound.play(MUSIC);
    if (!isFirst) mgrSound.play(WELCOME);
    this.buttonBack.visible = !isFirst;
    this.cards = PanelRoleSelect.roleIds.map((roleId) => this.makeCard(roleId));
    this.deal();
    if (!isFirst) startRecording();
    this.choose(this.cards[Mathf.random(0, this.cards.length - 1)]);
    this.buttonOk.scale.set(0);
    this.scheduleOnce(DEAL * this.cards.length, () => this.begin());
  }

  on_click_buttonOk() {
    const { chosen } = this;
    if (!chosen || this.isDecided) return;
    if (chosen.roleId === mgrRole.getNatalRoleId()) {
      return mgrTip.showMsgTip('她已经是你的伙伴了喔！');
    }
    this.isDecided = true;
    // A player who takes the card that was chosen for her at first has tapped on none. It counts, too.
    mgrGuide.sendGuideMsg(CHOSEN);
    this.showAlone(chosen);
  }

  on_click_buttonBack() {
    if (this.isDecided) return;
    mgrSdk.stopRecordVideo();
    PanelWarpWithAnim.warp('PanelMain');
  }

  /** The cards are on their way already, and all else stands still for them. */
  override onUncover() {}

  private get slots() {
    const { width, height } = this.compCardContainer;
    return placeCards(this.cards.length, width, height);
  }

  private makeCard(roleId: number) {
    const card = new ViewRoleSelectCard({ roleId });
    card.create();
    card.onClick(this, () => this.choose(card));
    return this.compCardContainer.addChild(card);
  }

  /** The first card is the last one of the table, in the lower right corner. */
  private deal() {
    const { cards, slots } = this;
    cards.forEach((card, i) => {
      const { x, y, scale } = slots[i];
      card.scale.set(scale);
      card.position.copyFrom(this.compCardContainer.toLocal(HAND));
      card.alpha = 0;
      Tweens.tween(card)
        .delay(DEAL * i)
        .parallel(
          Tweens.jumpTo(FLIGHT, x, y, 200, 1),
          Tweens.tween().to(FLIGHT, Tweens.PROP.ALPHA1, Tweens.OPTION.SINE_IN),
        )
        .call(() => this.land(card))
        .start();
    });
  }

  /** Only pictures fly. Later there are too many girls, and only the chosen one comes alive. */
  private land(card: ViewRoleSelectCard) {
    if (card !== this.chosen) return;
    this.glow('eff_ui_card_choose', card);
    if (mgrRole.getNatalRoleId()) this.wake(card);
  }

  private wake(card: ViewRoleSelectCard) {
    card.greet();
    card.enliven();
  }

  /** One after the other, so that a new player can choose meanwhile. */
  private wakeAll() {
    const sleeping = this.cards.filter((card) => card !== this.chosen);
    const next = () => sleeping.shift()?.enliven(next);
    this.chosen?.greet();
    this.chosen?.enliven(next);
  }

  private begin() {
    // A player who left before she had called a heroine home is asked again, with the lesson.
    if (!mgrRole.getNatalRoleId()) mgrGuide.resetGuide(GUIDE);
    mgrGuide.startGuide(GUIDE);
    this.pointAtChosen();
    mgrGuide.registerGuideNode('PanelRoleSelect.guideNode', this.comGuide);
    Tweens.tween(this.buttonOk).to(0.3, Tweens.PROP.SCALE1, Tweens.OPTION.BACK_OUT).start();
    if (mgrRole.getNatalRoleId()) return;
    this.wakeAll();
    Timer.callLoopFrame(1, (timer) => this.hint(timer), this);
  }

  /** The lesson's hand points at the chosen girl, in an area so large that any card can be tapped. */
  private pointAtChosen() {
    const { chosen, cards, comGuide, resNode, compCardContainer } = this;
    if (!chosen) return;
    // Her card may still be on its way there.
    const { x, y } = resNode.toLocal(this.slots[cards.indexOf(chosen)], compCardContainer);
    comGuide.resize(2 * Stage.width, 2 * Stage.height);
    comGuide.centerAt(x - 40, y + 40);
  }

  /** A new player may not know how to go on. */
  private hint(timer: Timer) {
    if (mgrGuide.isGuiding()) return;
    timer.stop();
    this.scheduleOnce(3, () => !this.isDecided && this.addEffect('eff_ui_xsyd', this.buttonOk));
  }

  private choose(card: ViewRoleSelectCard) {
    if (this.isDecided) return;
    if (mgrRole.getNatalRoleId() && this.chosen !== card) this.chosen?.rest();
    this.chosen = card;
    mgrGuide.sendGuideMsg(CHOSEN);
    if (card.alpha === 1) {
      this.glow('eff_ui_card_choose', card);
      this.wake(card);
    }
    const isHerself = card.roleId === mgrRole.getNatalRoleId();
    if (!mgrRole.isRoleUnlocked(card.roleId)) this.buttonOk.title = '去解锁';
    else this.buttonOk.title = isHerself ? '已选择' : '选好了';
  }

  private showAlone(card: ViewRoleSelectCard) {
    const { width, height } = this.compCardContainer;
    this.removeEffectByOwner(this.buttonOk);
    for (const other of this.cards) {
      if (other !== card) Tweens.tween(other).to(0.3, Tweens.PROP.ALPHA0).start();
    }
    card.setTop();
    card.greet();
    void RoleAvatar.prepare(card.roleId);
    Tweens.tween(card)
      .to(0.5, { x: width / 2, y: height / 2, scale: NEAR }, Tweens.OPTION.SINE_IN_OUT)
      .call(() => {
        this.glow('eff_ui_switch_glow', card);
        card.dressForHome();
      })
      .delay(1)
      .call(() => this.follow(card.roleId))
      .start();
  }

  /** Home with the chosen heroine, or to where she can be won. */
  private follow(newRoleId: number) {
    // The cards come back, for there may be nothing but a tip, or a screen that does not open.
    this.scheduleOnce(1, () => this.showAll());
    if (mgrRole.isRoleUnlocked(newRoleId)) {
      const how = mgrRole.getNatalRoleId() ? 'bRoleSwitch' : 'bNewRole';
      return PanelWarpWithAnim.warp('PanelMain', { [how]: true, newRoleId });
    }
    const { routerId } = db.get_role_db(newRoleId) ?? {};
    if (routerId) ways[routerId]?.();
  }

  private showAll() {
    const { cards, slots, chosen } = this;
    this.isDecided = false;
    cards.forEach((card, i) => {
      Tweens.tween(card)
        .to(0.3, { ...slots[i], alpha: 1 })
        .start();
    });
    if (chosen) this.glow('eff_ui_card_choose', chosen);
  }

  /** Around one card at a time. */
  private glow(effect: string, card: ViewRoleSelectCard) {
    if (this.effect) this.removeEffect(this.effect);
    this.effect = this.addEffect(effect, card);
  }
}
