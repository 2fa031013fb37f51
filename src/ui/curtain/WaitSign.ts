import type { PanelBase } from '../PanelBase.ts';

/** A flower turns while the player has to wait, until all who asked for it have hidden it again. */
export class WaitSign {
  private readonly askers = new Set<string>();
  private panel?: PanelBase;

  constructor(private readonly open: () => PanelBase | undefined) {}

  show(asker: string) {
    this.askers.add(asker);
    // The next screen may have closed the sign together with the last one.
    if (!this.panel || this.panel.isClosing || this.panel.destroyed) this.panel = this.open();
  }

  hide(asker: string) {
    this.askers.delete(asker);
    if (this.askers.size) return;
    this.panel?.close();
    this.panel = undefined;
  }
}
