import { editorParams } from './editorParams.ts';
import { GameRemoteRouter } from './GameRemoteRouter.ts';
import { KeyboardDebugTool } from './KeyboardDebugTool.ts';

declare module '../core/Services.ts' {
  interface Services {
    EditorTools: typeof EditorTools;
  }
}

/** What materials and bones ask of the editors. Players never load it: see `allFeatures.ts`. */
export class EditorTools {
  static readonly editorParams = editorParams;
  static readonly router = GameRemoteRouter;
  /** @public */
  static readonly keys = KeyboardDebugTool;

  /** Writes contents into files, by their paths. False if there is no line to the developer's computer. */
  static keepInFile(files: Record<string, unknown>): boolean {
    const server = this.router.instance;
    for (const [filePath, data] of Object.entries(files)) {
      server?.sendMsgToServer({ route: 'keepInFile', data: { filePath, data } });
    }
    return server !== undefined;
  }
}
