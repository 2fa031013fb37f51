import { lettersInUse } from './letters.ts';

interface Source {
  /** Modules that say what can be made; `*` and `**` stand for any names and folders. */
  modules: string;
  /** What is read beside all that these import. */
  reads?: string[];
  /** Or what it depends on in place of whole files. */
  state?: () => string;
  /** Modules whose goods it shows, so that they must be there before. */
  after?: string;
}

const PORTRAITS = 'content/portraits/!(sitter).ts';

/** Whatever takes time to make. How it is made stands in `kinds/`, in the file with the same name. */
export const SOURCES: Record<string, Source> = {
  dolls: { modules: 'content/models/doll/recipes/**/*.ts' },
  flatDoll: {
    modules: 'tools/content/portraits/layers.ts',
    reads: ['content/tables/part_2d_db.json', 'content/models/doll/recipes/**/*.ts'],
  },
  sets: {
    modules: 'tools/content/portraits/sets.ts',
    reads: ['content/tables/part_db.json', 'content/models/doll/recipes/**/*.ts'],
  },
  places: { modules: 'content/models/places/*.ts' },
  plants: { modules: 'content/models/plants/index.ts' },
  things: { modules: 'content/models/props/things/index.ts' },
  clips: { modules: 'content/clips/index.ts' },
  timelines: { modules: 'content/timelines/index.ts' },
  effects: { modules: 'content/effects/index.ts' },
  figures: { modules: 'content/figures/index.ts' },
  music: { modules: 'content/sounds/music/!(index).ts' },
  sounds: { modules: 'content/sounds/effects/!(index|effect).ts' },
  soundTable: { modules: 'content/sounds/index.ts' },
  portraits: { modules: PORTRAITS },
  sheets: { modules: 'content/ui/*/pictures.ts', after: PORTRAITS },
  art: { modules: 'content/art/index.ts', after: PORTRAITS },
  fonts: { modules: 'tools/content/letters.ts', state: lettersInUse },
  tables: {
    modules: 'tools/tables/pack.ts',
    reads: ['content/tables/*.json', 'content/facts.json'],
  },
};
