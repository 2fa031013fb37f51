/*
 * Lists the entries of the sound table that match the search text, and plays the one that is
 * tapped. Each input runs refresh again, which reads the table, filters its ids and refills the
 * list.
 */
import { db } from '../core/db.ts';
import { mgrSound } from '../ui/sound/mgrSound.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Input } from '../uikit/Input.ts';
import { List } from '../uikit/List.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { CustomEntry } from './CustomEntry.ts';
import { DebugBase } from './DebugBase.ts';
import { matching } from './matching.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    DebugSoundIdPreview: void;
  }
}

/** Plays any sound by its id. */
export class DebugSoundIdPreview extends withNodes(DebugBase, {
  CC_btnClose: ScaleButton,
  CC_spineList: List,
  CC_inputSearch: Input,
}) {
  static override readonly sourceName = 'ui://debug/DebugSoundIdPreview';

  override buildUi() {
    this.inputSearch.onInput = () => this.refresh();
    this.refresh();
  }

  on_click_btnClose() {
    this.close();
  }

  private refresh() {
    const sounds = db.get_sound_db_map();
    const found = matching(this.inputSearch.text, Object.keys(sounds));
    // Without a result the list stays as it was. An empty array still counts as a result and goes
    // on to fill.
    if (!found) return;
    CustomEntry.fill(this.spineList, found, {
      title: (id) => `${id}:${sounds[id].fileName}`,
      tap(id) {
        // Whatever still sounds is stopped first, so that previews do not overlap.
        mgrSound.stopAll();
        mgrSound.play(Number(id));
      },
    });
  }
}
