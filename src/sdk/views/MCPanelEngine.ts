import { Container } from '../../engine/nodes.ts';
import { Stage } from '../../engine/Stage.ts';
import { Writing } from '../../engine/Writing.ts';
import type { CheckerItem } from '../CheckerItem.ts';
import { InputBox } from './InputBox.ts';
import { box, findRoot, shade, writeAt, READ } from './kit.ts';
import { MCItem } from './MCItem.ts';
import { registerTouchHander, stopTouches } from './touch.ts';

const BUTTON_WIDTH = 150;
const BUTTON_HEIGHT = 40;
const NEW_LINE_HEIGHT = 20;
const FONT_SIZE = 20;
/** At the edges of the panel, and between two items. */
const PENDING = 10;
const GAP = 4;

const WHITE = { size: FONT_SIZE, color: '#ffffff', font: READ };
const BLACK = { ...WHITE, color: '#000000' };

/** The testers' panel: plain rows of words, buttons and boxes, which a finger drags up and down. */
export class MCPanelEngine {
  nodePanel?: Container;
  private nodeContainer = new Container();
  private items: MCItem[] = [];

  show(data: CheckerItem[]) {
    this.close();
    this.nodePanel = findRoot().addChild(new Container());
    this.nodeContainer = new Container();
    this.nodePanel.addChild(stopTouches(shade('#000000bf')), this.nodeContainer);
    this.makeDraggable();
    this.items = data.map((item) => this.createItemByData(item));
    this.doLayout();
  }

  close() {
    this.nodePanel?.destroy({ children: true, context: true });
    this.nodePanel = undefined;
    this.items = [];
  }

  getItemByName(name: string) {
    return this.items.find((item) => item.name === name);
  }

  getItemText(name: string) {
    return this.getItemByName(name)?.text ?? '';
  }

  setItemText(name: string, text: string) {
    const item = this.getItemByName(name);
    if (!item) return;
    item.setText(text);
    const { renderNode } = item;
    if (item.type === 'button' || !renderNode) return;
    renderNode.text = text;
    if (renderNode instanceof Writing) this.onItemNodeResize(item, renderNode);
  }

  private onItemNodeResize(item: MCItem, { measure }: Writing) {
    Object.assign(item, measure);
    this.doLayout();
  }

  private createItemByData(data: CheckerItem) {
    const item = new MCItem().initByData(data);
    if (item.type === 'newLine') {
      item.width = Stage.width - 2 * PENDING;
      item.height = NEW_LINE_HEIGHT;
    } else {
      item.renderNode = this.nodeContainer.addChild(draw(item));
    }
    return item;
  }

  /** In rows, each with its items at half its height. */
  private doLayout() {
    const limit = Stage.width - 2 * PENDING;
    let [x, top, height] = [PENDING, PENDING, 0];
    let row: MCItem[] = [];
    const closeRow = () => {
      for (const { renderNode, height: own } of row) {
        if (renderNode) renderNode.y = top + (height - own) / 2;
      }
      top += height + GAP;
      [x, height, row] = [PENDING, 0, []];
    };
    for (const item of this.items) {
      if (x + item.width > limit) closeRow();
      height = Math.max(height, item.height);
      row.push(item);
      if (item.renderNode) item.renderNode.x = x;
      x += item.width + GAP;
    }
    closeRow();
  }

  /** Never lower than where it begins. Buttons let the finger through, so it is dragged from anywhere. */
  private makeDraggable() {
    const { nodeContainer } = this;
    const start = { finger: 0, y: 0 };
    nodeContainer.addChild(box(Stage, '#00000001'));
    registerTouchHander(nodeContainer, ({ name, pos }) => {
      if (name === 'began') Object.assign(start, { finger: pos.y, y: nodeContainer.y });
      if (name === 'moved') nodeContainer.y = Math.min(0, start.y + pos.y - start.finger);
    });
  }
}

function draw(item: MCItem): Container {
  const { type, text } = item;
  if (type === 'label' || type === 'labelArea') {
    const width = type === 'labelArea' ? Stage.width - 2 * PENDING : undefined;
    const words = new Writing({ ...WHITE, width }, text);
    Object.assign(item, words.measure);
    return words;
  }
  item.width = (type === 'inputBox' && item.width) || BUTTON_WIDTH;
  item.height = (type === 'inputBox' && item.height) || BUTTON_HEIGHT;
  if (type === 'inputBox') {
    return new InputBox(item, BLACK, text, (written) => item.setText(written));
  }
  const button = new Container();
  const words = writeAt(text, BUTTON_WIDTH / 2, BUTTON_HEIGHT / 2, BLACK);
  words.scale.set(Math.min(1, (BUTTON_WIDTH - 8) / words.measure.width));
  words.x = (BUTTON_WIDTH - words.measure.width * words.scale.x) / 2;
  button.addChild(box(item, '#c8c8c8'), words);
  registerTouchHander(button, ({ name }) => {
    if (name !== 'moved') button.tint = name === 'began' ? '#a0ffa0' : '#ffffff';
    if (name === 'click') item.triggerOnClick();
  });
  return button;
}
