import { findService } from '../core/requireModule.ts';
import type { UiNode } from '../uikit/UiNode.ts';

/** What screens tell the tutorial. */
interface Tutorial {
  startGuide(guideId: number): void;
  registerGuideNode(key: string, node: UiNode): void;
  sendGuideMsg(key: string): void;
  isGuiding(): boolean;
}

/** Nothing in a build without one. */
export const tutorial = () => findService<Tutorial>('mgrGuide');
