import { Matrix4, SkinnedMesh, type Object3D } from 'three';
import type { ModelFile } from '../../src/engine/ModelFile.ts';
import { GameFiles } from '../../src/engine/GameFiles.ts';
import type { RoleAvatar } from '../../src/people/heroine/RoleAvatar.ts';
import { Model } from '../../src/render/Model.ts';
import { RoundMap } from './RoundMap.ts';
import { Shape } from './Shape.ts';

interface Region {
  name: string;
  start: number;
  count: number;
}

/** Metres by which something must lie above or below cloth before one sees it. */
const SEEN = 0.003;
/** Cloth above the waist lies close to her, and sleeves hang on arms. In metres above her hips. */
const WAIST = 0.1;
const ARM = /Clavicle|Arm|Forearm|Hand|Finger/;
const HAND = /Hand|Finger/;
const LEG = /Pelvis|Thigh|Calf|Foot|Toe/;

const view = new Matrix4();

/** Looks at one girl in her clothes, and says how far skirt, hands and legs go through each other. */
export class Watch {
  private readonly body: Model;
  private readonly pelvis: Object3D;
  private readonly skirt: Shape[] = [];
  private readonly legs: Shape[] = [];
  private readonly hands: Shape[];
  /** Where skin ends because a skirt hides the rest of it. */
  private readonly ends: Shape[] = [];
  private readonly cloth = new RoundMap();
  private readonly skin = new RoundMap();

  constructor(girl: RoleAvatar) {
    const body = (this.body = girl.baseBody as Model);
    this.pelvis = body.getObjectByName('Bip001 Pelvis') as Object3D;
    view.copy(this.pelvis.matrixWorld).invert();
    const worn = Object.values(girl.parts).flatMap(
      (part) => part?.nodes.map(({ node }) => node) ?? [],
    );
    const slotOf = ({ resNode }: Model) => resNode?.userData.slot;
    const gown = worn.filter((model) => slotOf(model) === 'dress');
    const hidden = gown.flatMap(({ resNode }) => (resNode?.userData.hides ?? []) as string[]);
    for (const mesh of gown.flatMap(meshesOf)) {
      const skirt = cornersWhere(
        mesh,
        shownIn(mesh),
        (bones, height) => height < WAIST && !bones.some((bone) => ARM.test(bone)),
      );
      this.skirt.push(new Shape(mesh, skirt));
    }
    // Trousers go where the legs go.
    const hasSkirt = this.skirt.some((shape) => shape.swings);
    const under = hasSkirt ? [body, ...worn.filter((one) => /sock|shoe/.test(slotOf(one)))] : [];
    for (const model of under) {
      for (const mesh of meshesOf(model)) {
        const shown = shownIn(mesh);
        this.legs.push(
          new Shape(
            mesh,
            cornersWhere(mesh, shown, (bones) => LEG.test(bones[0])),
          ),
        );
        this.ends.push(new Shape(mesh, endsOf(mesh, model, shown, hidden)));
      }
    }
    const [skin] = meshesOf(body);
    this.hands = [' L ', ' R '].map((side) => {
      const isHand = ([bone]: string[]) => HAND.test(bone) && bone.includes(side);
      return new Shape(skin, cornersWhere(skin, wholeOf(skin, body), isHand));
    });
  }

  /** What goes through what now, and how much of it: see `MOST`. */
  look() {
    // Without anything that swings, a girl is posed only when she is drawn, and here nobody draws her.
    this.body.updateWorldMatrix(true, true);
    view.copy(this.pelvis.matrixWorld).invert();
    const { cloth, skin } = this;
    cloth.clear();
    for (const shape of this.skirt) cloth.draw(shape.follow(view));
    skin.clear();
    for (const shape of this.legs) skin.draw(shape.follow(view));
    const through = skin.areaThrough(cloth, SEEN);
    const bare = this.ends.map((shape) => shape.count && 1 - this.covered(shape.follow(view), 0));
    const hands = this.hands.map((hand) => this.covered(hand.follow(view), SEEN));
    return [
      { what: 'a hand in the skirt', much: Math.max(...hands) },
      { what: 'legs through the skirt', much: through * 1e4 },
      { what: 'a cut end below the skirt', much: Math.max(0, ...bare) },
    ] as const;
  }

  /** The part of a shape that lies below the skirt. */
  private covered({ places, count }: Shape, depth: number) {
    let covered = 0;
    for (let i = 0; i < places.length; i += 3) {
      const [x, y, z] = places.subarray(i, i + 3);
      if (this.cloth.covers(x, y, z, depth)) covered++;
    }
    return covered / count;
  }
}

function meshesOf({ resNode }: Model) {
  const meshes: SkinnedMesh[] = [];
  resNode?.traverse((node) => {
    if (node instanceof SkinnedMesh && !node.name.startsWith('Click_')) meshes.push(node);
  });
  return meshes;
}

function shownIn({ geometry: { index, drawRange } }: SkinnedMesh) {
  const corners = Array.from(index?.array ?? []);
  return corners.slice(
    drawRange.start,
    Math.min(corners.length, drawRange.start + drawRange.count),
  );
}

/** As it is in the file, before clothes have hidden anything of it. */
function wholeOf({ name }: SkinnedMesh, { modelId }: Model) {
  const file = GameFiles.peek<ModelFile>(Model.fileOf(modelId) ?? '');
  const mesh = file?.scene.getObjectByName(name) as SkinnedMesh | undefined;
  return Array.from(mesh?.geometry.index?.array ?? []);
}

/** The triangles of which each corner is so, by its bones, the strongest first, and its height. */
function cornersWhere(
  mesh: SkinnedMesh,
  corners: number[],
  isSo: (bones: string[], height: number) => boolean,
) {
  const answers = new Map<number, boolean>();
  const shape = new Shape(mesh, corners).follow(view);
  const heights = new Map(
    corners.map((corner, i) => [corner, shape.places[shape.corners[i] * 3 + 1]]),
  );
  const ask = (corner: number) => {
    const { skinIndex, skinWeight } = mesh.geometry.attributes;
    const bones = [0, 1, 2, 3]
      .map((k) => ({
        weight: skinWeight.getComponent(corner, k),
        bone: skinIndex.getComponent(corner, k),
      }))
      .filter(({ weight }) => weight > 0.05)
      .sort((a, b) => b.weight - a.weight);
    const names = bones.map(({ bone }) => mesh.skeleton.bones[bone].name);
    return isSo(names, heights.get(corner) ?? 0);
  };
  for (const corner of corners) if (!answers.has(corner)) answers.set(corner, ask(corner));
  return corners.filter((_, i) => {
    const first = i - (i % 3);
    return [0, 1, 2].every((k) => answers.get(corners[first + k]));
  });
}

/** Points of shown skin that also belong to skin below a skirt. */
function endsOf(mesh: SkinnedMesh, model: Model, shown: number[], hidden: string[]) {
  const regions: Region[] = mesh.userData.regions ?? mesh.geometry.userData.regions ?? [];
  const whole = wholeOf(mesh, model);
  const below = new Set(
    regions
      .filter(
        ({ name }) =>
          hidden.includes(name.replace(/_[LR]$/, '')) && /shin|calf|knee|thigh|seat/i.test(name),
      )
      .flatMap(({ start, count }) => whole.slice(start, start + count)),
  );
  return [...new Set(shown)].filter((corner) => below.has(corner));
}
