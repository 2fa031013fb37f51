import { Logger } from '../core/Logger.ts';
import { SeasionWS } from './SeasionWS.ts';

export class NetworkWS {
  /** Answers at once; the line stands when `open` comes. */
  static newSeasion(host: string, port: number) {
    const address = `ws://${host}:${port}`;
    Logger.log('连接地址:', address);
    const seasion = new SeasionWS();
    seasion.setSocket(new WebSocket(address));
    return seasion;
  }
}
