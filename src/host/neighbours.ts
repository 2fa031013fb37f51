import { findService } from '../core/requireModule.ts';
import type { Director } from '../ui/Director.ts';

/**
 * What the channel asks of others. It wakes long before them, so it looks for them when it needs them;
 * whoever is not in this build is not asked.
 */
interface Neighbours {
  Director: Pick<typeof Director, 'openPanel' | 'openPanelWithSingleton' | 'getLayer'>;
  mgrGuide: {
    isGuiding(): boolean;
    _debugCancelDebug(): void;
  };
  mgrName: { setUid(uid: string): void };
  mgrSound: {
    musicEnabled: boolean;
    pauseSound(): void;
    resumeSound(): void;
  };
  mgrTip: {
    alertPrompt(context: {
      desc: string;
      title: string;
      confirmText: string;
      cancelText: string;
      confirm?(): void;
      cancel?(): void;
    }): void;
    addGotItemTip(itemId: number | string, amount: number): void;
    addGotItemTipGroup(items: { itemId: number; amount: number }[]): void;
  };
}

export const neighbour = <Name extends keyof Neighbours>(name: Name) =>
  findService<Neighbours[Name]>(name);

export const isGuiding = () => neighbour('mgrGuide')?.isGuiding() ?? false;
