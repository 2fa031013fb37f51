import { db } from '../../core/db.ts';
import { Mathf } from '../../core/Mathf.ts';
import { ease } from '../../engine/ease.ts';
import { Sound } from '../../engine/Sound.ts';
import { Tween } from '../../engine/Tween.ts';
import { mgrInteraction } from '../../people/fairy/mgrInteraction.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { motions } from '../../ui/motion/motions.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Panels } from '../../ui/Panels.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Progress } from '../../uikit/Progress.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { partsOf } from './floristParts.ts';
import { vAvatarFlower } from './vAvatarFlower.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelCorrect: {
      roleId: number;
      targetPartIds: readonly number[];
      /** True for the broom, false for praise. */
      fOperateStudent?(isPunished: boolean): void;
    };
  }
}

const SIZE = 0.8;
const SAMPLE_SIZE = 0.35;
/** The final score gets larger, and takes the place of the bar. */
const STAMPED = { scale: 1.6 };
const LOWER = 50;
/** Every ten marks it sounds higher, by so many half tones. */
const NOTES = [0, 2, 4, 7, 9, 12, 14, 16, 19, 21, 24];

/** A pupil shows her bouquet: first she gets a score, then praise or a broom. */
export class PanelCorrect extends withNodes(PanelBase3D, {
  CC_loaderHeadIcon: Loader,
  CC_labelName: Label,
  CC_compTargetPos: UiNode,
  CC_comAvatarPos: UiNode,
  CC_progressCore: Progress,
  CC_operate: UiNode,
  CC_labelScore: Label,
  CC_imageCheckTip: UiNode,
  CC_buttonSummit: ScaleButton,
  CC_buttonPunish: Button,
  CC_buttonRaise: Button,
  CC_buttonClose: ScaleButton,
}) {
  static override readonly sourceName = 'ui://course/PanelCorrect';
  override readonly PANEL_NAME = '插花打对错';
  override bOpenAndCloseAnim = true;
  declare context: Panels['PanelCorrect'];
  private readonly flowerAvatar = new vAvatarFlower();
  private note = 0;
  private readonly partIds = partsOf(mgrInteraction.getFlowerTargetPartIds());

  override getPreLoadResoure() {
    return vAvatarFlower.filesFor([...this.partIds, ...this.context.targetPartIds]);
  }

  override buildUi() {
    mgrSound.play('grading');
    for (const later of [this.buttonPunish, this.buttonRaise, this.buttonClose]) {
      later.visible = false;
    }
    const sample = this.compTargetPos.addChild(new vAvatarFlower());
    sample.scale.set(SAMPLE_SIZE);
    sample.fillByPartIds(this.context.targetPartIds);
    this.comAvatarPos.addChild(this.flowerAvatar).fillByPartIds(this.partIds);
    this.progressCore.letDrag(this.operate, (score) => this.drag(score));
    this.progressCore.value = Mathf.random(48, 60);
    this.showScore(this.progressCore.value);

    const { headIcon = '', name = '' } = db.get_course_role_db(this.context.roleId) ?? {};
    this.loaderHeadIcon.src = headIcon;
    this.labelName.text = name;
  }

  on_click_buttonSummit() {
    const { buttonSummit, progressCore, operate, imageCheckTip } = this;
    for (const done of [buttonSummit, progressCore, operate, imageCheckTip]) done.visible = false;
    mgrSound.play('stamp');
    const { labelScore } = this;
    void Tween.to(labelScore, { ...STAMPED, y: labelScore.y + LOWER }, { ease: ease.backOut });
    for (const verdict of [this.buttonPunish, this.buttonRaise]) {
      verdict.visible = true;
      void motions.pop(verdict, 0.3);
    }
  }

  on_click_buttonPunish() {
    this.answer(true);
  }

  on_click_buttonRaise() {
    this.answer(false);
  }

  private answer(isPunished: boolean) {
    this.closeWith(() => this.context.fOperateStudent?.(isPunished));
  }

  private drag(score: number) {
    const note = NOTES[Math.round(score / 10)];
    if (note !== this.note) void Sound.play('starNote', { rate: 2 ** (note / 12) });
    this.note = note;
    this.showScore(score);
  }

  /** The bouquet stretches for a good score, and shrinks for a bad one. */
  private showScore(score: number) {
    this.labelScore.text = Math.ceil(score);
    const joy = score / 50 - 1;
    this.flowerAvatar.lookAt(joy);
    this.flowerAvatar.scale.set(SIZE * (1 - joy * 0.03), SIZE * (1 + joy * 0.05));
  }
}
