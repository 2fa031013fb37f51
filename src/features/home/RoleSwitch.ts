import { db } from '../../core/db.ts';
import { RES_TYPE } from '../../core/RES_TYPE.ts';
import { ResLoader } from '../../core/ResLoader.ts';
import { Timer } from '../../core/Timer.ts';
import { Tweens } from '../../core/Tweens.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import { Model } from '../../render/Model.ts';
import { effects } from '../../ui/scene/effects.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { Story } from '../../ui/Story.ts';
import { burn, extinguish, prepareFire } from '../../people/place/burning.ts';
import { Film } from '../../people/story/Film.ts';
import { Master } from '../../people/heroine/Master.ts';
import { CallingWand } from './CallingWand.ts';
import type { PanelMain } from './PanelMain.ts';
import { RoleAvatar } from '../../people/heroine/RoleAvatar.ts';
import { IDLE } from '../../people/heroine/RoleAvatarActing.ts';
import { ThroneRoom } from '../../people/place/ThroneRoom.ts';

const MUSIC = { choice: 'choice', home: 'home' } as const;
const SOUNDS = {
  leave: 'fairyLeaves',
  gather: 'glow',
  appear: 'magicLands',
  wand: 'magicTrail',
  call: 'contract',
  burn: 'dissolve',
} as const;
const GUIDE = 200;

const GOODBYE = 'zjm_huanren01_zjm_huanren01';
const COME = 'zjm_huanren02_come01';
const WAIT = 'zjm_huanren02_idle01';
const ENTRANCE = 'zjm_huanren02_come02';

/** Seconds in which the old heroine turns into light. */
const VANISH = 0.2;
/** Seconds for which light gathers before the new heroine stands in it. */
const GATHERING = 1.5;
/** The wand comes so many seconds before the new heroine stands there. */
const EARLY = 1;
/** Seconds until the wand sinks after the call, and for which the heroine takes a breath then. */
const PAUSE = 0.3;
const BREATH = 0.5;
/** In the middle of her entrance one place turns into the other. */
const CHANGE = { after: 2.25, seconds: 1.5 };
/** Seconds after which the story goes on without a file, or without a heroine who has not come. */
const PATIENCE = 8;

/**
 * Another heroine comes home. The one who is here says goodbye, the new one appears before a throne, and when
 * the player calls her she brings the terrace along. Each step ends by itself, so that nothing that is
 * missing can stop the story.
 */
export class RoleSwitch {
  /** What one sees first. */
  static readonly models = [...ThroneRoom.walls, 'sxj_huanren01_start'];
  private readonly room = new ThroneRoom();
  private readonly film: Film;
  private readonly roleId: number;
  private readonly story: Story;
  private newcomer?: Master;
  private isCalled = false;
  private isAtHome = false;
  /** Goes on with the story, while that waits for the player's tap on the button. */
  private answer?: () => void;

  constructor(private readonly home: PanelMain) {
    const { place, context, cameraFollow } = home;
    this.story = new Story(home);
    this.roleId = context.newRoleId ?? 1;
    place.model.visible = !this.room.isThere;
    place.scene.add(this.room);
    place.once('destroyed', this.tidy);
    cameraFollow.enabled = false;
    this.film = Scripts.add(place.camera, new Film());
    this.fly('sxj_huanren01_start');
    if (home.heroine) this.room.receive(home.heroine);
  }

  /** Ends when home may take over. If the player leaves before that, it never does. */
  async play() {
    const { heroine, cameraFollow } = this.home;
    mgrSound.play(MUSIC.choice);
    void prepareFire();
    void RoleAvatar.prepare(this.roleId);
    this.story.letSkip('RoleSwitch', this.home.place);
    await this.story.tell(async () => {
      if (heroine) await this.sayGoodbye(heroine);
      const newcomer = this.invite();
      await this.appear(newcomer);
      await this.beCalled(newcomer);
      await this.enter(newcomer);
      this.isAtHome = true;
    });
    if (!this.isAtHome) this.hurry(heroine);
    Scripts.remove(this.film);
    cameraFollow.enabled = true;
    this.room.destroy();
    this.tidy();
  }

  /** The player has tapped the big button. */
  summon() {
    this.answer?.();
  }

  /** The player has skipped the rest: puts everything where it would have been in the end. */
  private hurry(old?: Master) {
    old?.destroy();
    const newcomer = this.newcomer ?? this.invite();
    this.beChosen();
    newcomer.active = true;
    newcomer.playAnimation(IDLE);
    mgrSound.play(MUSIC.home);
  }

  private get row() {
    return db.get_role_db(this.roleId);
  }

  private async sayGoodbye(heroine: Master) {
    const row = db.get_role_db(heroine.roleId);
    heroine.commanding();
    await this.ready(heroine, ['sxj_huanren01'], [GOODBYE]);
    effects.play('e_zhujiemian_huanren00', this.room);
    this.fly('sxj_huanren01', 0.5);
    if (row) mgrSound.play(row.outSoundId);
    await this.story.wait(await this.act(heroine, GOODBYE, row?.switchOutAnim));
    mgrSound.play(SOUNDS.leave);
    this.flash();
    // The old heroine becomes a ray of light, and is gone.
    Tweens.tween(heroine.scale).to(VANISH, { x: 0, y: 1.4, z: 0 }).start();
    await this.story.wait(VANISH);
    this.room.receive();
    heroine.destroy();
  }

