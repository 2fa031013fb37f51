import { searchAdvGroupIdByAdvId, searchAdvTypeByAdvId } from './advKinds.ts';
import type { Payload } from './CVEvent.ts';
import { theSdk } from './theSdk.ts';
import { CVTimer } from './CVTimer.ts';

export enum AdvLifeCycle {
  loading,
  ready,
  show,
  clicked,
  close,
  failed,
  timeout,
}

/** One request for an ad, on its way through the channel modules. */
export class CVAdvItem {
  private static SERIAL_ID = 0;

  readonly advType: string | null;
  readonly advGroupId: string;
  readonly serialId = CVAdvItem.SERIAL_ID++;
  /** The whole request: a channel may have asked the game for more. */
  advData: Payload = {};
  /** What is really shown, if the channel module shows another type. */
  showAdvType?: string;

  /** The game still waits for an answer. */
  bRequesting = true;
  bOpenAdvResultResponsed = false;
  bClickAdvResultResponsed = false;
  bFinished = false;
  readonly lifeCycleLog = new Set<AdvLifeCycle>();

  /** The channel that showed it, for the statistics. */
  statisChannelName = '';
  statisSdkAdvId = '';
  statisNativeAdTitle = '';
  private timeoutTimer?: CVTimer;

  constructor(
    readonly advId: string,
    readonly userData: unknown,
    readonly tag: unknown,
  ) {
    this.advType = searchAdvTypeByAdvId(advId);
    this.advGroupId = searchAdvGroupIdByAdvId(advId);
  }

  startimeoutTimer(seconds: number) {
    this.timeoutTimer ??= CVTimer.callLater(seconds, () =>
      theSdk.manager.advManager.onAdvTimeout(this),
    );
  }

  stopTimeoutTimer() {
    this.timeoutTimer?.stop();
    this.timeoutTimer = undefined;
  }

  /** All but the time-out counts as handled. @public */
  setLifeCycleLogAllCycle() {
    for (let stage = AdvLifeCycle.loading; stage < AdvLifeCycle.timeout; stage++) {
      this.lifeCycleLog.add(stage);
    }
  }
}
