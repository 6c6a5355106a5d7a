/*
 * Declares the messages for cross-server PvP, ranked-play statistics, season changes and free
 * heroes; they hold data and no logic. Small record messages describe one entry, and a larger
 * message carries them as a list of Refs, often beside summary values. The Camp, Chaos, Survive
 * and War summaries agree on fields 1 to 3 and then part ways, so code for one cannot be reused
 * for another by number.
 */
#pragma once
#include "kernel/wire/Message.h"

/* A pair of counts, used by PbCrossPvPInfoResp for segment_reward. */
struct PbTwoNum : Message {
  RECORD(PbTwoNum);
  FIELD(1, uint32_t, leave_num);
  FIELD(2, uint32_t, total_num);
};

struct PbCrossPvPInfoResp : Message {
  RECORD(PbCrossPvPInfoResp);
  FIELD(1, uint32_t, score);
  FIELD(2, uint32_t, enter_times);
  FIELD(3, uint32_t, win_times);
  FIELD(4, uint32_t, today_times);
  /* A list, unlike the single counters around it; its entries carry no id of their own. */
  FIELD(5, std::vector<uint32_t>, today_reward_times);
  FIELD(6, uint64_t, get_exp);
  FIELD(7, uint32_t, buy_times);
  FIELD(8, Ref<PbTwoNum>, segment_reward);
};

struct PbPvPRankInfo : Message {
  RECORD(PbPvPRankInfo);
  FIELD(1, uint32_t, ranking);
  FIELD(2, uint32_t, realm);
  FIELD(3, Bytes, killer_name);
  FIELD(4, uint32_t, server_id);
  /* 64 bits wide, while score in PbCrossPvPInfoResp has 32. Copying this value there would drop
     the high half: 4294967296 would become 0. */
  FIELD(5, uint64_t, score);
  FIELD(6, uint64_t, fight_force);
  FIELD(7, uint32_t, vip_level);
};

struct PbCrossPvPRankResp : Message {
  RECORD(PbCrossPvPRankResp);
  FIELD(1, std::vector<Ref<PbPvPRankInfo>>, rank_info);
  /* A single rank beside the list, spelled differently from ranking in PbPvPRankInfo. */
  FIELD(2, uint32_t, rangking);
};

struct PbPvPOneNum : Message {
  RECORD(PbPvPOneNum);
  FIELD(1, uint32_t, num);
};

struct PbCupInfo : Message {
  RECORD(PbCupInfo);
  FIELD(1, uint32_t, msg_type);
  FIELD(2, std::vector<uint32_t>, cup_ids);
};

struct PbRankPlayerSampleInfo : Message {
  RECORD(PbRankPlayerSampleInfo);
  FIELD(1, uint64_t, dbid);
  FIELD(2, uint32_t, is_online);
  FIELD(3, uint32_t, grade_point);
};

/* Holds two scopes side by side: rank and point, then camp_rank and camp_point. */
struct PbRankCampRecord : Message {
  RECORD(PbRankCampRecord);
  FIELD(1, uint32_t, play_time);
  FIELD(2, uint32_t, hero_id);
  FIELD(3, uint32_t, rank);
  FIELD(4, uint32_t, camp_rank);
  FIELD(5, uint32_t, kills);
  FIELD(6, uint32_t, deaths);
  FIELD(7, uint32_t, assists);
  FIELD(8, uint32_t, point);
  FIELD(9, uint32_t, camp_point);
  FIELD(10, uint32_t, op_mode);
};

struct PbRankCampInfo : Message {
  RECORD(PbRankCampInfo);
  FIELD(1, uint64_t, dbid);
  FIELD(2, uint32_t, play_count);
  FIELD(3, uint32_t, common_hero);
  FIELD(4, uint32_t, common_op_mode);
  /* The records carry kills but no streak, so this value cannot be recomputed from them. */
  FIELD(5, uint32_t, top_continuum_kills);
  FIELD(6, uint32_t, top_point);
  FIELD(7, std::vector<Ref<PbRankCampRecord>>, records);
};

/* Lacks the camp values and assists of PbRankCampRecord, which shifts the later numbers: point is
   6 here and 8 there. */
struct PbRankChaosRecord : Message {
  RECORD(PbRankChaosRecord);
  FIELD(1, uint32_t, play_time);
  FIELD(2, uint32_t, hero_id);
  FIELD(3, uint32_t, rank);
  FIELD(4, uint32_t, kills);
  FIELD(5, uint32_t, deaths);
  FIELD(6, uint32_t, point);
  FIELD(7, uint32_t, op_mode);
};

