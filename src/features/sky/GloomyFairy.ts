import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { Mathf } from '../../core/Mathf.ts';
import { Tweens } from '../../core/Tweens.ts';
import { Vector3, type Object3D, type PointData } from '../../engine/nodes.ts';
import type { Sky } from '../../people/place/Sky.ts';
import { mgrMaterial } from '../../render/materials/mgrMaterial.ts';
import { Model } from '../../render/Model.ts';
import { effects } from '../../ui/scene/effects.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import type { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Story } from '../../ui/Story.ts';

const ENTRANCE = 'spirit_heihua01_spirit_heihua01';
const SULKING = 'spirit_heihua02_spirit_heihua02';
const WONDERING = 'spirit_body01_spirit_body01';
const HIT = 'spirit_shouji01_spirit_shouji03';
const THANKS = 'spirit_xiexie01_spirit_xiexie01';
const HAPPY = 'spirit_idle_idle01';

/** How much larger the fairy is than others: in her own size she would be a dot behind the drawing. */
const SIZE = 1.8;
/** Where she comes from, and where she stays. */
const FROM = new Vector3(0, 6, -2);
const HOME = { y: 9, z: 0 };
/** Metres from her feet to her heart, in her own size. */
const HEART = 0.28;
/** The place of lights that must not cover her. */
const BEHIND = { y: HEART, z: -0.5 };
/** The most that a clip may take, in seconds, whatever has become of its file. */
const LONGEST = 8;

/** A fairy on whom dusk lies. She sulks high in the sky until the player has cheered her up. */
export class GloomyFairy {
  static readonly clips = [ENTRANCE, SULKING];
  private readonly model: Model;
  private readonly modelId: string;
  private aura?: Object3D;

  static modelsFor(fairyId: number) {
    return [db.get_fairy_tale_db(fairyId)?.modelId ?? ''];
  }

  constructor(
    screen: PanelBase3D,
    private readonly sky: Sky,
    private readonly story: Story,
    fairyId: number,
  ) {
    this.modelId = db.get_fairy_tale_db(fairyId)?.modelId ?? '';
    const model = (this.model = Global.poolManager.get(Model, this.modelId));
    screen.linkModelAtBack(model);
    model.position.copy(FROM);
    model.scale.setScalar(SIZE);
    model.safeCall(() => mgrMaterial.setCartonShader(model.resNode, this.gloom));
    mgrSound.play('fairyHuff');
  }

  /** She rises out of the dusk. */
  async arrive() {
    Tweens.tween(this.model.position).delay(0.5).to(1, HOME, Tweens.OPTION.SINE_OUT).start();
    this.aura = effects.play('eff_ui_jinghua_du', this.model, { ...BEHIND, size: 0.3 });
    await this.act(ENTRANCE);
    this.sulk();
  }

  /** She has noticed the player, and wonders what is going on. */
  async wonder() {
    await this.act(WONDERING);
    this.sulk();
  }

  /** Where on the stage her heart is. */
  get heart(): PointData {
    const { x, y, z } = this.model.position;
    return this.sky.place.stagePoint(new Vector3(x, y + HEART * SIZE, z));
  }

  /** A drawing has met her. */
  async takeHit() {
    mgrSound.play('magicLands');
    mgrSound.play(Mathf.random(0, 1) ? 'fairyOuch' : 'fairySigh');
    effects.play('eff_ui_jinghua_hit', this.model, { ...BEHIND, size: 0.45, seconds: 3 });
    await this.act(HIT, 0.05);
    this.sulk();
  }

  /** The dusk leaves her, and she thanks the player. */
  async brighten() {
    const { model, modelId, gloom } = this;
    if (this.aura) effects.end(this.aura);
    effects.play('eff_ui_jinghua_glow2', model, { ...BEHIND, size: 0.35 });
    const light = { part: 0 };
    const show = () => mgrMaterial.lerpCartonMaterial(model.resNode, gloom, modelId, light.part);
    Tweens.tween(light).to(0.5, { part: 1 }, { onUpdate: show }).start();
    await this.act(THANKS);
    model.playAnim(HAPPY);
    mgrSound.play('fairyGiggle');
  }

  private get gloom() {
    return `${this.modelId}_purify`;
  }

  private sulk() {
    this.model.playAnim(SULKING);
  }

  private act(animId: string, fade = 0.1) {
    return this.story.until(LONGEST, (done) => this.model.act(animId, fade, done));
  }
}
