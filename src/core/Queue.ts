/** First in, first out. Nothing that waits is ever moved, except when the queue grows. */
export class Queue<Item> {
  private items: (Item | undefined)[];
  private head = 0;
  private count = 0;

  constructor(
    capacity = 128,
    private readonly autoGrow = true,
  ) {
    this.items = Array.from({ length: capacity });
  }

  get size() {
    return this.count;
  }

  /** How many it can hold now. */
  get max() {
    return this.items.length;
  }

  /** False if the queue is full and may not grow. */
  enqueue(item: Item): boolean {
    if (this.autoGrow && this.count >= this.max - 1) this.grow();
    if (this.count === this.max) return false;
    this.items[this.slotOf(this.count++)] = item;
    return true;
  }

  dequeue(): Item | undefined {
    const first = this.peek();
    if (this.count === 0) return undefined;
    this.items[this.head] = undefined;
    this.head = this.slotOf(1);
    this.count--;
    return first;
  }

  peek(): Item | undefined {
    return this.indexOf(0);
  }

  /** The item that has so many before it. */
  indexOf(index: number): Item | undefined {
    return index >= 0 && index < this.count ? this.items[this.slotOf(index)] : undefined;
  }

  contains(item: Item) {
    return [...this].includes(item);
  }

  clear() {
    this.items.fill(undefined);
    this.head = this.count = 0;
  }

  /** Nobody sees the difference. @public */
  reset() {
    this.clear();
  }

  *[Symbol.iterator]() {
    for (let i = 0; i < this.count; i++) yield this.items[this.slotOf(i)] as Item;
  }

  private slotOf(index: number) {
    return (this.head + index) % this.max;
  }

  private grow() {
    const waiting = [...this];
    waiting.length = Math.max(Math.floor(this.max * 1.5), this.max + 1);
    this.items = waiting;
    this.head = 0;
  }
}
