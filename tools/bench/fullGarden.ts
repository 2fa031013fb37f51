import { db } from '../../src/core/db.ts';
import { mgrFairy } from '../../src/people/fairy/mgrFairy.ts';
import { mgrPlant } from '../../src/features/garden/mgrPlant.ts';
import type { PanelGarden } from '../../src/features/garden/PanelGarden.ts';
import { Director } from '../../src/ui/Director.ts';
import { settle } from './remains.ts';

/** Goes to a garden where a flower blooms on every plot, in the company of a fairy. */
export async function enterFullGarden() {
  mgrFairy.unlockFairyById(1);
  mgrFairy.setNatalFairy(1);
  const seeds = Object.values(db.get_seed_db_map());
  Object.keys(db.get_soil_block_db_map()).forEach((soilId, i) => {
    mgrPlant.unlockSoil(soilId, undefined, true);
    mgrPlant.sow(seeds[i].id, soilId);
    mgrPlant.oneKeyHarvest(soilId);
  });
  const garden = Director.openPanelWithClearLayer('PanelGarden', {}) as PanelGarden;
  while (!garden.isLoaded || garden.entrance) await settle(0.1);
  while (!garden.allSoils.every((soil) => soil['plant']?.isLoaded)) await settle(0.1);
}
