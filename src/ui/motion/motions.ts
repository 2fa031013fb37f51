import type { UiNode } from '../../uikit/UiNode.ts';
import { Clock } from '../../engine/Clock.ts';
import { ease, overshoot, runUp } from '../../engine/ease.ts';
import type { Container } from '../../engine/nodes.ts';
import { SceneView } from '../../engine/SceneView.ts';
import { Script } from '../../engine/Script.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { Stage } from '../../engine/Stage.ts';
import { Tween } from '../../engine/Tween.ts';
import { TweenSystem } from '../../engine/TweenSystem.ts';

interface Home {
  x: number;
  y: number;
  size: number;
}

/** Places of nodes that are on their way, or outside of the screen. */
const homes = new WeakMap<Container, Home>();

/** How the interface moves. Screens use these, so that the whole game moves alike. */
export const motions = {
  /** Comes in from the edge of the screen that is nearest, a little too far, and settles. */
  enter(node: UiNode, delay = 0) {
    const home = leaveHome(node);
    const start = away(node, home);
    // About a dozen pixels too far, however long the way is.
    const swing = Math.min(1.7, 18 / Math.sqrt(Math.hypot(home.x - start.x, home.y - start.y)));
    node.position.copyFrom(start);
    const timing = { seconds: 0.45, delay, ease: overshoot(swing) };
    return comeHome(node, home, Tween.to(node, { x: home.x, y: home.y }, timing));
  },

  /** Takes a run-up and goes out where it came in. It belongs there until it enters again. */
  leave(node: UiNode, delay = 0) {
    const { x, y } = away(node, leaveHome(node));
    return Tween.to(node, { x, y }, { seconds: 0.26, delay, ease: runUp(1.5) });
  },

  /** Puts the node outside of the screen, as if it had left. */
  hide(node: UiNode) {
    node.position.copyFrom(away(node, leaveHome(node)));
  },

  /** All that stands on a screen comes in, from the top to the bottom. */
  enterAll(screen: UiNode, delay = 0) {
    return Promise.all(
      loose(screen).map((node) => motions.enter(node, delay + node.y / Stage.height / 4)),
    );
  },

  /** Appears out of nothing. */
  pop(node: UiNode, delay = 0) {
    const home = leaveHome(node);
    node.scale.set(0);
    const timing = { seconds: 0.5, delay, ease: ease.spring };
    return comeHome(node, home, Tween.to(node, { scale: home.size }, timing));
  },

  /** Shrinks to nothing and hides. When it is shown again, it pops up as large as it was. */
  async vanish(node: UiNode) {
    const home = leaveHome(node);
    await Tween.to(node, { scale: 0 }, { seconds: 0.2, ease: ease.quadIn });
    if (homes.get(node) === home) node.visible = false;
  },

  /** Shakes its head. @public */
  async shake(node: UiNode) {
    const home = leaveHome(node);
    for (const side of [-9, 8, -6, 4, 0]) {
      await Tween.to(node, { x: home.x + side }, { seconds: 0.06, ease: ease.sineInOut });
    }
    await comeHome(node, home);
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

/** The place to which a node returns. A motion that begins while another one is under way has the same. */
function leaveHome(node: UiNode): Home {
  const home = { ...(homes.get(node) ?? { x: node.x, y: node.y, size: node.scale.x }) };
  homes.set(node, home);
  return home;
}

/** After the motion the node may be put elsewhere, unless another motion has begun. */
async function comeHome(node: UiNode, home: Home, motion?: Promise<void>) {
  await motion;
  if (homes.get(node) === home) homes.delete(node);
}

/** Beyond the nearest edge of the stage, with some room for shadows, whatever it stands in. */
function away(node: UiNode, { x, y }: Home) {
  const { parent } = node;
  const corner = { x: Stage.width, y: Stage.height };
  const [start, end] = [{ x: 0, y: 0 }, corner].map((point) => parent?.toLocal(point) ?? point);
  const edges = [
    { far: x - start.x, x: start.x - node.width, y },
    { far: end.x - x, x: end.x + node.width, y },
    { far: y - start.y, x, y: start.y - node.height },
    { far: end.y - y, x, y: end.y + node.height },
  ];
  return edges.reduce((nearest, edge) => (edge.far < nearest.far ? edge : nearest));
}

/** Neither scenes and pictures that fill the screen, nor what the screen moves itself. */
function loose(screen: UiNode) {
  const nodes = screen.children.filter((node) => node.visible && !(node instanceof SceneView));
  return (nodes as UiNode[]).filter(
    (node) =>
      !TweenSystem.moves(node) && (node.width < screen.width || node.height < screen.height),
  );
}
