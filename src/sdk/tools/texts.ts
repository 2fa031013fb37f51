/** Flags, width, precision and kind of a place in a pattern; or a percent sign. */
const PLACE = /%(?:%|(-?)([+ ]?)(0?)(\d*)(?:\.(\d?))?([bcdfosxX]))/g;

const whole = (text: string) => parseInt(text, 10);

/** How each kind writes a value, without its sign. */
const KINDS: Record<string, (text: string, precision: string | undefined) => string> = {
  b: (text) => Math.abs(whole(text)).toString(2),
  c: (text) => String.fromCharCode(Math.abs(whole(text))),
  d: (text) => String(Math.abs(whole(text))),
  f: (text, precision) => Math.abs(parseFloat(text)).toFixed(Number(precision || 6)),
  o: (text) => Math.abs(whole(text)).toString(8),
  s: (text, precision) => (precision ? text.slice(0, Number(precision)) : text),
  x: (text) => Math.abs(whole(text)).toString(16),
  X: (text) => Math.abs(whole(text)).toString(16).toUpperCase(),
};

/** Fills the places of a pattern such as `%02d:%s`. Null if there are more places than values. */
export function format(pattern?: unknown, ...values: unknown[]): string | null {
  if (typeof pattern !== 'string') return null;
  let taken = 0;
  const text = pattern.replace(PLACE, (place, left, plus, zero, width, precision, kind) => {
    if (place === '%%') return '%';
    const value = String(values[taken++]);
    const written = KINDS[kind](value, precision);
    const sign = 'bcs'.includes(kind) ? '' : signOf(value, kind, plus);
    if (left) return (sign + written).padEnd(width);
    if (zero) return sign + written.padStart(width - sign.length, '0');
    return (sign + written).padStart(width);
  });
  return taken > values.length ? null : text;
}

function signOf(value: string, kind: string, plus: string) {
  return (kind === 'f' ? parseFloat(value) : whole(value)) < 0 ? '-' : plus;
}

/** As UTF-8. */
export function stringToByte(text: string) {
  const bytes: number[] = [];
  for (const letter of text) {
    const code = letter.codePointAt(0) ?? 0;
    if (code < 0x80) bytes.push(code);
    else if (code < 0x800) bytes.push(0xc0 | (code >> 6), last6(code));
    else if (code < 0x10000) bytes.push(0xe0 | (code >> 12), last6(code >> 6), last6(code));
    else bytes.push(0xf0 | (code >> 18), last6(code >> 12), last6(code >> 6), last6(code));
  }
  return bytes;
}

function last6(code: number) {
  return 0x80 | (code & 63);
}
