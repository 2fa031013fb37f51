import { ease } from '../../engine/ease.ts';
import type { Container } from '../../engine/nodes.ts';
import { Sound } from '../../engine/Sound.ts';
import { Tween } from '../../engine/Tween.ts';
import { findRoot } from './kit.ts';
import { registerTouchHander } from './touch.ts';

/** Lets a dialog grow out of its middle, on a shade that gives it room. */
export function openCard(shade: Container, card: Container) {
  shade.addChild(card);
  findRoot().addChild(shade);
  void Sound.play('open');
  card.scale.set(0);
  void Tween.to(card, { scale: 1 }, { seconds: 0.35, ease: ease.backOut });
}

/** With a sound, and only once. */
export function closeCard(shade: Container) {
  if (shade.destroyed) return;
  void Sound.play('close');
  shade.destroy({ children: true, context: true });
}

/** It swells under the finger. A true answer of `tap` keeps the dialog open. */
export function makeButton(node: Container, shade: Container, tap?: () => unknown) {
  registerTouchHander(node, ({ name }) => {
    if (name !== 'moved') node.scale.set(name === 'began' ? 1.1 : 1);
    if (name !== 'click') return;
    void Sound.play('tap');
    if (!tap?.()) closeCard(shade);
  });
  return node;
}
