/*
 * Plays one conversation as a chain of movie rows in front of a 3D place, then hands over to the
 * dressing screen. Building the panel links the place and starts loading the story; the story
 * names the first row, and a tap on next asks for the row after the current one until there is
 * none. A row can bring the heroine or the fairy into view, aim the camera at the speaker and set
 * the name and the words. The last tap and the skip button share one exit, which is taken once.
 */
import { db, type Row } from '../../core/db.ts';
import { ANIMATION_DB_ID } from '../../core/ids/ANIMATION_DB_ID.ts';
import { Global } from '../../core/Global.ts';
import { Vector3, type Object3D } from '../../engine/nodes.ts';
import { mgrMaterial } from '../../render/materials/mgrMaterial.ts';
import { Model } from '../../render/Model.ts';
import { leaveFor } from '../../ui/curtain/leaveFor.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Panels } from '../../ui/Panels.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { Story } from '../../ui/Story.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';
import { mgrStage } from '../../people/story/mgrStage.ts';
import { mgrStory, RoleType } from '../../people/story/mgrStory.ts';
import { RoleAvatar } from '../../people/heroine/RoleAvatar.ts';
import { natalFairyId, natalRoleId } from '../../people/natalPair.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelStoryScene: { storyId: number; isFree?: boolean };
  }
}

const PLACE = 'map_hudong';
/** Pixels of the pictures between the words. */
const PICTURE = 30;
/** Seconds after which the talk begins, even if pictures between its words have not come. */
const PATIENCE = 5;
/** How the camera sees who speaks: in metres from her, and from her feet. Fairies are small. */
const ROLE_VIEW = { distance: 1.95, x: 0.05, y: 0.9 };
const FAIRY_VIEW = { distance: 1.4, x: -0.05, y: 0.18 };

/** The heroine and a guest talk about the next letter, line by line. Then she dresses for it. */
export class PanelStoryScene extends withNodes(PanelBase3D, {
  CC_buttonSkip: ScaleButton,
  CC_buttonNext: ScaleButton,
  CC_labelName: Label,
  CC_labelContent: Label,
}) {
  static override readonly sourceName = 'ui://stage/PanelStoryScene';
  override readonly PANEL_NAME = '剧情界面';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  declare context: Panels['PanelStoryScene'];
  private readonly leftPos = new Vector3(-0.5, 0, 0);
  private readonly rightPos = new Vector3(0.5, 0.5, 0);
  private avatar?: RoleAvatar;
  private npc?: Model;
  /**
   * Zero until the first row is played, which is how playStory knows that the camera must be set
   * in place at once.
   */
  private curMovieId = 0;
  private isOver = false;

  override getPreLoadModels() {
    return [PLACE];
  }

  override buildUi() {
    this.linkModelAtBack(PLACE);
    // Not awaited, so the guide nodes below are registered while the story is still loading.
    void this.begin();
    mgrGuide.registerGuideNode('PanelStoryScene.buttonNext', this.buttonNext);
    mgrGuide.registerGuideNode('PanelStoryScene.buttonSkip', this.buttonSkip);
  }

  on_click_buttonNext() {
    const next = mgrStory.getNextMovieId(this.curMovieId);
    // With no next id the talk is over, and the last tap leaves the same way as skip. The guide
    // then hears of the skip first and of the next button after it.
    if (next) this.playStory(next);
    else this.on_click_buttonSkip();
    mgrGuide.sendGuideMsg('PanelStoryScene.clickButtonNext');
  }

  on_click_buttonSkip() {
    if (this.isOver) return;
    this.isOver = true;
    const { isFree } = this.context;
    // Read once, so that giveEnergy and the dressing screen get the same id, even if the current
    // stage changes in between.
    const stageId = mgrStage.getCurrentStageId();
    const makeUp = () => mgrStage.giveEnergy(stageId, '关卡没有打开');
    const dress = () => PanelWarpWithAnim.warp('PanelChangeCloth', { stageId, isFree });
    leaveFor(this, dress, { makeUp });
    mgrGuide.sendGuideMsg('PanelStoryScene.clickButtonSkip');
  }

  private async begin() {
    const { storyId } = this.context;
    await new Story(this).until(PATIENCE, (done) => mgrStory.loadAllStoryRes(storyId, done));
    this.playStory(db.get_story_db(storyId)?.startMovieId ?? 0);
  }

  private playStory(movieId: number) {
    // Must be read before the next line overwrites the id.
    const isFirst = !this.curMovieId;
    this.curMovieId = movieId;
    const line = db.get_movie_db(movieId);
    // An id without a row keeps the previous speaker and words on the screen, but curMovieId has
    // already moved, so the next tap continues from this id.
    if (!line) return;
    if (line.roleType === RoleType.role) this.letRoleSpeak(line);
    if (line.roleType === RoleType.fairy) this.letFairySpeak(line);
    // Comes after the speaker has set target, distance and offset, since the camera jumps to those
    // values. Later rows leave out the jump.
    if (isFirst) this.cameraFollow.setToEnd();
    this.labelContent.text = mgrStory.parseContent(line.content, PICTURE, PICTURE);
  }

  private letRoleSpeak({ roleId, bodyAnim, sfxSoundId }: Row<'movie_db'>) {
    // A row with roleId 0 means the player's own heroine.
    const speaker = roleId || natalRoleId();
    // Consecutive rows of one speaker keep the avatar; another speaker replaces it, and the old
    // one is unlinked first.
    if (this.avatar?.roleId !== speaker) {
      this.unLinkModelAtBack(this.avatar);
      const worn = speaker === natalRoleId() ? mgrPart.getLastClothes() : [];
      this.avatar = new RoleAvatar(speaker, undefined, worn);
      this.avatar.setShowAfterLoadedMain();
      this.avatar.position.copy(this.leftPos);
      this.linkModelAtBack(this.avatar);
    }
    if (bodyAnim) this.avatar.playAnimation(bodyAnim);
    this.listenTo(this.avatar, ROLE_VIEW, db.get_role_db(speaker)?.name, sfxSoundId);
  }

  private letFairySpeak({ roleId, bodyAnim, sfxSoundId }: Row<'movie_db'>) {
    const fairy = db.get_fairy_tale_db(roleId || natalFairyId());
    if (!fairy) return;
    // Compares models, not fairies, so two fairies that share a model also share the instance.
    if (this.npc?.modelId !== fairy.modelId) {
      this.unLinkModelAtBack(this.npc);
      const npc = Global.poolManager.get(Model, fairy.modelId);
      npc.position.copy(this.rightPos);
      npc.safeCall(() => mgrMaterial.setCartonShader(npc.resNode, npc.modelId));
      this.linkModelAtBack(npc);
      this.npc = npc;
    }
    const idle = ANIMATION_DB_ID.zj_chun_01_idle01;
    // A row with a bodyAnim queues that clip and then the idle one; without it the list holds the
    // idle clip alone.
    this.npc.playAnims(undefined, bodyAnim ? [bodyAnim, idle] : [idle]);
    this.listenTo(this.npc, FAIRY_VIEW, fairy.name, sfxSoundId);
  }

  private listenTo(speaker: Object3D, view: typeof ROLE_VIEW, name = '', soundId = 0) {
    this.labelName.text = name;
    Object.assign(this.cameraFollow, { target: speaker, distance: view.distance });
    this.cameraFollow.offset.set(view.x, view.y, 0);
    if (soundId) mgrSound.play(soundId);
  }
}
