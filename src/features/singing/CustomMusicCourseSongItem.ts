import { db } from '../../core/db.ts';
import { Mathf } from '../../core/Mathf.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { dressAdTag } from '../../offers/VideoOffer.ts';
import { CustomComponent } from '../../ui/CustomComponent.ts';
import { Spin } from '../../ui/motion/Spin.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';

/** A song on its turning disc. */
export class CustomMusicCourseSongItem extends withNodes(CustomComponent, {
  CC_loaderCd: Loader,
  CC_labelName: Label,
  CC_labelDesc: Label,
  CC_buttonGo: Button,
  CC_loaderAdTag: Loader,
}) {
  static readonly sourceName = 'ui://course/CustomMusicCourseSongItem';

  override onCreate() {
    Scripts.add(this.loaderCd, new Spin(Mathf.random(8, 10)));
  }

  fillData(songId: number, isAd: boolean, isLocked: boolean) {
    const { icon = '', name = '', desc = '' } = db.get_course_music_song_db(songId) ?? {};
    this.loaderCd.src = icon;
    this.labelName.text = `《${name}》`;
    this.labelDesc.text = desc;
    this.buttonGo.title = isLocked ? '解锁' : '就选它';
    this.loaderAdTag.visible = isAd;
    if (isAd) dressAdTag(this.loaderAdTag);
  }
}
