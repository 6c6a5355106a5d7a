/*
 * Enters each row type of trialTables.h in the TABLES list, so a new struct there needs its name
 * here too.
 */
#include "tables/instance/trialTables.h"

namespace GameData {
TABLES(zhuxian_tower, qiling_tower, qiling_tower_ranking_reward, fengling_tower, hang_up_reward_limit,
       mission_times_reward_limit, wild_income_limit, challenge_field, artisan_trial, artisan_trial_floor,
       extraordinary_training, treasure_training)
}  // namespace GameData
