type Map = Record<string, unknown>;

/** Until `visit` says true. What has no value is passed over. */
export function forEachMap<Value>(
  map: Record<string, Value> | null | undefined,
  visit: (key: string, value: NonNullable<Value>) => unknown,
) {
  for (const [key, value] of Object.entries(map ?? {})) {
    if (value !== null && value !== undefined && visit(key, value)) return;
  }
}

export function getObjSize(value: object | null | undefined) {
  if (Array.isArray(value)) return value.length;
  return Object.values(value ?? {}).filter((item) => item !== null && item !== undefined).length;
}

/** Such as `array`, `object`, `string`, `null`. */
export function getType(value: unknown) {
  return Object.prototype.toString.call(value).slice(8, -1).toLowerCase();
}

/** Lists and plain objects are copied through and through, anything else is shared. */
export function clone<Value>(value: Value): Value {
  if (Array.isArray(value)) return value.map(clone) as Value;
  if (getType(value) !== 'object') return value;
  return Object.fromEntries(
    Object.entries(value as Map).map(([key, item]) => [key, clone(item)]),
  ) as Value;
}

export function toArray(value: unknown): unknown[] {
  return Array.isArray(value) ? value : [];
}

/** A sorted copy, by the first field on which two rows differ. `-level` puts the highest first. */
export function sortArrayByField<Row extends object>(rows: Row[], fields: string | string[]) {
  const order = [fields].flat().map((field) => ({
    name: field.replace(/^-/, ''),
    sign: field.startsWith('-') ? -1 : 1,
  }));
  return [...rows].sort((a, b) => {
    for (const { name, sign } of order) {
      const value = (a as Map)[name] ?? undefined;
      const difference = Number(value) - Number((b as Map)[name]);
      if (difference) return sign * difference;
    }
    return 0;
  });
}

/** In place. The name is older than the way it sorts. */
export function bubbleSort<Value>(list: Value[], compare: (a: Value, b: Value) => number) {
  return list.sort(compare);
}

/** The same map with texts only. */
export function jsonValToStr(map: Map): Record<string, string> {
  if (!map) return map;
  return Object.fromEntries(
    Object.entries(map).map(([key, value]) => [
      key,
      value && typeof value === 'object' ? JSON.stringify(value) : String(value),
    ]),
  );
}
