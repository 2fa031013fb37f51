import { Global } from '../core/Global.ts';
import { isNodeVaild } from '../core/isNodeVaild.ts';
import { Logger } from '../core/Logger.ts';
import { Mathf } from '../core/Mathf.ts';
import { otherClasses, requireModule } from '../core/requireModule.ts';
import { Timer } from '../core/Timer.ts';
import { guard } from '../engine/guard.ts';
import { Container, type PointData } from '../engine/nodes.ts';
import { Loop } from '../engine/Loop.ts';
import { Stage, STAGE } from '../engine/Stage.ts';
import { Model } from '../render/Model.ts';
import { EffectScene } from './scene/EffectScene.ts';
import { WaitSign } from './curtain/WaitSign.ts';
import { Layer, LAYERS } from './Layer.ts';
import type { PanelBase } from './PanelBase.ts';
import type { Given, Opened, PanelClass, PanelOf, Panels, Wanted } from './Panels.ts';
import { regret } from './tips/regret.ts';
import { SceneRunner, type SceneClass } from './start/SceneRunner.ts';

declare module '../core/Services.ts' {
  interface Services {
    Director: typeof Director;
  }
}

/** Opens and closes all panels, and knows which of them the player sees. */
export class Director {
  /** By the numbers in `LAYERS`. */
  static readonly layers2D: Layer[] = [];
  /** Over all screens. It is there from `init` on. */
  static scene3deffect: EffectScene;
  private static readonly scenes = new SceneRunner();
  private static readonly loaded = new Set<unknown>();
  private static readonly waitSign = new WaitSign(() => this.openPanel('PanelWait'));

  static init() {
    if (this.layers2D.length) return;
    for (const index of [0, ...Object.values(LAYERS)]) this.layers2D.push(new Layer(index));
    // The sparks under the finger fly above them.
    Stage.root.addChildAt(new Container(), 0).addChild(...this.layers2D);
    this.scene3deffect = new EffectScene();
    this.getLayer(LAYERS.effects).addChild(this.scene3deffect);
    Logger.log('Director.onLoad');
  }

  /** Enters another scene of the game, with a loading screen before it if you name one. */
  static runScene(SceneClass: SceneClass, loadingPanel?: keyof Panels, params?: unknown) {
    Logger.log('mgrScene startRun.');
    if (this.scenes.isOpening) return Logger.error('mgr scene is busy');
    this.scenes.isOpening = true;
    this.init();
    const load = () => this.scenes.load(SceneClass, params);
    if (loadingPanel) this.openPanelWithSingleton(loadingPanel, undefined, load);
    else load();
  }

  /** @public */
  static isSceneOpening() {
    return this.scenes.isOpening;
  }

  static openPanel<Screen extends Wanted>(
    wanted: Screen,
    ...given: Given<Screen, Opened>
  ): PanelOf<Screen> | undefined;
  static openPanel(
    wanted: Wanted,
    context?: object,
    callback: Opened = Global.EMPTY_FUN,
  ): PanelBase | undefined {
    const Panel = this.getPanelClass(wanted);
    if (!Panel && this.awaitClasses(() => this.openPanel(wanted, context, callback))) return;
    Global.sendMsg('MSG_OPEN_PANEL', wanted);
    const name = typeof wanted === 'string' ? wanted : componentOf(wanted);
    Logger.log(`打开面板：${name}`);
    let panel: PanelBase | undefined;
    try {
      if (!Panel) throw new Error('nobody has made it');
      panel = new Panel(context);
      panel.name = name;
      panel.create((isOpen) => {
        if (isOpen) this.loaded.add(Panel);
        callback(isOpen);
      });
    } catch (error) {
      Logger.catchError(name, error);
      if (panel) panel.giveUp();
      else regret(name);
      guard(callback, false);
    }
    return panel;
  }

  /** Raises the panel if there is one already, and gives it the new context. */
  static openPanelWithSingleton<Screen extends Wanted>(
    wanted: Screen,
    ...given: Given<Screen, Opened>
  ): PanelOf<Screen> | undefined;
  static openPanelWithSingleton(
    wanted: Wanted,
    context?: object,
    callback: Opened = Global.EMPTY_FUN,
  ): PanelBase | undefined {
    const Panel = this.getPanelClass(wanted);
    const again = () => this.openPanelWithSingleton(wanted, context, callback);
    if (!Panel && this.awaitClasses(again)) return;
    const panel = Panel && this.findPanel(Panel);
    if (!panel) return this.openPanel(wanted, context, callback);
    guard(callback, true);
    panel.setContext(context);
    panel.setTop();
    return panel;
  }

  /** Opens a screen in the place of all others of its layer, which stay if it fails. */
  static openPanelWithClearLayer<Screen extends Wanted>(
    wanted: Screen,
    ...given: Given<Screen, Opened>
  ): PanelOf<Screen> | undefined;
  static openPanelWithClearLayer(
    wanted: Wanted,
    context?: object,
    callback: Opened = Global.EMPTY_FUN,
  ): PanelBase | undefined {
    Global.poolManager.autoReleaseModel(Model);
    Loop.tryAll();
    const panel = this.openPanel(wanted, context, (isOpen) => {
      Timer.callLaterFrame(1, () => {
        const hasOpened = isOpen && panel !== undefined && isNodeVaild(panel);
        if (hasOpened) this.getLayer(panel.panelLayer).closeBelow(panel);
        callback(hasOpened);
      });
    });
    return panel;
  }

