import { findService } from '../core/requireModule.ts';
import { mgrRole } from '../garden/mgrRole.ts';
import { Director } from '../ui/Director.ts';
import { mgrGuide } from '../ui/mgrGuide.ts';
import type { UiNode } from '../uikit/UiNode.ts';

interface Home {
  readonly buttonGuardFairy: UiNode;
  readonly buttonGarden: UiNode;
  readonly buttonStage: UiNode;
}

/** What a new player learns at home, in this order, and the screen to which each lesson leads. */
const LESSONS = [
  { id: 400, node: 'PanelMain.buttonFairy', button: 'buttonGuardFairy', screen: 'PanelNatalFairy' },
  { id: 500, node: 'PanelMain.buttonGarden', button: 'buttonGarden', screen: 'PanelGarden' },
  { id: 600, node: 'PanelMain.buttonStage', button: 'buttonStage', screen: 'PanelStageScene' },
] as const;

/** Begins the next lesson, if there is one. */
export function beginLesson(home: Home) {
  if (!mgrRole.getNatalRoleId()) return;
  for (const summon of [200, 300]) skip(summon);
  const fairies = findService<{ getNatalFairy(): number }>('mgrFairy');
  if (!fairies?.getNatalFairy() && mgrGuide.isFinished(400)) mgrGuide.resetGuide(400);
  // She has left in the middle of it, and knows the way by now.
  if (mgrGuide.isFinished(500) && !mgrGuide.isFinished(501)) mgrGuide.forceFinishGuide(500);

  const lesson = LESSONS.find(({ id }) => !mgrGuide.isFinished(id));
  if (!lesson || !Director.getPanelClass(lesson.screen)) return;
  mgrGuide.registerGuideNode(lesson.node, home[lesson.button]);
  mgrGuide.startGuide(lesson.id);
}

function skip(lessonId: number) {
  if (!mgrGuide.isFinished(lessonId)) mgrGuide.forceFinishGuide(lessonId);
}
