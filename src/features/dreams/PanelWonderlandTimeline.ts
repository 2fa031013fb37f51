import { Timer } from '../../core/Timer.ts';
import { CutScene } from '../../people/story/CutScene.ts';
import { RoleAvatar } from '../../people/heroine/RoleAvatar.ts';
import { natalRoleId } from '../../people/natalPair.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { leaveFor } from '../../ui/curtain/leaveFor.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { motions } from '../../ui/motion/motions.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { Story } from '../../ui/Story.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { clothesOf } from './clothesOf.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelWonderlandTimeline: void;
  }
}

const FILM = 'res/_unity/res/Conventional/timeline_01.json';
/** Pictures of the film in a second, and those at which something sounds. */
const PACE = 60;
const SOUNDS = [
  ['curtain', 40],
  ['rainbow', 316],
] as const;

/** Seconds after which the heroine says something, and for which it stays. */
const LINES = [5.4, 8.6];
const READING = 2.4;

/** A film: the heroine falls asleep and finds the road. The player may skip it. */
export class PanelWonderlandTimeline extends withNodes(PanelBase3D, {
  CC_buttonSkin: Button,
  CC_comTalk_1: UiNode,
  CC_comTalk_2: UiNode,
}) {
  static override readonly sourceName = 'ui://sleepwalkingWonderland/PanelWonderlandTimeline';
  override readonly PANEL_NAME = '梦游仙境timeline';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  private readonly story = new Story(this);
  private film!: CutScene;

  /** The bedroom is so large that a slow line may take longer for it than anybody waits for a film. */
  override getPreLoadModels() {
    return ['myxj'];
  }

  override buildUi() {
    for (const talk of [this.comTalk_1, this.comTalk_2]) talk.visible = false;
    const roleId = natalRoleId();
    const heroine = new RoleAvatar(roleId, undefined, clothesOf(roleId));
    this.film = new CutScene(this.scene3DBack.scene, FILM, heroine);
    this.arriving = this.film.arrival;
    this.film.director.once('START', () => {
      for (const [sound, picture] of SOUNDS) {
        Timer.callLater(picture / PACE, () => mgrSound.play(sound), this.story);
      }
      [this.comTalk_1, this.comTalk_2].forEach((bubble, i) => {
        Timer.callLater(LINES[i], () => this.say(bubble), this.story);
      });
    });
  }

  override onUncover() {
    void motions.enter(this.buttonSkin);
    void this.play();
  }

  override dispose() {
    this.story.end();
    this.film?.destroy();
    super.dispose();
  }

  on_click_buttonSkin() {
    this.story.skip();
  }

  private say(bubble: UiNode) {
    bubble.visible = true;
    void motions.pop(bubble);
    Timer.callLater(READING, () => void motions.vanish(bubble), this.story);
  }

  private async play() {
    await this.story.tell(() => this.film.play(this.story));
    leaveFor(this, () => PanelWarpWithAnim.warp('PanelWonderlandReady'));
  }
}
