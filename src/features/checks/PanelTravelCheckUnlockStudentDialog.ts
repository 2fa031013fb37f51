import { TRAVEL } from './checkGames.ts';
import { UnlockStudent } from './UnlockStudent.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelTravelCheckUnlockStudentDialog: UnlockStudent['context'];
  }
}

/** The last child at the bus is locked. */
export class PanelTravelCheckUnlockStudentDialog extends UnlockStudent {
  static override readonly sourceName = 'ui://termBeginCheck/PanelTravelCheckUnlockStudentDialog';
  override readonly PANEL_NAME = '出游检查-解锁学生';
  override readonly game = TRAVEL;
}
