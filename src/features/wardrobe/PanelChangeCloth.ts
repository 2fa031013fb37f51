import type { SoundName } from '../../../content/sounds/names.ts';
import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { Logger } from '../../core/Logger.ts';
import { CHAGE_PART_ANIMATION, PartType } from '../../people/heroine/PartType.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { Clock } from '../../engine/Clock.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { Shortcut } from '../../engine/Shortcut.ts';
import { Stage } from '../../engine/Stage.ts';
import { mgrReview } from '../../host/mgrReview.ts';
import { CustomSourceBar } from '../../ui/tips/CustomSourceBar.ts';
import { Director } from '../../ui/Director.ts';
import { Dusk } from '../../ui/motion/Dusk.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { motions } from '../../ui/motion/motions.ts';
import type { Panels } from '../../ui/Panels.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { Patience } from '../../ui/curtain/Patience.ts';
import { Story } from '../../ui/Story.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { ClothesNote, NOTE } from './ClothesNote.ts';
import { DressingRoom } from './DressingRoom.ts';
import { LetterScore, SCORE } from './LetterScore.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';
import { type Occasion, occasionOf } from './occasions.ts';
import type { ChoiceEnd } from '../../people/heroine/Outfit.ts';
import { piecesOf } from '../../people/heroine/pieces.ts';
import { IDLE } from '../../people/heroine/RoleAvatarActing.ts';
import { type Part, Racks, RACKS } from './Racks.ts';
import { TryOn } from './TryOn.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelChangeCloth: {
      stageId?: number;
      /** The letter has cost no energy. */
      isFree?: boolean;
      bfromComptition?: boolean;
      /** The player takes part in the contest with what she has chosen. */
      fCompete?(themeId?: number): void;
    };
  }
}

const PUT_ON = 'putOn';
/** Some clothes sound like what they are. */
const SOUNDS: Record<number, SoundName | undefined> = {
  [PartType.dress]: 'gownOn',
  [PartType.shoe]: 'shoesOn',
  [PartType.earDec]: 'jewelOn',
  [PartType.neckDec]: 'jewelOn',
};
/** Seconds for which the heroine waits for her clothes before she goes. */
const PATIENCE = 5;
/** Seconds in which a second tap still belongs to the one that has put something on. */
const HASTE = 0.3;
/** Pixels from the middle of the screen up to the middle of the heroine. */
const HEART = 180;

/**
 * The dressing room: a tap on a tile, and the heroine wears it. It serves her own pleasure, a letter
 * (`stageId`) and the weekly contest.
 */
