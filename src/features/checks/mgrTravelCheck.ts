import { db } from '../../core/db.ts';
import { Logger } from '../../core/Logger.ts';
import { Mathf } from '../../core/Mathf.ts';
import { Tools } from '../../core/Tools.ts';
import { mgrSchool } from '../../people/pupil/mgrSchool.ts';
import { CheckRecord, E_TRAVEL_TITCKET_STATE, type CheckedStudent } from './CheckRecord.ts';
import { SEATS } from './CheckSeats.ts';

const { RIGHT, WRONG_WITH_INFO, WRONG_WITH_TYPE } = E_TRAVEL_TITCKET_STATE;

/** The inspection before a journey. One of three tickets is wrong, and one traveller hides something well. */
export class mgrTravelCheck extends CheckRecord {
  protected static override get items() {
    return db.get_travelcheck_item_db_map();
  }
  protected static override get feedbacks() {
    return db.get_travelcheck_item_feedback_db_map();
  }

  /** False if there is no round to be played. */
  static startTravelCheck(roleIds: number[]): boolean {
    if (!this.isLineComplete(roleIds)) return false;
    this.clear();
    const normal = this.getAllNormalItems();
    const special = Tools.randomOne(this.getAllSpecialItemIds());
    if (normal.length < 2) Logger.error('普通物品数量不足2');
    if (!special) Logger.error('特殊物品的数量不足1');
    if (normal.length < 2 || !special) return false;

    const line = roleIds.slice(0, SEATS.length);
    const wrong = Tools.randomOne(line);
    const honest = line.filter((id) => id !== wrong);
    const unlocked = honest.filter((id) => mgrSchool.isRoleUnlocked(id));
    // What is hidden well can only be found with an unlocked pupil.
    const sly = Tools.randomOne(unlocked.length ? unlocked : honest);
    const games = Object.values(db.get_travelcheck_part_game_db_map()).map(({ id }) => id);
    line.forEach((studentId, i) => {
      this.seat(SEATS[i], studentId, {
        itemId: studentId === sly ? special : Tools.extractOne(normal),
        ticketState: studentId === wrong ? forge() : RIGHT,
        gameId: Tools.extractOne(games) ?? 0,
      });
    });
    this.saveRecord();
    return true;
  }

  protected static override newStudent(): CheckedStudent {
    return { ...super.newStudent(), ticketState: RIGHT, gameId: 0 };
  }

  /** The pupil in the checker's place takes over all that the checker had with her. */
  protected static override dealToSpare(checker: CheckedStudent) {
    const { itemId, ticketState, gameId } = checker;
    return { ...super.dealToSpare(checker), itemId, ticketState, gameId };
  }
}

const forge = () => (Mathf.random() > 0.5 ? WRONG_WITH_INFO : WRONG_WITH_TYPE);
