#pragma once
#include "kernel/wire/Message.h"
#include "protocol/items.h"

// The profile of the player's own guild.
struct PbAllianceHomeData : Message {
  RECORD(PbAllianceHomeData);
  FIELD(1, uint64_t, alliance_dbid);
  FIELD(2, Bytes, alliance_name);
  FIELD(3, Bytes, alliance_notice);
  FIELD(4, Bytes, alliance_leader_name);
  FIELD(5, uint32_t, alliance_fight_force);
  FIELD(6, uint32_t, alliance_hegemony_level);
  FIELD(7, uint32_t, alliance_prosperity);
  FIELD(8, uint32_t, alliance_level);
};

// One guild member.
struct PbAllianceMemberData : Message {
  RECORD(PbAllianceMemberData);
  FIELD(1, uint32_t, member_online);
  FIELD(2, uint32_t, member_post);
  FIELD(3, uint32_t, member_contribution);
  FIELD(4, uint32_t, member_level);
  FIELD(5, uint32_t, member_offline);
  FIELD(6, Bytes, member_name);
  FIELD(7, uint32_t, member_fight_force);
  FIELD(8, uint64_t, member_dbid);
  FIELD(9, uint32_t, member_vip);
  FIELD(10, uint32_t, member_vocation);
};

// One page of the member list of the player's own guild.
struct PbAllianceMembers : Message {
  RECORD(PbAllianceMembers);
  FIELD(1, std::vector<Ref<PbAllianceMemberData>>, members);
  FIELD(2, uint32_t, page_index);
};

// One guild in a guild list.
struct PbAllianceRankData : Message {
  RECORD(PbAllianceRankData);
  FIELD(1, Bytes, alliance_name);
  FIELD(2, Bytes, leader_name);
  FIELD(3, uint32_t, alliance_level);
  FIELD(4, uint32_t, alliance_member_count);
  FIELD(5, uint64_t, alliance_dbid);
  FIELD(6, uint32_t, applied_alliance);
  FIELD(7, uint32_t, fight_force);
  FIELD(8, uint32_t, member_rank);
  FIELD(9, uint32_t, member_max_count);
};

// One page of a list of guilds.
struct PbAllianceRankList : Message {
  RECORD(PbAllianceRankList);
  FIELD(1, std::vector<Ref<PbAllianceRankData>>, alliances);
  FIELD(2, uint32_t, page_index);
};

// The result of a join application.
struct PbAllianceApplyState : Message {
  RECORD(PbAllianceApplyState);
  FIELD(1, uint64_t, alliance_dbid);
};

// One applicant.
struct PbAllianceApplyer : Message {
  RECORD(PbAllianceApplyer);
  FIELD(1, Bytes, member_name);
  FIELD(2, uint32_t, member_level);
  FIELD(3, uint32_t, member_vip);
  FIELD(4, uint32_t, member_head);
  FIELD(5, uint64_t, member_dbid);
  FIELD(6, uint64_t, member_fight);
  FIELD(7, uint32_t, frame_dress_id);
};

// The pending join applications to the player's guild.
struct PbAllianceApplyerList : Message {
  RECORD(PbAllianceApplyerList);
  FIELD(1, std::vector<Ref<PbAllianceApplyer>>, applyers);
};

// The guild's automatic approval setting.
struct PbAllianceSetting : Message {
  RECORD(PbAllianceSetting);
  FIELD(1, uint32_t, is_auto_open);
  FIELD(2, uint32_t, lowest_force);
  FIELD(3, uint32_t, lowest_level);
};

// The contents of the guild depot.
struct PbAlliancePkg : Message {
  RECORD(PbAlliancePkg);
  FIELD(1, std::vector<Ref<PbCellItem>>, items);
};

// One depot record.
struct PbAllianceRecord : Message {
  RECORD(PbAllianceRecord);
  FIELD(1, Bytes, option_name);
  FIELD(2, uint32_t, option_time);
  FIELD(3, uint32_t, option_type);
  FIELD(4, Ref<PbItem>, option_item);
};

