import { cop_db } from '../../core/cop_db.ts';
import { Logger } from '../../core/Logger.ts';
import { Mathf } from '../../core/Mathf.ts';
import { mgrReview } from '../../host/mgrReview.ts';
import { Vector3 } from '../../engine/nodes.ts';
import { effects } from '../../ui/scene/effects.ts';
import { PanelWarp } from '../../ui/curtain/PanelWarp.ts';
import { Director } from '../../ui/Director.ts';
import { type Door, doors } from '../../ui/feature.ts';
import { mgrAlertRouter, MOMENT } from '../../ui/news/mgrAlertRouter.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { Story } from '../../ui/Story.ts';
import { beginFirstGame } from './beginLesson.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { PanelMain } from './PanelMain.ts';
import { RoleSwitch } from './RoleSwitch.ts';
import { showNewcomer } from './showNewcomer.ts';

/** From where the player comes home. Without any of this she was on a screen that needs no welcome. */
export interface Arrival {
  bFromPractice?: boolean;
  bFromPurify?: boolean;
  bNewRole?: boolean;
  bRoleSwitch?: boolean;
  /** The heroine whom the player has chosen, with one of the last two. */
  newRoleId?: number;
  /** The game has just started. */
  bFromLoading?: boolean;
  /** The menu of games shall be open. */
  openInteraction?: boolean;
}

/** Metres to the side, where nobody sees the heroine. */
const AWAY = 100;
/** From there the fairy comes to see who is new. */
const FAR = new Vector3(2, 1, -1.5);
/** Seconds after which all goes on even if the heroine has not come. */
const PATIENCE = 8;
/** Seconds until one has looked around. */
const SETTLED = 0.5;
const PORTAL = { y: 1, z: -1, seconds: 7 };
const LANDING = { y: 0.3, z: 0.25, seconds: 5 };
/** Seconds until the heroine steps out of the portal. */
const KNOCK = 1.5;
const ENTRANCES = ['zjm_jinchang01_zjm_jinchang01', 'zjm_jinchang02_zjm_jinchang02'];

/** Gets everybody to their places, and gives what happens as soon as one sees them. */
export function arrive(home: PanelMain): () => void {
  const { context } = home;
  const { bNewRole, bRoleSwitch, bFromLoading } = context;
  const game = Object.values(doors).find(({ comesBackAs }) => comesBackAs && context[comesBackAs]);
  if (game) return comeDown(home, game);
  if (bNewRole || bRoleSwitch) return meetAnother(home);
  home.createFairy();
  return bFromLoading ? stepIn(home) : () => home.scheduleOnce(SETTLED, () => lookAround(home));
}

/** From a game in the sky, whose picture goes over into this one. */
function comeDown(home: PanelMain, { opens, sky }: Door) {
  const { cameraFollow, heroine } = home;
  const game = opens && Director.findPanelByName(opens);
  home.createFairy();
  if (sky) cameraFollow.fallFrom(sky, game instanceof PanelBase3D ? game.camera : undefined);
  cameraFollow.enabled = false;
  heroine?.commanding();
  heroine?.position.setX(AWAY);
  return () => {
    cameraFollow.enabled = true;
    mgrAlertRouter.tryAlertView(MOMENT.home);
    effects.play('eff_ui_zhoubisai_show', home.scene3DBack.scene, LANDING);
    void appear(home, 'come02_come02').then(() => {
      cameraFollow.endRotation.x = 0;
      home.registerTouch();
    });
    home.fadeInAction();
    if (mgrGuide.isAllGuideFinished()) home.on_click_buttonInteraction();
  };
}

/** When the game starts, through a portal. A player who knows that need not wait for the buttons. */
function stepIn(home: PanelMain) {
  const { heroine } = home;
  heroine?.commanding();
  heroine?.position.setX(AWAY);
  return async () => {
    effects.play('e_chuansongmen_jin_fen', home.scene3DBack.scene, PORTAL);
    const story = new Story(home);
    if (story.isKnownAs('stepIn')) home.fadeInAction();
    await story.tell(async () => {
      await story.wait(KNOCK);
      await appear(home, ENTRANCES[Mathf.random(0, 1)]);
    });
    heroine?.freedom();
    settle(home);
  };
}

/** The player has chosen who she wants to be. */
function meetAnother(home: PanelMain) {
  const roleSwitch = (home.roleSwitch = new RoleSwitch(home));
  return () => void roleSwitch.play().then(() => takeOver(home));
}

/** The new heroine is at home. */
function takeOver(home: PanelMain) {
  home.roleSwitch = undefined;
  home.createFairy();
  home.fairyMain?.position.copy(FAR);
  home.fairyMain?.back2Master(() => home.fairyMain?.freedom());
  home.registerTouch();
  home.scheduleOnce(SETTLED, () => {
    beginFirstGame(home);
    home.heroine?.freedom();
    home.fadeInAction();
    showNewcomer(home);
  });
}

function lookAround(home: PanelMain) {
  settle(home);
  if (!mgrGuide.isAllGuideFinished()) return;
  Logger.log('新手引导全部完成，则主界面尝试触发评分弹出框');
  if (Mathf.random(1, 100) <= cop_db.pop_review_ratio) mgrReview.tryShowReviewDialog();
  else Logger.log('  概率不满足');
}

function settle(home: PanelMain) {
  // The player may be on her way to another screen by now, and would never see it.
  if (home.isFocus && !PanelWarp.isLeaving) mgrAlertRouter.tryAlertView(MOMENT.home);
  home.fadeInAction();
  home.registerTouch();
}

/** The heroine appears with the first picture of an animation, or without one if that does not come. */
async function appear(home: PanelMain, animId: string) {
  const { heroine } = home;
  const onStart = () => heroine?.position.setX(0);
  await new Story(home).until(PATIENCE, (onEnd) => {
    if (heroine) heroine.playAnimation(animId, { fade: 0, onStart, onEnd });
    else onEnd();
  });
  onStart();
}
