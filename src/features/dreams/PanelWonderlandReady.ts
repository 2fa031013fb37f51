import { Global } from '../../core/Global.ts';
import { db } from '../../core/db.ts';
import { ease } from '../../engine/ease.ts';
import { Vector3 } from '../../engine/nodes.ts';
import { Tween } from '../../engine/Tween.ts';
import { Master } from '../../people/Master.ts';
import { mgrRole } from '../../people/mgrRole.ts';
import { Director } from '../../ui/Director.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { mgrSound } from '../../ui/mgrSound.ts';
import { motions } from '../../ui/motions.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { PanelWarpWithAnim } from '../../ui/PanelWarpWithAnim.ts';
import { Story } from '../../ui/Story.ts';
import { UITools } from '../../ui/UITools.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { Picture } from '../../uikit/Picture.ts';
import { Progress } from '../../uikit/Progress.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { clothesOf } from './clothesOf.ts';
import { mgrWonderland, SLEEPWALKER, WALKS_FOR_VIDEO } from './mgrWonderland.ts';
import { showWalks, WALKS } from './showWalks.ts';
import { fillBar } from './fillBar.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelWonderlandReady: void;
  }
}

const CAMERA = {
  fov: 45,
  distance: 3,
  rotation: [-5, 0, 0],
  offset: [0, 0.9, 0],
  speed: 1,
} as const;
/** The painted sky. She stands before it, and behind all the rest. */
const PAINTED = 1;
/** Metres before the middle, where the mark on the screen is meant to lie. */
const MARK_DEPTH = 0.5;
const SIZE = 0.8;
/** She comes in from the left, so many metres a second. */
const [OUTSIDE, PACE] = [-1.2, 0.7];
/** She takes a run and falls asleep, and the next one drops out of the sky. */
const GOING = 'myxj_huanrenpao_huanrenpao';
const COMING = 'myxj_dxl_dxl';
const ABOVE = 4;
/** Metres a second, and seconds until she has landed. */
const [RUN, FALL] = [1.6, 1];
/** Seconds for which one waits for somebody to dress, or to move. */
const PATIENCE = 8;

