import { db } from '../../core/db.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { motions } from '../../ui/motion/motions.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { UiHelper } from '../../ui/UiHelper.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import type { CheckGame } from './checkGames.ts';

/** Seconds until the stamps fall. */
const FIRST = 0.6;
const SECOND = 1.1;

/** How well the checker has looked. The verdict falls onto the page like a stamp, and the player has a word with her. */
export class Settlement extends withNodes(PanelBase3D, {
  CC_imageGoodReward: Picture,
  CC_imageRatingGood: Picture,
  CC_imageRatingBad: Picture,
  CC_loaderCheckerHeadIcon: Loader,
  CC_labelStudentName: Label,
  CC_buttonPunish: Button,
  CC_buttonRaise: Button,
}) {
  override bOpenAndCloseAnim = true;
  declare context: {
    checkerId: number;
    /** Whether the player was right, child by child. */
    checkResults: boolean[];
    punishCallback(): void;
    raiseCallback(): void;
  };
  readonly game!: CheckGame;

  override buildUi() {
    const { checkerId, checkResults } = this.context;
    const checker = db.get_course_role_db(checkerId);
    this.loaderCheckerHeadIcon.src = checker?.headIcon ?? '';
    this.labelStudentName.text = checker?.name ?? '';
    const isGood = checkResults.every(Boolean);
    this.imageRatingGood.visible = isGood;
    this.imageRatingBad.visible = !isGood;
    this.imageGoodReward.visible = isGood;
    const comment = this.isHopeful() ? 'wonder' : 'girlSad';
    mgrSound.play(isGood ? 'cheer' : comment);

    const verdict = isGood ? this.imageRatingGood : this.imageRatingBad;
    UiHelper.playStampEffect(verdict, undefined, FIRST);
    if (isGood) UiHelper.playStampEffect(this.imageGoodReward, undefined, SECOND);
    for (const button of [this.buttonPunish, this.buttonRaise]) void motions.pop(button, SECOND);
  }

  /** Whether there is something good in a report that is not good as a whole. */
  protected isHopeful() {
    return this.context.checkResults.some(Boolean);
  }

  on_click_buttonPunish() {
    this.closeWith(() => this.context.punishCallback());
  }

  on_click_buttonRaise() {
    this.closeWith(() => this.context.raiseCallback());
  }
}
