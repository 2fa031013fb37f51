import type { EffectName } from '../../../content/effects/index.ts';
import { db } from '../../core/db.ts';
import { ANIMATION_DB_ID } from '../../core/ids/ANIMATION_DB_ID.ts';
import { MODEL_DB_ID } from '../../core/ids/MODEL_DB_ID.ts';
import { Global } from '../../core/Global.ts';
import { Tweens } from '../../core/Tweens.ts';
import { Vector3 } from '../../engine/nodes.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { Sound } from '../../engine/Sound.ts';
import { mgrMaterial } from '../../render/materials/mgrMaterial.ts';
import { Model } from '../../render/Model.ts';
import { effects } from '../../ui/scene/effects.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import type { Panels } from '../../ui/Panels.ts';
import { Story } from '../../ui/Story.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { CameraRig } from '../../people/place/CameraRig.ts';
import { mgrStage } from '../../people/story/mgrStage.ts';
import { Radiance } from '../../people/place/Radiance.ts';
import { RoleAvatar } from '../../people/heroine/RoleAvatar.ts';
import { natalFairyId } from '../../people/natalPair.ts';
import { StagePanel } from './StagePanel.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelStageBiansheng: { bNormal?: boolean };
  }
}

interface Plan {
  /** What films it. */
  rig: string;
  effect: EffectName;
  dance: string;
  fade: number;
  /** The second in which the new clothes come out of the light. */
  change: number;
  extraScore: number;
}

const NORMAL: Plan = {
  rig: MODEL_DB_ID.sxj_ptjs,
  effect: 'e_jiesuan_ptbs',
  dance: ANIMATION_DB_ID.ptjs_ptjs,
  fade: 0.05,
  change: 3.4,
  extraScore: 0,
};
const LUXURY: Plan = {
  rig: MODEL_DB_ID.sxj_gjjs,
  effect: 'e_jiesuan_gjbs',
  dance: ANIMATION_DB_ID.gjjs_gjjs,
  fade: 0,
  change: 2.5,
  extraScore: 10,
};
const FAIRY_DANCE = ANIMATION_DB_ID.spirit_gjjs_spirit_gjjs;
const WAND = 'Bip001 R Hand';

const PLACE = MODEL_DB_ID.map05;
/** Where the camera stands if its rig is missing, and where the fairy flies. */
const SEAT = new Vector3(0, 0.95, 3);
const BESIDE_HER = new Vector3(0.43, 0.85, 0);

const HOME_MUSIC = 'home';
const SHOW_MUSIC = 'show';
/** Seconds in which the score counts up. */
const COUNT = 3;
/** Seconds for which the sound of the change rises before it. */
const RISE = 1.2;
/** Seconds after which the show goes on with a heroine who is not quite ready. */
const PATIENCE = 6;

/** For a letter's reader the heroine's clothes turn into light, and out of it come the new ones. */
export class PanelStageBiansheng extends withNodes(StagePanel, { CC_labelScore: Label }) {
  static override readonly sourceName = 'ui://change_cloth/PanelStageBiansheng';
  override readonly PANEL_NAME = '变身过场';
  declare context: Panels['PanelStageBiansheng'];
  private heroine!: RoleAvatar;
  private readonly story = new Story(this);
  private rig?: Model;

  override getPreLoadModels() {
    return [...super.getPreLoadModels(), PLACE, this.plan.rig];
  }

  override getPreloadAnimations() {
    return this.context.bNormal ? [NORMAL.dance] : [LUXURY.dance, FAIRY_DANCE];
  }

  override buildUi() {
    super.buildUi();
    this.labelScore.text = '';
    this.createScene();
  }

  override dispose() {
    mgrSound.play(HOME_MUSIC);
    super.dispose();
  }

  /** Whatever may be missing, the letter will be delivered. */
  protected override async begin() {
    const { story, heroine, context, plan } = this;
    await story.tell(async () => {
      await story.until(PATIENCE, (done) => heroine.registerAllLoadEndCallback(done));
      if (context.bNormal) await this.showNormalBianshen();
      else await this.showLuxuryBianshen();
    });
    this.goOn('PanelStageSettlement', { extraScore: plan.extraScore });
  }

  private get plan() {
    return this.context.bNormal ? NORMAL : LUXURY;
  }

  private createScene() {
    const { camera, cameraFollow } = this;
    this.heroine = new RoleAvatar();
    this.heroine.clothes.keepsThings = true;
    this.heroine.setShowAfterLoadedMain();
    this.linkModelAtBack(this.heroine);
    this.linkPlace(PLACE, this.heroine);
    cameraFollow.enabled = false;
    camera.position.copy(SEAT);
    this.rig = Global.poolManager.get(Model, this.plan.rig);
    this.linkModelAtBack(this.rig);
    Scripts.add(camera, new CameraRig(this.rig));
  }

  private showNormalBianshen() {
    this.countUp()
      .to(0.3, { scale: 1.2 }, Tweens.OPTION.SINE_OUT)
      .to(0.3, { scale: 1 }, Tweens.OPTION.SINE_IN)
      .start();
    return this.perform();
  }

  private showLuxuryBianshen() {
    mgrSound.play(SHOW_MUSIC);
    this.inviteFairy();
    this.countUp().start();
    return this.perform();
  }

  private countUp() {
    return Tweens.tween(this.labelScore).sequence(Tweens.numberTo(COUNT, 0, this.score));
  }

  private get score() {
    const worn = mgrStage.calcScore(mgrStage.getCurrentStageId(), mgrStage.getSummitCloths());
    return worn + this.plan.extraScore;
  }

  /** Camera, lights and heroine begin in one moment, and it lasts as long as her dance. */
  private async perform() {
    const { story, heroine, plan, rig } = this;
    rig?.playAnim('', 0);
    effects.play(plan.effect, this.scene3DBack.scene);
    const seconds = await story.until<number>(PATIENCE, (onStart) =>
      heroine.playAnimation(plan.dance, { fade: plan.fade, onStart, backToIdle: false }),
    );
    this.scheduleOnce(plan.change - RISE, () => void Sound.play('transform'));
    Radiance.dissolve(heroine, plan.change, () =>
      heroine.fillByPartIds(mgrStage.getSummitCloths()),
    );
    await story.wait(Math.max(seconds ?? 0, plan.change + 1));
  }

  private inviteFairy() {
    const modelId = db.get_fairy_tale_db(natalFairyId())?.modelId;
    if (!modelId) return;
    const fairy = Global.poolManager.get(Model, modelId);
    this.linkModelAtBack(fairy);
    fairy.position.copy(BESIDE_HER);
    fairy.playAnim(FAIRY_DANCE, 0);
    fairy.safeCall(() => {
      mgrMaterial.setCartonShader(fairy.resNode, modelId);
      const hand = fairy.getObjectByName(WAND);
      if (hand) effects.play('e_jiesuan_gjbs_spirit', hand);
    });
  }
}
