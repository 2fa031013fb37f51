import { db, type Row } from '../core/db.ts';
import { CHAGE_PART_ANIMATION, PartType } from '../core/PartType.ts';
import { Tools } from '../core/Tools.ts';
import { mgrRole } from '../garden/mgrRole.ts';
import { Scripts } from '../engine/Scripts.ts';
import { Shortcut } from '../engine/Shortcut.ts';
import { playEffect } from '../render/playEffect.ts';
import { List } from '../uikit/List.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { UiNode } from '../uikit/UiNode.ts';
import { mgrSound } from '../ui/mgrSound.ts';
import { PanelWarpWithAnim } from '../ui/PanelWarpWithAnim.ts';
import { withNodes } from '../ui/withNodes.ts';
import type { CustomRoomPart } from './CustomRoomPart.ts';
import { mgrPart } from './mgrPart.ts';
import { PlacePanel } from './PlacePanel.ts';
import { Turntable } from './Turntable.ts';

/** The tabs of the wardrobe, by the type of their parts. */
const TABS: Record<number, string> = {
  [PartType.dress]: 'CustomRoomPartTypeDress',
  [PartType.sock]: 'CustomRoomPartTypeSock',
  [PartType.shoe]: 'CustomRoomPartTypeShoe',
  [PartType.headDec]: 'CustomRoomPartTypeHeadDec',
  [PartType.earDec]: 'CustomRoomPartTypeEardec',
  [PartType.neckDec]: 'CustomRoomPartTypeNeckdec',
  [PartType.handDec]: 'CustomRoomPartTypeHanddec',
  [PartType.backDec]: 'CustomRoomPartTypeWing',
};
/** Metres above the ground: the light in which she changes. */
const LIGHT = 0.8;
const PUT_ON = 123;
const MUSIC = 3;

/** The dressing room: a tap on a tile, and she wears it. */
export class PanelChangeCloth extends withNodes(PlacePanel, {
  CC_comEmpty: UiNode,
  CC_titleBar: UiNode,
  CC_TargetScore: UiNode,
  CC_listType: List,
  CC_listPart: List,
  CC_buttonBack: ScaleButton,
  CC_buttonSummit: ScaleButton,
}) {
  static override readonly sourceName = 'ui://change_cloth/PanelChangeCloth';
  static override readonly map = 'map04';
  override readonly PANEL_NAME = '换装界面';
  private type = PartType.dress;

  override buildUi() {
    super.buildUi();
    for (const later of [this.titleBar, this.TargetScore, this.comEmpty]) later.visible = false;
    Scripts.add(this.place, new Turntable(this.heroine));
    Scripts.add(this, new Shortcut('Escape', () => this.on_click_buttonBack()));
    mgrSound.play(MUSIC);
    this.refresh();
  }

  on_click_buttonBack() {
    PanelWarpWithAnim.warp('PanelMain');
  }

  on_click_buttonSummit() {
    PanelWarpWithAnim.warp('PanelMain');
  }

  private refresh() {
    this.listType.fill(Object.keys(TABS).map(Number), {
      cell: (type) => TABS[type],
      draw: (cell: UiNode, type) => {
        const mark = cell.getChildByLabel('CC_spriteSelect');
        if (mark) mark.visible = type === this.type;
      },
      tap: (type) => this.choose(type),
    });
    const { heroine } = this;
    const parts = Object.values(db.get_part_db_map()).filter(
      ({ id, type }) => type === this.type && !mgrRole.isDefaultPartIds(id),
    );
    this.listPart.fill(Tools.sortArrayByField(parts, ['-level']), {
      draw: (cell: CustomRoomPart, part) => cell.fillData(part, heroine.isPartUsed(part.id)),
      tap: (part) => this.putOn(part),
    });
  }

  private choose(type: PartType) {
    this.type = type;
    this.listPart.offset = 0;
    this.refresh();
  }

  /** Or off again, if she wears it. */
  private putOn({ id, type }: Row<'part_db'>) {
    const { heroine } = this;
    if (heroine.isPartUsed(id)) heroine.setDefaultByType(type);
    else heroine.fillByPartIds([id]);
    mgrSound.play(PUT_ON);
    playEffect(heroine, 'e_lianxing_dabao').position.y = LIGHT;
    heroine.playAnimation(CHAGE_PART_ANIMATION[this.type] ?? '');
    heroine.registerAllLoadEndCallback(() => {
      mgrPart.setLastClothes(heroine.getPartIds());
      this.refresh();
    });
  }
}
