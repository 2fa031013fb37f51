import type { Payload } from './CVEvent.ts';
import type { CVModuleCvsdkDemo } from './CVModuleCvsdkDemo.ts';

/** Part of an answer. The function may also do what the answer promises. */
type Fields = (data: Payload, channel: CVModuleCvsdkDemo) => object;

/** What became of a request that nobody has to simulate, and what the player should know of it. */
export interface Deed {
  isDone: boolean;
  notice?: string;
}

/** How the simulated channel answers one request: `code` 1 or 0, a text, and these fields. */
export interface DemoService {
  /** A channel module that comes later may take over what stands lower. */
  priority?: number;
  /** Others hear of the request too. */
  letsPass?: boolean;
  /** If it isn't the request's name with `Result`. */
  answer?: string;
  /** A reason to fail before anybody is asked. */
  refuse?: (data: Payload) => string | false;
  /** What the tester decides. Without it all goes well. */
  prompt?: string;
  /** Really does it. That takes its time and may come to nothing. */
  act?: (data: Payload) => Promise<Deed>;
  /** For success and for failure. */
  msg?: readonly string[];
  failureCode?: string;
  always?: Fields;
  success?: Fields;
  failure?: Fields;
  /** When the answer to a success is out. */
  after?: (data: Payload, channel: CVModuleCvsdkDemo) => void;
}

/** How most answers begin. */
export function outcome(isFine: boolean) {
  return isFine ? { code: 1, msg: '模拟成功' } : { code: 0, msg: '模拟失败' };
}

/** Where the answer has no text. */
export const NO_TEXT: string[] = [];

/** What the tester is asked. */
export function ask(what: string, yes = '成功', no = '失败') {
  return `模拟${what} 确定（${yes}） 取消（${no}）`;
}

/** These come back just as they were sent. */
export function sent(...names: string[]): Fields {
  return (data) => Object.fromEntries(names.map((name) => [name, data[name]]));
}

export function userData(data: Payload) {
  return { userData: data.userData || '' };
}
