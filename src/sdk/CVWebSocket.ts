import { CVTimer } from './CVTimer.ts';

/** Seconds between two messages that have had to wait. */
const SPAN = 0.03;

/** Sends values as JSON to another machine. What comes before the line is open waits, and keeps its order. */
export class CVWebSocket {
  onopen?: (event: Event) => void;
  onmessage?: (event: MessageEvent) => void;
  onclose?: (event: Event) => void;
  onerror?: (event: Event) => void;
  isOpening = false;
  private socketingWS?: WebSocket;
  private socketMsgCache: string[] = [];
  private drain?: CVTimer;

  constructor(address: string) {
    if (!globalThis.WebSocket) return;
    const socket = (this.socketingWS = new WebSocket(address));
    socket.onopen = (event) => {
      this.isOpening = true;
      this.onopen?.(event);
    };
    socket.onmessage = (event) => this.onmessage?.(event);
    socket.onclose = (event) => {
      this.forget();
      this.onclose?.(event);
    };
    socket.onerror = (event) => {
      this.forget();
      this.onerror?.(event);
    };
  }

  send(value: unknown) {
    if (!this.socketingWS) return;
    const text = encode(value);
    if (this.isOpening && !this.isAutoClearCache) return this.socketingWS.send(text);
    this.socketMsgCache.push(text);
    this.isAutoClearCache = true;
  }

  /** In any state, and nobody hears of it afterwards. */
  close() {
    const socket = this.socketingWS;
    this.forget();
    if (!socket) return;
    socket.onopen = socket.onmessage = socket.onclose = socket.onerror = null;
    socket.close();
  }

  /** Whether what has waited is on its way. */
  get isAutoClearCache() {
    return this.drain !== undefined;
  }
  set isAutoClearCache(isOn: boolean) {
    if (isOn === this.isAutoClearCache) return;
    this.drain?.stop();
    this.drain = isOn ? CVTimer.callLoop(SPAN, () => this.clearCache()) : undefined;
  }

  /** Sends the oldest one. */
  clearCache() {
    const { socketingWS, socketMsgCache } = this;
    if (!socketingWS || socketMsgCache.length === 0) this.isAutoClearCache = false;
    else if (this.isOpening) socketingWS.send(socketMsgCache.shift() ?? '');
  }

  private forget() {
    this.isOpening = false;
    this.socketingWS = undefined;
    this.socketMsgCache = [];
    this.isAutoClearCache = false;
  }
}

/** Some things hold themselves, and then only the fact arrives. */
function encode(value: unknown) {
  try {
    return JSON.stringify(value);
  } catch {
    return JSON.stringify({ type: 3, data: {} });
  }
}
