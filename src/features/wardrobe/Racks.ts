import { db, type Row } from '../../core/db.ts';
import { PartType } from '../../people/heroine/PartType.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { Stage } from '../../engine/Stage.ts';
import { mgrDIY } from '../../render/paint/mgrDIY.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import type { RoleAvatar } from '../../people/heroine/RoleAvatar.ts';
import type { Fields } from '../../ui/withNodes.ts';
import { List } from '../../uikit/List.ts';
import { mgrStage } from '../../people/story/mgrStage.ts';
import { CustomRoomPart } from './CustomRoomPart.ts';
import type { CustomRoomPartType } from './CustomRoomPartType.ts';
import type { TryOn } from './TryOn.ts';

export type Part = Row<'part_db'>;

/** The tabs of the wardrobe, by the type of their parts. */
const TABS: Partial<Record<PartType, string>> = {
  [PartType.dress]: 'CustomRoomPartTypeDress',
  [PartType.sock]: 'CustomRoomPartTypeSock',
  [PartType.shoe]: 'CustomRoomPartTypeShoe',
  [PartType.headDec]: 'CustomRoomPartTypeHeadDec',
  [PartType.earDec]: 'CustomRoomPartTypeEardec',
  [PartType.neckDec]: 'CustomRoomPartTypeNeckdec',
  [PartType.handDec]: 'CustomRoomPartTypeHanddec',
  [PartType.backDec]: 'CustomRoomPartTypeWing',
};
/** For the first letter a new player sees only so many of each type. */
const FIRST_LETTER = 1;
const FEW = 12;

/** What the wardrobe binds for them. */
export const RACKS = { CC_listType: List, CC_listPart: List };

interface Choice {
  heroine: RoleAvatar;
  tryOn: TryOn;
  /** The letter that the heroine dresses for. */
  stageId?: number;
  /** Those that count, one tab for each. */
  types: PartType[];
  onOpen(type: PartType): void;
  onTap(part: Part): void;
}

/** The clothes to choose from, a tab for each type. What suits the letter best hangs in front. */
export class Racks {
  private type = PartType.dress;
  private recommended: number[] = [];
  /** White cloth to be painted at the tailor's. The player wears it when it has become a dress of her own. */
  private readonly patterns = new Set(
    Object.values(db.get_make_clothes_model_db_map()).map(({ partId }) => partId),
  );

  constructor(
    private readonly nodes: Fields<typeof RACKS>,
    private readonly choice: Choice,
  ) {
    fillScreen(nodes.listPart);
    this.open(choice.types[0]);
  }

  refresh() {
    this.nodes.listPart.refresh();
  }

  private open(type: PartType) {
    const { listType, listPart } = this.nodes;
    const { types, stageId, onOpen, onTap } = this.choice;
    this.type = type;
    this.recommended = mgrStage
      .getRecommendPartByStageAndType(stageId, type)
      .map(({ partId }) => partId);
    listType.fill(types, {
      cell: (one) => TABS[one] ?? '',
      draw: (cell: CustomRoomPartType, one) => cell.select(one === this.type),
      tap: (one) => this.open(one),
    });
    listPart.scrollTo(0);
    listPart.fill(this.partsOf(type), {
      draw: (cell: CustomRoomPart, part) => this.draw(cell, part),
      tap: CustomRoomPart.isEasy ? undefined : onTap,
    });
    onOpen(type);
  }

  private partsOf(type: PartType) {
    const { heroine, stageId } = this.choice;
    const parts = Object.values(db.get_part_db_map()).filter(
      (part) =>
        this.hangsWith(type, part) &&
        (!this.patterns.has(part.id) || BaseFacade.mItem.isOwned(part.id)) &&
        !mgrRole.isRoleDefaultPartIds(heroine.roleId, part.id) &&
        mgrRole.isPartCanUse(heroine.roleId, part.id),
    );
    const shown = stageId === FIRST_LETTER ? parts.slice(0, FEW) : parts;
    const isBest = ({ id }: Part) => this.recommended.includes(id);
    const gained = mgrPart.getGainedParts();
    // Then comes what the player has made herself, and what else she has, the newest in front.
    const rank = (part: Part) => {
      if (isBest(part)) return 0;
      if (mgrDIY.isDiy(part.id)) return 1;
      return BaseFacade.mItem.isOwned(part.id) ? 2 : 3;
    };
    const age = ({ id }: Part) => -gained.indexOf(id);
    return shown.sort((one, other) => rank(one) - rank(other) || age(one) - age(other));
  }

  /** Hair has no tab. What the player has won of it hangs with the hats, but for letters, which do not count it. */
  private hangsWith(type: PartType, part: Part) {
    if (part.type !== PartType.hair) return part.type === type;
    const isWithHats = type === PartType.headDec && !this.choice.stageId;
    return isWithHats && BaseFacade.mItem.isOwned(part.id);
  }

  private draw(cell: CustomRoomPart, part: Part) {
    const { id } = part;
    const { heroine, tryOn, onTap } = this.choice;
    const isOpen = mgrPart.isPartResOpened(id);
    cell.fillData({
      part,
      isOpen,
      isWorn: heroine.outfit.has(id),
      isOwned: BaseFacade.mItem.isOwned(id),
      isTried: tryOn.isTried(id),
      isRecommended: this.recommended.includes(id),
      price: isOpen ? tryOn.priceOf(id) : undefined,
      onTouchCallback: () => onTap(part),
    });
  }
}

/** The highest screens keep a margin at the lower edge. A list that scrolls may fill that, too. */
function fillScreen(list: List) {
  const height = list.toLocal({ x: 0, y: Stage.height }, Stage.root).y;
  list.foot = height - list.height;
  list.setAnchor(0.5, 0);
  list.height = height;
}
