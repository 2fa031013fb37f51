import { Scene, type Object3D } from 'three';
import { db } from '../core/db.ts';
import { Logger } from '../core/Logger.ts';
import { ResLoader } from '../core/ResLoader.ts';
import { findChildByPath } from '../core/tools/nodes.ts';
import { Animator } from '../engine/Animator.ts';
import type { Clip } from '../engine/Clip.ts';
import type { ModelFile } from '../engine/ModelFile.ts';
import { Scripts } from '../engine/Scripts.ts';
import { AnimStateScript } from './AnimStateScript.ts';
import { BoneManager } from './bones/BoneManager.ts';
import { Borrowed } from './Borrowed.ts';
import { Face } from './Face.ts';
import { mgrDynamicBone } from './bones/mgrDynamicBone.ts';
import { mgrMaterial } from './materials/mgrMaterial.ts';

const FADE = 0.1;
/** Where hair, skirts and wings hang. */
const SKELETONS = ['toufa', 'Bip001', 'beibu'];
const FACE = 'Bip001/Bip001 Pelvis/Bip001 Spine/Bip001 Spine1/Bip001 Neck/Bip001 Head/spirit_lian';

interface Manner {
  /** Seconds in which the last pose turns into the new one. */
  fade?: number;
  /** How much of the clip is left out, from 0 to 1. */
  from?: number;
  loop?: boolean;
  /** It is over, and nothing else has taken its place. */
  onEnd?: () => void;
}

/**
 * Whatever moves in a scene. It plays clips by their ids, its face goes with them, and its hair and
 * skirts swing.
 */
export class Model extends Borrowed {
  readonly face = new Face();
  /** What it was asked to play last, until that is over. */
  curAnimationId = '';
  lastAnimationId = '';
  private animator?: Animator;
  private springs?: BoneManager;
  /** What moves by itself, such as wings. */
  private movers: Animator[] = [];
  private readonly stateScripts = new Map<string, AnimStateScript>();
  private playList: string[] = [];
  private isListLoop?: boolean;
  private wishes = 0;

  /** Without an id it does what it does first. Callbacks for what it was doing are dropped. */
  playAnim(animId = '', fade = FADE, loop?: boolean) {
    this.safeCall(() => {
      this.forgetPlans();
      this.begin(animId, { fade, loop });
    });
  }

  /** The same for a caller who must know when it is over. That never comes for what repeats. */
  act(animId: string, fade: number, onEnd: () => void) {
    this.safeCall(() => {
      this.forgetPlans();
      this.begin(animId, { fade, onEnd });
    });
  }

  /** Has the clip of an animation ready, and says whether there is one: at once, if it is here. */
  learn(animId: string, done: (isThere: boolean) => void) {
    const animator = this.initAnimator();
    const path = animId && !animator?.has(animId) && db.get_animation_db(animId)?.path;
    if (!path) return done(animator?.has(animId) ?? false);

    ResLoader.loadAnimationClip(path, (clip) => {
      this.addAnimatorState(animId, clip);
      done(clip !== undefined);
    });
  }

  /** The same for a clip that has come before, without waiting. @public */
  addAnimatorStateById(animId: string) {
    const clip = ResLoader.getRes<Clip>(db.get_animation_db(animId)?.path ?? '', 'clip');
    if (clip) this.addAnimatorState(animId, clip);
    else Logger.error(`Model.addAnimatorStateById: 动画未加载:${animId}`);
  }

  addAnimatorState(animId: string, clip?: Clip) {
    const animator = this.initAnimator();
    if (!clip) Logger.error(`Model.addAnimatorState: 未知动画:${animId}`);
    else if (animator?.has(animId)) Logger.log(`Model.addAnimatorState: 重复添加动画:${animId}`);
    else animator?.add(animId, clip);
  }

  /** One after the other. Only the last may repeat. */
  playAnims(fade = FADE, animIds: string[] = [], loop?: boolean) {
    this.safeCall(() => {
      const [first, ...others] = animIds;
      this.isListLoop = loop;
      if (others.length) this.playList = others;
      if (first) this.begin(first, { fade, loop: others.length ? false : loop });
    });
  }

  /** Shows a moment of a clip, from 0 to 1. */
  simulate(animId: string, from: number) {
    this.safeCall(() => {
      this.forgetPlans();
      this.begin(animId, { fade: 0, from, loop: false });
    });
  }

  /** Leaves out the beginning, from 0 to 1: it is in the middle of it already. */
  playFrom(animId: string, from: number, fade: number) {
    this.safeCall(() => {
      this.forgetPlans();
      this.begin(animId, { fade, from });
    });
  }

  /**
   * Calls back so many seconds after an animation has begun, or when it is over: 100 seconds mean its end.
   * Call it after `playAnim`, when the model stands in a scene.
   */
  addAniCallback(animId: string, time: number, callback: () => void) {
    if (isInScene(this)) {
      this.safeCall(() => this.scriptOf(animId).addCallback({ time, callback }));
    }
  }

