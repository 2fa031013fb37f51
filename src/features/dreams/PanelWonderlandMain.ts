import { MathUtils } from '../../engine/nodes.ts';
import { Tween } from '../../engine/Tween.ts';
import { ease } from '../../engine/ease.ts';
import { Stage } from '../../engine/Stage.ts';
import { isNodeVaild } from '../../core/isNodeVaild.ts';
import { Timer } from '../../core/Timer.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { offerRecording, startRecording } from '../../offers/offerRecording.ts';
import { Round } from '../../offers/Round.ts';
import { CutScene } from '../../people/story/CutScene.ts';
import { Master } from '../../people/heroine/Master.ts';
import { RoleAvatar } from '../../people/heroine/RoleAvatar.ts';
import { Daylight } from '../../render/light/Daylight.ts';
import { E_CAMERA_MODE, type View } from '../../ui/scene/CameraFollow.ts';
import { Director } from '../../ui/Director.ts';
import { effects } from '../../ui/scene/effects.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { leaveFor } from '../../ui/curtain/leaveFor.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { motions } from '../../ui/motion/motions.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { Story } from '../../ui/Story.ts';
import { UiHelper, type TouchState } from '../../ui/UiHelper.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { UiPackage } from '../../uikit/layout/UiPackage.ts';
import { Label } from '../../uikit/Label.ts';
import { Picture } from '../../uikit/Picture.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { clothesOf } from './clothesOf.ts';
import { DreamRoad, type Flower } from './DreamRoad.ts';
import { DreamRun } from './DreamRun.ts';
import { colourFor, FLOWERS, nameFlowerFor } from './flowers.ts';
import { mgrWonderland } from './mgrWonderland.ts';
import { showPieces } from './showPieces.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelWonderlandMain: { roleId: number };
  }
}

const filmNamed = (name: string) => `res/_unity/res/Conventional/${name}.json`;
const INTRO = filmNamed('myxj_2_timeline');
/** A seesaw stands at the end. A heroine who is tall enough tips it. */
const END = { tall: filmNamed('tanfei_timeline'), small: filmNamed('tanbudong_timeline') };
/** Metres before the arch where the last scene plays. */
const BEFORE_END = 5;

const RUNNING = 'move02_move02';
const STANDING = 'idle02_idle02';
const VIEW = { rotation: [-45, 0, 0], fov: 90, speed: 1 } satisfies View;
/** Metres that the camera sees. */
const FAR = 1000;
/** Metres that the camera is above the road and behind the heroine. */
const CAMERA = { y: 4.6, behind: 1.8 };
/** What a heroine of twice her size needs more, or at the edge of the road half of her would be outside. */
const TALL = { y: 1.4, behind: 1 };
/** The angles of the heroine, who leans into the run. */
const LEANING = [15, 180, 0] as const;
/** Metres above the road where flowers burst. */
const HEART = 0.5;
/** Seconds in which the heroine grows. */
const GROWING = 0.3;
/** Seconds in which the camera makes room for her. */
const MAKING_ROOM = 0.8;
/** The most seconds that a recording may have. */
const LONGEST_FILM = 180;
const QUESTION = '你确定要放弃本次获得奖励的机会吗？';

