import type { BufferAttribute, BufferGeometry, InterleavedBufferAttribute, Mesh } from 'three';

type Attribute = BufferAttribute | InterleavedBufferAttribute;

/** Points with thinner lines have none. */
const THIN = 8;

/** What one slot of a mesh covers, in the form in which many such cuts fit together. */
export interface Cut {
  position: Float32Array;
  normal: Int8Array;
  /** The last part of each colour is the thickness of the line. */
  color: Uint8Array;
  skinIndex: Uint16Array;
  skinWeight: Uint8Array;
  /** The corners of all triangles that have an outline. */
  lined: Uint32Array;
}

/** Cutting takes time, so that clothes are cut once. A body is, whenever it shows something else. */
const cuts = new WeakMap<BufferGeometry, Map<number, { stamp: string; cut: Cut }>>();

export function cutOf({ geometry, material }: Mesh, slot: number): Cut {
  const { index, drawRange, groups } = geometry;
  const stamp = [index?.version, drawRange.start, drawRange.count].join();
  const slots = cuts.get(geometry) ?? new Map();
  cuts.set(geometry, slots);
  const known = slots.get(slot);
  if (known?.stamp === stamp) return known.cut;

  const whole = [{ start: 0, count: index?.count ?? geometry.attributes.position.count }];
  const isShared = Array.isArray(material);
  const ranges = isShared ? groups.filter(({ materialIndex }) => materialIndex === slot) : whole;
  const corners: number[] = [];
  for (const { start, count } of ranges) {
    const end = Math.min(start + count, drawRange.start + drawRange.count);
    for (let i = Math.max(start, drawRange.start); i < end; i++) corners.push(index?.getX(i) ?? i);
  }
  const cut = cutOut(geometry.attributes, corners);
  slots.set(slot, { stamp, cut });
  return cut;
}

/** Only the points of these triangles. */
function cutOut(attributes: Record<string, Attribute>, corners: number[]): Cut {
  const { position, normal, color, skinIndex, skinWeight, _line } = attributes;
  const places = new Int32Array(position.count).fill(-1);
  const points: number[] = [];
  const all = new Uint32Array(corners.length);
  corners.forEach((corner, i) => {
    if (places[corner] < 0) places[corner] = points.push(corner) - 1;
    all[i] = places[corner];
  });

  const colors = new Uint8Array(points.length * 4).fill(255);
  copy(points, color, colors, 255);
  // Where the file does not say how thick a line is, it is the same everywhere.
  points.forEach((point, i) => {
    colors[i * 4 + 3] = _line ? _line.getX(point) * 255 : 255;
  });
  const weights = new Uint8Array(points.length * 4);
  copy(points, skinWeight, weights, 255);
  // What has no bones moves as a whole.
  if (!skinWeight) for (let i = 0; i < weights.length; i += 4) weights[i] = 255;

  const isLined = (i: number) => colors[all[i] * 4 + 3] >= THIN;
  return {
    position: copy(points, position, new Float32Array(points.length * 3)),
    normal: copy(points, normal, new Int8Array(points.length * 4), 127),
    color: colors,
    skinIndex: copy(points, skinIndex, new Uint16Array(points.length * 4)),
    skinWeight: weights,
    lined: all.filter((_, i) => {
      const first = i - (i % 3);
      return isLined(first) || isLined(first + 1) || isLined(first + 2);
    }),
  };
}

function copy<To extends { length: number; [i: number]: number }>(
  points: number[],
  from: Attribute | undefined,
  to: To,
  unit = 1,
) {
  const size = to.length / points.length;
  const parts = Math.min(from?.itemSize ?? 0, size);
  for (let i = 0; i < points.length; i++) {
    for (let k = 0; k < parts; k++) {
      to[i * size + k] = (from as Attribute).getComponent(points[i], k) * unit;
    }
  }
  return to;
}
