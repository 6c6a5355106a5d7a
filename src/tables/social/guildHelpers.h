#pragma once
#include "tables/social/guildTables.h"

namespace GameData {

// Where nothing else is said, unknown rows are none, or answer 0, false or the empty text.

class alliance_level_helper : public Object {
  CLASS(alliance_level_helper, Object);
  STATIC_FIELD(Ref<ById<Ref<alliance_level>>>, _allianceLevelDict);  // the first row of each level
  static void InitAllianceLevelDict();
  static Ref<alliance_level> GetCfgData(int32_t id);
  static Ref<alliance_level> GetAllianceLevel(int32_t level);
  static int32_t GetProsperityCost(int32_t level);  // of all levels up to it
  static int32_t GetAllianceMemberLimit(int32_t level);
};

// The posts in a guild.
class alliance_position_helper : public Object {
  CLASS(alliance_position_helper, Object);
  static Ref<alliance_position> GetCfgData(int32_t id);
  static std::string GetPostName(int32_t id);
  static bool HasRights(int32_t id, int32_t rights);
};

// What members learn, in lines of rising levels. In a season legion_skill has the conditions and costs.
class alliance_spell_helper : public Object {
  CLASS(alliance_spell_helper, Object);
  using Spell = Ref<alliance_spell>;
  using Lines = ById<Ref<ById<Spell>>>;  // by line and level
  STATIC_FIELD(Ref<Lines>, _allianceSpellDict, make<Lines>());
  static void InitAllianceSpellDict();
  static Ref<Lines> GetAllianceSpellDict();
  static Spell GetCfgData(int32_t id);
  static Spell GetNextAllianceSpell(const Spell& data);
  static int32_t GetClassGroup(int32_t id);
  static int32_t GetSpellLevel(int32_t id);
  // For the player as he is now.
  static bool CheckLearnConds(const Spell& data);
  static bool CanUpgrade(const Spell& data);
  static bool IsLearnSpell(const Spell& data);
};

// An unknown spell is told on the console.
class legion_skill_helper : public Object {
  CLASS(legion_skill_helper, Object);
  static Ref<legion_skill> GetCfg(int32_t id);
  static Ref<IntIntDictionary> GetSeasonLearnConds(int32_t id);
  static Ref<IntIntDictionary> GetSeasonLearnCost(int32_t id);
  static int32_t GetSeasonName(int32_t id);
};

class red_envelope_helper : public Object {
  CLASS(red_envelope_helper, Object);
  static Ref<red_envelope> GetCfgData(int32_t id);
};

}  // namespace GameData
