import type { Id } from '../../core/BASE_MSG.ts';
import { db } from '../../core/db.ts';
import { FileRecord } from '../../core/FileRecord.ts';
import { Global } from '../../core/Global.ts';
import { Manager } from '../../core/Manager.ts';
import { Timer } from '../../core/Timer.ts';
import type { PointData } from '../../engine/nodes.ts';
import { Particle } from '../../render/Particle.ts';
import type { UiNode } from '../../uikit/UiNode.ts';
import { alertNotEnough } from './alertNotEnough.ts';
import { hideBadge, showBadge } from './badges.ts';
import { describeChanges, type ItemChange } from './describeChanges.ts';
import { Director } from '../Director.ts';
import { initCurrencyIconPosition, playIconTo, playItemToCurrency } from './flyingIcons.ts';
import { GotItemQueue, type GotItem } from './GotItemQueue.ts';
import type { Prompt } from './PanelDialog.ts';
import { ViewTipItem } from './ViewTipItem.ts';

declare module '../../core/Services.ts' {
  interface Services {
    mgrTip: typeof mgrTip;
  }
}

/** Tells the player things: by a line of news, a question, a dialog about what she got, or a red dot. */
export class mgrTip extends Manager {
  private static readonly defaultGotItemQueue = new GotItemQueue();
  /** The default queue, and one for each group, whose dialogs do not wait for the others. */
  private static readonly gotItemQueues = [this.defaultGotItemQueue];
  private static knowsOfRefusal = false;

  static override onLoad() {
    ViewTipItem.init();
    Global.registerListeners(this, {
      MSG_RECORD_TAKEN: this.leaveToOther,
      MSG_RECORD_REFUSED: this.tellOfRefusal,
    });
    super.onLoad();
  }

  static showMsgTip(text: string) {
    Global.sendMsg('UI_SHOW_TIP', text);
  }

  /** Asks the player. Callers may have to take the question back, so it is returned. */
  static alertPrompt(...given: PromptWords | [Prompt]) {
    return ask('PanelDialog', given);
  }

  /** The same question, as the tailor asks it. */
  static alertPromptDiy(...given: PromptWords | [Prompt]) {
    return ask('PanelDiyDialog', given);
  }

  static alertNotEnough(itemId: Id, showsTip = true, goesToSource = false) {
    alertNotEnough(itemId, showsTip, goesToSource);
  }

  static alertItemsByText(changes: ItemChange | ItemChange[], callback?: () => void) {
    this.showMsgTip(describeChanges([changes].flat()));
    callback?.();
  }

  /** A dialog for each, one after the other. @public */
  static alertItems(items: ItemChange | ItemChange[] = [], bAdv = true, onClose?: () => void) {
    const list = [items].flat();
    if (list.length === 0) return onClose?.();
    list.forEach((item, i) => {
      this.alertSingleItem(item, bAdv, i === list.length - 1 ? onClose : undefined);
    });
  }

  static alertSingleItem({ itemId, count }: ItemChange, bAdv = true, fOnClose?: () => void) {
    this.addGotItemTip(itemId, count, undefined, { bFromAd: !bAdv, fOnClose });
  }

  static addGotItemTip(
    itemId: Id,
    amount: number,
    amountSteps?: unknown,
    customerContext?: GotItem['customerContext'],
  ) {
    const orderOfQueue = this.defaultGotItemQueue.length;
    this.defaultGotItemQueue.add({ itemId, amount, amountSteps, customerContext, orderOfQueue });
  }

  /** Before all others that wait. @public */
  static insertGotItemTip(
    itemId: Id,
    amount: number,
    amountSteps?: unknown,
    customerContext?: GotItem['customerContext'],
  ) {
    this.defaultGotItemQueue.addFirst({ itemId, amount, amountSteps, customerContext });
  }

  static addGotItemTipGroup(items: GotItem[]) {
    let queue = this.gotItemQueues.slice(1).findLast(({ isEmpty }) => isEmpty);
    if (!queue) this.gotItemQueues.push((queue = new GotItemQueue()));
    queue.add(...items);
  }

  static isShowingGotItem() {
    return this.gotItemQueues.some(({ isShowing }) => isShowing);
  }

