/*
 * Lets a developer pick a model, a mesh of it and a surface of that mesh, and opens EditorMaterial
 * on the surface. Each pick clears those that depend on it, and refresh fills all three lists from
 * modelId, renderer and the sets in mgrMaterial. Opening a surface gives its mesh sets that may
 * not have existed, and unasked marks these so that an unchanged one can be removed. Keys copy and
 * paste sets, turn the light, save everything or clear the scene.
 */
import { db } from '../core/db.ts';
import { Global } from '../core/Global.ts';
import { Tools } from '../core/Tools.ts';
import { Group, Vector3, type Object3D } from '../engine/nodes.ts';
import type { MaterialSet } from '../render/materials/materialSets.ts';
import { mgrMaterial } from '../render/materials/mgrMaterial.ts';
import { Model } from '../render/Model.ts';
import { Director } from '../ui/Director.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Input } from '../uikit/Input.ts';
import { List } from '../uikit/List.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { CustomEntry, GREEN, RED } from './CustomEntry.ts';
import { round } from './CustomEditorSlider.ts';
import { DebugBase } from './DebugBase.ts';
import { EditorMaterial } from './EditorMaterial.ts';
import { NodeOperate } from './NodeOperate.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    EditorModelMaterial: void;
  }
}

type Renderer = ReturnType<typeof Tools.findAllRenderers>[number];

const [UP, RIGHT] = [new Vector3(0, 1, 0), new Vector3(1, 0, 0)];
/**
 * Three degrees in radians, the turn for one press of an arrow key.
 */
const STEP = (3 * Math.PI) / 180;

/** What keys do to the light. */
const LIGHT_KEYS: Record<string, (light: Object3D) => void> = {
  // The arrows turn about fixed axes of the world, however the light stands. The number pad
  // changes its own angles by one instead.
  ArrowLeft: (light) => light.rotateOnWorldAxis(UP, STEP),
  ArrowRight: (light) => light.rotateOnWorldAxis(UP, -STEP),
  ArrowUp: (light) => light.rotateOnWorldAxis(RIGHT, STEP),
  ArrowDown: (light) => light.rotateOnWorldAxis(RIGHT, -STEP),
  Home: (light) => light.angles.set(0, 0, 0),
  Numpad8: (light) => void light.angles.x--,
  Numpad2: (light) => void light.angles.x++,
  Numpad4: (light) => void light.angles.y--,
  Numpad6: (light) => void light.angles.y++,
};

