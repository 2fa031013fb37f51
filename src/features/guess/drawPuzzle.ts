import { db, type Row } from '../../core/db.ts';
import { Tools } from '../../core/Tools.ts';

const ANSWERS = 3;

/** Who is on the stage, what she wears, and among which things the player finds one of hers. */
export interface Puzzle {
  roleId: number;
  partIds: number[];
  answers: number[];
  rightPartId: number;
}

/** Never the same thing twice in a row. */
export function drawPuzzle(game: Row<'guess_guess_happy_db'>, last?: Puzzle): Puzzle {
  const roles = Object.values(db.get_role_2d_db_map());
  const own = new Set(roles.flatMap(({ partIds }) => partIds));
  const parts = Object.values(db.get_part_2d_db_map()).filter(({ id }) => !own.has(id));
  const ofType = (type: number) => parts.filter((part) => part.type === type).map(({ id }) => id);

  const answers = Tools.randomGotArrayDatas(ofType(game.guessPartType), ANSWERS);
  const rightPartId = Tools.randomOne(answers.filter((id) => id !== last?.rightPartId)) ?? 0;
  const others = game.randomPartTypes.flatMap((type) => Tools.randomOne(ofType(type)) ?? []);
  const roleId = Tools.randomOne(game.roleId2d) ?? 0;
  return { roleId, partIds: [...others, rightPartId], answers, rightPartId };
}
