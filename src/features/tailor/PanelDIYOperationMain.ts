import { db } from '../../core/db.ts';
import { isNodeVaild } from '../../core/isNodeVaild.ts';
import { RES_TYPE } from '../../core/RES_TYPE.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { startRecording } from '../../offers/offerRecording.ts';
import { effects } from '../../ui/scene/effects.ts';
import { EffectView } from '../../ui/scene/EffectView.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { motions } from '../../ui/motion/motions.ts';
import type { PanelBase } from '../../ui/PanelBase.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Panels } from '../../ui/Panels.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { Story } from '../../ui/Story.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { onStroke } from '../../uikit/touch.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { DressStand } from './DressStand.ts';
import { finishWork } from './finishWork.ts';
import { GarmentPaint } from './GarmentPaint.ts';
import { mgrMakeClothMain } from './mgrMakeClothMain.ts';
import { BRUSHES, Painter } from './Painter.ts';
import { LESSONS, Shelves, SHELVES } from './Shelves.ts';
import { isLocked, KINDS, suppliesOf, type Kind, type Supply } from './supplies.ts';
import { WISH, Wish } from './Wish.ts';
import { newWork, type Order, type Work } from './Work.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelDIYOperationMain: {
      /** For whom it is made. */
      roleId: number;
      /** What was asked for. */
      styleId: number;
      /** The customer who waits in the shop. Without one the player goes home afterwards. */
      userData?: Order;
    };
  }
}

/** Pixels that the petals drift. */
const PETALS = 400;
const LEAVING = '现在走，做到一半的衣服就没有了。真的要走吗？';
/** A special customer costs a video each time. */
const LEAVING_VIP = '现在走，做到一半的衣服就没有了，再帮她做，还要看一次视频。真的要走吗？';
/** Seconds after which a player who has printed nothing is told that she need not. */
const HESITATION = 6;
const NO_PRINT = '挑个印花，滚到衣服上吧！不想要，就去下一步。';
/** A voice, a moment after a step has begun. */
const VOICES = { color: 'wonder', print: 'wonderMore', hanging: 'girlHappy' } as const;

