/** Last in, first out. */
export class Stack<Item> {
  private readonly items: Item[] = [];

  constructor(
    private readonly capacity = 128,
    private readonly autoGrow = true,
  ) {}

  get size() {
    return this.items.length;
  }

  /** False if the stack is full and may not grow. */
  push(item: Item): boolean {
    if (!this.autoGrow && this.size >= this.capacity) return false;
    this.items.push(item);
    return true;
  }

  pop(): Item | undefined {
    return this.items.pop();
  }

  peek(): Item | undefined {
    return this.items.at(-1);
  }

  /** Counted from the bottom. */
  indexOf(index: number): Item | undefined {
    return this.items[index];
  }

  contains(item: Item) {
    return this.items.includes(item);
  }

  clear() {
    this.items.length = 0;
  }

  /** Nobody sees the difference. @public */
  reset() {
    this.clear();
  }
}
