import { Logger } from './Logger.ts';
import { Stack } from './Stack.ts';

type Class<Item extends object> = new () => Item;

/** Uses short-lived objects again and again, so that events and vectors leave nothing to clear away. */
export class Pool {
  /** What waits, by class, or by name for plain objects. */
  private readonly idle = new Map<Class<object> | string, Stack<object>>();
  private readonly homes = new WeakMap<object, Stack<object>>();

  /** It is as its last user left it. */
  get<Item extends object>(reuseClass: Class<Item>): Item {
    const idle = this.stackOf(reuseClass);
    return (idle.pop() as Item | undefined) ?? this.adopt(new reuseClass(), idle);
  }

  /**
   * A plain object, which may still have the fields of its last use. So fill in all of them:
   * `Object.assign(pool.getObject('ItemChangeEvent'), { … })`.
   */
  getObject(key: string): object {
    const idle = this.stackOf(key);
    return idle.pop() ?? this.adopt({}, idle);
  }

  put(item: object) {
    const home = this.homes.get(item);
    if (!home) Logger.warn('Pool.put obj[KEY_POOL_ID] not found!');
    else if (home.contains(item)) Logger.warn('Pool.put obj is already in pool!');
    else home.push(item);
  }

  debugInfo() {
    Logger.log('\n------ debug pools ------');
    for (const [key, { size }] of this.idle) {
      Logger.log(`name:${typeof key === 'string' ? key : key.name}    cached:${size}`);
    }
  }

  private stackOf(key: Class<object> | string) {
    let stack = this.idle.get(key);
    if (!stack) this.idle.set(key, (stack = new Stack()));
    return stack;
  }

  private adopt<Item extends object>(item: Item, home: Stack<object>) {
    this.homes.set(item, home);
    return item;
  }
}
