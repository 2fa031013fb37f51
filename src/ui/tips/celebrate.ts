import { Tweens } from '../../core/Tweens.ts';
import type { Picture } from '../../uikit/Picture.ts';
import type { UiNode } from '../../uikit/UiNode.ts';
import { playStampEffect } from '../motion/playStampEffect.ts';

const { BACK_OUT } = Tweens.OPTION;
const { SCALE0, SCALE1 } = Tweens.PROP;

/** Seconds for each, one after the other. */
const BAND = 0.3;
const CARD = 0.33;
const READ = 0.5;
/** A beat of a card that changes. */
const BEAT = 5 / 30;

interface Dialog {
  comBg: UiNode;
  spriteRole: UiNode;
  comCenter: UiNode;
  imageGeted: Picture;
  buttonOk: UiNode;
}

/**
 * The band unrolls, then the card pops up, and the button when one has had time to look. A card that
 * changes is stamped first, and shows what it becomes while it is small.
 */
export function celebrate(dialog: Dialog, change?: () => void) {
  const { comBg, comCenter, imageGeted, buttonOk } = dialog;
  rock(dialog.spriteRole);
  comBg.scaleX = 0;
  for (const node of [comCenter, buttonOk]) Object.assign(node, SCALE0);
  Tweens.tween(comBg).to(BAND, { scaleX: 1 }, BACK_OUT).start();
  const card = Tweens.tween(comCenter).delay(BAND).to(CARD, SCALE1, BACK_OUT);
  if (change) {
    card.delay(READ).to(BEAT, { scale: 0.5 }).call(change);
    for (const scale of [1.2, 0.8, 1]) card.to(BEAT, { scale });
    playStampEffect(imageGeted, undefined, BAND + CARD);
  }
  card.start();
  const seconds = BAND + READ + (change ? CARD + 4 * BEAT : 0);
  Tweens.tween(buttonOk).delay(seconds).to(0.3, SCALE1, BACK_OUT).start();
}

/** Four times, and then a rest. */
function rock(node: UiNode) {
  const rocking = Tweens.tween(node).to(0.2, { angle: -5 }).to(0.2, { angle: 0 }).union().repeat(4);
  rocking.delay(0.4).union().repeatForever().start();
}
