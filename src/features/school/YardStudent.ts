import { Mathf } from '../../core/Mathf.ts';
import { Tweens } from '../../core/Tweens.ts';
import { E_COURSE_ANI } from '../../people/pupil/E_COURSE_ANI.ts';
import { mgrSchool } from '../../people/pupil/mgrSchool.ts';
import { effects } from '../../ui/scene/effects.ts';
import type { CustomPlayground } from './CustomPlayground.ts';
import { Student } from './Student.ts';

const { IDLE, HAPPY, SADNESS, PUNISHMENT, MOVE_HAPPY, MOVE_SADNESS } = E_COURSE_ANI;
const SIZE = 0.8;
/** How much faster a pupil sweeps who is punished once more. */
const HURRY = 5;
/** Seconds from one walk to the next. */
const SWEEPING = [15, 20] as const;
const PLAYING = [8, 16] as const;
/** Seconds until she goes on after the teacher has spoken with her. */
const SOON = 2;

/** A pupil in the yard: she plays, or she sweeps, now here and now there. */
export class YardStudent extends Student {
  private punishSpeed = 1;
  private punishIdleTime = 0;
  private punishEffect?: ReturnType<typeof effects.play>;

  constructor(
    studentId: number,
    private readonly yard: CustomPlayground,
    /** Where she stands, or walks to. */
    private punishPoint: number,
  ) {
    super(studentId, yard.above, () => yard.onClickStudent(this), SIZE);
    if (mgrSchool.isRoleUnlocked(studentId)) this.unlock();
    if (mgrSchool.getRoleState(studentId)?.bNewIn) this.comeIn();
    else this.arrive();
  }

  get isPunished() {
    return mgrSchool.getRoleState(this.studentId)?.punish ?? false;
  }

  override update(seconds: number) {
    super.update(seconds);
    if (this.bShowContext) return;
    this.punishIdleTime -= seconds;
    if (this.punishIdleTime <= 0) this.wander();
  }

  /** She has to sweep, or to sweep faster. */
  punish() {
    if (this.isPunished) this.punishSpeed = HURRY;
    else mgrSchool.punishRole(this.studentId);
    this.react(SADNESS, 'sadness');
  }

  /** She may play again. */
  raise() {
    if (this.isPunished) mgrSchool.cleanPunish(this.studentId);
    this.react(HAPPY, 'happy');
  }

  private react(animation: string, sound: string) {
    this.stand();
    this.scale.set(SIZE);
    this.deletePunishEffect();
    this.playAnimation(animation);
    this.playSound(sound);
    this.punishIdleTime = SOON;
  }

  private comeIn() {
    this.randomPunishTime();
    this.position.copyFrom(this.yard.bornPos);
    this.scale.set(0);
    this.playAnimation(this.gait);
    Tweens.tween(this)
      .to(0.3, { scale: SIZE })
      .call(() => this.walkToPoint())
      .start();
  }

  private arrive() {
    this.position.copyFrom(this.yard.findPunishPos(this.punishPoint));
    this.pupil.facesRight = false;
    this.groundIdle();
    this.randomPunishTime();
  }

  private wander() {
    this.randomPunishTime();
    this.punishPoint = this.yard.changePoint(this.studentId, this.punishPoint);
    this.deletePunishEffect();
    this.walkToPoint();
  }

  private walkToPoint() {
    this.walk([this.yard.findPunishPos(this.punishPoint)], this.gait, () => {
      if (mgrSchool.getRoleState(this.studentId)?.bNewIn) mgrSchool.finishNewIn(this.studentId);
      this.groundIdle();
    });
  }

  private get gait() {
    return this.isPunished ? MOVE_SADNESS : MOVE_HAPPY;
  }

  private groundIdle() {
    if (!this.isPunished) return this.playAnimation(Mathf.random(0, 100) > 50 ? HAPPY : IDLE);
    this.playAnimation(PUNISHMENT, this.punishSpeed);
    if (this.punishSpeed > 1) this.punishEffect = effects.play('eff_ui_smoke_loop', this.pupil);
    this.punishSpeed = 1;
  }

  private randomPunishTime() {
    this.punishIdleTime = Mathf.random(...(this.isPunished ? SWEEPING : PLAYING));
  }

  private deletePunishEffect() {
    if (this.punishEffect) effects.end(this.punishEffect);
    this.punishEffect = undefined;
  }
}
