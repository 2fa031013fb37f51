import type { ClassStudent } from './ClassStudent.ts';
import type { PanelSchool } from './PanelSchool.ts';

/**
 * A kind of class, as it is taught between two bells. `ClassRun` makes a new one for each class, plays three
 * rounds of it and takes care of all else: bells, marks, rewards, and a teacher who leaves.
 */
export interface Lesson {
  /** Between two turns: a locked pupil may knock at the door without disturbing anybody. */
  readonly isCalm: boolean;
  /** What comes before the first round, such as homework. */
  begin?(ready: () => void): void;
  /** A round, which lasts until `done` is called. Only the first call counts, also after the class. */
  playRound(done: () => void): void;
  /** An unlocked pupil was tapped, in any moment of the class. */
  handleStudent?(student: ClassStudent): void;
  /** In each frame. */
  update?(seconds: number): void;
  /** The class is over, or the teacher has left it: what it has brought to the screen goes. */
  end?(): void;
}

export interface LessonKind {
  /** The lesson that shows a new teacher how it goes. Until she knows that, no locked pupil knocks. */
  readonly guideId: number;
  new (school: PanelSchool): Lesson;
}
