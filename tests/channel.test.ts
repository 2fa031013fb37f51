/*
 * Brings up the bridge and the SDK manager, lets the simulated channel answer, and follows a
 * reward from the channel to the bag. The answers arrive before the channel manager is loaded, so
 * the amounts are checked on both sides of BASE_MGR_LOADED. Each Loop.step lets pending answers
 * through before the checks that follow it.
 */
import { expect, test } from 'vitest';
import { mgrChannel } from '../src/host/mgrChannel.ts';
import { mgrNative } from '../src/core/mgrNative.ts';
import { mgrSdk } from '../src/host/mgrSdk.ts';
import { SDKBridge } from '../src/core/SDKBridge.ts';
import { Global } from '../src/core/Global.ts';
import { BaseFacade } from '../src/economy/BaseFacade.ts';
import { Loop } from '../src/engine/Loop.ts';
import { CVNativeControllerHtml5 } from '../src/sdk/CVNativeControllerHtml5.ts';
import { CVSDK } from '../src/sdk/CVSDK.ts';
import { economy } from './economy.ts';

const GEM = 1;
const GOLD = 2;
const item = { initCount: 0, type: 1, switch: 0, autoSell: false, sellItemId: 0, sellPrice: 0 };

test('the game starts its channel, and what that gives waits until there is a bag', () => {
  CVSDK.console.allowConsole = false;
  economy.begin({ item_db: { [GEM]: { ...item, id: GEM }, [GOLD]: { ...item, id: GOLD } } });
  const bag = () => [GEM, GOLD].map((id) => BaseFacade.mItem.getItemAmount(id));

  SDKBridge.init(CVNativeControllerHtml5);
  mgrSdk.init();
  Loop.step();
  expect(mgrNative.isAllowStartGame()).toBe(true);
  expect([mgrSdk.gameName, mgrSdk.isChnResult]).toEqual(['花信谷', false]);

  mgrSdk.setVersion();
  mgrSdk.sendCDK('FLOWER');
  for (const code of [0, 1, 1]) SDKBridge.recieveFromSdk({ cmd: '/c/extraBonus', data: { code } });
  Loop.step();
  expect(mgrSdk.isChnResult).toBe(true);

  mgrChannel.onLoad();
  // Loading the manager hands out nothing yet. Without this check, a reward paid too early would
  // look the same at the end.
  expect(bag()).toEqual([0, 0]);
  Global.sendMsg('BASE_MGR_LOADED');
  expect(bag()).toEqual([40, 100]);
});
