import { DebugBase } from './DebugBase.ts';

/** An empty place for whatever one wants to try. */
export class DebugTest extends DebugBase {
  static override readonly sourceName = 'ui://debug/DebugTest';
  override readonly PANEL_NAME = '测试测试';
}
