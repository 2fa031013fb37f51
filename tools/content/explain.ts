import { Fault } from './Kind.ts';

/** Says where in the content something went wrong, and what. */
export function explain(error: unknown, module: string): string {
  if (error instanceof Fault) return error.message;
  if (!(error instanceof Error)) return `${module} ${error}`;
  const places = (error.stack ?? '').matchAll(/([\w/.-]+:\d+):\d+/g);
  const here = `${process.cwd()}/`;
  const own = [...places].find(([, place]) => place.startsWith(`${here}content/`));
  return `${own?.[1].slice(here.length) ?? module} ${error.message}`;
}
