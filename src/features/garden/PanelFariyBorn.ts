import { Director } from '../../ui/Director.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Panels } from '../../ui/Panels.ts';
import { FairyBirth } from './FairyBirth.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelFariyBorn: { fairyId: number };
  }
}

const PLACE = 'map05';
/** Seconds until the flower is open, and one more to look at it. */
const LOOK = 2.6;

/** Where fairies used to be born, before they came with the harvest. No screen leads there any more. */
export class PanelFariyBorn extends PanelBase3D {
  static override readonly sourceName = 'ui://garden/PanelFariyBorn';
  override readonly PANEL_NAME = '精灵出生(已废弃)';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  declare context: Panels['PanelFariyBorn'];

  override getPreLoadModels() {
    return [PLACE, ...FairyBirth.modelsFor(this.context.fairyId)];
  }

  override buildUi() {
    this.linkModelAtBack(PLACE);
    void this.play(new FairyBirth(this, this.context.fairyId));
  }

  private async play(birth: FairyBirth) {
    await birth.bloom(1);
    await birth.story.wait(LOOK);
    const { fairyId } = this.context;
    Director.openPanel('PanelFairyGotDialog', { fairyId, fOnClose: () => this.close() });
  }
}
