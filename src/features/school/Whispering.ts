import words from '../../../content/tables/words_chat.json';
import { Mathf } from '../../core/Mathf.ts';
import { Tools } from '../../core/Tools.ts';
import { E_COURSE_ANI } from '../../people/E_COURSE_ANI.ts';
import { mgrSchool } from '../../people/mgrSchool.ts';
import { Story } from '../../ui/Story.ts';
import type { ClassStudent } from './ClassStudent.ts';
import type { CustomRoom } from './CustomRoom.ts';

const { IDLE, LAUGH } = E_COURSE_ANI;
const TALK = 'talk';
/** Who can whisper to whom across the aisle, by their seats. */
const NEIGHBOURS = [
  [1, 2],
  [3, 4],
  [5, 6],
];
/** Seconds of silence, of a question before the answer comes, and of a good laugh. */
const SILENCE = [3, 6] as const;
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
    const [one, other] = (this.talking = Tools.randomOne(this.pairs) ?? []);
    const [question, answer] = Tools.randomOne(words) ?? [];
    if (!one || !other || !question || !answer) return;

    one.showContext(question, QUESTION + ANSWER);
    one.playAnimation(TALK);
    await story.wait(QUESTION);
    one.playAnimation(IDLE);
    other.showContext(other.bSleep ? 'zzzZZZ' : answer, ANSWER);
    if (!other.bSleep) {
      other.turnTo(one);
      other.playAnimation(TALK);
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

  /** One of the two has to be awake. */
  private get pairs() {
    const free = this.room.awake.filter(
      ({ bInSeat, bShowContext, studentId }) =>
        bInSeat && !bShowContext && mgrSchool.isRoleUnlocked(studentId),
    );
    return free.flatMap((one): [ClassStudent, ClassStudent][] => {
      const seats = NEIGHBOURS.find((pair) => pair.includes(one.seat)) ?? [];
      const other = this.room.students.find(
        ({ seat, bShowContext, bInSeat }) =>
          seat !== one.seat && seats.includes(seat) && !bShowContext && bInSeat,
      );
      return other ? [[one, other]] : [];
    });
  }
}
