import { db } from '../../core/db.ts';
import { Tweens } from '../../core/Tweens.ts';
import { Vector4 } from '../../engine/nodes.ts';
import { pick } from '../../engine/pick.ts';
import { BagMaterial } from '../../render/materials/BagMaterial.ts';
import { mgrMaterial } from '../../render/materials/mgrMaterial.ts';
import type { Model } from '../../render/Model.ts';
import { E_CAMERA_MODE } from '../../ui/scene/CameraFollow.ts';
import { EffectScene } from '../../ui/scene/EffectScene.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { mgrAlertRouter, MOMENT } from '../../ui/news/mgrAlertRouter.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { motions } from '../../ui/motion/motions.ts';
import { ways } from '../../ui/feature.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { UiHelper, type TouchState } from '../../ui/UiHelper.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { describeFairy, FAIRY_INFO } from './describeFairy.ts';
import { FairyCard } from './FairyCard.ts';
import { COLUMN_ANGLE, FairyRing } from './FairyRing.ts';
import { mgrFairy } from '../../people/fairy/mgrFairy.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelFairyIllustrateBook: void;
  }
}

const HELLO = 'helloAgain';
const IDLE = 'zj_chun_01_idle01';
/** Degrees by which the ring turns for each pixel that a finger draws it, and with which it comes in. */
const PACE = 0.1;
const SWING = 50;
const FADE = 0.3;
/** Where the camera sees the chosen one, and how large. */
const STAND = { x: -0.145, y: -0.27, z: -1.7, size: 0.7 };
/** Those whom the player does not have are made of dusk. */
const SHADE = { albedoColor: new Vector4(0.36, 0.3, 0.68, 1) };
const APPEARING = 1.5;

