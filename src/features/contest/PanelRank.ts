import { Global } from '../../core/Global.ts';
import { MODEL_DB_ID } from '../../core/ids/MODEL_DB_ID.ts';
import { ease, type Ease } from '../../engine/ease.ts';
import { Stage } from '../../engine/Stage.ts';
import { Tween } from '../../engine/Tween.ts';
import { mgrFairy } from '../../people/fairy/mgrFairy.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { mgrAlertRouter, MOMENT } from '../../ui/news/mgrAlertRouter.ts';
import { mgrName } from '../../ui/settings/mgrName.ts';
import { motions } from '../../ui/motion/motions.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { List } from '../../uikit/List.ts';
import { Picture } from '../../uikit/Picture.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import type { CustomRankItem } from './CustomRankItem.ts';
import { mgrCollectRank } from './mgrCollectRank.ts';
import { mgrLikeRank } from './mgrLikeRank.ts';
import { mgrSpriteRank } from './mgrSpriteRank.ts';
import { TAB_COLLECT, TAB_LIKE, TAB_SPRITE, type RankEntry } from './RankEntry.ts';
import { numbered, NUMBERS, scoreNodes, showScore, type RankNumber } from './rankNodes.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelRank: void;
  }
}

/** By their tabs. Likes are counted where they are given, and all else here. */
const LISTS = {
  [TAB_SPRITE]: { manager: mgrSpriteRank, count: () => mgrFairy.getUnlockedFairyNum() },
  [TAB_LIKE]: { manager: mgrLikeRank, count: undefined },
  [TAB_COLLECT]: { manager: mgrCollectRank, count: () => mgrPart.getAllUnlockedPartNum() },
};

/** Who has the most fairies, likes or clothes: three on a cake, the others in a list, and the player. */
export class PanelRank extends withNodes(PanelBase3D, {
  CC_rank1: UiNode,
  CC_rank2: UiNode,
  CC_rank3: UiNode,
  ...numbered('01'),
  ...numbered('02'),
  ...numbered('03'),
  CC_nodeMyItem: UiNode,
  CC_labelRanking: Label,
  CC_labelMyName: Label,
  ...scoreNodes,
  CC_listBg: Picture,
  CC_listRanking: List,
  CC_buttonBack: ScaleButton,
}) {
  static override readonly sourceName = 'ui://periphery/PanelRank';
  override readonly PANEL_NAME = '排行榜';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  private tab: keyof typeof LISTS = TAB_SPRITE;

  override buildUi() {
    mgrLikeRank.tryUpdateData();
    Global.registerListeners(this, { DAILY_SWITCH_ACTIVE: () => this.selectCategory(this.tab) });
    this.selectCategory(TAB_SPRITE);
    this.addEffect(MODEL_DB_ID.eff_ui_paihangbang_xx, this.spriteHead01);
    for (const head of [this.spriteHead02, this.spriteHead03]) {
      this.addEffect(MODEL_DB_ID.eff_ui_paihangbang_xx, head, 0, 0.7);
    }
    mgrAlertRouter.tryAlertView(MOMENT.feature);
  }

  /** The winners come last, and the best one first. */
  override onUncover() {
    const { listBg, listRanking, nodeMyItem, rank1, rank2, rank3 } = this;
    for (const node of [listBg, listRanking, nodeMyItem]) fall(node, 0.2, ease.backOut);
    [rank1, rank2, rank3].forEach((place, i) => fall(place, 0.5 + 0.2 * i, ease.linear));
    NUMBERS.forEach((number, i) => {
      void motions.pop(this[`buttonCategory${number}`], 0.9 + 0.1 * i);
    });
    void motions.enter(this.buttonBack, 0.7);
  }

  on_click_buttonCategory01() {
    this.selectCategory(TAB_SPRITE);
  }
  on_click_buttonCategory02() {
    this.selectCategory(TAB_LIKE);
  }
  on_click_buttonCategory03() {
    this.selectCategory(TAB_COLLECT);
  }

  on_click_buttonBack() {
    PanelWarpWithAnim.warp('PanelMain');
  }

  private selectCategory(tab: keyof typeof LISTS) {
    this.tab = tab;
    const { manager, count } = LISTS[tab];
    if (count) manager.replacePlayerData({}, count());
    const player = manager.getPlayerData();
    const entries = manager.getPvpDatas();

    NUMBERS.forEach((number, i) => {
      this[`spriteButtonBg${number}`].visible = i !== tab;
      this[`spriteButtonBgActive${number}`].visible = i === tab;
      this.showWinner(number, entries[i]);
    });
    this.listRanking.fill(entries.slice(NUMBERS.length), {
      draw: (cell: CustomRankItem, playerData) => cell.fillData({ playerData }),
    });
    this.listRanking.showItem(0);

    this.labelRanking.text = player?.rank ?? '未上榜';
    this.labelMyName.text = player?.name || mgrName.getShownName();
    showScore(this, player ?? { tab, score: 0 });
  }

  private showWinner(number: RankNumber, winner?: RankEntry) {
    showScore(this, winner, number);
    if (!winner) return;
    this[`spriteHead${number}`].src = winner.headIcon;
    this[`labelNameNum${number}`].text = winner.name;
  }
}

/** From above the screen. */
function fall(node: UiNode, delay: number, easing: Ease) {
  const { y } = node;
  node.y -= Stage.height;
  void Tween.to(node, { y }, { seconds: 0.3, delay, ease: easing });
}
