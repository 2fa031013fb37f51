import { PartType } from '../../people/heroine/PartType.ts';

/** What her portrait shows of a suit. The first page brings that along, and nothing else of it. */
export const GALA = [PartType.dress, PartType.headDec, PartType.backDec];
