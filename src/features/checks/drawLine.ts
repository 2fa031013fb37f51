import type { CheckRoleActionRow } from '../../core/tables/checks.ts';
import { Tools } from '../../core/Tools.ts';

/** What the player has heard since the last time she had heard all of it. */
const heard = new WeakSet<CheckRoleActionRow>();

/** Chooses one that the player has not heard yet, as long as there are such lines. */
export function drawLine(lines: readonly CheckRoleActionRow[]) {
  const fresh = lines.filter((line) => !heard.has(line));
  if (!fresh.length) for (const line of lines) heard.delete(line);
  const line = Tools.randomOne(fresh.length ? fresh : lines);
  if (line) heard.add(line);
  return line;
}
