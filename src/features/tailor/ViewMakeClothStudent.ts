import { db } from '../../core/db.ts';
import { Spine } from '../../render/Spine.ts';
import { ViewBase } from '../../ui/ViewBase.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { UiNode } from '../../uikit/UiNode.ts';

/** A pupil who comes to the tailor. No screen shows one now. */
export class ViewMakeClothStudent extends withNodes(ViewBase, { CC_comSpinePos: UiNode }) {
  static override readonly sourceName = 'ui://makeCloth/ViewMakeClothStudent';
  declare context: { studentId: number };
  readonly originScale = 1.15;
  private pupil?: Spine;

  override onCreate() {
    const { spineId = '' } = db.get_course_role_db(this.context.studentId) ?? {};
    this.pupil = Spine.create(spineId);
    if (!this.pupil) return;
    this.pupil.scale.set(this.originScale);
    this.comSpinePos.addChild(this.pupil).playAnimation('idle');
  }

  /** 1 or -1. Set to one side, the pupil looks to the other. */
  get scaleXSpine() {
    return Math.sign(this.pupil?.scale.x ?? 1);
  }
  set scaleXSpine(side: number) {
    if (this.pupil) this.pupil.scale.x = -Math.sign(side) * this.originScale;
  }

  playAnimation(name: string, loop?: boolean, endCallback?: () => void) {
    this.pupil?.playAnimation(name, loop, endCallback);
  }
}
