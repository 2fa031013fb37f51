import { Global } from '../core/Global.ts';
import { Timer } from '../core/Timer.ts';
import { Light } from '../engine/Light.ts';
import {
  Object3D,
  PerspectiveCamera,
  type Camera,
  type Container,
  type PointData,
  type Vector3,
} from '../engine/nodes.ts';
import { SceneView } from '../engine/SceneView.ts';
import { Scripts } from '../engine/Scripts.ts';
import { Stage, STAGE } from '../engine/Stage.ts';
import { Borrowed } from '../render/Borrowed.ts';
import { Daylight } from '../render/light/Daylight.ts';
import { Model } from '../render/Model.ts';
import { CameraFollow } from './scene/CameraFollow.ts';
import { Dusk } from './motion/Dusk.ts';
import { EffectScene, type Spot } from './scene/EffectScene.ts';
import { PANEL_STYLE } from './Layer.ts';
import { PanelBase } from './PanelBase.ts';
import { PanelWarp } from './curtain/PanelWarp.ts';
import { giveBack } from './scene/giveBack.ts';
import { places } from './scene/places.ts';

type Filter = Parameters<PanelBase['addEffect']>[0];

/**
 * A panel with 3D scenes among its nodes: models behind the interface, and effects over it. Each scene
 * comes when it is first asked for, and all that is in it goes with the panel.
 */
export class PanelBase3D extends PanelBase {
  protected back?: SceneView;
  private front?: EffectScene;
  /** Models in the scene at the back, and the timers that will take them away again. */
  private readonly linked = new Map<Object3D, Timer | undefined>();

  override onCreate() {
    super.onCreate();
    if (this.panelStyle === PANEL_STYLE.FULL_SCREEN) PanelWarp.uncover(this);
  }

  get scene3DBack() {
    return this.back ?? this.createScene3DBack();
  }

  get camera() {
    return this.scene3DBack.camera;
  }

  /** The light hangs on the camera, so that faces are always well lit. */
  get lightBack() {
    return this.scene3DBack.light;
  }

  get cameraFollow() {
    return Scripts.find(this.camera, CameraFollow) ?? Scripts.add(this.camera, new CameraFollow());
  }

  get scene3DEffect() {
    return this.front ?? this.createScene3DEffect();
  }

  get cameraEffect() {
    return this.scene3DEffect.camera;
  }

  /**
   * The scene at the back lies above so many nodes of the panel: a painted picture, before which it is
   * always day. If `fov` is 0, a camera comes with the models.
   */
  createScene3DBack(order = 0, fov = 60): SceneView {
    if (this.back) return this.back;
    const camera = fov ? this.createCamera(fov) : new PerspectiveCamera();
    const view = this.createScene3D(order, new SceneView(camera));
    this.back = view;
    const isPainted = order > 0;
    if (!isPainted) Scripts.add(this.resNode, new Dusk());
    view.prepare = (eye) => Daylight.shine(view, { eye, isPainted });
    if (!fov) return view;

    // A higher screen shows more sky and ground, and models stay as large as they are.
    view.camera.zoom = STAGE.height / Stage.height;
    const { cameraFollow } = this;
    Object.assign(cameraFollow, { lerpValue: 0.05, distance: 1.95 });
    cameraFollow.offset.set(0.1, 1.2, 0);
    return view;
  }

  createScene3DEffect(): EffectScene {
    if (this.front) return this.front;
    this.front = this.createScene3D(Infinity, new EffectScene());
    // Also above the nodes that are still to come.
    this.front.zIndex = 1;
    return this.front;
  }

  /** Makes a camera, for a scene that is there or for one that is still to come. */
  createCamera(fov: number, view?: SceneView) {
    const camera = new PerspectiveCamera(fov, 1, 0.01, 100);
    view?.scene.add(camera);
    return camera;
  }

  /** A light like the one that each scene has. @public */
  createLight() {
    const light = new Light();
    light.angles.set(...SceneView.lightAngles);
    return light;
  }

  /** A place with a camera of its own becomes the scene at the back. */
  enterPlace<Place extends SceneView>(place: Place): Place {
    this.back = place;
    return this.createScene3D(0, place);
  }

