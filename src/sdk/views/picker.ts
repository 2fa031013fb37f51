/*
 * Shows a titled list over a shade and hands the value of the tapped row to the caller. The scroll
 * is given the full height of all rows and a function that draws and drops them as the visible
 * stretch changes. Taps are sorted by depth: a row picks, the dialog swallows, the shade closes.
 */
import type { Container } from '../../engine/nodes.ts';
import { Stage } from '../../engine/Stage.ts';
import { scaleInRange } from '../tools/numbers.ts';
import { box, centred, findRoot, shade, write, READ } from './kit.ts';
import { Scroll } from './Scroll.ts';
import { onTap, stopTouches } from './touch.ts';

export interface PickerEntry<Value> {
  text: string;
  value: Value;
}

const ROW = 40;
const PITCH = ROW + 4;
const HAND = { size: 20, color: '#ffffff', font: READ };

/** A list to choose from. A tap beside it closes it. */
export function showPickerDialog<Value>(
  title: string,
  entries: PickerEntry<Value>[],
  onPick: (value: Value) => void,
  isKeptOpen = false,
) {
  const veil = shade();
  // Does nothing once the veil is gone, so `onPick` may have closed it some other way.
  const close = () => !veil.destroyed && veil.destroy({ children: true, context: true });
  const area = centred(Stage.width - 100, scaleInRange(entries.length, 8.5, 17.5, 430, 826));
  const { width, height } = area;
  const list = { x: 5, y: 50, width: width - 10, height: height - 55 };
  // Without this, a tap on the title or between rows would reach the veil and close the list.
  const dialog = stopTouches(box(area, '#a7a7a7'));
  dialog.addChild(write(title || '标题', 5, 4, { ...HAND, size: 32 }), box(list, '#616161'));

  const rows = new Map<number, Container>();
  // Of hundreds of rows only those exist that one sees.
  const showRows = (from: number, to: number, content: Container) => {
    // A row counts if any part of its pitch is in view. From 100 to 300 that is rows 2 to 6: row 1
    // ends at 88, and row 7 starts at 308.
    const isSeen = (index: number) => (index + 1) * PITCH > from && index * PITCH < to;
    for (const [index, row] of rows) {
      if (!isSeen(index)) row.destroy({ children: true, context: true });
      // Also forgets rows that were destroyed elsewhere, so that they can be drawn again.
      if (row.destroyed) rows.delete(index);
    }
    entries.forEach((entry, index) => {
      if (!isSeen(index) || rows.has(index)) return;
      const row = content.addChild(drawRow(entry));
      row.y = index * PITCH;
      rows.set(index, row);
    });
  };
  const drawRow = ({ text, value }: PickerEntry<Value>) => {
    const row = box({ width: list.width, height: ROW }, '#0000003f');
    row.addChild(write(text.trim(), 5, 7, HAND));
    return onTap(row, () => {
      onPick(value);
      if (!isKeptOpen) close();
    });
  };
  dialog.addChild(new Scroll(list, entries.length * PITCH, showRows));
  veil.addChild(dialog);
  findRoot().addChild(onTap(veil, close));
}
