/*
 * Gives the tools their lists of tappable words. A caller hands fill its items and says how to
 * title and color them and what a tap does; fill then works out the width of a cell, tells the
 * list how to make one and how to draw an item in it.
 */
import { CustomButton } from '../ui/CustomButton.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Label } from '../uikit/Label.ts';
import { UiPackage } from '../uikit/layout/UiPackage.ts';
import type { List } from '../uikit/List.ts';
import { Shape } from '../uikit/Shape.ts';

interface Drawing<Item> {
  title?(item: Item): string;
  color?(item: Item): string;
  tap(item: Item, index: number): void;
}

export const WHITE = '#ffffff';
export const GREEN = '#7dff9a';
export const RED = '#ff9a9a';

/** One of many things to choose, in words. */
export class CustomEntry extends withNodes(CustomButton, { CC_ground: Shape, CC_words: Label }) {
  static readonly sourceName = 'ui://debug/CustomEntry';

  /** Fills a list with them, as wide as there is room. */
  static fill<Item>(list: List, items: readonly Item[], { title, color, tap }: Drawing<Item>) {
    // One gap more than the list has makes the lanes equal: 320 wide with 3 lanes and gaps of 10
    // gives 330 / 3 - 10 = 100.
    const width = (list.width + list.gap) / list.lanes - list.gap;
    list.createCell = () => {
      const cell = UiPackage.create<CustomEntry>(this.sourceName) as CustomEntry;
      return cell.fit(width);
    };
    list.fill(items, {
      draw(cell: CustomEntry, item) {
        // Without a title the item itself is written, which suits plain numbers and texts.
        cell.words.text = title?.(item) ?? String(item);
        cell.words.color = color?.(item) ?? WHITE;
      },
      tap,
    });
  }

  private fit(width: number) {
    // The height is that of the layout; the width alone adapts to the list.
    const { ground, words, height } = this;
    this.resize(width, height);
    ground.resize(width, height);
    words.width = width - 12;
    for (const part of [ground, words]) part.centerAt(width / 2, height / 2);
    return this;
  }
}
