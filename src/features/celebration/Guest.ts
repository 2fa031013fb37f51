/*
 * Draws a guest for the player's heroine and wraps a heroine, a fairy or a villager in one common
 * shape, so that Dancers can direct any of them alike. Dancers places the node, waits for
 * whenReady, then has the guest greet, walk, dance twice and say goodbye. It also destroys the
 * node in the end.
 */
import { db } from '../../core/db.ts';
import { service } from '../../core/Services.ts';
import type { FlowerCelebrationActionRow } from '../../core/tables/play.ts';
import { Tools } from '../../core/Tools.ts';
import { ease } from '../../engine/ease.ts';
import type { Object3D, Vector3 } from '../../engine/nodes.ts';
import { Tween } from '../../engine/Tween.ts';
import { FairyMain } from '../../people/fairy/FairyMain.ts';
import { Master } from '../../people/heroine/Master.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { NPCMain } from './NPCMain.ts';

type Dance = FlowerCelebrationActionRow;
type Done = () => void;

/** A guest who comes to dance along: another heroine, a fairy or a villager. */
export interface Guest {
  readonly name: string;
  readonly node: Object3D;
  /** Metres above the ground. */
  readonly height: number;
  whenReady(done: Done): void;
  greet(): void;
  goTo(place: Vector3, done: Done): void;
  dance(dance: Dance): void;
  /** Villagers dance once, and have nothing to say afterwards. */
  danceAgain(dance: Dance): void;
  sayGoodbye(): void;
  /**
   * Dancers sets this at the start of each dance for two, and back to 1 afterwards.
   */
  speed: number;
}

const STANDING = 'idle02_idle02';
const HELLO = 'spirit_hello_spirit_hello';

/**
 * The keys are also the kinds that inviteGuest draws from, so a new kind needs an entry here and a
 * pool there.
 */
const KINDS = {
  role(roleId: number): Guest {
    const girl = new Master(roleId);
    girl.isMain = false;
    girl.commanding();
    girl.setShowAfterLoadedMain();
    const dance = ({ roleAnims }: Dance) => girl.playAnimations(roleAnims);
    const stand = () => girl.playAnimation(STANDING, { fade: 0 });
    return {
      name: db.get_role_db(roleId)?.name ?? '',
      node: girl,
      height: 0,
      whenReady: (done) => girl.registerAllLoadEndCallback(done),
      greet() {
        mgrSound.play('helloHigh');
        girl.playAnimation(STANDING);
      },
      goTo: (place, done) => girl.setAvatarTarget(place, done),
      dance,
      danceAgain: dance,
      sayGoodbye: stand,
      // There is a setter but no getter: the value goes straight to the heroine, and reading it
      // back gives undefined.
      set speed(speed: number) {
        girl.timeScale = speed;
      },
    };
  },

  fairy(fairyId: number): Guest {
    const fairy = new FairyMain(fairyId);
    fairy.commanding();
    const dance = ({ fairyAnims }: Dance) => fairy.playAnimations(fairyAnims);
    // Dancers takes the height for the first position and for the goal, so the fairy stays 0.5
    // above the ground on her way.
    return {
      name: db.get_fairy_tale_db(fairyId)?.name ?? '',
      node: fairy,
      height: 0.5,
      whenReady: (done) => fairy.fairyModel.safeCall(done),
      greet() {
        mgrSound.play('fairyGiggle');
        // The greeting is played once, and its end sends her back to idling.
        fairy.playAnimations([HELLO], () => fairy.idle());
      },
      goTo: (place, done) => fairy.flyTo(place, done),
      dance,
      danceAgain: dance,
      sayGoodbye: () => fairy.playAnimations([HELLO]),
      set speed(speed: number) {
        fairy.timeScale = speed;
      },
    };
  },

  npc(npcId: number): Guest {
    const villager = new NPCMain(npcId);
    const row = db.get_npc_db(npcId);
    return {
      name: row?.name ?? '',
      node: villager,
      height: 0,
      whenReady: (done) => villager.npcModel.safeCall(done),
      greet() {
        // Without a row there is neither a sound nor a movement to greet with, and the show simply
        // goes on.
        if (!row) return;
        mgrSound.play(row.celebrationInSoundId);
        villager.playAnimations([row.celebrationInAnim], () => villager.playIdle());
      },
      goTo: (place, done) => villager.flyTo(place, done),
      // Villagers have steps of their own in the dance's row, and go idle by themselves when these
      // end.
      dance: ({ npc1Anims }) => villager.playAnimations(npc1Anims, () => villager.playIdle()),
      // The villager is left as the first dance ended, while the heroine dances her second round.
      danceAgain() {},
      sayGoodbye() {},
      // Villagers never dance faster.
      speed: 1,
    };
  },
};

/** Draws one of those who may dance with the player's heroine. */
export function inviteGuest(): Guest | undefined {
  const row = db.get_flower_celebration_support_role_db(mgrRole.getNatalRoleId());
  if (!row) return undefined;
  const limits = service('mgrGameContentControl');
  // Each limit that is switched on adds a pool. With the limits for villagers and fairies on, the
  // guest is one of those two kinds, and the usual heroines in supportRoleIds are left out.
  const special: [keyof typeof KINDS, number[]][] = [];
  if (limits?.bCelebrationUseLimitedRole) special.push(['role', row.limitedRoleIds]);
  if (limits?.bCelebrationUseLimitedNpc) special.push(['npc', row.limitedNpcIds]);
  if (limits?.bCelebrationUseLimitedFairy) special.push(['fairy', row.limitedFairyIds]);
  const pools = special.length ? special : ([['role', row.supportRoleIds]] as typeof special);
  // The kind is drawn first and the id after it, so a long list does not make its kind more
  // likely.
  const [kind, ids] = Tools.randomOne(pools) ?? [];
  const id = Tools.randomOne(ids);
  // Compared with undefined, so that an id of 0 would still count. Without an id nobody comes, and
  // inviteGuest in Dancers returns early.
  return kind && id !== undefined ? KINDS[kind](id) : undefined;
}

/** Turns a dancer to the player, or a little aside. */
export function face({ angles }: Object3D, y = 0) {
  // Only y is tweened, so the other two angles stay as they are.
  return Tween.to(angles, { y }, { seconds: 0.5, ease: ease.sineOut });
}