  /** Shows a flower that turns if the panel takes a while to open. */
  static openPanelByWait<Screen extends Wanted>(
    wanted: Screen,
    ...given: Given<Screen, Opened>
  ): void;
  static openPanelByWait(wanted: Wanted, context?: object, callback: Opened = Global.EMPTY_FUN) {
    let isDone = false;
    this.openPanel(wanted, context, (isOpen) => {
      isDone = true;
      this.hideWait('open_panel');
      callback(isOpen);
    });
    if (!isDone) this.showWait('open_panel');
  }

  /** For any name, be it from a table or from a setting. Nothing if no screen is called so. */
  static getPanelClass(wanted: string | PanelClass) {
    if (typeof wanted !== 'string') return wanted;
    return requireModule(wanted) as PanelClass | undefined;
  }

  /** @public */
  static hasLoaded(Panel: PanelClass) {
    return this.loaded.has(Panel);
  }

  static findPanel<Panel extends PanelBase>(Panel: PanelClass<Panel>, layer?: number) {
    return this.panelsOf(layer).find(
      (panel): panel is Panel => panel.constructor === Panel && !panel.isClosing,
    );
  }

  /** By the name of its layout. */
  static findPanelByName(name: Wanted & string) {
    return this.panelsOf().find((panel) => componentOf(classOf(panel)) === name);
  }

  /** For the panel itself, which has come to its end. All other code calls `panel.close()`. */
  static closePanel(panel: PanelBase) {
    this.getLayer(panel.panelLayer).remove(panel);
  }

  /** @public */
  static closeLayer(layer?: number) {
    for (const panel of this.panelsOf(layer).reverse()) if (panel.visible) panel.close();
  }

  /** @public */
  static closeTop(layer?: number) {
    const panel = this.panelsOf(layer).findLast(({ visible, isClosing }) => visible && !isClosing);
    if (!panel) return;
    Logger.log(`close top:${classOf(panel).sourceName}`);
    panel.close();
  }

  /** @public */
  static disposeAllPanel() {
    for (const { panels } of this.layers2D) for (const panel of panels.splice(0)) panel.destroy();
  }

  static addPanel(panel: PanelBase) {
    this.getLayer(panel.panelLayer).add(panel);
  }

  static setPanelToTop(panel: PanelBase) {
    this.getLayer(panel.panelLayer).raise(panel);
  }

  static setPanelToBottom(panel: PanelBase) {
    this.getLayer(panel.panelLayer).lower(panel);
  }

  /** Raises the panels of this name on which another one lies. */
  static uncover(name: string, cover: unknown) {
    const panels = this.panelsOf();
    const place = panels.findIndex((panel) => panel === cover);
    for (const panel of panels.slice(0, Math.max(place, 0)))
      if (panel.name === name) panel.setTop();
  }

  /** An effect over all screens, at a point of the stage, for some seconds. */
  static addEffect(id: string, point: PointData, life: number, scale = 1) {
    return this.scene3deffect.show(id, point, life, scale);
  }

  /** Of the screens that layouts are made for, the slimmest and the usual one: their height by their width. */
  static readonly maxRatio = 2;
  static readonly standardRatio = STAGE.height / STAGE.width;

  static get width() {
    return Stage.width;
  }

  static get height() {
    return Stage.height;
  }

  /** @public */
  static get isDeviceOverHeight() {
    return this.height / this.width >= this.maxRatio;
  }

  /** How slim this screen is, from 0 for the usual one to 1. @public */
  static get ratioLerpValue() {
    return Mathf.inverseLerp(this.standardRatio, this.maxRatio, this.height / this.width);
  }

  /** @public */
  static getScene3D() {
    return this.scene3deffect.scene;
  }

  /** @public */
  static getCamera() {
    return this.scene3deffect.camera;
  }

  static getLayer(index: number = LAYERS.screens) {
    return this.layers2D[index];
  }

  /** A flower turns until `hideWait` has come for each router that asked for it. */
  static showWait(router = 'default') {
    this.waitSign.show(router);
  }

  static hideWait(router = 'default') {
    this.waitSign.hide(router);
  }

  static debugPanels() {
    Logger.log('------ debug panels start ------');
    for (const panel of this.panelsOf()) {
      const { sourceName } = classOf(panel);
      Logger.log(`layer:[${panel.panelLayer}]  name:[${sourceName}] visible:[${panel.visible}]`);
    }
    Logger.log('------ debug panels end ------');
  }

  /** Most screens follow while the player makes her first choice. False if all are there. */
  private static awaitClasses(open: () => void) {
    const arrival = otherClasses();
    if (!arrival) return false;
    this.showWait('classes');
    void arrival.then(() => {
      this.hideWait('classes');
      open();
    });
    return true;
  }

  /** From the lowest to the top one. */
  private static panelsOf(layer?: number): PanelBase[] {
    const layers = layer === undefined ? this.layers2D : [this.getLayer(layer)];
    return layers.flatMap(({ panels }) => panels);
  }
}

const classOf = (panel: PanelBase) => panel.constructor as PanelClass;
const componentOf = ({ sourceName }: PanelClass) =>
  sourceName.slice(sourceName.lastIndexOf('/') + 1);
