import { Color, Group, type Object3D } from 'three';
import { Logger } from '../../core/Logger.ts';
import { RES_TYPE } from '../../core/RES_TYPE.ts';
import { ResLoader } from '../../core/ResLoader.ts';
import { findChildByPath } from '../../core/tools/nodes.ts';
import type { Animator } from '../../engine/Animator.ts';
import { Light } from '../../engine/Light.ts';
import { Loop } from '../../engine/Loop.ts';
import { mgrMaterial } from '../materials/mgrMaterial.ts';
import { ActivationTrack } from './ActivationTrack.ts';
import { AnimationTrack } from './AnimationTrack.ts';
import { CinemachineClip, CinemachineTrack } from './CinemachineTrack.ts';
import { ControlTrack } from './ControlTrack.ts';
import { makeProp } from './makeProp.ts';
import { planSwap } from './planSwap.ts';
import type { TimelineAsset } from './TimelineAsset.ts';
import { HAIR } from './TimelineClip.ts';
import type { TrackBase } from './TrackBase.ts';

const LIGHT = 'auto_create_light';
const NO_LOOP = -1;

/** Milliseconds are exact enough, and the same for everybody. */
const roundFloat = (seconds: number) => Math.round(seconds * 1000) / 1000;

/**
 * Plays a cut-scene from its file. Put it where the cut-scene takes place: all that belongs to it hangs
 * here. It tells of itself by `LOADED`, `START`, `LOOP_START` and `STOPPED`.
 */
export class PlayableDirector extends Group {
  /** In seconds. */
  elapsedTime = 0;
  endTime = 0;
  loopStartFrame = NO_LOOP;
  loopEndFrame = NO_LOOP;
  fps = 0;
  /** In the order in which they do their work: cameras, places and effects, nodes, movements. */
  trackList: TrackBase[] = [];
  timelineAsset?: TimelineAsset;
  timelineModel?: Object3D;
  /** After its end one still sees the last picture, until it is played again or destroyed. */
  holdsLastPicture = false;
  private endUpdates = () => {};

  /** The callback comes when all is ready, and never if the file or the model is missing. */
  async load(url: string, callback?: () => void) {
    if (!url) return Logger.error('load: timelineAssetUrl不能为空!');
    const asset = (await ResLoader.fetch(url, RES_TYPE.JSON)) as TimelineAsset | undefined;
    if (!asset || this.destroyed) return;
    const model = await ResLoader.fetch(asset.modelUrl, RES_TYPE.PREFAB3D);
    if (!model || this.destroyed) return;
    this.init(asset, makeProp(asset.modelUrl));
    await Promise.all(this.getDepRes().map(({ url, kind }) => ResLoader.fetch(url, kind)));
    if (this.destroyed) return;
    this.emit('LOADED');
    callback?.();
  }

  init(asset?: TimelineAsset, model?: Object3D) {
    if (this.destroyed) return;
    if (this.timelineAsset) Logger.warn('PlayableDirector.createTracks: 重复加载');
    if (!asset || !model) return Logger.error('PlayableDirector.createTracks：资源加载异常.');
    this.timelineAsset = asset;
    this.timelineModel = model;
    this.add(model);
    this.fps = asset.fps;
    const tracks: TrackBase[] = [
      ...asset.cinemachineTrackList.map((data) => new CinemachineTrack(this, data)),
      ...asset.controlTrackList.map((data) => new ControlTrack(this, data)),
      ...asset.activationTrackList.map((data) => new ActivationTrack(this, data)),
      ...asset.animationTrackList.map((data) => new AnimationTrack(this, data)),
    ];
    this.endTime = Math.max(0, ...tracks.flatMap(({ clips }) => clips.map(({ end }) => end)));
    for (const track of tracks) track.reset();
    this.trackList.push(...tracks);
  }

  /** The files that its clips need. */
  getDepRes() {
    const { timelineAsset: asset } = this;
    if (!asset) {
      Logger.warn('PlayableDirector.getDepRes: 资源还未加载');
      return [];
    }
    const files = (tracks: { clipList: { assetPath: string }[] }[], kind: RES_TYPE) =>
      tracks
        .flatMap(({ clipList }) => clipList)
        .flatMap(({ assetPath: url }) => (url ? { url, kind } : []));
    return [
      ...files(asset.animationTrackList, RES_TYPE.ANIMATIONCLIP),
      ...files(asset.controlTrackList, RES_TYPE.PREFAB3D),
    ];
  }

  /** From its beginning, and on with each frame. */
  play() {
    if (!this.timelineAsset) return Logger.warn('PlayableDirector.start: 资源尚未加载.');
    this.endUpdates();
    this.elapsedTime = 0;
    for (const track of this.trackList) track.stop();
    for (const track of this.trackList) track.reset();
    this.endUpdates = Loop.every('animators', this.update);
    this.update(Loop.seconds);
    this.emit('START');
  }

  pause() {}

  stop() {
    this.endUpdates();
    for (const track of this.trackList) track.stop();
    this.emit('STOPPED');
  }

