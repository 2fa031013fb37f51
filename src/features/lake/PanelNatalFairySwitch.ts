import type { EffectName } from '../../../content/effects/index.ts';
import { mgrChannel } from '../../host/mgrChannel.ts';
import { offerRecording } from '../../offers/offerRecording.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { Tweens } from '../../core/Tweens.ts';
import { overshoot } from '../../engine/ease.ts';
import { MathUtils, Vector3, Vector4, type Object3D } from '../../engine/nodes.ts';
import { pick } from '../../engine/pick.ts';
import type { BagMaterial } from '../../render/materials/BagMaterial.ts';
import { mgrMaterial } from '../../render/materials/mgrMaterial.ts';
import type { Model } from '../../render/Model.ts';
import { Particle } from '../../render/Particle.ts';
import { playEffect } from '../../render/playEffect.ts';
import type { View } from '../../ui/scene/CameraFollow.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { leaveFor } from '../../ui/curtain/leaveFor.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Panels } from '../../ui/Panels.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { UiHelper, type TouchState } from '../../ui/UiHelper.ts';
import { Story } from '../../ui/Story.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { FairyCard } from './FairyCard.ts';
import { mgrFairy } from '../../people/fairy/mgrFairy.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelNatalFairySwitch: Contract;
  }
}

const PLACE = 'map05';
const PACK = 'kabao';
/** The hand that says where to tap. */
const HAND = 'eff_ui_xsyd';
const GLOWS = { waiting: 'eff_ui_kabao_idle', opening: 'eff_ui_kabao_open' };
const SOUNDS = { leave: 'fairyLeaves', glow: 'glow', open: 'packOpens', come: 'contract' } as const;
const GOODBYE = 'spirit_dengchang_spirit_genghuan';
const ENTRANCE = 'spirit_dengchang_spirit_dengchang';
const OPEN = 'kabao_open';

/** Metres above the stage where cards float, and where the pack comes from. */
const MIDDLE = 0.5;
const BELOW = -2;
/** Seconds that it takes to rise. */
const RISE = 1;
/** From where one sees cards, and a fairy, who is no taller than they are. */
const VIEWS = {
  cards: { distance: 1.35, fov: 60, rotation: [-8, 0, 0], offset: [0, 0.42, 0] },
  fairy: { distance: 0.95, offset: [0, 0.3, 0] },
} satisfies Record<string, View>;
const MARK = { width: 260, height: 380 };
const DUSK = { color: new Vector4(0.16, 0.08, 0.36, 1), depth: 0.62, seconds: 0.8 };
/** Effects that are made for the interface count in pixels. */
const SMALL = 0.2;

/** The most that each clip may take, in seconds, whatever has become of its file. */
const LONGEST = { goodbye: 4, open: 3, entrance: 10 };
/** Seconds after which a curtain should have opened, if there was one. */
const CURTAIN = 6;

interface Contract {
  oldFairyId?: number;
  newFairyId: number;
  backSceneName?: keyof Panels;
  bNotWarp?: boolean;
}

/**
 * A fairy becomes the player's companion. The old one turns into a card and leaves, and the new one comes
 * out of a pack that the player opens. Each step ends by itself, so that nothing that is missing can
 * stop the ceremony.
 */
export class PanelNatalFairySwitch extends PanelBase3D {
  static override readonly sourceName = 'ui://natal/PanelNatalFairySwitch';
  override readonly PANEL_NAME = '本命花精灵契约过场';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  declare context: Panels['PanelNatalFairySwitch'];
  private card!: FairyCard;
  private materials: BagMaterial[] = [];
  private hasBegun = false;
  private readonly story = new Story(this);
  private bVideoRecording = false;

  override getPreLoadModels() {
    const fairies = [this.oldModelId, this.newModelId].flatMap((id) => id ?? []);
    return [PLACE, FairyCard.modelId, PACK, ...Object.values(GLOWS), ...fairies];
  }

  override getPreloadAnimations() {
    return [GOODBYE, ENTRANCE, OPEN];
  }

