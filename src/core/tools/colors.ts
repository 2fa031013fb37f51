/** Each part from 0 to 1. */
export interface EngineColor {
  r: number;
  g: number;
  b: number;
  a: number;
}

/** From `#ff8fb3`, or `#ff8fb380` with its alpha. */
export function toEngineColor(text: string): EngineColor | undefined {
  // Only whole pairs of digits get past here, so the split below leaves none over.
  if (!/^#?([\da-f]{6}|[\da-f]{8})$/i.test(text)) return undefined;
  const parts = text.match(/[\da-f]{2}/gi) ?? [];
  // Six digits give three parts, and then alpha falls back to 1.
  const [r, g, b, a = 1] = parts.map((part) => parseInt(part, 16) / 255);
  return { r, g, b, a };
}

export function toHexColor({ r, g, b, a }: EngineColor) {
  // Parts are cut down, not rounded: 0.5 gives 127.5 and so `7f`.
  const parts = [r, g, b, a].map((part) =>
    Math.trunc(part * 255)
      .toString(16)
      .padStart(2, '0'),
  );
  return `#${parts.join('')}`;
}