export class PanelChangeCloth extends withNodes(PanelBase3D, {
  ...SCORE,
  ...NOTE,
  ...RACKS,
  CC_comEmpty: UiNode,
  CC_sourceDiamondBar: CustomSourceBar,
  CC_titleBar: UiNode,
  CC_TargetScore: UiNode,
  CC_roomBottom: UiNode,
  CC_buttonBack: ScaleButton,
  CC_buttonSummit: ScaleButton,
}) {
  static override readonly sourceName = 'ui://change_cloth/PanelChangeCloth';
  override readonly PANEL_NAME = '换装界面|参赛换装|关卡换装';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  declare context: Panels['PanelChangeCloth'];
  declare private room: DressingRoom;
  /** If the heroine dresses for a letter. */
  private score?: LetterScore;
  private readonly note = new ClothesNote(this);
  private racks!: Racks;
  private tryOn!: TryOn;
  /** When the heroine was last given something to wear. */
  private dressedAt = -Infinity;
  /** The player has finished: the heroine is ready, or on her way out. */
  isDone = false;
  /** The great show is paid, and comes when the player is ready. */
  hasShow = false;
  /** Turns while clothes are on their way. */
  private wheel?: Patience;

  override getPreLoadModels() {
    return [
      ...DressingRoom.models,
      ...this.occasion.getClothes().flatMap((partId) => piecesOf(partId).modelIds),
    ];
  }

  override buildUi() {
    if (!BaseFacade.mItem.isOwned(BASE_ITEM_ID.GUIDE_PART)) {
      BaseFacade.mItem.addItem(BASE_ITEM_ID.GUIDE_PART, 1, '引导');
    }
    const clothes = this.occasion.getClothes();
    this.room = new DressingRoom(clothes);
    this.enterPlace(this.room.place);
    Scripts.add(this.resNode, new Dusk());
    this.tryOn = new TryOn(clothes);
    this.sourceDiamondBar.fillData(BASE_ITEM_ID.DIAMOND);
    const { stageId } = this.context;
    this.titleBar.visible = this.TargetScore.visible = stageId !== undefined;
    if (stageId) this.score = new LetterScore(this, stageId);
    this.racks = new Racks(this, {
      heroine: this.heroine,
      tryOn: this.tryOn,
      stageId,
      types: this.occasion.types,
      onOpen: (type) => this.room.show(type),
      onTap: (part) => this.tap(part),
    });
    this.room.camera.look();
    this.heroine.registerAllLoadEndCallback(() => this.refresh());

    mgrGuide.registerGuideNode('PanelChangeCloth.blockTag', this.titleBar);
    mgrGuide.registerGuideNode('PanelChangeCloth.buttonSummit', this.buttonSummit);
    mgrGuide.registerGuideNode('PanelStageScene.guideTip1', this.comEmpty);
    Scripts.add(this.buttonBack, new Shortcut('Escape', () => this.on_click_buttonBack()));
    Global.registerListeners(this, {
      MSG_GUIDE_FINISH: this.onMsgGuideFinish,
    });
    this.occasion.begin(this);
  }

  override dispose() {
    this.room?.destroy();
    super.dispose();
  }

  get heroine() {
    return this.room.heroine;
  }

  act(animId = '', bRestart = true) {
    this.heroine.playAnimation(animId, { restart: bRestart });
  }

  on_click_buttonBack() {
    if (this.isDone) return;
    this.isDone = true;
    this.occasion.leave(this);
  }

  on_click_buttonSummit() {
    if (this.isDone) return;
    this.isDone = true;
    void this.submit();
  }

  /** The player has asked for the great show, but went on dressing before its video was over. */
  rememberShow() {
    this.hasShow = true;
    mgrTip.showMsgTip('华丽登场准备好了，搭配好就出发！');
  }

  /** The player has changed her mind and goes on dressing. */
  stay() {
    this.isDone = false;
  }

  /** One sees nothing but the heroine. */
  clear() {
    this.room.camera.look();
    const { buttonBack, buttonSummit, nodeSource, roomBottom } = this;
    for (const node of [buttonBack, buttonSummit, nodeSource, roomBottom]) {
      void motions.leave(node);
    }
  }

  /** What the player tapped last may still be on its way. If it takes long, the heroine goes ahead. */
  private async submit() {
    const { heroine } = this;
    await new Story(this).until(PATIENCE, (done) => heroine.registerAllLoadEndCallback(done));
    Logger.log('完成换装==', this.context.stageId);
    this.occasion.submit(this, heroine.getPartIds());
    mgrGuide.sendGuideMsg('PanelChangeCloth.clickButtonSummit');
  }

  private get occasion(): Occasion {
    return occasionOf(this.context);
  }

  private tap({ id, type }: Part) {
    if (this.isDone) return;
    Logger.log('点击onClickPart', id);
    if (!mgrPart.isPartResOpened(id)) return mgrTip.showMsgTip('暂未开放,敬请期待');
    if (!this.heroine.outfit.has(id)) {
      return this.tryOn.ask(id, () => this.wear(id));
    }
    if (Clock.now < this.dressedAt + HASTE) return;
    void this.follow(id, this.heroine.setDefaultByType(type));
    this.refresh();
    mgrGuide.sendGuideMsg(`PanelChangeCloth.clickPart${id}`);
  }

  /** If its video took longer than the player has stayed, it waits for her. */
  private wear(partId: number) {
    if (this.hasClosed || this.isClosing || this.isDone) TryOn.keep(partId);
    else if (!this.heroine.outfit.has(partId)) this.putOn(partId);
  }

  private putOn(partId: number) {
    this.dressedAt = Clock.now;
    void this.follow(partId, this.heroine.outfit.putOn(partId));
    mgrSound.play(SOUNDS[db.get_part_db(partId)?.type ?? 0] ?? PUT_ON);
    this.note.describe(partId);
    this.refresh();
    mgrGuide.sendGuideMsg(`PanelChangeCloth.clickPart${partId}`);
    if (!this.score) return;
    const opinion = this.score.likes(partId) ? 'fitsWell' : 'fitsLess';
    // After the sound of the clothes: both at once would be a blur.
    this.scheduleOnce(0.3, () => mgrSound.play(opinion));
  }

  /** Until the heroine wears it, or has taken it off. */
  private async follow(partId: number, choice?: Promise<ChoiceEnd>) {
    const end = await choice;
    if (end === 'outdated') return;
    this.refresh();
    if (end === 'missing') mgrTip.showMsgTip('衣服还在路上，再点一次试试吧！');
    else if (!this.isDone) this.celebrate(db.get_part_db(partId)?.type);
  }

  private celebrate(type?: PartType) {
    if (!type) return;
    const middle = { x: Stage.width / 2, y: Stage.height / 2 - HEART };
    for (let i = 0; i < 2; i++) this.addEffect('e_lianxing_xiaobao', middle, 2, 8);
    // With both hands busy, her gesture would put away what she has just been given to hold.
    const isHeld = type === PartType.handDec && this.heroine.clothes.isHolding;
    this.act(isHeld ? IDLE : CHAGE_PART_ANIMATION[type], false);
  }

  /** On a slow line one sees that clothes are coming. */
  private showPatience() {
    const { isWaiting } = this.heroine.outfit;
    if (isWaiting === Boolean(this.wheel)) return;
    this.wheel?.destroy({ children: true, context: true });
    this.wheel = isWaiting ? this.addChild(new Patience()) : undefined;
    this.wheel?.position.set(this.width / 2, this.height / 2 - HEART);
  }

  private refresh() {
    this.racks.refresh();
    this.showPatience();
    const { heroine, score } = this;
    if (score) heroine.registerAllLoadEndCallback(() => score.show(heroine.getPartIds()));
  }

  private onMsgGuideFinish() {
    Logger.log('收到新手引导结束的消息');
    if (mgrReview.isShowInviteButton()) Director.openPanel('PanelPreviewIosInvite');
  }
}
