import { PerspectiveCamera, Vector3, type Object3D } from 'three';
import { Logger } from '../../core/Logger.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { Stage, STAGE } from '../../engine/Stage.ts';
import { BoneManager } from '../bones/BoneManager.ts';
import type { ShotData } from './TimelineAsset.ts';
import { TimelineClip } from './TimelineClip.ts';
import { TrackBase } from './TrackBase.ts';

const target = new Vector3();

/** Films the cut-scene, shot after shot, each with a camera of its own. */
export class CinemachineTrack extends TrackBase<ShotData> {
  protected override createClip(data: ShotData) {
    return new CinemachineClip(this, data);
  }

  /** The camera that its author had is never needed. */
  override reset() {
    const { owner } = this.data;
    const camera = this.director.findChildPath(owner);
    this.genericBinding(camera);
    if (camera) camera.active = false;
    else Logger.warn('CinemachineTrack: 缺少Camera! owner:', owner);
    super.reset();
  }
}

export class CinemachineClip extends TimelineClip<ShotData> {
  camera?: PerspectiveCamera;
  private lookAt?: Object3D;

  override onReset() {
    super.onReset();
    if (this.camera && !this.camera.destroyed) {
      this.camera.active = false;
      return;
    }
    const { director } = this.track;
    const { camera: path, lookAt, fov, displayName } = this.data;
    const holder = director.findChildPath(path);
    if (!holder) return Logger.warn('找不到VirtualCamera.', path);
    const camera = new PerspectiveCamera(fov, 1, 0.01, 1000);
    camera.name = `auto_create_${displayName}`;
    // The node that holds it looks along +Z.
    camera.angles.set(0, 180, 0);
    // A higher screen shows more sky and ground, and nobody grows.
    camera.zoom = STAGE.height / Stage.height;
    camera.active = false;
    holder.add(camera);
    this.camera = camera;
    this.lookAt = director.findChildPath(lookAt);
  }

  protected override onStart() {
    const { camera, data, track } = this;
    if (!camera) return Logger.warn('CinemachineClip.start: 没有镜头.', data.camera);
    camera.active = true;
    // A girl who is elsewhere after a cut, or has turned around, has not moved there: her hair hangs still.
    for (const bones of Scripts.findAll(track.director, BoneManager)) bones.rest();
  }

  protected override onUpdate() {
    if (this.lookAt) this.camera?.lookAt(this.lookAt.getWorldPosition(target));
  }

  protected override onEnd() {
    if (this.camera) this.camera.active = false;
    else Logger.warn('CinemachineClip.end: 没有镜头.', this.data.camera);
  }
}
