import { mgrRole } from '../garden/mgrRole.ts';
import { db } from '../core/db.ts';
import { Vector3, type Object3D } from '../engine/nodes.ts';
import { Scripts } from '../engine/Scripts.ts';
import { Tween } from '../engine/Tween.ts';
import { Daylight } from '../render/Daylight.ts';
import { Fairy } from '../render/Fairy.ts';
import { PlaceView } from '../render/PlaceView.ts';
import { playEffect } from '../render/playEffect.ts';
import { Sway } from '../render/Sway.ts';
import { Label } from '../uikit/Label.ts';
import { Loader } from '../uikit/Loader.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { UiNode } from '../uikit/UiNode.ts';
import { EffectView } from '../ui/EffectView.ts';
import { mgrSound } from '../ui/mgrSound.ts';
import { motions } from '../ui/motions.ts';
import { PanelWarpWithAnim } from '../ui/PanelWarpWithAnim.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Chatter } from './Chatter.ts';
import { Fireflies } from './Fireflies.ts';
import { mgrPart } from './mgrPart.ts';
import { PlacePanel } from './PlacePanel.ts';
import { RoleAvatar } from './RoleAvatar.ts';
import { Wander } from './Wander.ts';

/** What only other moments of the game show. */
const LATER =
  /CC_(comChannels|comp\w+|interactionPanel|buttonInteractionBack|buttonCallRole|buttonActivity|imageGo)$/;

/** Home: the heroine on her terrace, and the way to everything else. */
export class PanelMain extends withNodes(PlacePanel, {
  CC_sourceDiamondBar: UiNode,
  CC_buttonFreeWear: ScaleButton,
  CC_buttonDecSwitch: ScaleButton,
  CC_buttonMainRole: ScaleButton,
  CC_buttonChangeRole: ScaleButton,
  CC_comFairyTip: UiNode,
  CC_labelFairyDialog: Label,
  CC_imageGet: UiNode,
}) {
  static override readonly sourceName = 'ui://main/PanelMain';
  static override readonly map = 'map01';
  /** The ways from here to all features, by the numbers that tables use. */
  static readonly router2Fun: Record<number, (() => void) | undefined> = {};
  private static fairy?: Promise<Fairy | undefined>;
  override readonly PANEL_NAME = '主界面';
  declare context: { newRoleId?: number };

  /** For whoever lives here already. */
  static prepare() {
    void PlaceView.prepare(this.map);
    void RoleAvatar.prepare(mgrRole.getNatalRoleId(), mgrPart.getLastClothes());
    this.fairy ??= Fairy.create();
  }

  override buildUi() {
    const { newRoleId } = this.context;
    if (newRoleId) mgrRole.setNatalRoleId(newRoleId);
    super.buildUi();
    const { place, resNode, heroine } = this;
    for (const node of resNode.getChildrenByLabel(LATER, true)) node.visible = false;
    this.imageGet.visible = true;
    showAmount(this.sourceDiamondBar, 'icon-gem', 366);

    heroine.playAnimation(db.get_role_db(heroine.roleId)?.helloAnim ?? '');
    Scripts.add(place.model, new Sway());
    Scripts.add(place, new Fireflies());
    playEffect(place.scene, 'e_map01');
    void this.inviteFairy();

    EffectView.behind(this.buttonFreeWear, 'eff_ui_zjm_anniu');
    EffectView.behind(this.buttonMainRole, 'eff_ui_zjm_tubiao');
    motions.breathe(this.imageGet);
    mgrSound.play(1);
  }

  on_click_buttonFreeWear() {
    PanelWarpWithAnim.warp('PanelChangeCloth');
  }

  on_click_buttonChangeRole() {
    PanelWarpWithAnim.warp('PanelRoleSelect');
  }

  /** From day to night, or back. */
  on_click_buttonDecSwitch() {
    void Tween.to(Daylight, { night: 1 - Math.round(Daylight.night) }, { seconds: 1.6 });
  }

  private async inviteFairy() {
    const fairy = await (PanelMain.fairy ??= Fairy.create());
    if (!fairy || this.destroyed) return;
    const { place } = this;
    place.welcome(fairy);
    this.heroine.watch(fairy);
    const wander = Scripts.add(place, new Wander(fairy, spotsIn(place.model)));
    Scripts.add(place, new Chatter(this, wander));
  }
}

function showAmount(bar: UiNode, icon: string, amount: number) {
  const [coin, label] = ['spriteCoinIcon', 'labelAmount'].map((name) =>
    bar.getChildByLabel(`CC_${name}`, true),
  );
  if (coin instanceof Loader) coin.src = icon;
  if (label instanceof Label) label.text = amount;
}

/** Beside and behind the heroine, between the buttons, where the place has its points. */
function spotsIn(model: Object3D) {
  const points = model.children.filter(({ name }) => /^point[1345]$/.test(name));
  return points.map(({ position: { x, z } }) => new Vector3(x * 0.62, 0.95, z));
}
