import { cop_db } from '../../core/cop_db.ts';
import { db } from '../../core/db.ts';
import { mgrGameResVersion } from '../../core/mgrGameResVersion.ts';
import { Tweens } from '../../core/Tweens.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { mgrSchool } from '../../people/pupil/mgrSchool.ts';
import { CustomComponent } from '../../ui/CustomComponent.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';

/** The card of a class, and how often it can still be taught today. */
export class CustomClass extends withNodes(CustomComponent, {
  CC_loaderIcon: Loader,
  CC_imageCount: Picture,
  CC_labelCount: Label,
  CC_compLock: Picture,
  CC_compLock_headline: Picture,
  CC_imgAdv: Picture,
  CC_imgAdv_headline: Picture,
  CC_buttonClick: ScaleButton,
}) {
  static readonly sourceName = 'ui://course/CustomClass';
  classId = 0;
  isOpen = false;
  /** The video that the card asks for: one that opens the class, or one for another lesson today. */
  offer?: 'unlock_class' | 'add_class_count';

  fillByCardId(classId: number) {
    const row = db.get_course_class_db(classId);
    const lesson = mgrSchool.getClassState(classId);
    if (!row || !lesson) return;
    this.classId = classId;
    this.isOpen = mgrGameResVersion.isRowOpened(row);
    this.offer = this.isOpen ? findOffer(classId) : undefined;
    if (this.offer) mgrAdv.statisVideoShow(this.offer);

    this.loaderIcon.src = this.isOpen ? row.cardIcon : row.lockIcon;
    this.imageCount.visible = this.labelCount.visible = this.isOpen;
    this.imageCount.tint = row.bgColor;
    this.labelCount.text =
      this.offer === 'unlock_class'
        ? `${lesson.advCount}/${mgrSchool.needAdvCount(classId)}`
        : `${lesson.count}/${row.defaultCount}`;
    const isHeadline = cop_db.ad_flag_style === 1;
    this.compLock.visible = this.offer === 'unlock_class' && !isHeadline;
    this.compLock_headline.visible = this.offer === 'unlock_class' && isHeadline;
    this.imgAdv.visible = this.offer === 'add_class_count' && !isHeadline;
    this.imgAdv_headline.visible = this.offer === 'add_class_count' && isHeadline;
  }

  /** Rocks. */
  playAnim() {
    const steps = [-5, 0, 5, 0, -5, 0, 5, 0].map((angle) => Tweens.tween().to(0.1, { angle }));
    Tweens.tween(this.loaderIcon)
      .sequence(...steps)
      .start();
  }
}

/** The video without which this class cannot be taught now. */
export function findOffer(classId: number) {
  const { count = 0 } = mgrSchool.getClassState(classId) ?? {};
  if (mgrSchool.canClassAdv(classId) && mgrAdv.checkActive('unlock_class')) return 'unlock_class';
  if (count <= 0 && mgrAdv.checkActive('add_class_count')) return 'add_class_count';
  return undefined;
}
