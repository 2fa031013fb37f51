import { EventEmitter } from 'pixi.js';
import { Euler, Object3D, SkinnedMesh } from 'three';
import { Angles } from './Angles.ts';
import { TweenSystem } from './TweenSystem.ts';

/** What every 3D node can do, also those that three.js makes. It is what nodes of the 2D stage can do, too. */
declare module 'three' {
  interface Object3D {
    /** Otherwise one sees neither the node nor what hangs on it, and their scripts rest. */
    active: boolean;
    /** In degrees. */
    readonly angles: Angles;
    readonly destroyed: boolean;
    /** Ends it with all that hangs on it. Shapes and pictures stay, for others may have them, too. */
    destroy(): void;
    on<Given extends unknown[]>(event: string, hear: (...given: Given) => void): this;
    once<Given extends unknown[]>(event: string, hear: (...given: Given) => void): this;
    off<Given extends unknown[]>(event: string, hear?: (...given: Given) => void): this;
    emit(event: string, ...given: unknown[]): boolean;
  }
}

// So a camera that looks down and to the side keeps a level horizon.
Object.assign(Euler, { DEFAULT_ORDER: 'YXZ' });

const emitters = new WeakMap<Object3D, EventEmitter>();

function emitterOf(node: Object3D) {
  const emitter = emitters.get(node) ?? new EventEmitter();
  emitters.set(node, emitter);
  return emitter;
}

const { lookAt } = Object3D.prototype;

const abilities = {
  get active() {
    return this.visible;
  },
  set active(isActive: boolean) {
    this.visible = isActive;
  },

  get angles() {
    const value = new Angles(this.rotation);
    Object.defineProperty(this, 'angles', { value });
    return value;
  },

  /** Turns its −Z there, as cameras and lights do. */
  lookAt(...target: Parameters<typeof lookAt>) {
    lookAt.apply(this, target);
    if (!('isCamera' in this || 'isLight' in this)) this.rotateY(Math.PI);
  },

  destroyed: false,

  destroy() {
    if (this.destroyed) return;
    Object.assign(this, { destroyed: true });
    this.removeFromParent();
    for (const child of [...this.children]) child.destroy();
    if (this instanceof SkinnedMesh) this.skeleton.dispose();
    // Tweens of these would never learn that the node has gone.
    for (const moved of [this.position, this.rotation, this.scale]) TweenSystem.clear(moved);
    this.dispose();
    this.emit('destroyed', this);
    emitters.delete(this);
  },

  on(event: string, hear: () => void) {
    emitterOf(this).on(event, hear);
    return this;
  },

  once(event: string, hear: () => void) {
    emitterOf(this).once(event, hear);
    return this;
  },

  off(event: string, hear?: () => void) {
    emitters.get(this)?.off(event, hear);
    return this;
  },

  emit(event: string, ...given: unknown[]) {
    return emitters.get(this)?.emit(event, ...given) ?? false;
  },
} satisfies object & ThisType<Object3D>;

Object.defineProperties(Object3D.prototype, Object.getOwnPropertyDescriptors(abilities));
