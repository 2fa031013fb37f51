import { readFileSync } from 'node:fs';
import type { touch } from '../../content/sounds/effects/touch.ts';
import { sounds } from '../../content/sounds/index.ts';
import type { PartRow, SuitRow } from '../../src/core/tables/wardrobe.ts';
import type { RoleRow } from '../../src/core/tables/garden.ts';
import type { GuideRow } from '../../src/core/tables/screens.ts';
import { GALA } from '../../src/features/lake/gala.ts';

const parts = new Map(read<PartRow>('part_db').map((part) => [part.id, part]));
const suits = new Map(read<SuitRow>('suit_db').map((suit) => [suit.id, suit]));
/** The heroines among whom a new player chooses, in the order of their cards. */
const girls = read<RoleRow>('role_db')
  .filter(({ bPrimary }) => bPrimary)
  .reverse();

/** What a new player sees first. Its pictures and letters lie in small files of their own. */
export const FIRST_SCREENS = [
  'ui://main/PanelRoleSelect',
  'ui://main/ViewRoleSelectCard',
  'ui://base/PanelGuide',
];
/** The first lesson, in which the fairy speaks. */
const [lesson] = read<GuideRow>('guide_db');
/** Files with messages for a lost connection: then no more letters can be loaded. */
const SPEAKERS = ['index.html', 'src/Main.ts', 'src/patiently.ts'];
const { s_sdk_licence_info: licence } = JSON.parse(
  readFileSync('content/channel/sdk.json', 'utf8'),
);
/** What code, not a layout, writes on the first screens and the loading screen. */
export const FIRST_WORDS = [
  ...girls.map(({ name }) => name),
  lesson.tipContent,
  licence,
  ...SPEAKERS.map((file) => readFileSync(file, 'utf8')),
].join('');
/** Pictures that code shows on the first screens. */
export const FIRST_PICTURES = girls.flatMap(({ roleSelectIcon, roleSelectSky }) => [
  roleSelectIcon,
  roleSelectSky,
]);

/** What they wear in their portraits: the finest of their suits in place of their own. */
function wornBy({ partIds, suitId }: RoleRow) {
  const isGala = (id: number) => GALA.includes(parts.get(id)?.type ?? 0);
  return [
    ...partIds.filter((id) => !isGala(id)),
    ...(suits.get(suitId)?.partIds.filter(isGala) ?? []),
  ];
}

/** The game opens as soon as these are there, with their sheets, and asks for them in this order. */
export const FIRST_FILES = [
  'res/uipkg/loading.json',
  'res/cfg/allCfgDb.txt',
  'res/uipkg/base.json',
  'res/uipkg/main.json',
  'res/cfg/dynamicBone.json',
  'res/cfg/3dConfig.txt',
  'res/cfg/shaderCompile.json',
  'res/cfg/coloring_pos.json',
  'res/cfg/2dpart.json',
  'res/cfg/mergeEngineConfig.json',
  'res/sounds/sounds.json',
  'res/models/fairy_shenti.glb',
  ...girls.flatMap((girl) => [
    ...wornBy(girl)
      .flatMap((id) => parts.get(id)?.modelId ?? [])
      .map((id) => `res/models/${id}.glb`),
    ...[girl.idleAnim, girl.helloAnim].map((id) => `res/clips/${id}.glb`),
  ]),
];

const TOUCHES: (keyof typeof touch)[] = ['tap', 'open', 'close', 'whoosh'];
/** What one hears until the choice is made: buttons, and the girls. Pages fetch it when it is wanted. */
export const FIRST_SOUNDS = [
  ...TOUCHES,
  ...girls.map(({ inSoundId }) => sounds[inSoundId].file.replace('.mp3', '')),
].map((name) => `res/sounds/${name}.mp3`);

/** The sheets of the loading screen, and those of the first screens. */
export const FIRST_SHEETS = /^res\/sheets\/(loading-|first)/;

function read<Row>(table: string): Row[] {
  return JSON.parse(readFileSync(`content/tables/${table}.json`, 'utf8'));
}
