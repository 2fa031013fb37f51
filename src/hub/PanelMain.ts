/*
 * Builds the home screen around the place and heroine it inherits, and keeps its bars, quest and
 * icons filled while it is open. One pass of buildUi sets everything up; a schedule of one second
 * and a few global events refresh what changes later. Two pieces of state move the buttons: the
 * drawer that is open, and the flag of the games menu, which closes the drawer before it sends the
 * furniture away. The fairy joins later through a promise shared by successive homes, so that step
 * first checks whether this home still exists.
 */
import { GameCross } from '../channel/GameCross.ts';
import { mgrReview } from '../channel/mgrReview.ts';
import { mgrSdk } from '../channel/mgrSdk.ts';
import { cop_db } from '../core/cop_db.ts';
import { db } from '../core/db.ts';
import { Global } from '../core/Global.ts';
import { Mathf } from '../core/Mathf.ts';
import { BASE_ITEM_ID } from '../data/BASE_ITEM_ID.ts';
import { BaseFacade } from '../data/BaseFacade.ts';
import { Vector3, type Object3D } from '../engine/nodes.ts';
import { Scripts } from '../engine/Scripts.ts';
import { Tween } from '../engine/Tween.ts';
import { mgrRole } from '../garden/mgrRole.ts';
import { Daylight } from '../render/Daylight.ts';
import { Fairy } from '../render/Fairy.ts';
import { PlaceView } from '../render/PlaceView.ts';
import { playEffect } from '../render/playEffect.ts';
import { Sway } from '../render/Sway.ts';
import { CustomSourceBar } from '../ui/CustomSourceBar.ts';
import { EffectView } from '../ui/EffectView.ts';
import { mgrAlertRouter } from '../ui/mgrAlertRouter.ts';
import { mgrGuide } from '../ui/mgrGuide.ts';
import { mgrSound } from '../ui/mgrSound.ts';
import { mgrTip } from '../ui/mgrTip.ts';
import { motions } from '../ui/motions.ts';
import { neighbour } from '../ui/neighbours.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Label } from '../uikit/Label.ts';
import { Loader } from '../uikit/Loader.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { UiNode } from '../uikit/UiNode.ts';
import { beginLesson } from './beginLesson.ts';
import { Chatter } from './Chatter.ts';
import { Fireflies } from './Fireflies.ts';
import { followHeadQuest, showHeadQuest } from './headQuest.ts';
import { DOORS, HomeDoors } from './HomeDoors.ts';
import { refreshSigns } from './homeSigns.ts';
import { mgrPart } from './mgrPart.ts';
import { RoleAvatar } from './RoleAvatar.ts';
import { Turntable } from './Turntable.ts';
import { Wander } from './Wander.ts';
import { waysFrom } from './waysFrom.ts';

/** Seconds until she has looked around, and may be told of what is new. */
const SETTLED = 0.5;
/** Seconds after which she turns back to the player. */
const PATIENCE = 3;
/**
 * The credit and the tip both take this number, so what the player reads is what was added.
 */
const SHORTCUT_DIAMONDS = 50;
/** The room between the other buttons and the quest, however many channels want some of it. */
const CHANNELS_HEIGHT = 190;

