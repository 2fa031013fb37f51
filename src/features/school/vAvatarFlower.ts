import { db } from '../../core/db.ts';
import { Logger } from '../../core/Logger.ts';
import { RES_TYPE } from '../../core/RES_TYPE.ts';
import { ResLoader } from '../../core/ResLoader.ts';
import { Tweens } from '../../core/Tweens.ts';
import { Container, type PointData } from '../../engine/nodes.ts';
import { CFlowerType, FLOWER_SHADOW_TYPE_2_TEXTURE_DICT } from '../../people/pupil/CFlowerType.ts';
import type { Resource } from '../../ui/ViewBase.ts';
import { Loader } from '../../uikit/Loader.ts';
import { setLook } from '../../uikit/looks.ts';
import { sAvatarFlower } from './sAvatarFlower.ts';

type Numbers<Name extends string> = { [Key in Name]?: number | string };
/** How a picture stands in a bouquet, compared with its own place. */
type Layout = Numbers<'posX' | 'posY' | 'scaleX' | 'scaleY' | 'rotate' | 'skewX' | 'skewY'>;

/** What the files know, by pictures and by part ids. */
interface Arrangement {
  /** The middle of each picture, seen from the foot of the bouquet. */
  places: Record<string, PointData | undefined>;
  /** In this paper, for that part, for each of its pictures. */
  layouts: Record<
    number,
    Record<number, Record<number, Layout | undefined> | undefined> | undefined
  >;
  shadows: Record<number, (Layout & { shadowType?: number }) | undefined>;
}
const FILES = {
  places: 'res/cfg/fpart_pos.json',
  layouts: 'res/cfg/fpart_part_layout.txt',
  shadows: 'res/cfg/fpart_part_shadow.json',
};

const USUAL_SHADOW = { shadowType: 0, scaleX: 1.299999, scaleY: 1.299999, posY: -18 };
/** Each part hops into its place. One that has just come also grows. */
const HOP = { seconds: 0.18, height: 20 };
const BUD = 0.55;
const BLINK = 0.2;
/** The tag of pictures that are eyes, and how far they can look to a side. */
const EYES = 2;
const GLANCE = 9;

interface Part {
  partId: number;
  nodes: Loader[];
}

/** Shows a bouquet, with its foot at 0, 0. What is in it is the business of its `structAvatar`. */
export class vAvatarFlower extends Container {
  readonly structAvatar = new sAvatarFlower();
  private arrangement?: Arrangement;
  /** Calls that came before the files were there. */
  private readonly allEndCalls: (() => void)[] = [];
  private readonly nodeAvatarShadow = this.addChild(new Container());
  private readonly nodeAvatarRoot = this.addChild(new Container());
  private parts: Part[] = [];
  private eyes: { node: Loader; x: number }[] = [];
  private readonly greyParts = new Set<number>();

  /** What a screen has to have ready, so that the bouquet is there when the screen opens. */
  static filesFor(partIds: readonly number[]): Resource[] {
    return [
      ...Object.values(FILES).map((url) => ({ url, kind: RES_TYPE.JSON })),
      ...picturesOf(partIds).map((url) => ({ url, kind: RES_TYPE.IMAGE })),
    ];
  }

  constructor() {
    super();
    this.nodeAvatarRoot.sortableChildren = true;
    void this.load();
  }

  /** @public */
  get bLoaded() {
    return this.arrangement !== undefined;
  }

  /** Puts these in, and leaves what they do not replace. */
  fillByPartIds(partIds: readonly number[]) {
    this.structAvatar.fillByPartIds(partIds);
    this.refreshAll();
  }

  /** The old flowers stay until the pictures of the new ones are there. */
  refreshAll(done?: () => void) {
    this.whenLoaded((arrangement) => {
      const build = () => {
        if (this.destroyed) return;
        this.build(arrangement);
        done?.();
      };
      const pictures = picturesOf(this.structAvatar.getUsedPartIds(true));
      const missing = pictures.filter((url) => !ResLoader.getRes(url, RES_TYPE.IMAGE));
      const loading = missing.map((url) => ResLoader.fetch(url, RES_TYPE.IMAGE));
      if (missing.length) void Promise.all(loading).then(build);
      else build();
    });
  }

  getResNodesByPartType(type: number): Loader[] | null {
    const ofType = this.parts.filter(({ partId }) => db.get_flower_part_db(partId)?.type === type);
    return ofType.length ? ofType.flatMap(({ nodes }) => nodes) : null;
  }

  /** @public */
  greyPartColor(partId: number) {
    this.greyParts.add(partId);
    this.whenLoaded(() => this.dye());
  }

  /** @public */
  normalPartColor(partId: number) {
    this.whenLoaded(() => {
      this.greyParts.delete(partId);
      for (const node of this.nodesLike(partId)) {
        node.alpha = 1;
        setLook(node, 'normal');
      }
    });
  }

  /** Whatever has eyes in a bouquet looks there: from -1, to the left, to 1. */
  lookAt(side: number) {
    for (const { node, x } of this.eyes) node.x = x + side * GLANCE;
  }

  /** From now on nothing more turns grey. @public */
  cleanGreyDatas() {
    this.greyParts.clear();
  }

