import { db } from '../../core/db.ts';
import { CNewFlowerType } from '../../people/pupil/CFlowerType.ts';
import { PanelBase } from '../../ui/PanelBase.ts';
import type { Panels } from '../../ui/Panels.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { List } from '../../uikit/List.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import type { CustomInteractionFlowerPartIcon } from './CustomInteractionFlowerPartIcon.ts';
import { firstParts, partsOf } from './floristParts.ts';
import { vAvatarFlower } from './vAvatarFlower.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelInteractionFlower: { targetPartIds: number[] };
  }
}

/** Sizes of the player's bouquet, and of the one that it shall look like. */
const [SIZE, MODEL] = [0.8, 0.25];

/** A bouquet to copy. No door leads here. */
export class PanelInteractionFlower extends withNodes(PanelBase, {
  CC_comBouquet: UiNode,
  CC_comTarget: UiNode,
  CC_buttonBaozhuang: Button,
  CC_buttonFlower: Button,
  CC_buttonDec: Button,
  CC_imageBaozhuangSelected: UiNode,
  CC_imageFlowerSelected: UiNode,
  CC_imageDecSelected: UiNode,
  CC_listParts: List,
  CC_buttonBack: ScaleButton,
  CC_buttonSummit: Button,
}) {
  static override readonly sourceName = 'ui://interaction/PanelInteractionFlower';
  override readonly PANEL_NAME = '已废弃';
  declare context: Panels['PanelInteractionFlower'];
  private readonly bouquet = new vAvatarFlower();

  override buildUi() {
    this.comBouquet.addChild(this.bouquet).scale.set(SIZE);
    this.bouquet.fillByPartIds(firstParts());
    const model = this.comTarget.addChild(new vAvatarFlower());
    model.scale.set(MODEL);
    model.fillByPartIds(partsOf(this.context.targetPartIds));
    this.choose(CNewFlowerType.BAO_ZHUANG);
  }

  on_click_buttonBaozhuang() {
    this.choose(CNewFlowerType.BAO_ZHUANG);
  }

  on_click_buttonFlower() {
    this.choose(CNewFlowerType.FLOWER);
  }

  on_click_buttonDec() {
    this.choose(CNewFlowerType.DEC);
  }

  on_click_buttonBack() {
    this.close();
  }

  on_click_buttonSummit() {
    this.close();
  }

  private choose(kind: CNewFlowerType) {
    this.imageBaozhuangSelected.visible = kind === CNewFlowerType.BAO_ZHUANG;
    this.imageFlowerSelected.visible = kind === CNewFlowerType.FLOWER;
    this.imageDecSelected.visible = kind === CNewFlowerType.DEC;
    const shelf = Object.values(db.get_new_flower_part_db_map());
    this.listParts.fill(
      shelf.filter(({ type }) => type === Number(kind)),
      {
        draw: (cell: CustomInteractionFlowerPartIcon, { id }) => cell.fillData(id),
        tap: ({ oldPartIds }) => this.bouquet.fillByPartIds(oldPartIds),
      },
    );
  }
}
