import { Global } from '../../core/Global.ts';
import { Group, type Object3D } from '../../engine/nodes.ts';
import { Scripts } from '../../engine/Scripts.ts';
import type { BagMaterial } from '../../render/materials/BagMaterial.ts';
import { mgrMaterial } from '../../render/materials/mgrMaterial.ts';
import { Model } from '../../render/Model.ts';
import { playEffect } from '../../render/playEffect.ts';
import { burn } from './burning.ts';

/** The radius of a heroine's shadow, in metres. */
const SHADOW = 0.34;

/** Where heroines come from: a throne of crystal, and whatever the story brings in. */
export class ThroneRoom extends Group {
  static readonly walls = ['map07_fangjian', 'map07_wangzuo'];
  private readonly guests = new Set<Model>();
  private readonly air = playEffect(this, 'e_map_07_fx');
  private readonly materials: BagMaterial[] = [];

  constructor() {
    super();
    for (const id of ThroneRoom.walls) {
      const wall = this.bring(id);
      wall.safeCall(() => {
        this.materials.push(...mgrMaterial.setCartonShader(wall.resNode, id));
      });
    }
  }

  /** False if its walls have not come. Then the story takes place at home. */
  get isThere() {
    return this.materials.length > 0;
  }

  /** Brings a model in from the pool, until the end of the room or `dismiss`. */
  bring(modelId: string) {
    const model = Global.poolManager.get(Model, modelId);
    this.guests.add(model);
    this.add(model);
    return model;
  }

  dismiss(model: Model) {
    if (this.guests.delete(model)) Global.poolManager.put(model);
  }

  /** Puts the shadow of a heroine on the steps. Without a heroine there is none. */
  receive(heroine?: Object3D) {
    for (const material of this.materials) {
      material.setFakeShadowPoints(heroine ? [heroine] : [], this);
      material.fakeShadowRadius = [SHADOW];
      material.fakeShadowCount = Number(heroine !== undefined);
    }
  }

  /** All but the girl vanishes. */
  burnAway(seconds: number) {
    this.air.stop();
    burn(this, seconds);
  }

  override destroy() {
    // Effects and models go back where they belong before the scene goes.
    Scripts.end(this);
    for (const model of this.guests) this.dismiss(model);
    super.destroy();
  }
}
