import type { CheckItemRow, CheckRoleActionRow } from '../../core/tables/checks.ts';
import { Tools } from '../../core/Tools.ts';
import { Tweens } from '../../core/Tweens.ts';
import type { PointData } from '../../engine/nodes.ts';
import { E_COURSE_ANI } from '../../people/pupil/E_COURSE_ANI.ts';
import { walkPath } from '../../people/place/walkPath.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { Story } from '../../ui/Story.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import type { Manners } from './checkGames.ts';
import { findFreshLine } from './findFreshLine.ts';
import { E_CHECK_ACTION } from './E_CHECK_ACTION.ts';
import type { ViewCheckStudent } from './ViewCheckStudent.ts';

/** A clip of walking: some skip to school, and some would rather be in bed. */
export const anyGait = () =>
  Tools.randomOne([E_COURSE_ANI.MOVE_NORMAL, E_COURSE_ANI.MOVE_HAPPY, E_COURSE_ANI.MOVE_SADNESS]) ??
  E_COURSE_ANI.MOVE_NORMAL;

/** The box around a child, and where her feet are in it. */
const BOX = { width: 150, height: 294, feet: 0.85 };
/** Pixels a second. */
const SPEED = 200;
/** Seconds that a clip, or a walk through the whole room, can take. */
const LONGEST = 8;
/** Seconds for which a thing is tried. */
const TRYING = 2;

/**
 * A child in an inspection, or the cat: she waits in line, looks for things, or hides them. Whatever she
 * begins ends what she did before, and a caller who waits for that is never called back.
 */
export class CheckStudent extends UiNode {
  readonly view: ViewCheckStudent;
  private line?: Story;
  /** What she said last while she waited; missing before she has begun to wait. */
  private waitingRow?: CheckRoleActionRow;

  constructor(
    /** 0 is the cat. */
    readonly studentId: number,
    private readonly manners: Manners,
    /** Hears of taps on her. Those who are only passing by have none. */
    onTap?: (student: CheckStudent) => void,
  ) {
    super();
    this.resize(BOX.width, BOX.height);
    this.setAnchor(0.5, BOX.feet);
    const unlockStudent = onTap && manners.unlockStudent;
    this.view = this.addChild(new manners.View({ studentId, unlockStudent }));
    this.view.create();
    this.view.centerAt(BOX.width / 2, BOX.height / 2);
    if (onTap) this.onClick(this, () => onTap(this));
  }

  /** A finger finds her up to her hair, however large she is. */
  override containsPoint({ x, y }: PointData) {
    return x > 0 && x < BOX.width && y > Math.min(0, this.view.hair) && y < BOX.height;
  }

  get isWaiting() {
    return this.waitingRow !== undefined;
  }

  turn(toRight: boolean) {
    this.view.pupil.facesRight = toRight;
  }

  /** Goes along these places. The clip says how. */
  async walk(path: readonly PointData[], clip: string) {
    const line = this.begin();
    this.view.playAnimation(clip);
    const turn = (toRight: boolean) => this.turn(toRight);
    await line.until(LONGEST, (done) => walkPath(this, path, { speed: SPEED, turn }, done));
    this.view.playAnimation(E_COURSE_ANI.IDLE);
  }

  /** Goes out, and is gone. */
  async leave(path: readonly PointData[], clip: string) {
    this.touchable = false;
    await this.walk(path, clip);
    Tweens.tween(this).to(0.3, { alpha: 0 }).removeSelf().start();
  }

  /** Does one clip, and then stands. */
  async playAnim(clip: string) {
    await this.perform(this.begin(), [clip]);
  }

  /** Does and says what a table wants, step by step, and then stands. The first words may be others. */
  async playAction(row?: CheckRoleActionRow, words?: string) {
    const line = this.begin();
    if (row) await this.performRow(line, row, words);
  }

  /** Shows without words how a thing feels in one's hands, with a sound of her own. */
  async tryItem({ preFeedBackAnims, feedBackAnims, ...sounds }: CheckItemRow) {
    const line = this.begin();
    await this.perform(line, preFeedBackAnims.slice(0, 1));
    this.view.playAnimation(feedBackAnims[0] ?? E_COURSE_ANI.IDLE, true);
    const [soundId] = sounds[`role${this.studentId as 1}FeedBackSounds`] ?? [];
    if (soundId) mgrSound.play(soundId);
    await line.wait(TRYING);
  }

  /** The same, with a row of the table for this occasion, and for herself or another child. */
  async playActionByType(type: E_CHECK_ACTION, about = this.studentId, words?: string) {
    await this.playAction(this.drawRow(type, about), words);
  }

  /**
   * From now on she waits, and now and then does something. Unless she has to be quiet she also speaks, as
   * soon as nobody else does. With `replays` she begins with what she said last.
   */
  async beforeCheckShow({ isQuiet = false, replays = false } = {}) {
    const line = this.begin();
    const draw = () => this.drawRow(E_CHECK_ACTION.BEFORE_CHECK, this.studentId);
    if (!replays) this.waitingRow = draw();
    if (isQuiet) this.view.hideBubble();
    for (;;) {
      if (!isQuiet && !this.hearsSomebody) {
        if (this.waitingRow) await this.performRow(line, this.waitingRow);
        this.waitingRow = draw();
      }
      await this.perform(line, [E_COURSE_ANI.IDLE]);
    }
  }

  /** The player has tapped her while she waits. */
  async beforeCheckFeedback(isQuiet = false) {
    const id = Tools.randomOne(this.waitingRow?.clickActions);
    if (!this.isWaiting) return;
    await this.playAction(id ? this.manners.actions()[id] : undefined);
    await this.beforeCheckShow({ isQuiet, replays: true });
  }

  private begin() {
    this.line?.end();
    return (this.line = new Story(this));
  }

  private drawRow(type: E_CHECK_ACTION, about: number) {
    const rows = Object.values(this.manners.actions());
    return findFreshLine(
      rows.filter((row) => row.type.includes(type) && row.roleIDs.includes(about)),
    );
  }

  private async performRow(line: Story, row: CheckRoleActionRow, words = row.defaultDialog[0]) {
    await this.perform(line, row.defaultAnims, (step) => {
      const soundId = row.soundIds[step];
      if (soundId) mgrSound.play(soundId);
      this.view.playBubble((step ? row.defaultDialog[step] : words) ?? '');
    });
  }

  private async perform(line: Story, clips: readonly string[], begin?: (step: number) => void) {
    for (const [step, clip] of clips.entries()) {
      begin?.(step);
      await line.until(LONGEST, (done) => this.view.playAnimation(clip, false, done));
    }
    this.view.playAnimation(E_COURSE_ANI.IDLE);
  }

  /** Another child is speaking, and she lets her finish. */
  private get hearsSomebody() {
    const others = this.parent?.children ?? [];
    return others.some((one) => one instanceof CheckStudent && one !== this && one.view.isTalking);
  }
}
