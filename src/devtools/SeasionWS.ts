import { Logger } from '../core/Logger.ts';

const HEAD = /\{[^]+?\}/;

type Event = 'open' | 'close' | 'error' | 'data';
type Hear = (message: unknown) => void;

/**
 * Talks in messages of JSON. Before each stands its length in letters, `{"dataLength":5}`, so it does not
 * matter how the line cuts them up.
 */
export class SeasionWS {
  private readonly listeners: [event: Event, hear: Hear][] = [];
  private socket?: WebSocket;
  private revDataBuffer = '';
  /** Of the message whose head has been read. */
  private dataLength?: number;

  on(event: Event, hear: Hear) {
    this.listeners.push([event, hear]);
  }

  setSocket(socket: WebSocket) {
    this.socket = socket;
    for (const type of ['open', 'close', 'error'] as const) {
      socket.addEventListener(type, () => this.emit(type));
    }
    socket.addEventListener('message', ({ data }) => this.read(String(data)));
  }

  write(message: unknown) {
    const body = JSON.stringify(message);
    this.socket?.send(JSON.stringify({ dataLength: body.length }) + body);
  }

  close() {
    this.socket?.close();
  }

  private emit(event: Event, message?: unknown) {
    for (const [wanted, hear] of this.listeners) if (wanted === event) hear(message);
  }

  private read(text: string) {
    this.revDataBuffer += text;
    while (this.readHead() && this.revDataBuffer.length >= (this.dataLength ?? 0)) {
      const body = this.revDataBuffer.slice(0, this.dataLength);
      this.revDataBuffer = this.revDataBuffer.slice(this.dataLength);
      this.dataLength = undefined;
      try {
        this.emit('data', JSON.parse(body));
      } catch (error) {
        Logger.error('ST_READ_DATA error:', error);
      }
    }
  }

  /** True if it is known how long the next message is. */
  private readHead(): boolean {
    while (this.dataLength === undefined) {
      const [head] = HEAD.exec(this.revDataBuffer) ?? [];
      if (!head) return false;
      this.revDataBuffer = this.revDataBuffer.replace(head, '');
      const [, length] = /"dataLength"\s*:\s*(\d+)/.exec(head) ?? [];
      // Whatever else that was, a message does not begin there.
      if (length) this.dataLength = Number(length);
    }
    return true;
  }
}
