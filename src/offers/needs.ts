import type { Needs } from '../core/Needs.ts';

export const needs: Needs = {
  otherNames: {
    PanelGotDialog: 'PanelPartGotDialog',
  },
};
