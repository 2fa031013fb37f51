/** Makes what it is told to, in a process of its own. */
import { mkdir, rename, writeFile } from 'node:fs/promises';
import { dirname, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { explain } from './explain.ts';
import type { Kind, Made } from './Kind.ts';
import type { Answer, Order } from './Workers.ts';

const RES = 'res/';
const DRAFTS = '.cache/content';

process.on('message', (order: Order) => {
  void obey(order)
    .catch((error: unknown): Answer => ({ fault: explain(error, order.module) }))
    .then((answer) => process.send?.(answer));
});

/** Lists what can be made of a module, or makes one of these things. */
async function obey({ kind, module, name }: Order): Promise<Answer> {
  const { offer } = (await import(`./kinds/${kind}.ts`)) as { offer: Kind<unknown> };
  const goods = await offer(await import(pathToFileURL(resolve(module)).href), module);
  if (!name) return { names: Object.keys(goods) };
  return { endings: await write(name, await goods[name]()) };
}

async function write(name: string, made: Made) {
  for (const folder of [dirname(RES + name), DRAFTS]) await mkdir(folder, { recursive: true });
  const draft = `${DRAFTS}/${process.pid}.draft`;
  for (const [ending, content] of Object.entries(made)) {
    // Nobody must ever read half a file.
    await writeFile(draft, content);
    await rename(draft, `${RES}${name}.${ending}`);
  }
  return Object.keys(made);
}
