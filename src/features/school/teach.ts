import { mgrGuide } from '../../ui/mgrGuide.ts';

/** Shows a new teacher how it goes, once. */
export function teach(guideId: number) {
  if (!mgrGuide.isFinished(guideId)) mgrGuide.startGuide(guideId);
}