/** Shows any model, with its surfaces to tune, and the light of all scenes. Ctrl+1 keeps everything. */
export class EditorModelMaterial extends withNodes(DebugBase, {
  CC_btnClose: ScaleButton,
  CC_input: Input,
  CC_modelScroll: List,
  CC_renderScroll: List,
  CC_matScroll: List,
}) {
  static override readonly sourceName = 'ui://debug/EditorModelMaterial';
  override panelMaskAlpha = 1;
  private readonly originAllModel = Object.keys(db.get_model_db_map()).sort();
  /** The wheel and the left button move the first, and the right one turns the second. */
  private readonly rootNode = new Group();
  /**
   * Hangs below rootNode, so the place and the turn of a model stay apart and can be saved as
   * separate numbers.
   */
  private readonly roleRoot = new Group();
  private hand?: NodeOperate;
  /**
   * Models linked so far, by id. Picking one again takes it from here instead of linking it a
   * second time.
   */
  private readonly modelList = new Map<string, Model>();
  private modelId = '';
  private renderer?: Renderer;
  private slot?: number;
  private clipboard?: MaterialSet;
  /** Sets that are there only because the developer has looked at their surface. */
  private readonly unasked = new WeakSet<MaterialSet>();

  override buildUi() {
    const { camera } = this.createScene3DBack(0, 25);
    // The camera is placed by hand in the next lines.
    this.cameraFollow.enabled = false;
    camera.position.set(0, 0, 8);
    camera.angles.set(0, 0, 0);
    this.linkModelAtBack(this.rootNode.add(this.roleRoot));
    this.hand = new NodeOperate(this.scene3DBack, this.rootNode, this.roleRoot);
    void mgrMaterial.loadCameras();
    this.input.onInput = () => this.refresh();
    this.refresh();
    Global.registerListeners(this, { SYS_KEY_DOWN: this.hearKey });
  }

  on_click_btnClose() {
    this.close();
  }

  override dispose() {
    this.hand?.dispose();
    Director.findPanel(EditorMaterial)?.close();
    super.dispose();
  }

  /** Fills the three lists. What has been tuned is green. */
  private refresh() {
    const { modelId, renderer, input } = this;
    const infos = mgrMaterial.materialInfos;
    // One test for three levels. If only slot 1 of one mesh has a set, the model and that mesh are
    // green, and in the last list only slot 1 is.
    const colorOf = (sets: unknown) => (sets ? GREEN : RED);
    CustomEntry.fill(
      this.modelScroll,
      this.originAllModel.filter((id) => id.includes(input.text)),
      { color: (id) => colorOf(infos[id]), tap: (id) => this.onClickModel(id) },
    );
    // With no model chosen, or one whose nodes are not there yet, this is undefined and the list
    // of meshes is empty.
    const { resNode } = this.modelList.get(modelId) ?? {};
    CustomEntry.fill(this.renderScroll, resNode ? Tools.findAllRenderers(resNode) : [], {
      title: ({ node }) => node.name,
      color: ({ router }) => colorOf(infos[modelId]?.[router]),
      tap: (one) => this.onClickRender(one),
    });
    // A mesh has one material or an array of them, and flat makes an array of both. The index in
    // it is the slot under which a set is stored.
    const materials = renderer ? [renderer.renderer.material].flat() : [];
    CustomEntry.fill(this.matScroll, [...materials.entries()], {
      title: ([, { name }]) => name,
      color: ([slot]) => colorOf(renderer && infos[modelId]?.[renderer.router]?.[slot]),
      tap: ([slot]) => this.onSelectMat(slot),
    });
  }

  private onClickModel(modelId: string) {
    Director.findPanel(EditorMaterial)?.close();
    const model = this.modelList.get(modelId) ?? this.linkModelAtBack(modelId, this.roleRoot);
    // If no model comes back, the choice stays as it was.
    if (!(model instanceof Model)) return;
    this.modelList.set(modelId, model);
    this.modelId = modelId;
    // The mesh and the slot belong to the model before, so they are cleared.
    this.onClickRender();
    // The same order as save writes: x, y, z and the turn about y. A model that was never saved
    // stands at zero.
    const [x, y, z, turn] = mgrMaterial.editorConfig.camera[modelId] ?? [0, 0, 0, 0];
    this.rootNode.position.set(x, y, z);
    this.roleRoot.angles.set(0, turn, 0);
    // The refresh above may have run before the meshes were there, so the lists are filled again
    // once the model is loaded.
    model.callIfLoaded(() => this.refresh(), this);
  }

  private onClickRender(renderer?: Renderer) {
    Object.assign(this, { renderer, slot: undefined });
    this.refresh();
  }

  /** All surfaces of the mesh get a set. If nothing is changed on this one, it will lose it again. */
  private onSelectMat(slot: number) {
    const { modelId, renderer: { renderer, router } = {} } = this;
    if (!renderer || !router) return;
    // The surface before is reported now, since that may take its set away, and the check for bare
    // surfaces below has to see the result.
    Director.findPanel(EditorMaterial)?.report();
    this.slot = slot;
    const setOf = (one: number) => mgrMaterial.getMaterial(modelId, router, one, false);
    // Must be noted before the next line, after which each surface has a set and the new ones
    // could not be told from the old.
    const bare = [renderer.material].flat().map((_, one) => !setOf(one));
    const materials = mgrMaterial.__setCartonMaterial(renderer, modelId, router);
    bare.forEach((isBare, one) => isBare && this.unasked.add(setOf(one) as MaterialSet));

    const set = mgrMaterial.getMaterial(modelId, router, slot);
    EditorMaterial.openPanel(materials[slot], set, (isChanged) => {
      // Once changed, a set is no longer unasked, so looking at it again later without a change
      // does not remove it.
      if (isChanged) this.unasked.delete(set);
      // Another one may have been pasted in its place.
      else if (this.unasked.has(set) && setOf(slot) === set) {
        // Without a set as the last argument, the surface goes back to having none.
        mgrMaterial.setMaterial(modelId, router, slot);
      }
      // The report can also come while this panel is closing, as dispose closes EditorMaterial.
      if (this.callable) this.refresh();
    });
    this.refresh();
  }

  private hearKey(event: KeyboardEvent) {
    const { code, ctrlKey } = event;
    if (ctrlKey) {
      // The methods are looked up without their object, hence the call with this below. Only these
      // three combinations lose their usual effect in the browser.
      const act = { KeyC: this.copy, KeyV: this.paste, Digit1: this.save }[code];
      if (act) event.preventDefault();
      act?.call(this);
    } else if (code === 'Escape') this.clear();
    else LIGHT_KEYS[code]?.(this.lightBack);
  }

  private copy() {
    const { modelId, renderer, slot } = this;
    if (!renderer || slot === undefined) return;
    // A deep copy, so that tuning the surface afterwards does not change the clipboard.
    this.clipboard = structuredClone(mgrMaterial.getMaterial(modelId, renderer.router, slot));
    Global.sendMsg('UI_SHOW_TIP', '复制成功!');
  }

  private paste() {
    const { modelId, renderer, slot, clipboard } = this;
    if (!renderer || slot === undefined || !clipboard) return;
    Global.sendMsg('UI_SHOW_TIP', '粘贴成功!');
    // Cloned again, so that two surfaces with the same paste do not share one set.
    mgrMaterial.setMaterial(modelId, renderer.router, slot, structuredClone(clipboard));
    // Opens the editor on the pasted set. The report for the set before finds another one in its
    // slot and leaves it there.
    this.onSelectMat(slot);
  }

  private save() {
    const { x, y, z } = this.lightBack.angles;
    mgrMaterial.lightRotation = [round(x), round(y), round(z)];
    if (this.modelId) {
      // Only the model now chosen has its place saved, so one has to save before going on to
      // another.
      const place = [...this.rootNode.position.toArray(), this.roleRoot.angles.y];
      // round gets the number alone; passed to map directly, it would get the index as a second
      // argument too.
      mgrMaterial.editorConfig.camera[this.modelId] = place.map((part) => round(part));
    }
    mgrMaterial.saveToLocal();
  }

  private clear() {
    for (const model of this.modelList.values()) this.unLinkModelAtBack(model);
    this.modelList.clear();
    // Emptied before onClickRender, which refreshes the lists from it.
    this.modelId = '';
    this.onClickRender();
  }
}
