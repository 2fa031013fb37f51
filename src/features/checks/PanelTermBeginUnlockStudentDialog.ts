import { TERM } from './checkGames.ts';
import { UnlockStudent } from './UnlockStudent.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelTermBeginUnlockStudentDialog: UnlockStudent['context'];
  }
}

/** The last child at the school gate is locked. */
export class PanelTermBeginUnlockStudentDialog extends UnlockStudent {
  static override readonly sourceName = 'ui://termBeginCheck/PanelTermBeginUnlockStudentDialog';
  override readonly PANEL_NAME = '突击检查解锁学生';
  override readonly game = TERM;
}
