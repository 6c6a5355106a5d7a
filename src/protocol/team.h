#pragma once
#include "kernel/wire/Message.h"
#include "protocol/avatars.h"

// A player as the team feature shows him: member, applicant, candidate or captain.
struct PbTeamMember : Message {
  RECORD(PbTeamMember);
  FIELD(1, uint64_t, dbid);
  FIELD(2, Text, name);
  FIELD(3, Bytes, name_bytes);
  FIELD(4, uint32_t, vocation);
  FIELD(5, uint32_t, level);
  FIELD(6, uint32_t, vip_level);
  FIELD(7, uint64_t, alliance_dbid);
  FIELD(8, uint32_t, frame_dress_id);
};

// A team with its members.
struct PbTeamInfo : Message {
  RECORD(PbTeamInfo);
  FIELD(1, uint32_t, team_id);
  FIELD(2, uint64_t, captain_dbid);
  FIELD(3, uint64_t, inviter_dbid);
  FIELD(4, uint32_t, goal_id);
  FIELD(5, uint32_t, goal_lv_min);
  FIELD(6, uint32_t, goal_lv_max);
  FIELD(7, std::vector<Ref<PbTeamMember>>, members);
};

// Where one member is, seen from the receiving player.
struct PbTeamMemberState : Message {
  RECORD(PbTeamMemberState);
  FIELD(1, uint64_t, dbid);
  FIELD(2, uint32_t, near_by);
};

struct PbTeamState : Message {
  RECORD(PbTeamState);
  FIELD(1, std::vector<Ref<PbTeamMemberState>>, members);
};

// The players that can be invited to the team, in one category.
struct PbCandidateList : Message {
  RECORD(PbCandidateList);
  FIELD(1, uint32_t, query_type);
  FIELD(2, std::vector<Ref<PbTeamMember>>, candidates);
};

// A team to apply to.
struct PbTeamApplyInfo : Message {
  RECORD(PbTeamApplyInfo);
  FIELD(1, uint32_t, team_count);
  FIELD(2, uint32_t, team_id);
  FIELD(3, uint32_t, is_applied);
  FIELD(4, Ref<PbTeamMember>, captain_info);
};

struct PbTeamApplyList : Message {
  RECORD(PbTeamApplyList);
  FIELD(1, std::vector<Ref<PbTeamApplyInfo>>, team_datas);
  FIELD(2, uint32_t, show_type);
};

// The players that a team can recruit.
struct PbTeamCruitCrewsList : Message {
  RECORD(PbTeamCruitCrewsList);
  FIELD(1, std::vector<Ref<PbAvatarData>>, crews_data);
};

struct PbTeamRecruitId : Message {
  RECORD(PbTeamRecruitId);
  FIELD(1, uint32_t, recruit_id);
  FIELD(2, uint32_t, mission_id);
  FIELD(3, uint32_t, need_count);
};

// The automatic-matching settings of a team.
struct PbTeamInfoAutoTeam : Message {
  RECORD(PbTeamInfoAutoTeam);
  FIELD(1, uint32_t, auto_team_game_id);
  FIELD(2, uint32_t, auto_team_min_level);
  FIELD(3, uint32_t, auto_team_max_level);
  FIELD(4, Bytes, auto_team_content_bytes);
  FIELD(5, uint32_t, auto_team_is_approve);
  FIELD(6, uint32_t, auto_team_is_start);
  FIELD(7, uint32_t, auto_team_time);
  FIELD(9, Text, auto_team_content);
};

// The members of a team with its automatic-matching settings.
struct PbTeamMemberList : Message {
  RECORD(PbTeamMemberList);
  FIELD(1, std::vector<Ref<PbTeamMember>>, teamMemberList);
  FIELD(2, uint32_t, auto_team_game_id);
  FIELD(3, uint32_t, auto_team_min_level);
  FIELD(4, uint32_t, auto_team_max_level);
  FIELD(5, Bytes, auto_team_content_bytes);
  FIELD(6, uint32_t, auto_team_is_approve);
  FIELD(7, uint32_t, auto_team_is_start);
  FIELD(8, uint32_t, auto_team_time);
  FIELD(10, Text, auto_team_content);
};

