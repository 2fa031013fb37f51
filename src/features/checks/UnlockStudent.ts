import { db } from '../../core/db.ts';
import { dressAdTag, VideoOffer } from '../../offers/VideoOffer.ts';
import { mgrSchool } from '../../people/pupil/mgrSchool.ts';
import { Pupil } from '../../people/pupil/Pupil.ts';
import { E_COURSE_ANI } from '../../people/pupil/E_COURSE_ANI.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import type { CheckGame } from './checkGames.ts';

const SIZE = 1.25;

/** The last child in the line is locked. For a video she can be checked, too. */
export class UnlockStudent extends withNodes(VideoOffer, {
  CC_comSpinePos: UiNode,
  CC_buttonLetItGo: Button,
  CC_buttonAd: Button,
  CC_loaderAdTag: Loader,
  CC_labelTip: Label,
}) {
  override bOpenAndCloseAnim = true;
  declare context: { studentId: number; letItGoCallback(): void; unlockCallback(): void };
  readonly game!: CheckGame;

  protected override get advName() {
    return this.game.unlockStudent;
  }

  override buildUi() {
    const { studentId } = this.context;
    const pupil = this.comSpinePos.addChild(new Pupil(studentId));
    pupil.scale.set(SIZE);
    pupil.playAnimation(E_COURSE_ANI.IDLE);
    const name = db.get_course_role_db(studentId)?.name ?? '';
    this.labelTip.text = `看视频解锁${name}并进行检查!`;
    dressAdTag(this.loaderAdTag);
    mgrSound.play('wonderMore');
    this.offer();
  }

  on_click_buttonLetItGo() {
    this.goWithout(() => this.closeWith(() => this.context.letItGoCallback()));
  }

  on_click_buttonAd() {
    this.watch();
  }

  protected override getReward() {
    mgrSchool.unlockRole(this.context.studentId);
    this.closeWith(() => this.context.unlockCallback());
  }
}
