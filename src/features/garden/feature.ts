import { enter } from '../../ui/curtain/enter.ts';
import { feature } from '../../ui/feature.ts';
import { mgrPlant } from './mgrPlant.ts';

/** Flowers, and the fairies who are born from them. */
export default feature({
  managers: [mgrPlant],
  doors: { buttonGarden: { opens: 'PanelGarden', says: 'PanelMain.clickButtonGarden' } },
  ways: { 11: () => enter.warp('PanelGarden') },
});
