import type { UiNode } from '../uikit/UiNode.ts';
import { Clock } from '../engine/Clock.ts';
import { ease, overshoot, runUp } from '../engine/ease.ts';
import type { Container } from '../engine/nodes.ts';
import { Script } from '../engine/Script.ts';
import { Scripts } from '../engine/Scripts.ts';
import { Tween } from '../engine/Tween.ts';

/** Where nodes rest when nothing moves them. */
const homes = new WeakMap<Container, { x: number; y: number; size: number }>();

/** How the interface moves. Screens use these, so that the whole game moves alike. */
export const motions = {
  /** Comes in from the edge of the screen that is nearest, a little too far, and settles. */
  enter(node: UiNode, delay = 0) {
    const { x, y } = homeOf(node);
    const start = away(node);
    // About a dozen pixels too far, however long the way is.
    const swing = Math.min(1.7, 18 / Math.sqrt(Math.hypot(x - start.x, y - start.y)));
    node.position.copyFrom(start);
    return Tween.to(node, { x, y }, { seconds: 0.45, delay, ease: overshoot(swing) });
  },

  /** Takes a run-up and goes out where it came in. */
  leave(node: UiNode, delay = 0) {
    homeOf(node);
    const { x, y } = away(node);
    return Tween.to(node, { x, y }, { seconds: 0.26, delay, ease: runUp(1.5) });
  },

  /** Appears out of nothing. */
  pop(node: UiNode, delay = 0) {
    const { size } = homeOf(node);
    node.scale.set(0);
    return Tween.to(node, { scale: size }, { seconds: 0.5, delay, ease: ease.spring });
  },

  /** Says no. */
  async shake(node: UiNode) {
    const { x } = homeOf(node);
    for (const side of [-9, 8, -6, 4, 0]) {
      await Tween.to(node, { x: x + side }, { seconds: 0.06, ease: ease.sineInOut });
    }
  },

  /** Breathes as long as one sees it: the one thing to tap next. */
  breathe: (node: UiNode) => Scripts.add(node, new Breath()),
};

class Breath extends Script<Container> {
  override update() {
    const beat = Math.sin(Clock.now * 3.4);
    this.node.scale.set(1 + 0.035 * beat, 1 - 0.02 * beat);
    this.node.angle = 2.5 * Math.sin(Clock.now * 1.7);
  }
}

function homeOf(node: UiNode) {
  const home = homes.get(node) ?? { x: node.x, y: node.y, size: node.scale.x };
  homes.set(node, home);
  return home;
}

/** Beyond the nearest edge of the parent, with some room for shadows. */
function away(node: UiNode) {
  const { x, y } = homeOf(node);
  const { width, height } = node.parent as UiNode;
  const edges = [
    { far: x, x: -node.width, y },
    { far: width - x, x: width + node.width, y },
    { far: y, x, y: -node.height },
    { far: height - y, x, y: height + node.height },
  ];
  return edges.reduce((nearest, edge) => (edge.far < nearest.far ? edge : nearest));
}
