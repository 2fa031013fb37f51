import { db } from '../../core/db.ts';
import { service } from '../../core/Services.ts';
import type { FlowerCelebrationActionRow } from '../../core/tables/play.ts';
import { Tools } from '../../core/Tools.ts';
import { Vector3 } from '../../engine/nodes.ts';
import { Sound } from '../../engine/Sound.ts';
import { FairyMain } from '../../people/fairy/FairyMain.ts';
import { Master } from '../../people/heroine/Master.ts';
import { mgrFairy } from '../../people/fairy/mgrFairy.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';
import { effects } from '../../ui/scene/effects.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import type { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Story } from '../../ui/Story.ts';
import { DanceCamera, STAGE_VIEW } from './DanceCamera.ts';
import { beatOf, fetchSteps } from './dances.ts';
import type { Festival } from './Festival.ts';
import { face, inviteGuest, type Guest } from './Guest.ts';

type Dance = FlowerCelebrationActionRow;

const STANDING = 'idle02_idle02';
const WAITING = 'dance_idle_idle';
export const ENTRANCES = ['zjm_jinchang01_zjm_jinchang01', 'zjm_jinchang02_zjm_jinchang02'];
const FAIRY_WAITING = 'sp_dance_idle_idle';
const PORTAL = { name: 'e_chuansongmen_jin_fen', y: 1, z: -1, seconds: 7 } as const;
/** Seconds until the heroine steps out of the portal. */
const PORTAL_OPENS = 1.5;
/** The heroine waits so many metres to the side, where she cannot be seen. */
const AWAY = 1000;
/** The fairy flies beside the heroine's head, and above the middle while two dance. */
const FAIRY_PLACE = new Vector3(0.55, 1.15, 0.2);
const FAIRY_ABOVE = new Vector3(0, 1.5, 0.1);

/** Seconds after which the show goes on in any case: after a dance, and after any other step. */
const LONGEST = 90;
const PATIENCE = 8;
/** Seconds until music that is wanted begins. */
const MUSIC_BEGINS = 0.3;

/** Metres from the middle: where the guest appears, on the right, and where each of two dancers stands. */
const DOOR = 1.4;
const PAIR = 0.4;
/** How much faster two dance, and their music plays. */
const QUICK = 2;
const QUICK_MUSIC = 1.5;

/** Who dances at the festival: the heroine, her fairy, and perhaps a guest. */
export class Dancers {
  readonly heroine = new Master(undefined, undefined, mgrPart.getLastClothes());
  private readonly fairy?: FairyMain;
  private readonly film: DanceCamera;
  private guest?: Guest;

  constructor(
    private readonly screen: PanelBase3D,
    private readonly festival: Festival,
    private readonly story: Story,
  ) {
    const { heroine } = this;
    this.film = new DanceCamera(screen.cameraFollow, screen);
    heroine.isMain = false;
    heroine.commanding();
    heroine.setShowAfterLoadedMain();
    heroine.position.x = AWAY;
    festival.place.welcome(heroine);
    const fairyId = mgrFairy.getNatalFairy();
    if (!fairyId) return;
    this.fairy = new FairyMain(fairyId);
    this.fairy.position.copy(FAIRY_PLACE);
    festival.place.welcome(this.fairy);
    this.fairy.setTarget(festival.place.model, FAIRY_PLACE);
  }

  destroy() {
    Sound.musicSpeed = 1;
    this.heroine.destroy();
    this.fairy?.destroy();
    this.guest?.node.destroy();
  }

  /** The heroine steps out of a portal. */
  async enter() {
    const { story, heroine, festival, screen } = this;
    effects.play(PORTAL.name, festival.place.scene, PORTAL);
    await story.wait(PORTAL_OPENS);
    screen.cameraFollow.glideTo({ ...STAGE_VIEW, speed: 0.01 });
    mgrSound.play('curtain');
    await story.until(PATIENCE, (done) => heroine.registerAllLoadEndCallback(done));
    await story.until(PATIENCE, (done) => {
      heroine.playAnimation(Tools.randomOne(ENTRANCES) ?? STANDING, {
        fade: 0,
        onStart: () => heroine.position.set(0, 0, 0),
        onEnd: done,
      });
    });
    heroine.position.set(0, 0, 0);
    screen.cameraFollow.lerpValue = 0.05;
  }

