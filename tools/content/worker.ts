/** Makes what it is told to, in a process of its own. */
import { resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { hungPhotos } from '../../content/art/kit/hungPhotos.ts';
import { explain } from './explain.ts';
import type { Kind } from './Kind.ts';
import type { Answer, Order } from './Workers.ts';
import { write } from './write.ts';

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

  hungPhotos.clear();
  const made = await goods[name]();
  for (const [ending, content] of Object.entries(made)) write(`res/${name}.${ending}`, content);
  return { endings: Object.keys(made), photos: [...hungPhotos] };
}