  /** The new heroine is there, but nobody sees her yet. */
  private invite() {
    const { home } = this;
    const heroine = (this.newcomer = new Master(this.roleId));
    heroine.commanding();
    heroine.active = false;
    home.heroine = heroine;
    home.place.welcome(heroine);
    this.fly('sxj_huanren01_start', 0.8);
    return heroine;
  }

  /** The new heroine comes out of light, with her eyes closed. */
  private async appear(heroine: Master) {
    await this.ready(heroine, ['sxj_huanren02', this.row?.moZhangModelId], [COME, WAIT]);
    effects.play('e_zhujiemian_huanren01', this.room);
    mgrSound.play(SOUNDS.gather);
    await this.story.wait(GATHERING);
    mgrSound.play(SOUNDS.appear);
    this.flash();
    heroine.active = true;
    this.room.receive(heroine);
    this.fly('sxj_huanren02');
    const seconds = await this.act(heroine, COME, this.row?.switchInAnim1);
    Timer.callLater(seconds, () => this.rest(heroine), heroine);
    await this.story.wait(seconds - EARLY);
  }

  private rest(heroine: Master) {
    if (!this.isCalled) void this.act(heroine, WAIT, this.row?.switchIdleAnim);
  }

  /** Her wand rises, and with a tap on the button below it the player takes her home. */
  private async beCalled(heroine: Master) {
    const { home, room } = this;
    const { buttonCallRole } = home;
    const wand = new CallingWand(home, room, this.row?.moZhangModelId ?? '');
    // The player may be quicker than the wand.
    const call = this.story.until(Infinity, (done) => (this.answer = done));
    mgrSound.play(SOUNDS.wand);
    await this.story.wait(CallingWand.seconds);
    wand.float();
    mgrGuide.registerGuideNode('PanelMain.buttonCall', buttonCallRole);
    if (!mgrGuide.isFinished(GUIDE)) mgrGuide.startGuide(GUIDE);
    if (!mgrGuide.isGuiding()) home.addEffect('eff_ui_xsyd', buttonCallRole);
    void this.ready(heroine, ['sxj_huanren03'], [ENTRANCE]);

    await call;
    this.beChosen();
    mgrGuide.sendGuideMsg('PanelMain.clickButtonCall');
    mgrSound.play(SOUNDS.call);
    effects.play('e_zhujiemian_huanren_shouchi', room, wand.position);
    await this.story.wait(PAUSE);
    wand.sink();
    await this.story.wait(CallingWand.seconds);
  }

  private beChosen() {
    if (this.isCalled) return;
    this.isCalled = true;
    this.home.buttonCallRole.visible = false;
    mgrRole.setNatalRoleId(this.roleId);
  }

  private async enter(heroine: Master) {
    const { room, row } = this;
    await this.ready(heroine, ['sxj_huanren03'], [ENTRANCE]);
    await this.story.wait(BREATH);
    effects.play('e_zhujiemian_huanren02', room);
    this.fly('sxj_huanren03', 0.4);
    if (row) mgrSound.play(row.inSoundId);
    const seconds = await this.act(heroine, ENTRANCE, row?.switchInAnim2);
    await Promise.all([this.story.wait(seconds), this.changePlaces()]);
  }

  private async changePlaces() {
    const { place } = this.home;
    await this.story.wait(CHANGE.after);
    mgrSound.play(SOUNDS.burn);
    mgrSound.play(MUSIC.home);
    effects.play('e_lianxing_dabao', this.room, { y: 0.9, z: -0.4 });
    if (!place.model.visible) burn(place.model, CHANGE.seconds, true);
    place.model.visible = true;
    this.room.burnAway(CHANGE.seconds);
    await this.story.wait(CHANGE.seconds);
  }

  /** The terrace is shared: show again what we have hidden. */
  private tidy = () => {
    const { model } = this.home.place;
    model.visible = true;
    extinguish(model);
  };

  private flash() {
    effects.play('e_lianxing_xiaobao', this.room, { y: 0.9 });
  }

  /** The files of a scene are here, and the heroine is dressed. */
  private ready(heroine: Master, models: (string | undefined)[], animations: string[]) {
    return this.story.until(PATIENCE, (done) => {
      const files = [
        ...models.map((id) => ResLoader.fetch(Model.fileOf(id ?? '') ?? '', RES_TYPE.PREFAB3D)),
        ...animations.map((id) =>
          ResLoader.fetch(db.get_animation_db(id)?.path ?? '', RES_TYPE.ANIMATIONCLIP),
        ),
      ];
      void Promise.all(files).then(() => heroine.registerAllLoadEndCallback(done));
    });
  }

  /** The heroine begins to do something. Gives the seconds that it takes: none if its clip is missing. */
  private async act(heroine: Master, animId: string, face = '') {
    if (face) heroine.playFaceAnimation(face);
    const seconds = await this.story.until<number>(PATIENCE, (onStart) =>
      heroine.playAnimation(animId, { fade: 0.05, onStart, backToIdle: false }),
    );
    return seconds ?? 0;
  }

  /** The camera goes with a rig, which begins its flight now. */
  private fly(rigId: string, seconds = 0) {
    const rig = this.room.bring(rigId);
    rig.safeCall(() => {
      rig.playAnim('', 0);
      const eye = rig.getObjectByName('camera');
      if (eye) this.film.show(eye, seconds);
    });
  }
}
