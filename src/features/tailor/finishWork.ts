import { db } from '../../core/db.ts';
import { offerRecording } from '../../offers/offerRecording.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import { mgrDIY } from '../../render/paint/mgrDIY.ts';
import { leaveFor } from '../../ui/curtain/leaveFor.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { Director } from '../../ui/Director.ts';
import { effects } from '../../ui/scene/effects.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { hangInWardrobe } from './hangInWardrobe.ts';
import { mgrMakeClothMain } from './mgrMakeClothMain.ts';
import type { PanelDIYOperationMain } from './PanelDIYOperationMain.ts';
import { replaceOldOne } from './replaceOldOne.ts';
import { isOther, payFor, type Work } from './Work.ts';

const COVER = 'res/record/diy.jpg';

/** The last stitch: what the player has made is kept, and has found its place before anything celebrates it. */
export async function finishWork(screen: PanelDIYOperationMain) {
  const { context, stand, shelves, pointEffectBegin, paint, ending: story } = screen;
  const { hanging, model = 1 } = shelves.chosen;
  const partId = db.get_make_clothes_model_db(model)?.partId ?? 0;
  const isOwn = context.roleId === mgrRole.getNatalRoleId();
  mgrSound.play('putOn');
  mgrSound.play('applause');
  stand.move({ turn: 0 });
  let isKept = false;
  let isHung = false;
  const keep = () => {
    if (isKept) return;
    isKept = true;
    mgrDIY.cacheDiy(partId, paint.colors, paint.prints, hanging, model);
    if (!isOwn) return;
    if (mgrDIY.isDiy(partId)) mgrDIY.setAside(partId);
    else isHung = hangInWardrobe(partId);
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
  screen.isFinished = true;
  screen.question?.close();

  const work: Work = { ...screen.work, partId, bFinished: true };
  if (!isOwn) return sell(screen, partId, work);
  const goOn = () => screen.goBack(work);
  isHung ||= mgrDIY.isDiy(partId) && (await replaceOldOne(screen, partId));
  const callback = () => leaveFor(screen, goOn);
  const offerToWear = () => {
    if (!isHung) return callback();
    // The finished garment turns in front of it.
    stand.visible = false;
    const end = { partId, isOwn: true, callback, afterShow: goOn };
    Director.openPanel('PanelMakeClothEnd', end, (isOpen) => isOpen || callback());
  };
  offerRecording(screen, () => mgrTip.waitGotItemClear(screen, offerToWear), COVER);
}

/** The customer pays, and then shows what she has got. */
function sell(screen: PanelDIYOperationMain, partId: number, work: Work) {
  const { roleId, styleId, userData } = screen.context;
  if (userData) {
    work.pay = payFor(userData, work);
    mgrMakeClothMain.takePay(work.pay);
  }
  const style = db.get_make_clothes_style_db(styleId);
  const goOn = () => screen.goBack(work);
  const show = { roleId, partId, isOther: style && isOther(style, work), goOn };
  leaveFor(screen, () => PanelWarpWithAnim.warp('PanelDIYResultShow', show));
}
