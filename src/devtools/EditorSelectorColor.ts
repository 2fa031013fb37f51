/*
 * Lets a colour be picked by dragging: a strip sets the hue and a square shows the shades of it.
 * Both pictures are painted from functions of a place between 0 and 1, and the same functions turn
 * the finger's place back into a colour. The hue is the state they share, so a stroke on the strip
 * must repaint the square, while a stroke on the square shows its colour and hands it to
 * `onChange`.
 */
import { Tools } from '../core/Tools.ts';
import { Sprite, Texture } from '../engine/nodes.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Label } from '../uikit/Label.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { Shape } from '../uikit/Shape.ts';
import { onStroke } from '../uikit/touch.ts';
import { UiNode } from '../uikit/UiNode.ts';
import { DebugBase } from './DebugBase.ts';
import { hueAt, shadeAt } from './hues.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    EditorSelectorColor: { onChange(color: string): void };
  }
}

type Paint = (x: number, y: number) => readonly [number, number, number];

/** Each colour over which the finger goes is chosen at once. */
export class EditorSelectorColor extends withNodes(DebugBase, {
  CC_square: UiNode,
  CC_strip: UiNode,
  CC_swatch: Shape,
  CC_colorText: Label,
  CC_btnClose: ScaleButton,
}) {
  static override readonly sourceName = 'ui://debug/EditorSelectorColor';
  override bShowMask = false;
  declare context: { onChange(color: string): void };
  private hue = hueAt(0);

  override buildUi() {
    paint(this.strip, (_, y) => hueAt(y));
    this.paintSquare();
    // Only shown: `onChange` is not called until the square is touched.
    this.showColor('#ff0000ff');
    // Changes the hue and the square alone; the swatch, the text and `onChange` wait for a stroke
    // on the square.
    follow(this.strip, (_, y) => {
      this.hue = hueAt(y);
      this.paintSquare();
    });
    follow(this.square, (x, y) => {
      const [r, g, b] = shadeAt(this.hue, x, y);
      const color = Tools.toHexColor({ r, g, b, a: 1 });
      this.showColor(color);
      this.context.onChange(color);
    });
  }

  on_click_btnClose() {
    this.close();
  }

  private paintSquare() {
    paint(this.square, (x, y) => shadeAt(this.hue, x, y));
  }

  private showColor(color: string) {
    this.colorText.text = color;
    this.swatch.fill = color;
  }
}

/** Gives a node a picture of its size, by the colour at each place from 0 to 1. */
function paint(node: UiNode, colorAt: Paint) {
  const { width, height } = node;
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const pen = canvas.getContext('2d');
  const image = new ImageData(width, height);
  for (let i = 0; i < width * height; i++) {
    // Pixels run row by row. At 4 by 2, pixel 6 is column 2 of row 1, so x and y are both 0.5.
    const color = colorAt((i % width) / width, Math.floor(i / width) / height);
    // Four bytes for each pixel, the last one opaque. Parts from 0 to 1 become 0 to 255, and the
    // clamped array rounds them.
    image.data.set([...color.map((part) => part * 255), 255], i * 4);
  }
  pen?.putImageData(image, 0, 0);
  // Goes over a copy, as destroying a child can take it out of the list. Textures go too, or each
  // step along the strip would leave one behind. All children are removed, so a painted node can
  // keep none of its own.
  for (const old of [...node.children]) old.destroy({ texture: true, textureSource: true });
  node.addChild(new Sprite(Texture.from(canvas, true)));
}

/** Wherever the finger is on the node, from 0 to 1. */
function follow(node: UiNode, hear: (x: number, y: number) => void) {
  // A stroke may run past the edge: 120 on a node 100 wide gives 1.2, which is held at 1.
  const within = (part: number) => Math.max(0, Math.min(1, part));
  onStroke(node, {
    begin() {},
    end() {},
    follow(places) {
      const { x, y } = node.toLocal(places[places.length - 1]);
      hear(within(x / node.width), within(y / node.height));
    },
  });
}
