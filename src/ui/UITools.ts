import { Mathf } from '../core/Mathf.ts';
import {
  findAllMeshRenderers,
  findAllShurikenParticleSystem,
  findAllSkinnedMeshRenderers,
  setSprite3dLayer,
} from '../core/tools/nodes.ts';
import type { Lines } from '../engine/Lines.ts';
import { Mesh, Vector3, type Container, type Object3D } from '../engine/nodes.ts';
import { RenderTexture } from '../engine/RenderTexture.ts';
import { Stage } from '../engine/Stage.ts';
import { setLook } from '../uikit/looks.ts';
import { MAX_HEIGHT, pin } from '../uikit/pin.ts';
import type { UiNode } from '../uikit/UiNode.ts';
import { _cloneSingleSprite, cloneSprite } from './motion/cloneSprite.ts';
import { places } from './scene/places.ts';

type Side = 'left' | 'right';
type End = 'top' | 'bottom';

const edge = (side: Side | End) => (node: Container) => pin(node, side);
const corner =
  (side: Side, end: End) =>
  (node: Container, keepX = false, keepY = false) =>
    pin(node, `${keepX ? '' : side} ${keepY ? '' : end}`);

/** On the highest screens, places within so many pixels of an end keep their distance from it. */
const NEAR_END = 300;
const VEIL = [0, 0, 0, 178];
const WHITE = [255, 255, 255, 255];
const pixels = new Map<number[], RenderTexture>();

/**
 * What a layout says once, for code that has to say it later: `pin="top left"` is
 * `UITools.widgetLeftTopMC(node)`. It counts from the authored place, however often one calls it.
 */
export const UITools = {
  widgetLeftTopMC: corner('left', 'top'),
  widgetRightTopMC: corner('right', 'top'),
  widgetLeftBottomMC: corner('left', 'bottom'),
  widgetRightBottomMC: corner('right', 'bottom'),
  widgetLeftMC: edge('left'),
  widgetRightMC: edge('right'),
  widgetTopMC: edge('top'),
  widgetBottomMC: edge('bottom'),

  /**
   * Puts a point of a node, in parts of its size, at a place of the stage or of another node. Up to 1, places are
   * parts as well, beyond that pixels; −1 leaves the node where it is in that direction.
   */
  widget(x: number, y: number, node: UiNode, nodePoint = { x: 0, y: 0 }, reference?: UiNode) {
    const { width, height } = reference ?? Stage;
    const place = {
      x: inPixels(x, width) + node.pivot.x - nodePoint.x * node.width,
      y:
        inPixels(reference ? y : awayFromEnds(y), height) +
        node.pivot.y -
        nodePoint.y * node.height,
    };
    const onStage = reference ? reference.toGlobal(place) : place;
    const inside = node.parent?.toLocal(onStage) ?? onStage;
    node.setXY(x === -1 ? node.x : inside.x, y === -1 ? node.y : inside.y);
  },

  /** Names of children of children: `imageBg/labelName`. The node itself is `/`. */
  getChild(node: Container, path: string): Container | undefined {
    if (path === '/') return node;
    let found: Container | null | undefined = path ? node : undefined;
    for (const name of path.split('/')) found = name ? found?.getChildByLabel(name) : undefined;
    return found ?? undefined;
  },

  /** The node itself, or the first one of that name below it. */
  findChild(node: Container, name: string): Container | undefined {
    if (!name) return undefined;
    return node.label === name ? node : (node.getChildByLabel(name, true) ?? undefined);
  },

  findAllMeshRenderers,
  findAllSkinnedMeshRenderers,
  findAllShurikenParticleSystem,
  setLayer: setSprite3dLayer,
  findMeshRender: (node: Object3D) => node.children.find((child) => child instanceof Mesh),

  cloneSprite,
  _cloneSingleSprite,
  ...places,

  /** The edges of all triangles of a model, in its own space or in the scene's. @public */
  linearModel(node: Object3D, lines: Lines, color: string, inWorldSpace = false) {
    node.traverse((mesh) => {
      if (!(mesh instanceof Mesh)) return;
      const { index, attributes } = mesh.geometry;
      const corners = Array.from({ length: (index ?? attributes.position).count }, (_, i) => {
        const point = new Vector3().fromBufferAttribute(attributes.position, index?.getX(i) ?? i);
        return inWorldSpace ? mesh.localToWorld(point) : point;
      });
      for (let i = 0; i < corners.length; i += 3) {
        const [a, b, c] = corners.slice(i, i + 3);
        for (const [from, to] of [
          [a, b],
          [b, c],
          [c, a],
        ])
          lines.addLine(from, to, color);
      }
    });
  },

  /** One pixel each, to be stretched over what one wants to dim or to paint. @public */
  get MASK_TEXTURE() {
    return pixelOf(VEIL).texture;
  },
  /** @public */
  get MASK_TEXTURE2D() {
    return pixelOf(VEIL).map;
  },
  /** @public */
  get WHITE_TEXTURE() {
    return pixelOf(WHITE).texture;
  },
  /** @public */
  get WHITE_TEXTURE2D() {
    return pixelOf(WHITE).map;
  },

  /** Makes a picture smaller if its longer side is longer than that. @public */
  clampSpriteSize(node: UiNode, longest: number) {
    const side = Math.max(node.width, node.height);
    if (side > longest) node.scale.set(longest / side);
  },

  setGray: (node: Container) => setLook(node, 'gray'),
  setRed: (node: Container) => setLook(node, 'red'),
  /** A silhouette. */
  setBlack: (node: Container) => setLook(node, 'black'),
  setNormal: (node: Container) => setLook(node, 'normal'),
};

const inPixels = (value: number, size: number) => (Math.abs(value) > 1 ? value : value * size);

/** The highest screens keep a margin, as `pin` does. */
function awayFromEnds(y: number) {
  const { height } = Stage;
  const margin = (height - MAX_HEIGHT) / 2;
  if (margin <= 0 || y < 0) return y;
  if (y <= 1) return Mathf.clamp(y, margin / height, 1 - margin / height);
  const kept = y < NEAR_END ? y + margin : y > height - NEAR_END ? y - margin : y;
  return Mathf.clamp(kept, margin, height - margin);
}

function pixelOf(color: number[]) {
  const pixel = pixels.get(color) ?? new RenderTexture(1, 1);
  if (!pixels.has(color)) pixel.write(Uint8Array.from(color));
  pixels.set(color, pixel);
  return pixel;
}
