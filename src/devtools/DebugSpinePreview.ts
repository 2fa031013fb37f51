/*
 * Lists the ids of the spine table that match the search text, shows the tapped one and lists its
 * animations. A tap in the first list replaces the figure and refills the second, whose taps play
 * a clip on that figure. One figure is held at a time.
 */
import { db } from '../core/db.ts';
import { Spine } from '../render/Spine.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Input } from '../uikit/Input.ts';
import { List } from '../uikit/List.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { CustomEntry } from './CustomEntry.ts';
import { DebugBase } from './DebugBase.ts';
import { matching } from './matching.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    DebugSpinePreview: void;
  }
}

/** Shows any figure in 2D, with all that it can do. */
export class DebugSpinePreview extends withNodes(DebugBase, {
  CC_btnClose: ScaleButton,
  CC_spineList: List,
  CC_aniList: List,
  CC_inputSearch: Input,
}) {
  static override readonly sourceName = 'ui://debug/DebugSpinePreview';
  override readonly PANEL_NAME = 'spine预览';
  private figure?: Spine;

  override buildUi() {
    this.inputSearch.onInput = () => this.refresh();
    this.refresh();
  }

  on_click_btnClose() {
    this.close();
  }

  private refresh() {
    const found = matching(this.inputSearch.text, Object.keys(db.get_spine_db_map()));
    if (found) CustomEntry.fill(this.spineList, found, { tap: (id) => this.present(id) });
  }

  private present(id: string) {
    this.figure?.destroy();
    const figure = Spine.create(id);
    const row = db.get_spine_db(id);
    if (!figure || !row) return;
    this.figure = this.addChild(figure);
    // In the middle across, and four fifths of the way down: y is 800 in a panel 1000 high.
    figure.setXY(this.width / 2, this.height * 0.8);
    figure.playAnimation(row.l1);
    // Clip names stand in the columns l1 to l100, and empty ones are dropped. A row with only l1
    // and l3 filled gives two entries.
    const clips = Array.from({ length: 100 }, (_, i) => row[`l${i + 1}`]).filter(Boolean);
    CustomEntry.fill(this.aniList, clips, { tap: (clip) => figure.playAnimation(clip) });
  }
}
