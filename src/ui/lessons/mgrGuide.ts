import { cop_db } from '../../core/cop_db.ts';
import { db } from '../../core/db.ts';
import { FileRecord } from '../../core/FileRecord.ts';
import { Global } from '../../core/Global.ts';
import { Logger } from '../../core/Logger.ts';
import { Manager } from '../../core/Manager.ts';
import type { GuideRow } from '../../core/tables/screens.ts';
import { Timer } from '../../core/Timer.ts';
import { GameStatistics } from '../../economy/GameStatistics.ts';
import type { UiNode } from '../../uikit/UiNode.ts';
import { Director } from '../Director.ts';
import { LAYERS } from '../Layer.ts';
import { mgrSound } from '../sound/mgrSound.ts';
import { PanelGuide } from './PanelGuide.ts';

declare module '../../core/Services.ts' {
  interface Services {
    mgrGuide: typeof mgrGuide;
  }
}

/** The lesson that leads to the letters. After it the player may go wherever she likes. */
const LAST_FORCED = 600;
/** Seconds after the first start for which a player is new here. */
const SETTLING = 3600;
/** Seconds after which a lesson that shows the player nothing to do counts as forgotten. */
const PATIENCE = 20;

/** Of `tipStyle`: who speaks. In all others it is the fairy. */
const BUTTERFLY = 2;

interface Step {
  row: GuideRow;
  /** All that the step points at is there, and it waits for the player to do it. */
  isRunning: boolean;
  overlay?: PanelGuide;
  /** Seconds for which there was nothing that the player could have done. */
  idle: number;
}

/**
 * Shows new players what to do, one step of `guide_db` after the other. Screens tell it where things are
 * and what was tapped, by names that the table knows. No step can lock the game: one that cannot go on
 * is forgotten, until its screen comes back or another lesson begins.
 */
export class mgrGuide extends Manager {
  private static finished = new Set<number>();
  /** When the player came for the first time. */
  private static firstTime = 0;
  private static readonly nodes = new Map<string, UiNode>();
  /** What has happened since the last step began or ended. */
  private static readonly events = new Set<string>();
  private static step?: Step;
  private static isSwitchedOff = false;

  static override onLoad() {
    Global.registerListeners(this, { MSG_GUIDE_EVENT: ({ id }) => this.hear(id) });
    super.onLoad();
  }

  static override loadRecord() {
    const saved = FileRecord.restore('mgrGuide', {
      finishedGuideIds: [] as number[],
      firstTime: FileRecord.isNewRecord ? Timer.time : 0,
    });
    this.finished = new Set(saved.finishedGuideIds);
    this.firstTime = saved.firstTime;
  }

  static override saveRecord() {
    const { finished, firstTime } = this;
    FileRecord.setData('mgrGuide', { finishedGuideIds: [...finished], firstTime });
  }

  /** The step that screens must leave room for. */
  static get curExecutingGuideId(): number | undefined {
    return this.step?.row.id;
  }

  static isFinished(guideId: number) {
    return isUnlocked() || this.finished.has(guideId);
  }

  static isGuiding() {
    return !isUnlocked() && this.step !== undefined && this.step.idle < PATIENCE;
  }

  static isAllGuideFinished() {
    return this.isFinished(LAST_FORCED);
  }

  /** @public */
  static isAllForceGuideFinished() {
    return this.isAllGuideFinished();
  }

  /** The player still learns to know the valley, and should not be asked for anything. */
  static isNewcomer() {
    const isSettled = Timer.time >= this.firstTime + SETTLING;
    return !isSettled || !this.isAllGuideFinished() || this.isGuiding();
  }

  /** Where something is that steps may point at. */
  static registerGuideNode(name: string, node: UiNode) {
    const isNew = !this.find(name);
    this.nodes.set(name, node);
    const { step } = this;
    if (!step) return;
    if (!step.isRunning) this.tryToBegin(step);
    // The player has come back to the screen of this step.
    else if (isNew && name === step.row.bindNodeName) this.show(step);
  }

  /** With a node, only if the name still means that one: another cell of a list may have it now. */
  static unregisterGuideNode(name: string, node = this.nodes.get(name)) {
    if (this.nodes.get(name) === node) this.nodes.delete(name);
  }

  /** Begins a lesson, unless another one is under way. True if there are none in this game. */
  static startGuide(guideId: number): boolean {
    if (this.isSwitchedOff) return false;
    if (isUnlocked()) return true;
    Logger.log('调用引导', guideId);
    if (this.finished.has(guideId)) {
      Logger.log(`引导已完成: ${guideId}, 请勿重复触发!`);
      return false;
    }
    if (this.step && !this.isForgotten(this.step)) {
      Logger.log(`正在执行新手引导: ${this.step.row.id}`);
      return false;
    }
    const row = db.get_guide_db(guideId);
    if (!row) return false;
    // What has happened meanwhile may be what this lesson waits for.
    this.step?.overlay?.close();
    const step = (this.step = { row, isRunning: false, idle: 0 });
    this.watch(step);
    this.tryToBegin(step);
    return false;
  }

  /** Begins a whole lesson. A player who has closed the game in the middle of it gets all of it again. */
  static startLesson(guideId: number) {
    const steps = stepsFrom(guideId);
    if (this.isFinished(steps[steps.length - 1])) return;
    this.resetGuide(guideId);
    this.startGuide(guideId);
  }

  /** Tells what the player has done. */
  static sendGuideMsg(event: string) {
    Global.sendMsg('MSG_GUIDE_EVENT', { id: event });
  }

