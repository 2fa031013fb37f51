import { db } from '../../core/db.ts';
import type { CourseMusicRecordRow } from '../../core/tables/school.ts';
import { Timer } from '../../core/Timer.ts';
import { Tools } from '../../core/Tools.ts';
import type { Object3D } from '../../engine/nodes.ts';
import { E_COURSE_ANI } from '../../people/pupil/E_COURSE_ANI.ts';
import { effects } from '../../ui/scene/effects.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { Story } from '../../ui/Story.ts';
import { type CourseMusicStudent, RATING } from './CourseMusicStudent.ts';
import type { CustomMusicStage } from './CustomMusicStage.ts';
import { E_COURSE_STUDENT_STUDENT_ACTION as ACTION } from './E_COURSE_STUDENT_STUDENT_ACTION.ts';
import type { Hear } from './PanelStudentOperation.ts';

/** Of `course_music_record_db`: a song in class, and one in a great show. */
enum SING_TYPE {
  class = 1,
  show,
}
/** The `congnitionType` of a song in tune. */
const GOOD = 1;

/** What singer and audience do about a mark, from the highest on: after a good song, and after another one. */
const REACTIONS = [
  {
    from: 90,
    good: [ACTION.STAGE_UP_GOOD_LESS_100, ACTION.STAGE_DOWN_GOOD_LESS_100],
    bad: [ACTION.STAGE_UP_BAD_LESS_100, ACTION.STAGE_DOWN_BAD_LESS_100],
  },
  {
    from: 60,
    good: [ACTION.STAGE_UP_GOOD_LESS_90, ACTION.STAGE_DOWN_GOOD_LESS_90],
    bad: [ACTION.STAGE_UP_BAD_LESS_90, ACTION.STAGE_DOWN_BAD_LESS_90],
  },
  {
    from: 0,
    good: [ACTION.STAGE_UP_GOOD_LESS_60, ACTION.STAGE_DOWN_GOOD_LESS_60],
    bad: [ACTION.STAGE_UP_BAD_LESS_60, ACTION.STAGE_DOWN_BAD_LESS_60],
  },
];
/** From this mark on confetti falls. */
const EXCELLENT = 90;
/** Confetti falls from so high above the feet, in pixels, for so many seconds. */
const CONFETTI = { y: -200, seconds: 2 };
/** Notes rise from the mouth of the singer. */
const MOUTH = { x: 60, y: -260 };
/** Seconds after which the turn goes on, even if the song is not made or the singer not back in her seat. */
const PATIENCE = 5;
/** A song that ends after fewer seconds was none: nothing could be heard. */
const SHORTEST = 3;

/** One pupil on the stage, from the first bow to the marks, and the others who listen. */
export class SingerTurn {
  private readonly audience: CourseMusicStudent[];
  /** What is being sung, or was sung last. */
  private record?: CourseMusicRecordRow;
  private readonly recordings = new Map<SING_TYPE, CourseMusicRecordRow | undefined>();
  private notes?: Object3D;
  private isRated = false;
  /** Tells the player that the song is over. */
  private fallSilent = () => {};

  constructor(
    private readonly stage: CustomMusicStage,
    readonly singer: CourseMusicStudent,
    private readonly others: CourseMusicStudent[],
    private readonly songId: number,
  ) {
    this.audience = others.filter(({ showRating }) => showRating !== RATING.punished);
    this.prepare(SING_TYPE.class);
    // The player may leave in the middle of a song.
    singer.once('destroyed', () => this.end());
  }

  greet() {
    this.react(ACTION.STAGE_UP_WATTING, ACTION.STAGE_DOWN_WATTING);
  }

  startPlay(hear: Hear, fallSilent: () => void) {
    this.fallSilent = fallSilent;
    void this.playSong(SING_TYPE.class, (isInTune) => {
      if (isInTune) this.react(ACTION.SINGING, ACTION.STAGE_DOWN_LISTEN_GOOD);
      else this.react(ACTION.SINGING_BAD, ACTION.STAGE_DOwN_LISTEN_BAD);
      hear(isInTune);
    });
  }

  /** The great show can be made while its video plays. */
  prepareShow() {
    this.prepare(SING_TYPE.show);
  }

