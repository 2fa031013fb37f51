import { service } from '../core/Services.ts';

declare module '../core/Services.ts' {
  interface Services {
    GameRemoteRouter: SaveServer;
  }
}

/** The link to the computer on which a developer works. */
interface SaveServer {
  instance?: { sendMsgToServer(message: object): void };
}

/** Writes contents into files, by their paths. False if nobody is there to do it. */
export function keepInFile(files: Record<string, unknown>): boolean {
  const server = service('GameRemoteRouter')?.instance;
  for (const [filePath, data] of Object.entries(files)) {
    server?.sendMsgToServer({ route: 'keepInFile', data: { filePath, data } });
  }
  return server !== undefined;
}
