import { group, type Picture } from '../../art/kit/svg.ts';

let inlays = 0;

/** A finished picture as part of another one. Its gradients get names of their own, for those of both begin at d0. */
export function inlay({ svg }: Picture, x: number, y: number, scale = 1): string {
  const name = `inlay${inlays++}-`;
  const body = svg.replace(/^<svg[^>]*>|<\/svg>$/g, '').replace(/(id="|url\(#)/g, `$1${name}`);
  return group(`translate(${x} ${y}) scale(${scale})`, body);
}
