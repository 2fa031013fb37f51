import { FileRecord } from '../../core/FileRecord.ts';
import { FSMObject } from '../../core/FSMObject.ts';
import { Global } from '../../core/Global.ts';
import { Mathf } from '../../core/Mathf.ts';
import { Timer } from '../../core/Timer.ts';
import { Tools } from '../../core/Tools.ts';
import { Vector3, type Object3D } from '../../engine/nodes.ts';
import { Script } from '../../engine/Script.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { giveBack } from '../../ui/scene/giveBack.ts';
import { FairyActing } from './FairyActing.ts';
import type { FairyActionBase } from './FairyActionBase.ts';
import { FairyActionOnlineReward } from './FairyActionOnlineReward.ts';
import * as duties from './fairyDuties.ts';
import { FairyActionSaunter } from './FairyActionSaunter.ts';

export enum EFairyFS {
  idle,
  /** The fairy strolls around at home. */
  saunter,
  /** She does one of her duties. */
  happening,
  /** A screen tells her what to do. */
  commanding,
  /** She follows the heroine or another fairy. */
  target,
}

/** The fairy's duties. */
export enum EFairyFunc {
  gardenOpenration = 1,
  gardenMature,
  gardenHarvest,
  magicPractice,
  contaminate,
  arrange,
  invitation,
  onlineReward,
}

type Action = new (fairy: FairyMain, complete: () => void) => FairyActionBase;

/** What the fairy does when a duty calls. */
const ACTIONS: Record<EFairyFunc, Action> = {
  [EFairyFunc.gardenOpenration]: duties.FairyActionGardenOperation,
  [EFairyFunc.gardenMature]: duties.FairyActionGardenMature,
  [EFairyFunc.gardenHarvest]: duties.FairyActionGardenHarvest,
  [EFairyFunc.magicPractice]: duties.FairyActionMagicPractice,
  [EFairyFunc.contaminate]: duties.FairyActionContaminate,
  [EFairyFunc.arrange]: duties.FairyActionArrange,
  [EFairyFunc.invitation]: duties.FairyActionInvitation,
  [EFairyFunc.onlineReward]: FairyActionOnlineReward,
};
/** Seconds for which the fairy rests, and up to one more. */
const PATIENCE = 2;
/** The part of the way to her target that she covers in a frame, and the metres at which she is near enough. */
const PACE = 0.05;
const NEAR = 0.001;

const goal = new Vector3();

/** The player's companion. Left alone she strolls through the air, until one of her duties calls. */
export class FairyMain extends FairyActing {
  /** Duties that wait, the first one first. All fairies share them. */
  static readonly funcQueue: EFairyFunc[] = [];
  /** Seconds after a duty until the same one may call again. */
  static funcCD = 30;
  static readonly funcFinishTimeMap: Partial<Record<EFairyFunc, number>> = {};
  static isLoadedRecord = false;
  static useFunctionCount: Partial<Record<EFairyFunc, number>> = {};

  /** What she has in her hands. */
  readonly linkedModels: Object3D[] = [];
  readonly stManager = new FSMObject();
  curFunc?: EFairyFunc;
  childStateObj?: FairyActionBase;
  target?: Object3D;
  targetOffset?: Vector3;
  private rest?: Timer;

  static registerFunc(func: EFairyFunc) {
    if (!this.funcQueue.includes(func)) this.funcQueue.push(func);
  }

  static unregisterFunc(func: EFairyFunc) {
    const i = this.funcQueue.indexOf(func);
    if (i < 0) return;
    this.funcQueue.splice(i, 1);
    this.funcFinishTimeMap[func] = Timer.time;
  }

  static isCding(func: EFairyFunc) {
    const rested = Timer.time - (this.funcFinishTimeMap[func] ?? -Infinity);
    // The player may have set the clock back.
    return rested >= 0 && rested <= this.funcCD;
  }

  /** @public */
  static addFuncUseCount(func: EFairyFunc) {
    this.unregisterFunc(func);
    this.useFunctionCount[func] = (this.useFunctionCount[func] ?? 0) + 1;
    this.saveRecord();
  }

  static loadRecord() {
    if (this.isLoadedRecord) return;
    this.isLoadedRecord = true;
    const record = FileRecord.getData<Pick<typeof FairyMain, 'useFunctionCount'>>('FairyMain');
    this.useFunctionCount = record?.useFunctionCount ?? {};
  }

  static saveRecord() {
    FileRecord.setData('FairyMain', { useFunctionCount: this.useFunctionCount });
  }

