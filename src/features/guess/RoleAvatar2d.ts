import { db } from '../../core/db.ts';
import { Logger } from '../../core/Logger.ts';
import { ResLoader } from '../../core/ResLoader.ts';
import { Tweens } from '../../core/Tweens.ts';
import { GameFiles } from '../../engine/GameFiles.ts';
import { Container, Sprite, Texture } from '../../engine/nodes.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';
import { Spine } from '../../render/Spine.ts';
import { setLook } from '../../uikit/looks.ts';
import { fetchPictures } from '../../uikit/pictures.ts';

/** What a layer of clothes is made of. */
enum Kind {
  picture = 1,
  figure,
}

const HAPPY = 18060;
const SAD = 18061;
/** Seconds of a jump, and its pixels to the side and up. */
const JUMP = 0.5;
const ASIDE = 500;
const HEIGHT = 300;
/** After each hop the girl is so much larger, and so many pixels higher: her feet stay where they are. */
const HOPS = [
  [1.07, 16],
  [1.14, 33],
  [1.2, 47],
];

/** A flat girl: pictures and figures that lie over each other, and of each type of clothes one part. */
export class RoleAvatar2d extends Container {
  private readonly partNodes: Partial<Record<number, Container[]>> = {};
  /** The pictures of all that she has put on, and of what she has changed since. */
  private readonly pictures: string[] = [];
  /** Layers whose pictures are still on their way. */
  private readonly coming = new Set<Container>();

  constructor(roleId: number) {
    super();
    this.sortableChildren = true;
    // Both faces are there in time, and the happy one stays.
    this.loadPartIds([SAD, ...(db.get_role_2d_db(roleId)?.partIds ?? [])]);
  }

  /** Until all that the girl wears has come. */
  get arrival() {
    return fetchPictures(this.pictures);
  }

  /** One cannot see this part of hers yet. */
  isWaitingFor(partId: number) {
    return this.layersOf(partId).some((layer) => this.coming.has(layer));
  }

  /** False if a part has not come, and also if it never will. */
  shows(partId: number) {
    const isThere = (layer: Container) =>
      !(layer instanceof Sprite) || layer.texture !== Texture.EMPTY;
    return this.layersOf(partId).every(isThere);
  }

  loadPartIds(partIds: number[]) {
    Logger.log('加载部件', partIds);
    for (const partId of partIds) this.putOn(partId);
  }

  black() {
    setLook(this, 'shadow');
  }

  gray() {
    setLook(this, 'gray');
  }

  normal() {
    setLook(this, 'normal');
  }

  /** From the right, in one jump. */
  jumpIn(done: () => void) {
    this.position.set(ASIDE, 0);
    const jump = Tweens.jumpTo(JUMP, 0, 0, HEIGHT, 1);
    Tweens.tween<RoleAvatar2d>(this).sequence(jump).call(done).start();
  }

  /** To the left. */
  jumpOut(done: () => void) {
    const jump = Tweens.jumpTo(JUMP, -ASIDE, 0, HEIGHT, 1);
    Tweens.tween<RoleAvatar2d>(this).sequence(jump).call(done).start();
  }

  /** The girl shows her colours and her face, comes nearer in three hops, and goes back. */
  react(isHappy: boolean, done: () => void) {
    this.normal();
    this.loadPartIds([isHappy ? HAPPY : SAD]);
    const hops = Tweens.tween<RoleAvatar2d>(this);
    const { x: size } = this.scale;
    for (const [growth, rise] of HOPS) {
      hops.to(0.1, { scale: size * growth, y: -rise }).delay(0.3);
    }
    hops.to(0.1, { scale: size, y: 0 }).call(done).start();
  }

  private putOn(partId: number) {
    const part = db.get_part_2d_db(partId);
    if (!part) return;
    for (const node of this.partNodes[part.type] ?? []) node.destroy({ children: true });
    const orders = db.get_part_2d_type_db(part.type)?.orders ?? [];
    // Layers without a picture have no clip either.
    let clip = 0;
    this.partNodes[part.type] = part.resources.flatMap(([kind, path], i) => {
      const isDrawn = kind === Kind.picture || kind === Kind.figure;
      if (isDrawn) clip++;
      const node = kind === Kind.picture ? this.show(path) : isDrawn && play(path, clip);
      if (!node) return [];
      node.zIndex = orders[i] ?? 0;
      return this.addChild(node);
    });
  }

  private layersOf(partId: number) {
    return this.partNodes[db.get_part_2d_db(partId)?.type ?? 0] ?? [];
  }

  private show(path: string) {
    const sprite = new Sprite();
    const name = path.replace(/^.*\/|\.\w+$/g, '');
    const { x, y } = mgrPart.__2d_part_layout?.[name] ?? { x: 0, y: 0 };
    sprite.anchor.set(0.5, 1);
    sprite.position.set(x, y);
    this.pictures.push(path);
    this.coming.add(sprite);
    this.fetch(sprite, path);
    return sprite;
  }

  private fetch(sprite: Sprite, path: string) {
    ResLoader.loadImage(path, (picture) => {
      if (sprite.destroyed) return;
      if (!picture && GameFiles.isLineDown) {
        return GameFiles.tryLater(() => this.fetch(sprite, path));
      }
      this.coming.delete(sprite);
      if (picture) sprite.texture = picture;
    });
  }
}

function play(spineId: string, clip: number) {
  const figure = Spine.create(spineId);
  figure?.playAnimation(`l${clip}`);
  return figure;
}
