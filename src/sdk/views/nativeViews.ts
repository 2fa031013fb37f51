/*
 * Draws simulated ads on the SDK's root: a banner at the foot of the stage and an interstitial
 * over all of it. Each show function works out its measures, then hands its slot a drawing
 * function that runs only if the slot is free. The slot keeps node and view together until
 * closing, which destroys the one and tells the other. Pictures arrive later and are added to
 * boxes that already stand.
 */
import { GameFiles } from '../../engine/GameFiles.ts';
import { Container, Sprite, type Texture } from '../../engine/nodes.ts';
import { Stage } from '../../engine/Stage.ts';
import type { Hand } from '../../engine/Writing.ts';
import { CVSDK } from '../CVSDK.ts';
import { type Area, box, findRoot, shade, write, writeAt } from './kit.ts';
import { onTap, stopTouches } from './touch.ts';

/** What a simulated native ad shows, and whom it tells. */
export interface NativeView {
  nationData?: { title?: string; desc?: string; icon?: string; url?: string; targetTitle?: string };
  onShow?: () => void;
  onError?: (message: string) => void;
  onClick?: () => void;
  onClose?: () => void;
}

const FONT = 'LookRead, sans-serif';
const CALL = '点击查看';
const CALL_COLOR = '#64dc32';
const NO_ICON = '#dc0032';

/** One of each kind at a time: it must close before the next. */
class Slot {
  private node?: Container;
  private view?: NativeView;

  constructor(private readonly kind: 'banner' | 'inter') {}

  show(view: NativeView, draw: () => Container) {
    // A taken slot refuses: the new view hears `onError`, nothing is drawn, and the ad that is
    // showing stays as it is.
    if (this.node) {
      const message = `已经有 ${this.kind} 正在展示中`;
      CVSDK.console.warn(message);
      view.onError?.(message);
      return;
    }
    this.view = view;
    // The node is kept before `onShow` runs, so a callback that closes the ad at once finds
    // something to close.
    this.node = findRoot().addChild(draw());
    view.onShow?.();
  }

  close() {
    const { node, view } = this;
    if (!node) return;
    // Both fields are emptied before anyone is told. `onClose` may therefore show the next ad of
    // this kind, and a second close ends at the check above.
    this.node = this.view = undefined;
    node.destroy({ children: true, context: true });
    CVSDK.console.log(`${this.kind} 已关闭`);
    view?.onClose?.();
  }
}

const banner = new Slot('banner');
const inter = new Slot('inter');
export const closeNationBanner = () => banner.close();
export const closeNationInter = () => inter.close();

/** Above the interstitial. */
const BANNER_HEIGHT = 1010;
const INTER_HEIGHT = 1000;

/** At the foot of the stage: the picture in the middle, on its left the way there, on its right what it is. */
export function showNationBanner(view: NativeView = {}, scale = 1) {
  const { title = '', desc = '', icon, url, targetTitle = CALL } = view.nationData ?? {};
  // The shorter side of the stage counts, so turning it does not change the size. With 640 and
  // scale 1 the banner is 640 by 183, the picture 325 wide, each margin 157, and the icon 94
  // square.
  const width = Math.min(Stage.width, Stage.height) * scale;
  const height = width / 3.5;
  const picture = { width: (height * 16) / 9, height };
  const margin = (width - picture.width) / 2;
  const side = 0.6 * Math.min(height, margin);
  const call = { width: side, height: (side * 5) / 16 };
  const left = (margin - side) / 2;
  // The icon sits half a button's height above the middle, which leaves room for the button
  // halfway between the icon's foot and the banner's.
  const top = (height - side) / 2 - call.height / 2;
  const right = margin + picture.width + 0.1 * margin;
  const words: Hand = { size: 18 * scale, color: '#000000', width: 0.8 * margin, font: FONT };

  banner.show(view, () => {
    const place = { x: (Stage.width - width) / 2, y: Stage.height - height, width, height };
    // A tap anywhere on the banner counts as a click and leaves it open. The closing sign handles
    // its own tap and stops it there, so closing is not reported as a click.
    const node = onTap(box(place, '#ffffff'), () => view.onClick?.());
    node.zIndex = BANNER_HEIGHT;
    node.addChild(
      load(url, { x: margin, ...picture }),
      load(icon, { x: left, y: top, width: side, height: side }, NO_ICON),
      drawCall(
        targetTitle,
        { x: left, y: (height + side + top) / 2 - call.height / 2, ...call },
        18 * scale,
      ),
      write(title, right, (height - side) / 2, { ...words, size: 24 * scale }),
      write(desc, right, (height - side) / 2 + 36 * scale, words),
      ...signs(width, height, scale, closeNationBanner),
    );
    return node;
  });
}

