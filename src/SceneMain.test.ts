import { beforeEach, expect, test, vi } from 'vitest';
import { economy } from '../tests/economy.ts';
import { CfgLoader } from './core/CfgLoader.ts';
import { cop_db } from './core/cop_db.ts';
import { Global } from './core/Global.ts';
import { Manager } from './core/Manager.ts';
import { expectOthers, registerClass } from './core/requireModule.ts';
import { BaseFacade } from './economy/BaseFacade.ts';
import { Loop } from './engine/Loop.ts';
import { SceneMain } from './SceneMain.ts';
import { PanelWarpWithWhite } from './ui/curtain/PanelWarpWithWhite.ts';
import { UiPackage } from './uikit/layout/UiPackage.ts';

const SCARF = { id: 7, name: '围巾', icon: 'scarf', level: 1, bDefaultHave: 0 };
const warp = vi.spyOn(PanelWarpWithWhite, 'warp').mockImplementation(() => {});
const getNatalRoleId = vi.fn(() => 0);
class mgrRole extends Manager {
  static getNatalRoleId = getNatalRoleId;
}
registerClass('mgrRole', mgrRole);

beforeEach(() => {
  economy.begin({ item_db: { 1: { id: 1 }, 2: { id: 2 } }, part_db: { 7: SCARF } });
  vi.spyOn(CfgLoader, 'init').mockImplementation((callback) => callback(true));
  vi.spyOn(UiPackage, 'load').mockResolvedValue(true);
  warp.mockClear();
});

async function enter() {
  const scene = new SceneMain();
  const tasks = scene.getTaskManager();
  const progress: number[] = [];
  const loaded = new Promise((done) =>
    tasks.setLoadingCallback(done, (part) => progress.push(part)),
  );
  tasks.loadAll(scene);
  const clock = setInterval(() => Loop.step());
  expect(await loaded).toBe(true);
  clearInterval(clock);
  scene.onEnter();
  return progress;
}

test('eight tasks fill the bar, each its part', async () => {
  const sixteenths = (await enter()).map((part) => part * 16);
  expect(sixteenths).toEqual([0, 1, 2, 3, 4, 5, 8, 8, 10.5, 13, 13, 16]);
});

test.each([
  { player: 'a new player chooses her heroine', role: 0, screen: ['PanelRoleSelect', undefined] },
  { player: 'others are at home', role: 3, screen: ['PanelMain', { bFromLoading: true }] },
])('$player', async ({ role, screen }) => {
  getNatalRoleId.mockReturnValue(role);
  await enter();
  expect(warp.mock.calls[0].slice(0, 2)).toEqual(screen);
});

test('A home that does not arrive is asked for again whenever the player wants it', async () => {
  getNatalRoleId.mockReturnValue(3);
  const bring = vi.fn().mockRejectedValueOnce(new Error('no line')).mockResolvedValue(undefined);
  // Other calls wait until the player has answered another question.
  expectOthers((isSilent) => (isSilent ? bring() : new Promise(() => {})));
  Global.registerListeners(bring, { MSG_START_TROUBLE: (trouble) => trouble?.retry() });
  await enter();
  expectOthers(undefined);
  expect(bring).toHaveBeenCalledTimes(2);
});

test('testers may be given everything', async () => {
  await enter();
  expect([2, 7].map((id) => BaseFacade.mItem.getItemAmount(id))).toEqual([0, 0]);
  cop_db.b_defaultUnlock = 1;
  await enter();
  cop_db.b_defaultUnlock = 0;
  expect([2, 7].map((id) => BaseFacade.mItem.getItemAmount(id))).toEqual([9999999, 1]);
});
