import { guard } from '../engine/guard.ts';
import { Global } from './Global.ts';
import { Manager } from './Manager.ts';
import { findClass } from './requireModule.ts';
import { service } from './Services.ts';

/**
 * The managers of the rooms that all features build upon, as they load. Some ask others while they load.
 * Those that are not in this build are left out.
 */
const ORDER = [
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
  'mgrAlertRouter',
  'mgrCourse',
  'mgrSchool',
  'mgrSuit',
  'mgrName',
  'mgrPart',
  'mgrGuide',
  'mgrReview',
  'mgrDIY',
];

/** Brings up the bag with all that counts in it, and then the managers of the features. */
export class ManagerLoader {
  /** 0 until they are asked to load, 1 while they do, 2 from then on. */
  static state = 0;
  /** Those of the features, which follow. */
  private static readonly others: (typeof Manager)[] = [];

  static get isLoading() {
    return this.state === 1;
  }

  static get isComplete() {
    return this.state === 2;
  }

  /** Everybody by name, in the order in which they load. */
  static get order() {
    return [...ORDER, ...this.others.map(({ name }) => name)];
  }

  static add(managers: (typeof Manager)[] = []) {
    this.others.push(...managers);
  }

  static onLoad(complete: (isSuccess: boolean) => void) {
    if (this.isComplete) complete(true);
    if (this.state) return;
    this.state = 1;
    this.loadAllMgr(complete);
  }

  static loadAllMgr(complete: (isSuccess: boolean) => void) {
    guard(() => service('BaseFacade')?.loadAllMgr());
    for (const name of this.order)
      guard(() => (findClass(name) as typeof Manager | undefined)?.__init());
    void Manager.loadAllManagers(() => {
      this.state = 2;
      Global.sendMsg('BASE_MGR_LOADED');
      complete(true);
    });
  }
}
