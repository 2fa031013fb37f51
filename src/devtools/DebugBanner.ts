import { Global } from '../core/Global.ts';
import { Director } from '../ui/Director.ts';
import { LAYERS } from '../ui/Layer.ts';
import { Label } from '../uikit/Label.ts';
import { Shape } from '../uikit/Shape.ts';

declare module '../core/Services.ts' {
  interface Services {
    DebugBanner: typeof DebugBanner;
  }
}

const HEIGHT = 200;

/** The place of a banner in test builds, which have none. A tap puts it away until the next one. */
export class DebugBanner extends Shape {
  private static banner?: DebugBanner;

  static show() {
    this.banner ??= Director.getLayer(LAYERS.loading).addChild(new DebugBanner());
    this.banner.visible = true;
  }

  private constructor() {
    super();
    this.resize(Global.canvasWidth, HEIGHT);
    // Half the height above the lower edge, so that the banner ends exactly there.
    this.centerAt(Global.centerX, Global.canvasHeight - HEIGHT / 2);
    const words = this.addChild(Object.assign(new Label(), { size: 40, text: '假banner' }));
    words.centerAt(Global.canvasWidth / 2, HEIGHT / 2);
    this.onClick(this, this.hide);
    // The game can close it by the same event, without knowing this class.
    Global.registerListeners(this, { ADV_CLOSE_NATIVE_BANNER: this.hide });
  }

  private hide() {
    this.visible = false;
  }
}
