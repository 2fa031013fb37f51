/*
 * Shows a policy text on a paper with a button back, one at a time. The text is requested first
 * and the paper opens without waiting for it; the words are added when they arrive, or an apology
 * if there are none. `open` holds the current veil, and after each wait the code compares it with
 * its own to see whether it is still wanted.
 */
import { GameFiles } from '../../engine/GameFiles.ts';
import type { Container } from '../../engine/nodes.ts';
import { Stage } from '../../engine/Stage.ts';
import { Timers } from '../../engine/Timers.ts';
import { parseObject } from '../records.ts';
import { httpGet } from '../tools/http.ts';
import {
  BODY,
  BUTTON,
  card,
  dress,
  fetchSkins,
  shade,
  sheet,
  SIGN,
  write,
  writeAt,
} from './kit.ts';
import { closeCard, makeButton, openCard } from './openCard.ts';
import { Scroll } from './Scroll.ts';
import { onTap, stopTouches } from './touch.ts';

/** Milliseconds. */
const PATIENCE = 5000;
const SHORT = 500;
const LONG = 800;
const WAY_BACK = { width: 130, height: 50 };
const AWAY = '现在连不上，晚点再来看看。';

let open: Container | undefined;

function closeWebView() {
  if (open) closeCard(open);
  open = undefined;
}

/** A text of the publisher's, from its address. A tap beside it closes it. */
export async function showWebView(title: string, url: string) {
  closeWebView();
  const veil = (open = onTap(shade(), closeWebView));
  // Asked for before the pictures, so that both waits run side by side.
  const text = readPolicy(url);
  await fetchSkins();
  // Another call took over during the wait; its veil is the one to show.
  if (veil !== open) return;

  const isUpright = Stage.width <= Stage.height;
  // On an upright stage of 640 by 1136 the paper is 500 by 800: 0.8 of the stage would be 512 by
  // 909, above both limits.
  const width = Math.min(0.8 * Stage.width, isUpright ? SHORT : LONG);
  const height = Math.min(0.8 * Stage.height, isUpright ? LONG : SHORT);
  const back = card(
    { x: width / 2 - 65, y: height - 78, ...WAY_BACK },
    dress(BUTTON, WAY_BACK),
    writeAt('返回', 65, 23, SIGN),
  );
  // The button closes the veil without emptying `open`, which is why the check after the text also
  // asks whether the veil is destroyed.
  const paper = stopTouches(sheet(title, width, height, makeButton(back, veil)));
  openCard(veil, paper);

  const words = (await text) ?? AWAY;
  if (veil !== open || veil.destroyed) return;
  // Leaves 65 above for the title and 85 below, where the button begins 78 from the foot.
  const room = { x: 25, y: 65, width: width - 50, height: height - 150 };
  const written = write(words, 0, 2, { ...BODY, width: room.width });
  const window = new Scroll(room, written.measure.height + 2);
  window.content.addChild(written);
  paper.addChild(window);
}

/** Nothing if it does not come in time, or is no policy. */
async function readPolicy(url: string): Promise<string | undefined> {
  // Those of the game itself lie with its other files.
  const policy = /^(\w+:|\/)/.test(url) ? await ask(url) : await fetchOwn(url);
  const { policyText } = (policy ?? {}) as { policyText?: unknown };
  // An answer without a text under this key counts as none, so the reader gets the apology.
  return typeof policyText === 'string' ? policyText : undefined;
}

/**
 * The race counts in seconds, the constant in milliseconds.
 */
const fetchOwn = (url: string) =>
  Promise.race([GameFiles.json<object>(url), Timers.wait(PATIENCE / 1000)]);

/**
 * A failed request resolves to nothing instead of rejecting, so callers need only one check.
 */
function ask(url: string) {
  return new Promise<object | undefined>((done) => {
    httpGet({
      url,
      timeoutMillisecond: PATIENCE,
      success: (text) => done(parseObject(text)),
      fail: () => done(undefined),
    });
  });
}