// One entry of automatic team matching.
struct PbAutoTeamInfo : Message {
  RECORD(PbAutoTeamInfo);
  FIELD(1, uint32_t, game_id);
  FIELD(2, uint32_t, team_id);
  FIELD(3, uint32_t, team_cnt);
  FIELD(4, uint64_t, dbid);
  FIELD(5, Bytes, name_bytes);
  FIELD(6, uint32_t, level);
  FIELD(7, uint32_t, vocation);
  FIELD(8, uint32_t, min_level);
  FIELD(9, uint32_t, max_level);
  FIELD(10, Text, name);
};

struct PbAutoTeamInfoList : Message {
  RECORD(PbAutoTeamInfoList);
  FIELD(1, std::vector<Ref<PbAutoTeamInfo>>, autoTeamInfoList);
};

struct PbAutoTeamPlayerMatch : Message {
  RECORD(PbAutoTeamPlayerMatch);
  FIELD(1, uint32_t, game_id);
};

// A play with a level range for automatic matching.
struct PbAutoTeamPlayerTake : Message {
  RECORD(PbAutoTeamPlayerTake);
  FIELD(1, uint32_t, game_id);
  FIELD(2, uint32_t, min_level);
  FIELD(3, uint32_t, max_level);
};

struct PbNearPlayer : Message {
  RECORD(PbNearPlayer);
  FIELD(1, uint64_t, dbid);
  FIELD(2, Bytes, name_bytes);
  FIELD(3, uint32_t, level);
  FIELD(4, uint32_t, vocation);
  FIELD(5, uint32_t, fight_force);
  FIELD(6, uint32_t, map_id);
  FIELD(7, uint32_t, gender);
  FIELD(12, Text, name);
  FIELD(13, uint32_t, had_invite);
};

struct PbNearPlayerList : Message {
  RECORD(PbNearPlayerList);
  FIELD(1, std::vector<Ref<PbNearPlayer>>, nearPlayerList);
};

// A team near the player, described by its captain.
struct PbNearTeam : Message {
  RECORD(PbNearTeam);
  FIELD(1, uint32_t, team_id);
  FIELD(2, uint32_t, team_cnt);
  FIELD(3, uint32_t, max_cnt);
  FIELD(4, uint32_t, min_level);
  FIELD(5, uint32_t, max_level);
  FIELD(6, uint64_t, captain_id);
  FIELD(7, Bytes, captain_name_bytes);
  FIELD(8, uint32_t, captain_level);
  FIELD(9, uint32_t, captain_vocation);
  FIELD(10, uint32_t, captain_fight_force);
  FIELD(11, uint32_t, captain_map_id);
  FIELD(12, uint32_t, captain_gender);
  FIELD(13, Text, captain_name);
  FIELD(14, uint32_t, type);
  FIELD(15, uint32_t, had_apply);
};

struct PbNearTeamList : Message {
  RECORD(PbNearTeamList);
  FIELD(1, std::vector<Ref<PbNearTeam>>, nearTeamList);
};

// A member with account data and a ready state.
struct PbTeamMember_ : Message {
  RECORD_AS("_PbTeamMember", PbTeamMember_);
  FIELD(1, uint64_t, dbid);
  FIELD(2, Bytes, name_bytes);
  FIELD(3, uint32_t, account_level);
  FIELD(4, uint32_t, head_picture);
  FIELD(5, uint32_t, is_online);
  FIELD(6, uint32_t, game_state);
  FIELD(7, Text, cust_head);
  FIELD(8, Bytes, cust_head_bytes);
  FIELD(9, uint32_t, ready_state);
  FIELD(20, Text, name);
};

struct PbHpMember : Message {
  RECORD(PbHpMember);
  FIELD(1, uint32_t, avatar_id);
  FIELD(2, uint64_t, dbid);
  FIELD(3, Bytes, name);
  FIELD(4, uint32_t, level);
  FIELD(5, uint32_t, vocation);
  FIELD(6, uint32_t, hp);
  FIELD(7, uint32_t, max_hp);
  FIELD(8, uint32_t, map_camp_id);
  FIELD(9, uint32_t, online);
  FIELD(10, uint32_t, spell_proficient);
  FIELD(11, uint32_t, ent_type);
};

struct PbHpMemberList : Message {
  RECORD(PbHpMemberList);
  FIELD(1, std::vector<Ref<PbHpMember>>, hpMemberList);
};
