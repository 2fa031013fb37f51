import words from '../../../content/tables/words_chat.json';
import { Mathf } from '../../core/Mathf.ts';
import { Tools } from '../../core/Tools.ts';
import { E_COURSE_ANI } from '../../people/pupil/E_COURSE_ANI.ts';
import { mgrSchool } from '../../people/pupil/mgrSchool.ts';
import { Story } from '../../ui/Story.ts';
import type { ClassStudent } from './ClassStudent.ts';
import type { CustomRoom } from './CustomRoom.ts';

const { IDLE, LAUGH } = E_COURSE_ANI;
const TALK = 'talk';
/** Pixels between two who can speak without covering each other's words. */
const APART = { x: 210, y: 130 };
/** Seconds of silence, of a question before the answer comes, and of a good laugh. */
const SILENCE = [2, 5] as const;
const QUESTION = 1.6;
const ANSWER = 1.8;
const JOY = 1.5;

/** What the children talk about while the teacher looks elsewhere. */
export class Whispering {
  private story?: Story;
  private talking: ClassStudent[] = [];

  constructor(private readonly room: CustomRoom) {}

  /** After a while, for at first everybody is good. */
  begin() {
    this.end();
    const story = (this.story = new Story(this.room));
    void story.tell(async () => {
      for (;;) {
        await story.wait(Mathf.random(...SILENCE));
        await this.exchange(story);
      }
    });
  }

  end() {
    this.story?.end();
    this.story = undefined;
    this.calmDown();
  }

  private async exchange(story: Story) {
    const one = Tools.randomOne(this.free.filter(({ bSleep }) => !bSleep));
    if (!one) return;
    const other = Tools.randomOne(this.free.filter((student) => areApart(one, student)));
    this.talking = other ? [one, other] : [one];
    const [question, answer] = Tools.randomOne(words.chat) ?? [];
    if (other) one.turnTo(other);
    one.showContext((other ? question : Tools.randomOne(words.alone)) ?? '', QUESTION + ANSWER);
    one.playAnimation(TALK);
    await story.wait(QUESTION);
    one.playAnimation(IDLE);
    if (other) {
      other.turnTo(one);
      other.showContext(other.bSleep ? 'zzzZZZ' : answer, ANSWER);
      if (!other.bSleep) other.playAnimation(TALK);
    }
    await story.wait(ANSWER);
    for (const student of this.talking) if (!student.bSleep) student.playAnimation(LAUGH);
    await story.wait(JOY);
    this.calmDown();
  }

  private calmDown() {
    for (const student of this.talking.splice(0)) {
      if (student.destroyed) continue;
      student.turnTo();
      if (!student.bSleep) student.playAnimation(IDLE);
    }
  }

  /** Pupils who sit in their places and say nothing. */
  private get free() {
    return this.room.students.filter(
      ({ bInSeat, bShowContext, studentId }) =>
        bInSeat && !bShowContext && mgrSchool.isRoleUnlocked(studentId),
    );
  }
}

const areApart = (one: ClassStudent, other: ClassStudent) =>
  Math.abs(one.x - other.x) > APART.x || Math.abs(one.y - other.y) > APART.y;