/** The workshop, where the player makes a garment: she cuts it, colours it, prints on it and trims it. */
export class PanelDIYOperationMain extends withNodes(PanelBase3D, {
  ...WISH,
  ...SHELVES,
  CC_buttonBack: ScaleButton,
  CC_buttonNext: Button,
  CC_buttonSummit: Button,
  CC_buttonHard: ScaleButton,
  CC_buttonSoft: ScaleButton,
  CC_buttonWhite: ScaleButton,
  CC_hardSelect: UiNode,
  CC_softSelect: UiNode,
  CC_whiteSelect: UiNode,
  CC_comTouch: UiNode,
  CC_comOperation: UiNode,
  CC_pointEffectBegin: UiNode,
  CC_pointEffectBg: UiNode,
}) {
  static override readonly sourceName = 'ui://makeCloth/PanelDIYOperationMain';
  override readonly PANEL_NAME = '自制衣服 - 制作界面';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  declare context: Panels['PanelDIYOperationMain'];
  readonly stand = new DressStand();
  readonly paint = new GarmentPaint();
  readonly work = newWork();
  shelves!: Shelves;
  /** What follows the last stitch. It ends if the player leaves. */
  readonly ending = new Story(this);
  /** Whether the player really wants to leave. */
  question?: PanelBase;
  /** The garment is ready and has found its place, so there is nothing more to ask. */
  isFinished = false;
  private wish?: Wish;
  private painter?: Painter;
  private kind?: Kind;
  /** The present step has something to show for it. */
  private canGoOn = false;

  override getPreLoadModels() {
    return ['yijia', 'penguan', 'guntong', 'paper_dress'];
  }

  /** The brushes, so that the player can use them at once. */
  override getPreLoadResoure() {
    return Object.values(BRUSHES).map(([url]) => ({ url, kind: RES_TYPE.TEXTURE2D }));
  }

  /** The paints that were asked for. */
  override getPreLoadImages() {
    const { colorId = 0, printingId = 0 } =
      db.get_make_clothes_style_db(this.context.styleId) ?? {};
    const paints = [db.get_paint_color_db_map()[colorId], db.get_paint_print_db_map()[printingId]];
    return paints.flatMap((row) => row?.paint ?? []);
  }

  override buildUi() {
    // Petals drift behind the garment, not before it.
    const petals = this.resNode.addChildAt(new EffectView('eff_ui_bg_hua', PETALS), 1);
    petals.position.copyFrom(this.pointEffectBg.position);
    this.createScene3DBack(2, 30);
    const [rotation, offset]: [number, number, number][] = [
      [-1, 0, 0],
      [-0.04, 0.66, 0],
    ];
    this.cameraFollow.jumpTo({ fov: 30, distance: 2.5, rotation, offset, speed: 1 });
    this.scene3DBack.scene.add(this.stand);
    const style = db.get_make_clothes_style_db(this.context.styleId);
    if (style) this.wish = new Wish(this, style);
    if (this.context.userData?.bFreedomMake) this.labelWish.text = '随便画也可以';
    this.painter = Scripts.add(this.comOperation, new Painter(this));
    this.shelves = new Shelves(this, (supply) => this.use(supply));
    this.letTurn();
    mgrGuide.registerGuideNode('PanelDIYOperationMain.penguan', this.comOperation);
    EffectView.behind(this.buttonNext, 'eff_ui_tishi_icon');
    EffectView.behind(this.buttonSummit, 'eff_ui_sure_icon');
    mgrGuide.registerGuideNode('PanelDIYOperationMain.buttonNext', this.buttonNext);
    mgrSound.play('choice');
    startRecording();
    this.begin('model');
  }

  override dispose() {
    // The pool wants everything back before its scene goes.
    if (this.painter) Scripts.remove(this.painter);
    this.stand.destroy();
    this.paint.destroy();
    super.dispose();
  }

  on_click_buttonNext() {
    const next = this.kind && KINDS[KINDS.indexOf(this.kind) + 1];
    if (!next || !this.canGoOn) return;
    mgrGuide.sendGuideMsg('PanelDIYOperationMain.clickButtonNext');
    this.begin(next);
  }

  on_click_buttonSummit() {
    if (this.kind !== 'hanging') return;
    this.endStep();
    this.shelves.close();
    void finishWork(this);
  }

  on_click_buttonSoft() {
    this.useBrush('soft');
  }

  on_click_buttonHard() {
    this.useBrush('hard');
  }

  /** Takes paint off again, until the player chooses the next one. */
  on_click_buttonWhite() {
    const { kind } = this;
    if (kind !== 'color' && kind !== 'print') return;
    this.shelves.putBack(kind);
    this.painter?.wipe(kind);
    this.takeUp(true);
  }

  on_click_buttonBack() {
    if (this.isFinished) return;
    const leave = () => {
      if (!isNodeVaild(this)) return;
      this.ending.end();
      mgrSdk.stopRecordVideo();
      this.goBack(newWork());
    };
    const { bMakeCustomer, roleId = 0 } = this.context.userData ?? {};
    const words = bMakeCustomer && mgrMakeClothMain.isVip(roleId) ? LEAVING_VIP : LEAVING;
    this.question = mgrTip.alertPrompt(words, '提示', leave, undefined, '确定', '取消');
  }

  /** Back to the customer who waits in the shop, or home. */
  goBack(work: Work) {
    const { userData } = this.context;
    if (userData) PanelWarpWithAnim.warp('PanelMakeClothMain', { ...work, userData });
    else PanelWarpWithAnim.warp('PanelMain');
  }

  /** The player has begun to spray or to roll. */
  onPaint() {
    const { work, shelves, kind } = this;
    const { color, print } = shelves.chosen;
    if (kind === 'color' && color) work.usedColors.push(color);
    if (kind === 'print' && print) work.usedPrints.push(print);
    if (kind === 'color') mgrGuide.sendGuideMsg('PanelDIYOperationMain.dragPenguan');
    this.wish?.compare(work);
    this.letGoOn();
  }

  private begin(kind: Kind) {
    this.endStep();
    this.kind = kind;
    this.shelves.open(kind);
    if (kind !== 'model') this.scheduleOnce(1, () => mgrSound.play(VOICES[kind]));
    if (kind === 'model') {
      // The first pattern that is not locked hangs there from the beginning.
      this.shelves.choose(suppliesOf(kind).find((supply) => !isLocked(supply)));
      mgrGuide.startGuide(LESSONS.model);
    } else if (kind === 'color') {
      this.useBrush('soft');
      appear(this.buttonSoft, this.buttonHard, this.buttonWhite);
      mgrGuide.startGuide(LESSONS.color);
    } else if (kind === 'print') {
      this.buttonWhite.y = this.buttonSoft.y;
      appear(this.buttonWhite);
      this.scheduleOnce(HESITATION, () => this.letGoOnWithoutPrint());
    } else if (kind === 'hanging') {
      this.stand.move({ turn: 0, rise: -0.15, near: 0.7 });
      appear(this.buttonSummit);
    }
  }

  private endStep() {
    const { buttonNext, buttonSummit, comOperation } = this;
    const tips = [this.buttonSoft, this.buttonHard, this.buttonWhite, this.whiteSelect];
    for (const node of [buttonNext, buttonSummit, comOperation, ...tips]) node.visible = false;
    this.canGoOn = false;
    this.painter?.putAway();
    if (this.kind) this.stand.move({ turn: 0 });
    this.kind = undefined;
  }

  private letGoOn() {
    if (!this.canGoOn) appear(this.buttonNext);
    this.canGoOn = true;
  }

  private letGoOnWithoutPrint() {
    if (this.kind !== 'print' || this.canGoOn) return;
    mgrTip.showMsgTip(NO_PRINT);
    this.letGoOn();
  }

  private use({ kind, id }: Supply) {
    if (kind === 'model') this.cut(id);
    else if (kind === 'hanging') this.trim(id);
    else {
      this.painter?.take(kind, id);
      this.takeUp(false);
    }
  }

  /** The tool is there, to paint or to take paint off. */
  private takeUp(isWhite: boolean) {
    this.whiteSelect.visible = isWhite;
    if (!this.comOperation.visible) appear(this.comOperation);
  }

  private cut(modelId: number) {
    this.canGoOn = this.buttonNext.visible = false;
    this.stand.hang(modelId, this.paint, () => {
      effects.play('eff_ui_choose', this.pointEffectBegin, { seconds: 3 });
      this.letGoOn();
    });
  }

  private trim(hangingId: number) {
    this.work.usedHangings.push(hangingId);
    this.wish?.compare(this.work);
    mgrSound.play('star');
    const trimming = this.stand.trim(hangingId);
    const sparkle = () => {
      const spot = trimming?.getObjectByName('eff_star01');
      if (spot) effects.play('eff_ui_peishi_glow', spot, { seconds: 2, size: 0.3 });
    };
    trimming?.callIfLoaded(sparkle, this);
  }

  private useBrush(name: keyof typeof BRUSHES) {
    this.softSelect.visible = name === 'soft';
    this.hardSelect.visible = name === 'hard';
    this.painter?.useBrush(name);
  }

  /** A finger on the cloth paints there; beside it, it turns the stand. */
  private letTurn() {
    let x: number | undefined;
    let paints: boolean | undefined;
    onStroke(this.comTouch, {
      begin: () => (x = paints = undefined),
      follow: (places) => {
        paints ??= this.painter?.beginAt(places[0]) ?? false;
        if (paints) return this.painter?.follow(places);
        const finger = places[places.length - 1];
        this.stand.angles.y += finger.x - (x ?? finger.x);
        ({ x } = finger);
      },
      end: () => paints && this.painter?.stop(),
    });
  }
}

function appear(...nodes: UiNode[]) {
  for (const node of nodes) {
    node.visible = true;
    void motions.enter(node);
  }
}
