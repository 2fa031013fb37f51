import { db } from '../core/db.ts';
import { mgrTip } from '../ui/mgrTip.ts';
import { fetchPart } from './pieces.ts';
import type { RoleAvatar } from './RoleAvatar.ts';

/** A wish that there shall be nothing, or only her own. */
const NOTHING = 0;

/**
 * What she shall wear. It counts from the tap on, though the clothes may still be on their way: of each
 * type she puts on what was chosen last, as soon as that is there, and nothing before it.
 */
export class Outfit {
  /** By type, until she wears it. */
  private readonly wishes = new Map<number, number>();
  private readonly waiting: (() => void)[] = [];

  /** `onChange` tells what she has put on or off by now; nothing if it could not be had. */
  constructor(
    private readonly heroine: RoleAvatar,
    private readonly onChange: (partId?: number) => void,
  ) {}

  /** Something that she shall wear is still on its way. */
  get isWaiting() {
    return this.wishes.size > 0;
  }

  has(partId: number) {
    const wish = this.wishes.get(typeOf(partId));
    return wish === undefined ? this.heroine.isPartUsed(partId) : wish === partId;
  }

  async putOn(partId: number) {
    const type = typeOf(partId);
    this.wishes.set(type, partId);
    const isThere = await fetchPart(partId);
    if (this.heroine.destroyed || this.wishes.get(type) !== partId) return;
    if (isThere) this.heroine.fillByPartIds([partId]);
    else mgrTip.showMsgTip('衣服还在路上，再点一次试试吧！');
    this.settle(type, isThere ? partId : undefined);
  }

  /** Then she is in her own again, if she has some of that type. */
  takeOff(partId: number) {
    const type = typeOf(partId);
    this.wishes.set(type, NOTHING);
    this.heroine.setDefaultByType(type);
    this.settle(type, partId);
  }

  /** Calls back with her look, when she wears all that was chosen. */
  whenDressed(callback: (partIds: number[]) => void) {
    const answer = () => callback(this.heroine.getPartIds());
    if (this.isWaiting) this.waiting.push(() => this.whenDressed(callback));
    else this.heroine.registerAllLoadEndCallback(answer);
  }

  private settle(type: number, partId?: number) {
    const wish = this.wishes.get(type);
    this.heroine.registerAllLoadEndCallback(() => {
      // By now she may have thought better of it.
      if (this.wishes.get(type) !== wish) return;
      this.wishes.delete(type);
      this.onChange(partId);
      if (!this.isWaiting) for (const go of this.waiting.splice(0)) go();
    });
  }
}

const typeOf = (partId: number) => db.get_part_db(partId)?.type ?? NOTHING;
