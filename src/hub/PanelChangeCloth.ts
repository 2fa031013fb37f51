import { UiPackage } from '../uikit/layout/UiPackage.ts';
import { List } from '../uikit/List.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { UiNode } from '../uikit/UiNode.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Scripts } from '../engine/Scripts.ts';
import { Shortcut } from '../engine/Shortcut.ts';
import { Sound } from '../engine/Sound.ts';
import { Storage } from '../engine/Storage.ts';
import { Portraits } from '../render/Portraits.ts';
import { motions } from '../ui/motions.ts';
import { PanelWarpWithAnim } from '../ui/PanelWarpWithAnim.ts';
import { cast, changeInLight } from './cast.ts';
import { CLOTHES, isRequired, loadParts, lookOf, TABS, type Part } from './clothes.ts';
import { CustomRoomPart } from './CustomRoomPart.ts';
import { Manners } from './Manners.ts';
import { PlacePanel } from './PlacePanel.ts';
import { Turntable } from './Turntable.ts';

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
  private parts: Part[] = [];
  private type = CLOTHES;
  private manners!: Manners;

  /** Takes the pictures for its first tiles, before anybody waits for them. */
  static async takePortraits() {
    const clothes = (await loadParts()).filter(({ type }) => type === CLOTHES);
    for (const part of clothes.slice(0, 12)) await Portraits.of(lookOf(part));
  }

  override buildUi() {
    super.buildUi();
    for (const later of [this.titleBar, this.TargetScore, this.comEmpty]) later.visible = false;
    this.place.welcome(cast.heroine);
    this.manners = Scripts.add(this.place, new Manners(cast.heroine));
    Scripts.add(this.place, new Turntable(cast.heroine));
    Scripts.add(this, new Shortcut('Escape', () => this.on_click_buttonBack()));
    Sound.music('3');
    void this.fill();
  }

  on_click_buttonBack() {
    PanelWarpWithAnim.warp('PanelMain');
  }

  on_click_buttonSummit() {
    PanelWarpWithAnim.warp('PanelMain');
  }

  private async fill() {
    this.parts = await loadParts();
    if (!this.destroyed) this.refresh();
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
    const parts = this.parts.filter(({ type }) => type === this.type);
    this.listPart.fill(parts, {
      draw: (cell: CustomRoomPart, part) => void cell.fillData(part, isWorn(part)),
      tap: (part, _, tile) => this.putOn(part, tile),
    });
  }

  private choose(type: number) {
    this.type = type;
    this.listPart.offset = 0;
    this.refresh();
  }

  private async putOn(part: Part, tile: UiNode) {
    const { heroine } = cast;
    const look = lookOf(part);
    if (isWorn(part)) {
      if (isRequired(part)) return motions.shake(tile);
      for (const slot in look) look[slot] = undefined;
    }
    void Sound.play('123');
    await changeInLight('e_lianxing_dabao', 0.8, () => heroine.wear(look));
    Storage.set('look', heroine.look);
    // By now the player may have gone home.
    if (this.destroyed) return;
    void this.manners.admire(part.type);
    this.refresh();
  }
}

const isWorn = ({ modelId }: Part) => modelId.every((id) => cast.heroine.wears(id));

UiPackage.bind('ui://change_cloth/CustomRoomPart', CustomRoomPart);
