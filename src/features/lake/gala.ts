import { PartType } from '../../people/heroine/PartType.ts';

/** The types of clothes that a portrait shows. The first page fetches these of a suit, and no others. */
export const GALA = [PartType.dress, PartType.headDec, PartType.backDec];
