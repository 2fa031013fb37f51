import { vi } from 'vitest';
import type { BaseFacade } from '../src/economy/BaseFacade.ts';
import type { mgrAdv } from '../src/host/mgrAdv.ts';
import { Player } from './Player.ts';
import { resident } from './resident.ts';

const HOME = 'PanelMain';
const DOOR = 'PanelInteractionTipDialog';
const GIFT = 'PanelGiftDialog';
const GOT = 'PanelPartGotDialog';
const RECORD = 'PanelVideoRecordDialog';
const DOUBLE = 'double_reward';
const GOLD = 2;

interface Offer {
  pay(): void;
}

/** At home, with all buttons there. */
export async function comeHome(more: object = {}) {
  const player = await Player.comeHome({ ...resident, ...more });
  await player.closes('PanelWarpWithWhite');
  await player.wait(8);
  return player;
}

/** From home through a button of the menu of games, and until that one can begin. */
export async function enterGame(player: Player, button: string, game: string) {
  const { Stage } = player.game;
  const { x, y } = player.see(HOME, 'CC_buttonInteraction').localToGlobal();
  // A player who comes home from a game finds the menu open.
  if (x > 0 && x < Stage.width && y < Stage.height) {
    await player.tap(HOME, 'CC_buttonInteraction');
    await player.wait(1);
  }
  await player.tap(HOME, button);
  await player.opens(DOOR);
  await player.wait(1);
  await player.tap(DOOR, 'CC_buttonAd');
  await player.opens(game);
  await player.until(() => player.see(game, 'CC_buttonStart').visible);
  await player.wait(1);
}

/** Everything between the end of a game and home. */
export async function collect(player: Player, game: string, isDoubled = false) {
  const { Director } = player.game;
  const offers = player.manager<typeof mgrAdv>('mgrAdv');
  for (const question of ['checkActive', 'mayAsk'] as const) {
    vi.spyOn(offers, question).mockImplementation((name: string) => isDoubled && name === DOUBLE);
  }
  await player.until(() => Director.findPanelByName(GIFT) ?? Director.findPanelByName(RECORD));
  if (Director.findPanelByName(RECORD)) {
    await player.wait(3);
    await player.tap(RECORD, 'CC_buttonClose');
  }
  await player.opens(GIFT);
  if (isDoubled) {
    await player.opens('PanelVideoDoubleReward');
    // As when she has watched it.
    player.find<Offer>('PanelVideoDoubleReward').pay();
  }
  await player.opens(GOT);
  await player.wait(1);
  await player.tap(GOT, 'CC_buttonOk');
  await player.opens(HOME);
  await player.closes(game);
}

export const goldOf = (player: Player) => {
  return player.manager<typeof BaseFacade>('BaseFacade').mItem.getItemAmount(GOLD);
};
