import { findService } from '../../core/requireModule.ts';

/** Screens that not every build has, by the buttons of home that lead there. */
const SCREENS = {
  buttonInteractionPurify: 'PanelInteractionPurify',
  buttonInteractionDate: 'PanelInteractionDateMain',
  buttonInteractionFlower: 'PanelInteractionBall',
  buttonMakeCloth: 'PanelMakeClothMain',
  buttonCourse: 'PanelSchool',
  buttonCheckModel: 'PanelCheckMain',
  buttonShare: 'PanelShareDialog',
  buttonRewardMoreGame: 'PanelTryGame',
} as const;

export type NewDoor = keyof typeof SCREENS;
export const NEW_DOORS = Object.keys(SCREENS) as NewDoor[];

/** Nobody has built yet what lies behind it. */
export const isClosed = (door: NewDoor) => findService(SCREENS[door]) === undefined;
