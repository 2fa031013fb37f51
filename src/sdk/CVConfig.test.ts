/*
 * Checks the settings table and how the server's values and the testers' debug mode are laid over
 * it. The tests share one static `CVConfig` and the table beneath it, so both are put back after
 * each test.
 */
import { afterEach, expect, test } from 'vitest';
import { cConfig } from './cConfig.ts';
import { CVBase64 } from './CVBase64.ts';
import { CVConfig } from './CVConfig.ts';
import { CVConst } from './CVConst.ts';

/**
 * Read while the module loads, before a test can change it.
 */
const builtInMode = CVConfig.getNumber('i_sdk_debug_mode');
afterEach(() => {
  // `setDebugMode` writes into `cConfig` itself, so the mode has to be restored there before the
  // next line copies the table anew.
  CVConfig.setDebugMode(builtInMode);
  CVConfig.updateValueByCop({});
});

test('the table is whole, and plain data', () => {
  const keys = Object.keys(cConfig).filter((key) => key !== '//');
  expect(keys).toHaveLength(391);
  expect(keys.filter((key) => !/^[ist]_[a-z0-9]+_/.test(key))).toEqual([]);
  // Going through JSON would drop undefined or a function and turn NaN into null, so equality
  // proves that the table holds none of these.
  expect(JSON.parse(CVBase64.decode(CVBase64.encode(JSON.stringify(cConfig))))).toEqual(cConfig);
});

test('the remote values have as many entries as the game has ad points', () => {
  const cop = CVConfig.getTable('t_sdk_cop_default_cop');
  const list = (key: string) => String(cop[key]).split(';');
  expect(list('ad_banner_switchs')).toHaveLength(154);
  expect(list('ad_banner_ratios')).toHaveLength(154);
  expect(list('ad_banner_ratios').slice(0, 8)).toEqual([
    '100',
    '0',
    '100',
    '100',
    '100',
    '0',
    '0',
    '100',
  ]);
  expect(list('ad_video_ratios')).toHaveLength(95);
  expect(list('ad_video_ratios')[26]).toBe('10000');
  expect(list('ad_video_counts')[20]).toBe('2');
  expect(cop.alert_weights_main).toBe('0;0;0;0;0;0;0;0;0;100');
});

test('the server lays its values over the built-in ones, until it no longer sends them', () => {
  CVConfig.updateValueByCop({
    i_net_timeout: 800,
    s_sdk_version: 'nil',
    t_sdk_common_event_ids: null,
    s_new: 'new',
  });
  expect(CVConfig.getNumber('i_net_timeout')).toBe(800);
  expect(CVConfig.getText('s_sdk_version')).toBe('');
  // Null is skipped and leaves the built-in table, whereas `'nil'` above empties the text.
  expect(CVConfig.getTable('t_sdk_common_event_ids')).toHaveProperty('open_share', '100');
  expect(CVConfig.getConfig()).toHaveProperty('s_new', 'new');

  CVConfig.updateValueByCop({});
  expect(CVConfig.getNumber('i_net_timeout')).toBe(5000);
  expect(CVConfig.getConfig()).not.toHaveProperty('s_new');
});

test('whatever the server sends instead of a number, a text or a table does no harm', () => {
  CVConfig.updateValueByCop({
    i_net_timeout: 'soon',
    s_game_name: { no: 'text' },
    t_customer_service_info: 'no list',
    t_sdk_common_event_ids: 7,
  });
  // `'soon'` is no finite number, so the built-in 5000 is taken; text, list and table fall back to
  // empty instead.
  expect(CVConfig.getNumber('i_net_timeout')).toBe(5000);
  expect(CVConfig.getText('s_game_name')).toBe('');
  expect(CVConfig.getList('t_customer_service_info')).toEqual([]);
  expect(CVConfig.getTable('t_sdk_common_event_ids')).toEqual({});
});

test('the testers choose the debug mode, unless the server does', () => {
  CVConfig.setDebugMode(3);
  // An empty answer copies `cConfig` again, and the 3 survives because it was written there.
  CVConfig.updateValueByCop({});
  expect(CVConst.B_INNER_DEBUG).toBe(true);
  // The server's 2 lies over the testers' 3 and is below the level for inner debugging.
  CVConfig.updateValueByCop({ i_sdk_debug_mode: 2 });
  expect(CVConst.B_INNER_DEBUG).toBe(false);
});
