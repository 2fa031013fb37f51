import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import type * as made from './made.ts';

/**
 * What tables and settings must know of the models, clips, figures and sounds that have been made. It is
 * kept in the content, or the first start would have to make all models before it could show one. Each
 * run of `npm run content` brings it up to date.
 */
export interface Facts {
  models: Record<string, ModelFacts>;
  movements: Record<string, made.Movement>;
  effects: string[];
  /** The clips of each figure. */
  figures: Record<string, string[]>;
  /** By sound id. */
  sounds: Record<string, { file: string; loop?: number[] }>;
}

export interface ModelFacts {
  clips?: string[];
  /** It is moved by the bones of a body. */
  isWorn?: boolean;
  /** By the way to the node: what one sees there, slot by slot. */
  surfaces?: Record<string, SurfaceFacts[]>;
  /** By the way to the first bone of each strand that swings. */
  strands?: Record<string, Spring>;
}

export interface SurfaceFacts {
  name: string;
  /** What it is like, if its name does not say so. */
  look?: string;
  mode?: 'MASK' | 'BLEND';
  isDouble?: boolean;
  /** The mean colour of its picture. Each part is from 0 to 255. */
  mean?: number[];
}

/** What the author of a part says of a bone that swings. */
export interface Spring {
  stiffness: number;
  radius?: number;
}

const FILE = 'content/facts.json';

export const readFacts = (): Facts => JSON.parse(readFileSync(FILE, 'utf8'));

/** Looks at all that stands in `res/`. True if something is new. */
export async function noteFacts(): Promise<boolean> {
  const { models, movements, effects, figures, sounds } = await import('./made.ts');
  const own = Object.entries(models).filter(([id, { file }]) => id === file);
  const facts: Facts = {
    models: Object.fromEntries(own.map(([id, model]) => [id, factsOf(model)])),
    movements,
    effects,
    figures: Object.fromEntries(Object.entries(figures).map(([id, { clips }]) => [id, clips])),
    sounds,
  };
  const text = linesOf(facts);
  if (existsSync(FILE) && readFileSync(FILE, 'utf8') === text) return false;
  writeFileSync(FILE, text);
  return true;
}

function factsOf({ clips, nodes }: made.Model): ModelFacts {
  const wayOf = ({ path }: (typeof nodes)[number]) => path.join('/');
  const seen = nodes.filter(({ surfaces }) => surfaces.length);
  const swinging = nodes.filter(({ extras }) => extras.spring);
  const bones = new Set(swinging.map(wayOf));
  const strands = swinging.filter(({ path }) => !bones.has(path.slice(0, -1).join('/')));
  return {
    clips: clips.length ? clips : undefined,
    isWorn: nodes.some(({ path }) => path.includes('Bip001')) || undefined,
    surfaces: Object.fromEntries(seen.map((node) => [wayOf(node), node.surfaces.map(lookOf)])),
    strands: strands.length
      ? Object.fromEntries(strands.map((bone) => [wayOf(bone), springOf(bone.extras)]))
      : undefined,
  };
}

function springOf({ spring }: made.Extras): Spring {
  const { stiffness, radius } = spring as Spring;
  return { stiffness, radius };
}

function lookOf({ name, alphaMode, doubleSided, extras, mean }: made.Surface): SurfaceFacts {
  return {
    name,
    look: extras?.surface,
    mode: alphaMode === 'OPAQUE' ? undefined : alphaMode,
    isDouble: doubleSided || undefined,
    mean,
  };
}

/** A line for each thing, in the order of the names, so that two new ones seldom meet in one place. */
function linesOf(facts: Facts) {
  const parts = Object.entries(facts).map(([kind, things]) => {
    const entries = Object.entries(things as object);
    const isList = Array.isArray(things);
    const lines = isList
      ? things.toSorted().map((thing) => JSON.stringify(thing))
      : entries
          .sort(([a], [b]) => (a < b ? -1 : 1))
          .map(([name, thing]) => `${JSON.stringify(name)}: ${JSON.stringify(thing)}`);
    const [open, close] = isList ? '[]' : '{}';
    return `"${kind}": ${open}\n${lines.join(',\n')}\n${close}`;
  });
  return `{\n${parts.join(',\n')}\n}\n`;
}