  /** There will be no more lessons, for ever. */
  static endGuide() {
    this.leave();
    for (const { id, bSave } of Object.values(db.get_guide_db_map())) {
      if (bSave) this.finished.add(id);
    }
    this.saveRecord();
  }

  /** The whole lesson that begins with this step may be given again. */
  static resetGuide(guideId: number) {
    this.settle(guideId, (id) => this.finished.delete(id));
  }

  /** The whole lesson that begins with this step counts as learnt. */
  static forceFinishGuide(guideId: number) {
    this.settle(guideId, (id) => this.finished.add(id));
  }

  /** For testers: no lessons until the next start of the game either. */
  static _debugCancelDebug() {
    this.isSwitchedOff = true;
    this.endGuide();
  }

  private static hear(event: string) {
    if (this.isSwitchedOff) return;
    this.events.add(event);
    const { step } = this;
    if (!step) return;
    const { id, preEventId, finishEventId } = step.row;
    if (!step.isRunning) {
      // A quick player has done it before there was anything to point at.
      const needed = [...preEventId, ...finishEventId];
      const isDone = finishEventId.includes(event) && needed.every((one) => this.events.has(one));
      return isDone ? this.finish(step.row) : this.tryToBegin(step);
    }
    const missing = finishEventId.find((wanted) => !this.events.has(wanted));
    if (missing) Logger.log(`尝试完成引导:${id}: 事件${missing}尚未完成`);
    else this.finish(step.row);
  }

  private static tryToBegin(step: Step) {
    const { id, bindNodeName, dragNodeName, preEventId } = step.row;
    const missing = [bindNodeName, ...dragNodeName].find((name) => name && !this.find(name));
    if (missing) return Logger.log(`当前引导${id}所需要的绑定节点尚未注册, 等待...`, missing);
    const event = preEventId.find((wanted) => !this.events.has(wanted));
    if (event) return Logger.log(`当前引导的前置事件尚未完成: ${event}`);
    this.begin(step);
  }

  private static begin(step: Step) {
    const { id, statisPoint, startGuideEvent, soundId, tipDelayTime } = step.row;
    step.isRunning = true;
    step.idle = 0;
    this.events.clear();
    Logger.log('创建新手引导:', id);
    if (statisPoint) GameStatistics.statisOnStageStart(statisPoint);
    if (startGuideEvent) Global.sendMsg(startGuideEvent);
    this.show(step);
    if (!soundId) return;
    if (tipDelayTime > 0) Timer.callLater(tipDelayTime, () => mgrSound.play(soundId), step);
    else mgrSound.play(soundId);
  }

  /** Points at the thing to tap, and says why. */
  private static show(step: Step) {
    const { bindNodeName, dragNodeName, maskType } = step.row;
    const { tipContent, tipStyle, tipWidgetX, tipWidgetY } = step.row;
    step.overlay?.close();
    if (!bindNodeName && !tipContent) return;
    step.overlay = Director.openPanel(PanelGuide, {
      target: this.find(bindNodeName),
      dragTargets: dragNodeName.flatMap((name) => this.find(name) ?? []),
      content: tipContent,
      isByButterfly: tipStyle === BUTTERFLY,
      widget: { x: tipWidgetX, y: tipWidgetY },
      maskType,
      giveUp: () => this.endGuide(),
    });
  }

  private static finish({ id, statisPoint, completeGuideEvent, bSave, nextId }: GuideRow) {
    if (statisPoint) GameStatistics.statisOnStageEnd(statisPoint);
    this.leave();
    if (bSave) this.finished.add(id);
    this.saveRecord();
    if (completeGuideEvent) Global.sendMsg(completeGuideEvent);
    if (nextId) this.startGuide(nextId);
  }

  private static leave() {
    this.step?.overlay?.close();
    this.step = undefined;
    this.events.clear();
  }

  private static settle(guideId: number, mark: (id: number) => void) {
    const steps = stepsFrom(guideId);
    steps.forEach(mark);
    this.saveRecord();
    if (this.step && steps.includes(this.step.row.id)) this.leave();
  }

  private static find(name: string) {
    const node = this.nodes.get(name);
    return node?.destroyed ? undefined : node;
  }

  /** The screen of the step has gone, or nothing tells when it may begin. */
  private static isForgotten({ row, isRunning, idle }: Step) {
    if (idle >= PATIENCE) return true;
    if (!row.bindNodeName) return !isRunning;
    return isRunning && !this.find(row.bindNodeName);
  }

  /** Counts how long the step gives the player nothing to do. Curtains and slow lines do not count. */
  private static watch(step: Step) {
    Timer.callLoop(
      1,
      (timer) => {
        if (step !== this.step) timer.stop();
        else if (step.overlay?.isPointing) step.idle = 0;
        else if (!isChanging()) step.idle++;
      },
      step,
    );
  }
}

/** For tests: everything is open from the start. */
const isUnlocked = () => cop_db.b_defaultUnlock === 1;

/** The steps of a lesson, this one first. */
function stepsFrom(guideId: number): number[] {
  const steps = new Set<number>();
  for (let id = guideId; id && !steps.has(id); id = db.get_guide_db(id)?.nextId ?? 0) steps.add(id);
  return [...steps];
}

/** Another screen is on its way. */
const isChanging = () =>
  Director.layers2D.some(({ panels }) =>
    panels.some(({ isLoading, panelLayer }) => isLoading || panelLayer === LAYERS.curtains),
  );