/** The player stands in a ring of cards, one for each fairy. The one whom she taps steps forward. */
export class PanelFairyIllustrateBook extends withNodes(PanelBase3D, {
  ...FAIRY_INFO,
  CC_buttonBack: ScaleButton,
  CC_comTitle: UiNode,
  CC_labelFairyName: Label,
  CC_buttonSure: Button,
}) {
  static override readonly sourceName = 'ui://garden/PanelFairyIllustrateBook';
  override readonly PANEL_NAME = '精灵图鉴';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  private ring!: FairyRing;
  /** Degrees by which the player has turned. */
  private curSeta = -COLUMN_ANGLE;
  /** Where the finger was that turns the ring. */
  private lastX?: number;
  /** The chosen one, and what one sees of her. */
  private fairyId = 0;
  private fairy?: Model;

  override getPreLoadModels() {
    return [FairyCard.modelId];
  }

  override buildUi() {
    const { comTitle, compFlowerInfo, buttonSure, buttonBack } = this;
    mgrSound.play(HELLO);
    // Behind the cards, or one could not read what is told about them.
    this.createScene3D(1, new EffectScene()).show('eff_ui_jinghua_flare', this);
    this.createRing();
    comTitle.alpha = 0;
    for (const node of [compFlowerInfo, buttonSure, buttonBack]) motions.hide(node);
    void motions.enter(buttonBack, 0.3);
    mgrAlertRouter.tryAlertView(MOMENT.feature);
  }

  /** The way back has its own motion, and all else comes in with a fairy. */
  override onUncover() {}

  on_click_buttonSure() {
    const { fairyId } = this;
    if (!fairyId) return;
    const oldFairyId = mgrFairy.getNatalFairy();
    if (fairyId === oldFairyId) return mgrTip.showMsgTip('已经和你签订契约了！');
    if (!mgrFairy.isFairyUnlocked(fairyId)) {
      return ways[db.get_fairy_tale_db(fairyId)?.router ?? 0]?.();
    }
    PanelWarpWithAnim.warp('PanelNatalFairySwitch', {
      oldFairyId,
      newFairyId: fairyId,
      backSceneName: 'PanelMain',
    });
  }

  on_click_buttonBack() {
    if (this.fairyId) this.putBack();
    else this.close();
  }

  private createRing() {
    const view = this.createScene3DBack(1);
    const { cameraFollow } = this;
    Object.assign(cameraFollow, { fov: 30, lookMode: E_CAMERA_MODE.fixMode });
    cameraFollow.endRotation.set(0, this.curSeta - SWING, 0);
    cameraFollow.setToEnd();
    cameraFollow.endRotation.y = this.curSeta;
    this.ring = new FairyRing();
    this.linkModelAtBack(this.ring);
    UiHelper.registerTouchEvent(view, (touch) => this.onTouch(touch));
  }

  private onTouch({ bBeigin, bMove, bClick, stageX: x, stageY: y }: TouchState) {
    if (this.fairyId) this.lastX = undefined;
    else if (bBeigin) this.lastX = x;
    else if (bMove && this.lastX !== undefined) this.turn(x);
    else this.lastX = undefined;
    if (bClick && !this.fairyId) this.tryClickCard(x, y);
  }

  private turn(x: number) {
    this.curSeta += (x - (this.lastX ?? x)) * PACE;
    this.lastX = x;
    this.cameraFollow.endRotation.y = this.curSeta;
  }

  private tryClickCard(x: number, y: number) {
    const hit = pick(this.scene3DBack, { x, y }, [this.ring]);
    const fairyId = hit && this.ring.fairyAt(hit.point);
    if (fairyId) this.select(fairyId);
  }

  private select(fairyId: number) {
    const { comTitle, compFlowerInfo, buttonSure, ring } = this;
    this.fairyId = fairyId;
    this.fillFairyInfo(fairyId);
    Tweens.tween(ring).to(FADE, Tweens.PROP.ALPHA0).start();
    Tweens.tween(comTitle).to(FADE, Tweens.PROP.ALPHA1).start();
    void motions.enter(compFlowerInfo);
    void motions.enter(buttonSure);
    this.callFairy(fairyId);
  }

  private putBack() {
    const { comTitle, compFlowerInfo, buttonSure, ring } = this;
    this.fairyId = 0;
    Tweens.tween(comTitle).to(FADE, Tweens.PROP.ALPHA0).start();
    void motions.leave(compFlowerInfo);
    void motions.leave(buttonSure);
    Tweens.tween(ring).to(FADE, Tweens.PROP.ALPHA1).start();
    this.unLinkModelAtBack(this.fairy);
    this.fairy = undefined;
  }

  private fillFairyInfo(fairyId: number) {
    const row = db.get_fairy_tale_db(fairyId);
    if (!row) return;
    describeFairy(this, row);
    this.labelFairyName.text = `${row.flowerName}精灵王`;
    this.labelFlowerName.text = row.name;
    this.buttonSure.visible = mgrFairy.isGameResVersionOpened(fairyId);
    if (fairyId === mgrFairy.getNatalFairy()) this.buttonSure.title = '已签订';
    else this.buttonSure.title = mgrFairy.isFairyUnlocked(fairyId) ? '签订契约' : '去获得';
  }

  private callFairy(fairyId: number) {
    const { camera } = this;
    const modelId = db.get_fairy_tale_db(fairyId)?.modelId;
    // On the camera, so that she stands before the player wherever that one looks.
    const fairy = this.linkModelAtBack(modelId, camera) as Model | undefined;
    if (!fairy || !modelId) return;
    this.fairy = fairy;
    fairy.position.set(STAND.x, STAND.y, STAND.z);
    fairy.scale.setScalar(STAND.size);
    fairy.playAnim(IDLE, 0);
    fairy.safeCall(() => {
      const isHers = mgrFairy.isFairyUnlocked(fairyId);
      for (const material of mgrMaterial.setCartonShader(fairy.resNode, modelId)) {
        if (!isHers) Object.assign(material, SHADE);
        appear(material);
      }
    });
  }
}

/** Comes out of nothing, from below. */
function appear(material: BagMaterial) {
  const { renderMode } = material;
  material.renderMode = BagMaterial.RENDERMODE_CUTOUT_CULL_NONE;
  material.mprogress = 0;
  Tweens.tween<BagMaterial>(material)
    .to(APPEARING, { mprogress: 1 })
    .call(() => Object.assign(material, { mprogress: undefined, renderMode }))
    .start();
}