  /** Any other scene. Those of the same order lie above each other as they came. */
  createScene3D<View extends SceneView<Camera>>(order: number, view: View): View {
    const { resNode } = this;
    const { children } = resNode;
    let index = Math.min(order, children.length);
    while (children[index] instanceof SceneView) index++;
    resNode.addChildAt(view, index);
    // It fills the screen, however large the layout is.
    view.position.set((resNode.width - Stage.width) / 2, (resNode.height - Stage.height) / 2);
    return view;
  }

  /**
   * Shows an effect over a node, with which it goes, or at a point of the stage: see `EffectScene.show`.
   * PixiJS calls its masks and filters effects, too.
   */
  override addEffect(filter: Filter): void;
  override addEffect(...given: Parameters<EffectScene['show']>): Object3D;
  override addEffect(effect: Filter | string | Object3D, spot?: Spot, ...more: number[]) {
    if (!spot) return super.addEffect(effect as Filter);
    return this.scene3DEffect.show(effect as string | Object3D, spot, ...more);
  }

  override removeEffect(effect: Filter | Object3D) {
    if (effect instanceof Object3D) this.front?.end(effect);
    else super.removeEffect(effect);
  }

  removeEffectByOwner(node: Container) {
    this.front?.endOn(node);
  }

  hasEffectAtFront(node: Container) {
    return this.front?.isOn(node) ?? false;
  }

  /** Puts an effect over a node once, as large as that is. @public */
  update3DEffect(effect: Object3D, node: Container, scale = 1, offsetX = 0, offsetY = 0) {
    this.scene3DEffect.put(effect, node, scale, offsetX, offsetY);
  }

  /** Where a point of the stage is among the effects. @public */
  global2camera(point: PointData, out?: Vector3) {
    return places.global2camera(point, this.cameraEffect, out);
  }

  /** @public */
  node2Camera(node: Container, out?: Vector3) {
    return places.node2camera(node, this.cameraEffect, out);
  }

  /** @public */
  linkEffect(effect: Object3D, node: Container, offsetX = 0, offsetY = 0) {
    this.scene3DEffect.show(effect, node, 0, 1, offsetX, offsetY);
  }

  /** @public */
  unlinkEffect(effect: Object3D) {
    this.front?.release(effect);
  }

  /**
   * Puts a model into the scene at the back, by its id or any node: there, or on a parent that is there
   * already, or on a bone of that parent. With a life, in seconds, it goes again by itself.
   */
  linkModelAtBack(
    wanted: string | Object3D | undefined,
    parent?: Object3D,
    boneName?: string,
    life = 0,
  ): Object3D | undefined {
    const isGone = wanted instanceof Object3D && wanted.destroyed;
    const isElsewhere = parent && (!this.back || SceneView.of(parent) !== this.back);
    if (!wanted || isGone || isElsewhere) return undefined;
    const place = boneName ? parent?.getObjectByName(boneName) : (parent ?? this.scene3DBack.scene);
    if (!place) return undefined;

    const model = wanted instanceof Object3D ? wanted : Global.poolManager.get(Model, wanted);
    if (boneName) model.position.set(0, 0, 0);
    place.add(model);
    const leave = () => this.unLinkModelAtBack(model);
    this.linked.set(model, life > 0 ? Timer.callLater(life, leave, this) : undefined);
    return model;
  }

  /** False if there is nothing to remove. Only models of the pool leave if `destroyOthers` is false. */
  unLinkModelAtBack(model?: Object3D, destroyOthers = true): boolean {
    if (!model || !this.linked.has(model)) return false;
    this.linked.get(model)?.stop();
    this.linked.delete(model);
    if (model.destroyed) return false;
    if (destroyOthers || model instanceof Borrowed) giveBack(model);
    return true;
  }

  unlinkAllModelsAtBack() {
    for (const model of this.linked.keys()) this.unLinkModelAtBack(model);
  }

  override dispose() {
    // The pool wants them back before their scene goes.
    this.unlinkAllModelsAtBack();
    super.dispose();
  }
}