  /** The same song with lights, and the others take part in their own way. */
  startShow(hear: Hear) {
    this.stage.light(true);
    const [flying, dizzy] = Tools.randomGotArrayDatas(this.others, 2);
    flying?.specialFlyOut();
    dizzy?.specialYundao();
    void this.playSong(SING_TYPE.show, (isInTune) => {
      this.singer.playActionByType(ACTION.STAGE_UP_SUPER_SHOW);
      hear(isInTune);
    });
  }

  /** The song ends, everybody is back in place and hears the mark. */
  rate(score: number) {
    this.isRated = true;
    this.stage.light(false);
    this.endSong();
    const { good, bad } = REACTIONS.find(({ from }) => score >= from) ?? REACTIONS[2];
    const [up, down] = this.record?.congnitionType === GOOD ? good : bad;
    this.singer.playActionByType(up);
    const speaker = Tools.randomOne(this.audience);
    for (const student of this.others) {
      student.gotoSeat(() => {
        if (this.audience.includes(student)) student.playActionByType(down, student !== speaker);
      });
    }
    if (score < EXCELLENT) return;
    effects.play('eff_ui_yykt_caidai', this.singer, CONFETTI);
  }

  /** Back to the seat, with praise or with a broom. */
  async leave(story: Story, isRaised: boolean) {
    const { singer } = this;
    if (isRaised) singer.raise();
    else singer.punish();
    await story.wait(1);
    await story.until(PATIENCE, (done) => singer.gotoBack(isRaised, done));
    singer.playAnimation(isRaised ? E_COURSE_ANI.HAPPY : E_COURSE_ANI.PUNISHMENT);
  }

  /** The song ends, and the device may forget it. */
  end() {
    this.isRated = true;
    if (this.notes && !this.singer.destroyed) this.endSong();
    for (const record of this.recordings.values()) {
      if (!record) continue;
      const { soundId } = record;
      mgrSound.stopSound(soundId);
      // The device may still be at it.
      void mgrSound.prepare(soundId).then(() => mgrSound.forget(soundId));
    }
    this.recordings.clear();
  }

  /** Of those who listen only one speaks: three bubbles at once cannot be read. */
  private react(up: ACTION, down: ACTION) {
    this.singer.playActionByType(up);
    const speaker = Tools.randomOne(this.audience);
    for (const student of this.audience) student.playActionByType(down, student !== speaker);
  }

  /** The device begins to make the song now. */
  private prepare(type: SING_TYPE) {
    if (this.recordings.has(type)) return;
    const rows = Object.values(db.get_course_music_record_db_map());
    const isOurs = ({ roleId, songId, singType }: CourseMusicRecordRow) =>
      roleId === this.singer.studentId && songId === this.songId && singType === type;
    const record = Tools.randomOne(rows.filter(isOurs));
    this.recordings.set(type, record);
    if (record) void mgrSound.prepare(record.soundId);
  }

  private async playSong(type: SING_TYPE, begin: Hear) {
    this.prepare(type);
    const record = this.recordings.get(type);
    this.record = record;
    mgrSound.stopAll();
    const line = new Story(this.singer);
    await line.until(PATIENCE, (done) => {
      if (record) void mgrSound.prepare(record.soundId).then(() => done());
      else done();
    });
    // The teacher may have heard enough, or want the great show.
    if (this.isRated || this.record !== record) return;
    begin(record?.congnitionType === GOOD);
    this.notes ??= effects.play('eff_ui_yykt_yinfu', this.singer, MOUTH);
    const start = Timer.time;
    const bow = () => {
      const isOver = this.record === record && !this.isRated && !this.singer.destroyed;
      if (isOver && Timer.time - start > SHORTEST) this.bow();
    };
    if (record) mgrSound.play(record.soundId, false, bow);
  }

  /** The song has come to its end, and the teacher still thinks. */
  private bow() {
    this.endSong();
    this.singer.view.pupil.playAnimation('check2', false, () =>
      this.singer.playAnimation(E_COURSE_ANI.IDLE),
    );
    if (this.record?.congnitionType !== GOOD) return;
    for (const student of this.audience) student.playAnimation('clap');
  }

  private endSong() {
    this.fallSilent();
    if (this.notes) effects.end(this.notes);
    this.notes = undefined;
    mgrSound.stopSoundAll();
    mgrSound.play('school');
  }
}
