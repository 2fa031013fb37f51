import { fork, type ChildProcess } from 'node:child_process';
import { availableParallelism } from 'node:os';
import { fileURLToPath } from 'node:url';
import type { Fault, Look } from './Fault.ts';

const DANCER = fileURLToPath(new URL('./dancer.ts', import.meta.url));

/** Shares the girls out among as many processes as there are cores. */
export async function watchAll(looks: Look[], onDone = () => {}): Promise<Fault[]> {
  const waiting = [...looks];
  const faults: Fault[] = [];
  const workers = Array.from({ length: Math.min(availableParallelism(), looks.length) }, () =>
    fork(DANCER, { execArgv: ['--import', 'tsx'] }),
  );
  await Promise.all(
    workers.map(async (worker) => {
      for (let look = waiting.shift(); look; look = waiting.shift()) {
        worker.send(look);
        faults.push(...(await answerOf(worker)));
        onDone();
      }
      worker.kill();
    }),
  );
  return faults;
}

/** One that dies takes the whole check with it, rather than letting it wait for ever. */
const answerOf = (worker: ChildProcess) =>
  new Promise<Fault[]>((done, fail) => {
    const onExit = () => fail(new Error('a worker that watched bodies has died'));
    worker.once('exit', onExit);
    worker.once('message', (faults: Fault[]) => {
      worker.off('exit', onExit);
      done(faults);
    });
  });