struct PbRankChaosInfo : Message {
  RECORD(PbRankChaosInfo);
  FIELD(1, uint64_t, dbid);
  FIELD(2, uint32_t, play_count);
  FIELD(3, uint32_t, common_hero);
  FIELD(4, uint32_t, common_op_mode);
  FIELD(5, uint32_t, top_continuum_kills);
  FIELD(6, uint32_t, top_point);
  FIELD(7, uint32_t, cur_rank_count);
  FIELD(8, uint32_t, cur_play_count);
  /* Number 9, not 7 as in PbRankCampInfo, because two cur_ counts come first. */
  FIELD(9, std::vector<Ref<PbRankChaosRecord>>, records);
};

struct PbRankHeroRecord : Message {
  RECORD(PbRankHeroRecord);
  FIELD(1, uint32_t, hero_id);
  FIELD(2, uint32_t, use_count);
};

/* Unlike the other ranked summaries, this one has no totals, just the list per hero. */
struct PbRankHeroInfo : Message {
  RECORD(PbRankHeroInfo);
  FIELD(1, uint64_t, dbid);
  FIELD(2, std::vector<Ref<PbRankHeroRecord>>, records);
};

struct PbRankSurviveRecord : Message {
  RECORD(PbRankSurviveRecord);
  FIELD(1, uint32_t, play_time);
  FIELD(2, uint32_t, hero_id);
  FIELD(3, uint32_t, rank);
  FIELD(4, uint32_t, kills);
};

struct PbRankSurviveInfo : Message {
  RECORD(PbRankSurviveInfo);
  FIELD(1, uint64_t, dbid);
  FIELD(2, uint32_t, play_count);
  FIELD(3, uint32_t, common_hero);
  /* Number 4 here, but 7 in the Chaos and War summaries. */
  FIELD(4, uint32_t, cur_rank_count);
  FIELD(5, uint32_t, cur_play_count);
  FIELD(6, uint32_t, win_count);
  FIELD(7, std::vector<Ref<PbRankSurviveRecord>>, records);
};

struct PbRankWarRecord : Message {
  RECORD(PbRankWarRecord);
  FIELD(1, uint32_t, play_time);
  FIELD(2, uint32_t, hero_id);
  /* A flag kept as a uint32_t; this record has is_win where the Camp, Chaos and Survive records
     have rank. */
  FIELD(3, uint32_t, is_win);
  FIELD(4, uint32_t, kills);
  FIELD(5, uint32_t, deaths);
  FIELD(6, uint32_t, assists);
  FIELD(7, uint32_t, op_mode);
  FIELD(8, uint32_t, is_mvp);
};

struct PbRankWarInfo : Message {
  RECORD(PbRankWarInfo);
  FIELD(1, uint64_t, dbid);
  FIELD(2, uint32_t, play_count);
  FIELD(3, uint32_t, common_hero);
  FIELD(4, uint32_t, common_op_mode);
  FIELD(5, uint32_t, top_continuum_kills);
  FIELD(6, uint32_t, win_count);
  FIELD(7, uint32_t, cur_rank_count);
  FIELD(8, uint32_t, cur_play_count);
  FIELD(9, std::vector<Ref<PbRankWarRecord>>, records);
};

struct PbGradeSeasonReward : Message {
  RECORD(PbGradeSeasonReward);
  FIELD(1, uint32_t, item_id);
  /* Signed, unlike item_id. Mixed with a uint32_t in a comparison, -1 turns into 4294967295. */
  FIELD(2, int32_t, item_num);
};

struct PbGradeSeasonChange : Message {
  RECORD(PbGradeSeasonChange);
  FIELD(1, uint32_t, type);
  FIELD(2, uint32_t, grade_point);
  FIELD(3, std::vector<Ref<PbGradeSeasonReward>>, rewards);
};

/* One start and end time covers the whole hero list; heroes with other times need another entry in
   PbWeekFreeHeros. */
struct PbFreeHeroInfo : Message {
  RECORD(PbFreeHeroInfo);
  FIELD(1, uint32_t, start_time);
  FIELD(2, uint32_t, end_time);
  FIELD(3, std::vector<uint32_t>, hero_ids);
};

struct PbWeekFreeHeros : Message {
  RECORD(PbWeekFreeHeros);
  FIELD(1, std::vector<Ref<PbFreeHeroInfo>>, cfg);
};
