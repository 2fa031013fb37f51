import Stats from 'three/addons/libs/stats.module.js';
import { Loop } from '../engine/Loop.ts';
import type { Container } from '../engine/nodes.ts';
import { Stage } from '../engine/Stage.ts';

/** Levels of nodes. What stands deeper is too much to read. */
const DEPTH = 7;

/** How long frames take. The next tap on it shows another measure, and the next call takes it away. */
export const statistics = overlay(() => {
  const stats = new Stats();
  return { dom: stats.dom, update: () => stats.update() };
});

/** All nodes that one sees. */
export const inspector = overlay(() => {
  const dom = document.createElement('pre');
  // On a narrow page it would lie on the buttons of the menu.
  const top = innerWidth < innerHeight ? '70%' : 0;
  dom.style.cssText = `position:fixed; inset:${top} auto 0 0; margin:0; overflow:auto; font-size:11px; background:#fffd; z-index:9`;
  return { dom, update: () => (dom.textContent = describe(Stage.root)) };
});

/** Lies on the page beside the game, until it is asked for once more. */
function overlay(make: () => { dom: HTMLElement; update(): void }) {
  let end: (() => void) | undefined;
  return () => {
    if (end) {
      end();
      end = undefined;
      return;
    }
    const { dom, update } = make();
    document.body.append(dom);
    const stop = Loop.every('updates', update);
    end = () => {
      stop();
      dom.remove();
    };
  };
}

function describe(node: Container, depth = 0): string {
  if (!node.visible || depth > DEPTH) return '';
  const { label, x, y, width, height } = node;
  const name = label || node.constructor.name;
  const place = [x, y, width, height].map(Math.round).join(' ');
  const inside = node.children.map((child) => describe(child, depth + 1)).join('');
  return `${'  '.repeat(depth)}${name} ${place}\n${inside}`;
}
