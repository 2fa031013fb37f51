import type { Needs } from '../../core/Needs.ts';

export const needs: Needs = {
  rows: {
    douyin_follow_config: '1',
  },
};