/** The foot of the cloud road: who walks tonight, which stretch, and what has been found so far. */
export class PanelWonderlandReady extends withNodes(PanelBase3D, {
  ...WALKS,
  CC_buttonBack: ScaleButton,
  CC_comTitle: UiNode,
  CC_buttonFrament: ScaleButton,
  CC_imageFrament1: Picture,
  CC_imageFrament2: Picture,
  CC_imageFrament3: Picture,
  CC_imageFrament4: Picture,
  CC_imageFrament5: Picture,
  CC_imageFrament6: Picture,
  CC_progressFrament: Progress,
  CC_labelFrament: Label,
  CC_comSuit: UiNode,
  CC_progressSuit: Progress,
  CC_labelSuit: Label,
  CC_buttonSelectLevel: Button,
  CC_buttonSelectRole: Button,
  CC_comTalk: UiNode,
  CC_comFreeCount: UiNode,
  CC_pointRole: UiNode,
}) {
  static override readonly sourceName = 'ui://sleepwalkingWonderland/PanelWonderlandReady';
  override readonly PANEL_NAME = '梦游仙境准备界面';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  private heroine!: Master;
  /** The height at which the picture has its path. */
  private ground = 0;
  private story = new Story(this);

  override getPreloadAnimations() {
    return [GOING, COMING];
  }

  override buildUi() {
    this.createScene3DBack(PAINTED);
    this.cameraFollow.jumpTo({
      ...CAMERA,
      rotation: [...CAMERA.rotation],
      offset: [...CAMERA.offset],
    });
    // Before the layout comes in: until then its marks are on their way, too.
    this.ground = this.findGround();
    for (const node of this.invitation) node.visible = false;
    this.showFindings();
    Global.registerListeners(this, { MSG_REFRESH_COUNT: () => showWalks(this) });
    this.comFreeCount.onClick(this, () => this.lightLanterns());
    mgrSound.play('runner');
    this.heroine = this.invite(mgrRole.getNatalRoleId() || 1);
    this.heroine.position.set(OUTSIDE, this.ground, 0);
    void this.welcome();
  }

  override dispose() {
    this.heroine?.destroy();
    super.dispose();
  }

  on_click_buttonBack() {
    PanelWarpWithAnim.warp('PanelMain');
  }

  on_click_buttonSelectLevel() {
    Director.openPanel('PanelWonderlandSelectLevel', {
      fOnSelected: () => {
        PanelWarpWithAnim.warp('PanelWonderlandMain', { roleId: mgrWonderland.playRoleId });
      },
    });
  }

  on_click_buttonSelectRole() {
    Director.openPanel('PanelWonderlandSelectRole', {
      fOnSelected: (roleId) => void this.change(roleId),
    });
  }

  on_click_buttonFrament() {
    const richText = '陪她走完云路，收集[color=#fff100]谷雨[/color]的碎片';
    Director.openPanel('PanelNatalNewRoleSix', { bRole: true, roleId: SLEEPWALKER, richText });
  }

  /** As long as a video would bring more than are left. */
  private lightLanterns() {
    if (mgrWonderland.getPlayGameCount() >= WALKS_FOR_VIDEO) return;
    const fcallback = () => showWalks(this);
    Director.openPanel('PanelWonderlandAddPlayCountTip', { fcallback });
  }

  /** What shows as soon as somebody is there who can set out. */
  private get invitation(): UiNode[] {
    return [this.comTalk, this.comFreeCount, this.buttonSelectRole, this.buttonSelectLevel];
  }

  private findGround() {
    const { origin, direction } = this.scene3DBack.aim(this.pointRole.getGlobalPosition());
    return origin.y + ((MARK_DEPTH - origin.z) / direction.z) * direction.y;
  }

  private invite(roleId: number) {
    const heroine = new Master(roleId, undefined, clothesOf(roleId));
    heroine.isMain = false;
    heroine.commanding();
    heroine.setShowAfterLoadedMain();
    heroine.scale.setScalar(SIZE);
    this.scene3DBack.scene.add(heroine);
    mgrWonderland.playRoleId = roleId;
    return heroine;
  }

  private async welcome() {
    const { heroine, story } = this;
    await story.tell(async () => {
      await story.until(PATIENCE, (done) => heroine.registerAllLoadEndCallback(done));
      await story.until(PATIENCE, (done) => {
        const here = new Vector3(0, this.ground, 0);
        heroine.setAvatarTarget(here, done, undefined, PACE);
      });
      await Tween.to(heroine.angles, { y: 0 }, { seconds: 0.5, ease: ease.sineOut });
    });
    this.invitePlayer();
  }

  /** She leaves in a run, and somebody else drops onto the path. */
  private async change(roleId: number) {
    if (roleId === mgrWonderland.playRoleId) return;
    this.story.end();
    const story = (this.story = new Story(this));
    for (const node of this.invitation) node.visible = false;
    const { heroine: old } = this;
    const next = (this.heroine = this.invite(roleId));
    next.position.set(0, ABOVE, 0);
    await story.tell(async () => {
      const aside = new Vector3(-OUTSIDE, this.ground, 0);
      await story.until(PATIENCE, (done) => old.setAvatarRunTarget(aside, done, undefined, RUN));
      old.destroy();
      await story.until(PATIENCE, (done) => next.registerAllLoadEndCallback(done));
      next.playAnimation(COMING, { fade: 0 });
      await Tween.to(next.position, { y: this.ground }, { seconds: FALL, ease: ease.sineIn });
    });
    next.playAnimation('idle_01_idle_02');
    old.destroy();
    next.position.set(0, this.ground, 0);
    this.invitePlayer();
  }

  private invitePlayer() {
    showWalks(this);
    mgrSound.play('bubble');
    this.invitation.forEach((node, i) => {
      node.visible = true;
      void motions.pop(node, i * 0.1);
    });
  }

  /** Six pieces are a whole girl, and from then on one finds clothes. */
  private showFindings() {
    const [pieces, all] = mgrWonderland.getCurRewardProgerss();
    const isWhole = pieces === all;
    if (isWhole) mgrRole.unlockRoleById(SLEEPWALKER);
    this.buttonFrament.visible = !isWhole;
    this.comSuit.visible = isWhole;
    fillBar(this.progressFrament, this.labelFrament, [pieces, all]);
    fillBar(this.progressSuit, this.labelSuit, mgrWonderland.getCurSuidRewardProgerss());
    const { imageFrament1, imageFrament2, imageFrament3 } = this;
    const { imageFrament4, imageFrament5, imageFrament6 } = this;
    const pictures = [imageFrament1, imageFrament2, imageFrament3];
    pictures.push(imageFrament4, imageFrament5, imageFrament6);
    db.get_role_db(SLEEPWALKER)?.fragments.forEach((id, i) => {
      if (!mgrWonderland.isOwned(id)) UITools.setGray(pictures[i]);
    });
  }
}
