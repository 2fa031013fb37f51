import { RES_TYPE } from '../../core/RES_TYPE.ts';
import { ResLoader } from '../../core/ResLoader.ts';
import { PartType } from '../heroine/PartType.ts';
import type { Object3D } from '../../engine/nodes.ts';
import { Timers } from '../../engine/Timers.ts';
import { PlayableDirector } from '../../render/timeline/PlayableDirector.ts';
import type { Story } from '../../ui/Story.ts';
import { RoleAvatar } from '../heroine/RoleAvatar.ts';

/** What cut-scenes call the player's heroine, and her face. */
const HEROINE = 'wanjia';
const FACE = 'fairy_lian01';
/** Seconds after which a story goes on without a cut-scene, or with a heroine who is not quite dressed. */
const PATIENCE = 10;

/**
 * A cut-scene with the player's heroine in it, as a step of a story. It sets out when it is made, and
 * one sees its last picture until it is destroyed.
 */
export class CutScene {
  /** Plays the film. Its node may stand anywhere in the scene. */
  readonly director = new PlayableDirector();
  /** Until it can begin, or has taken too long. A screen that begins with it hands this to its curtain. */
  readonly arrival: Promise<unknown>;
  private isReady = false;

  /** Fetches what it shows, so that nobody waits when it is wanted. */
  static async prepare(url: string) {
    const film = (await ResLoader.fetch(url, RES_TYPE.JSON)) as { modelUrl: string } | undefined;
    if (film) await ResLoader.fetch(film.modelUrl, RES_TYPE.PREFAB3D);
  }

  constructor(
    private readonly scene: Object3D,
    url: string,
    readonly heroine = new RoleAvatar(),
  ) {
    this.director.holdsLastPicture = true;
    const film = this.director.load(url, () => (this.isReady = true));
    const dressed = new Promise<void>((done) => heroine.registerAllLoadEndCallback(done));
    this.arrival = Promise.race([Promise.all([film, dressed]), Timers.wait(PATIENCE)]);
  }

  async play(story: Story) {
    const { director, scene } = this;
    await story.see(this.arrival, PATIENCE);
    if (!this.isReady) return;
    scene.add(director);
    director.createLight();
    this.bringHeroine();
    await story.play(director);
  }

  destroy() {
    const { boneManager } = this.heroine;
    if (boneManager) boneManager.carrier = undefined;
    this.heroine.destroy();
    this.director.destroy();
  }

  private bringHeroine() {
    const { director, heroine } = this;
    const face = heroine.getNodeByType(PartType.face);
    const named = [face, face?.resNode].flatMap((node) => node ?? []);
    const names = named.map(({ name }) => name);
    for (const node of named) node.name = FACE;
    // Another girl may wear it next.
    face?.once('unuse', () => named.forEach((node, i) => (node.name = names[i])));
    const place = director.findChild(HEROINE);
    if (!place) return;
    director.replaceNode(`${director.getChildPath(place)}/${HEROINE}`, heroine, true);
    // Rather a heroine who only stands there than an empty place.
    if (!heroine.parent) place.add(heroine);
    heroine.position.set(0, 0, 0);
    // In a film one leaps and falls faster than hair and skirts can follow.
    if (heroine.boneManager) heroine.boneManager.carrier = heroine;
  }
}
