import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';

/** Shows a new teacher how it goes, once. */
export function teach(guideId: number) {
  if (!mgrGuide.isFinished(guideId)) mgrGuide.startGuide(guideId);
}
