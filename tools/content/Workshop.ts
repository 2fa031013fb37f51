import { existsSync, rmSync } from 'node:fs';
import { globSync } from 'tinyglobby';
import { Book, type Page } from './Book.ts';
import { SOURCES } from './sources.ts';
import { stamp } from './stamp.ts';
import { Workers } from './Workers.ts';

/** Something that can be made. */
interface Good {
  kind: string;
  module: string;
  stamp: string;
}

/** A fault of the content: what to mend, and where. `undefined` if all is well. */
type Fault = string | undefined;

/** Makes the files in `res/` out of `content/`: each when it is wanted, and only if it has changed. */
export class Workshop {
  private readonly workers = new Workers();
  private readonly making = new Map<string, Promise<Fault>>();
  private goods?: Promise<Map<string, Good>>;
  /** What is wrong with modules that cannot even say what they offer. */
  faults: string[] = [];

  /** Everything that can be made, by the path of its files below `res/`, without their endings. */
  offers() {
    return (this.goods ??= this.readSources());
  }

  /** Something in the content or in the tools has been saved. */
  refresh() {
    this.goods = undefined;
    this.making.clear();
    this.workers.dismiss();
  }

  /** Sees to it that something is there and up to date. Others wait while it `isUrgent`. */
  async want(name: string, isUrgent = true): Promise<Fault> {
    const offers = this.offers();
    const good = (await offers).get(name);
    if (!good) return `res/${name}: nothing in content/ makes it`;
    // A player need not wait until old pictures show new portraits. Complete builds do.
    if (!isUrgent) await this.renewPhotos(name, good);
    if (isMade(name, good)) return undefined;

    let making = this.making.get(name);
    if (!making) {
      making = this.make(name, good, isUrgent);
      this.making.set(name, making);
      void making.then(() => this.making.delete(name));
    }
    const fault = await making;
    // What was made of an old source must be made again.
    return this.goods === offers ? fault : this.want(name, isUrgent);
  }

  /** Everything that a module of the content offers, when it has been made. */
  async allOf(module: string): Promise<string[]> {
    const goods = [...(await this.offers())].filter(([, good]) => good.module === module);
    const names = goods.map(([name]) => name);
    const faults = await Promise.all(names.map((name) => this.want(name)));
    return names.filter((_, i) => !faults[i]);
  }

  /** Makes all that is missing or out of date. */
  async wantAll(onMade?: () => void): Promise<string[]> {
    const names = [...(await this.offers()).keys()];
    const faults = await Promise.all(
      names.map(async (name) => {
        const fault = await this.want(name, false);
        onMade?.();
        return fault;
      }),
    );
    return [...this.faults, ...faults.filter((fault) => fault !== undefined)];
  }

  /** All files that have been made. */
  async files(): Promise<string[]> {
    const goods = await this.offers();
    return globSync('res/**/*').filter((file) => goods.has(nameOf(file)));
  }

  /** Takes away what nothing makes any more. Files that are made elsewhere are to `keep`. */
  async tidy(keep: string[] = []) {
    const known = new Set([...(await this.files()), ...keep]);
    for (const file of globSync('res/**/*')) if (!known.has(file)) rmSync(file);
  }

  close() {
    this.workers.close();
  }

  private async make(name: string, good: Good, isUrgent: boolean) {
    const { kind, module } = good;
    const { after = [] } = SOURCES[kind];
    await Promise.all(globSync(after).map((other) => this.allOf(other)));
    const answer = await this.workers.ask({ kind, module, name }, isUrgent);
    const { endings = null, photos: files = [], fault } = answer;
    const page = Book.open(module);
    if (page?.stamp === good.stamp) {
      page.goods[name] = endings;
      if (files.length) page.photos = { ...page.photos, [name]: { files, stamp: stamp(files) } };
      Book.write(module, page);
    }
    return fault;
  }

  private async renewPhotos(name: string, { module }: Good) {
    const { files = [] } = Book.open(module)?.photos?.[name] ?? {};
    await Promise.all(files.map((file) => this.want(nameOf(file), false)));
  }

  private async readSources() {
    const goods = new Map<string, Good>();
    // Those who are still reading an older state report elsewhere.
    const faults: string[] = (this.faults = []);
    const sources = Object.entries(SOURCES).flatMap(([kind, { modules, reads = [], state }]) => {
      const others = [`tools/content/kinds/${kind}.ts`, ...globSync(reads)];
      const now = state?.();
      return globSync(modules).map((module): Good => {
        return { kind, module, stamp: stamp([module, ...others], now) };
      });
    });
    await Promise.all(
      sources.map(async (good) => {
        const { module } = good;
        for (const name of Object.keys((await this.readPage(good, faults)).goods)) {
          const other = goods.get(name);
          if (other) faults.push(`${module} makes res/${name}, and so does ${other.module}`);
          goods.set(name, good);
        }
      }),
    );
    return goods;
  }

  private async readPage({ kind, module, stamp }: Good, faults: string[]): Promise<Page> {
    const known = Book.open(module);
    if (known?.stamp === stamp) return known;

    const { names = [], fault } = await this.workers.ask({ kind, module }, true);
    if (fault) faults.push(fault);
    const page = { stamp, goods: Object.fromEntries(names.map((name) => [name, null])) };
    // A faulty module is asked again each time, so that its author hears when it is mended.
    if (!fault) Book.write(module, page);
    return page;
  }
}

const nameOf = (file: string) => file.replace(/^res\/|\.\w+$/g, '');

/** Another server may have made it meanwhile, so one looks it up each time. */
function isMade(name: string, good: Good) {
  const page = Book.open(good.module);
  const endings = page?.stamp === good.stamp && page.goods[name];
  if (!endings || !endings.every((ending) => existsSync(`res/${name}.${ending}`))) return false;
  const photos = page.photos?.[name];
  return !photos || photos.stamp === stamp(photos.files);
}
