import type { BoneParams } from './Bone.ts';
import type { BoneManager } from './BoneManager.ts';
import type { BoneConfig, Strand } from './mgrDynamicBone.ts';

/** The whole model, instead of one strand or bone. */
const ALL = '/';

/**
 * What developers turn with sliders while they look at it: the settings of a model, of one of its strands,
 * or of a bone in it, by the way to it. These are the very settings by which it swings.
 */
export class BoneTuning {
  constructor(
    private readonly manager: BoneManager,
    private readonly modelId: string,
    private readonly router = ALL,
  ) {}

  get(name: keyof BoneParams) {
    const { manager, modelId, router } = this;
    if (router === ALL) return manager.configOf(modelId)?.gBoneConfig[name];
    return manager.boneAt(router, modelId)?.params[name];
  }

  /** 0 is no setting. */
  set(name: keyof BoneParams, value: number) {
    const config = this.manager.configOf(this.modelId);
    if (!value || !config) return;
    for (const params of this.paramsIn(config)) params[name] = value;
    this.manager.CheckBone();
  }

  /** Of the balls on the body, from 1 to 6. */
  getRadius(place: number) {
    return this.collidersAt(place)[0]?.radius;
  }

  setRadius(place: number, radius: number) {
    for (const collider of this.collidersAt(place)) collider.radius = radius;
  }

  private collidersAt(place: number) {
    return this.manager.allColliders.filter((collider) => collider.place === String(place));
  }

  private paramsIn({ gBoneConfig, routers }: BoneConfig) {
    if (this.router === ALL) return [gBoneConfig];
    const strands = routers.filter(({ router }) => this.router.startsWith(router));
    return strands.map((strand) => (this.placeIn(strand).config ??= {}));
  }

  /** A strand itself, or a bone in it, which may have had no settings of its own. */
  private placeIn(strand: Strand): Pick<Strand, 'router' | 'config'> {
    const router = this.router.slice(strand.router.length);
    if (!router) return strand;
    const children = (strand.children ??= []);
    const known = children.find((child) => child.router === router);
    if (!known) children.push({ router });
    return known ?? children[children.length - 1];
  }
}
