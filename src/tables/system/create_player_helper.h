#pragma once
#include "combat/skills/SkillEventData.h"
#include "tables/system/createPlayerTables.h"

namespace GameData {

// What belongs to a vocation. One without a row has no looks, names and events; its number is 0, that of its icon -1.
class create_player_helper : public Object {
  CLASS(create_player_helper, Object);
  STATIC_FIELD(Ref<List<Ref<create_player>>>, _roleInfoList);
  STATIC_FIELD(Ref<List<int32_t>>, allVocationList);

  static Ref<create_player> GetInstanceCfg(int32_t id);
  static Ref<List<Ref<create_player>>> GetCreatePlayerList();
  static void InitRoleInfo();
  static int32_t GetPlayerIcon(int32_t vocation);
  static std::string GetVocationName(int32_t vocation);
  static int32_t GetBigIcon(int32_t vocation);
  static int32_t GetBgMusicByVocation(int32_t vocation);
  static int32_t GetDefaultFashionId(int32_t vocation);
  static int32_t GetDefaultWeaponId(int32_t vocation);
  static int32_t GetModel(int32_t vocation, int32_t fashion_id);  // that of the default fashion where it has none
  static int32_t GetDefaultFashionModelId(int32_t vocation);
  static int32_t GetDefaultWeaponModelId(int32_t vocation);
  static std::string GetDefaultCombatControllerPath(int32_t vocation);
  static std::string GetDefaultUIControllerPath(int32_t vocation);
  static Ref<List<Ref<SkillEventData>>> GetSelectedEvents(int32_t vocation);
  // While the player is transformed.
  static int32_t GetTransBuffId(int32_t vocation);
  static Ref<List<int32_t>> GetTransSpellList(int32_t vocation);
  static Ref<List<int32_t>> GetVocationList();  // those that the player can change to
};

}  // namespace GameData
