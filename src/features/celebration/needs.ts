/*
 * Tells, kind by kind, which models, clips, sounds, pictures and table rows the celebration draws
 * on.
 */
import type { Needs } from '../../core/Needs.ts';

/**
 * Entries with a dot, such as `role_db.flowerCelebrationStartSound`, name a table and a column in
 * it, while the others name an asset directly. Row 1 of the config table is the one that
 * `fetchPrizes` and `drawPrize` read.
 */
export const needs: Needs = {
  models: `
    flower_celebration_option_db.modelId, e_grow_star, eff_ui_fw_paishou_glow,
    eff_ui_fw_caidai_glow, eff_ui_fw_aixing_glow`,
  clips: `
    flower_celebration_action_db.roleAnims, flower_celebration_action_db.fairyAnims,
    flower_celebration_action_db.npc1Anims, dance_idle_idle, sp_dance_idle_idle,
    fly_shifa_shifa02, spirit_hello_spirit_hello, spirit_idle_idle03, npc_db.celebrationInAnim,
    npc_db.celebrationBeRefusedAnim`,
  sounds: `
    role_db.flowerCelebrationStartSound,
    flower_celebration_action_db.soundId, npc_db.celebrationInSoundId,
    npc_db.celebrationBeRefusedSoundId`,
  pictures: `
    flower_celebration_option_db.icon, flower_celebration_action_db.icon,
    flower_celebration_config_db.previewPic, role_db.flowerCelebrationHeadIcon,
    ui:flowerCelebration`,
  rows: {
    flower_celebration_config_db: '1',
    flower_celebration_action_db: '1',
  },
};
