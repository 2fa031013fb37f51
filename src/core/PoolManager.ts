import { Logger } from './Logger.ts';
import { Queue } from './Queue.ts';
import { Timer } from './Timer.ts';
import { sortArrayByField } from './tools/collections.ts';

const DEFAULT_KEY = '__default_pool_key__';

/** So many models keep their files, however long nobody has asked for them. */
const SPARED = 30;

export interface Pooled {
  /** It is lent out, be it new or used. */
  reuse(): void;
  /** It is back, and waits for the next one. */
  unuse(): void;
  /** Nobody needs it any more. */
  dispose(): void;
  readonly destroyed?: boolean;
  /** For those that show a file. */
  readonly isLoaded?: boolean;
}

/** The key says what an object shall look like: a model gets its id. */
interface PooledClass<Item extends Pooled = Pooled> {
  new (key: string): Item;
  /** Which file such an object shows. Several ids may share one. */
  fileOf?(key: string): string | undefined;
}

/** Of which there are never more than one has registered, so that who asks may get nothing. */
interface ScarceClass<Item extends Pooled = Pooled> extends PooledClass<Item> {
  readonly isScarce: true;
}

interface ModelClass extends PooledClass {
  /** Frees the file behind an id. */
  destroyRes(key: string): void;
}

/** All objects of one class and key. */
interface PoolStack {
  label: string;
  key: string;
  file?: string;
  limit: { maxCount: number; bOverload: boolean };
  idle: Queue<Pooled>;
  /** How many are in use. */
  referenceCount: number;
  lastUseTime: number;
}

/** Lends out what takes long to make, models, effects and flying pictures, and takes it back. */
export class PoolManager {
  private readonly pools = new Map<PooledClass, Map<string, PoolStack>>();
  private readonly homes = new WeakMap<Pooled, PoolStack>();
  private readonly lent = new WeakSet<Pooled>();
  private readonly limits = new Map<PooledClass, { maxCount: number; bOverload: boolean }>();

  /** At most so many of each class and key wait. */
  constructor(private readonly maxCount = 1000) {}

  /** For a class that wants another limit. Without `bOverload` it holds for those in use as well. */
  register(reuseClass: PooledClass, maxCount?: number, bOverload?: true): void;
  register(reuseClass: ScarceClass, maxCount: number, bOverload: false): void;
  register(reuseClass: PooledClass, maxCount = this.maxCount, bOverload = true) {
    if (this.limits.has(reuseClass)) {
      Logger.error('PoolManager.register class is registed.', reuseClass);
    } else this.limits.set(reuseClass, { maxCount, bOverload });
  }

  get<Item extends Pooled>(reuseClass: ScarceClass<Item>, key?: string): Item | undefined;
  get<Item extends Pooled>(reuseClass: PooledClass<Item>, key?: string): Item;
  get<Item extends Pooled>(reuseClass: PooledClass<Item>, key = DEFAULT_KEY): Item | undefined {
    const stack = this.stackOf(reuseClass, key);
    const waiting = takeLiving(stack.idle) as Item | undefined;
    const { maxCount, bOverload } = stack.limit;
    if (!waiting && !bOverload && stack.referenceCount >= maxCount) return undefined;
    const item = waiting ?? new reuseClass(key);
    this.homes.set(item, stack);
    this.lent.add(item);
    stack.referenceCount++;
    stack.lastUseTime = Timer.now;
    item.reuse();
    return item;
  }

  /** False if there is nothing to take back. */
  put(item?: Pooled): boolean {
    if (!item) return refuse('node is nil!');
    const stack = this.homes.get(item);
    if (!stack) return refuse('obj[KEY_POOL_ID] not found!');
    if (!this.lent.delete(item)) return refuse(`obj is already in pool! ${stack.label}`);

    stack.referenceCount--;
    stack.lastUseTime = Timer.now;
    // It hung under something that was destroyed, and went with it.
    if (item.destroyed) return true;
    item.unuse();
    if (stack.idle.size < stack.limit.maxCount) {
      stack.idle.enqueue(item);
    } else {
      Logger.warn(`PoolManager.put pool:${stack.label} is full!`);
      item.dispose();
    }
    return true;
  }

  /** Disposes of what waits, of one key or of all. */
  clean(reuseClass: PooledClass, key?: string) {
    for (const stack of this.pools.get(reuseClass)?.values() ?? []) {
      if (key !== undefined && stack.key !== key) continue;
      for (let item = takeLiving(stack.idle); item; item = takeLiving(stack.idle)) item.dispose();
    }
  }

  /** Forgets the models that nobody has shown for longest, and frees their files. */
  autoReleaseModel(models: ModelClass) {
    const stacks = this.pools.get(models) ?? new Map<string, PoolStack>();
    const byUse = sortArrayByField([...stacks.values()], ['-referenceCount', '-lastUseTime']);
    const unused = byUse
      .slice(SPARED)
      .filter(
        ({ referenceCount, idle }) =>
          referenceCount === 0 && [...idle].every((model) => model.isLoaded || model.destroyed),
      );
    for (const { key, file } of unused) {
      this.clean(models, key);
      stacks.delete(key);
      if (!this.isNeeded(file)) models.destroyRes(key);
    }
    if (unused.length) Logger.error('触发了资源的自动释放');
  }

  debugInfo() {
    Logger.log('\n------ debug PoolManager ------');
    for (const { label, idle, referenceCount } of this.stacks()) {
      Logger.log(`pool:${label}    cached:${idle.size}    used:${referenceCount}`);
    }
    Logger.log('\n------ debug pool class info ------');
    this.debugClassId();
  }

  debugClassId() {
    let poolId = 0;
    for (const { name } of this.pools.keys()) Logger.log(`class:${name}    poolId:${poolId++}`);
  }

  /** An effect, or a model with another id, may show the same file. */
  private isNeeded(file?: string) {
    return this.stacks().some(
      (stack) => stack.file === file && stack.referenceCount + stack.idle.size > 0,
    );
  }

  private stacks() {
    return [...this.pools.values()].flatMap((pool) => [...pool.values()]);
  }

  private stackOf(reuseClass: PooledClass, key: string): PoolStack {
    let pool = this.pools.get(reuseClass);
    if (!pool) this.pools.set(reuseClass, (pool = new Map()));
    let stack = pool.get(key);
    if (!stack) {
      stack = {
        label: `[${reuseClass.name}] key:[${key}]`,
        key,
        file: reuseClass.fileOf?.(key),
        limit: this.limits.get(reuseClass) ?? { maxCount: this.maxCount, bOverload: true },
        idle: new Queue(16),
        referenceCount: 0,
        lastUseTime: 0,
      };
      pool.set(key, stack);
    }
    return stack;
  }
}

/** The one that has waited longest. Those that were destroyed meanwhile are passed over. */
function takeLiving(idle: Queue<Pooled>) {
  let item = idle.dequeue();
  while (item?.destroyed) item = idle.dequeue();
  return item;
}

function refuse(reason: string) {
  Logger.warn(`PoolManager.put ${reason}`);
  return false;
}
