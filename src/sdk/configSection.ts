import type { CheckerItem } from './CheckerItem.ts';

export const configSection = (): CheckerItem[] => [];