  constructor(fairyId: number) {
    super(fairyId);
    FairyMain.loadRecord();
    const { stManager } = this;
    stManager.registerState(EFairyFS.idle, () => this.inIdle());
    stManager.registerState(EFairyFS.saunter, () => this.inSaunter());
    stManager.registerState(EFairyFS.happening, () => this.inHappening());
    stManager.registerState(EFairyFS.target, undefined, () => this.exeTarget());
    Scripts.add(this, new Life());
    this.freedom();
  }

  /** A screen says what she does, from now on. */
  commanding() {
    this.endAction();
    this.stManager.setNextState(EFairyFS.commanding);
  }

  freedom() {
    this.stManager.setNextState(EFairyFS.idle);
  }

  /** She follows a node, and keeps this offset from it. */
  setTarget(node?: Object3D, offset?: Vector3) {
    this.target = node;
    this.targetOffset = offset;
    this.stManager.setNextState(EFairyFS.target);
  }

  /** Back to her place beside the player's girl. Whatever she did is over. */
  back2Master(callback?: () => void) {
    this.childStateObj?.destory();
    this.stManager.setNextState(EFairyFS.commanding);
    Global.sendMsg('MSG_GET_FAIRY_MASTER_BACK_POS', ({ x, y, z }) =>
      this.flyTo(new Vector3(x, y, z), () => {
        this.lookAtCamera();
        this.express1(() => {
          this.idle();
          callback?.();
        });
      }),
    );
  }

  /** The first duty that may call, or -1. */
  searchSomethingTodo(callback: (func: EFairyFunc | -1) => void) {
    callback(FairyMain.funcQueue.find((func) => !FairyMain.isCding(func)) ?? -1);
  }

  link2RHand(model: Object3D) {
    this.link('Guadian_RHand', model);
  }
  link2LHand(model: Object3D) {
    this.link('Guadian_LHand', model);
  }

  unlinkModel(model?: Object3D) {
    if (model && this.letGo(model) && !model.destroyed) giveBack(model);
  }

  /** By the time of the callback, her friend has eaten it. */
  askMasterDrink(item: Object3D, callback?: () => void) {
    const { master } = this;
    if (master && this.letGo(item)) return master.pleaseDrinkSomeThing(item, callback);
    this.unlinkModel(item);
    callback?.();
  }

  override destroy() {
    if (this.destroyed) return;
    this.endAction();
    for (const model of [...this.linkedModels]) this.unlinkModel(model);
    Global.poolManager.put(this.fairyModel);
    super.destroy();
  }

  private link(hand: string, model: Object3D) {
    this.linkedModels.push(model);
    this.fairyModel.safeCall(() => {
      if (this.linkedModels.includes(model)) Tools.link2Node(hand, this.fairyModel, model);
    });
  }

  /** She no longer holds it. False if she never did. */
  private letGo(model: Object3D) {
    const i = this.linkedModels.indexOf(model);
    if (i >= 0) this.linkedModels.splice(i, 1);
    return i >= 0;
  }

  private inIdle() {
    this.idle();
    this.rest?.stop();
    this.rest = Timer.callLater(PATIENCE + Mathf.random(), () => this.choose(), this);
  }

  private choose() {
    const { stManager } = this;
    if (stManager.getNextState() !== EFairyFS.idle) return;
    this.searchSomethingTodo((func) => {
      if (func !== -1) this.curFunc = func;
      stManager.setNextState(func === -1 ? EFairyFS.saunter : EFairyFS.happening);
    });
  }

  private inSaunter() {
    this.begin(FairyActionSaunter, () => {});
  }

  private inHappening() {
    const { curFunc } = this;
    if (!curFunc) return this.freedom();
    this.begin(ACTIONS[curFunc], () => (FairyMain.funcFinishTimeMap[curFunc] = Timer.time));
  }

  private exeTarget() {
    const { position, target, targetOffset } = this;
    if (!target || target.destroyed || !targetOffset) return this.commanding();
    target.getWorldPosition(goal).add(targetOffset);
    if (position.distanceTo(goal) >= NEAR) position.lerp(goal, PACE);
  }

  private begin(Action: Action, finish: () => void) {
    this.endAction();
    const action: FairyActionBase = new Action(this, () => {
      // By now a screen may have given her something else to do.
      if (this.childStateObj !== action) return;
      this.childStateObj = undefined;
      finish();
      this.freedom();
    });
    this.childStateObj = action;
  }

  private endAction() {
    this.childStateObj?.destory();
    this.childStateObj = undefined;
  }
}

class Life extends Script<FairyMain> {
  override update() {
    this.node.stManager.update();
  }
}
