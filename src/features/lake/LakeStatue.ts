import { Tweens } from '../../core/Tweens.ts';
import { GameFiles } from '../../engine/GameFiles.ts';
import type { Texture } from '../../engine/nodes.ts';
import { maskWith } from '../../uikit/looks.ts';
import { Loader } from '../../uikit/Loader.ts';
import { UiNode } from '../../uikit/UiNode.ts';

const SURFACE = 'res/natal_role/mask.png';
const STATUE = 'res/natal_role/angle.png';
const BOX = { width: 366, height: 1000 };
const SIZE = { width: 327, height: 475 };
/** Pixels: how deep it begins, under water, and how far it rises. */
const BELOW = 750;
const WAY = 425;

/** A girl of crystal, whom one sees only above the water. */
export class LakeStatue extends UiNode {
  static readonly files = [SURFACE, STATUE];
  static readonly seconds = 3;
  /** Where it glows. */
  readonly heart = new UiNode();
  private readonly picture = new Loader();

  constructor() {
    super();
    const { picture, heart } = this;
    this.resize(BOX.width, BOX.height);
    const surface = GameFiles.peek<Texture>(SURFACE);
    if (surface) maskWith(this, surface);
    picture.src = STATUE;
    picture.resize(SIZE.width, SIZE.height);
    picture.centerAt(BOX.width / 2, BELOW);
    this.addChild(picture);
    heart.position.set(SIZE.width / 2, 200);
    picture.addChild(heart);
    this.visible = false;
  }

  /** To its full height, or a part of the way there. */
  rise(part = 1) {
    this.visible = true;
    const { picture } = this;
    const y = BELOW - WAY * part;
    const seconds = (LakeStatue.seconds * (picture.y - y)) / WAY;
    Tweens.tween(picture).to(seconds, { y }, Tweens.OPTION.SINE_OUT).start();
  }
}
