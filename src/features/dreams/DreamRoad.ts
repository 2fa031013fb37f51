import type { Object3D } from '../../engine/nodes.ts';
import { mgrMaterial } from '../../render/materials/mgrMaterial.ts';
import type { Model } from '../../render/Model.ts';
import type { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { Tools } from '../../core/Tools.ts';
import type { Find } from './DreamRun.ts';
import { FLOWERS } from './flowers.ts';

const COLOURS = [1, 2, 3, 4, 5, 6];

const SKY = 'land_and_sky';
const LAND = 'levelLand';
/** Flowers are drawn in so many metres before the heroine and behind her. */
const VIEW = { before: 34, behind: 4 };
/** Metres that the heroine's shadow reaches. */
const SHADOW = [0.5];

/** Something on the road, with its model. */
export interface Flower extends Find {
  node: Object3D;
  colour: number;
}

/** The road of one run: what its course says, in the colours that are right and wrong for the heroine. */
export class DreamRoad {
  readonly flowers: Flower[] = [];
  /** Where the arch stands. */
  end = 0;
  private readonly sky?: Object3D;

  static modelsOf(levelId: number) {
    const flowers = FLOWERS.flatMap((flower) => ('id' in flower ? flower.id : []));
    return [...flowers, ...FLOWERS.map(({ burst }) => burst), SKY, LAND, `map_${levelId}`];
  }

  constructor(
    private readonly screen: PanelBase3D,
    levelId: number,
    colour: number,
  ) {
    this.sky = this.put(SKY);
    this.put(`map_${levelId}`, (course) => this.read(course, colour));
  }

  /** Without her shadow on the ground the heroine would seem to float. */
  layGround(heroine: Object3D) {
    this.put(LAND, (land) => {
      for (const material of mgrMaterial.setCartonShader(land, LAND)) {
        material.setFakeShadowPoints([heroine], this.screen);
        material.fakeShadowRadius = SHADOW;
        material.fakeShadowCount = 1;
      }
    });
  }

  /** The sky goes with her, and only flowers near her are drawn. */
  follow(z: number) {
    if (this.sky) this.sky.position.z = z;
    for (const { node, isTaken, z: place } of this.flowers) {
      node.active = !isTaken && place > z - VIEW.before && place < z + VIEW.behind;
    }
  }

  private put(id: string, arrange?: (root: Object3D) => void) {
    const model = this.screen.linkModelAtBack(id) as Model | undefined;
    model?.safeCall(() => {
      if (!model.resNode) return;
      mgrMaterial.setCartonShader(model.resNode, id);
      arrange?.(model.resNode);
    });
    return model;
  }

  private read(course: Object3D, right: number) {
    const wrong = twoOthers(right);
    for (const part of course.children) {
      part.active = true;
      if (part.name === 'End') this.end = part.position.z;
      if (!part.name.includes('group')) continue;
      // The two wrong colours take turns, and luck says which one begins.
      let turn = Tools.randomOne([0, 1]) ?? 0;
      for (const cube of part.children.filter(({ name }) => name.startsWith('Cube'))) {
        const kind = kindOf(cube.name);
        if (!kind) continue;
        const colour = { special: 0, right, error: wrong[turn] }[kind];
        if (kind === 'error') turn = 1 - turn;
        this.plant(cube, kind, colour);
      }
    }
  }

  private plant(node: Object3D, kind: Find['kind'], colour: number) {
    const flower = FLOWERS[colour];
    if ('id' in flower) this.screen.linkModelAtBack(flower.id, node);
    const { x, z } = node.position;
    this.flowers.push({ node, kind, colour, x, z });
  }
}

function kindOf(name: string): Find['kind'] | undefined {
  return (['right', 'error', 'special'] as const).find((kind) => name.includes(kind));
}

function twoOthers(colour: number) {
  const others = COLOURS.filter((other) => other !== colour);
  while (others.length > 2) Tools.extractOne(others);
  return others;
}
