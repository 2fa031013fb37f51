/*
 * Checks how a rule text is matched against an error code or the error's fields, and which message
 * the player finally reads. The first two tables try single rules through `CVErrorRuleItem`; the
 * rest go through `CVAdvTrimErrorManager`, which depends on the channel name and a switch in the
 * settings.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { CVAdvTrimErrorManager } from './CVAdvTrimErrorManager.ts';
import { CVConfig } from './CVConfig.ts';
import { CVErrorRuleItem } from './CVErrorRuleItem.ts';
import { CVSdkManager } from './CVSdkManager.ts';

// Keeps errors reported on purpose by broken rules out of the test output.
beforeEach(() => void vi.spyOn(console, 'error').mockReturnValue());

// A numeric key is compared as a number and a text key letter by letter, so `'030010'` does not
// match `30010`. Mixing `||` and `&&` without brackets matches nothing. A broken pattern fails
// alone and leaves its neighbour `a` working.
test.each([
  { rule: 'code||errCode', yes: ['code', 'errCode'], no: ['cod', ''] },
  { rule: '( code || errCode )', yes: ['code', 'errCode'], no: ['('] },
  { rule: 'a||(b||(c))', yes: ['a', 'b', 'c'], no: ['(c'] },
  { rule: '30010', yes: [30010, '30010'], no: [3001, '030010'] },
  { rule: '/^10\\d$/||7', yes: [101, '109', 7], no: [1010, 70] },
  { rule: '*', yes: ['anything', 0], no: [] },
  { rule: 'a||b&&c', yes: [], no: ['a', 'b', 'c'] },
  { rule: '/[/||a', yes: ['a'], no: ['['] },
  { rule: '', yes: [], no: ['', 0] },
])('$rule', ({ rule, yes, no }) => {
  const item = new CVErrorRuleItem(rule);
  // Keeps only the keys that break the expectation, so a failure names them.
  expect(yes.filter((key) => !item.complianceTheRules(key))).toEqual([]);
  expect(no.filter((key) => item.complianceTheRules(key))).toEqual([]);
});

// Order needs numbers on both sides, so `late` is not greater than 3. A missing field is compared
// as an empty text and therefore differs from 0. A single `=` is no comparison and gives false.
test.each([
  { rule: 'this.code == 1001', isMet: true },
  { rule: "this.code != '1001'", isMet: false },
  { rule: 'this.code >= 1002', isMet: false },
  { rule: 'this.text == "late"', isMet: true },
  { rule: 'this.text > 3', isMet: false },
  { rule: 'this.missing == 0', isMet: false },
  { rule: '(this.code < 5 || this.code > 1000) && code', isMet: true },
  { rule: 'this.code = alert(1)', isMet: false },
])('$rule is $isMet, and nothing is run for it', ({ rule, isMet }) => {
  const error = { code: 1001, text: 'late' };
  expect(new CVErrorRuleItem(rule).complianceTheRules('code', error)).toBe(isMet);
});

const NOBODY_SAYS = '暂时无法播放广告，请稍后再试';
const ELSE = '广告播放失败了，重新试试看吧！';

// Without an error the message stays as it is, and an error without a code shows -105. On `oppoqg`
// the `suCode` alone is not enough: with code 2000 instead of 1001 the general text appears.
test.each([
  { channel: 'vivo', error: { code: 1004 }, isOn: 0, text: `${NOBODY_SAYS} 1004` },
  { channel: 'vivo', error: undefined, isOn: 0, text: 'message' },
  { channel: 'vivo', error: { code: 99 }, isOn: 1, text: `${ELSE} 99` },
  { channel: 'vivo', error: {}, isOn: 1, text: `${ELSE} -105` },
  {
    channel: 'weixin',
    error: { errCode: 1004 },
    isOn: 1,
    text: '暂时没有适合您观看的广告，请稍等一会儿再试吧！ 1004',
  },
  {
    channel: 'oppoqg',
    error: { code: 1001, suCode: 11002 },
    isOn: 1,
    text: '这个广告只能在OPPO手机上播放，请确认您的机型。 1001',
  },
  { channel: 'oppoqg', error: { code: 2000, suCode: 11002 }, isOn: 1, text: `${ELSE} 2000` },
])('on $channel the player reads "$text"', ({ channel, error, isOn, text }) => {
  CVConfig.updateValueByCop({ i_sdk_trim_adv_err_switch: isOn });
  CVSdkManager.getInstance().channelInfo.channelName = channel;
  expect(CVAdvTrimErrorManager.trimErrMessage('message', error)).toBe(text);
});

test('what matches everything comes last, wherever it stands', () => {
  // The outer `*` stands first on purpose: the `vivo` entry must win all the same, and code 1 then
  // falls to the `*` inside it.
  const rules = { '*': 'other', vivo: { '*': 'its own' } };
  expect(CVAdvTrimErrorManager.getCustomMsgFromRules(rules, { vivo: { code: 1 } })).toBe('its own');
  expect(CVAdvTrimErrorManager.trimErrMessage()).toBe(`${NOBODY_SAYS} -105`);
});
