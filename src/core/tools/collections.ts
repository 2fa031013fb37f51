/** What lies in a list or a table. */
type Entry<Of> = NonNullable<Of extends readonly (infer Item)[] ? Item : Of[keyof Of]>;

/**
 * Walks a table or a list: whole-number keys first, from low to high, then the others as they came.
 * Gaps are passed over. It ends early when the function returns true.
 */
export function forEachMap<Of extends object>(
  map: Of | undefined,
  run: (key: string, value: Entry<Of>) => boolean | void,
) {
  if (!map) return;
  const entries = map as Record<string, Entry<Of> | undefined>;
  for (const key of Object.keys(entries)) {
    const value = entries[key];
    if (value !== undefined && value !== null && run(key, value)) return;
  }
}

/** The length of a list, gaps included, or how many keys of a table lead to something. */
export function getObjSize(value?: object) {
  if (Array.isArray(value)) return value.length;
  return Object.values(value ?? {}).filter((entry) => entry !== undefined && entry !== null).length;
}

/** How many entries are neither missing nor 0, false or empty. */
export function objLength(value?: object) {
  return Object.values(value ?? {}).filter(Boolean).length;
}

/** Lists and plain data, copied to the ground. Given a target, the copies are added to it. */
export function deepCopy<Value>(value: Value, target?: object): Value {
  if (!value || (typeof value !== 'object' && typeof value !== 'function')) return value;

  if (Array.isArray(value)) {
    const list = (target ?? []) as unknown[];
    for (const item of value) list.push(deepCopy(item));
    return list as Value;
  }
  const copy = target ?? {};
  for (const [key, entry] of Object.entries(value)) Reflect.set(copy, key, deepCopy(entry));
  return copy as Value;
}

/** Whether everything in `a` is in `b` as well. What only `b` has does not count. */
export function equal(a: unknown, b: unknown): boolean {
  if (a === b) return true;
  if (getType(a) !== getType(b) || !isData(a) || !isData(b)) return false;
  return Object.keys(a).every((key) => equal(a[key], b[key]));
}

type Field<Row> = keyof Row & string;

/**
 * A sorted copy, by the first of the fields in which two rows differ; `-score` sorts from high to low.
 * Rows without a difference keep their order.
 */
export function sortArrayByField<Row>(
  rows: readonly Row[],
  fields: Field<Row> | `-${Field<Row>}` | readonly (Field<Row> | `-${Field<Row>}`)[],
) {
  const criteria = [fields].flat().map((field) => ({
    name: field.replace(/^-/, '') as keyof Row,
    direction: field.startsWith('-') ? -1 : 1,
  }));
  return [...rows].sort((a, b) => {
    for (const { name, direction } of criteria) {
      const difference = Number(a[name]) - Number(b[name]);
      if (difference) return difference * direction;
    }
    return 0;
  });
}

export function sort_db_by_order(a: { order: number }, b: { order: number }) {
  return a.order - b.order;
}

/** Takes out all keys that lead nowhere. @public */
export function clearNullValue(object: Record<string, unknown>) {
  for (const key in object)
    if (object[key] === undefined || object[key] === null) delete object[key];
}

const TYPES = 'boolean number string function array date regExp undefined null object'.split(' ');

/** Its kind as one word, such as `array` or `null`. Rarer kinds have none. */
export function getType(value: unknown) {
  const [first, ...rest] = Object.prototype.toString.call(value).slice('[object '.length, -1);
  const type = first.toLowerCase() + rest.join('');
  return TYPES.includes(type) ? type : undefined;
}

/** @public */
export const isValueType = (value: unknown) =>
  ['number', 'boolean', 'string'].includes(typeof value);

/** The entries themselves, not copies of them. @public */
export const copyTo = (source: object, target: object) => void Object.assign(target, source);

/** @public */
export const serializeObject = (value: unknown) => JSON.stringify(deepCopy(value));

/** @public */
export const deserializeObject = (text: string, target: object) => copyTo(JSON.parse(text), target);

/** Puts the first list at the end of the second. @public */
export const mergeArray = <Item>(source: readonly Item[], target: Item[]) =>
  void target.push(...source);

/** Neither list grows. @public */
export function arrayCopy<Item>(
  source: readonly Item[],
  from: number,
  target: Item[],
  to: number,
  length: number,
) {
  if (source.length < from + length) throw new Error('arrayCopy: src out of bound');
  if (target.length < to + length) throw new Error('arrayCopy: dest out of bound');
  target.splice(to, length, ...source.slice(from, from + length));
}

/** @public */
export const arrayFill = <Item>(list: Item[], value: Item) => void list.fill(value);

/** Of an empty list it is the lowest number there is. @public */
export const getMax = (list: readonly number[]) => Math.max(-Number.MAX_VALUE, ...list);

/** The first place of the largest number, −1 in an empty list. @public */
export const getMaxIndex = (list: readonly number[]) => list.indexOf(Math.max(...list));

/** Only lists and plain data are compared by what they hold. */
function isData(value: unknown): value is Record<string, unknown> {
  return ['array', 'object'].includes(getType(value) ?? '');
}