  /** It goes on with the same, so that its hands and eyes are free. */
  get isResting() {
    return this.animator?.clip?.notes.loop ?? false;
  }

  playFaceAnim(faceAnimId: string, onEnd?: () => void) {
    void this.face.play(faceAnimId, onEnd);
  }

  getAnimationDuration(animId: string) {
    return this.animator?.lengthOf(animId) ?? 0;
  }

  /** Logs if it is too early. @public */
  getAnimator() {
    if (!this.callable) Logger.error('对象未加载完成');
    return this.initAnimator();
  }

  /** A model that is told to move gets one by itself. */
  initAnimator() {
    if (this.resNode) this.animator ??= Scripts.add(this.resNode, new Animator());
    return this.animator;
  }

  getSpeed() {
    return this.animator?.speed;
  }

  setSpeed(speed: number) {
    this.safeCall(() => Object.assign(this.initAnimator() ?? {}, { speed }));
  }

  get timeScale() {
    return this.getSpeed() ?? 1;
  }
  set timeScale(speed: number) {
    if (this.animator) this.animator.speed = speed;
  }

  /** Lets its hair and skirt swing, and those of the clothes that it wears. */
  get boneManager() {
    const { children = [] } = this.resNode ?? {};
    const root = children.find(({ name }) => SKELETONS.includes(name)) ?? children[0];
    if (root) this.springs ??= Scripts.add(root, new BoneManager());
    return this.springs;
  }

  override unuse() {
    this.wishes++;
    this.curAnimationId = '';
    this.playList = [];
    for (const script of this.stateScripts.values()) script.clearCallback();
    this.off('Enter').off('Exit');
    this.face.rest();
    this.animator?.stop();
    for (const animator of this.movers) {
      animator.stop();
      animator.speed = 1;
      animator.play();
    }
    this.timeScale = 1;
    this.springs?.rest();
    super.unuse();
    this.face.animator = this.findFace();
    // It went down with a scene and will never move again.
    if ([this.animator, this.springs, ...this.movers].some((one) => one?.destroyed)) this.destroy();
  }

  protected override onResourceLoaded(file: ModelFile) {
    super.onResourceLoaded(file);
    const { resNode } = this;
    if (!resNode) return;
    this.movers = Scripts.findAll(resNode, Animator);
    this.animator = this.movers.find(({ node }) => node === resNode);
    this.face.animator = this.findFace();
    mgrMaterial.precompileShaderByPanelName(this.modelId);
    // By itself it has the plain names of its bones.
    const config = mgrDynamicBone.getDynamicConfig(this.modelId);
    if (config) this.boneManager?.addDynamicConfig(config, this.modelId, true);
  }

  private findFace() {
    const node = this.resNode && findChildByPath(this.resNode, FACE);
    return this.movers.find((animator) => animator.node === node);
  }

  private begin(animId: string, manner: Manner) {
    const wish = ++this.wishes;
    this.curAnimationId = this.lastAnimationId = animId;
    this.learn(animId, () => {
      Logger.log(`aniId: ${animId}: ${this.curAnimationId}`);
      // By now the model may do something else, or be lent to another screen.
      if (wish === this.wishes && !this.destroyed) this.run(animId, manner);
    });
  }

  private run(animId: string, { onEnd, ...manner }: Manner) {
    const { animator, wishes } = this;
    if (!animator) return;
    const script = this.scriptOf(animId);
    animator.watch(animId, {
      onEnter: () => {
        script.onStateEnter();
        this.face.follow(animId, animator.clip?.notes.moods);
        this.emit('Enter', animId);
      },
      onUpdate: () => {
        this.face.keepTime(animator.time);
        script.onStateUpdate();
      },
      onExit: () => {
        this.emit('Exit', animId);
        script.onStateExit();
      },
    });
    const leave = (isComplete: boolean) => {
      // What does not exist is over at once, or the caller would wait for ever.
      if (!animator.has(animId)) script.finish();
      if (!isComplete || wishes !== this.wishes) return;
      this.goOn();
      onEnd?.();
    };
    animator.play(animId, { ...manner, onEnd: leave });
  }

  private goOn() {
    this.curAnimationId = '';
    const next = this.playList.shift();
    if (next) this.begin(next, { fade: FADE, loop: !this.playList.length && this.isListLoop });
  }

  private forgetPlans() {
    this.playList = [];
    for (const [animId, script] of this.stateScripts) {
      // Callbacks may come before their clip.
      if (this.animator?.has(animId)) script.clearCallback();
    }
  }

  private scriptOf(animId: string) {
    let script = this.stateScripts.get(animId);
    if (!script) this.stateScripts.set(animId, (script = new AnimStateScript()));
    return script;
  }
}

function isInScene(node: Object3D): boolean {
  return node instanceof Scene || (node.parent !== null && isInScene(node.parent));
}
