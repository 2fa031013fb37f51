import { Logger } from '../../core/Logger.ts';
import { replayEffects } from './replayEffects.ts';
import type { ClipData } from './TimelineAsset.ts';
import { TimelineClip } from './TimelineClip.ts';
import { TrackBase } from './TrackBase.ts';

/** One sees its node only during its clips. */
export class ActivationTrack extends TrackBase {
  protected override createClip(data: ClipData) {
    return new ActivationClip(this, data);
  }

  override reset() {
    const { owner } = this.data;
    this.genericBinding(this.director.findChildPath(owner));
    if (!this.node) Logger.warn('ActivationTrack: 缺少Node! owner:', owner);
    super.reset();
  }
}

class ActivationClip extends TimelineClip {
  override onReset() {
    super.onReset();
    this.onEnd();
  }

  protected override onStart() {
    const { node } = this.track;
    if (!node) return;
    node.active = true;
    replayEffects(node);
  }

  protected override onEnd() {
    const { node } = this.track;
    if (node) node.active = false;
  }
}
