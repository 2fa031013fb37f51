import { button, type CheckerItem, label, newLine } from './CheckerItem.ts';
import { CVConst } from './CVConst.ts';
import type { CVStatisManager } from './CVStatisManager.ts';
import { theSdk } from './theSdk.ts';

const MODE = 'labelPostDataMode';
const USER = 'labelPostTestModeUserId';

const checker = () => theSdk.manager.moduleCheckerManager;

/** What testers see of the statistics: whose they are, and what has been counted. */
export function statisSection(manager: CVStatisManager): CheckerItem[] {
  const { tallies } = manager;
  const tell = (text: string, cmd: string, data = {}) =>
    button(text, () => theSdk.manager.response(cmd, data));
  return [
    newLine,
    label(modeText(manager), MODE),
    button('切换数据上传模式..', () => chooseMode(manager)),
    newLine,
    label('测试用户id'),
    { type: 'inputBox', name: USER, text: manager.postTallyhubTestUserId ?? '' },
    newLine,
    label('清理游戏存档:'),
    newLine,
    tell('清理游戏存档', CVConst.CMD_CLEAN_UP_GAME_ARCHIVE),
    newLine,
    label('跳过新手引导:'),
    newLine,
    tell('跳过新手引导', CVConst.CMD_JUMP_NEW_GUIDE),
    newLine,
    label('是否显示客户端打点信息界面开关:'),
    newLine,
    tell('打开', CVConst.CMD_SHOW_POINT_DEBUG_INFO, { state: 1 }),
    tell('关闭', CVConst.CMD_SHOW_POINT_DEBUG_INFO, { state: 0 }),
    ...view('打点统计记录:', '打点统计记录(事件id-状态：次数)：', () => tallies.genPointEventLog()),
    ...view('自定义统计记录:', '自定义统计记录(事件id-状态：次数)：', tallies.getCommonEventLog),
    ...view('关卡开始统计记录:', '关卡开始统计记录(关卡名：次数):', tallies.getLevelStartLog),
    ...view(
      '关卡结束统计记录:',
      '关卡结束统计记录(关卡名-结果-次数):',
      tallies.getLevelCompletetLog,
    ),
    ...view(
      '视频埋点转化统计记录:',
      '视频埋点转化统计记录(视频点-状态：次数)',
      tallies.getVideoPointLog,
    ),
    ...view('内购行为统计记录:', '内购行为统计记录(弹出理由-商品名-结果)', tallies.getBuyActionLog),
    ...view('货币统计记录:', '货币统计记录(货币名称-变化类型-变化原因)', tallies.getCoinChangeLog),
  ];
}

function view(name: string, title: string, lines: () => string[]): CheckerItem[] {
  const show = () => {
    const entries = lines().map((text) => ({ text, value: text }));
    checker().showPickerDialog(title, entries, () => {}, true);
  };
  return [newLine, label(name), newLine, button('点击查看..', show)];
}

function modeText(manager: CVStatisManager) {
  return `当前数据上传模式:${manager.getPostTallyhubMode() === 1 ? '测试模式' : '正式模式'}`;
}

function chooseMode(manager: CVStatisManager) {
  const userId = checker().getItemText(USER) ?? '';
  const modes = [
    { text: `测试模式 ( 用户id:${userId})`, value: 1 as const },
    { text: '正式模式', value: 0 as const },
  ];
  checker().showPickerDialog('切换数据上传模式:', modes, (mode) => {
    if (mode === 1 && !userId) {
      checker().alertPrompt('提示', '请设置测试用户id', '好的');
      return;
    }
    manager.postTallyhubTestUserId = mode === 1 ? userId : null;
    checker().showMsgTip(mode === 1 ? '已开启测试模式' : '测试模式已关闭');
    manager.setPostTallyhubMode(mode);
    checker().setItemText(MODE, modeText(manager));
  });
}
