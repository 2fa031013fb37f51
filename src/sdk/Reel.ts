/*
 * Draws an animated strip of flower pictures that covers the stage for a given time and then calls
 * back. play adds the reel to the stage and hooks it to the update loop, and each update advances
 * the time, moves the frames and redraws the countdown. Nothing is loaded, as everything is drawn
 * from shapes. When the time is up, the reel removes itself before the caller hears of it.
 */
import { Loop } from '../engine/Loop.ts';
import { Container, Graphics, Rectangle } from '../engine/nodes.ts';
import { Stage } from '../engine/Stage.ts';

const SCREEN = { width: 440, height: 300 };
/** One picture of the film, and how many stage pixels it runs in a second. */
const FRAME = 250;
const SPEED = 130;
const PETALS = ['#ff9fbd', '#ffd45e', '#b79cf5', '#8fd9c4', '#ffab7a'];

/** A little film about flowers, over the whole stage, in the place of an advertisement. */
export class Reel extends Container {
  private readonly strip = new Container();
  private readonly clock = new Graphics();
  private seconds = 0;

  /** Runs for so many seconds, and calls back when it is over. */
  static play(length: number, onEnd: () => void) {
    const reel = Stage.root.addChild(new Reel());
    const stop = Loop.every('updates', (seconds) => {
      reel.turn(seconds, length);
      if (reel.seconds < length) return;
      // The loop is stopped first, so that turn never runs on destroyed nodes. onEnd comes last,
      // when the stage is free again.
      stop();
      reel.destroy({ children: true, context: true });
      onEnd();
    });
  }

  private constructor() {
    // The hit area spans the stage, so taps land on the film and not on the game beneath it.
    super({ eventMode: 'static', hitArea: new Rectangle(0, 0, Stage.width, Stage.height) });
    const { width, height } = SCREEN;
    this.addChild(new Graphics().rect(0, 0, Stage.width, Stage.height).fill('#3d2347'));
    const hall = this.addChild(new Container());
    hall.position.set((Stage.width - width) / 2, (Stage.height - height) / 2);
    hall.addChild(new Graphics().roundRect(-14, -14, width + 28, height + 28, 34).fill('#ffc6d5'));
    const mask = new Graphics().roundRect(0, 0, width, height, 24).fill();
    this.strip.mask = mask;
    // The mask lies in the same container as the strip, so it moves with it. The clock is added
    // last and stays on top, unmasked.
    hall.addChild(this.strip, mask, this.clock);
    this.clock.position.set(width - 34, 34);
    PETALS.forEach((_, i) => this.strip.addChild(drawFrame(i)).position.set(i * FRAME, 0));
  }

  private turn(seconds: number, length: number) {
    this.seconds += seconds;
    const way = this.seconds * SPEED;
    this.strip.children.forEach((frame, i) => {
      const all = PETALS.length * FRAME;
      // Frames run left and wrap around within -250 to 1000. The first is at -130 after one second
      // and at 990 after two, well right of the 440 visible pixels. Adding all keeps the remainder
      // from going negative.
      frame.x = ((((i * FRAME - way) % all) + all + FRAME) % all) - FRAME;
      // Each flower opens while one looks at it.
      const open = Math.min(1, Math.max(0.25, 1.1 - frame.x / SCREEN.width));
      // Child 1 is the flower, as drawFrame adds the meadow first. At x = 440 it has a quarter of
      // its size, and from x = 44 on it is full.
      frame.children[1].scale.set(open);
    });
    const left = Math.max(0, 1 - this.seconds / length);
    const ring = this.clock.clear().circle(0, 0, 20).fill('#fffdfb');
    // Starting from the centre makes the arc a slice of pie, which begins at the top. With 5 of 20
    // seconds left it is a quarter.
    ring.moveTo(0, 0).arc(0, 0, 15, -Math.PI / 2, -Math.PI / 2 + 2 * Math.PI * left);
    ring.fill('#ff7f9f');
  }
}

/** A flower on a meadow, between the holes of the film. */
function drawFrame(i: number) {
  const { height } = SCREEN;
  // One pixel wider than its place, so that no gap shows between two moving frames.
  const meadow = new Graphics().rect(0, 0, FRAME + 1, height).fill('#ffe9c9');
  meadow.rect(10, 34, FRAME - 20, height - 68).fill('#d9f1ff');
  meadow.ellipse(FRAME / 2, height - 30, FRAME / 2 - 10, 46).fill('#b9e3a4');
  // Covers the lower part of the hill, which reaches down into the edge where the holes go.
  meadow.rect(10, height - 34, FRAME - 20, 34).fill('#ffe9c9');
  for (let x = 12; x < FRAME; x += 42) {
    for (const y of [10, height - 24]) meadow.roundRect(x, y, 20, 14, 4).fill('#fffdfb');
  }
  meadow.roundRect(FRAME / 2 - 4, 150, 8, 90, 4).fill('#6fbf73');

  const flower = new Graphics();
  for (let petal = 0; petal < 5; petal++) {
    // The petals stand 72 degrees apart, and the first points straight up.
    const angle = (petal * 2 * Math.PI) / 5 - Math.PI / 2;
    flower.circle(32 * Math.cos(angle), 32 * Math.sin(angle), 25).fill(PETALS[i]);
  }
  flower.circle(0, 0, 17).fill('#fff3b8');
  // The flower is drawn around its own origin, so it grows from its centre at the top of the stem.
  flower.position.set(FRAME / 2, 138);
  const frame = new Container();
  frame.addChild(meadow, flower);
  return frame;
}
