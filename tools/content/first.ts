import { readFileSync } from 'node:fs';
import type { PartRow } from '../../src/core/tables/wardrobe.ts';
import type { RoleRow } from '../../src/core/tables/garden.ts';

/** What a new player sees first. Its pictures and letters lie in small files of their own. */
export const FIRST_SCREENS = ['ui://main/PanelRoleSelect', 'ui://main/ViewRoleSelectCard'];

/** The game opens as soon as these are there, with their sheets, and asks for them in this order. */
export const FIRST_FILES = [
  'res/uipkg/loading.json',
  'res/cfg/allCfgDb.txt',
  'res/cfg/dynamicBone.json',
  'res/cfg/3dConfig.txt',
  'res/uipkg/base.json',
  'res/uipkg/main.json',
  'res/models/fairy_shenti.glb',
  ...theirFiles(),
  'res/sounds/sounds.json',
];

/** The sheets of the loading screen, and those of the first screens. */
export const FIRST_SHEETS = /^res\/sheets\/(loading-|first)/;

/** The girls among whom a new player chooses, from the last one on, for so they are dealt. */
function theirFiles() {
  const parts = new Map(read<PartRow>('part_db').map((part) => [part.id, part]));
  const girls = read<RoleRow>('role_db').filter(({ bPrimary }) => bPrimary);
  return girls
    .reverse()
    .flatMap(({ partIds, idleAnim, helloAnim }) => [
      ...partIds.flatMap((id) => parts.get(id)?.modelId ?? []).map((id) => `res/models/${id}.glb`),
      ...[idleAnim, helloAnim].map((id) => `res/clips/${id}.glb`),
    ]);
}

function read<Row>(table: string): Row[] {
  return JSON.parse(readFileSync(`content/tables/${table}.json`, 'utf8'));
}
