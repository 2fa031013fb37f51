/*
 * Lists the ids of the outings and opens the panel of the one tapped, or of none in particular by
 * the start button.
 */
import { db } from '../core/db.ts';
import { Director } from '../ui/Director.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Button } from '../uikit/Button.ts';
import { List } from '../uikit/List.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { CustomEntry } from './CustomEntry.ts';
import { DebugBase } from './DebugBase.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    DebugDateList: void;
  }
}

/** Begins any outing. */
export class DebugDateList extends withNodes(DebugBase, {
  CC_buttonClose: ScaleButton,
  CC_buttonStart: Button,
  CC_listDates: List,
}) {
  static override readonly sourceName = 'ui://debug/DebugDateList';

  override buildUi() {
    // Object.keys gives texts, but an outing is begun by its number.
    CustomEntry.fill(this.listDates, Object.keys(db.get_date_db_map()).map(Number), {
      tap: (dateId) => this.begin(dateId),
    });
  }

  on_click_buttonClose() {
    this.close();
  }

  /** The one of the day. */
  on_click_buttonStart() {
    this.begin();
  }

  /**
   * Without an id, undefined is passed on, and the choice is left to the opened panel.
   */
  private begin(dateId?: number) {
    // The outing is opened from the callback of closing, not beside it.
    this.closeWith(() => Director.openPanel('PanelInteractionDate', { dateId }));
  }
}