  /** Blinks twice. @public */
  shinePart(partId: number) {
    this.whenLoaded(() => {
      for (const node of this.nodesLike(partId)) {
        node.alpha = 1;
        const blink = Tweens.tween(node).to(BLINK, { alpha: 0.4 }).to(BLINK, { alpha: 1 });
        blink.union().repeat(2).start();
      }
    });
  }

  private async load() {
    const files = Object.entries(FILES).map(async ([name, file]) => {
      return [name, (await ResLoader.fetch(file, RES_TYPE.JSON)) ?? {}] as const;
    });
    const arrangement = Object.fromEntries(await Promise.all(files)) as unknown as Arrangement;
    if (this.destroyed) return;
    this.arrangement = arrangement;
    for (const call of this.allEndCalls.splice(0)) call();
  }

  private whenLoaded(call: (arrangement: Arrangement) => void) {
    const { arrangement } = this;
    if (arrangement) call(arrangement);
    else this.allEndCalls.push(() => this.whenLoaded(call));
  }

  private build({ places, layouts, shadows }: Arrangement) {
    const before = new Set(this.parts.map(({ partId }) => partId));
    for (const node of this.parts.flatMap(({ nodes }) => nodes)) node.destroy();
    this.eyes = [];
    const packing = this.structAvatar.getPartId(CFlowerType.BAO_ZHUANG);
    this.parts = Object.entries(this.structAvatar.allParts).flatMap(([type, slots]) => {
      const isPair = db.get_flower_part_type_db(type)?.fixedPartCount === 2;
      return slots.flatMap((slot, i) => {
        const partId = slot?.partId;
        if (!partId) return [];
        // The second of two stands on the other side, turned round.
        const side = isPair && i === 1 ? -1 : 1;
        const nodes = this.draw(partId, places, side);
        if (packing && partId !== packing) {
          const layout = layouts[packing]?.[partId] ?? {};
          const isNew = !before.has(partId);
          for (const [index, node] of nodes) hopIn(node, stanceOf(layout[index], side), isNew);
        }
        return [{ partId, nodes: nodes.map(([, node]) => node) }];
      });
    });
    if (packing) this.refreshShadow(shadows[packing] ?? USUAL_SHADOW);
    this.dye();
  }

  /** The pictures of a part, each with its number. */
  private draw(partId: number, places: Arrangement['places'], side: 1 | -1) {
    const { resources = [], type = 0 } = db.get_flower_part_db(partId) ?? {};
    const orders = db.get_flower_part_type_db(type)?.orders ?? [];
    return resources.flatMap(([tag, path], index): [number, Loader][] => {
      if (!path) return [];
      const place = places[path];
      if (!place) Logger.error(`nobody knows where ${path} belongs in a bouquet`);
      const node = this.nodeAvatarRoot.addChild(new Loader());
      node.src = path;
      node.setXY(side * (place?.x ?? 0), place?.y ?? 0);
      node.scale.x = side;
      node.zIndex = orders[index] ?? 0;
      if (tag === EYES) this.open(node);
      return [[index, node]];
    });
  }

  /** They blink from time to time. */
  private open(eyes: Loader) {
    this.eyes.push({ node: eyes, x: eyes.x });
    const blink = Tweens.tween(eyes).delay(2.6).to(0.07, { scaleY: 0.1 }).to(0.1, { scaleY: 1 });
    blink.union().repeatForever().start();
  }

  private refreshShadow({ shadowType = 0, ...layout }: Layout & { shadowType?: number }) {
    const { x, y, ...stance } = stanceOf(layout);
    for (const old of this.nodeAvatarShadow.removeChildren()) old.destroy();
    const shadow = this.nodeAvatarShadow.addChild(new Loader());
    shadow.src = FLOWER_SHADOW_TYPE_2_TEXTURE_DICT[shadowType] ?? '';
    shadow.setXY(x, y);
    Object.assign(shadow, stance);
  }

  private nodesLike(partId: number) {
    return this.getResNodesByPartType(db.get_flower_part_db(partId)?.type ?? 0) ?? [];
  }

  private dye() {
    for (const partId of this.greyParts) {
      for (const node of this.nodesLike(partId)) setLook(node, 'gray');
    }
  }
}

const picturesOf = (partIds: readonly number[]) =>
  partIds.flatMap((id) => {
    const resources = db.get_flower_part_db(id)?.resources ?? [];
    return resources.flatMap(([, url]) => url || []);
  });

function stanceOf(layout: Layout = {}, side: 1 | -1 = 1) {
  const number = (name: keyof Layout, missing = 0) => Number(layout[name]) || missing;
  return {
    x: side * number('posX'),
    y: number('posY'),
    scaleX: side * number('scaleX', 1),
    scaleY: number('scaleY', 1),
    angle: side * number('rotate'),
    skewX: side * number('skewX'),
    skewY: side * number('skewY'),
  };
}

function hopIn(node: Loader, { x, y, ...stance }: ReturnType<typeof stanceOf>, isNew: boolean) {
  const goal = { x: node.x + x, y: node.y + y };
  if (isNew) node.scale.set(node.scale.x * BUD, BUD);
  const way = Tweens.jumpTo(HOP.seconds, goal.x, goal.y, HOP.height, 1);
  Tweens.tween(node).parallel(way, Tweens.tween().to(HOP.seconds, stance)).start();
}
