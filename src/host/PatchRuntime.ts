/** A patch, unpacked file by file. */
export interface PatchArchive {
  /** Names of files, such as `res/map01.glb`. Folders are left out. */
  readonly names: readonly string[];
  /** Nothing if the entry is damaged. */
  read(name: string): Uint8Array | undefined;
  close(): void;
}

/** What the updater needs of the app that plays the game natively. A browser has nothing of the kind. */
export interface PatchRuntime {
  readonly cachePath: string;
  /** A text of the installed package. */
  readAsset(name: string): string | undefined;
  makeFolder(path: string): boolean;
  exists(path: string): boolean;
  remove(path: string): void;
  /** Calls back once, with the status of the answer, or 0 if there was none. */
  download(url: string, path: string, done: (status: number) => void): void;
  openArchive(path: string): PatchArchive | undefined;
  /** The files that the game reads before those of its package, and the table that names them. */
  readonly cache: {
    hash(path: string): string;
    read(hash: string): Uint8Array | undefined;
    write(hash: string, content: Uint8Array): boolean;
    remove(hash: string): void;
    saveTable(table: string): boolean;
    reopen(): void;
  };
  stopSounds(): void;
  /** Starts the page anew, from the server. */
  reload(): void;
  clearCache?(): void;
}
