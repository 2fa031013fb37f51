import { DAY, TONE } from '../../../content/art/kit/tokens.ts';
import { GameFiles } from '../../engine/GameFiles.ts';
import { Container, Graphics, NineSliceSprite, type Texture } from '../../engine/nodes.ts';
import { Stage } from '../../engine/Stage.ts';
import { Timers } from '../../engine/Timers.ts';
import { Writing, type Hand } from '../../engine/Writing.ts';
import { SDK_ROOT } from '../watchTaps.ts';

export interface Area {
  x?: number;
  y?: number;
  width: number;
  height: number;
}

/** A picture that stretches, how wide its borders are in stage pixels, and its colour until it is there. */
type Skin = [file: string, border: number, color: string];
const PAPER: Skin = ['bg_01', 40, DAY.paper];
export const BUTTON: Skin = ['btn_01', 27, TONE.rose.base];

export const READ = 'LookNumber, LookRead, sans-serif';
const TITLE: Hand = { size: 30, color: TONE.rose.edge, font: 'LookPlay, sans-serif' };
export const BODY: Hand = { size: 18, color: DAY.ink, spacing: 8, font: READ };
export const SIGN: Hand = { size: 24, color: '#ffffff', font: 'LookPlay, sans-serif' };

/** Pictures have two pixels for each of the stage. */
const FINE = 2;
/** Seconds that a dialog waits for its paper. After that it is plain. */
const PATIENCE = 2;
/** Above all screens of the game. */
const HEIGHT = 40000;

let root: Container | undefined;

/** All that the SDK shows hangs here, in the pixels of the stage. */
export function findRoot() {
  if (!root) {
    root = new Container({ label: SDK_ROOT, zIndex: HEIGHT });
    Stage.root.addChild(root);
  }
  return root;
}

export function box({ x = 0, y = 0, width, height }: Area, color: string, round = 0) {
  const area = new Container({ x, y });
  area.addChild(new Graphics().roundRect(0, 0, width, height, round).fill(color));
  return area;
}

/** Darkens the whole stage. */
export const shade = (color = '#00000080') => box(Stage, color);

/** Words whose upper left corner stands there; centred ones have their middle there. */
export function write(text: string, x: number, y: number, hand: Hand) {
  const words = new Writing(hand, text);
  const { width } = words.measure;
  words.position.set(hand.align === 'center' ? x - width / 2 : x, y);
  return words;
}

/** Words with their middle at a point. */
export function writeAt(text: string, x: number, y: number, hand: Hand) {
  const words = write(text, x, y, { ...hand, align: 'center' });
  words.y -= words.measure.height / 2;
  return words;
}

const fileOf = (name: string) => `res/_cvsdk_ui/${name}.png`;

/** Has the pictures of dialogs ready, as far as they come in time. */
export async function fetchSkins() {
  const files = [PAPER, BUTTON].map(([name]) => GameFiles.image(fileOf(name)));
  await Promise.race([Promise.all(files), Timers.wait(PATIENCE)]);
}

export function dress(
  [name, border, color]: Skin,
  { x = 0, y = 0, width, height }: Area,
): Container {
  const texture = GameFiles.peek<Texture>(fileOf(name));
  if (!texture) return box({ x, y, width, height }, color, border / 2);
  const edge = border * FINE;
  const paper = new NineSliceSprite({
    texture,
    leftWidth: edge,
    rightWidth: edge,
    topHeight: edge,
    bottomHeight: edge,
    width: width * FINE,
    height: height * FINE,
  });
  paper.scale.set(1 / FINE);
  paper.position.set(x, y);
  return paper;
}

/** A container whose middle stands there, so that it can grow out of it. */
export function card({ x = 0, y = 0, width, height }: Area, ...parts: Container[]) {
  const held = new Container();
  held.pivot.set(width / 2, height / 2);
  held.position.set(x + width / 2, y + height / 2);
  held.addChild(...parts);
  return held;
}

/** The paper of a dialog, with its title and whatever else is on it. `fetchSkins` comes first. */
export function sheet(title: string, width: number, height: number, ...parts: Container[]) {
  return card(
    centred(width, height),
    dress(PAPER, { width, height }),
    write(title || '标题', width / 2, 20, { ...TITLE, align: 'center' }),
    ...parts,
  );
}

/** In the middle of the stage. */
export const centred = (width: number, height: number) => ({
  x: (Stage.width - width) / 2,
  y: (Stage.height - height) / 2,
  width,
  height,
});
