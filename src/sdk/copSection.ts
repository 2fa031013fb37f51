/*
 * Builds the panel rows for the remote values, called cop here: the template and city to simulate,
 * a new request, and a view of the default, remote and effective values. The state lives in the
 * CVCopManager that is passed in. Handlers change it there first and then write the label from
 * what the manager now holds, so the order of these two steps matters. A simulated template or
 * city is announced as taking effect at the next start.
 */
import { button, type CheckerItem, label, newLine } from './CheckerItem.ts';
import { credentials } from './credentials.ts';
import { CVConfig } from './CVConfig.ts';
import type { CVCopManager } from './CVCopManager.ts';
import type { Payload } from './CVEvent.ts';
import { theSdk } from './theSdk.ts';

const NEXT_TIME = '已开启cop调试模式，策略将在下次启动游戏时生效';
const FIRST_CITIES = 15;

/** The remote values on the testers' panel, and whose values they want to see. */
export function copSection(manager: CVCopManager): CheckerItem[] {
  // Takes a function rather than the values, so each press shows what the manager holds at that
  // moment, not what it held when the panel was built.
  const show = (title: string, cop: () => Payload) =>
    button(`${title}cop`, () =>
      checker().setItemText('labelCop', `${title}cop：\n${linesOf(cop())}`),
    );
  return [
    newLine,
    label('Cop模块信息:'),
    newLine,
    label('cop调试模式 模板id：'),
    label(templateText(manager), 'labelCopTemplate'),
    { type: 'inputBox', name: 'inputCopTemplate', text: manager.simulateTemplateId },
    button('切换开关', () => switchTemplate(manager)),
    newLine,
    label('cop调试模式 城市id：'),
    label(cityText(manager.simulateCityId), 'labelCopCity'),
    button('选择城市..', () => chooseCity(manager, FIRST_CITIES)),
    button('重新请求cop', () => requestAgain(manager)),
    newLine,
    label('查看cop：'),
    show('默认', () => manager.localCop),
    show('远程', () => manager.serverCop),
    show('生效', () => manager.cop),
    newLine,
    { type: 'labelArea', name: 'labelCop', text: '<<这里显示cop信息>>' },
    newLine,
  ];
}

function checker() {
  return theSdk.manager.moduleCheckerManager;
}

function linesOf(cop: Payload) {
  const shown = Object.keys(cop).sort();
  // Values go in as plain text without quotes. Credentials are masked here too, since the remote
  // values may carry any key.
  return shown.map((key) => `[${key}] = [${credentials.has(key) ? '***' : cop[key]}]\n`).join('');
}

function templateText({ simulateTemplateId }: CVCopManager) {
  return simulateTemplateId ? `${simulateTemplateId}(已开启) ` : '已关闭 ';
}

function switchTemplate(manager: CVCopManager) {
  // One button does both: with a template set, the wanted id is empty and switches it off;
  // otherwise it comes from the input box.
  const wanted = manager.simulateTemplateId
    ? ''
    : (checker().getItemText('inputCopTemplate') ?? '');
  // Nothing is set and nothing was typed, so there is nothing to switch. Switching off also has an
  // empty id, but gets past this because a template is still set.
  if (!wanted && !manager.simulateTemplateId) {
    checker().showMsgTip('请先设置 模板id');
    return;
  }
  manager.setSimulateTemplateId(wanted);
  checker().setItemText('labelCopTemplate', templateText(manager));
  checker().showMsgTip(NEXT_TIME);
}

function cityText(cityId: string) {
  // City 101 reads 101_北京 with the built-in table. The empty id has its own entry and reads as an
  // underscore and the text for off.
  return `${cityId}_${citiesById().get(cityId)}`;
}

/** No city at all stands first. */
function citiesById() {
  const cities = Object.entries(CVConfig.getTable('t_sdk_cop_simulate_city_data'));
  // Only keys made of digits count as cities. They are sorted as numbers, so 501 comes before
  // 3113, which sorting as texts would turn round.
  const known = cities.filter(([id]) => /^\d+$/.test(id)).sort(([a], [b]) => Number(a) - Number(b));
  return new Map<string, unknown>([['', '关闭城市模拟'], ...known]);
}

/**
 * Shows the first entries, the one for off included, and a last one that calls this again with the
 * full count, so the second list has no such entry. Up to 15 ids fit at once. The word more cannot
 * clash with an id, as ids are digits or empty.
 */
function chooseCity(manager: CVCopManager, count: number) {
  const ids = [...citiesById().keys()];
  const entries = ids.slice(0, count).map((id) => ({ text: cityText(id), value: id }));
  if (ids.length > count) entries.push({ text: '加载其他城市...', value: 'more' });
  checker().showPickerDialog('选择需要模拟的城市：', entries, (id) => {
    if (id === 'more') {
      chooseCity(manager, ids.length);
      return;
    }
    manager.setSimulateCityId(id);
    checker().setItemText('labelCopCity', cityText(id));
    // Asks the manager after the change: the empty id means the simulation is off, so there is
    // nothing to wait for at the next start.
    checker().showMsgTip(manager.simulateCityId ? NEXT_TIME : 'cop调试模式已关闭');
  });
}

function requestAgain(manager: CVCopManager) {
  const warning =
    '重新请求cop不能保证所有功能生效，仅供查看cop使用。切换cop城市模拟后，请重新启动游戏测试功能';
  // The request sits in the prompt's callback, so pressing the button alone sends nothing. The tip
  // appears before the request is made and says nothing about its outcome.
  checker().alertPrompt('温馨提示', warning, '知道了', () => {
    checker().showMsgTip('已重新请求cop，不能保证所有功能生效');
    manager.requestServerCop();
  });
}
