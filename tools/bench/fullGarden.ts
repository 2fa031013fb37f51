import { db } from '../../src/core/db.ts';
import { mgrFairy } from '../../src/people/mgrFairy.ts';
import { mgrPlant } from '../../src/features/garden/mgrPlant.ts';
import { PanelWarpWithAnim } from '../../src/ui/PanelWarpWithAnim.ts';

/** Goes to a garden where a flower blooms on every plot, in the company of a fairy. */
export function enterFullGarden() {
  mgrFairy.unlockFairyById(1);
  mgrFairy.setNatalFairy(1);
  const seeds = Object.values(db.get_seed_db_map());
  Object.keys(db.get_soil_block_db_map()).forEach((soilId, i) => {
    mgrPlant.unlockSoil(soilId, undefined, true);
    mgrPlant.sow(seeds[i].id, soilId);
    mgrPlant.oneKeyHarvest(soilId);
  });
  PanelWarpWithAnim.warp('PanelGarden');
}
