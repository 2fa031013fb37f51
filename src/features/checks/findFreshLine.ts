import type { CheckRoleActionRow } from '../../core/tables/checks.ts';
import { Tools } from '../../core/Tools.ts';

/** Lines that the player has heard since the last time she had heard all of them. */
const heard = new WeakSet<CheckRoleActionRow>();

/** Chooses a line that the player has not heard yet, as long as there is one. */
export function findFreshLine(lines: readonly CheckRoleActionRow[]) {
  const fresh = lines.filter((line) => !heard.has(line));
  if (!fresh.length) for (const line of lines) heard.delete(line);
  const line = Tools.randomOne(fresh.length ? fresh : lines);
  if (line) heard.add(line);
  return line;
}
