import { Clock } from '../../engine/Clock.ts';
import { ease } from '../../engine/ease.ts';
import { MathUtils } from '../../engine/nodes.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { Tween } from '../../engine/Tween.ts';
import { Picture } from '../../uikit/Picture.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { CustomComponent } from '../CustomComponent.ts';
import { Sway } from '../motion/Sway.ts';
import { Twinkle } from '../motion/Twinkle.ts';
import { withNodes } from '../withNodes.ts';

/** How far the doors turn, in degrees, and how much of their width they sink, for one sees them from above. */
const WIDE = 128;
const SINK = 0.2;

/** The petal wardrobe of the loading screen: the more of the game is there, the further it opens. */
export class CustomCloset extends withNodes(CustomComponent, {
  CC_halo: Picture,
  CC_light: Picture,
  CC_gown1: Picture,
  CC_gown2: Picture,
  CC_gown3: Picture,
  CC_sparks: UiNode,
  CC_door1: Picture,
  CC_door2: Picture,
}) {
  static readonly sourceName = 'ui://loading/CustomCloset';
  /** From 0 to 1. */
  openness = 0;

  override onCreate() {
    for (const gown of [this.gown1, this.gown2, this.gown3]) {
      gown.setAnchor(0.5, 0.1);
      Scripts.add(gown, new Sway());
    }
    for (const spark of this.sparks.children) Scripts.add(spark, new Twinkle());
    const { door1, door2, width } = this;
    for (const door of [door1, door2]) door.setAnchor(0, 0.5);
    door2.x = width - door1.x;
  }

  update() {
    const { openness, halo, light, sparks } = this;
    const breath = Math.sin(Clock.now * 2);
    turn(this.door1, 1, openness * WIDE + 3 + 2 * breath);
    turn(this.door2, -1, openness * WIDE + 3 + 2 * breath);
    halo.alpha = openness * (0.8 + 0.1 * breath);
    light.alpha = 0.6 + 0.4 * openness;
    sparks.alpha = openness;
  }

  /** Its light fills the whole screen. */
  flood(seconds: number) {
    this.addChild(this.light);
    return Tween.to(this.light, { scale: 9 }, { seconds, ease: ease.quadIn });
  }
}

/** Turns a door of the wardrobe. Its hinges are on the left, or on the right if the side is −1. */
function turn(door: Picture, side: 1 | -1, degrees: number) {
  const angle = degrees * MathUtils.DEG2RAD;
  const across = side * Math.cos(angle);
  const down = SINK * Math.sin(angle);
  door.scale.x = Math.hypot(across, down);
  door.skew.y = Math.atan2(down, across);
}
