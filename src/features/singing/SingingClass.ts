import { db } from '../../core/db.ts';
import { Timer } from '../../core/Timer.ts';
import { Tools } from '../../core/Tools.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { mgrSchool } from '../../people/pupil/mgrSchool.ts';
import { Story, type Answer } from '../../ui/Story.ts';
import type { CourseMusicStudent } from './CourseMusicStudent.ts';
import type { PanelCourseMusic } from './PanelCourseMusic.ts';
import { SingerTurn } from './SingerTurn.ts';

const SEATS = 3;
/** Seconds from one child at the door to the next, and from the last one in her seat to the list of songs. */
const NEXT = 1;
/** Seconds until the last one has left. */
const GOODBYE = 2;
/** Seconds after which the class goes on, even if a pupil is still walking. */
const WALK = 8;

/** What the teacher says after a song, or before it. */
type Verdict = 'raise' | 'punish' | 'change';

/** One singing class: three pupils walk in, one song is chosen, and each of them sings it. */
export class SingingClass {
  /** Those who wait for their turn. */
  readonly students: CourseMusicStudent[] = [];
  /** Those who have had their turn. */
  readonly singedStudents: CourseMusicStudent[] = [];
  /** The ids of those who come. The last one may still have to be unlocked. */
  readonly guests = drawStudents();
  /** For one of the three the player may have a great show. */
  private readonly superShowStudentId = Tools.randomOne(this.guests) ?? 0;
  private songId = 0;
  private readonly story: Story;

  constructor(private readonly room: PanelCourseMusic) {
    this.story = new Story(room);
  }

  /** Until the last child has gone home, whatever fails on the way there. */
  async play() {
    await this.story.tell(async () => {
      await this.comeIn();
      await this.chooseSong();
      let isFirst = true;
      while (this.students.length) {
        await this.playNext(isFirst);
        isFirst = false;
      }
      await this.goHome();
    });
  }

  private async comeIn() {
    const { room, story, students } = this;
    room.ring('startClass', 'bellStart');
    Timer.callLater(NEXT, () => room.welcome(), story);
    // The last seat is the farthest from the door.
    const seats = this.guests.map((id, i) => ({ id, seat: i + 1 })).reverse();
    const arrivals: Promise<unknown>[] = [];
    for (const { id, seat } of seats) {
      const student = room.comStage.invite(id, seat);
      students.unshift(student);
      arrivals.push(story.until(WALK, (done) => student.gotoSeat(done)));
      await story.wait(NEXT);
    }
    await Promise.all(arrivals);
    await story.wait(NEXT);
  }

  private async chooseSong() {
    const chosen = await this.story.ask('PanelSongSelect', (choose: Answer<number>) => ({
      selectSongCallback: choose,
      exitCallback: () => this.room.askToLeave(),
    }));
    // A class that has begun also sings if the list does not open.
    this.songId = chosen ?? Number(Object.keys(db.get_course_music_song_db_map())[0]);
  }

  private async playNext(isFirst: boolean) {
    const { room, story, songId, students, singedStudents, superShowStudentId } = this;
    const singer = this.drawSinger(isFirst);
    const { studentId } = singer;
    const turn = new SingerTurn(room.comStage, singer, [...students, ...singedStudents], songId);
    await story.until(WALK, (done) => singer.gotoCenter(done));
    turn.greet();

    const verdict = await story.ask('PanelStudentOperation', (answer: Answer<Verdict>) => ({
      studentId,
      songId,
      isShowStar: studentId === superShowStudentId,
      startPlay: (hear, fallSilent) => turn.startPlay(hear, fallSilent),
      prepareShow: () => turn.prepareShow(),
      superShowCallback: (hear) => turn.startShow(hear),
      ratingBack: (score) => turn.rate(score),
      roundImagActionCallback: () => room.showRoundImage(),
      endCallback: (isRaised) => answer(isRaised ? 'raise' : 'punish'),
      // If there is no other pupil, this one stays.
      changeStudent: this.strangers.length ? () => answer('change') : undefined,
    }));
    turn.end();
    if (verdict === 'change') return this.exchange(singer);

    const isRaised = verdict !== 'punish';
    room.showFaces(isRaised ? 'good' : 'bad');
    await turn.leave(story, isRaised);
    singedStudents.push(singer);
  }

  /** Another pupil comes, sits down and waits for her turn. */
  private async exchange(singer: CourseMusicStudent) {
    const { story, room } = this;
    const [newcomer] = Tools.randomGotArrayDatas(this.strangers, 1);
    await story.until(WALK, (done) => singer.gotoEnd(done));
    if (!newcomer) return;
    const student = room.comStage.invite(newcomer, singer.seatId);
    this.students.push(student);
    await story.until(WALK, (done) => student.gotoSeat(done));
  }

  private async goHome() {
    const { room, story } = this;
    room.ring('endClass', 'bellEnd');
    for (const student of this.singedStudents.splice(0)) student.gotoEnd();
    await story.wait(GOODBYE);
  }

  /** Draws the next singer. The first one is a pupil whom the player has unlocked already. */
  private drawSinger(isFirst: boolean) {
    const { students } = this;
    const known = students.filter(({ studentId }) => mgrSchool.isRoleUnlocked(studentId));
    const [singer] = Tools.randomGotArrayDatas(isFirst && known.length ? known : students, 1);
    students.splice(students.indexOf(singer), 1);
    return singer;
  }

  /** The ids of pupils who could come instead of one who is here. */
  private get strangers() {
    const isHere = (id: number) => this.room.comStage.find(id) !== undefined;
    return idsOf(true).filter((id) => !isHere(id));
  }
}

/** Three ids, or as many as there are. The last one is that of a locked pupil, if one can be unlocked. */
function drawStudents() {
  const isOffered = mgrAdv.checkActive('course_music_unlockStudent');
  const guest = isOffered ? Tools.randomOne(idsOf(false)) : undefined;
  const known = Tools.randomGotArrayDatas(idsOf(true), guest ? SEATS - 1 : SEATS);
  return guest ? [...known, guest] : known;
}

function idsOf(isUnlocked: boolean) {
  const students = Object.values(mgrSchool.getRoleStates());
  const isOurs = ({ unlock, roleId }: (typeof students)[number]) =>
    unlock === isUnlocked && mgrSchool.isGameResVersionOpened(roleId);
  return students.filter(isOurs).map(({ roleId }) => roleId);
}
