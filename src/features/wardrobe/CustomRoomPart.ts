import { dressAdTag } from '../../offers/VideoOffer.ts';
import { cop_db } from '../../core/cop_db.ts';
import type { Row } from '../../core/db.ts';
import { Logger } from '../../core/Logger.ts';
import { Mathf } from '../../core/Mathf.ts';
import { CustomButton } from '../../ui/CustomButton.ts';
import type { CustomStyleIcon } from '../../ui/CustomStyleIcon.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { UiHelper, type TouchState } from '../../ui/UiHelper.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Group } from '../../uikit/Group.ts';
import { List } from '../../uikit/List.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { Stars } from '../../uikit/Stars.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';
import { showPart } from '../../people/heroine/showPart.ts';
import type { Price } from './TryOn.ts';

type Part = Row<'part_db'>;

interface Tile {
  part: Part;
  isOpen: boolean;
  isWorn: boolean;
  isOwned: boolean;
  isTried: boolean;
  /** The reader of the letter would like it. */
  isRecommended: boolean;
  /** What it costs to try it on. */
  price: Price;
  /** For the easy mode: otherwise the list tells of taps. */
  onTouchCallback(): void;
}

/** A tile of the wardrobe: a part, whether the heroine wears it, and what it costs to try it on. */
export class CustomRoomPart extends withNodes(CustomButton, {
  CC_spriteBg: Picture,
  CC_spriteSelectBg: Picture,
  CC_spriteSelected: Picture,
  CC_imageHaved: Picture,
  CC_imageTry: UiNode,
  CC_imageRecommend: UiNode,
  CC_lock1: UiNode,
  CC_lock2: Picture,
  CC_imageIcon: Loader,
  CC_listStar: Stars,
  CC_listStyle: List,
  CC_groupAd: Group,
  CC_imageAd: Loader,
  CC_groupBigDiamond: Group,
}) {
  static readonly sourceName = 'ui://change_cloth/CustomRoomPart';
  private tile?: Tile;
  /** A touch that has counted as soon as it began. */
  private hasCounted = false;

  /** A remote setting for players who find it hard to tap: then every touch counts. */
  static get isEasy() {
    return cop_db.no_grey_easy_mode === 1;
  }

  override onCreate() {
    dressAdTag(this.imageAd);
    if (CustomRoomPart.isEasy) {
      UiHelper.registerTouchEvent(this, (touch) => this.onTouchEvent(touch));
    }
  }

  fillData(tile: Tile) {
    const { part, isOpen, isWorn, isOwned, isTried, isRecommended, price } = tile;
    const previous = this.tile?.part;
    this.tile = tile;
    if (part !== previous) this.draw(part, previous);
    this.spriteSelectBg.visible = this.spriteSelected.visible = isWorn;
    this.imageHaved.visible = isOwned;
    this.imageTry.visible = isTried;
    this.imageRecommend.visible = isRecommended;
    this.groupAd.visible = price === 'video';
    this.groupBigDiamond.visible = price === 'diamonds';
    this.lock1.visible = this.lock2.visible = !isOpen;
  }

  /** Lessons find the tile by its part, as long as it shows that. */
  private draw(part: Part, previous?: Part) {
    const { id, level } = part;
    this.spriteBg.src = `tile-${level}`;
    showPart(this.imageIcon, part);
    this.listStar.count = level;
    this.listStyle.fill(mgrPart.getRecommendTagsByPartId(id), {
      draw: (cell: CustomStyleIcon, tag) => cell.fillData(tag.id),
    });
    if (previous) mgrGuide.unregisterGuideNode(`PanelChangeCloth.part${previous.id}`, this);
    mgrGuide.registerGuideNode(`PanelChangeCloth.part${id}`, this);
  }

  /** Only diamonds are never spent by a finger that wanted to scroll. */
  private onTouchEvent({ bBeigin, bEnd, bClick }: TouchState) {
    if (!this.tile) return;
    if (bBeigin || bEnd) Logger.log(bBeigin ? '滑动开始onClickPart' : '滑动开始结束');
    const { price, onTouchCallback } = this.tile;
    const [chance = 0] = cop_db.no_grey_easy_mode_switchs;
    if (bBeigin) this.hasCounted = price === 'video' && Mathf.random(0, 100) < chance;
    const counts = bBeigin
      ? this.hasCounted
      : !this.hasCounted && (price === 'diamonds' ? bClick : bEnd);
    if (counts) onTouchCallback();
  }
}
