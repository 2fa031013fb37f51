import { Matrix4, type Object3D } from 'three';
import { Logger } from '../../core/Logger.ts';
import { Script } from '../../engine/Script.ts';
import { Bone, CALM } from './Bone.ts';
import { BoneCollider } from './BoneCollider.ts';
import type { BoneConfig, Strand } from './mgrDynamicBone.ts';

/** Between the two balls of thighs, knees and calves sits another, or a skirt would fall in there. */
const BETWEEN: Record<string, string> = { 4: '1', 5: '2', 6: '3' };
const LEGS = ['0', '1', '2', '3'];

interface Settings {
  config: BoneConfig;
  ignoreRename: boolean;
}

const way = new Matrix4();

/**
 * Lets hair, skirts and wings swing that hang on a skeleton. It sits on the skeleton's root, and gets the
 * settings of every model that hangs there.
 */
export class BoneManager extends Script<Object3D> {
  readonly allColliders: BoneCollider[] = [];
  /** Where this node goes they go along, and swing only by what the body does itself. */
  carrier?: Object3D;
  private readonly carriedFrom = new Matrix4();
  private bones: Bone[] = [];
  /** What does not swing itself, but carries or meets what does: the upper ones first. */
  private firm: Object3D[] = [];
  private readonly settings = new Map<string, Settings>();

  override awake() {
    this.node.traverse((node) => {
      if (node.name.includes('PZD_')) this.allColliders.push(new BoneCollider(node));
    });
    // A ball between two others moves after them.
    this.allColliders.sort((one, other) => Number(one.place) - Number(other.place));
    for (const collider of this.allColliders) {
      const pair = this.allColliders.filter(({ place }) => place === BETWEEN[collider.place]);
      if (pair.length === 2) collider.pair = pair;
      if (LEGS.includes(collider.place)) {
        collider.next = this.allColliders.find((other) => collider.leadsTo(other));
      }
    }
  }

  /**
   * Bones that only one model has are written with its id at the end, as they are called on a dressed
   * body. `ignoreRename` is for a model by itself, where they have their plain names.
   */
  addDynamicConfig(config: BoneConfig | undefined, modelId: string, ignoreRename = false) {
    if (!config) return;
    this.settings.set(modelId, { config, ignoreRename });
    this.CheckBone();
  }

  removeDynamicConfig(...modelIds: string[]) {
    const known = modelIds.filter((modelId) => this.settings.delete(modelId));
    if (known.length) this.CheckBone();
  }

  /** @public */
  isHaveConfig(modelId: string) {
    return this.settings.has(modelId);
  }

  configOf(modelId: string) {
    return this.settings.get(modelId)?.config;
  }

  /** Takes up the settings anew. */
  CheckBone() {
    const old = this.bones;
    this.bones = [];
    for (const [modelId, { config, ignoreRename }] of this.settings) {
      for (const strand of config.routers) {
        const first = this.findChildByRouter(strand.router, ignoreRename ? modelId : undefined);
        if (first) this.useDynamicBone(first, strand, config, old, ignoreRename ? modelId : '');
        else Logger.warn(`BoneManager.CheckBone: ${modelId} has no bone ${strand.router}`);
      }
    }
    for (const bone of old) if (!this.bones.includes(bone)) bone.rest();
    this.joinBones();
    this.findFirm();
  }

  /** Almost still, until the next `CheckBone`. */
  set forceMaxDisplacement(distance: number) {
    for (const { params } of this.bones) params.maxDisplacement = distance;
  }

  // For all at once, until the next `CheckBone`. One strand is tuned with `BoneTuning`.

  /** @public */
  setMaxDisplacement(distance: number | string) {
    this.forceMaxDisplacement = Number(distance);
  }
  /** @public */
  setDisplacementFactor(factor: number | string) {
    for (const { params } of this.bones) params.displacementFactor = Number(factor);
  }
  /** Of the balls on the body. @public */
  setColliderRidus(radius: number) {
    for (const collider of this.allColliders) collider.radius = radius;
  }

  /** The name at the end of a way. */
  getRouterLastKey(router: string) {
    return namesIn(router).at(-1) ?? '';
  }

  /** How many nodes it is down a way. @public */
  getRouterDeepth(router: string) {
    return namesIn(router).length;
  }

  /** By the names on the way down, `/Bip001 Pelvis/qun_1_rose/`. */
  findChildByRouter(router: string, plainFor?: string): Object3D | undefined {
    let node: Object3D | undefined = this.node;
    for (const name of namesIn(router)) {
      const wanted = plainFor ? name.replace(`_${plainFor}`, '') : name;
      node = node?.children.find((child) => child.name === wanted);
    }
    return node;
  }

  /** The bone of a model that swings there. */
  boneAt(router: string, modelId: string) {
    const { ignoreRename } = this.settings.get(modelId) ?? {};
    const node = this.findChildByRouter(router, ignoreRename ? modelId : undefined);
    return this.bones.find((bone) => bone.node === node);
  }

  /** Everything hangs still, as it was made. */
  rest() {
    for (const bone of this.bones) bone.rest();
  }

  override enable() {
    this.rest();
  }

  override lateUpdate(seconds: number) {
    if (!this.bones.length) return;
    const steps = Math.max(1, Math.round(60 * seconds));
    this.node.updateWorldMatrix(true, false);
    for (const node of this.firm) node.updateWorldMatrix(false, false);
    if (this.carrier) this.carry(this.carrier);
    for (const collider of this.allColliders) collider.follow();
    for (const bone of this.bones) bone.update(this.allColliders, steps);
  }

  private carry({ matrixWorld }: Object3D) {
    way.copy(matrixWorld).multiply(this.carriedFrom);
    for (const bone of this.bones) bone.carry(way);
    this.carriedFrom.copy(matrixWorld).invert();
  }

  /** A strand: from its first node always down to the first child. */
  private useDynamicBone(
    first: Object3D,
    { config, children = [] }: Strand,
    { gBoneConfig }: BoneConfig,
    old: Bone[],
    plainFor: string,
  ) {
    let params = { ...CALM, ...gBoneConfig, ...config };
    for (let node: Object3D | undefined = first; node; [node] = node.children) {
      const { name } = node;
      const names = [name, plainFor && `${name}_${plainFor}`];
      const finer = children.find(({ router }) => names.includes(this.getRouterLastKey(router)));
      params = { ...params, ...finer?.config };
      const bone = [...this.bones, ...old].find((one) => one.node === node) ?? new Bone(node);
      bone.params = params;
      if (!this.bones.includes(bone)) this.bones.push(bone);
    }
  }

  private findFirm() {
    const { node: root, bones, allColliders } = this;
    const found = new Set<Object3D>();
    const held = bones.filter(({ above, isStiff }) => !above || isStiff);
    for (const { node } of [...held, ...allColliders]) {
      for (let up: Object3D | null = node; up && up !== root; up = up.parent) found.add(up);
    }
    this.firm = [];
    root.traverse((node) => found.has(node) && this.firm.push(node));
  }

  private joinBones() {
    const { bones } = this;
    for (const bone of bones) {
      bone.above = bones.find(({ node }) => node === bone.node.parent);
      bone.isStiff = false;
      bone.isLast = !bones.some(({ node }) => node.parent === bone.node);
    }
    for (const bone of bones) {
      const isFork = bone.above && bones.some((one) => one !== bone && one.above === bone.above);
      // Where a strand forks, it is stiff from its beginning to there.
      for (let up = isFork ? bone : undefined; up; up = up.above) up.isStiff = true;
    }
  }
}

const namesIn = (router: string) => router.split('/').filter(Boolean);
