import { GameCross } from '../../host/GameCross.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { Global } from '../../core/Global.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import { PlaceView } from '../../render/PlaceView.ts';
import { Birdsong } from '../../ui/sound/Birdsong.ts';
import { Dusk } from '../../ui/motion/Dusk.ts';
import { EffectScene } from '../../ui/scene/EffectScene.ts';
import { EffectView } from '../../ui/scene/EffectView.ts';
import type { View } from '../../ui/scene/CameraFollow.ts';
import { ways } from '../../ui/feature.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { leaveFor } from '../../ui/curtain/leaveFor.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { motions } from '../../ui/motion/motions.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { arrive, type Arrival } from './arrive.ts';
import { beginLesson } from './beginLesson.ts';
import { enter } from '../../ui/curtain/enter.ts';
import type { Panels } from '../../ui/Panels.ts';
import { newNatalIn, oldNatalOut } from './formerSwitch.ts';
import { followHeadQuest, skipClosedQuests } from './headQuest.ts';
import { nod, wave } from './gestures.ts';
import { HomeBubble } from './HomeBubble.ts';
import { HomeCamera } from '../../people/place/HomeCamera.ts';
import { CONTROLS, HomeControls } from './HomeControls.ts';
import { HomeDoors } from './HomeDoors.ts';
import { MainScene } from './MainScene.ts';
import type { Master } from '../../people/heroine/Master.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';
import { celebrateNewYear } from './newYear.ts';
import { RoleAvatar } from '../../people/heroine/RoleAvatar.ts';
import { Residents } from './Residents.ts';
import { RoleSwitch } from './RoleSwitch.ts';
import { showHome, SIGNS } from './showHome.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelMain: Arrival;
  }
}

const MAP = 'map01';
const MUSIC = 'home';
const SHORTCUT_DIAMONDS = 50;
/** Seconds in which everything makes room, before a game in the sky begins. */
const FAREWELL = 0.3;

