import { Tweens } from '../../core/Tweens.ts';
import { Spine } from '../../render/Spine.ts';
import type { Fields } from '../../ui/withNodes.ts';
import { Picture } from '../../uikit/Picture.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { lakeColour } from './lakeColours.ts';
import { LakeLayer } from './LakeLayer.ts';
import { LakeStatue } from './LakeStatue.ts';

/** What a screen binds for it. */
export const LAKE = { CC_imageWaterNormal: Picture, CC_comLakeCenter: UiNode };

/** Pixels by which each layer of water lies above the last one. */
const RAISED = [8, 15, 21, 26, 30];

/** The lake below its waterfall: layers of coloured water, and the statue that rises out of them. */
export class Lake {
  /** Seconds in which a colour spreads. */
  static readonly seconds = 2;
  static readonly layers = RAISED.length;
  readonly statue = new LakeStatue();
  private readonly water: LakeLayer[];

  constructor({ resNode, imageWaterNormal: clear, comLakeCenter }: Fields<typeof LAKE> & Screen) {
    this.water = RAISED.map((raised) => {
      const layer = clear.addChild(new LakeLayer());
      layer.centerAt(clear.width / 2, clear.height / 2 - raised);
      return layer;
    });
    const place = resNode.getChildIndex(comLakeCenter);
    resNode.addChildAt(this.statue, place);
    this.statue.centerAt(comLakeCenter.x, comLakeCenter.y - 40);
    const waterfall = Spine.create('cj_pubu');
    if (!waterfall) return;
    waterfall.position.set(resNode.width / 2, resNode.height / 2);
    waterfall.playAnimation('idle');
    // Behind the statue.
    resNode.addChildAt(waterfall, place);
  }

  /** The first colour goes as far as the shore, and each later one leaves a ring of the last. */
  pour(colourId: number, place: number) {
    const layer = this.water[place - 1];
    layer.water = lakeColour(colourId).water;
    const spread = (Lake.layers + 1 - place) / 20;
    Tweens.tween<LakeLayer>(layer).to(Lake.seconds, { spread }, Tweens.OPTION.SINE_OUT).start();
  }
}

interface Screen {
  readonly resNode: UiNode;
}
