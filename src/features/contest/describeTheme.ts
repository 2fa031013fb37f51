import type { Row } from '../../core/db.ts';

/** What somebody says on the stage, and her theme in red. */
export function describeTheme(row?: Row<'pvp_conversation_db'>) {
  return row ? `${row.sentence} &nbsp; &nbsp;[color=#ff0000]${row.theme}[/color]` : '';
}