/** The road of dreams: the heroine runs, the finger steers, and flowers make her taller or smaller. */
export class PanelWonderlandMain extends withNodes(PanelBase3D, {
  CC_comOperation: UiNode,
  CC_imageHand: Picture,
  CC_comHint: UiNode,
  CC_labelHint: Label,
  CC_buttonBack: ScaleButton,
}) {
  static override readonly sourceName = 'ui://sleepwalkingWonderland/PanelWonderlandMain';
  override readonly PANEL_NAME = '梦游仙境主界面';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  declare context: { roleId: number };
  private readonly level = mgrWonderland.getCurLevelMapData();
  private readonly round = new Round(this, {
    steps: [(goOn) => this.reward(goOn), (goOn) => offerRecording(this, goOn)],
    goHome: () => leaveFor(this, () => PanelWarpWithAnim.warp('PanelWonderlandReady')),
  });
  private readonly story = new Story(this);
  /** How dark it is at home. Dreams are bright. */
  private readonly night = Daylight.night;
  private heroine!: Master;
  private road!: DreamRoad;
  /** Missing until the heroine may set out, and after she has arrived. */
  private run?: DreamRun<Flower>;
  private isRunning = false;
  private film?: CutScene;
  /** How far the camera is behind her now. */
  private readonly distance = { behind: CAMERA.behind };

  override getPreLoadModels() {
    return DreamRoad.modelsOf(this.level?.levelId ?? 0);
  }

  override getPreloadAnimations() {
    return [RUNNING];
  }

  override buildUi() {
    Daylight.night = 0;
    for (const node of [this.buttonBack, this.imageHand, this.comHint]) node.visible = false;
    this.labelHint.text = `碰到${nameFlowerFor(this.context.roleId)}会长高！`;
    mgrSound.play('runner');
    this.createScene();
    UiHelper.registerTouchEvent(this.comOperation, (touch) => this.steer(touch));
    this.arriving = this.stage(INTRO).arrival;
  }

  override onUncover() {
    super.onUncover();
    void this.begin();
  }

  override dispose() {
    this.story.end();
    Daylight.night = this.night;
    this.film?.destroy();
    this.heroine?.destroy();
    super.dispose();
  }

  on_click_buttonBack() {
    this.round.askToLeave(QUESTION);
  }

  private createScene() {
    const { roleId } = this.context;
    const { scene } = this.scene3DBack;
    this.heroine = new Master(roleId, undefined, clothesOf(roleId));
    this.heroine.isMain = false;
    this.heroine.commanding();
    this.heroine.angles.set(...LEANING);
    scene.add(this.heroine);
    this.road = new DreamRoad(this, this.level?.levelId ?? 0, colourFor(roleId));
    this.road.layGround(this.heroine);
    this.road.follow(0);
    this.camera.far = FAR;
    this.cameraFollow.lookMode = E_CAMERA_MODE.fixMode;
    this.cameraFollow.position.set(0, CAMERA.y, CAMERA.behind);
    this.cameraFollow.jumpTo({ ...VIEW, fov: fitRoad(VIEW.fov) });
  }

  /** The heroine falls asleep. From the second time on a tap is enough to skip that. */
  private async begin() {
    this.story.letSkip('PanelWonderlandMain', this.comOperation);
    await this.story.tell(async () => {
      Timer.callLater(2, () => mgrSound.play('bubble'), this.story);
      await this.film?.play(this.story);
    });
    this.showRoad();
    const { buttonBack, imageHand, comHint } = this;
    imageHand.visible = true;
    for (const node of [buttonBack, comHint]) {
      node.visible = true;
      void motions.pop(node);
    }
    void this.swayHand(imageHand.x);
    mgrSound.play('letsGo');
    this.run = new DreamRun(this.road.flowers, this.road.end, Stage.width);
    Timer.callLoopFrame(1, () => this.goOn(), this);
  }

  /** A heroine of its own acts in the film. The one on the road is hidden meanwhile. */
  private stage(name: string, z = 0) {
    const { roleId } = this.context;
    const heroine = new RoleAvatar(roleId, undefined, clothesOf(roleId));
    const film = (this.film = new CutScene(this.scene3DBack.scene, name, heroine));
    film.director.position.z = z;
    film.director.once('START', () => (this.heroine.active = false));
    this.buttonBack.visible = false;
    return film;
  }

  private showRoad() {
    this.film?.destroy();
    this.film = undefined;
    this.heroine.active = true;
  }

  private async swayHand(x: number) {
    const { imageHand } = this;
    while (imageHand.visible && !this.destroyed) {
      for (const side of [100, -100]) {
        await Tween.to(imageHand, { x: x + side }, { seconds: 0.5, ease: ease.sineInOut });
      }
    }
  }

  private steer({ bBeigin, bMove, stageX }: TouchState) {
    const { run } = this;
    if (!run) return;
    // The first touch only lets her set out.
    if (!this.isRunning) return bBeigin ? this.setOut() : undefined;
    if (bBeigin) run.press(stageX);
    else if (bMove) run.move(stageX);
    else run.release();
  }

  /** From now on she runs, whether or not a finger steers. */
  setOut() {
    this.isRunning = true;
    this.imageHand.visible = false;
    void motions.vanish(this.comHint);
    startRecording();
    this.scheduleOnce(LONGEST_FILM, () => mgrSdk.stopRecordVideo());
    this.heroine.playAnimation(RUNNING, { fade: 0.2 });
    for (const film of Object.values(END)) void CutScene.prepare(film);
    void UiPackage.prepare('ui://sleepwalkingWonderland/PanelWonderlandReward');
  }

  /** In each frame. While a dialog lies above the road she stands still. */
  private goOn() {
    const { run, heroine, road, cameraFollow } = this;
    if (!run || !this.isRunning || !this.isFocus) return;
    for (const flower of run.step(Timer.deltaTime)) this.catch(flower, run);
    heroine.position.set(run.x, 0, run.z);
    cameraFollow.position.z = run.z + this.distance.behind;
    road.follow(run.z);
    if (run.hasArrived) void this.arrive(run.scale);
  }

  private catch({ kind, colour }: Flower, run: DreamRun) {
    mgrSound.play(kind === 'error' ? 'wrong' : 'correct');
    if (kind === 'special') return this.offerGiant(run);
    this.burst(colour);
    this.grow(run.scale);
  }

  private offerGiant(run: DreamRun) {
    Director.openPanel('PanelWonderlandDialog', {
      successCallback: () => {
        if (run.isGiant || this.run !== run || !isNodeVaild(this)) return false;
        run.becomeGiant();
        this.burst(0);
        this.grow(run.scale);
        return true;
      },
      failCallback: () => {},
    });
  }

  private burst(colour: number) {
    effects.play(FLOWERS[colour].burst, this.heroine, { y: HEART });
  }

  private grow(scale: number) {
    const size = { x: scale, y: scale, z: scale };
    void Tween.to(this.heroine.scale, size, { seconds: GROWING, ease: ease.backOut });
    const more = Math.max(0, scale - 1);
    const slowly = { seconds: MAKING_ROOM, ease: ease.sineInOut };
    void Tween.to(this.cameraFollow.position, { y: CAMERA.y + more * TALL.y }, slowly);
    void Tween.to(this.distance, { behind: CAMERA.behind + more * TALL.behind }, slowly);
  }

  /** Tall or small, she has come to the end, and the next stretch is open. */
  private async arrive(scale: number) {
    this.run = undefined;
    this.isRunning = false;
    this.heroine.playAnimation(STANDING);
    mgrWonderland.unLockLevel();
    const isTall = scale > (this.level?.needScale ?? 0);
    const film = isTall ? END.tall : END.small;
    const story = new Story(this);
    await story.tell(async () => {
      await this.stage(film, this.road.end + BEFORE_END).play(story);
    });
    this.round.celebrate();
  }

  /** What lay at the end of the road. A piece of the sleepwalker is then shown among the others. */
  private reward(goOn: () => void) {
    const rewardCoinCount = this.level?.rewardCoinCount ?? 0;
    const fEndCallback = (isPiece: boolean) => {
      if (isPiece) showPieces(goOn);
      else goOn();
    };
    Director.openPanel('PanelWonderlandReward', { rewardCoinCount, fEndCallback });
  }
}

/** A slim screen shows more from top to bottom, so that the road is as wide on it as on the usual one. */
function fitRoad(fov: number) {
  const slimness = Math.max(1, Director.height / Director.width / Director.standardRatio);
  const half = Math.tan(MathUtils.degToRad(fov / 2)) * slimness;
  return 2 * MathUtils.radToDeg(Math.atan(half));
}
