/** @public */
export { generateUUID } from '../../engine/calendar.ts';

const SHORT_NUMBERS = {
  thousands: {
    step: 1000,
    units: ['', 'K', 'M', 'B', 'T', 'AA', 'AB', 'AC', 'AD', 'AE', 'AF', 'AG', 'AH'],
  },
  myriads: {
    step: 10000,
    units: ['', '万', '亿', '兆', '京', '垓', '杼', '穰', '沟', '涧', '正', '载'],
  },
};

/** The whole number, filled up from the left to a width. @public */
export function formatNumber(number: number, fill: string, width: number) {
  return String(Math.floor(number)).padStart(width, fill);
}

/** How others shorten large numbers. @public */
export const bigNumberStrs = ['K', 'M', 'G', 'B', 'T'];

/** Short enough for a button: `1.2万`, or `12.3K` if one counts in groups of 3 digits. */
export function getBigNumberStr(number: number, digits = 4) {
  const { step, units } = digits === 3 ? SHORT_NUMBERS.thousands : SHORT_NUMBERS.myriads;
  let unit = 0;
  while (number > step && unit < units.length - 1) {
    number /= step;
    unit++;
  }
  return unit ? number.toFixed(1) + units[unit] : String(number);
}

const DIRECTIVE = /%([-+ 0]*)(\d*)(?:\.(\d+))?([%bcdfosxX])/g;

/** What a directive makes of a value. Signs are added later. */
const WRITE: Record<string, (value: unknown, precision?: number) => string> = {
  b: (value) => wholePart(value, 2),
  c: (value) => String.fromCodePoint(Number(value)),
  d: (value) => wholePart(value, 10),
  f: (value, precision = 6) => Math.abs(Number(value)).toFixed(precision),
  o: (value) => wholePart(value, 8),
  s: (value, precision) => String(value).slice(0, precision),
  x: (value) => wholePart(value, 16),
  X: (value) => wholePart(value, 16).toUpperCase(),
};

/** Puts values into a pattern: `format('第%d关：%s', 3, name)`. */
export function format(pattern: string, ...values: unknown[]) {
  let next = 0;
  return pattern.replace(DIRECTIVE, (_, flags: string, width, precision, kind: string) => {
    if (kind === '%') return '%';
    const value = values[next++];
    const sign = 'df'.includes(kind) ? signOf(Number(value), flags) : '';
    const text = WRITE[kind](value, precision && Number(precision));
    if (flags.includes('-')) return (sign + text).padEnd(width);
    if (flags.includes('0')) return sign + text.padStart(width - sign.length, '0');
    return (sign + text).padStart(width);
  });
}

/** The whole number with which a text begins, or the fallback if there is none. */
export function safeParseInt<Fallback>(value: unknown, fallback: Fallback, radix = 10) {
  const number = Number.parseInt(String(value), radix);
  return Number.isNaN(number) ? fallback : number;
}

/** The number with which a text begins, or the fallback if there is none. @public */
export function safeParseFloat<Fallback>(value: unknown, fallback: Fallback) {
  const number = Number.parseFloat(String(value));
  return Number.isNaN(number) ? fallback : number;
}

/** Tables and channels write "no" as nothing, 0 or false. */
export function safeParseBool(value: unknown) {
  return !['', '0', 'false'].includes(String(value ?? '').toLowerCase());
}

/** What is no number is missing, but keeps its place. */
export function splitToNumber(text: string | undefined, separator: string) {
  if (!text || !separator) return [];
  return text.split(separator).map((part) => safeParseFloat(part, undefined));
}

/** @public */
export function splitToInt(text: string | undefined, separator: string) {
  return splitToNumber(text, separator).map((number) => number && Math.trunc(number));
}

/** How wide a text is: a Chinese character, like a `^`, counts for two. @public */
export function utf8Len(text: string) {
  return text.replace(/[\u0080-\uffff]|\^/g, '  ').length;
}

/** The folder of a file, up to its last slash; `;;` if it is in none. @public */
export function getPath(path: string) {
  const end = path.lastIndexOf('/');
  return end > 0 ? path.slice(0, end + 1) : ';;';
}

/** Takes a flag off a sum of flags that has it. @public */
export const bitSub = (flags: number, flag: number) => (flags & flag ? flags - flag : flags);

function wholePart(value: unknown, radix: number) {
  return Math.trunc(Math.abs(Number(value))).toString(radix);
}

function signOf(number: number, flags: string) {
  if (number < 0) return '-';
  return /[+ ]/.exec(flags)?.[0] ?? '';
}