  /** Goes back whenever it comes to the second frame, until `jumpTo`. @public */
  setLoopFrame(startFrame: number, endFrame: number) {
    if (startFrame < 0) return Logger.warn('PlayableDirector.setLoop: startFrame < 0!');
    if (endFrame <= startFrame) {
      return Logger.warn('PlayableDirector.setLoop: endFrame <= startFrame!');
    }
    this.loopStartFrame = startFrame;
    this.loopEndFrame = endFrame;
  }

  jumpTo(frame: number) {
    this.loopStartFrame = this.loopEndFrame = NO_LOOP;
    this.elapsedTime = this.secondOf(frame);
    this.show(true);
  }

  /** Lights each shot from its camera. */
  createLight(color = new Color(1, 1, 1)) {
    for (const clip of this.getTrack(CinemachineTrack).flatMap(({ clips }) => clips)) {
      const camera = clip instanceof CinemachineClip && clip.camera;
      if (!camera) continue;
      const known = camera.children.find((child) => child instanceof Light);
      if (known) Logger.warn('PlayableDirector.createLight：灯光已存在.');
      const light = known ?? Object.assign(new Light(), { name: LIGHT });
      camera.add(light);
      const [x, y, z] = mgrMaterial.lightRotation;
      light.angles.set(x, y, z);
      light.color.copy(color);
    }
  }

  /**
   * Puts a newcomer in the place of a node of the set, and the tracks go on with the nodes of the same
   * names. Those that the newcomer lacks are taken over, each to where it was.
   */
  replaceNode(path: string, newcomer: Object3D, destroysOld = false) {
    const old = this.findChildPath(path);
    const place = old?.parent;
    if (!old || !place) return Logger.warn('changeNode 找不到替换节点:', path);
    const moves = planSwap(
      old,
      newcomer,
      this.trackList.flatMap(({ node }) => node ?? []),
    );
    if (!moves) return;
    newcomer.name = old.name;
    insert(newcomer, place, place.children.indexOf(old));
    old.removeFromParent();
    for (const { node, parent, index } of moves) insert(node, parent, index);
    if (destroysOld) old.destroy();
    for (const track of this.trackList) track.reset();
  }

  /** By the names of all on the way from the set, which is the empty path itself. */
  findChildPath(path?: string | null) {
    const { timelineModel: root } = this;
    if (path === '' || !root) return root;
    return path ? findChildByPath(root, path) : undefined;
  }

  getChildPath(node: Object3D, root = this.timelineModel) {
    if (!root) return undefined;
    const names: string[] = [];
    for (let one: Object3D | null = node; one !== root; one = one.parent) {
      if (!one) return void Logger.warn('getChildPath 节点不在根节点上.');
      names.unshift(one.name);
    }
    return names.join('/');
  }

  /** The last one of that name, or the set itself. */
  findChild(name: string, root = this.timelineModel): Object3D | undefined {
    if (!root || root.name === name) return root;
    for (const child of root.children.toReversed()) {
      const found = this.findChild(name, child);
      if (found) return found;
    }
    return undefined;
  }

  /** @public */
  getGenericBinding(trackName: string) {
    return this.trackList.find(({ name }) => name === trackName)?.bindObject;
  }

  /** @public */
  setGenericBinding(trackName: string, somebody: Object3D | Animator) {
    for (const track of this.trackList) {
      if (track.name === trackName) track.genericBinding(somebody);
    }
  }

  getTrack<Track extends TrackBase>(kind: new (...given: never[]) => Track) {
    return this.trackList.filter((track): track is Track => track instanceof kind);
  }

  /** @public */
  addChildToRoot(node: Object3D) {
    this.timelineModel?.add(node);
  }

  override destroy() {
    if (this.destroyed) return;
    this.endUpdates();
    for (const track of this.trackList.splice(0)) track.dispose();
    this.timelineAsset = this.timelineModel = undefined;
    super.destroy();
  }

  private readonly update = (seconds: number) => {
    this.elapsedTime += seconds;
    const { loopStartFrame, loopEndFrame } = this;
    if (loopEndFrame > 0 && this.elapsedTime >= this.secondOf(loopEndFrame)) {
      this.elapsedTime = this.secondOf(loopStartFrame);
      for (const track of this.trackList) track.loopStart(this.elapsedTime);
      this.emit('LOOP_START');
    }
    this.show(false);
  };

  private show(jumped: boolean) {
    const { elapsedTime, endTime, holdsLastPicture } = this;
    const isOver = elapsedTime >= endTime - HAIR;
    if (isOver && holdsLastPicture) {
      this.endUpdates();
      this.emit('STOPPED');
      return;
    }
    for (const track of this.trackList) track.update(elapsedTime, jumped);
    if (isOver) this.stop();
  }

  private secondOf(frame: number) {
    return roundFloat(frame / this.fps);
  }
}

function insert(node: Object3D, parent: Object3D, index: number) {
  parent.add(node);
  parent.children.splice(parent.children.length - 1, 1);
  parent.children.splice(index, 0, node);
}
