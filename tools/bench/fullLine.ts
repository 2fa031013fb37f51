import { Clock } from '../../src/engine/Clock.ts';
import { CheckStudent } from '../../src/features/checks/CheckStudent.ts';
import type { PanelTermBeginCheck } from '../../src/features/checks/PanelTermBeginCheck.ts';
import { mgrSchool } from '../../src/people/pupil/mgrSchool.ts';
import { Director } from '../../src/ui/Director.ts';
import { settle } from './remains.ts';

const [CHECKER, ...LINE] = [1, 2, 3, 4];
/** The luck with which all children are equally quick. */
const CALM = 0.3;
/** Seconds until all stand where they belong. */
const ENTRANCE = 9;

/** Goes to a school gate at which three children and a checker all talk at once. */
export async function enterFullLine() {
  Clock.random = () => CALM;
  for (const { roleId } of Object.values(mgrSchool.getRoleStates())) mgrSchool.unlockRole(roleId);
  const context = { roleIds: LINE };
  const room = Director.openPanelWithClearLayer(
    'PanelTermBeginCheck',
    context,
  ) as PanelTermBeginCheck;
  while (!room.isLoaded) await settle(0.1);
  await settle(ENTRANCE);
  room.addStudent(CHECKER, room.places.checker);
  for (const one of room.comStage.children) {
    if (!(one instanceof CheckStudent)) continue;
    one.view.showArrow();
    one.view.playBubble('我在练习当一棵树。');
  }
}