// The history of the guild depot.
struct PbAlliancePkgRecords : Message {
  RECORD(PbAlliancePkgRecords);
  FIELD(1, std::vector<Ref<PbAllianceRecord>>, records);
};

// The guild skills learned.
struct PbAllianceSpells : Message {
  RECORD(PbAllianceSpells);
  FIELD(1, std::vector<uint32_t>, learn_spells);
};

// The state of the guild boss.
struct PbAllianceBoss : Message {
  RECORD(PbAllianceBoss);
  FIELD(1, uint32_t, entered_times);
  FIELD(2, uint32_t, summon_stones);
  FIELD(3, uint32_t, enter_state);
  FIELD(4, uint64_t, open_dbid);
};

// The state of the guild defence fight.
struct PbAllianceDefendFight : Message {
  RECORD(PbAllianceDefendFight);
  FIELD(1, uint32_t, enter_state);
  FIELD(2, uint64_t, open_dbid);
};

// The leader of the hegemony holder.
struct PbAllianceLeader : Message {
  RECORD(PbAllianceLeader);
  FIELD(1, uint32_t, leader_vocation);
  FIELD(2, uint32_t, cloth_dress_id);
  FIELD(3, uint32_t, wing_dress_id);
  FIELD(4, uint32_t, magic_weapon_dress_id);
  FIELD(5, uint32_t, great_weapon_dress_id);
  FIELD(6, uint32_t, weapon_dress_id);
  FIELD(7, uint32_t, soulcalibur_dress_id);
  FIELD(8, Bytes, leader_name);
  FIELD(9, uint64_t, leader_dbid);
};

// One distributable reward good.
struct PbDefendedItem : Message {
  RECORD(PbDefendedItem);
  FIELD(1, Ref<PbItem>, item_data);
  FIELD(2, uint32_t, disstate);
};

// The guild hegemony.
struct PbAllianceHegemony : Message {
  RECORD(PbAllianceHegemony);
  FIELD(1, uint32_t, winning_streak);
  FIELD(2, uint64_t, winer_alliance_dbid);
  FIELD(3, Bytes, winer_alliance_name);
  FIELD(4, uint32_t, hegemony_state);
  FIELD(5, Ref<PbAllianceLeader>, winner_leader_data);
  FIELD(6, std::vector<Ref<PbDefendedItem>>, distribute_items);
  FIELD(7, uint32_t, world_level);
};

// The distributable goods after a distribution.
struct PbDistributeItems : Message {
  RECORD(PbDistributeItems);
  FIELD(1, std::vector<Ref<PbDefendedItem>>, distribute_items);
};

// The guild's difficulty level.
struct PbAllianceDifficult : Message {
  RECORD(PbAllianceDifficult);
  FIELD(1, uint32_t, difficult_level);
};

// One held guild territory.
struct PbAllianceTerritory : Message {
  RECORD(PbAllianceTerritory);
  FIELD(1, uint32_t, territory_id);
  FIELD(2, uint64_t, alliance_dbid);
};

// Which guild holds which guild territory, and the player's guild's place in the guild fight ranking.
struct PbTerritoryDatas : Message {
  RECORD(PbTerritoryDatas);
  FIELD(1, std::vector<Ref<PbAllianceTerritory>>, territories);
  FIELD(2, uint32_t, alliance_rank);
  FIELD(3, uint32_t, fight_force);
};

// An invitation to join a guild.
struct PbInviteMessage : Message {
  RECORD(PbInviteMessage);
  FIELD(1, uint64_t, alliance_dbid);
  FIELD(2, Bytes, alliance_name);
  FIELD(3, uint32_t, inviter_post);
  FIELD(4, uint64_t, inviter_dbid);
  FIELD(5, Bytes, inviter_name);
};

// A title that the guild's rank among the territories brings.
struct PbAllianceTitle : Message {
  RECORD(PbAllianceTitle);
  FIELD(1, uint32_t, rank_id);
  FIELD(2, uint32_t, title_id);
  FIELD(3, Bytes, alliance_name);
  FIELD(4, uint32_t, territory_id);
  FIELD(5, uint32_t, notice_type);
};