  override buildUi() {
    const { context } = this;
    mgrFairy.unlockFairyById(context.newFairyId);
    this.linkPlace();
    this.cameraFollow.jumpTo(VIEWS.cards);
    this.card = new FairyCard();
    this.linkModelAtBack(this.card);
    this.card.visible = false;
    if (mgrChannel.canUseVideoRecord() && context.oldFairyId) {
      this.bVideoRecording = true;
      mgrSdk.startRecordVideo();
    }
    this.scheduleOnce(CURTAIN, () => this.onUncover());
  }

  override onUncover() {
    if (this.hasBegun) return;
    this.hasBegun = true;
    void this.play();
  }

  private get oldModelId() {
    const { oldFairyId } = this.context;
    return oldFairyId ? db.get_fairy_tale_db(oldFairyId)?.modelId : undefined;
  }
  private get newModelId() {
    return db.get_fairy_tale_db(this.context.newFairyId)?.modelId;
  }

  /** Light is what matters here, and one sees it best in the dusk. */
  private linkPlace() {
    const place = this.linkModelAtBack(PLACE) as Model;
    place.safeCall(() => {
      this.materials = mgrMaterial.setCartonShader(place.resNode, PLACE);
      for (const material of this.materials) material.FadeColor = DUSK.color;
      this.dusk = DUSK.depth;
    });
    this.shine('e_map_06_FX');
  }

  /** How dark it is. */
  get dusk() {
    return this.materials[0]?.FadeFactor ?? 0;
  }
  set dusk(depth: number) {
    for (const material of this.materials) material.FadeFactor = depth;
  }

  private async play() {
    await this.story.tell(async () => {
      if (this.oldModelId) await this.sayGoodbye(this.oldModelId);
      await this.openPack(this.bringPack());
      await this.turnCard();
      await this.enter();
    });
    mgrFairy.setNatalFairy(this.context.newFairyId);
    this.finish();
  }

  /** The old friend dances once more, and becomes a card again. */
  private async sayGoodbye(modelId: string) {
    const { card, context } = this;
    const fairy = this.linkModelAtBack(modelId) as Model;
    card.show(context.oldFairyId ?? 0);
    this.shine('e_map06_jl_genhuan');
    mgrSound.play(SOUNDS.leave);
    await this.act(fairy, GOODBYE, LONGEST.goodbye);
    mgrSound.play(SOUNDS.glow);
    this.shine('e_map06_jl_genhuan_glow');
    await this.story.wait(0.2);
    this.unLinkModelAtBack(fairy);
    card.visible = true;
    card.position.y = MIDDLE;
    card.scale.setScalar(1.2);
    card.alpha = 0;
    Tweens.tween(card).delay(0.5).to(0.5, { alpha: 1 }).start();
    await this.story.wait(2);
    spin(card, 0, 720, 1);
    Tweens.tween(card.scale).to(1, { x: 0, y: 0, z: 0 }).start();
    await this.story.wait(1);
    card.visible = false;
  }

  private bringPack() {
    const pack = this.linkModelAtBack(PACK) as Model;
    pack.position.y = BELOW;
    pack.playAnim('kabao_idle', 0);
    this.decorate(pack, GLOWS.waiting);
    Tweens.tween(pack.position)
      .to(RISE, { y: MIDDLE }, { easing: overshoot(0.5) })
      .start();
    return pack;
  }

  /** The one thing that the player does herself. Without a pack there is nothing to wait for. */
  private async openPack(pack: Model) {
    const { card, context } = this;
    card.show(context.newFairyId);
    if (pack.callable) await this.beTapped(pack);
    mgrSound.play(SOUNDS.open);
    this.decorate(pack, GLOWS.opening);
    await this.act(pack, OPEN, LONGEST.open);
    this.decorate(this.scene3DBack.scene, 'eff_ui_zhoubisai_show');
    Tweens.tween(pack.position).to(0.5, { y: BELOW }).start();
  }

