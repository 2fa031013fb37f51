import { button, type CheckerItem, label, newLine } from './CheckerItem.ts';
import { CVModuleBase } from './CVModuleBase.ts';
import { readRecord, writeRecord } from './records.ts';
import { theSdk } from './theSdk.ts';
import type { traceFiles } from './traceFiles.ts';

const checker = () => theSdk.manager.moduleCheckerManager;

/** Notes which files the game loads, from the start after the one in which it was switched on. */
export class CVResLogTracer extends CVModuleBase {
  private bEnabled = false;
  private trace?: ReturnType<typeof traceFiles>;

  override init() {
    super.init();
    this.loadRecord();
    if (this.bEnabled) void this.startRecordResLoadLog();
  }

  override getCollectionModuleCheckerPriority() {
    return 100;
  }

  override loadModuleCheckerConfig(): CheckerItem[] {
    return [
      newLine,
      label('资源加载日志：'),
      newLine,
      label(this.stateText, 'labelResLogEnabled'),
      newLine,
      {
        type: 'button',
        name: 'buttonResLogEnabled',
        text: this.switchText,
        onClick: () => this.toggle(),
      },
      button('下载日志', () => this.download()),
    ];
  }

  private loadRecord() {
    this.bEnabled = readRecord('CVResLogTracer').bEnabled === true;
  }

  private saveRecord() {
    writeRecord('CVResLogTracer', { bEnabled: this.bEnabled });
  }

  /** Players never fetch the code for it. */
  private async startRecordResLoadLog() {
    const { traceFiles } = await import('./traceFiles.ts');
    this.trace = traceFiles();
    checker().addDebugInfo('CVResLogTracer', '资源加载日志跟踪中...');
  }

  private get stateText() {
    return `当前状态：${this.bEnabled ? '开启' : '关闭'}`;
  }

  private get switchText() {
    return this.bEnabled ? '关闭日志' : '开启日志';
  }

  private toggle() {
    this.bEnabled = !this.bEnabled;
    this.saveRecord();
    if (this.bEnabled) {
      const text = '已开启资源加载日志，请使用浏览器F5重启游戏。\n';
      checker().alertPrompt('提示', text, 'ok', () => {
        const steps = [
          '1. 请先重置游戏存档',
          '2. 开始游戏后按照新手引导进行游戏',
          '3. 新手引导结束后，将所有功能开启一遍',
          '4. 进入金手指界面点击“下载日志”',
        ];
        checker().alertPrompt('注意事项', steps.map((step) => `${step}\n`).join(''), '好的');
      });
    } else {
      checker().showMsgTip('资源加载日志已关闭，重启游戏生效');
    }
    checker().setItemText('buttonResLogEnabled', this.switchText);
    checker().setItemText('labelResLogEnabled', this.stateText);
  }

  private download() {
    if (!this.bEnabled) return checker().showMsgTip('资源加载日志未开启，请先开启');
    if (this.trace) this.trace.reportResLoadLog();
    else console.log('尚未开始记录加载日志，请在金手指界面开启日志');
    const text = `日志已生成，有两种方法配置reslog：
1. 将下载的res_log文件保存到client/settings/res_log.json
2. 手动将console的输出，拷贝到res_log.json中`;
    checker().alertPrompt('提示', text, '好的');
  }
}
