import { readFileSync } from 'node:fs';
import type { PackageFile } from '../../src/uikit/layout/UiPackage.ts';

/** Pictures that the classes of the UI kit take by themselves. */
const OWN: Record<string, RegExp> = {
  button: /^(bed|btn-rose-m)$/,
  progress: /^(track|fill-.+)$/,
  stars: /^icon-star$/,
};

/** The text of a component and of all that it uses, by address. */
export function withParts(address: string, packages: Record<string, PackageFile>) {
  const found = new Map<string, string>();
  const visit = (home: string, tag: string) => {
    const [name, component] = tag.includes('.') ? tag.split('.') : [home, tag];
    const own = packages[name]?.layouts[component];
    const at = own ? name : 'base';
    const source = own ?? packages.base.layouts[component];
    if (!source || found.has(`${at}/${component}`)) return;
    found.set(`${at}/${component}`, source);
    for (const [, next] of source.matchAll(/[<"]((?:\w+\.)?[A-Z]\w+)/g)) visit(at, next);
  };
  visit(...(address.split('/') as [string, string]));
  return [...found.values()].join('\n');
}

/** Tells which pictures a layout may show. `round-{tone}` stands for one with any value that is there. */
export function pictureTest(source: string, others: RegExp) {
  const values = new Set([...source.matchAll(/="([^"]+)"/g)].map(([, value]) => value));
  const patterns = [...values].flatMap((value) => /^(\w+-)\{\w+\}$/.exec(value)?.[1] ?? []);
  const own = Object.keys(OWN).filter((tag) => source.includes(`<${tag}`));
  return (name: string) =>
    values.has(name) ||
    values.has(name.replace(/^btn-|-down$/g, '')) ||
    patterns.some((start) => name.startsWith(start) && values.has(name.slice(start.length))) ||
    own.some((tag) => OWN[tag].test(name)) ||
    others.test(name);
}

export const readJson = <Content>(file: string) =>
  JSON.parse(readFileSync(file, 'utf8')) as Content;
