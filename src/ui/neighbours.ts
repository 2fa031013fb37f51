import type { Id } from '../core/BASE_MSG.ts';
import { findService } from '../core/requireModule.ts';
import type { SignState } from '../core/SignState.ts';

/**
 * What the features tell those who announce them. They build upon these screens and so cannot be
 * imported here; whoever is not in this build has nothing new.
 */
interface Neighbours {
  /** Ids of what came last; 0 if there is nothing. */
  mgrRole: { getCurSeniorRoleId(): number };
  mgrFairy: { getCurSeniorFairyId(): number };
  mgrGuessPart: { getCurGameResGuessId(): number };
  mgrFlowerCelebration: { getCurGameResFlowerCelebrationId(): number };
  mgrMakeClothMain: { getCurGameResMakeClothId(): number };
  /** This one counts from 0. */
  mgrSchool: { init(): void; getCurSeniorClassId(): number };

  /** The ways to all features, by the numbers that tables use. */
  PanelMain: { router2Fun: Record<number, ((param?: string) => void) | undefined> };
  mgrPart: { getRecommendTagsByPartId(partId: Id): { id: number }[] };
  mgrGuide: { isGuiding(): boolean; isAllGuideFinished(): boolean };
  mgrSuit: { getCouldGetLottoId(): number };
  mgrSign: { getSignDay(): number; getState(day: number): SignState };
  mgrCheckMain: { randomStudent(): void; getSeatStudentById(seat: number): number };
}

export const neighbour = <Name extends keyof Neighbours>(name: Name) =>
  findService<Neighbours[Name]>(name);
