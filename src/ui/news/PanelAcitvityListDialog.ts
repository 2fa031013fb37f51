/*
 * Lists the activities that have a table row, in the order of cop_db. A tapped cell closes the
 * dialog and hands the row's `param` to the function that `ways` holds for its router.
 */
import { cop_db } from '../../core/cop_db.ts';
import { db, type Row } from '../../core/db.ts';
import { GameStatistics } from '../../economy/GameStatistics.ts';
import { List } from '../../uikit/List.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import type { CustomActivityBanner } from './CustomActivityBanner.ts';
import { ways } from '../feature.ts';
import { PanelBase3D } from '../PanelBase3D.ts';
import { withNodes } from '../withNodes.ts';

/**
 * Adds the dialog to the panels that can be opened by type; void, as it takes no context.
 */
declare module '../Panels.ts' {
  interface Panels {
    PanelAcitvityListDialog: void;
  }
}

/** With fewer activities there is room for a girl who says that more is on its way. */
const FEW = 4;

/** All that is going on in the valley today, and the ways there. */
export class PanelAcitvityListDialog extends withNodes(PanelBase3D, {
  CC_buttonClose: ScaleButton,
  CC_listActivity: List,
  CC_comMore: UiNode,
}) {
  static override readonly sourceName = 'ui://main/PanelAcitvityListDialog';
  override readonly PANEL_NAME = '活动列表界面';
  override bOpenAndCloseAnim = true;

  override buildUi() {
    const ids = cop_db.activity_list_version2;
    // Ids that are 0 or have no row become an empty array, which flatMap drops, so the count below
    // is of real rows.
    const activities = ids.flatMap((id) => (id && db.get_activity_db(id)) || []);
    this.comMore.visible = activities.length < FEW;
    this.listActivity.fill(activities, {
      draw: (cell: CustomActivityBanner, { id }) => cell.fillByData(id),
      tap: (activity) => this.go(activity),
    });
  }

  on_click_buttonClose() {
    this.close();
  }

  private go({ router, param, statisPoint }: Row<'activity_db'>) {
    this.close();
    const way = ways[router];
    // A router without a way reports nothing either: the event counts only visits that were begun.
    if (!way) return;
    way(param);
    if (statisPoint) GameStatistics.statisCommonEvent(statisPoint);
  }
}
