import { Logger } from '../../core/Logger.ts';
import { Timer } from '../../core/Timer.ts';
import { Tools } from '../../core/Tools.ts';
import { FairyActionBase } from '../../people/fairy/FairyActionBase.ts';
import type { FairyGarden } from './FairyGarden.ts';

/** Seconds until the fairy thinks of something else. */
const MOMENT = 1;

/** What a fairy does by herself: she visits the flowers until the player needs her. Guests may leave. */
export class GardenFairyActionSaunter extends FairyActionBase<FairyGarden> {
  readonly STATE_SELECT = 0;
  readonly STATE_FLOWER = 1;
  readonly STATE_TURN = 2;
  readonly STATE_OUT = 4;

  protected override onStart() {
    Logger.log('开始闲逛状态!');
    const { stManager } = this;
    stManager.registerState(this.STATE_SELECT, () => this.inStateSelect());
    stManager.registerState(this.STATE_FLOWER, () => this.inStateFlower());
    stManager.registerState(this.STATE_TURN, () => this.inStateTurn());
    stManager.registerState(this.STATE_OUT, () => this.inStateOut());
    this.select();
  }

  private select = () => this.stManager.setNextState(this.STATE_SELECT);

  /** Mostly she thinks of flowers, and least of what she has just done. */
  private inStateSelect() {
    const { STATE_FLOWER, STATE_TURN, STATE_OUT, stManager, fairy } = this;
    const ideas: number[] = [...Array(5).fill(STATE_FLOWER), STATE_TURN];
    if (fairy.fFairyOut) ideas.push(STATE_OUT);
    const last = ideas.indexOf(Number(stManager.getLastState()));
    if (last >= 0) ideas.splice(last, 1);
    stManager.setNextState(Tools.randomOne(ideas) ?? STATE_FLOWER);
  }

  private inStateFlower() {
    const { fairy } = this;
    this.flyTo('MSG_GET_FAIRY_FLOWER_POS', () => {
      fairy.lookAtCamera();
      if (Tools.randomOne([true, false])) fairy.express1(this.select);
      else fairy.turn(this.select);
    });
  }

  private inStateTurn() {
    this.fairy.turn(() => Timer.callLater(MOMENT, this.select, this));
  }

  private inStateOut() {
    const { fairy } = this;
    this.flyTo('MSG_GET_FAIRY_OUT_RANDOM_POS', () => {
      fairy.destroy();
      fairy.fFairyOut?.();
    });
  }
}
