/*
 * Builds the privacy dialog: a scrolling text with tappable policy names, and a row of answers at
 * the foot. It waits for the pictures first, then puts everything on one veil, whose destruction
 * ends the dialog. Tapping a policy opens its text in a web view, while this dialog stays open.
 */
import { Container } from '../../engine/nodes.ts';
import { CVConfig } from '../CVConfig.ts';
import { BODY, box, BUTTON, dress, fetchSkins, shade, sheet, SIGN, write, writeAt } from './kit.ts';
import { makeButton, openCard } from './openCard.ts';
import { Scroll } from './Scroll.ts';
import { onTap, stopTouches } from './touch.ts';
import { showWebView } from './webView.ts';

interface Policy {
  name?: string;
  url?: string;
}

const SIDE = 440;
const ROOM = { x: 42, y: 70, width: 356, height: 280 };
const HAND = { ...BODY, width: ROOM.width };
const LINK = { ...HAND, color: '#3f74dd' };
/** Of two answers the second stands out. */
const MODEST = { paper: '#f6e6ec', ink: '#b0718f' };
const ANSWER = { width: 130, height: 50 };

const BEFORE = '感谢您对本公司游戏的支持，在体验我们的游戏前，请仔细阅读开发商的';
const INDENT = ' '.repeat(8);

let isOpen = false;

/** What the publisher does with the player's data, in short, and the policies behind their names. */
export async function showPrivacyDialog(
  title: string,
  policies: Policy[],
  buttons: string[],
  onButtons: ((() => unknown) | undefined)[],
) {
  if (isOpen) return;
  // Set before the wait, so that a second call made while the pictures load does not open a second
  // dialog.
  isOpen = true;
  await fetchSkins();
  const veil = stopTouches(shade());
  // Tied to the veil and not to a button, so any way of closing lets the dialog open again.
  veil.once('destroyed', () => (isOpen = false));
  const dialog = sheet(title, SIDE, SIDE, drawText(policies));
  // Two answers get slots of 210 with their middles at 115 and 325, each 130 wide. With four, a
  // slot is 105 and an answer shrinks to 94.5.
  const slot = (SIDE - 20) / buttons.length;
  buttons.forEach((text, i) => {
    // A lone answer stands out, and otherwise those at odd indexes do.
    const stands = buttons.length === 1 || i % 2 === 1;
    const answer = drawAnswer(text, stands, Math.min(0.9 * slot, ANSWER.width));
    answer.position.set(10 + slot * (i + 0.5), SIDE - 50);
    dialog.addChild(makeButton(answer, veil, onButtons[i]));
  });
  openCard(veil, dialog);
}

function drawText(policies: Policy[]) {
  const text = new Container();
  // Where the next part begins. Each part adds its measured height, and the final value is the
  // height that the scroll covers.
  let end = 2;
  const add = (words: string, hand = HAND) => {
    const part = write(words, 0, end, hand);
    end += part.measure.height;
    return text.addChild(part);
  };
  add(BEFORE);
  for (const { name = '', url = '' } of policies) {
    onTap(add(`《${name}》`, LINK), () => void showWebView(name, url));
  }
  const summary = CVConfig.getText('s_sdk_privacy_summary');
  const [address] = CVConfig.getList('t_customer_service_info');
  const question = `${INDENT}如果您对本隐私政策有任何疑问,请通过${String(address)}与我们联系。`;
  // Without an address the question is left out and only the summary is written.
  add(address ? `${summary}\n${question}\n${INDENT}` : summary);

  const window = new Scroll(ROOM, end);
  window.content.addChild(text);
  return window;
}

function drawAnswer(text: string, stands: boolean, width: number) {
  const { height } = ANSWER;
  // Drawn around its own origin, so that it swells from its middle when pressed.
  const area = { x: -width / 2, y: -height / 2, width, height };
  const button = new Container();
  button.addChild(
    stands ? dress(BUTTON, area) : box(area, MODEST.paper, height / 2),
    writeAt(text, 0, -2, stands ? SIGN : { ...SIGN, color: MODEST.ink }),
  );
  return button;
}
