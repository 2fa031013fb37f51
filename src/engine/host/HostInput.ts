import type { HostApi } from './HostApi.ts';

/** A text field where there is no page: the host's keyboard has a line of its own, and says what stands there. */
export class HostInput {
  value = '';
  maxLength = 100;
  readonly style = {};
  oninput?: () => void;
  onblur?: (() => void) | null;

  constructor(private readonly host: HostApi) {}

  focus() {
    const { host, value: defaultValue, maxLength } = this;
    host.onKeyboardInput?.(this.hear);
    host.onKeyboardComplete?.(this.end);
    const how = { multiple: false, confirmHold: false, confirmType: 'done' } as const;
    host.showKeyboard?.({ defaultValue, maxLength, ...how });
  }

  remove() {
    this.host.offKeyboardInput?.(this.hear);
    this.host.offKeyboardComplete?.(this.end);
    this.host.hideKeyboard?.({});
  }

  /** Its keys are the host's affair. */
  addEventListener() {}

  private readonly hear = ({ value }: { value: string }) => {
    this.value = value;
    this.oninput?.();
  };

  private readonly end = ({ value }: { value: string }) => {
    this.value = value;
    this.onblur?.();
  };
}
