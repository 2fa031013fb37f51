import { cop_db } from '../../core/cop_db.ts';
import { enter } from '../../ui/curtain/enter.ts';
import { feature } from '../../ui/feature.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { mgrMainDec } from '../../people/place/mgrMainDec.ts';

/** The terrace where the heroine lives, with the doors of all other features. */
export default feature({
  managers: [mgrMainDec],
  doors: {
    buttonActivity: {
      opens: 'PanelAcitvityListDialog',
      go: () => enter.open('PanelAcitvityListDialog'),
      isShown: () => cop_db.activity_list_version2.length > 0,
    },
    buttonSetting: { opens: 'PanelSetting', go: () => enter.open('PanelSetting') },
  },
  ways: { 7: () => mgrTip.showMsgTip('点一点她，看看她会做什么？') },
});
