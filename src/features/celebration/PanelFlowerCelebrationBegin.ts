/*
 * Plays a comic page and then lets the player go on to the festival. buildUi puts the page into
 * its empty state and starts the voice and the guide; onUncover then runs turnPage, which brings
 * in the pictures, bubbles and heroine at a steady pace. The title and the buttons follow only
 * when that story is over. From there the player warps to the main festival panel or back home, or
 * opens the reward preview.
 */
import { db } from '../../core/db.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import { Director } from '../../ui/Director.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { motions } from '../../ui/motion/motions.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { PanelWarpWithWhite } from '../../ui/curtain/PanelWarpWithWhite.ts';
import { Story } from '../../ui/Story.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelFlowerCelebrationBegin: void;
  }
}

const GUIDE = 1800;
/** The voice of the preview, which may still be speaking. */
const PREVIEW_SOUND = 'hello';
/** Seconds between two pictures of the page. */
const PACE = 0.45;

/** A comic page: the valley prepares its festival, and one dancer is missing. */
export class PanelFlowerCelebrationBegin extends withNodes(PanelBase3D, {
  CC_imageStory1: Picture,
  CC_imageStory2: Picture,
  CC_imageStory3: Picture,
  CC_imageStory4: Picture,
  CC_comBubble1: UiNode,
  CC_comBubble2: UiNode,
  CC_comBubble: UiNode,
  CC_loaderRole: Loader,
  CC_imageFlower: Picture,
  CC_imageTextTip: Picture,
  CC_imageTitle: Picture,
  CC_buttonBack: ScaleButton,
  CC_buttonReward: ScaleButton,
  CC_buttonStart: Button,
}) {
  static override readonly sourceName = 'ui://flowerCelebration/PanelFlowerCelebrationBegin';
  override readonly PANEL_NAME = '花之庆典漫画界面';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;

  override buildUi() {
    const { imageStory1, imageStory2, imageStory3, imageStory4, loaderRole } = this;
    const { imageTitle, buttonBack, buttonReward } = this;
    // Whatever is hidden here comes back through motions.enter in turnPage, so a new picture needs
    // its place in both methods.
    for (const node of [imageStory1, imageStory2, imageStory3, imageStory4]) motions.hide(node);
    for (const node of [loaderRole, imageTitle, buttonBack, buttonReward]) motions.hide(node);
    // These nodes are switched invisible instead, because pop makes them visible again just before
    // it plays its motion.
    for (const node of this.later) node.visible = false;
    const row = db.get_role_db(mgrRole.getNatalRoleId());
    loaderRole.src = row?.flowerCelebrationHeadIcon ?? '';
    // The stop has to come before the play: when the config names no sound, the next line plays
    // this same voice, and a later stop would cut it off.
    mgrSound.stopSound(PREVIEW_SOUND);
    mgrSound.play(db.get_flower_celebration_config_db(1)?.preSoundId ?? PREVIEW_SOUND);
    mgrGuide.startGuide(GUIDE);
  }

  override onUncover() {
    void this.turnPage();
  }

  on_click_buttonStart() {
    mgrGuide.sendGuideMsg('PanelFlowerCelebrationBegin.clickButtonStart');
    PanelWarpWithWhite.warp('PanelFlowerCelebrationMain');
  }

  on_click_buttonReward() {
    Director.openPanel('PanelFlowerCelebrationRewardPreview');
  }

  on_click_buttonBack() {
    PanelWarpWithAnim.warp('PanelMain');
  }

  /** What does not come in from the edge, but pops up in its place. */
  private get later(): UiNode[] {
    const { comBubble1, comBubble2, comBubble, imageFlower, imageTextTip, buttonStart } = this;
    return [comBubble1, comBubble2, comBubble, imageFlower, imageTextTip, buttonStart];
  }

  /** Picture by picture, and the heroine at last, who says that she will come. */
  private async turnPage() {
    const story = new Story(this);
    // Does not wait for the motion itself, only for the pace, so the next picture starts 0.45
    // seconds after this one however long the motion lasts.
    const enter = (node: UiNode) => {
      void motions.enter(node);
      return story.wait(PACE);
    };
    // With full waits the four pictures start at 0, 0.45, 0.9 and 1.35 seconds, the heroine at
    // 1.8, the flower pops up at 2.25, her bubble at 2.45 and the text at 2.65.
    await story.tell(async () => {
      await enter(this.imageStory1);
      await enter(this.imageStory2);
      pop(this.comBubble1);
      await enter(this.imageStory3);
      pop(this.comBubble2);
      await enter(this.imageStory4);
      await enter(this.loaderRole);
      pop(this.imageFlower);
      await story.wait(0.2);
      pop(this.comBubble);
      // The empty object lets a heroine without a row pass: the sound is then undefined and is
      // skipped.
      const { flowerCelebrationStartSound } = db.get_role_db(mgrRole.getNatalRoleId()) ?? {};
      if (flowerCelebrationStartSound) mgrSound.play(flowerCelebrationStartSound);
      await story.wait(0.2);
      pop(this.imageTextTip);
    });
    for (const node of [this.imageTitle, this.buttonBack, this.buttonReward]) {
      void motions.enter(node);
    }
    pop(this.buttonStart);
    // The guide has been running since buildUi, but it gets the button only now that the button is
    // visible.
    mgrGuide.registerGuideNode('PanelFlowerCelebrationBegin.buttonStart', this.buttonStart);
  }
}

function pop(node: UiNode) {
  node.visible = true;
  void motions.pop(node);
}
