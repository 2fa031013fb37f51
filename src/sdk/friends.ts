import { CVConfig } from './CVConfig.ts';
import type { Deed } from './DemoService.ts';

/** Milliseconds in which a second tap may follow the first one. */
const DOUBLE_TAP = 1000;

/** While the device's menu is open, a second share waits for the same choice. */
let choice: Promise<Deed> | undefined;

/** Friends get the way to the game, through the player's own apps or the clipboard. */
export async function shareGame() {
  const url = new URL('.', document.baseURI).href;
  return offer({ title: CVConfig.getText('s_game_name'), url }, async () => {
    await navigator.clipboard.writeText(url);
    return '链接复制好啦，贴给朋友吧';
  });
}

/** Friends get a film, through the player's own apps or out of the downloads. */
export async function shareFilm(film: Blob) {
  const kind = film.type.includes('mp4') ? 'mp4' : 'webm';
  const file = new File([film], `${CVConfig.getText('s_game_name')}.${kind}`, { type: film.type });
  return offer({ files: [file] }, async () => {
    const href = URL.createObjectURL(file);
    Object.assign(document.createElement('a'), { href, download: file.name }).click();
    // The browser needs it until the file is written.
    setTimeout(() => URL.revokeObjectURL(href), 60_000);
    return '小电影存到下载里啦，发给朋友吧';
  });
}

/** `otherwise` says what the player has to do where the device has no such menu. */
function offer(gift: ShareData, otherwise: () => Promise<string>) {
  const choose = async () => {
    if (!navigator.canShare?.(gift)) return { isDone: true, notice: await otherwise() };
    await navigator.share(gift);
    return { isDone: true };
  };
  return (choice ??= Promise.race([choose(), touchOfGame()]).finally(() => (choice = undefined)));
}

/** Some browsers never say that their menu has gone. But a player who can touch the game has left it. */
async function touchOfGame(): Promise<Deed> {
  await new Promise((done) => setTimeout(done, DOUBLE_TAP));
  await new Promise((done) => addEventListener('pointerup', done, { once: true }));
  return { isDone: false };
}
