declare module 'subset-font' {
  export default function subset(
    font: Buffer,
    letters: string,
    o: { targetFormat: 'woff2' | 'sfnt' },
  ): Promise<Buffer>;
}
declare module 'maxrects-packer/dist/maxrects-packer.mjs' {
  export { MaxRectsPacker } from 'maxrects-packer';
}
