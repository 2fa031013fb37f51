type StateId = number | string;
type Handler = () => void;

/** The id of no state at all. */
const NONE = -1;

/**
 * Is in one state at a time. Its owner calls `update` regularly, and only then does a state end or begin.
 */
export class FSMObject {
  private stateMap: Record<StateId, { enter?: Handler; execute?: Handler; leave?: Handler }> = {};
  private curState: StateId = NONE;
  private nextState: StateId = NONE;
  private lastState: StateId = NONE;
  private bStop = false;

  registerState(id: StateId, enter?: Handler, execute?: Handler, leave?: Handler) {
    if (enter || execute || leave) this.stateMap[id] = { enter, execute, leave };
  }

  /** Takes the owner's methods: `registerStateEx(IDLE, 'inIdle', 'exeIdle', 'outIdle', this)`. */
  registerStateEx<Name extends string>(
    id: StateId,
    enter: Name,
    execute: Name,
    leave: Name,
    owner: Record<Name, Handler>,
  ) {
    const [first, always, last] = [enter, execute, leave].map((name) => owner[name].bind(owner));
    this.registerState(id, first, always, last);
  }

  /** Of several wishes between two updates, the last one is granted. */
  setNextState(id: StateId) {
    this.nextState = id;
  }

  update() {
    if (this.bStop) return;
    // Whatever the handlers wish for now is the next update's business.
    const { curState, nextState } = this;
    const next = this.stateMap[nextState];
    if (nextState !== curState) {
      this.stateMap[curState]?.leave?.();
      // On leaving, the owner may have cleared us.
      if (this.curState !== curState) return;
      this.lastState = curState;
      this.curState = nextState;
      next?.enter?.();
    }
    next?.execute?.();
  }

  /** @public */
  getCurState() {
    return this.curState;
  }

  getNextState() {
    return this.nextState;
  }

  getLastState() {
    return this.lastState;
  }

  stop() {
    this.bStop = true;
  }

  resume() {
    this.bStop = false;
  }

  /** Back to no state. Those that are registered stay. */
  clear() {
    this.curState = this.nextState = this.lastState = NONE;
  }

  reset() {
    this.clear();
    this.stateMap = {};
  }
}
