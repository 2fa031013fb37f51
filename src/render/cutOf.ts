import type { BufferAttribute, BufferGeometry, InterleavedBufferAttribute } from 'three';

type Attribute = BufferAttribute | InterleavedBufferAttribute;

const cuts = new WeakMap<object, ReturnType<typeof makeCut>>();

/** The points of a shape, in the form in which those of many shapes fit together. */
export function cutOf({ attributes }: BufferGeometry) {
  // Bodies that share their points share this, too.
  let cut = cuts.get(attributes);
  if (!cut) cuts.set(attributes, (cut = makeCut(attributes)));
  return cut;
}

function makeCut({
  position,
  normal,
  color,
  skinIndex,
  skinWeight,
  _line,
}: Record<string, Attribute>) {
  const { count } = position;
  const cut = emptyCut(count);
  copy(position, cut.position);
  copy(normal, cut.normal, 127);
  copy(color, cut.color, 255);
  copy(skinIndex, cut.skinIndex);
  copy(skinWeight, cut.skinWeight, 255);
  for (let i = 0; i < count * 4; i += 4) {
    // A colour ends with the thickness of the line. Where the file does not say, it is the same everywhere.
    cut.color[i + 3] = _line ? _line.getX(i / 4) * 255 : 255;
    // What has no bones moves as a whole.
    if (!skinWeight) cut.skinWeight[i] = 255;
  }
  return cut;
}

/** Room for so many points. */
export const emptyCut = (count: number) => ({
  position: new Float32Array(count * 3),
  normal: new Int8Array(count * 4),
  color: new Uint8Array(count * 4).fill(255),
  skinIndex: new Uint16Array(count * 4),
  skinWeight: new Uint8Array(count * 4),
});

function copy(from: Attribute | undefined, to: { length: number; [i: number]: number }, unit = 1) {
  if (!from) return;
  const size = to instanceof Float32Array ? 3 : 4;
  for (let i = 0; i < from.count; i++) {
    for (let k = 0; k < from.itemSize; k++) to[i * size + k] = from.getComponent(i, k) * unit;
  }
}
