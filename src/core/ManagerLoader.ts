import { guard } from '../engine/guard.ts';
import { Global } from './Global.ts';
import { Manager } from './Manager.ts';
import { findService } from './requireModule.ts';

/**
 * Who loads after whom. Some ask others while they load: the rankings ask for names, roles and fairies,
 * the check games for the pupils. Whoever is not in this build is left out.
 */
export const ORDER = [
  'mgrGameResVersion',
  'mgrGameContentControl',
  'mgrDynamicBone',
  'mgrDebug',
  'mgrTip',
  'mgrSound',
  'mgrMaterial',
  'mgrChannel',
  'mgrRole',
  'mgrFairy',
  'mgrColoring',
  'mgrInteraction',
  'mgrSign',
  'mgrOfflineReward',
  'mgrAlertRouter',
  'mgrPlant',
  'mgrStage',
  'mgrCourse',
  'mgrSchool',
  'mgrGoldRain',
  'mgrSuit',
  'mgrName',
  'mgrSpriteRank',
  'mgrLikeRank',
  'mgrCollectRank',
  'mgrOnlineReward',
  'mgrPart',
  'mgrTermBeginCheck',
  'mgrGuessPart',
  'mgrFlowerCelebration',
  'mgrMainDec',
  'mgrTravelCheck',
  'mgrGuide',
  'mgrReview',
  'mgrCheckMain',
  'mgrMakeClothMain',
  'mgrDIY',
  'mgrWonderland',
];

/** Brings up the bag with all that counts in it, and then the managers of the features. */
export class ManagerLoader {
  static isLoading = false;
  static isComplete = false;

  static onLoad(complete: (isSuccess: boolean) => void) {
    if (this.isComplete) complete(true);
    if (this.isLoading || this.isComplete) return;
    this.isLoading = true;
    guard(() => findService<{ loadAllMgr(): void }>('BaseFacade')?.loadAllMgr());
    for (const name of ORDER) guard(() => findService<typeof Manager>(name)?.__init());
    void Manager.loadAllManagers(() => {
      this.isLoading = false;
      this.isComplete = true;
      Global.sendMsg('BASE_MGR_LOADED');
      complete(true);
    });
  }
}
