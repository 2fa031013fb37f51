/*
 * Brings up as much of the game as a heroine needs to move, without drawing her. Whoever imports
 * this waits until materials, bones and tables are loaded. `invite` then dresses a girl in the one
 * scene that all share, `begin` starts a clip on her, and `play` moves the time on for everyone in
 * that scene.
 */
import './gamePage.ts';
import { Container } from 'pixi.js';
import { CfgLoader } from '../../src/core/CfgLoader.ts';
import { db } from '../../src/core/db.ts';
import { Logger } from '../../src/core/Logger.ts';
import '../../src/engine/bringThreeTools.ts';
import { Loop, type Phase } from '../../src/engine/Loop.ts';
import { SceneView } from '../../src/engine/SceneView.ts';
import { Stage } from '../../src/engine/Stage.ts';
import { mgrRole } from '../../src/people/heroine/mgrRole.ts';
import { RoleAvatar } from '../../src/people/heroine/RoleAvatar.ts';
import { mgrDynamicBone } from '../../src/render/bones/mgrDynamicBone.ts';
import { mgrMaterial } from '../../src/render/materials/mgrMaterial.ts';

const UNSEEN: Phase[] = ['clock', 'timers', 'tweens', 'updates', 'animators', 'lateUpdates'];

Object.defineProperty(Logger, 'log', { value() {} });
// The view below is added to this root, so it must be there first.
Object.assign(Stage, { root: new Container() });
await Promise.all([
  mgrMaterial.loadFromText(),
  mgrDynamicBone.loadEditorData(),
  new Promise((done) => CfgLoader.init(done)),
]);
mgrRole.onLoad();
const view = Stage.root.addChild(new SceneView());

export const play = (seconds: number) => Loop.step(seconds, UNSEEN);
const arrive = () => new Promise((done) => setTimeout(done, 2));

/** A heroine in her own clothes, or in a suit, who does nothing yet. */
export async function invite(roleId: number, suitId?: number) {
  // Suit 0 counts as none and gives an empty list of parts.
  const girl = new RoleAvatar(roleId, undefined, suitId ? db.get_suit_db(suitId)?.partIds : []);
  view.scene.add(girl);
  while (girl.bLoading) {
    // The pause lets files arrive, and the step after it lets the game go on with them.
    await arrive();
    play(1 / 60);
  }
  return girl;
}

/** Starts a movement with hair and skirt at rest. Gives its length in seconds. */
export async function begin(girl: RoleAvatar, clip: string): Promise<number> {
  const body = girl.baseBody;
  await new Promise<void>((done) => body?.learn(clip, () => done()));
  body?.playAnim(clip, 0);
  // Only after the clip has begun, or strands would settle for the pose before it.
  body?.boneManager?.rest();
  return body?.getAnimationDuration(clip) ?? 0;
}
