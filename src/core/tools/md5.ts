/** By how many bits each round turns its sums, and which word of a block it takes at each step. */
const ROUNDS = [
  { turns: [7, 12, 17, 22], word: (step: number) => step },
  { turns: [5, 9, 14, 20], word: (step: number) => 5 * step + 1 },
  { turns: [4, 11, 16, 23], word: (step: number) => 3 * step + 5 },
  { turns: [6, 10, 15, 21], word: (step: number) => 7 * step },
];
const SINES = Array.from({ length: 64 }, (_, i) => Math.floor(Math.abs(Math.sin(i + 1)) * 2 ** 32));
const BLOCK = 64;

/** The MD5 digest of a text, to recognise it by. It protects nothing. @public */
export function getMd5(text: string | null = null) {
  const bytes = new TextEncoder().encode(String(text));
  const blocks = new Uint8Array(Math.ceil((bytes.length + 9) / BLOCK) * BLOCK);
  blocks.set(bytes);
  blocks[bytes.length] = 0x80;
  const words = new DataView(blocks.buffer);
  words.setUint32(blocks.length - 8, bytes.length * 8, true);

  const sums = Int32Array.of(0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476);
  for (let start = 0; start < blocks.length; start += BLOCK) {
    let [a, b, c, d] = sums;
    for (let step = 0; step < 64; step++) {
      const round = step >> 4;
      const { turns, word } = ROUNDS[round];
      const mixed = [(b & c) | (~b & d), (d & b) | (~d & c), b ^ c ^ d, c ^ (b | ~d)][round];
      const taken = words.getUint32(start + (word(step) % 16) * 4, true);
      const sum = (a + mixed + SINES[step] + taken) | 0;
      const turn = turns[step % 4];
      [a, b, c, d] = [d, (b + ((sum << turn) | (sum >>> (32 - turn)))) | 0, b, c];
    }
    [a, b, c, d].forEach((part, i) => (sums[i] += part));
  }
  return [...new Uint8Array(sums.buffer)]
    .map((byte) => byte.toString(16).padStart(2, '0'))
    .join('');
}
