import { fork, type ChildProcess } from 'node:child_process';
import { availableParallelism } from 'node:os';
import { fileURLToPath } from 'node:url';

/** What a worker has to do: list what can be made of a module, or make one thing by its name. */
export interface Order {
  kind: string;
  module: string;
  name?: string;
}

export interface Answer {
  names?: string[];
  endings?: string[];
  /** Files of the photos that hang in it. */
  photos?: string[];
  fault?: string;
}

interface Job {
  order: Order;
  done: (answer: Answer) => void;
}

const SCRIPT = fileURLToPath(new URL('./worker.ts', import.meta.url));
/** Milliseconds without work after which the processes end. */
const PATIENCE = 5000;

/** One process for each core, as long as there is work. */
export class Workers {
  private readonly queue: Job[] = [];
  private readonly busy = new Set<ChildProcess>();
  private readonly resting = new Set<ChildProcess>();
  private closing?: NodeJS.Timeout;
  private isClosed = false;

  /** Urgent orders come first. */
  ask(order: Order, isUrgent = false): Promise<Answer> {
    return new Promise((done) => {
      this.queue[isUrgent ? 'unshift' : 'push']({ order, done });
      this.next();
    });
  }

  /** When sources have changed: what a worker has imported, it keeps. */
  dismiss() {
    clearTimeout(this.closing);
    for (const worker of [...this.resting, ...this.busy]) worker.kill();
    this.resting.clear();
    this.busy.clear();
  }

  /** For good. A caller who still waits for something is not answered. */
  close() {
    this.isClosed = true;
    for (const worker of this.busy) worker.removeAllListeners();
    this.dismiss();
  }

  private next() {
    if (this.isClosed) return;
    while (this.queue.length && (this.resting.size || this.busy.size < availableParallelism())) {
      const [worker = hire()] = this.resting;
      this.resting.delete(worker);
      this.busy.add(worker);
      this.work(worker, this.queue.shift() as Job);
    }
  }

  private work(worker: ChildProcess, { order, done }: Job) {
    clearTimeout(this.closing);
    const end = (answer: Answer) => {
      worker.removeAllListeners();
      // A worker that was dismissed meanwhile is no longer among the busy ones.
      if (this.busy.delete(worker) && worker.connected) this.resting.add(worker);
      else worker.kill();
      done(answer);
      this.next();
      if (!this.busy.size) this.closing = setTimeout(() => this.dismiss(), PATIENCE);
    };
    worker.once('message', (answer: Answer) => end(answer));
    worker.once('exit', (code, signal) => {
      end({ fault: `${order.module} its worker has died: ${signal ?? code}` });
    });
    worker.send(order);
  }
}

function hire() {
  return fork(SCRIPT, {
    execArgv: ['--import', 'tsx'],
    // The cores are busy already, with a process on each.
    env: { ...process.env, VIPS_CONCURRENCY: '1' },
  });
}
