import type { Needs } from '../../core/Needs.ts';

export const needs: Needs = {
  models: 'eff_ui_ccl_dui, eff_ui_ccl_cuo, eff_ui_qsh_trail_1..5, eff_ui_qsh_boom_1..5',
  sounds: 'guess_guess_happy_db.entrySoundId',
  pictures: `
    part_2d_db.resources, part_2d_db.icon, res/record/guess.jpg, guess_guess_happy_db.titleIcon,
    guess_guess_happy_db.entryIcon, guess_guess_happy_db.previewPic, ui:guesspart`,
  rows: {
    guess_guess_happy_db: '1 2',
    part_2d_db: '18060 18061',
  },
};
