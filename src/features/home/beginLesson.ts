import { mgrFairy } from '../../people/fairy/mgrFairy.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import { isBuilt } from '../../ui/feature.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import type { UiNode } from '../../uikit/UiNode.ts';

interface Home {
  readonly buttonInteraction: UiNode;
  readonly buttonInteractionMagic: UiNode;
  readonly buttonGuardFairy: UiNode;
  readonly buttonGarden: UiNode;
  readonly buttonStage: UiNode;
}

/** The lessons of the throne room, and of the first game with the fairy. */
const SUMMON = 200;
const FIRST_GAME = 300;

/** What a new player learns at home, in this order, and the screen to which each lesson leads. */
const LESSONS = [
  { id: 400, node: 'PanelMain.buttonFairy', button: 'buttonGuardFairy', screen: 'PanelNatalFairy' },
  { id: 500, node: 'PanelMain.buttonGarden', button: 'buttonGarden', screen: 'PanelGarden' },
  { id: 600, node: 'PanelMain.buttonStage', button: 'buttonStage', screen: 'PanelStageScene' },
] as const;

/** Begins the next lesson, if there is one. */
export function beginLesson(home: Home) {
  if (!mgrRole.getNatalRoleId()) return;
  // A player who has a heroine has been through these, or has left them.
  for (const known of [SUMMON, FIRST_GAME]) mgrGuide.forceFinishGuide(known);
  if (!mgrFairy.getNatalFairy()) mgrGuide.resetGuide(400);
  // The player has left the garden in the middle of its lesson, and knows the way by now.
  if (mgrGuide.isFinished(500) && !mgrGuide.isFinished(501)) mgrGuide.forceFinishGuide(500);

  // No lesson leads to a screen that is not in this build.
  const lesson = LESSONS.find(({ id, screen }) => !mgrGuide.isFinished(id) && isBuilt(screen));
  if (!lesson) return;
  mgrGuide.registerGuideNode(lesson.node, home[lesson.button]);
  mgrGuide.startGuide(lesson.id);
}

/** The first thing to do at home with a heroine who has just come. Those who know it hear nothing. */
export function beginFirstGame({ buttonInteraction, buttonInteractionMagic }: Home) {
  mgrGuide.registerGuideNode('PanelMian.buttonInteraction', buttonInteraction);
  mgrGuide.registerGuideNode('PanelMian.buttonMagic', buttonInteractionMagic);
  if (!mgrGuide.isFinished(FIRST_GAME)) mgrGuide.startGuide(FIRST_GAME);
}
