import { Manager } from '../core/Manager.ts';

declare module '../core/Services.ts' {
  interface Services {
    mgrGameContentControl: typeof mgrGameContentControl;
  }
}

/** Things that players do not have yet. Developers switch them on to try them, until the game closes. */
export class mgrGameContentControl extends Manager {
  static bCelebrationUseLimitedRole = false;
  static bCelebrationUseLimitedFairy = false;
  static bCelebrationUseLimitedNpc = false;
  static bCelebrationUseLimitedSpeed = false;
  static bCelebrationUseLimitedDanceId = false;
  static bPurifyUseSmallBrush = false;

  /** The switches, as developers read them. */
  static getAllControls() {
    return [
      { name: '庆典受限角色', proName: 'bCelebrationUseLimitedRole' },
      { name: '庆典受限精灵', proName: 'bCelebrationUseLimitedFairy' },
      { name: '庆典受限NPC', proName: 'bCelebrationUseLimitedNpc' },
      { name: '庆典受限速度', proName: 'bCelebrationUseLimitedSpeed' },
      { name: '庆典受限舞蹈', proName: 'bCelebrationUseLimitedDanceId' },
      { name: '净化小笔触', proName: 'bPurifyUseSmallBrush' },
    ] as const;
  }
}