/** Home: the heroine on her terrace, and the way to everything else. */
export class PanelMain extends withNodes(HomeDoors, {
  ...DOORS,
  CC_sourceGoldBar: CustomSourceBar,
  CC_sourceDiamondBar: CustomSourceBar,
  CC_buttonTaskBar: ScaleButton,
  CC_labelTaskName: Label,
  CC_imageGo: UiNode,
  CC_imageGet: UiNode,
  CC_loaderFairyIcon: Loader,
  CC_loaderRoleIcon: Loader,
  CC_loaderActivityIcon: Loader,
  CC_loaderActivityName: Loader,
  CC_buttonDecSwitch: ScaleButton,
  CC_comFairyTip: UiNode,
  CC_labelFairyDialog: Label,
  CC_groupRight: UiNode,
  CC_comChannels: UiNode,
  CC_comCross: UiNode,

  CC_buttonGames: ScaleButton,
  CC_compFuns: UiNode,
  CC_buttonArrowFuncs: ScaleButton,
  CC_buttonWelfare: ScaleButton,
  CC_compWelfares: UiNode,
  CC_buttonArrowWelfare: ScaleButton,
  CC_buttonInteraction: ScaleButton,
  CC_interactionPanel: UiNode,
  CC_buttonInteractionBack: ScaleButton,
  CC_buttonCallRole: ScaleButton,
}) {
  static override readonly sourceName = 'ui://main/PanelMain';
  static override readonly map = 'map01';
  /** The one that is open. */
  static instance?: PanelMain;
  /** The ways from here to all features, by the numbers that tables use. */
  static readonly router2Fun = waysFrom(() => PanelMain.instance);
  /**
   * Static, so prepare and inviteFairy share one call of Fairy.create, whichever comes first, and
   * a later home gets the same result, even if that is undefined.
   */
  private static fairy?: Promise<Fairy | undefined>;
  override readonly PANEL_NAME = '主界面';
  declare context: { newRoleId?: number; openInteraction?: boolean };
  /** The menu of games is open. */
  private isPlaying = false;
  /** The drawer that is open, and the button in whose place it is. */
  private drawer?: { button: UiNode; shelf: UiNode };

  /** For whoever lives here already. */
  static prepare() {
    void PlaceView.prepare(this.map);
    void RoleAvatar.prepare(mgrRole.getNatalRoleId(), mgrPart.getLastClothes());
    this.fairy ??= Fairy.create();
  }

  /**
   * The new role is stored before the base class builds, so that whatever asks for the natal role
   * during the build already gets the new one.
   */
  override buildUi() {
    PanelMain.instance = this;
    const { newRoleId } = this.context;
    if (newRoleId) mgrRole.setNatalRoleId(newRoleId);
    super.buildUi();
    const { place, heroine } = this;
    const { compFuns, compWelfares, interactionPanel, buttonInteractionBack, buttonCallRole } =
      this;
    for (const node of [compFuns, compWelfares, interactionPanel, buttonInteractionBack]) {
      node.visible = false;
    }
    // RoleSwitch shows this button for as long as it waits for the player to call the new heroine.
    buttonCallRole.visible = false;

    heroine.playAnimation(db.get_role_db(heroine.roleId)?.helloAnim ?? '');
    Scripts.add(place.model, new Sway());
    Scripts.add(place, new Fireflies());
    Scripts.add(place, new Turntable(heroine, PATIENCE));
    playEffect(place.scene, 'e_map01');
    // Not awaited: the screen is complete without a fairy, and she joins when she has loaded.
    void this.inviteFairy();

    EffectView.behind(this.buttonFreeWear, 'eff_ui_zjm_anniu');
    EffectView.behind(this.buttonMainRole, 'eff_ui_zjm_tubiao');
    motions.breathe(this.imageGet);
    mgrSound.play(1);

    this.fillData();
    this.refreshButtons();
    // The signs are looked up again each second, whereas fillData runs again only after a goal has
    // changed or the quest bar was tapped.
    this.schedule(1, () => this.refreshButtons());
    Global.registerListeners(this, {
      GOAL_STATE_CHANGE: () => this.fillData(),
      MSG_SOURCE_GOLD: () => this.on_click_buttonInteraction(),
      SDK_INSTALL_SHORTCUT_SUC: () => this.thankForShortcut(),
    });
    GameCross.create(this.comCross);
    // The same condition as in onFocus, applied once here because comCross has only now been
    // handed over.
    GameCross.setVisible(this.isFocus && mgrGuide.isAllGuideFinished());
    beginLesson(this);
    this.scheduleOnce(SETTLED, () => this.settle());
  }

  /**
   * The guide is asked again at each change of focus, so lessons finished in the meantime count
   * from the next change on.
   */
  override onFocus(isFocus: boolean) {
    super.onFocus(isFocus);
    GameCross.setVisible(isFocus && mgrGuide.isAllGuideFinished());
  }

  override onUncover() {
    // Otherwise all that has made room for the games would come back.
    if (!this.isPlaying) super.onUncover();
  }

  override dispose() {
    // The next one may be there already.
    if (PanelMain.instance === this) PanelMain.instance = undefined;
    super.dispose();
  }

  /** From day to night, or back. */
  on_click_buttonDecSwitch() {
    // Rounding makes a tap during the change turn towards the farther end: at 0.3 it rounds to 0
    // and heads for 1, at 0.7 it rounds to 1 and heads for 0.
    void Tween.to(Daylight, { night: 1 - Math.round(Daylight.night) }, { seconds: 1.6 });
  }

  /**
   * The quest is followed first and the bar filled again before the way is taken. A quest without
   * a way, or with one that router2Fun does not know, opens nothing.
   */
  on_click_buttonTaskBar() {
    const way = followHeadQuest();
    this.fillData();
    if (way) PanelMain.router2Fun[way]?.();
  }

  on_click_buttonGames() {
    this.openDrawer(this.buttonGames, this.compFuns);
  }
  on_click_buttonWelfare() {
    this.openDrawer(this.buttonWelfare, this.compWelfares);
  }
  on_click_buttonArrowFuncs() {
    this.closeDrawer();
  }
  on_click_buttonArrowWelfare() {
    this.closeDrawer();
  }

  /** Everything makes room for the games that one can play with the fairy. */
  on_click_buttonInteraction() {
    // The button, the gold message and settle all lead here, so a second call must not send the
    // furniture away again.
    if (this.isPlaying) return;
    this.isPlaying = true;
    // Has to come before the furniture leaves: closing a drawer brings its button back, and that
    // button is part of the furniture. The other way round it would reappear among the games.
    this.closeDrawer();
    for (const node of this.furniture) void motions.leave(node);
    comeIn(this.interactionPanel);
    comeIn(this.buttonInteractionBack);
    mgrGuide.sendGuideMsg('PanelMian.clickButtonInteractionl');
  }

  on_click_buttonInteractionBack() {
    if (!this.isPlaying) return;
    this.isPlaying = false;
    for (const node of this.furniture) void motions.enter(node);
    void motions.leave(this.interactionPanel);
    void motions.leave(this.buttonInteractionBack);
  }

  /**
   * Leaving and coming back both go through this list, so a node added here does both. The buttons
   * of the two drawers belong to it.
   */
  private get furniture(): UiNode[] {
    return [
      this.sourceGoldBar,
      this.sourceDiamondBar,
      this.buttonWelfare,
      this.buttonGames,
      this.buttonGuardFairy,
      this.buttonChangeRole,
      this.buttonMainRole,
      this.buttonMakeCloth,
      this.buttonCourse,
      this.buttonCheckModel,
      this.buttonActivity,
      this.comChannels,
      this.buttonTaskBar,
      this.groupRight,
    ];
  }

  /**
   * At most one drawer is open. With the games open, a tap on welfare first puts compFuns away and
   * brings buttonGames back, then swaps buttonWelfare for compWelfares.
   */
  private openDrawer(button: UiNode, shelf: UiNode) {
    this.closeDrawer();
    this.drawer = { button, shelf };
    void motions.leave(button);
    comeIn(shelf);
  }

  /**
   * Does nothing when no drawer is open, which openDrawer and the games menu rely on.
   */
  private closeDrawer() {
    if (!this.drawer) return;
    const { button, shelf } = this.drawer;
    this.drawer = undefined;
    void motions.leave(shelf);
    void motions.enter(button);
  }

  private fillData() {
    this.sourceDiamondBar.fillData(BASE_ITEM_ID.DIAMOND);
    this.sourceGoldBar.fillData(BASE_ITEM_ID.GOLD);
    showHeadQuest(this);
    // Without the fairy service the lookup uses 0. Here and below, an id without a row leaves the
    // icon as it was.
    const fairy = db.get_fairy_tale_db_map()[neighbour('mgrFairy')?.getCurSeniorFairyId() ?? 0];
    if (fairy) this.loaderFairyIcon.src = fairy.mainIcon;
    const role = db.get_role_db_map()[mgrRole.getCurSeniorRoleId()];
    if (role) this.loaderRoleIcon.src = role.mainIcon;
    const activity = db.get_activity_db_map()[cop_db.activity_list_version2[0] ?? 0];
    // Ends the whole method, so anything that does not depend on an activity belongs above this
    // line.
    if (!activity) return;
    this.loaderActivityIcon.src = activity.mainActivityIcon;
    this.loaderActivityName.src = activity.mainActivityNamePic;
  }

  private refreshButtons() {
    refreshSigns(this);
    const { comChannels } = this;
    // Shrinks but never enlarges: a height of 380 gives a scale of 0.5, while 100 would give 1.9
    // and is held at 1.
    comChannels.scale.set(Math.min(1, CHANNELS_HEIGHT / comChannels.height));
  }

  /**
   * Runs once, after buildUi has called beginLesson, so a lesson begun there keeps the games menu
   * and the favourites request back.
   */
  private settle() {
    if (this.context.openInteraction && !mgrGuide.isGuiding()) this.on_click_buttonInteraction();
    mgrAlertRouter.tryAlertView(1);
    mgrSdk.getFollowOfficialAccountState();
    if (!mgrGuide.isGuiding()) mgrSdk.addGameToMyFavorite();
    // The ratio works as a percentage: at 30, a draw of 30 or less asks. Nobody is asked before
    // all lessons are finished.
    const asks = mgrGuide.isAllGuideFinished() && Mathf.random(1, 100) <= cop_db.pop_review_ratio;
    if (asks) mgrReview.tryShowReviewDialog();
  }

  private thankForShortcut() {
    BaseFacade.mItem.addItem(BASE_ITEM_ID.DIAMOND, SHORTCUT_DIAMONDS, '添加到桌面奖励');
    mgrTip.addGotItemTip(BASE_ITEM_ID.DIAMOND, SHORTCUT_DIAMONDS);
    this.buttonAddShortcut.visible = false;
  }

  private async inviteFairy() {
    const fairy = await (PanelMain.fairy ??= Fairy.create());
    // The player may have left during the wait, and then the place must not receive her.
    if (!fairy || this.destroyed) return;
    const { place } = this;
    place.welcome(fairy);
    this.heroine.watch(fairy);
    // Chatter is given this same Wander, so it has to exist first.
    const wander = Scripts.add(place, new Wander(fairy, spotsIn(place.model)));
    Scripts.add(place, new Chatter(this, wander));
  }
}

/** What nobody has wanted yet is unseen where it belongs. */
function comeIn(node: UiNode) {
  // Drawers and the games panel were hidden in buildUi, so they must be made visible before they
  // move in.
  node.visible = true;
  void motions.enter(node);
}

/** Beside and behind the heroine, between the buttons, where the place has its points. */
function spotsIn(model: Object3D) {
  // The pattern covers the whole name, so point2 and point10 are both left out.
  const points = model.children.filter(({ name }) => /^point[1345]$/.test(name));
  // Draws the points towards the middle and puts them at one height: x 2 and z -1 become (1.24,
  // 0.95, -1). New vectors leave the model's own points untouched.
  return points.map(({ position: { x, z } }) => new Vector3(x * 0.62, 0.95, z));
}
