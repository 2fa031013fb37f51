import { Global } from '../../core/Global.ts';
import { db } from '../../core/db.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { ease } from '../../engine/ease.ts';
import { Vector3 } from '../../engine/nodes.ts';
import { Tween } from '../../engine/Tween.ts';
import { Master } from '../../people/heroine/Master.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import { natalRoleId } from '../../people/natalPair.ts';
import { Director } from '../../ui/Director.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import type { View } from '../../ui/scene/CameraFollow.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { motions } from '../../ui/motion/motions.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { Story } from '../../ui/Story.ts';
import { UITools } from '../../ui/UITools.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { Progress } from '../../uikit/Progress.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { clothesOf } from './clothesOf.ts';
import { nameFlowerFor } from './flowers.ts';
import { mgrWonderland, SLEEPWALKER } from './mgrWonderland.ts';
import { showPieces } from './showPieces.ts';
import { showWalks, WALKS } from './showWalks.ts';
import { fillBar } from '../../ui/motion/fillBar.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelWonderlandReady: void;
  }
}

const VIEW: View = { fov: 45, distance: 3, rotation: [-5, 0, 0], offset: [0, 0.9, 0], speed: 1 };
/** Children of the layout behind the heroine: the painted sky and her shadow. */
const PAINTED = 2;
/** Metres before the middle, where the mark on the screen is meant to lie. */
const MARK_DEPTH = 0.5;
const SIZE = 0.8;
/** Metres to the left where a heroine comes in, and above the middle where she drops out of the sky. */
const [OUTSIDE, ABOVE] = [-1.2, 4];
/** Metres a second, on foot, in a run and in a fall. */
const [WALK, RUN, FALL] = [0.7, 1.6, 4];
/** From so many metres above the path on there is no shadow. */
const HIGH = 1.5;
/** Seconds after which the screen goes on, even if a heroine is not dressed or has not arrived. */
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
  CC_labelTalk: Label,
  CC_comFreeCount: UiNode,
  CC_pointRole: UiNode,
  CC_loaderShadow: Loader,
}) {
  static override readonly sourceName = 'ui://sleepwalkingWonderland/PanelWonderlandReady';
  override readonly PANEL_NAME = '梦游仙境准备界面';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  private heroine?: Master;
  /** The path of the picture, as a place in the scene. */
  private readonly path = new Vector3();

  override getPreloadAnimations() {
    return ['myxj_huanrenpao_huanrenpao', 'myxj_dxl_dxl'];
  }

  override buildUi() {
    this.createScene3DBack(PAINTED);
    this.cameraFollow.jumpTo(VIEW);
    // Now, for the mark of the path moves when the layout comes in.
    this.path.y = this.findGround();
    for (const node of this.invitation) node.visible = false;
    this.showFindings();
    Global.registerListeners(this, {
      MSG_REFRESH_COUNT: () => showWalks(this),
      DAILY_SWITCH_ACTIVE: () => showWalks(this),
    });
    mgrSound.play('runner');
    void this.welcome();
  }

  /** Her shadow keeps to the path, and grows pale when she is above it. */
  update() {
    const { heroine, loaderShadow, path, scene3DBack } = this;
    if (!heroine || heroine.destroyed) return;
    const { x, y } = heroine.position;
    const place = scene3DBack.stagePoint(new Vector3(x, path.y, 0));
    loaderShadow.position.copyFrom(this.resNode.toLocal(place));
    loaderShadow.alpha = heroine.active ? Math.max(0, 1 - (y - path.y) / HIGH) : 0;
  }

  on_click_buttonBack() {
    PanelWarpWithAnim.warp('PanelMain');
  }

  on_click_buttonSelectLevel() {
    Director.openPanel('PanelWonderlandSelectLevel', {
      fOnSelected: () => {
        const { playRoleId: roleId } = mgrWonderland;
        PanelWarpWithAnim.warp('PanelWonderlandMain', { roleId }, (isOpen) => {
          if (isOpen) return;
          mgrWonderland.giveWalkBack();
          Global.sendMsg('MSG_REFRESH_COUNT');
        });
      },
    });
  }

  on_click_buttonSelectRole() {
    Director.openPanel('PanelWonderlandSelectRole', {
      fOnSelected: (roleId) => void this.change(roleId),
    });
  }

  on_click_buttonFrament() {
    showPieces();
  }

  /** What is shown as soon as a heroine is there who can set out. */
  private get invitation(): UiNode[] {
    return [this.comTalk, this.comFreeCount, this.buttonSelectRole, this.buttonSelectLevel];
  }

  private findGround() {
    const { origin, direction } = this.scene3DBack.aim(this.pointRole.getGlobalPosition());
    return origin.y + ((MARK_DEPTH - origin.z) / direction.z) * direction.y;
  }

  private invite(roleId: number, x: number, y: number) {
    const heroine = new Master(roleId, undefined, clothesOf(roleId));
    heroine.isMain = false;
    heroine.commanding();
    heroine.setShowAfterLoadedMain();
    heroine.scale.setScalar(SIZE);
    heroine.position.set(x, y, 0);
    this.linkModelAtBack(heroine);
    mgrWonderland.playRoleId = roleId;
    return heroine;
  }

  private async welcome() {
    const heroine = this.invite(natalRoleId(), OUTSIDE, this.path.y);
    this.heroine = heroine;
    const story = new Story(this);
    await story.tell(async () => {
      await story.until(PATIENCE, (done) => heroine.registerAllLoadEndCallback(done));
      await story.until(PATIENCE, (done) => {
        heroine.setAvatarTarget(this.path, done, undefined, WALK);
      });
      await Tween.to(heroine.angles, { y: 0 }, { seconds: 0.5, ease: ease.sineOut });
    });
    this.invitePlayer();
  }

  /** The heroine runs out of the picture, and another one drops onto the path. */
  private async change(roleId: number) {
    const { heroine: old, path } = this;
    if (!old || roleId === mgrWonderland.playRoleId) return;
    for (const node of this.invitation) node.visible = false;
    const next = this.invite(roleId, 0, ABOVE);
    const story = new Story(this);
    await story.tell(async () => {
      const away = new Vector3(-OUTSIDE, path.y, 0);
      await story.until(PATIENCE, (done) => old.setAvatarRunTarget(away, done, undefined, RUN));
      this.unLinkModelAtBack(old);
      this.heroine = next;
      await story.until(PATIENCE, (done) => next.registerAllLoadEndCallback(done));
      await story.until(PATIENCE, (done) => next.setAvatarDorpTarget(path, done, undefined, FALL));
    });
    this.invitePlayer();
  }

  private invitePlayer() {
    showWalks(this);
    this.labelTalk.text = `嘘……碰到${nameFlowerFor(mgrWonderland.playRoleId)}，\n我会在梦里长高。`;
    mgrSound.play('bubble');
    this.invitation.forEach((node, i) => {
      node.visible = true;
      void motions.pop(node, i * 0.1);
    });
  }

  /** The pieces of the sleepwalker, or her clothes once all pieces have been found. */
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
      if (!BaseFacade.mItem.isOwned(id)) UITools.setGray(pictures[i]);
    });
  }
}
