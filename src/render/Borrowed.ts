import { Group, Mesh, SkinnedMesh, type Material, type Object3D } from 'three';
import { db } from '../core/db.ts';
import { isNodeVaild } from '../core/isNodeVaild.ts';
import { Logger } from '../core/Logger.ts';
import type { Pooled } from '../core/PoolManager.ts';
import { ResLoader } from '../core/ResLoader.ts';
import { setSprite3dLayer } from '../core/tools/nodes.ts';
import { Tweens } from '../core/Tweens.ts';
import { copyModel } from '../engine/copyModel.ts';
import { guard } from '../engine/guard.ts';
import { GameFiles } from '../engine/GameFiles.ts';
import type { ModelFile } from '../engine/ModelFile.ts';
import { mgrMaterial } from './materials/mgrMaterial.ts';
import { endEffects } from './playEffect.ts';

/**
 * A node that shows what the table of models has under its id. The pool lends it. One may tell it at once
 * what to do: it will, as soon as its file is there.
 */
export class Borrowed extends Group implements Pooled {
  /** Whose files have come, or will never do. */
  static readonly allLoadedModelIds: Record<string, boolean> = {};

  isLoading = false;
  /** What is in the file. */
  resNode?: Object3D;
  private readonly sourceName?: string;
  private delayCalls: (() => void)[] = [];
  private readonly paints = new Map<Mesh, Material | Material[]>();

  static fileOf(modelId: string) {
    return db.get_model_db_map()[modelId]?.resPath;
  }

  static destroyRes(modelId: string) {
    const file = this.fileOf(modelId);
    if (file) GameFiles.free(file);
  }

  constructor(readonly modelId: string) {
    super();
    this.name = modelId;
    this.sourceName = db.get_model_db(modelId)?.resPath;
  }

  get isLoaded() {
    return this.callable;
  }

  get callable() {
    return this.resNode !== undefined && !this.destroyed;
  }

  create() {
    if (this.resNode || this.isLoading || this.destroyed) return;
    const { sourceName } = this;
    if (!sourceName) return Logger.error("Model.create: can't find resourceName.", this.modelId);
    this.isLoading = true;
    ResLoader.loadRes(sourceName, 'model', (file) => this.onResLoaded(file));
  }

  /** Runs a method now or when the file has come, all in the order of the calls. */
  safeCall<Given extends unknown[]>(method: (...given: Given) => void, ...given: Given) {
    if (this.callable) method.apply(this, given);
    else if (!this.destroyed) this.delayCalls.push(() => method.apply(this, given));
  }

  /** Unless the owner has gone by then. */
  callIfLoaded(call: () => void, owner: unknown) {
    this.safeCall(() => isNodeVaild(owner) && call());
  }

  reuse() {
    this.create();
    this.active = true;
    this.wearPaint();
  }

  /** The next one shall find nothing of what was done with it. */
  unuse() {
    this.emit('unuse', this);
    this.delayCalls = [];
    endEffects(this);
    this.active = false;
    setSprite3dLayer(this, 0);
    this.removeFromParent();
    for (const moved of [this, this.position, this.rotation, this.scale]) Tweens.clearTween(moved);
    this.position.set(0, 0, 0);
    this.rotation.set(0, 0, 0);
    this.scale.set(1, 1, 1);
    this.stripPaint();
  }

  override dispose() {
    this.destroy();
  }

  override destroy() {
    this.stripPaint();
    super.destroy();
  }

  /** The file is there. Classes that have more to prepare do it here. */
  protected onResourceLoaded(file: ModelFile) {
    const copy = copyModel(file);
    copy.traverse((node) => {
      if (!(node instanceof Mesh)) return;
      this.paints.set(node, node.material);
      // Nobody knows where its bones will carry it.
      if (node instanceof SkinnedMesh) node.frustumCulled = false;
    });
    this.add(copy);
    this.resNode = copy;
    this.wearPaint();
  }

  /** The look that was tuned for it. Other looks are painted over it. */
  private wearPaint() {
    if (this.resNode) mgrMaterial.setCartonShader(this.resNode, this.modelId, false);
  }

  /** Whatever others have painted it with. */
  private stripPaint() {
    for (const [mesh, own] of this.paints) {
      const common = [own].flat();
      for (const material of [mesh.material].flat()) {
        if (!common.includes(material)) material.dispose();
      }
      mesh.material = own;
    }
  }

  private onResLoaded(file?: ModelFile) {
    Borrowed.allLoadedModelIds[this.modelId] = true;
    this.isLoading = false;
    if (this.destroyed) return;
    if (!file) return Logger.warn('资源加载失败:', this.sourceName);
    this.onResourceLoaded(file);
    for (const call of this.delayCalls.splice(0)) guard(call);
  }
}
