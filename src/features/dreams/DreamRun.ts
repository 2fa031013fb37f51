/** Metres a second, and the most that one frame may bring, so that no flower is passed unseen. */
const SPEED = 3;
const STRIDE = 0.5;
/** From the middle of the road to its edge, and the part of the screen's width that goes all across it. */
const EDGE = 2;
const SWIPE = 0.6;
/** The part of the way to the finger that a 60th of a second brings. */
const EAGERNESS = 8 / 60;
/** Metres from a flower at which the heroine catches it, and from the end at which she has arrived. */
const REACH = 0.75;
const END_REACH = 1;

/** How much a flower changes the heroine's size, and how small and tall flowers can make her. */
const STEP = 0.1;
const [SMALLEST, TALLEST] = [0.5, 2];
const GIANT = 3;

/** What stands on the road: a flower that does the heroine good, one that does not, or the one that makes a giant. */
export interface Find {
  kind: 'right' | 'error' | 'special';
  x: number;
  z: number;
  isTaken?: boolean;
}

/**
 * A run on the road of dreams, in metres: the heroine goes towards −z and follows the finger from side to side,
 * alike at any number of frames. What she catches makes her taller or smaller.
 */
export class DreamRun<Found extends Find = Find> {
  x = 0;
  z = 0;
  scale = 1;
  isGiant = false;
  private drag?: { from: number; finger: number; now: number };

  constructor(
    private readonly finds: Found[],
    private readonly end: number,
    private readonly screenWidth: number,
  ) {}

  press(finger: number) {
    this.drag = { from: this.x, finger, now: finger };
  }

  move(finger: number) {
    if (this.drag) this.drag.now = finger;
  }

  release() {
    this.drag = undefined;
  }

  get hasArrived() {
    return Math.abs(this.z - this.end) < END_REACH;
  }

  /** Goes on, and gives what she has caught on the way. */
  step(seconds: number): Found[] {
    this.z -= Math.min(seconds * SPEED, STRIDE);
    this.x += (this.aim - this.x) * (1 - (1 - EAGERNESS) ** (seconds * 60));
    const caught = this.finds.filter(({ isTaken, x, z }) => {
      return !isTaken && Math.abs(this.z - z) < REACH && Math.abs(this.x - x) < REACH;
    });
    for (const find of caught) {
      find.isTaken = true;
      if (find.kind === 'right') this.grow(STEP);
      if (find.kind === 'error') this.grow(-STEP);
    }
    return caught;
  }

  /** She stays a giant until the end, whatever she catches. */
  becomeGiant() {
    this.isGiant = true;
    this.scale = GIANT;
  }

  private get aim() {
    if (!this.drag) return this.x;
    const { from, finger, now } = this.drag;
    const way = ((now - finger) / (SWIPE * this.screenWidth)) * 2 * EDGE;
    return Math.max(-EDGE, Math.min(EDGE, from + way));
  }

  private grow(by: number) {
    if (this.isGiant) return;
    this.scale = Math.max(SMALLEST, Math.min(TALLEST, this.scale + by));
  }
}
