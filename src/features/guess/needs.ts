import type { Needs } from '../../core/Needs.ts';

export const needs: Needs = {
  models: `
    eff_ui_cfz_star, eff_ui_ccl_dui, eff_ui_ccl_cuo, eff_ui_qsh_trail_2..4, eff_ui_qsh_boom_2..4`,
  sounds: 'guess_guess_happy_db.entrySoundId',
  pictures: `
    part_2d_db.resources, part_2d_db.icon, res/record/guess.jpg, guess_guess_happy_db.titleIcon,
    guess_guess_happy_db.entryIcon, guess_guess_happy_db.previewPic, ui:guesspart`,
  rows: {
    guess_guess_happy_db: '1 2',
    part_2d_db: '18060 18061',
  },
};