  awaitMusic() {
    this.fairy?.playAnimations([FAIRY_WAITING]);
    this.heroine.playAnimation(WAITING);
  }

  /** Whether the steps of the heroine have arrived. Without them nobody wants to watch her. */
  learn(dance: Dance) {
    return this.story.until<boolean>(PATIENCE, (done) => void fetchSteps(dance).then(done));
  }

  async dance(dance: Dance) {
    const { story, heroine, fairy, film } = this;
    mgrSound.play(dance.soundId);
    await story.wait(MUSIC_BEGINS);
    film.begin(beatOf(dance.soundId));
    fairy?.playAnimations(dance.fairyAnims);
    await story.until(LONGEST, (done) => heroine.playAnimations(dance.roleAnims, done));
    this.rest();
  }

  /** A guest has watched, comes nearer and says hello. */
  async inviteGuest() {
    const { story, festival, screen } = this;
    const guest = (this.guest = inviteGuest());
    if (!guest) return undefined;
    guest.node.position.set(DOOR, guest.height, 0);
    festival.place.welcome(guest.node);
    await story.until(PATIENCE, guest.whenReady);
    screen.cameraFollow.glideTo({ offset: [DOOR / 2, 0.9, 0] });
    void face(guest.node, -30);
    await story.wait(0.5);
    guest.greet();
    await story.wait(1.5);
    return guest;
  }

  /** The guest stays and watches. */
  async stayAlone() {
    this.screen.cameraFollow.glideTo({ offset: [0, 0.9, 0] });
    await this.story.wait(1);
  }

  /** Both go to the middle, and dance everything once more, and faster. */
  async danceWith(guest: Guest, dance: Dance) {
    const { story, heroine, fairy, film, festival, screen } = this;
    screen.cameraFollow.glideTo({ offset: [0, 0.9, 0] });
    fairy?.setTarget(festival.place.model, FAIRY_ABOVE);
    const beside = new Vector3(PAIR, guest.height, 0);
    await Promise.all([
      story.until(PATIENCE, (done) => heroine.setAvatarTarget(new Vector3(-PAIR, 0, 0), done)),
      story.until(PATIENCE, (done) => guest.goTo(beside, done)),
    ]);
    await Promise.all([face(heroine), face(guest.node)]);

    const [hers, theirs] = speedsOf(dance);
    Sound.musicSpeed = QUICK_MUSIC;
    mgrSound.play(dance.soundId);
    await story.wait(MUSIC_BEGINS);
    film.begin(beatOf(dance.soundId) / QUICK_MUSIC, true);
    for (const isFirst of [true, false]) {
      fairy?.playAnimations(dance.fairyAnims);
      if (isFirst) guest.dance(dance);
      else guest.danceAgain(dance);
      await story.until(LONGEST, (done) => {
        heroine.playAnimations(dance.roleAnims, done);
        this.setSpeed(hers, theirs);
      });
    }
    this.setSpeed(1, 1);
    this.rest();
    guest.sayGoodbye();
    await story.wait(2);
  }

  /** The music of home, and the whole stage in one picture. */
  private rest() {
    this.film.end();
    this.screen.cameraFollow.glideTo({ ...STAGE_VIEW, speed: 0.05 });
    this.heroine.playAnimation(STANDING);
    Sound.musicSpeed = 1;
    mgrSound.play(db.get_flower_celebration_config_db(1)?.backgroundSoundId ?? 'home');
  }

  private setSpeed(hers: number, theirs: number) {
    this.heroine.timeScale = hers;
    if (this.fairy) this.fairy.timeScale = hers;
    if (this.guest) this.guest.speed = theirs;
  }
}

/** How fast the heroine dances, and her guest. */
function speedsOf({ limitedPlaySpeeds }: Dance): [number, number] {
  const isLimited = service('mgrGameContentControl')?.bCelebrationUseLimitedSpeed;
  const speeds = isLimited ? Tools.randomOne(limitedPlaySpeeds)?.split(',').map(Number) : undefined;
  return [speeds?.[0] || QUICK, speeds?.[1] || QUICK];
}
