import { TOUCHES } from '../../tools/viewers/doll/menu.ts';
import { Finger } from '../uikit/Finger.ts';
import { Clock } from '../engine/Clock.ts';
import { Latest } from '../engine/Latest.ts';
import type { FederatedPointerEvent } from '../engine/nodes.ts';
import { pick } from '../engine/pick.ts';
import { Script } from '../engine/Script.ts';
import { Sound } from '../engine/Sound.ts';
import type { Heroine } from '../render/Heroine.ts';
import type { PlaceView } from '../render/PlaceView.ts';

/** What she does when nobody asks anything of her. */
const PASTIMES = ['idle_01_idle_02', 'idle02_idle02'];
const GIGGLE = '126';
/** How she looks at what she has just put on, by type of part. */
const ADMIRES: Record<number, string> = {
  2: 'gjjs_gjjs',
  4: 'dianji_jiao01_dianji_jiao01',
  5: 'hd_shifa_hd_shifa01',
  6: 'hz_ershi01_hz_ershi01',
  7: 'hz_jingshi01_hz_jingshi01',
  8: 'hz_shoushi01_look_shoushi',
  9: 'hz_chibang01_hz_chibang01',
};

/** How the heroine behaves in a place: she greets, answers when she is tapped, and has her habits. */
export class Manners extends Script<PlaceView> {
  private boredAt = Infinity;
  private readonly latest = new Latest();

  constructor(private readonly heroine: Heroine) {
    super();
  }

  override awake() {
    const { node } = this;
    node.eventMode = 'static';
    node.on('pointerdown', Finger.press);
    node.on('pointertap', this.answer);
  }

  override start() {
    this.heroine.settle();
    void this.act(this.heroine.habit('hello'), 0);
  }

  override update() {
    if (Clock.now > this.boredAt) void this.act(choose(PASTIMES));
  }

  greet() {
    return this.act(this.heroine.habit('hello'));
  }

  admire(type: number) {
    return this.act(ADMIRES[type] ?? 'xihuan_xihuan01');
  }

  /** Afterwards she is herself again, unless something else has begun. */
  private async act(clip: string, fade?: number) {
    this.boredAt = Infinity;
    if (!(await this.latest.only(this.heroine.perform(clip, fade)))) return;
    this.boredAt = Clock.now + 5 + 5 * Clock.random();
    void this.heroine.perform(this.heroine.habit('idle'));
  }

  private answer = (event: FederatedPointerEvent) => {
    const hit = pick(this.node, event.global, this.heroine.tapShapes);
    if (!hit || !Finger.isTap(event)) return;
    void Sound.play(GIGGLE);
    void this.act(choose(TOUCHES[hit.mesh.name] ?? TOUCHES.feet));
  };
}

const choose = (clips: string[]) => clips[Math.floor(Clock.random() * clips.length)];
