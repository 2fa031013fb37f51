import { BASE_ACTION_ID } from '../../core/BASE_ACTION_ID.ts';
import { db } from '../../core/db.ts';
import { FSMObject } from '../../core/FSMObject.ts';
import { Global } from '../../core/Global.ts';
import { service } from '../../core/Services.ts';
import { Timer } from '../../core/Timer.ts';
import { Tools } from '../../core/Tools.ts';
import { Tweens } from '../../core/Tweens.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { Vector3, type Object3D, type Ray } from '../../engine/nodes.ts';
import { Script } from '../../engine/Script.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { touchedPart } from '../../render/touchedPart.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { RoleAvatar } from './RoleAvatar.ts';
import { IDLE } from './RoleAvatarActing.ts';
import { turnTo } from '../place/turnTo.ts';
import { wayTo } from '../place/wayTo.ts';

declare module '../../core/BASE_MSG.ts' {
  interface Messages {
    FAIRY_FIND_MASTER: (master: Master) => void;
  }
}

/** Seconds after which the heroine finds something to do. */
const PATIENCE = 2;
const VOICES = ['tap', 'hello', 'helloAgain', 'wonderMore'] as const;
/** What the heroine does where the player taps her, and how goals number that place. */
const REACTIONS = {
  head: { place: 1, anims: ['dianji_tou01_dianji_tou01', 'dianji_tou02_dianji_tou02'] },
  body: {
    place: 2,
    anims: [
      'dianji_body01_dianji_body01',
      'dianji_body02_dianji_body02',
      'dianji_body03_dianji_body03',
    ],
  },
  foot: {
    place: 3,
    anims: [
      'dianji_jiao01_dianji_jiao01',
      'dianji_jiao02_dianji_jiao02',
      'dianji_jiao03_dianji_jiao03',
    ],
  },
};
/** How the heroine shows that she liked what she ate. */
const THANKS = ['dianji_body01_dianji_body01', 'dianji_tou01_dianji_tou01'];

const here = new Vector3();

/** The player's own girl. Left alone she thinks and dances, and she answers taps. */
export class Master extends RoleAvatar {
  readonly STATE_IDLE = 1;
  readonly STATE_THINGKING = 2;
  /** She has something from the fairy in her hands. */
  readonly STATE_INTERACTION = 3;
  /** A screen tells her what to do. */
  readonly STATE_COMMANDING = 4;
  readonly STATE_DANCEING = 5;
  /** The fairy finds her by `FAIRY_FIND_MASTER`. */
  isMain = true;
  readonly stManager = new FSMObject();
  private boredom?: Timer;

  constructor(...given: ConstructorParameters<typeof RoleAvatar>) {
    super(...given);
    const { stManager } = this;
    Global.registerListeners(this, {
      FAIRY_FIND_MASTER: (answer) => this.isMain && answer(this),
    });
    stManager.registerState(this.STATE_IDLE, () => this.inIdle());
    stManager.registerState(this.STATE_THINGKING, () => this.inThinking());
    stManager.registerState(this.STATE_DANCEING, () => this.inDanceing());
    Scripts.add(this, new Life());
    this.freedom();
  }

  /** From now on a screen says what she does. */
  commanding() {
    this.stManager.setNextState(this.STATE_COMMANDING);
  }

  freedom() {
    this.stManager.setNextState(this.STATE_IDLE);
  }

  clickHead(backToIdle = true) {
    this.react('head', backToIdle);
  }

  clickBody(backToIdle = true) {
    this.react('body', backToIdle);
  }

  clickFoot(backToIdle = true) {
    this.react('foot', backToIdle);
  }

  /** She reacts where the ray of a tap meets her. False if it passes her. */
  answerTap(ray: Ray, backToIdle = true) {
    const part = touchedPart(this, ray);
    if (part) this.react(part, backToIdle);
    return part !== undefined;
  }

  /** Plays the clips one after the other. A clip that repeats is the last. */
  playAnimations(animIds: string[], callback?: () => void) {
    const [next, ...others] = animIds;
    if (!next) return callback?.();
    const goOn = () => this.playAnimations(others, callback);
    this.playAnimation(next, { fade: 0.05, onEnd: goOn, backToIdle: false });
  }

  /** She takes it out of the fairy's hands. By the time of the callback it is eaten. */
  pleaseDrinkSomeThing(item: Object3D, callback?: () => void) {
    this.stManager.setNextState(this.STATE_INTERACTION);
    const take = () => Timer.callLater(0.4666, () => this.linkMode2RHand(item), this);
    const thank = () => {
      this.unlinkModel(item);
      callback?.();
      this.playAnimation(Tools.randomOne(THANKS) ?? IDLE, { onEnd: () => this.freedom() });
    };
    this.playAnimation('chi02_chi02', { onStart: take, onEnd: thank, backToIdle: false });
  }

  setAvatarTarget(...way: Way) {
    this.go('move02_move03', ...way);
  }

  setAvatarRunTarget(...way: Way) {
    this.go('myxj_huanrenpao_huanrenpao', ...way);
  }

  setAvatarDorpTarget(...way: Way) {
    this.go('myxj_dxl_dxl', ...way);
  }

  private inIdle() {
    this.boredom?.stop();
    this.boredom = Timer.callLater(
      PATIENCE,
      () =>
        this.leave(this.STATE_IDLE, Tools.randomOne([this.STATE_THINGKING, this.STATE_DANCEING])),
      this,
    );
  }

  private inThinking() {
    const finish = () => this.leave(this.STATE_THINGKING);
    this.playAnimation('idle02_idle02', { onEnd: finish });
  }

  private inDanceing() {
    const party = service('mgrFlowerCelebration');
    const dances = Object.values(db.get_flower_celebration_action_db_map());
    const dance = Tools.randomOne(dances.filter(({ id }) => party?.isDanceUnlocked(id)));
    if (!dance) return this.freedom();
    this.playAnimations(dance.roleAnims, () => {
      this.playAnimation(IDLE);
      this.leave(this.STATE_DANCEING);
    });
  }

  /** Goes on to the next state, unless a screen has put her into another one meanwhile. */
  private leave(state: number, next: number = this.STATE_IDLE) {
    if (this.stManager.getNextState() === state) this.stManager.setNextState(next);
  }

  private react(part: keyof typeof REACTIONS, backToIdle: boolean) {
    if (this.stManager.getNextState() === this.STATE_INTERACTION) return;
    this.commanding();
    const { anims, place } = REACTIONS[part];
    const finish = () => backToIdle && this.leave(this.STATE_COMMANDING);
    this.playAnimation(Tools.randomOne(anims) ?? IDLE, { onEnd: finish });
    BaseFacade.mGoal.commit(BASE_ACTION_ID.CLICK_ROLE, 1, place);
    mgrSound.play(Tools.randomOne(VOICES) ?? VOICES[0]);
  }

  /** Turns to a point and goes there, straight on or in a bow. A new way takes the place of the old one. */
  private go(animId: string, point: Vector3, arrive?: () => void, bow?: Vector3, speed = 0.5) {
    this.playAnimation(animId, { fade: 0.2 });
    const seconds = this.getWorldPosition(here).distanceTo(point) / speed;
    Tweens.tween<Master>(this)
      .parallel(turnTo(this, point), wayTo(this, point, seconds, bow))
      .call(() => {
        this.playAnimation('idle_01_idle_02');
        arrive?.();
      })
      .start();
  }
}

type Way = [point: Vector3, arrive?: () => void, bow?: Vector3, speed?: number];

class Life extends Script<Master> {
  override update() {
    this.node.stManager.update();
  }
}
