import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { Tweens } from '../../core/Tweens.ts';
import { mgrMaterial } from '../../render/materials/mgrMaterial.ts';
import { Model } from '../../render/Model.ts';
import type { View } from '../../ui/scene/CameraFollow.ts';
import { effects } from '../../ui/scene/effects.ts';
import type { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { Story } from '../../ui/Story.ts';

const FLOWER = 'qisehua';
const OPEN = 'qisehua_open';
const BIRTH = 'spirit_chusheng_spirit_chusheng';
const LOOK = 'spirit_idle_idle02';
const THANKS = 'spirit_xiexie01_spirit_xiexie01';
const REST = 'spirit_idle_idle01';

/** Metres: below the screen, where the flower opens, its heart, and where the fairy hovers in the end. */
const BELOW = -1;
const MIDDLE = 0.5;
const HEART = 0.7;
const ABOVE = 1;
/** Metres from the fairy's feet up to her breast, and back to the light that shines behind her. */
const BREAST = 0.25;
const BEHIND = -0.5;
/** How one sees the flower, and then the fairy: metres before the camera, and in its middle. */
const FAR: View = { distance: 1.95, rotation: [-9, 0, 0], offset: [0, 1.2, 0] };
const NEAR: View = { distance: 1.45, offset: [0, 1, 0] };
/** The most that a clip may take, in seconds, whatever has become of its file. */
const LONGEST = 8;

/** A fairy comes out of the flower of seven colours. Nothing that is missing can stop her. */
export class FairyBirth {
  static readonly clips = [BIRTH, LOOK, THANKS, REST];
  private readonly flower = Global.poolManager.get(Model, FLOWER);
  private readonly fairy: Model;
  readonly story: Story;

  static modelsFor(fairyId: number) {
    return [FLOWER, db.get_fairy_tale_db(fairyId)?.modelId ?? ''];
  }

  /** In the panel's scene at the back, and it goes with the panel. */
  constructor(
    private readonly panel: PanelBase3D,
    fairyId: number,
  ) {
    this.story = new Story(panel);
    const { flower } = this;
    const modelId = db.get_fairy_tale_db(fairyId)?.modelId ?? '';
    const fairy = (this.fairy = Global.poolManager.get(Model, modelId));
    for (const model of [flower, fairy]) {
      panel.linkModelAtBack(model);
      model.position.y = BELOW;
      model.visible = false;
    }
    fairy.safeCall(() => mgrMaterial.setCartonShader(fairy.resNode, modelId));
    panel.cameraFollow.jumpTo(FAR);
  }

  /** The flower rises and opens, and the fairy stretches in it. */
  async open() {
    const { story, flower } = this;
    flower.visible = true;
    flower.playAnim('qisehua_close_idle', 0);
    Tweens.tween(flower.position).to(2, { y: MIDDLE }, Tweens.OPTION.SINE_OUT).start();
    await story.wait(2);
    await this.bloom(2);
    await story.wait(0.5);
    await this.act(BIRTH);
  }

  /** The flower opens, and the fairy grows in it for so many seconds. */
  async bloom(seconds: number) {
    const { panel, flower, fairy } = this;
    flower.visible = true;
    flower.position.y = MIDDLE;
    flower.playAnims(0, [OPEN, 'qisehua_idle'], true);
    effects.play('e_hua_open', panel.scene3DBack.scene, { y: MIDDLE });
    await this.story.wait(0.3);
    fairy.visible = true;
    fairy.position.y = HEART;
    fairy.scale.setScalar(0.5);
    Tweens.tween(fairy.scale).to(seconds, { x: 1, y: 1, z: 1 }).start();
  }

  /** The fairy leaves the flower, and thanks the player, who has grown it. */
  async rise() {
    const { flower, fairy } = this;
    fairy.playAnim(LOOK);
    Tweens.tween(flower.position).to(1, { y: BELOW }).start();
    Tweens.tween(fairy.position).to(1, { y: ABOVE }).start();
    await this.story.wait(1);
    this.panel.cameraFollow.glideTo(NEAR);
    effects.play('e_spirit_glow', fairy, { y: BREAST, z: BEHIND });
    await this.act(THANKS);
    fairy.playAnim(REST);
  }

  private act(animId: string) {
    return this.story.until(LONGEST, (done) => this.fairy.act(animId, 0.1, done));
  }
}
