import { Timer } from '../core/Timer.ts';
import { Tools } from '../core/Tools.ts';
import { Tweens } from '../core/Tweens.ts';
import { Clock } from '../engine/Clock.ts';
import type { Container } from '../engine/nodes.ts';
import type { Script } from '../engine/Script.ts';
import { Scripts } from '../engine/Scripts.ts';
import { Finger } from '../uikit/Finger.ts';
import { addFilter, addLook, removeLooks } from '../uikit/looks.ts';
import { onTouch, type TouchKind } from '../uikit/touch.ts';
import type { UiNode } from '../uikit/UiNode.ts';
import { captures } from './scene/captures.ts';
import { mgrSound, type AnySound } from './sound/mgrSound.ts';
import { glides } from './motion/glides.ts';
import { playStampEffect } from './motion/playStampEffect.ts';
import { uiEffects } from './motion/uiEffects.ts';
import { UITools } from './UITools.ts';

/** What a finger does to a node. One flag is true at a time, and the same record comes each time. */
export interface TouchState {
  stageX: number;
  stageY: number;
  bBeigin: boolean;
  bMove: boolean;
  /** The finger was lifted. */
  bEnd: boolean;
  /** The finger has left the node without that. */
  bCancel: boolean;
  bClick: boolean;
}

const FLAGS = {
  press: 'bBeigin',
  move: 'bMove',
  release: 'bEnd',
  leave: 'bCancel',
  click: 'bClick',
} as const satisfies Record<TouchKind, keyof TouchState>;

/** What will end the listening, by node. */
const touches = new WeakMap<Container, (() => void)[]>();
const breaths = new WeakMap<UiNode, { stop(): void }>();

type Kind<Of extends Script> = new (...given: never[]) => Of;

/** Fingers on nodes, and nodes that want one. Motions and pictures are here, too, but made elsewhere. */
export const UiHelper = {
  ...uiEffects,
  ...glides,
  playStampEffect,
  ...captures,

  stopEventHandler: (event?: { stopPropagation?(): void }) => event?.stopPropagation?.(),

  /** Touches that begin on something above the node, such as one of its buttons, are not meant for it. */
  registerTouchEvent(node: Container, callback?: (state: TouchState) => void) {
    const flags = { bBeigin: false, bMove: false, bEnd: false, bCancel: false, bClick: false };
    const state: TouchState = { stageX: 0, stageY: 0, ...flags };
    let isMeant = true;
    const end = onTouch(node, (kind, { global, target }) => {
      if (kind === 'press') isMeant = target === node;
      if (!isMeant) return;
      Object.assign(state, flags, { stageX: global.x, stageY: global.y, [FLAGS[kind]]: true });
      callback?.(state);
    });
    touches.set(node, [...(touches.get(node) ?? []), end]);
  },

  /** Ends what `registerTouchEvent` has begun. Other listeners of the node go on. */
  unregisterTouchEvent(node: Container) {
    for (const end of touches.get(node) ?? []) end();
    touches.delete(node);
  },

  /** A tap with a sound. For so many seconds after a tap that counts, further ones only sound. */
  addClickEvent(
    node: UiNode,
    callback?: () => void,
    soundId?: AnySound,
    coolDown = 0.5,
    pop = false,
  ) {
    let next = 0;
    node.onClick(node, () => {
      if (soundId) mgrSound.playSound(soundId);
      if (Clock.now < next) return;
      next = coolDown && Clock.now + coolDown;
      if (pop) hop(node);
      callback?.();
    });
  },

  /** For nodes in a list: a finger that scrolls does not tap them. @public */
  addScrollViewClick(node: UiNode, callback?: () => void, soundId?: AnySound, pop = false) {
    if (pop) node.on('pointerdown', () => hop(node));
    node.onClick(node, () => node.emit('uibutton_click'));
    UiHelper.addUIButtonClick(node, callback, soundId);
  },

  /** For nodes that say themselves that they were tapped. */
  addUIButtonClick(node: Container, callback?: () => void, soundId?: AnySound) {
    hear(node, 'uibutton_click', () => callback?.(), soundId);
  },

  /** @public */
  addUIToggleClick(node: Container, callback?: (state: unknown) => void, soundId?: AnySound) {
    hear(node, 'ui_toggle', callback, soundId);
  },

  isTouched: (node: Container, radius: number) =>
    Finger.isNear(UITools.getSelfGlobalPos(node), radius),

  /** The script of that kind on a child, or on the node itself. @public */
  getChildComponent<Of extends Script>(node: Container, path: string, kind: Kind<Of>) {
    const child = path ? UITools.getChild(node, path) : node;
    return child && Scripts.find(child, kind);
  },

  /** The scripts of that kind on all nodes below this one. */
  getComponentsInChildren<Of extends Script>(node: Container, kind: Kind<Of>, list: Of[] = []) {
    for (const child of node.children) {
      const found = Scripts.find(child, kind);
      if (found) list.push(found);
      UiHelper.getComponentsInChildren(child, kind, list);
    }
    return list;
  },

  /** How large the node is on the stage, compared with its own size. */
  calcRecursiveScale: (node: Container): number =>
    node.scale.x * (node.parent ? UiHelper.calcRecursiveScale(node.parent) : 1),

  addFilterWithSingleton: addFilter,
  /** Dims a node, so that others stand out. */
  addMaskFilter: (node: Container) => addLook(node, 'mask'),
  addMaskFilter2: (node: Container) => addLook(node, 'mask2'),
  removeColorMaskFilter: removeLooks,

  /** Lets a node breathe: it is the one to tap next. */
  playBreathe(node: UiNode, min = 0.9, max = 1.1, half = 0.8) {
    breaths.get(node)?.stop();
    const breath = Tweens.tween(node, false).to(half, { scale: max }).to(half, { scale: min });
    breaths.set(node, breath.union().repeatForever().start());
  },

  /** Ends all other motions of the node, too. */
  removeBreathe(node: UiNode) {
    Tweens.clearTween(node);
    node.scale.set(1);
  },

  /** How long ago a time in milliseconds is: `2小时前`. @public */
  formatLastTime(time: number) {
    const minutes = (Timer.now - time / 1000) / 60;
    if (minutes > 24 * 60) return Tools.formatDate(time);
    if (minutes >= 60) return `${Math.round(minutes / 60)}小时前`;
    return minutes >= 1 ? `${Math.round(minutes)}分钟前` : '刚刚';
  },
};

function hop(node: UiNode) {
  Tweens.tween(node).to(0.05, Tweens.PROP.SCALE1_2).to(0.05, Tweens.PROP.SCALE1).start();
}

function hear(
  node: Container,
  event: string,
  callback?: (given: unknown) => void,
  soundId?: AnySound,
) {
  node.on(event as 'added', (given: unknown) => {
    if (soundId) mgrSound.playSound(soundId);
    callback?.(given);
  });
}