  private beTapped(pack: Model) {
    const { resNode, scene3DBack } = this;
    let mark: UiNode | undefined;
    const pointAtIt = () => {
      mark = this.markPack();
      mgrGuide.registerGuideNode('PanelNatalFairySwitch.buttonSure', mark);
      if (!mgrGuide.isGuiding()) this.addEffect(HAND, mark);
    };
    this.scheduleOnce(RISE, pointAtIt);
    return this.story.until(Infinity, (done) => {
      UiHelper.registerTouchEvent(resNode, ({ bClick, stageX: x, stageY: y }: TouchState) => {
        if (!bClick || !pick(scene3DBack, { x, y }, [pack])) return;
        UiHelper.unregisterTouchEvent(resNode);
        this.unschedule(pointAtIt);
        if (mark) this.removeEffectByOwner(mark);
        mgrGuide.sendGuideMsg('PanelNatalFairySwitch.clickButtonSure');
        done();
      });
    });
  }

  /** Where the pack comes to rest, for the hand. After a hitch the pack is still on its way there. */
  private markPack() {
    const mark = this.resNode.addChild(new UiNode());
    const spot = this.scene3DBack.stagePoint(new Vector3(0, MIDDLE, 0));
    const { x, y } = this.resNode.toLocal(spot);
    mark.resize(MARK.width, MARK.height);
    mark.centerAt(x, y);
    return mark;
  }

  /** It whirls out of the pack, larger and larger, until one sees who it is. */
  private async turnCard() {
    const { card } = this;
    card.visible = true;
    card.position.y = MIDDLE;
    card.scale.setScalar(1);
    card.rotation.y = MathUtils.degToRad(900);
    await this.story.wait(0.5);
    mgrSound.play(SOUNDS.come);
    Tweens.tween(card.scale)
      .to(1.3, { x: 1.65, y: 1.65, z: 1.65 }, Tweens.OPTION.SINE_OUT)
      .to(0.2, { x: 1.6, y: 1.6, z: 1.6 }, Tweens.OPTION.SINE_IN)
      .start();
    spin(card, 900, 0, 1.5, Tweens.OPTION.SINE_OUT);
    // Time to see who it is.
    await this.story.wait(2);
  }

  private async enter() {
    this.shine('e_map06_jl_zhaohuan');
    await this.story.wait(0.2);
    this.card.visible = false;
    // By then the stars have flown by.
    this.scheduleOnce(1.2, () => this.cameraFollow.glideTo(VIEWS.fairy));
    Tweens.tween<PanelNatalFairySwitch>(this).to(DUSK.seconds, { dusk: 0 }).start();
    this.shine('e_tlp_glow').position.y = MIDDLE;
    const fairy = this.linkModelAtBack(this.newModelId) as Model | undefined;
    if (fairy) await this.act(fairy, ENTRANCE, LONGEST.entrance);
  }

  private finish() {
    if (this.context.bNotWarp) return this.close();
    const target = this.context.backSceneName ?? 'PanelMain';
    const leave = () => leaveFor(this, () => PanelWarpWithAnim.warp(target));
    if (!this.bVideoRecording) return leave();
    offerRecording(this, leave);
  }

  private shine(effect: EffectName) {
    return playEffect(this.scene3DBack.scene, effect);
  }

  private decorate(node: Object3D, effectId: string) {
    const effect = Global.poolManager.get(Particle, effectId);
    this.linkModelAtBack(effect, node)?.scale.setScalar(SMALL);
  }

  /** All files have come by now, or never will. */
  private async act(model: Model, animId: string, seconds: number) {
    if (!model.callable) return;
    await this.story.until(seconds, (done) => model.act(animId, 0.1, done));
  }
}

/** In degrees, around its own axis. */
function spin(node: Object3D, from: number, to: number, seconds: number, how = {}) {
  node.rotation.y = MathUtils.degToRad(from);
  Tweens.tween(node.rotation)
    .to(seconds, { y: MathUtils.degToRad(to) }, how)
    .start();
}
