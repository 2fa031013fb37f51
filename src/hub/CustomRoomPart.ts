import { dressAdTag } from '../channel/VideoOffer.ts';
import type { Row } from '../core/db.ts';
import { CustomButton } from '../ui/CustomButton.ts';
import type { CustomStyleIcon } from '../ui/CustomStyleIcon.ts';
import { mgrGuide } from '../ui/mgrGuide.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Group } from '../uikit/Group.ts';
import { List } from '../uikit/List.ts';
import { Loader } from '../uikit/Loader.ts';
import { Picture } from '../uikit/Picture.ts';
import { Stars } from '../uikit/Stars.ts';
import { UiNode } from '../uikit/UiNode.ts';
import { mgrPart } from './mgrPart.ts';
import type { Price } from './TryOn.ts';

interface Tile {
  part: Row<'part_db'>;
  isOpen: boolean;
  isWorn: boolean;
  isOwned: boolean;
  isTried: boolean;
  /** For the letter that she dresses for. */
  isRecommended: boolean;
  /** Of trying it on. */
  price: Price;
}

/** A tile of the wardrobe: what it is, whether she wears it, and what it costs if it is not hers. */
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
  private lessonName = '';

  override onCreate() {
    dressAdTag(this.imageAd);
  }

  fillData({ part, isOpen, isWorn, isOwned, isTried, isRecommended, price }: Tile) {
    const { id, icon, level } = part;
    this.spriteBg.src = `tile-${level}`;
    this.imageIcon.src = icon;
    this.listStar.count = level;
    this.listStyle.fill(mgrPart.getRecommendTagsByPartId(id), {
      draw: (cell: CustomStyleIcon, tag) => cell.fillData(tag.id),
    });
    this.spriteSelectBg.visible = this.spriteSelected.visible = isWorn;
    this.imageHaved.visible = isOwned;
    this.imageTry.visible = isTried;
    this.imageRecommend.visible = isRecommended;
    this.groupAd.visible = price === 'video';
    this.groupBigDiamond.visible = price === 'diamonds';
    this.lock1.visible = this.lock2.visible = !isOpen;
    this.teach(`PanelChangeCloth.part${id}`);
  }

  /** Lessons find the tile by its part, as long as it shows that. */
  private teach(name: string) {
    if (this.lessonName === name) return;
    mgrGuide.unregisterGuideNode(this.lessonName, this);
    mgrGuide.registerGuideNode(name, this);
    this.lessonName = name;
  }
}
