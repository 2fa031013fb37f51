import { service } from '../core/Services.ts';
import { editorParams } from './editorParams.ts';

declare module '../core/Services.ts' {
  interface Services {
    EditorTools: typeof EditorTools;
    GameRemoteRouter: SaveServer;
  }
}

/** The link to the computer on which a developer works. */
interface SaveServer {
  instance?: { sendMsgToServer(message: object): void };
}

/** What materials and bones ask of the editors. Players never load it: see `allFeatures.ts`. */
export class EditorTools {
  static readonly editorParams = editorParams;

  /** Writes contents into files, by their paths. False if nobody is there to do it. */
  static keepInFile(files: Record<string, unknown>): boolean {
    const server = service('GameRemoteRouter')?.instance;
    for (const [filePath, data] of Object.entries(files)) {
      server?.sendMsgToServer({ route: 'keepInFile', data: { filePath, data } });
    }
    return server !== undefined;
  }
}
