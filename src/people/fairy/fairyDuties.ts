import { FairyActionBase } from './FairyActionBase.ts';

// Duties for which the fairy has no motions yet. If one calls, she waits until a screen tells her what to do.

export class FairyActionGardenOperation extends FairyActionBase {}
export class FairyActionGardenMature extends FairyActionBase {}
export class FairyActionGardenHarvest extends FairyActionGardenMature {}
export class FairyActionMagicPractice extends FairyActionBase {}
export class FairyActionContaminate extends FairyActionBase {}
export class FairyActionArrange extends FairyActionBase {}
export class FairyActionInvitation extends FairyActionBase {}
