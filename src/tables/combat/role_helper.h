#pragma once
#include "combat/skills/SkillEventData.h"
#include "tables/combat/heroTables.h"

namespace GameData {

// Heroes, by vocation. Hero 1 stands in for an unknown one; without him the answers are 0 or empty.
class role_helper : public Object {
  CLASS(role_helper, Object);
  STATIC_FIELD(RowList<hero>, _heroList);
  static RowList<hero> GetHeroList();
  static void InitHeroList();
  static Ref<hero> GetHeroCfg(int32_t heroId);
  static int32_t GetRandomHeroId(int32_t count);  // among the first so many; -1: among all
  static int32_t GetDefaultHeroId();              // the first free one
  static int32_t GetIcon(int32_t heroId);
  static int32_t GetDefaultSkinId(int32_t hero_id);
  static float GetWingScale(int32_t id);
  static std::string GetHeroTypeName(int32_t heroType);
  static Ref<List<Ref<SkillEventData>>> GetEffectEvents(int32_t id);  // none for an unknown hero
  static int32_t GetRandomSelectVoice(int32_t id);
  static int32_t GetRandomKillVoice(int32_t id);
  static int32_t GetRandomMultiKillVoice(int32_t id);
  static int32_t GetRandomLevelUpVoice(int32_t id);
  static int32_t GetRandomDieVoice(int32_t id);

  // Robots.
  static Ref<IntIntDictionary> GetRobotAIIDDic(int32_t id);  // by difficulty
  static int32_t GetAiID(int32_t vocation);                  // for this map and the player's grade
  static int32_t GetClientInstanceRandomRobotId();
};

class hero_skin_data_helper : public Object {
  CLASS(hero_skin_data_helper, Object);
  static Ref<skin_data> GetHeroSkinDataCfg(int32_t skinId);  // may be none
};

class robot_ai_control_helper : public Object {
  CLASS(robot_ai_control_helper, Object);
  // Drawn from the band of that grade, else from the highest band of the map's instance; 0 when it has none.
  static int32_t GetRobotAIDifficulty(int32_t map_id, int32_t grade);
};

}  // namespace GameData
