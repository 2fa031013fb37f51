/*
 * Shows a dialog with a title, one text and a centred row of buttons. The pictures are awaited
 * before anything is drawn, since the paper and the buttons take whatever is loaded at that
 * moment. A button without a callback simply closes the dialog.
 */
import { Container } from '../../engine/nodes.ts';
import { BODY, BUTTON, dress, fetchSkins, shade, sheet, SIGN, writeAt } from './kit.ts';
import { makeButton, openCard } from './openCard.ts';
import { stopTouches } from './touch.ts';

const PLACE = { width: 460, height: 320 };
const ANSWER = { width: 160, height: 56 };
const GAP = 30;

/** Says or asks something. A true answer of a callback keeps the dialog open. */
export async function showPromptDialog(
  title: string,
  text: string,
  buttons: string[],
  callbacks: ((() => unknown) | undefined)[],
) {
  await fetchSkins();
  const veil = stopTouches(shade());
  const { width, height } = PLACE;
  const words = writeAt(text || '正文', width / 2, 145, { ...BODY, size: 22, width: 400 });
  const dialog = sheet(title, width, height, words);
  const pitch = ANSWER.width + GAP;
  buttons.forEach((name, i) => {
    // Buttons spread evenly around the middle at 230, 190 apart: one stands at 230, two at 135 and
    // 325, three at 40, 230 and 420.
    const button = new Container({ x: width / 2 + (i - (buttons.length - 1) / 2) * pitch, y: 265 });
    button.addChild(
      dress(BUTTON, { ...ANSWER, x: -ANSWER.width / 2, y: -ANSWER.height / 2 }),
      writeAt(name || `按钮${i + 1}`, 0, -3, SIGN),
    );
    dialog.addChild(makeButton(button, veil, callbacks[i]));
  });
  openCard(veil, dialog);
}
