import { guard } from '../engine/guard.ts';
import { Stage } from '../engine/Stage.ts';
import { button, type CheckerItem, label, newLine } from './CheckerItem.ts';
import { CVConfig } from './CVConfig.ts';
import { CVConst } from './CVConst.ts';
import { CVEventDispatcher } from './CVEventDispatcher.ts';
import { CVSDK } from './CVSDK.ts';
import { time } from './tools/dates.ts';
import type { MCPanelEngine } from './views/MCPanelEngine.ts';
import type { NativeView } from './views/nativeViews.ts';
import type { PickerEntry } from './views/picker.ts';
import type * as testing from './views/testing.ts';
import { watchTaps, type Zone } from './watchTaps.ts';

export type { NativeView, PickerEntry };

/** True keeps the dialog open. */
type OnButton = () => unknown;
type Views = typeof testing;

/** Seconds after which the taps of a code no longer belong together. */
const TOUCH_GAP = 2;
/**
 * What opens the testers' panel: taps in the upper corners, left and right. Players have no code, unless a
 * build sets one that they know.
 */
const RIGHT_CODE: string =
  import.meta.env.VITE_CHECKER_CODE ?? (import.meta.env.DEV ? 'lrrrlrrr' : '');

/**
 * Whatever the SDK shows on the screen goes through here: the testers' panel, tips, dialogs and simulated
 * ads. How they are drawn is only fetched when one is wanted.
 */
export class CVModuleCheckerManager {
  private inputCode = '';
  private lastInputTime = 0;
  private readonly debugInfos = new Map<string, string>();
  private panel?: MCPanelEngine;
  private views?: Views;
  private arrival?: Promise<Views>;

  init() {
    watchTaps((zone) => {
      const data = { lastTouchScreenEnd: time() };
      CVEventDispatcher.getInstance().dispatch(CVConst.CMD_SDK_TOUCH_SCREEN_END, data);
      this.onTouchSpecialArea(zone);
    });
    this.refreshDebugInfo();
  }

  /** The sections of all who have one, between a title and the end. */
  showPanel(items: CheckerItem[] = []) {
    const year = new Date(time() * 1000).getFullYear();
    const framed = [
      newLine,
      newLine,
      label('小游戏模块调试器'),
      button('关闭', () => this.closePanel()),
      newLine,
      ...items,
      newLine,
      newLine,
      newLine,
      label(`© ${year} ${CVConfig.getText('s_game_name')}`),
    ];
    this.draw(({ MCPanelEngine }) => {
      this.panel ??= new MCPanelEngine();
      this.panel.show(framed);
    });
  }

  closePanel() {
    this.panel?.close();
  }

  getItemText(name: string): string | undefined {
    return this.panel?.getItemText(name);
  }

  setItemText(name: string, text: string) {
    this.panel?.setItemText(name, text);
  }

  showMsgTip(text: string) {
    this.draw((views) => void views.showMsgTip(text));
  }

  alertPrompt(title: string, text: string, answer: string, onAnswer?: OnButton) {
    this.draw((views) => void views.showPromptDialog(title, text, [answer], [onAnswer]));
  }

  /** @public */
  alertPrompt2(
    title: string,
    text: string,
    first: string,
    second: string,
    onFirst?: OnButton,
    onSecond?: OnButton,
  ) {
    this.draw(
      (views) => void views.showPromptDialog(title, text, [first, second], [onFirst, onSecond]),
    );
  }

  /** The one view that players see. */
  alertPrivacy(
    title: string,
    policies: { name?: string; url?: string }[],
    buttons: string[],
    onButtons: (OnButton | undefined)[],
  ) {
    void import('./views/privacy.ts').then(
      ({ showPrivacyDialog }) => showPrivacyDialog(title, policies, buttons, onButtons),
      giveUp,
    );
  }

  showPickerDialog<Value>(
    title: string,
    entries: PickerEntry<Value>[],
    onPick: (value: Value) => void,
    isKeptOpen = false,
  ) {
    this.draw((views) => views.showPickerDialog(title, entries, onPick, isKeptOpen));
  }

