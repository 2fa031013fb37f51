import { db } from '../core/db.ts';
import { Timer } from '../core/Timer.ts';
import { Scripts } from '../engine/Scripts.ts';
import { mgrRole } from '../garden/mgrRole.ts';
import { playEffect } from '../render/playEffect.ts';
import { Director } from '../ui/Director.ts';
import { mgrGuide } from '../ui/mgrGuide.ts';
import { mgrSound } from '../ui/mgrSound.ts';
import { burn, extinguish, prepareFire } from './burning.ts';
import { Film } from './Film.ts';
import { Master } from './Master.ts';
import type { PanelMain } from './PanelMain.ts';
import { RoleAvatar } from './RoleAvatar.ts';
import { ThroneRoom } from './ThroneRoom.ts';

const MUSIC = 3;
const HOME_MUSIC = 1;
const SOUNDS = { vanish: 107, arrive: 108, wand: 118, call: 109, burn: 120 };
const CURTAINS = 5;

/** The entrance: when the place begins to change, and how long that takes. */
const BURN = { after: 2.25, seconds: 1.5 };

/** Seconds after which the story goes on without a file, or without somebody who has not answered. */
const PATIENCE = 8;

/**
 * Another heroine comes home. The one who is here says goodbye, the new one appears before her throne, and
 * when the player calls her she takes the whole place along. Each step has an end of its own, so that
 * nothing that is missing can stop the story.
 */
export class RoleSwitch {
  private readonly room = new ThroneRoom();
  private readonly film: Film;
  private readonly roleId: number;
  private called?: () => void;

  constructor(private readonly home: PanelMain) {
    const { place, context } = home;
    this.roleId = context.newRoleId ?? 1;
    place.model.visible = false;
    place.once('destroyed', this.tidy);
    place.scene.add(this.room);
    this.film = Scripts.add(place, new Film());
  }

  /** Ends when home may take over. If the player leaves before that, it never does. */
  async play() {
    mgrSound.play(MUSIC);
    void prepareFire();
    void RoleAvatar.prepare(this.roleId);
    this.fly('sxj_huanren01_start');
    await this.until(PATIENCE, (done) => this.whenUncovered(done));
    if (this.home.heroine) await this.sayGoodbye(this.home.heroine);
    const heroine = this.invite();
    await this.arrive(heroine);
    await this.waitForCall();
    await this.enter(heroine);
  }

  /** The player has tapped the big button. */
  summon() {
    this.called?.();
  }

  private get row() {
    return db.get_role_db(this.roleId);
  }

  private async sayGoodbye(heroine: Master) {
    const row = db.get_role_db(heroine.roleId);
    heroine.commanding();
    await this.until(PATIENCE, (done) => heroine.registerAllLoadEndCallback(done));
    playEffect(this.room, 'e_zhujiemian_huanren00');
    this.fly('sxj_huanren01', 0.5);
    this.say(row?.outSoundId);
    await this.perform(heroine, 'zjm_huanren01_zjm_huanren01', row?.switchOutAnim);
    playEffect(this.room, 'e_lianxing_xiaobao').position.set(0, 0.9, 0);
    mgrSound.play(SOUNDS.vanish);
  }

  private invite() {
    const { home, room } = this;
    home.heroine?.destroy();
    const heroine = new Master(this.roleId);
    home.heroine = heroine;
    heroine.commanding();
    heroine.active = false;
    home.place.welcome(heroine);
    room.receive(heroine);
    return heroine;
  }

  private async arrive(heroine: Master) {
    const { row } = this;
    await this.until(PATIENCE, (done) => heroine.registerAllLoadEndCallback(done));
    playEffect(this.room, 'e_zhujiemian_huanren01');
    mgrSound.play(SOUNDS.arrive);
    this.fly('sxj_huanren02');
    heroine.active = true;
    await this.perform(heroine, 'zjm_huanren02_come01', row?.switchInAnim1);
    heroine.playAnimation('zjm_huanren02_idle01', 0.1, undefined, undefined, false, false);
    if (row) heroine.playFaceAnimation(row.switchIdleAnim);
  }

  private async waitForCall() {
    const { home } = this;
    const { buttonCallRole } = home;
    buttonCallRole.visible = true;
    await new Promise<void>((done) => (this.called = done));
    this.called = undefined;
    buttonCallRole.visible = false;
    mgrRole.setNatalRoleId(this.roleId);
    mgrGuide.sendGuideMsg('PanelMain.clickButtonCall');
  }

  private async enter(heroine: Master) {
    const { row } = this;
    playEffect(this.room, 'e_zhujiemian_huanren02');
    this.fly('sxj_huanren03', 0.4);
    this.say(row?.inSoundId);
    await Promise.all([
      this.perform(heroine, 'zjm_huanren02_come02', row?.switchInAnim2),
      this.changePlaces(),
    ]);
    this.film.show(undefined, 1);
    await this.wait(1);
    Scripts.remove(this.film);
    this.room.destroy();
    this.tidy();
  }

  /** Others will meet the place of home, whenever the player leaves it. */
  private tidy = () => {
    const { model, materials } = this.home.place;
    model.visible = true;
    extinguish(materials);
  };

  private async changePlaces() {
    const { place } = this.home;
    await this.wait(BURN.after);
    mgrSound.play(SOUNDS.burn);
    mgrSound.play(HOME_MUSIC);
    place.model.visible = true;
    burn(place.materials, BURN.seconds, true);
    this.room.burnAway(BURN.seconds);
    await this.wait(BURN.seconds);
  }

  /** She does something to its end, or until that should be over. */
  private perform(heroine: Master, animId: string, face = '') {
    if (face) heroine.playFaceAnimation(face);
    return this.until(PATIENCE, (done) => {
      heroine.playAnimation(animId, 0.05, undefined, done, true, false);
    });
  }

  /** The camera goes with a rig, which begins its flight now. */
  private fly(rigId: string, seconds = 0) {
    const rig = this.room.bring(rigId);
    rig.safeCall(() => {
      rig.playAnim('', 0);
      this.film.show(rig.getObjectByName('camera'), seconds);
    });
  }

  private say(soundId?: number) {
    if (soundId) mgrSound.play(soundId);
  }

  private whenUncovered(done: () => void) {
    Timer.callLoopFrame(
      1,
      (timer) => {
        if (Director.getLayer(CURTAINS).panels.length) return;
        timer.stop();
        done();
      },
      this.home,
    );
  }

  private wait(seconds: number) {
    return this.until(seconds, () => {});
  }

  /** Goes on when something has happened, and after so many seconds in any case. */
  private until(seconds: number, begin: (done: () => void) => void) {
    return new Promise<void>((resolve) => {
      // Nothing follows once the player has left.
      const done = () => !this.home.destroyed && resolve();
      begin(done);
      Timer.callLater(seconds, done, this.home);
    });
  }
}
