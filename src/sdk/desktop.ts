import { CVConst } from './CVConst.ts';
import type { Deed } from './DemoService.ts';
import { theSdk } from './theSdk.ts';

/** Some browsers come with it when they think that the player likes the page. It can be taken up once. */
interface Offer extends Event {
  prompt(): Promise<unknown>;
  readonly userChoice: Promise<{ outcome: 'accepted' | 'dismissed' }>;
}

let offer: Offer | undefined;

/** A place for the game among the apps of the device. */
export const desktop = {
  get state() {
    return { state: offer ? 1 : 0, bHasPrompt: Boolean(offer) };
  },

  /** From now on the game hears whether there is one. */
  watch() {
    addEventListener('beforeinstallprompt', (event) => {
      // Otherwise the browser asks by itself, in the middle of a game.
      event.preventDefault();
      offer = event as Offer;
      tell();
    });
  },

  async install(): Promise<Deed> {
    const taken = offer;
    if (!taken) return { isDone: false, notice: '这里还不能加到桌面哦' };
    offer = undefined;
    await taken.prompt();
    const { outcome } = await taken.userChoice;
    // Not before: the button that thanks the player would be gone.
    tell();
    return { isDone: outcome === 'accepted' };
  },
};

function tell() {
  theSdk.manager.response(CVConst.CMD_GET_SHORTCUT_STATE_RESULT, desktop.state);
}
