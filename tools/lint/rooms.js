import { dirname, resolve, sep } from 'node:path';

/** The rooms of `src/`. Each knows only those before it; files in `src/` itself know all of them. */
const ROOMS = [
  'engine',
  'sdk',
  'uikit',
  'core',
  'render',
  'economy',
  'host',
  'ui',
  'offers',
  'people',
  'features',
  'devtools',
];
/** The publisher's SDK, which the game reaches only by JSON commands. */
const SDK = 'sdk';

const src = resolve(import.meta.dirname, '../../src') + sep;

/** The folders below `src/`, and the file's name: `['features', 'garden', 'Soil.ts']`. */
const placeOf = (file) => (file.startsWith(src) ? file.slice(src.length).split(sep) : []);

function complain(from, to) {
  const [room, feature] = from;
  const [other, otherFeature] = to;
  const isOnTop = to.length === 1;
  if (from.length < 2 || !other) return undefined;
  if (!ROOMS.includes(room)) return `${room}/ is not in the list of rooms in tools/lint/rooms.js`;
  if (isOnTop) return `${other} begins the game, and no room knows it`;
  if (room === other) {
    if (room !== 'features' || feature === otherFeature) return undefined;
    return `${feature} and ${otherFeature} know nothing of each other. What they share belongs in a room above`;
  }
  if (other === SDK) return 'The game and sdk/ talk only by JSON commands';
  if (ROOMS.indexOf(other) < ROOMS.indexOf(room)) return undefined;
  return `${room}/ knows nothing of ${other}/, which builds upon it`;
}

/** Who may import whom. Tests may look into every room. */
const order = {
  create(context) {
    const { filename } = context;
    const from = placeOf(filename);
    if (!from.length || filename.endsWith('.test.ts')) return {};
    const check = ({ source }) => {
      if (!source?.value.startsWith?.('.')) return;
      const to = placeOf(resolve(dirname(filename), source.value));
      const isScreen = from.at(-1) === 'feature.ts' && /^(Panel|View|Custom)/.test(to.at(-1) ?? '');
      const message =
        complain(from, to) ??
        (isScreen && to[0] === 'features'
          ? 'feature.ts is read before the player sees anything, so it calls screens by their names'
          : undefined);
      if (message) context.report({ node: source, message: `${message}. See src/README.md.` });
    };
    return {
      ImportDeclaration: check,
      ImportExpression: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
    };
  },
};

export default { meta: { name: 'rooms' }, rules: { order } };
