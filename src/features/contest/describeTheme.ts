import type { Row } from '../../core/db.ts';

/** What a contestant says on the stage, and behind or below it her theme in rose. */
export function describeTheme(row?: Row<'pvp_conversation_db'>, gap = ' &nbsp; &nbsp;') {
  return row ? `${row.sentence}${gap}[color=#f0608f]${row.theme}[/color]` : '';
}
