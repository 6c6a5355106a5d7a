#pragma once
#include "tables/combat/skillTables.h"

// What the skill panel lists and the skill bar shows.
namespace GameData {

// The skills of the local player's vocation; empty for one without a row.
class spell_panel_helper : public Object {
  CLASS(spell_panel_helper, Object);
  static Ref<spell_panel> GetConfig(int32_t id);  // may be none
  static Ref<List<int32_t>> GetActiveSkillList();
  static Ref<List<int32_t>> GetPassiveSkillList();
};

// An unknown one answers none or 0.
class passive_spell_helper : public Object {
  CLASS(passive_spell_helper, Object);
  static Ref<passive_spell> GetConfig(int32_t skillid);
  static int32_t GetIconId(int32_t id);
  static int32_t GetName(int32_t id);
  static int32_t GetDesc(int32_t id);
};

class skill_pos_unlock_helper : public Object {
  CLASS(skill_pos_unlock_helper, Object);
  STATIC_FIELD(Ref<ById<int32_t>>, skillPosUnlockLevelDic);
  static Ref<skill_pos_unlock> GetConfig(int32_t id);  // an unknown slot throws
  static void InitUnlockLevelDic();
  static int32_t GetSkillPosUnlockLevel(int32_t id);  // 1 for an unknown slot
};

// The slots that stay hidden until a guide shows them.
class skill_guide_helper : public Object {
  CLASS(skill_guide_helper, Object);
  STATIC_FIELD(Ref<List<int32_t>>, _beforeGuideList);
  static bool IsHide(int32_t position);
  static void AddBeforeGuide(int32_t position);
  static void RemoveBeforeGuide(int32_t position);
  static void RemoveAllList();
};

class skill_play_helper : public Object {
  CLASS(skill_play_helper, Object);
  static int32_t GetCurrentSkillId(int32_t position);  // 0: the slot is empty
};

}  // namespace GameData
