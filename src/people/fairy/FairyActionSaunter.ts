/*
 * Strings together a short stroll from random steps, each a state that flies or turns the fairy
 * and then calls goOn to return to the selection. The selection counts the steps, avoids repeating
 * the last one, and after LENGTH of them makes sure that she is at home before it completes the
 * action. Waiting is done by timers owned by the action, so a stroll that is broken off does not
 * go on by itself.
 */
import { Global } from '../../core/Global.ts';
import { Logger } from '../../core/Logger.ts';
import { Timer } from '../../core/Timer.ts';
import { Tools } from '../../core/Tools.ts';
import { Model } from '../../render/Model.ts';
import { FairyActionBase } from './FairyActionBase.ts';
import { smallTalk } from '../story/smallTalk.ts';

/** How many things the fairy does before she comes home. */
const LENGTH = 3;
/** Seconds that she stays at a flower after a word, and where she rests or is out of sight. */
const MOMENT = 1;
const REST = 3;

/** The fairy strolls through the air: to a flower, out of the picture, and back to her friend. */
export class FairyActionSaunter extends FairyActionBase {
  /**
   * The hub: the other states lead back to it, STATE_OUT by way of STATE_BACK.
   */
  readonly STATE_SELECT = 0;
  readonly STATE_FLOWER = 1;
  readonly STATE_TURN = 2;
  readonly STATE_BACK = 3;
  readonly STATE_OUT = 4;
  /** She brings something to eat. So far she never thinks of it herself. */
  readonly STATE_FIND_SHIWU = 5;
  /**
   * Counts the random picks only. The way home after STATE_OUT and the closing STATE_BACK are not
   * in it.
   */
  playCount = 0;

  protected override onStart() {
    Logger.log('FAIRY_MAIN:开始闲逛状态!');
    const { stManager } = this;
    stManager.registerState(this.STATE_SELECT, () => this.inStateSelect());
    stManager.registerState(this.STATE_FLOWER, () => this.inStateFlower());
    stManager.registerState(this.STATE_TURN, () => this.inStateTurn());
    stManager.registerState(this.STATE_BACK, () => this.inStateBack());
    stManager.registerState(this.STATE_OUT, () => this.inStateOut());
    stManager.registerState(this.STATE_FIND_SHIWU, () => this.inStateFindShiwu());
    stManager.setNextState(this.STATE_SELECT);
  }

  private inStateSelect() {
    Logger.log('FAIRY_MAIN:闲逛状态选择!');
    // The state she comes from, which is the step just finished.
    const last = this.stManager.getLastState();
    if (this.playCount < LENGTH) {
      const all = [this.STATE_FLOWER, this.STATE_TURN, this.STATE_BACK, this.STATE_OUT];
      // At least three of the four states remain after the filter, so there is a choice at each
      // pick.
      const next = Tools.randomOne(all.filter((state) => state !== last)) ?? this.STATE_BACK;
      this.playCount++;
      return this.stManager.setNextState(next);
    }
    // A stroll of flower, out and turn runs as flower, out, back, turn; the count is then 3 and
    // the last step was not home, so one more STATE_BACK follows. The next selection finds it as
    // the last state and ends the stroll.
    if (last !== this.STATE_BACK) return this.stManager.setNextState(this.STATE_BACK);
    Logger.log('FAIRY_MAIN:离开闲逛状态!');
    this.onComplete({ nothing: true });
  }

  private inStateFlower() {
    Logger.log('FAIRY_MAIN:找到一朵花');
    const { fairy } = this;
    this.flyTo('MSG_GET_FAIRY_FLOWER_POS', () => {
      fairy.lookAtCamera();
      const goOn = () => this.goOn(MOMENT);
      // An even chance between a gesture and a turn; both call goOn when they are done.
      if (Tools.randomOne([true, false])) fairy.express1(goOn);
      else fairy.turn(goOn);
    });
  }

  private inStateTurn() {
    Logger.log('FAIRY_MAIN:转圈圈');
    this.fairy.turn(() => this.goOn(MOMENT));
  }

  private inStateBack() {
    Logger.log('FAIRY_MAIN:回到主人身边');
    const { fairy } = this;
    this.flyTo('MSG_GET_FAIRY_MASTER_BACK_POS', () => {
      fairy.lookAtCamera();
      // She may arrive after a screen has ended the stroll, and must not start to chat then.
      if (!this.destroyed) Global.sendMsg('MSG_FAIRY_MAIN_DIALOGUE', { text: smallTalk() });
      fairy.express1(() => {
        fairy.idle();
        this.goOn(REST);
      });
    });
  }

  private inStateOut() {
    Logger.log('FAIRY_MAIN:离开屏幕');
    // Goes straight home without a new selection, so she is never left waiting out of the picture
    // for another step.
    this.flyTo('MSG_GET_FAIRY_OUT_RANDOM_POS', () => this.goOn(REST, this.STATE_BACK));
  }

  private inStateFindShiwu() {
    Logger.log('FAIRY_MAIN:找东西给主人吃!');
    this.flyTo('MSG_GET_FAIRY_OUT_RANDOM_POS', () =>
      Timer.callLater(REST, () => this.bringFood(), this),
    );
  }

  private bringFood() {
    const { fairy } = this;
    // Taken only after REST seconds out of the picture, so that she comes back with it in her
    // hand.
    const food = Global.poolManager.get(Model, 'item_pingguo');
    fairy.link2RHand(food);
    this.flyTo('MSG_GET_FAIRY_MASTER_BACK_POS', () => {
      fairy.lookAtMaster();
      fairy.magic3(() =>
        fairy.askMasterDrink(food, () => {
          fairy.idle();
          this.goOn(0);
        }),
      );
    });
  }

  private goOn(seconds: number, next: number = this.STATE_SELECT) {
    // The action owns the timer, so a step that was waiting is dropped when the action ends.
    Timer.callLater(seconds, () => this.stManager.setNextState(next), this);
  }
}
