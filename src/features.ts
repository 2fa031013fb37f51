import { Logger } from './core/Logger.ts';
import { expectOthers, registerClass, type Class } from './core/requireModule.ts';
import { patiently } from './patiently.ts';

/** The page asks for `allFeatures` under another address each time. */
declare const askAgain: ((attempt: number) => Promise<{ files: Files }>) | undefined;

type Files = Record<string, Record<string, Class>>;

/**
 * Finds what each feature says about itself in its `feature.ts`, and all that has a file of its own and
 * goes by its name: panels, views, widgets and managers. There is no list to keep, and only the start calls
 * this. Players do not wait for screens that they cannot see yet: these follow when `otherClasses` is called.
 */
export async function loadFeatures() {
  if (import.meta.env.DEV) return register(await allAtOnce().catch(oneByOne));
  register((await import('./firstFeatures.ts')).files);
  // Only builds for testers have a door to them.
  if (import.meta.env.VITE_DEBUG_CODE) register((await import('./testerTools.ts')).files);
  let arrival: Promise<void> | undefined;
  const bring = () => (arrival ??= loadOthers().finally(() => (arrival = undefined)));
  let awaited: Promise<void> | undefined;
  expectOthers((isSilent) =>
    isSilent ? bring() : (awaited ??= new Promise<void>(patiently(bring))),
  );
}

let failures = 0;

async function loadOthers() {
  const { files } = await import('./allFeatures.ts').catch((error: unknown) => {
    // Older browsers never ask again for code that has failed to come once.
    if (typeof askAgain === 'function' && failures++) return askAgain(failures);
    throw error;
  });
  register(files);
  expectOthers(undefined);
}

function register(files: Files) {
  for (const path in files) {
    const name = path.slice(path.lastIndexOf('/') + 1, -'.ts'.length);
    const found = files[path][name];
    if (found) registerClass(name, found);
  }
}

/** A browser is quicker if not each file asks for itself. Screens need what the features say about them. */
async function allAtOnce(): Promise<Files> {
  const first = await import('./firstFeatures.ts');
  const others = await Promise.all([import('./allFeatures.ts'), import('./testerTools.ts')]);
  return Object.assign({}, ...[first, ...others].map(({ files }) => files));
}

/** While a developer works on a file, the game runs without it. */
async function oneByOne(): Promise<Files> {
  await import('./engine/bringThreeTools.ts');
  await loadAll(import.meta.glob<Files[string]>('./features/*/feature.ts'));
  const files = import.meta.glob<Files[string]>([
    './{*,ui/*,render/*,people/*,features/*}/{Panel,View,Custom,Debug,Editor,mgr}*.ts',
    './{*,ui/*,render/*,people/*,features/*}/{BaseFacade,Director,GameStatistics}.ts',
    '!./**/*.test.ts',
  ]);
  return loadAll(files);
}

async function loadAll(files: Record<string, () => Promise<Files[string]>>): Promise<Files> {
  const loading = Object.entries(files).map(async ([path, load]) => {
    const exported = await load().catch((error) => Logger.error(`${path} does not work:`, error));
    return [path, exported ?? {}];
  });
  return Object.fromEntries(await Promise.all(loading));
}
