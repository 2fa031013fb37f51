/*
 * Checks the order of items, and the room for them, while the ring of slots wraps and grows.
 */
import { expect, test } from 'vitest';
import { Queue } from './Queue.ts';

test('Items leave in the order in which they came, however often the queue goes round and grows', () => {
  const queue = new Queue<number>(16);
  const left: (number | undefined)[] = [];
  for (let i = 0; i < 14; i++) queue.enqueue(i);
  for (let i = 0; i < 14; i++) left.push(queue.dequeue());
  // The head stands at slot 14, so these fifteen fill slots 14 and 15 and go on from 0.
  for (let i = 14; i < 29; i++) queue.enqueue(i);
  expect([queue.size, queue.max, queue.indexOf(3), queue.contains(20)]).toEqual([15, 16, 17, true]);
  // With 15 of 16 slots taken the queue grows first, to 16 * 1.5 = 24.
  queue.enqueue(29);
  expect([queue.size, queue.max]).toEqual([16, 24]);
  while (queue.size) left.push(queue.dequeue());
  expect(left).toEqual(Array.from({ length: 30 }, (_, i) => i));
  expect(queue.dequeue()).toBeUndefined();
});

// From 0 slots, half as many again would still be 0, so growth adds at least one.
test.each([
  { capacity: 4, autoGrow: false, taken: 4 },
  { capacity: 0, autoGrow: true, taken: 9 },
])('A queue for $capacity takes $taken of 9 if growing is $autoGrow', (row) => {
  const queue = new Queue<number>(row.capacity, row.autoGrow);
  const answers = Array.from({ length: 9 }, (_, i) => queue.enqueue(i));
  expect(answers.filter(Boolean).length).toBe(row.taken);
  expect([...queue]).toEqual(Array.from({ length: row.taken }, (_, i) => i));
});
