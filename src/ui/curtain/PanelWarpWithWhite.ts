import { Stage } from '../../engine/Stage.ts';
import { Tween } from '../../engine/Tween.ts';
import { Shape } from '../../uikit/Shape.ts';
import { PanelWarp } from './PanelWarp.ts';
import { Patience } from './Patience.ts';

const SECONDS = 0.25;

/** Goes through white to the next screen, as one wakes up: out of the loading screen. */
export class PanelWarpWithWhite extends PanelWarp {
  static override readonly sourceName: string = 'ui://base/PanelWarpWithWhite';
  override readonly PANEL_NAME = '切屏白屏';
  private readonly white = new Shape();

  override buildUi() {
    const { white } = this;
    white.resize(Stage.width, Stage.height);
    white.centerAt(this.width / 2, this.height / 2);
    white.alpha = 0;
    white.addChild(new Patience()).position.set(white.width / 2, white.height / 2);
    this.addChild(white);
    super.buildUi();
  }

  override playLoading(complete: () => void) {
    void Tween.to(this.white, { alpha: 1 }, { seconds: SECONDS }).then(complete);
  }

  override playShowing() {
    void Tween.to(this.white, { alpha: 0 }, { seconds: SECONDS }).then(() => this.close());
  }
}
