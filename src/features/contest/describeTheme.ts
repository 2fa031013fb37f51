import type { Row } from '../../core/db.ts';

/** What somebody says on the stage, and behind or below it her theme in red. */
export function describeTheme(row?: Row<'pvp_conversation_db'>, gap = ' &nbsp; &nbsp;') {
  return row ? `${row.sentence}${gap}[color=#ff0000]${row.theme}[/color]` : '';
}
