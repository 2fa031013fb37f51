import { lightFiles } from './light.ts';
import type { Workshop } from './Workshop.ts';

interface Provided {
  /** Of light files. All others lie in `res/` now. */
  content?: string | Buffer;
  /** Why there is no such file. */
  fault?: string;
}

/** Has a file of the game ready, by the path under which the game asks for it. */
export async function provide(path: string, workshop: Workshop): Promise<Provided> {
  if (!/^(res\/.+|\w+)\.\w+$/.test(path)) return {};
  const light = lightFiles()[path];
  if (light) return { content: await light(workshop) };
  const [, name] = /^res\/(.+)\.\w+$/.exec(path) ?? [];
  return { fault: name && (await workshop.want(name)) };
}
