import { LOOKS } from '../render/looks.ts';
import { UiPackage } from '../uikit/layout/UiPackage.ts';
import { Label } from '../uikit/Label.ts';
import { Loader } from '../uikit/Loader.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { UiNode } from '../uikit/UiNode.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Vector3, type Object3D } from '../engine/nodes.ts';
import { Scripts } from '../engine/Scripts.ts';
import { Sound } from '../engine/Sound.ts';
import { Timers } from '../engine/Timers.ts';
import { Tween } from '../engine/Tween.ts';
import { Daylight } from '../render/Daylight.ts';
import { PlaceView } from '../render/PlaceView.ts';
import { playEffect } from '../render/playEffect.ts';
import { Sway } from '../render/Sway.ts';
import { EffectView } from '../ui/EffectView.ts';
import { motions } from '../ui/motions.ts';
import { PanelWarpWithAnim } from '../ui/PanelWarpWithAnim.ts';
import { cast, changeInLight } from './cast.ts';
import { Chatter } from './Chatter.ts';
import { Fireflies } from './Fireflies.ts';
import { Manners } from './Manners.ts';
import { PanelChangeCloth } from './PanelChangeCloth.ts';
import { PlacePanel } from './PlacePanel.ts';
import { Wander } from './Wander.ts';

/** What only other moments of the game show. */
const LATER =
  /CC_(comChannels|comp\w+|interactionPanel|buttonInteractionBack|buttonCallRole|buttonActivity|imageGo)$/;

const GIRLS = [LOOKS.rose, LOOKS.star, LOOKS.sea, LOOKS.forest, LOOKS.frost];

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
  override readonly PANEL_NAME = '主界面';
  private manners!: Manners;

  override buildUi() {
    super.buildUi();
    const { place, resNode } = this;
    for (const node of resNode.getChildrenByLabel(LATER, true)) node.visible = false;
    this.imageGet.visible = true;
    showAmount(this.sourceDiamondBar, 'icon-gem', 366);

    place.welcome(cast.heroine, cast.fairy);
    this.manners = Scripts.add(place, new Manners(cast.heroine));
    Scripts.add(place.model, new Sway());
    const wander = Scripts.add(place, new Wander(cast.fairy, spotsIn(place.model)));
    Scripts.add(place, new Chatter(this, wander));
    Scripts.add(place, new Fireflies());
    playEffect(place.scene, 'e_map01');

    EffectView.behind(this.buttonFreeWear, 'eff_ui_zjm_anniu');
    EffectView.behind(this.buttonMainRole, 'eff_ui_zjm_tubiao');
    motions.breathe(this.imageGet);
    Sound.music('1');
    Timers.after(2, prepareWardrobe);
  }

  on_click_buttonFreeWear() {
    PanelWarpWithAnim.warp('PanelChangeCloth');
  }

  /** Another girl comes, in a cloud of petals. */
  async on_click_buttonChangeRole() {
    const { heroine } = cast;
    const now = GIRLS.findIndex(({ face }) => face === heroine.look.face);
    const next = GIRLS[(now + 1) % GIRLS.length];
    await changeInLight('e_zhujiemian_huanren02', 0, () => heroine.dress(next));
    if (!this.destroyed) void this.manners.greet();
  }

  /** From day to night, or back. */
  on_click_buttonDecSwitch() {
    void Tween.to(Daylight, { night: 1 - Math.round(Daylight.night) }, { seconds: 1.6 });
  }
}

/** By now home has all that it needs, and the line is idle. */
async function prepareWardrobe() {
  await Promise.all([
    PlaceView.prepare(PanelChangeCloth.map),
    UiPackage.prepare(PanelChangeCloth.sourceName),
  ]);
  await PanelChangeCloth.takePortraits();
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
