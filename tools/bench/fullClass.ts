import type { CustomRoom } from '../../src/features/school/CustomRoom.ts';
import { E_COURSE_ANI } from '../../src/people/E_COURSE_ANI.ts';
import { mgrSchool } from '../../src/people/mgrSchool.ts';

const QUIZ = 3;

/** Brings all eight pupils into the classroom. */
export function fillClass(room: CustomRoom) {
  for (const { roleId } of Object.values(mgrSchool.getRoleStates())) mgrSchool.unlockRole(roleId);
  mgrSchool.startClass(QUIZ);
  room.refreshRoom();
}

/** All of them know the answer. */
export function answerAtOnce(room: CustomRoom) {
  for (const student of room.students) {
    student.playAnimation(E_COURSE_ANI.HANDUP);
    student.showContext('选我选我！');
  }
}
