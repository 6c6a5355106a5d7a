#pragma once
#include "kernel/Enum.h"

// Ids of combat attributes, shared with the server and the attribute tables.
CONSTANTS(fight_attri_config, attack = 1, penetration = 2, anti_dodge = 3, crit = 4, health = 5, defense = 6, dodge = 7,
          anti_crit = 8, atk_add_rate = 21, pen_add_rate = 22, anti_dodge_add_rate = 23, crit_add_rate = 24,
          hp_add_rate = 25, def_add_rate = 26, dodge_add_rate = 27, anti_crit_add_rate = 28, atk_total = 51,
          pen_total = 52, anti_dodge_total = 53, crit_total = 54, hp_total = 55, def_total = 56, dodge_total = 57,
          anti_crit_total = 58, atk_dmg_cal = 341, pen_dmg_cal = 342, anti_dodge_dmg_cal = 343, crit_dmg_cal = 344,
          hp_dmg_cal = 345, def_dmg_cal = 346, dodge_dmg_cal = 347, anti_crit_dmg_cal = 348, smash_dmg_cal = 349,
          anti_smash_dmg_cal = 350, damage_add_dmg_cal = 351, damage_reduce_dmg_cal = 352, smash_rate = 71,
          anti_smash_rate = 81, damage_add_rate = 101, damage_reduce_rate = 111, hp_recover_rate = 122, ep_limit = 131,
          ep_recover_rate = 132, speed = 141, speed_add_rate = 142, speed_total = 143, shield = 151,
          kill_exp_add_rate = 152, title_id = 11031, harm_score_id = 10001, survival_score_id = 10002,
          friend_charm = 11001, fere_dbid = 11041, show_fere_name = 11043, attrs_effect_recalc_locked = 10101,
          cross_server_ready = 10103);
