import { Clock } from '../../src/engine/Clock.ts';
import type { PanelSchool } from '../../src/features/school/PanelSchool.ts';
import { E_COURSE_ANI } from '../../src/people/pupil/E_COURSE_ANI.ts';
import { mgrSchool } from '../../src/people/pupil/mgrSchool.ts';
import { Director } from '../../src/ui/Director.ts';
import { settle } from './remains.ts';

const QUIZ = 3;
/** The luck with which no pupil wants to go out or sleeps. */
const CALM = 0.3;
/** Seconds until the last pupil sits. */
const ENTRANCE = 8;

/** Goes to a classroom in which eight pupils know the answer. They stay there for all later visits. */
export async function enterFullClass() {
  Clock.random = () => CALM;
  for (const { roleId } of Object.values(mgrSchool.getRoleStates())) mgrSchool.unlockRole(roleId);
  mgrSchool.startClass(QUIZ);
  const school = Director.openPanelWithClearLayer('PanelSchool', {}) as PanelSchool;
  while (!school.isLoaded) await settle(0.1);
  await settle(ENTRANCE);
  for (const student of school.comRoom.students) {
    student.playAnimation(E_COURSE_ANI.HANDUP);
    student.showContext('选我选我！');
  }
}
