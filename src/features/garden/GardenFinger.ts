import { Mathf } from '../../core/Mathf.ts';
import { Object3D } from '../../engine/nodes.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { UiHelper, type TouchState } from '../../ui/UiHelper.ts';
import type { PanelGarden } from './PanelGarden.ts';

/** The steps of the first lesson, and the plots that some are about, wherever the player taps. */
const LESSON = { from: 500, to: 510 };
const PLOTS: Record<number, number> = { 501: 8, 502: 8, 504: 8, 506: 1, 509: 1 };
/** Pixels that a finger draws for a metre, and how far one may go, in metres. */
const STEP = 300;
const WAY = { x: [-2, 2], z: [-4, 2] } as const;
/** The part of the way that the camera makes up in a frame, once a finger has drawn it. */
const PACE = 0.2;

/** A finger in the garden: it taps on plots, and draws the camera over the lawn. */
export class GardenFinger {
  /** The camera follows it. */
  readonly target = new Object3D();
  private last?: { x: number; y: number };

  constructor(private readonly garden: PanelGarden) {
    UiHelper.registerTouchEvent(garden.place, (touch) => this.onTouch(touch));
  }

  private onTouch({ bBeigin, bMove, bClick, stageX: x, stageY: y }: TouchState) {
    const { garden, last } = this;
    // With a press the player skips the way in. A mouse also moves without one.
    if (garden.entrance) return bBeigin ? garden.entrance.end() : undefined;
    if (bClick) return this.tap(x, y);
    if (last && bMove) this.draw(x - last.x, y - last.y);
    this.last = bBeigin || (last && bMove) ? { x, y } : undefined;
  }

  /** Where two bubbles are near each other, the nearer one is meant. */
  private tap(x: number, y: number) {
    const { garden } = this;
    const step = mgrGuide.curExecutingGuideId ?? 0;
    // Other lessons may still wait for a screen that the player has left.
    if (mgrGuide.isGuiding() && step >= LESSON.from && step <= LESSON.to) {
      return garden.operateSoil(PLOTS[step]);
    }
    const ray = garden.place.aim({ x, y });
    let [nearest, missed] = [0, Infinity];
    for (const soil of garden.allSoils) {
      const distance = soil.checkOperate(ray) ?? Infinity;
      if (distance < missed) [nearest, missed] = [soil.soilId, distance];
    }
    garden.operateSoil(nearest);
  }

  private draw(x: number, y: number) {
    const { position } = this.target;
    this.garden.cameraFollow.lerpValue = PACE;
    position.x = Mathf.clamp(position.x - x / STEP, ...WAY.x);
    position.z = Mathf.clamp(position.z - y / STEP, ...WAY.z);
  }
}
