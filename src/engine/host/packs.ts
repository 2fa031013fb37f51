/** The host has these files from the start. They lie below this folder by their own path. */
export const FIRST = 'first/';
/** All others come in packs, each when something of it is first wanted. This file says where they are. */
export const PLAN = `${FIRST}packs.json`;

/** This pack has the code of most screens. To ask for a file of this name brings it. */
export const CODE = 'code';

/** The files of each pack, by its name. */
export type Plan = Record<string, string[]>;

export const folderOf = (pack: string) => `packs/${pack}/`;
