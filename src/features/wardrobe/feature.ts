/*
 * Registers the ways into the dressing room, the suits and the draw: by button, by numbered way
 * and by pop-up. All three routes to the draw share `drawSuit`.
 */
import { mgrAdv } from '../../host/mgrAdv.ts';
import { mgrSuit } from '../../people/heroine/mgrSuit.ts';
import { Director } from '../../ui/Director.ts';
import { enter } from '../../ui/curtain/enter.ts';
import { feature } from '../../ui/feature.ts';

const drawSuit = () => enter.openWhite('PanelDrawSuit');

/** Dressing up, and the suits that clothes belong to. */
export default feature({
  doors: {
    buttonFreeWear: {
      opens: 'PanelChangeCloth',
      go: () => enter.warpAtOnce('PanelChangeCloth'),
    },
    buttonSuit: {
      opens: 'PanelSuit',
      go: () => enter.warpWhite('PanelSuit'),
      way: 17,
      // The double negation of a promise would not work here: the result is read at once, as a
      // plain yes or no.
      isWaiting: () => Boolean(mgrSuit.hasSuitProgressFinish()),
    },
    buttonExtractCloth: { opens: 'PanelDrawSuit', go: drawSuit },
  },
  ways: {
    3: () => enter.warp('PanelChangeCloth'),
    4: drawSuit,
  },
  conditions: {
    // The cheap refusals come first, and an id of 0 means that there is no suit to draw from, as
    // `buyPart` also takes it.
    isCanExtraCloth: () =>
      mgrAdv.mayAsk('extract_part') &&
      !Director.findPanelByName('PanelDrawSuit') &&
      mgrSuit.getCouldGetLottoId() > 0,
  },
  popUps: {
    openExtraCloth: { opens: 'PanelDrawSuit', go: drawSuit },
  },
});
