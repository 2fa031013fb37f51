import { enter } from '../../ui/curtain/enter.ts';
import { feature } from '../../ui/feature.ts';
import { mgrStage } from '../../people/story/mgrStage.ts';

/** The heroine delivers letters, dressed as their readers like it. */
export default feature({
  managers: [mgrStage],
  doors: { buttonStage: { opens: 'PanelStageScene', says: 'PanelMain.clickButtonStage' } },
  ways: { 5: () => enter.warp('PanelStageScene') },
});
