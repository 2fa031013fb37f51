import type { Object3D } from 'three';
import { Logger } from '../../core/Logger.ts';
import { makeProp } from './makeProp.ts';
import { replayEffects } from './replayEffects.ts';
import type { ControlData } from './TimelineAsset.ts';
import { TimelineClip } from './TimelineClip.ts';
import { TrackBase } from './TrackBase.ts';

/** Shows places and effects for a time: nodes of the set, or models of their own. */
export class ControlTrack extends TrackBase<ControlData> {
  protected override createClip(data: ControlData) {
    return data.assetPath ? new PropClip(this, data) : new ChildClip(this, data);
  }
}

class ChildClip extends TimelineClip<ControlData> {
  private child?: Object3D;

  /** Until its first clip is over one sees it as it was made. */
  override onReset() {
    super.onReset();
    const { parent } = this.data;
    this.child = this.track.director.findChildPath(parent);
    if (!this.child) Logger.warn('找不到需要控制的子节点:', parent);
  }

  protected override onStart() {
    if (!this.child) return;
    this.child.active = true;
    replayEffects(this.child);
  }

  protected override onEnd() {
    if (this.child) this.child.active = false;
  }
}

class PropClip extends TimelineClip<ControlData> {
  private prop?: Object3D;

  protected override onStart() {
    if (this.prop) return;
    const { director } = this.track;
    const { assetPath, parent } = this.data;
    const place = parent ? director.findChildPath(parent) : director.timelineModel;
    this.prop = place && makeProp(assetPath);
    if (this.prop) place?.add(this.prop);
    else Logger.warn('ControlClip.onStart: 节点未加载:', assetPath);
  }

  protected override onEnd() {
    this.prop?.destroy();
    this.prop = undefined;
  }
}