  /** In pieces of so many letters. A tap on one shows it alone. */
  showBigTextWithPickerDialog(title: string, text: string, length: number) {
    const count = Math.ceil(text.length / length);
    const pieces = Array.from({ length: count }, (_, i) =>
      text.slice(i * length, (i + 1) * length),
    );
    const entries = pieces.map((piece) => ({ text: piece, value: piece }));
    const showPiece = (piece: string) => this.alertPrompt('完整内容', piece, '好的');
    this.showPickerDialog(title, entries, showPiece, true);
  }

  /** Lines that stay on the screen while a test mode is on. */
  addDebugInfo(key: string, text: string) {
    this.debugInfos.set(key, text);
    this.refreshDebugInfo();
  }

  removeDebugInfo(key: string) {
    if (this.debugInfos.delete(key)) this.refreshDebugInfo();
  }

  /** `x` and `y` are parts of the stage from its lower left corner, the anchor of the mark. */
  showReferenceRect(
    name: string,
    x: number,
    y: number,
    width: number,
    height: number,
    anchorX = 0.5,
    anchorY = 0.5,
  ) {
    this.draw((views) => views.showReferenceRect(name, x, y, width, height, anchorX, anchorY));
  }

  /** From a point of the page. */
  showReferenceRectFromViewPoint(
    name: string,
    viewX: number,
    viewY: number,
    width: number,
    height: number,
    anchorX = 0.5,
    anchorY = 0.5,
  ) {
    const { x, y } = Stage.fromPage(viewX, viewY);
    const place = [x / Stage.width, 1 - y / Stage.height] as const;
    this.showReferenceRect(name, ...place, width, height, anchorX, anchorY);
  }

  hideReferenceRect(name: string) {
    this.drawIfShown((views) => views.hideReferenceRect(name));
  }

  hideAllReferenceRects() {
    this.drawIfShown((views) => views.hideAllReferenceRects());
  }

  showNationBanner(view?: NativeView, scale = 1) {
    this.draw((views) => views.showNationBanner(view, scale), view?.onError);
  }

  closeNationBanner() {
    this.drawIfShown((views) => views.closeNationBanner());
  }

  showNationInter(view?: NativeView) {
    this.draw((views) => views.showNationInter(view), view?.onError);
  }

  closeNationInter() {
    this.drawIfShown((views) => views.closeNationInter());
  }

  /** After a tap elsewhere, or a pause, the code begins again. */
  onTouchSpecialArea(zone: Zone) {
    const now = time();
    const isLate = now - this.lastInputTime >= TOUCH_GAP;
    if (this.inputCode && (isLate || !zone)) {
      const reason = isLate ? 'touch gap is too long time' : 'touch invalid area';
      if (CVConst.B_INNER_DEBUG) {
        CVSDK.console.log(`CVModuleCheckerManager inputCode: ${reason}, cancel.`);
      }
      this.inputCode = '';
    }
    if (!zone) return;
    this.inputCode += zone;
    this.lastInputTime = now;
    if (!RIGHT_CODE || this.inputCode !== RIGHT_CODE) return;
    this.inputCode = '';
    this.showPanel([
      ...collect(CVConst.CMD_SDK_COLLECTION_MODULE_CHECKER_MORE_GAME_AB_TEST_CONFIG),
      ...collect(CVConst.CMD_SDK_COLLECTION_MODULE_CHECKER_CONFIG),
    ]);
  }

  private refreshDebugInfo() {
    const text = [...this.debugInfos.values()].filter(Boolean).join('\n');
    const show = (views: Views) => views.showDebugInfo(text);
    if (text) this.draw(show);
    else this.drawIfShown(show);
  }

  /** At once, if the views are here already. */
  private draw(run: (views: Views) => void, onError?: (message: string) => void) {
    if (this.views) return guard(run, this.views);
    this.arrival ??= import('./views/testing.ts');
    this.arrival.then(
      (views) => {
        this.views = views;
        guard(run, views);
      },
      (error) => {
        this.arrival = undefined;
        giveUp(error);
        onError?.('nodeCanvas not found!');
      },
    );
  }

  private drawIfShown(run: (views: Views) => void) {
    if (this.arrival) this.draw(run);
  }
}

function collect(command: string) {
  return (CVEventDispatcher.getInstance().dispatchWithReturn(command) ?? []) as CheckerItem[];
}

function giveUp(error: unknown) {
  CVSDK.console.warn('CVModuleCheckerManager: nothing to draw with', error);
}