/** In the middle of the stage, with nothing else to do. */
export function showNationInter(view: NativeView = {}) {
  const { title, desc, icon, url, targetTitle = CALL } = view.nationData ?? {};
  // The card is a square of this side, but the picture fills only the upper 9/16. For 640 the side
  // is 550 and the picture 310 high; the words and the button share the rest.
  const side = 0.86 * Math.min(Stage.width, Stage.height);
  const height = (side * 9) / 16;
  const call = { width: side / 2.5, height: side / 8 };
  // The click is reported before the ad closes, so `onClick` comes before `onClose`. Picture and
  // button share this.
  const visit = () => {
    view.onClick?.();
    closeNationInter();
  };

  inter.show(view, () => {
    // The shade swallows taps beside the card, so neither the game below nor the ad reacts to
    // them.
    const node = stopTouches(shade('#0000007f'));
    node.zIndex = INTER_HEIGHT;
    const card = new Container({ x: (Stage.width - side) / 2, y: (Stage.height - side) / 2 });
    const words = { size: 24, color: '#ffffff', font: FONT };
    card.addChild(
      onTap(load(url, { width: side, height }, '#ffffff'), visit),
      load(icon, { x: 0.02 * side, y: 0.02 * side, width: side / 7, height: side / 7 }, NO_ICON),
      writeAt(desc || title || 'desc', side / 2, height + 28, words),
      onTap(
        drawCall(targetTitle, { x: (side - call.width) / 2, y: height + 56, ...call }, 24),
        visit,
      ),
      ...signs(side, height, 1, closeNationInter),
    );
    node.addChild(card);
    return node;
  });
}

function drawCall(text: string, area: Area, size: number) {
  const call = box(area, CALL_COLOR, area.height / 4);
  const hand = { size, color: '#ffffff', font: FONT };
  call.addChild(writeAt(text, area.width / 2, area.height / 2, hand));
  return call;
}

/** What says that it is an advertisement, and ends it. */
function signs(width: number, height: number, scale: number, close: () => void) {
  const side = 34 * scale;
  const [tagWidth, tagHeight] = [44 * scale, 24 * scale];
  const tag = { x: width - tagWidth, y: height - tagHeight, width: tagWidth, height: tagHeight };
  return [
    load('res/_cvsdk_ui/native_adv_tag.png', tag),
    onTap(
      load('res/_cvsdk_ui/native_adv_close.png', { x: width - side, width: side, height: side }),
      close,
    ),
  ];
}

/** A picture from an address, whole and in the middle of its place. Meanwhile, or without one, there is `color`. */
function load(url: string | undefined, area: Area, color = '#00000001') {
  // With an address the box is nearly clear from the start; `color` is used only when the address
  // is missing or empty.
  const node = box(area, url ? '#00000001' : color);
  if (!url) return node;
  void GameFiles.image(url).then((texture?: Texture) => {
    // The ad may have closed while its picture was on the way, and then there is no box left to
    // add it to.
    if (!texture || node.destroyed) return;
    const picture = new Sprite(texture);
    // The smaller ratio keeps the whole picture inside. One of 100 by 50 in a place of 200 by 200
    // is doubled to 200 by 100 and starts at y 50.
    const scale = Math.min(area.width / texture.width, area.height / texture.height);
    picture.scale.set(scale);
    picture.position.set(
      (area.width - texture.width * scale) / 2,
      (area.height - texture.height * scale) / 2,
    );
    node.addChild(picture);
  });
  return node;
}
