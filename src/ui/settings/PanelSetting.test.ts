import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { economy } from '../../../tests/economy.ts';
import { tap } from '../../../tests/tap.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { cop_db } from '../../core/cop_db.ts';
import { registerClass } from '../../core/requireModule.ts';
import { Loop } from '../../engine/Loop.ts';
import { Stage } from '../../engine/Stage.ts';
import { UiPackage } from '../../uikit/layout/UiPackage.ts';
import { CustomSettingSwitch } from './CustomSettingSwitch.ts';
import { Director } from '../Director.ts';
import { mgrSound } from '../sound/mgrSound.ts';
import { PanelSetting } from './PanelSetting.ts';

beforeAll(async () => {
  await Stage.start(0.1);
  await UiPackage.load('main');
  registerClass('CustomSettingSwitch', CustomSettingSwitch);
  Director.init();
  economy.begin({ sub_cop: { b_cdk: { subCopKey: 'b_cdk', copKey: 'some_function', idx: 6 } } });
});

beforeEach(() => {
  Director.disposeAllPanel();
  Object.assign(cop_db, {
    isSupportRecordShare: true,
    b_advanced_setting: 1,
    some_function: Array(10).fill(1),
  });
});

function open() {
  const panel = Director.openPanel(PanelSetting);
  if (!panel) throw new Error('there are no settings');
  Loop.skip(0.5);
  return panel;
}

test('a switch shows what is saved, also the next time', () => {
  const first = open();
  expect(first.buttonSwitchMusic.state).toBe(true);
  tap(first.buttonSwitchMusic);
  expect([first.buttonSwitchMusic.state, mgrSound.musicEnabled]).toEqual([false, false]);
  first.close(true);
  Loop.skip(0.1);
  expect(open().buttonSwitchMusic.state).toBe(false);
});

test.each([
  { key: 'isSupportRecordShare', value: false, part: 'lineVideo' },
  { key: 'b_advanced_setting', value: 0, part: 'buttonAdvancedSetting' },
  { key: 'some_function', value: Array(10).fill(0), part: 'compCdk' },
] as const)('without $key there is no $part', ({ key, value, part }) => {
  expect(open()[part].visible).toBe(true);
  Object.assign(cop_db, { [key]: value });
  expect(open()[part].visible).toBe(false);
});

test('an invitation to write is no code', () => {
  const sendCDK = vi.spyOn(mgrSdk, 'sendCDK').mockReturnValue();
  const panel = open();
  tap(panel.buttonCdk);
  panel.inputCdk.text = 'FLOWER';
  Loop.skip(0.2);
  tap(panel.buttonCdk);
  expect(sendCDK.mock.calls).toEqual([[''], ['FLOWER']]);
});

test('developers knock twenty times and know the hour', () => {
  const openPanel = vi.spyOn(Director, 'openPanel');
  const panel = open();
  for (let i = 0; i < 19; i++) tap(panel.debug);
  expect(panel.debugNode.visible).toBe(false);
  tap(panel.debug);
  expect(panel.debugNode.visible).toBe(true);
  for (const text of ['dev12', 'my dev11!']) {
    panel.debugInput.text = text;
    tap(panel.debugOk);
  }
  expect(openPanel.mock.calls.slice(1)).toEqual([['DebugMain']]);
  expect(panel.isClosing).toBe(true);
});
