import { availableParallelism } from 'node:os';
import { expect, test } from 'vitest';
import { Workers } from './Workers.ts';

const processes = () =>
  process.getActiveResourcesInfo().filter((kind) => kind === 'ProcessWrap').length;

test('who closes in the middle of the work leaves no process behind, and hears of no dead one', async () => {
  const before = processes();
  const workers = new Workers();
  const order = { kind: 'effects', module: 'content/effects/index.ts' };
  const faults: unknown[] = [];
  const hear = ({ fault }: { fault?: string }) => fault && faults.push(fault);
  const orders = Array.from({ length: 3 * availableParallelism() }, () => workers.ask(order));
  for (const answer of orders) void answer.then(hear);
  await orders[0];
  workers.close();
  void workers.ask(order).then(hear);
  await expect.poll(processes).toBe(before);
  expect(faults).toEqual([]);
});
