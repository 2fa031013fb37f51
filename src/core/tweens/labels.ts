import { Interval } from '../../engine/Interval.ts';

interface Label {
  text: string;
}

/** Counts up or down, in whole numbers unless `format` wants it otherwise. */
export const numberTo = (seconds: number, from: number, to: number, format = whole) =>
  new Interval<Label>(seconds, (label) => (part) => {
    label.text = format(from + (to - from) * part);
  });

/** Writes a text letter by letter. */
export const stringOneByOne = (seconds: number, text: string) =>
  new Interval<Label>(seconds, (label) => (part) => {
    label.text = text.slice(0, Math.floor(text.length * Math.max(part, 0)));
  });

function whole(value: number) {
  // Adding 0 makes no text of "-0".
  return String(Math.trunc(value) + 0);
}
