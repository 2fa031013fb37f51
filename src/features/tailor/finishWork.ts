import { db } from '../../core/db.ts';
import { offerRecording } from '../../offers/offerRecording.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import { mgrDIY } from '../../render/paint/mgrDIY.ts';
import { Director } from '../../ui/Director.ts';
import { effects } from '../../ui/scene/effects.ts';
import { leaveFor } from '../../ui/curtain/leaveFor.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import type { PanelDIYOperationMain } from './PanelDIYOperationMain.ts';
import { isOther } from './Work.ts';

const COVER = 'res/record/diy.jpg';

/** The last stitch: what the player has made is kept until the game is closed, and a girl puts it on. */
export async function finishWork(screen: PanelDIYOperationMain) {
  const { context, stand, shelves, pointEffectBegin } = screen;
  const { roleId, styleId } = context;
  const { hanging, model = 1 } = shelves.chosen;
  const partId = db.get_make_clothes_model_db(model)?.partId ?? 0;
  mgrSound.play('putOn');
  mgrSound.play('applause');
  stand.move({ turn: 0 });
  const { ending: story } = screen;
  let isKept = false;
  const keep = () => {
    if (isKept) return;
    isKept = true;
    mgrDIY.cacheDiy(partId, screen.paint.colors, screen.paint.prints, hanging, model);
  };
  await story.tell(async () => {
    await story.wait(0.3);
    effects.play('eff_ui_choose_sj', pointEffectBegin, { seconds: 3 });
    await story.wait(1);
    await story.until(5, (closeCallback) => {
      Director.openPanel('PanelSaveTip', { saveCallback: keep, closeCallback }, (isOpen) => {
        if (!isOpen) closeCallback();
      });
    });
  });
  keep();
  // There is nothing to lose any more.
  screen.question?.close();

  const work = { ...screen.work, partId, bFinished: true };
  const goOn = () => screen.goBack(work);
  if (roleId !== mgrRole.getNatalRoleId()) {
    const style = db.get_make_clothes_style_db(styleId);
    const show = { roleId, partId, isOther: style && isOther(style, work), goOn };
    return leaveFor(screen, () => PanelWarpWithAnim.warp('PanelDIYResultShow', show));
  }
  const callback = () => leaveFor(screen, goOn);
  const offer = () => {
    // The finished garment turns in front of it.
    stand.visible = false;
    const context = { partId, isOwn: true, callback, afterShow: goOn };
    Director.openPanel('PanelMakeClothEnd', context, (isOpen) => isOpen || callback());
  };
  offerRecording(screen, () => mgrTip.waitGotItemClear(screen, offer), COVER);
}
