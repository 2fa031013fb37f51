/*
 * Asks whether a pupil should sing again in a great show, and reports the answer through one of
 * two callbacks. The start button goes through the inherited `watch`, and `getReward` then closes
 * the panel and calls `sureCallback` after a short pause. The other button goes through
 * `goWithout` and ends in `cancelCallBack`.
 */
import { db } from '../../core/db.ts';
import { Tools } from '../../core/Tools.ts';
import { dressAdTag, VideoOffer } from '../../offers/VideoOffer.ts';
import type { Panels } from '../../ui/Panels.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelSuperShowDialog: {
      studentId: number;
      isInTune: boolean;
      sureCallback(): void;
      cancelCallBack(): void;
    };
  }
}

/** What a pupil says against a song that was in tune, and against another one. */
const COLD = '歌声毫无感情！';
const COMPLAINTS = [COLD, '完全跑调了！', '声音太奇怪了！'];
/** Seconds from the end of the video to the show. */
const BREATH = 0.5;

/** A song could be better. For a video it becomes a great show. */
export class PanelSuperShowDialog extends withNodes(VideoOffer, {
  CC_role1: Picture,
  CC_role2: Picture,
  CC_role3: Picture,
  CC_role4: Picture,
  CC_role5: Picture,
  CC_role6: Picture,
  CC_role7: Picture,
  CC_role8: Picture,
  CC_labelName: Label,
  CC_labelDesc: Label,
  CC_buttonStartSong: Button,
  CC_loaderAdTag: Loader,
  CC_buttonSwitch: Button,
}) {
  static override readonly sourceName = 'ui://course/PanelSuperShowDialog';
  override readonly PANEL_NAME = '超级演唱';
  override bOpenAndCloseAnim = true;
  declare context: Panels['PanelSuperShowDialog'];

  protected override get advName() {
    return 'course_music_superShow';
  }

  override buildUi() {
    const { studentId, isInTune } = this.context;
    this.labelName.text = db.get_course_role_db(studentId)?.name ?? '';
    // After a song in tune only the complaint about feeling fits, as the other two speak of wrong
    // notes or a strange voice. After another song one of all three is drawn.
    this.labelDesc.text = isInTune ? COLD : (Tools.randomOne(COMPLAINTS) ?? '');
    const { role1, role2, role3, role4, role5, role6, role7, role8 } = this;
    const pictures = [role1, role2, role3, role4, role5, role6, role7, role8];
    // Ids count from 1 and the array from 0, so pupil 3 shows `role3` at index 2. An id outside 1
    // to 8 leaves all eight hidden.
    pictures.forEach((picture, i) => (picture.visible = i + 1 === studentId));
    dressAdTag(this.loaderAdTag, this.advName);
    this.offer();
  }

  on_click_buttonStartSong() {
    if (!this.isPaid) this.watch();
  }

  on_click_buttonSwitch() {
    this.goWithout(() => this.closeWith(() => this.context.cancelCallBack()));
  }

  protected override getReward() {
    // A reward that comes when the offer is paid or the panel is closing returns false before
    // anything is scheduled, so it cannot queue `sureCallback` again.
    if (this.isPaid || this.isClosing) return false;
    this.scheduleOnce(BREATH, () => this.closeWith(() => this.context.sureCallback()));
    return true;
  }
}