  /** Calls back when the player has seen what she got. The owner's panel goes below those dialogs. */
  static waitGotItemClear(owner: unknown, callback: () => void) {
    Director.uncover('PanelPartGotDialog', owner);
    const look = (timer: Timer) => {
      if (this.isShowingGotItem()) return;
      timer.stop();
      callback();
    };
    Timer.callLoop(0.016, look, owner);
  }

  static isPart(itemId: Id) {
    return itemId in db.get_part_db_map();
  }

  /** Offers something for a video. */
  static showAdTip(
    content: string,
    advId: string,
    callback?: () => void,
    closeCallback?: () => void,
  ) {
    const context = { content, advId, callback, closeCallback, text: '我要奖励' };
    Director.openPanel('PanelAdDialog', context, (isOpen) => {
      if (!isOpen) closeCallback?.();
    });
  }

  /** Offers the same amount once more, for a video, and calls back whether the player has watched it. */
  static doubleAdTip(
    advId: string,
    itemId: Id,
    amount: number,
    callback?: (isWatched: boolean) => void,
  ) {
    const context = { advId, itemId, amount, callback };
    Director.openPanel('PanelVideoDoubleReward', context, (isOpen) => {
      if (!isOpen) callback?.(false);
    });
  }

  static showBadge(node: UiNode, offset?: PointData) {
    return showBadge(node, offset);
  }

  static showBadgeWithNumber(node: UiNode, count: number, offset?: PointData) {
    if (count > 0) return showBadge(node, offset);
    hideBadge(node);
    return false;
  }

  static hideBadge(node: UiNode) {
    hideBadge(node);
  }

  /** Icons of what the player gets fly from a node into the bar of their currency. */
  static alertItemFromNode({ itemId }: { itemId: Id }, node: UiNode) {
    playItemToCurrency(itemId, node.localToGlobal(), 10);
  }

  static readonly initCurrencyIconPosition = initCurrencyIconPosition;
  static readonly playItemToCurrency = playItemToCurrency;
  static readonly playIconTo = playIconTo;

  /** Over all screens, at a point of the stage. After its time its last sparks may fade for a while. */
  static playEffect(id: string, position: PointData, duration = 0, putBackDelay = 0) {
    const { scene3deffect } = Director;
    const effect = Global.poolManager.get(Particle, id);
    scene3deffect.put(effect, position);
    effect.play(undefined, duration, putBackDelay, scene3deffect.scene);
    return effect;
  }

  /** Two windows would undo each other's progress. */
  private static leaveToOther() {
    FileRecord.writeEnable = false;
    this.alertPrompt({
      title: '开了两扇门',
      desc: '花信谷在另一个窗口里也开着，这里先不保存了。要接着那边的进度玩吗？',
      confirmText: '接着玩',
      confirm: () => location.reload(),
    });
  }

  private static tellOfRefusal(isRefused: boolean) {
    if (isRefused === this.knowsOfRefusal) return;
    this.knowsOfRefusal = isRefused;
    if (!isRefused) return this.showMsgTip('好啦，进度又能存下来了！');
    this.alertPrompt({
      title: '我快记不住啦',
      desc: '这台设备存不下新的进度，现在关掉游戏，刚才玩的就会忘记。请清理一点空间，我会接着帮你存。',
      confirmText: '知道了',
    });
  }
}

type PromptWords = Parameters<typeof readWords>;

function ask(panel: 'PanelDialog' | 'PanelDiyDialog', given: PromptWords | [Prompt]) {
  const prompt = typeof given[0] === 'object' ? given[0] : readWords(...(given as PromptWords));
  return Director.openPanel(panel, prompt, (isOpen) => {
    // As if the player had closed the dialog, with its only button or the one that refuses.
    if (!isOpen) (prompt.cancelText ? prompt.cancel : prompt.confirm)?.();
  });
}

function readWords(
  desc: string,
  title?: string,
  confirm?: () => void,
  cancel?: () => void,
  confirmText?: string,
  cancelText?: string,
): Prompt {
  return { desc, title, confirm, cancel, confirmText, cancelText };
}
