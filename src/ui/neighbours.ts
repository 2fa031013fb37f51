import type { Id } from '../core/BASE_MSG.ts';
import { findService } from '../core/requireModule.ts';

/** What screens ask of those who build upon them, and so cannot be imported. */
interface Neighbours {
  mgrPart: { getRecommendTagsByPartId(partId: Id): { id: number }[] };
  mgrGuide: { isGuiding(): boolean; isAllGuideFinished(): boolean };
}

export const neighbour = <Name extends keyof Neighbours>(name: Name) =>
  findService<Neighbours[Name]>(name);
