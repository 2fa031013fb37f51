import { Timer } from '../../core/Timer.ts';
import type { CameraFollow, View } from '../../ui/scene/CameraFollow.ts';

/** The whole stage, as the player sees it while nobody dances. */
export const STAGE_VIEW: View = {
  fov: 45,
  distance: 4.6,
  rotation: [-5, 0, 0],
  offset: [0, 0.9, 0],
};

/** Shots of a dance. Each begins on a beat and drifts a little. */
const SHOTS: View[] = [
  STAGE_VIEW,
  { fov: 45, distance: 2.5, rotation: [-2, 16, 0], offset: [0.12, 1, 0] },
  { fov: 45, distance: 3.4, rotation: [4, -20, 0], offset: [0, 0.8, 0] },
  { fov: 45, distance: 3, rotation: [-3, 0, 0], offset: [0, 0.95, 0] },
  { fov: 45, distance: 5, rotation: [-16, 12, 0], offset: [0, 0.9, 0] },
  { fov: 45, distance: 2.3, rotation: [-4, -12, 0], offset: [-0.1, 1.05, 0] },
];
/** The same for a pair, which needs more room. */
const SHOTS_OF_TWO: View[] = [
  STAGE_VIEW,
  { fov: 45, distance: 4.4, rotation: [-3, 18, 0], offset: [0, 0.85, 0] },
  { fov: 45, distance: 5, rotation: [-16, -12, 0], offset: [0, 0.9, 0] },
  { fov: 45, distance: 4, rotation: [0, 0, 0], offset: [0, 0.85, 0] },
];
/** A shot lasts so many beats, and comes nearer by so many metres meanwhile, at this speed of the camera. */
const LENGTH = 8;
const DRIFT = 0.35;
const CALM = 0.006;

/** Films a dance like a concert: it cuts where the music does. */
export class DanceCamera {
  private timer?: Timer;

  constructor(
    private readonly follow: CameraFollow,
    private readonly owner: object,
  ) {}

  begin(beat: number, isPair = false) {
    this.end();
    const shots = isPair ? SHOTS_OF_TWO : SHOTS;
    let next = 0;
    const cut = () => {
      const shot = shots[next++ % shots.length];
      this.follow.jumpTo(shot);
      this.follow.glideTo({ distance: (shot.distance ?? 0) - DRIFT, speed: CALM });
    };
    cut();
    this.timer = Timer.callLoop(beat * LENGTH, cut, this.owner);
  }

  end() {
    this.timer?.stop();
    this.timer = undefined;
  }
}
