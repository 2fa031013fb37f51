import { ANIMATION_DB_ID } from '../../core/ids/ANIMATION_DB_ID.ts';
import { PartType } from '../../people/heroine/PartType.ts';
import { Tweens } from '../../core/Tweens.ts';
import { RoleAvatar } from '../../people/heroine/RoleAvatar.ts';
import { Shade } from '../../render/light/Shade.ts';

const {
  come02_come02: COME,
  xihuan_xihuan01: GLAD,
  buxihuan_buxihuan01: SORRY,
  idle_fly_idle_fly: FLY,
} = ANIMATION_DB_ID;

/** What a contestant must wear on the stage. */
const NEEDED = [PartType.face, PartType.hair, PartType.dress];
/** Metres to the side, where nobody sees her yet. */
const AWAY = 100;
const SHADE = 0.32;
/** How fast she comes, and how fast she answers. Nobody wants to wait for a rival. */
const HASTE = 1.5;
const BRISK = 1.25;
/** How far she flies to the side, in metres, and turns there, in degrees. */
const EXIT = { x: 3, turn: 90 };
/** Seconds until she takes off, and of her way out. */
const RUN_UP = 0.25;
const WAY = 2.5;

/**
 * A rival on the stage of the weekly contest: she comes, hears what the player thinks, and flies away.
 */
export class Contestant extends RoleAvatar {
  static readonly clips = [COME, GLAD, SORRY, FLY];
  /** Seconds until nobody sees her any more. */
  static readonly flight = RUN_UP + WAY;

  constructor(roleId: number, partIds: number[]) {
    super(roleId, undefined, partIds);
    this.position.x = AWAY;
    this.add(new Shade(SHADE));
  }

  /**
   * `begin` runs when one sees her, `end` when she stands there, and `fail` if her clothes do not come.
   */
  come(begin: () => void, end: () => void, fail: () => void) {
    const appear = () => {
      this.position.x = 0;
      begin();
    };
    this.registerAllLoadEndCallback(() => {
      if (!NEEDED.every((type) => this.getNodeByType(type))) return fail();
      this.timeScale = HASTE;
      this.offBoneManager();
      const onEnd = () => {
        this.timeScale = 1;
        this.onBoneManager();
        end();
      };
      this.playAnimation(COME, { fade: 0, onStart: appear, onEnd });
    });
  }

  hear(isLiked: boolean, end: () => void) {
    this.timeScale = BRISK;
    this.playAnimation(isLiked ? GLAD : SORRY, { onEnd: end });
  }

  /** To the right if she was liked. */
  flyAway(isLiked: boolean) {
    const side = isLiked ? 1 : -1;
    this.playAnimation(FLY);
    Tweens.tween(this.position)
      .delay(RUN_UP)
      .to(WAY, { x: side * EXIT.x })
      .start();
    Tweens.tween(this.angles)
      .to(0.5, { y: side * EXIT.turn })
      .start();
  }
}
