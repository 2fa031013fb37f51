import { mgrAdv } from '../../host/mgrAdv.ts';
import { cop_db } from '../../core/cop_db.ts';
import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { Tweens } from '../../core/Tweens.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { CustomSourceBar } from '../../ui/tips/CustomSourceBar.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Panels } from '../../ui/Panels.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { List } from '../../uikit/List.ts';
import { Picture } from '../../uikit/Picture.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import type { CustomSeedIcon } from './CustomSeedIcon.ts';
import { mgrPlant } from './mgrPlant.ts';
import { buySeed, wayToSeed, type SeedWay } from './obtainSeed.ts';
import { payTurn, priceOfTurn, turnWheel, type Turn } from './turnWheel.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelSeedDialog: { fSow(seedId: number): void; fFailed(): void };
  }
}

const { DIAMOND, GOLD } = BASE_ITEM_ID;
const TICK = 'tick';
/** Degrees from one sector of the wheel to the next. */
const SECTOR = 60;
/** Seconds in which the hand gets faster, and as many in which it slows down. */
const SWING = 1.5;

type Video = 'unlock_seed' | 'free_seed' | 'ad_seed_turn';

/** Lets the player choose a seed for an empty plot, and win some on a wheel. */
export class PanelSeedDialog extends withNodes(PanelBase3D, {
  CC_listSeed: List,
  CC_imagePoint: Picture,
  CC_buttonExtract: Button,
  CC_imageTurnFree: UiNode,
  CC_imageTurnAd: UiNode,
  CC_imageTurnAd_headLine: UiNode,
  CC_imageTurnDiamond: UiNode,
  CC_labelTurnTip: Label,
  CC_buttonClose: ScaleButton,
  CC_sourceGoldBar: CustomSourceBar,
  CC_sourceDiamondBar: CustomSourceBar,
}) {
  static override readonly sourceName = 'ui://garden/PanelSeedDialog';
  override readonly PANEL_NAME = '种子界面';
  override bOpenAndCloseAnim = true;
  declare context: Panels['PanelSeedDialog'];
  private readonly seedIds = Object.values(db.get_seed_db_map())
    .map(({ id }) => id)
    .filter((seedId) => mgrPlant.isSeedResOpened(seedId));
  /** What the buttons say, and so what a tap costs, whatever has changed since. */
  private readonly ways = new Map<number, SeedWay>();
  private price = priceOfTurn();
  /** What the wheel is turning to. The player has it already. */
  private turn?: Turn;

  override buildUi() {
    this.sourceGoldBar.fillData(GOLD);
    this.sourceDiamondBar.fillData(DIAMOND);
    this.labelTurnTip.text = '转动转盘获得随机种子';
    this.imagePoint.alpha = 0;
    this.addEffect('eff_ui_baoxiang_star', this.buttonExtract);
    Global.registerListeners(this, {
      DAILY_SWITCH_ACTIVE: () => this.turn || this.refresh(),
    });
    this.refresh();
  }

  override dispose() {
    // The player shall know what she has won, also if she did not wait for it.
    if (this.turn) tell(this.turn);
    super.dispose();
  }

  on_click_buttonClose() {
    this.closeWith(() => this.context.fFailed());
  }

  on_click_buttonExtract() {
    if (this.turn || this.isClosing) return;
    const { price } = this;
    if (price === 'video') this.watch('ad_seed_turn');
    else if (payTurn(price)) this.spin();
    else mgrTip.alertNotEnough(DIAMOND, true, false);
  }

  private refresh() {
    for (const seedId of this.seedIds) this.ways.set(seedId, wayToSeed(seedId));
    this.listSeed.fill(this.seedIds, {
      draw: (cell: CustomSeedIcon, seedId) => cell.fillData({ seedId, way: this.wayTo(seedId) }),
      tap: (seedId) => this.choose(seedId),
    });
    const price = (this.price = priceOfTurn());
    const isHeadline = cop_db.ad_flag_style === 1;
    this.imageTurnFree.visible = price === 'ticket';
    this.imageTurnAd.visible = price === 'video' && !isHeadline;
    this.imageTurnAd_headLine.visible = price === 'video' && isHeadline;
    this.imageTurnDiamond.visible = price === 'diamonds';
    if (price === 'video') mgrAdv.statisVideoShow('ad_seed_turn');
  }

  private choose(seedId: number) {
    if (this.isClosing) return;
    const way = this.wayTo(seedId);
    if (way === 'locked') return this.watch('unlock_seed', seedId);

    mgrGuide.sendGuideMsg('PanelSeedDialog.clickButtonSow');
    if (way === 'bag') this.sow(seedId);
    else if (way === 'video') this.watch('free_seed', seedId);
    else buySeed(seedId, () => this.sow(seedId));
  }

  private wayTo(seedId: number) {
    return this.ways.get(seedId) ?? wayToSeed(seedId);
  }

  /** If the player has closed the dialog meanwhile, the seed stays in her bag. */
  private sow(seedId: number) {
    this.closeWith(() => this.context.fSow(seedId));
  }

  private watch(advName: Video, seedId = 0) {
    mgrAdv.watch(advName, { seedId }, () => this.pay(advName, seedId));
  }

  private pay(advName: Video, seedId: number) {
    if (advName === 'ad_seed_turn') return this.spin();

    if (advName === 'unlock_seed') mgrPlant.unlockSeed(seedId);
    BaseFacade.mItem.addItem(seedId, 1, advName === 'unlock_seed' ? '解锁种子' : '免费种子');
    this.refresh();
    if (advName === 'free_seed') this.choose(seedId);
  }

  /** It is paid. The hand goes round once, and on to the sector that luck has chosen. */
  private spin() {
    const turn = turnWheel(this.seedIds);
    // A video may come late, when the wheel turns already, or the dialog has gone.
    if (this.turn || this.isClosing) return tell(turn);

    this.turn = turn;
    const { imagePoint } = this;
    const angle = 360 + (turn.sector - 1) * SECTOR;
    const { SINE_IN, SINE_OUT } = Tweens.OPTION;
    let passed = 0;
    const tick = () => {
      const sector = Math.floor(imagePoint.angle / SECTOR + 0.5);
      if (sector !== passed) mgrSound.play(TICK);
      passed = sector;
    };
    Object.assign(imagePoint, { angle: 0, alpha: 0 });
    Tweens.tween(imagePoint)
      .to(0.3, { alpha: 1 })
      .to(SWING, { angle: angle / 2 }, { ...SINE_IN, onUpdate: tick })
      .to(SWING, { angle }, { ...SINE_OUT, onUpdate: tick })
      .call(() => this.finish(turn))
      .start();
  }

  private finish(turn: Turn) {
    this.turn = undefined;
    tell(turn);
    this.refresh();
  }
}

function tell({ won }: Turn) {
  for (const { seedId, count } of won) mgrTip.addGotItemTip(seedId, count);
}
