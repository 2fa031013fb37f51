import type { EmitterData, RibbonData } from './EffectData.ts';

/** What is measured in metres or pixels; all else stays as it is. */
const LENGTHS = ['size', 'from', 'at', 'speed', 'gravity', 'wander', 'width'];

/** The same emitter or ribbon, so many times as large. */
export function inUnits<Data extends EmitterData | RibbonData>(data: Data, size: number): Data {
  if (size === 1) return data;
  const entries = Object.entries(data).map(([name, value]) => {
    return [name, LENGTHS.includes(name) ? times(value, size) : value];
  });
  return Object.fromEntries(entries);
}

/** A number, a list of them, or one of either by its name. */
function times(value: unknown, size: number): unknown {
  if (typeof value === 'number') return value * size;
  if (Array.isArray(value)) return value.map((one) => times(one, size));
  return Object.fromEntries(Object.entries(value as object).map(([k, v]) => [k, times(v, size)]));
}
