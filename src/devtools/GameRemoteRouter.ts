import { Global } from '../core/Global.ts';
import { Logger } from '../core/Logger.ts';
import { Timer } from '../core/Timer.ts';
import { NetworkWS } from './NetworkWS.ts';
import type { SeasionWS } from './SeasionWS.ts';

type Handler = (data: unknown) => void;
interface Message {
  route?: string;
  data?: unknown;
}

/** The way to the computer of a developer, where `npm run edit` keeps what he has tuned. */
export class GameRemoteRouter {
  static port = 8082;
  private static _instance?: GameRemoteRouter;
  private static _bLinking = false;
  private readonly routers = new Map<string, Handler>();

  /** Nothing while there is no line. Asking begins to make one, so the next call may find it. */
  static get instance() {
    if (!this._instance) this.create();
    return this._instance;
  }

  /** @public */
  static get bLinking() {
    return this._bLinking;
  }

  static create() {
    if (this._instance || this._bLinking) return;
    this._bLinking = true;
    const fail = () => {
      if (!this._bLinking) return;
      Logger.log('链接存档服务器失败!');
      this._bLinking = false;
    };
    try {
      const seasion = NetworkWS.newSeasion('127.0.0.1', this.port);
      seasion.on('error', fail);
      seasion.on('open', () => {
        this._bLinking = false;
        this._instance = new GameRemoteRouter(seasion);
        const tip = '链接存档服务器成功!可以存档！';
        Timer.callLater(1, () => Global.sendMsg('UI_SHOW_TIP', tip), this);
      });
      seasion.on('close', () => {
        fail();
        this._instance = undefined;
      });
    } catch {
      // Some browsers refuse the line outright.
      fail();
    }
  }

  constructor(private readonly seasion: SeasionWS) {
    seasion.on('data', (message) => this.route(message as Message | null));
    this.registerRouter('fault', (fault) => Global.sendMsg('UI_SHOW_TIP', String(fault)));
  }

  sendMsgToServer(message: Message) {
    this.seasion.write(message);
  }

  registerRouter(route: string, handler: Handler) {
    this.routers.set(route, handler);
  }

  private route(message: Message | null) {
    if (message?.route) this.routers.get(message.route)?.(message.data);
  }
}
