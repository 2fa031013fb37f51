import { ColorMatrixFilter, Sprite, type Container, type Filter, type Texture } from 'pixi.js';
import type { UiNode } from './UiNode.ts';

const NONE = [0, 0, 0, 0, 0];
const FADED = [0, 0, 0, 0.95, 0];
const BRIGHTNESS = [0.3, 0.59, 0.11, 0, 0];

/** What becomes of red, green, blue and alpha. */
const LOOKS = {
  /** Whatever one cannot have yet. */
  gray: [...BRIGHTNESS, ...BRIGHTNESS, ...BRIGHTNESS, ...[0, 0, 0, 1, 0]],
  /** A silhouette, for those one has not met. */
  black: [...NONE, ...NONE, ...NONE, ...FADED],
  /** The same in the light of a stage. */
  shadow: [...[0, 0, 0, 0, 0.27], ...[0, 0, 0, 0, 0.19], ...[0, 0, 0, 0, 0.38], ...[0, 0, 0, 1, 0]],
  /** The same on paper: something that nobody has found yet. */
  mystery: [...[0, 0, 0, 0, 0.42], ...[0, 0, 0, 0, 0.29], ...[0, 0, 0, 0, 0.53], ...FADED],
  red: [...[1, 0, 0, 0, 0], ...NONE, ...NONE, ...FADED],
  /** One dark grey, and the same with a breath of its colours. */
  mask: withContrast(0),
  mask2: withContrast(0.2),
};
type Look = keyof typeof LOOKS;
const filters = new Map<string, ColorMatrixFilter>();

/** Changes the colours of a node and of all that it holds; `normal` gives them back. */
export function setLook(node: Container, look: Look | 'normal') {
  node.filters = look === 'normal' ? [] : [filters.get(look) ?? makeFilter(look)];
}

/** On top of what it has already, and only once. */
export function addLook(node: Container, look: Look) {
  addFilter(node, filters.get(look) ?? makeFilter(look));
}

export function addFilter(node: Container, filter: Filter) {
  const { filters: has } = node;
  if (!has?.includes(filter)) node.filters = [...(has ?? []), filter];
}

/** Whatever else filters it stays. */
export function removeLooks(node: Container) {
  node.filters = (node.filters ?? []).filter((one) => !(one instanceof ColorMatrixFilter));
}

function withContrast(part: number) {
  const grey = (1 - part) / 4;
  const rows = [0, 1, 2].map((i) =>
    [0, 1, 2, 3, 4].map((k) => (k === i ? part : k === 4 ? grey : 0)),
  );
  return [...rows.flat(), ...[0, 0, 0, 1, 0]];
}

/** One serves all nodes. */
function makeFilter(look: Look) {
  const filter = new ColorMatrixFilter({ resolution: 'inherit', antialias: 'inherit' });
  filter.matrix = LOOKS[look] as ColorMatrixFilter['matrix'];
  filters.set(look, filter);
  return filter;
}

/** Shows of a node only what lies under the opaque parts of a picture as large as its box. */
export function maskWith(node: UiNode, picture: Texture) {
  const mask = new Sprite(picture);
  mask.setSize(node.width, node.height);
  node.addChild(mask);
  node.setMask({ mask, channel: 'alpha' });
}