/** Home: the heroine on her terrace, and the way to everything else. */
export class PanelMain extends withNodes(PanelBase3D, {
  ...SIGNS,
  ...CONTROLS,
  CC_buttonGuardFairy: ScaleButton,
  CC_buttonMainRole: ScaleButton,
  CC_buttonChangeRole: ScaleButton,
  CC_buttonAddShortcut: ScaleButton,
  CC_buttonInteractionMagic: ScaleButton,
  CC_imageTaskHead: UiNode,
  CC_imgBgFairyIcon: UiNode,
  CC_imgBgRoleIcon: UiNode,
  CC_labelFairyDialog: Label,
  CC_comCross: UiNode,
  CC_comJumpSingle: UiNode,
}) {
  static override readonly sourceName = 'ui://main/PanelMain';
  /** The one that is open. */
  static instance?: PanelMain;
  /** The ways to all features, by the numbers that tables use. */
  static readonly router2Fun = ways;
  override readonly PANEL_NAME = '主界面';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  declare context: Panels['PanelMain'];

  /** The scene, with the terrace and all who are there. */
  declare place: PlaceView;
  declare mainScene: MainScene;
  declare residents: Residents;
  /** While another heroine comes. */
  roleSwitch?: RoleSwitch;
  /** On the way to a game in the sky. */
  bWarpScene = false;
  /** Effects behind buttons. */
  glows!: EffectScene;
  readonly doors = new HomeDoors(this);
  private controls!: HomeControls;
  private bubble!: HomeBubble;
  /** What happens as soon as one sees home. */
  private begin?: () => void;

  /** Has home ready, and the heroine if the player has chosen her. */
  static prepare() {
    void PlaceView.prepare(MAP);
    const roleId = mgrRole.getNatalRoleId();
    if (roleId) void RoleAvatar.prepare(roleId, mgrPart.getLastClothes());
  }

  override get cameraFollow() {
    return super.cameraFollow as HomeCamera;
  }

  override getPreLoadModels() {
    return [MAP, ...(this.context.newRoleId ? RoleSwitch.models : [])];
  }

  override buildUi() {
    PanelMain.instance = this;
    this.controls = new HomeControls(this);
    this.bubble = Scripts.add(this.comFairyTip, new HomeBubble(this));
    beginLesson(this);
    mgrSound.play(MUSIC);
    const { sourceGoldBar, sourceDiamondBar } = this;
    mgrTip.initCurrencyIconPosition(sourceGoldBar.spriteCoinIcon, sourceDiamondBar.spriteCoinIcon);
    this.createScene();
    this.residents.inviteHeroine();
    this.begin = arrive(this);

    skipClosedQuests();
    this.fillData();
    this.doors.refresh();
    this.schedule(1, () => this.doors.refresh());
    celebrateNewYear(this);
    motions.breathe(this.imageGet);
    nod(this.imageTaskHead);
    wave(this.loaderActivityName);
    EffectView.behind(this.buttonGarden, 'eff_ui_zjm_anniu');
    this.glows = this.createScene3D(1, new EffectScene());
    this.glows.show('eff_ui_zjm_tubiao', this.buttonMainRole);

    Global.registerListeners(this, {
      GOAL_STATE_CHANGE: () => this.fillData(),
      MSG_TAP_DOOR: (button) => this.doors.tap(button),
      MSG_SOURCE_GOLD: () => this.on_click_buttonInteraction(),
      MSG_FAIRY_MAIN_DIALOGUE: ({ text }) => this.bubble.say(text),
      MSG_PANEL_MAIN_CAMERA_2_ONLINE: () => this.makeRoomForGift(true),
      MSG_PANEL_MAIN_CAMERA_2_NORMAL: () => this.makeRoomForGift(false),
      SDK_INSTALL_SHORTCUT_SUC: () => this.thankForShortcut(),
    });
    GameCross.create(this.comCross);
    mgrSdk.getFollowOfficialAccountState();
    if (!mgrGuide.isGuiding()) mgrSdk.addGameToMyFavorite();
  }

  override onUncover() {
    this.begin?.();
    this.begin = undefined;
  }

  override onFocus(isFocus: boolean) {
    super.onFocus(isFocus);
    if (isFocus && this.isLoaded) this.controls.rest();
    GameCross.setVisible(isFocus && mgrGuide.isAllGuideFinished());
  }

  override dispose() {
    // The next one may be there already.
    if (PanelMain.instance === this) PanelMain.instance = undefined;
    this.residents?.destroy();
    super.dispose();
  }

  get heroine() {
    return this.residents.heroine;
  }
  set heroine(heroine: Master | undefined) {
    this.residents.heroine = heroine;
  }
  get fairyMain() {
    return this.residents.fairy;
  }
  get hasOpenDrawer() {
    return this.controls.drawer !== undefined;
  }
  createFairy() {
    this.residents.inviteFairy();
  }
  registerTouch() {
    this.residents.answerTaps();
  }

  /** Brings in all that one can tap, step by step. */
  fadeInAction() {
    const { controls, glows, buttonChangeRole, buttonDecSwitch } = this;
    if (controls.isHere) return;
    const isGuiding = mgrGuide.isGuiding();
    if (this.context.openInteraction && !isGuiding) return controls.openGames();
    controls.enter();
    if (isGuiding || glows.isOn(buttonChangeRole)) return;
    for (const node of [buttonChangeRole, buttonDecSwitch]) {
      glows.show('eff_ui_qingdian_glow', node);
    }
  }

  /** And takes it away again. */
  fadeOutAction() {
    this.controls.leave();
  }

  on_click_buttonDecSwitch() {
    this.mainScene.goOn();
  }

  on_click_buttonCallRole() {
    this.roleSwitch?.summon();
  }

  /** As heroines left and came before there was a throne. */
  oldNatalOut() {
    oldNatalOut(this);
  }
  newNatalIn() {
    newNatalIn(this);
  }

  on_click_buttonTaskBar() {
    const way = followHeadQuest();
    this.fillData();
    if (way) ways[way]?.();
  }

  on_click_buttonGames() {
    this.controls.openDrawer(this.buttonGames, this.compFuns);
  }
  on_click_buttonWelfare() {
    this.controls.openDrawer(this.buttonWelfare, this.compWelfares);
  }
  on_click_buttonArrowFuncs() {
    this.controls.closeDrawer();
  }
  on_click_buttonArrowWelfare() {
    this.controls.closeDrawer();
  }

  on_click_buttonInteraction() {
    this.controls.openGames();
    mgrGuide.sendGuideMsg('PanelMian.clickButtonInteractionl');
  }
  on_click_buttonInteractionBack() {
    this.controls.closeGames();
  }

  /** The camera goes up, and the game begins where it arrives. */
  rise(screen: keyof Panels, sky: View, makeUp: () => void) {
    if (this.bWarpScene) return;
    this.bWarpScene = true;
    this.cameraFollow.rise(sky);
    this.residents.commanding();
    this.fadeOutAction();
    this.scheduleOnce(FAREWELL, () => leaveFor(this, () => enter.warpAtOnce(screen), { makeUp }));
  }

  /** Without the terrace there is nothing to tap, also if this is the first screen. */
  protected override fail(error: unknown) {
    super.fail(error);
    if (!this.back && !this.destroyed) this.giveUp();
  }

  private createScene() {
    const place = (this.place = this.enterPlace(PlaceView.create(MAP)));
    const camera = Scripts.add(place.camera, new HomeCamera());
    this.residents = new Residents(place);
    Scripts.add(this.resNode, new Dusk());
    Scripts.add(this.resNode, new Birdsong());
    this.mainScene = Scripts.add(place, new MainScene(this, camera));
  }

  private makeRoomForGift(isGiving: boolean) {
    if (this.bWarpScene || this.isClosing) return;
    this.cameraFollow.makeRoom(isGiving);
    this.residents.facePlayer();
  }

  private fillData() {
    showHome(this);
    this.doors.showTries();
  }

  /**
   * Once, however often the channel says so. A home that only waits for the end of a video hears of it,
   * too, and must leave it to the new one.
   */
  private thankForShortcut() {
    if (!this.parent || !this.buttonAddShortcut.visible) return;
    BaseFacade.mItem.addItem(BASE_ITEM_ID.DIAMOND, SHORTCUT_DIAMONDS, '添加到桌面奖励');
    mgrTip.addGotItemTip(BASE_ITEM_ID.DIAMOND, SHORTCUT_DIAMONDS);
    this.buttonAddShortcut.visible = false;
  }
}
