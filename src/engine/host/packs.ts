/** The host has these files from the start. They lie below this folder by their own path. */
export const FIRST = 'first/';
export const PACKS = ['models', 'clips', 'sheets', 'sounds', 'others'];

/** All others come in packs, each when something of it is first wanted. */
export function packOf(file: string) {
  const [, folder] = file.split('/');
  return PACKS.includes(folder) ? folder : 'others';
}

export const folderOf = (pack: string) => `packs/${pack}/`;
