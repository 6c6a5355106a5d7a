/*
 * Answers what a vocation looks like, sounds like and can do, from its row in create_player. Most
 * getters fetch the row through GetInstanceCfg and give a neutral value when there is none. Models
 * and controller paths take two steps: the row names the default fashion or weapon, and
 * fashion_helper resolves that for the vocation. Two lists are kept in static fields: all rows,
 * and the vocations other than the player's own, which is built from the first.
 */
#include "tables/system/create_player_helper.h"

#include "combat/CombatDataTools.h"
#include "core/ExtensionUtil.h"
#include "kernel/Method.h"
#include "tables/growth/fashion_helper.h"
#include "world/player/PlayerAvatar.h"

namespace GameData {

DESCRIBE(create_player_helper)

Ref<create_player> create_player_helper::GetInstanceCfg(int32_t id) {
  SCRIPTED_STATIC(create_player_helper, GetInstanceCfg, id);
  return create_player::table.orPrint(id, "create_player.xml 找不到id:{0}");
}

Ref<List<Ref<create_player>>> create_player_helper::GetCreatePlayerList() {
  SCRIPTED_STATIC(create_player_helper, GetCreatePlayerList);
  // The rows are fetched on first use and then kept; a later call of InitRoleInfo replaces the
  // list.
  if (!_roleInfoList) InitRoleInfo();
  return _roleInfoList;
}
void create_player_helper::InitRoleInfo() {
  SCRIPTED_STATIC(create_player_helper, InitRoleInfo);
  _roleInfoList = create_player::table.all();
}

int32_t create_player_helper::GetPlayerIcon(int32_t vocation) {
  SCRIPTED_STATIC(create_player_helper, GetPlayerIcon, vocation);
  const auto row = GetInstanceCfg(vocation);
  // Here the fallback is -1, not 0 as for the other numbers, so callers have to test for it
  // separately.
  return row ? row->icon() : -1;
}
std::string create_player_helper::GetVocationName(int32_t vocation) {
  SCRIPTED_STATIC(create_player_helper, GetVocationName, vocation);
  const auto row = GetInstanceCfg(vocation);
  return row ? ExtensionUtil::ToLanguage(row->name()) : "";
}
int32_t create_player_helper::GetBigIcon(int32_t vocation) {
  SCRIPTED_STATIC(create_player_helper, GetBigIcon, vocation);
  const auto row = GetInstanceCfg(vocation);
  return row ? row->big_icon() : 0;
}
int32_t create_player_helper::GetBgMusicByVocation(int32_t vocation) {
  SCRIPTED_STATIC(create_player_helper, GetBgMusicByVocation, vocation);
  const auto row = GetInstanceCfg(vocation);
  return row ? row->bgMusic() : 0;
}
int32_t create_player_helper::GetDefaultFashionId(int32_t vocation) {
  SCRIPTED_STATIC(create_player_helper, GetDefaultFashionId, vocation);
  const auto row = GetInstanceCfg(vocation);
  // Gives 0 in two cases, for a missing row and for an empty cloth list, whose first element must
  // not be read.
  return row ? row->cloth()->size() ? (*row->cloth())[0] : 0 : 0;
}
int32_t create_player_helper::GetDefaultWeaponId(int32_t vocation) {
  SCRIPTED_STATIC(create_player_helper, GetDefaultWeaponId, vocation);
  const auto row = GetInstanceCfg(vocation);
  return row ? row->weapon() : 0;
}

int32_t create_player_helper::GetModel(int32_t vocation, int32_t fashion_id) {
  SCRIPTED_STATIC(create_player_helper, GetModel, vocation, fashion_id);
  // A fashion_id of 0 or less means that none is worn, and the lookup is skipped. A result of 0
  // means that the fashion has no model for this vocation. Both cases end at the default fashion's
  // model, so a caller need not tell them apart.
  const int32_t model = fashion_id > 0 ? fashion_helper::GetModel(fashion_id, vocation) : 0;
  return model != 0 ? model : GetDefaultFashionModelId(vocation);
}
int32_t create_player_helper::GetDefaultFashionModelId(int32_t vocation) {
  SCRIPTED_STATIC(create_player_helper, GetDefaultFashionModelId, vocation);
  // The id may be 0 when the vocation has no row or no cloth; it is passed on unchecked, and
  // fashion_helper decides the result.
  return fashion_helper::GetModel(GetDefaultFashionId(vocation), vocation);
}
int32_t create_player_helper::GetDefaultWeaponModelId(int32_t vocation) {
  SCRIPTED_STATIC(create_player_helper, GetDefaultWeaponModelId, vocation);
  return fashion_helper::GetModel(GetDefaultWeaponId(vocation), vocation);
}
std::string create_player_helper::GetDefaultCombatControllerPath(int32_t vocation) {
  SCRIPTED_STATIC(create_player_helper, GetDefaultCombatControllerPath, vocation);
  return fashion_helper::GetCombatControllerPath(GetDefaultFashionId(vocation), vocation);
}
std::string create_player_helper::GetDefaultUIControllerPath(int32_t vocation) {
  SCRIPTED_STATIC(create_player_helper, GetDefaultUIControllerPath, vocation);
  return fashion_helper::GetUIControllerPath(GetDefaultFashionId(vocation), vocation);
}

Ref<List<Ref<SkillEventData>>> create_player_helper::GetSelectedEvents(int32_t vocation) {
  SCRIPTED_STATIC(create_player_helper, GetSelectedEvents, vocation);
  const auto row = GetInstanceCfg(vocation);
  // Null, not an empty list, stands for a vocation without a row, so callers must check before
  // they loop.
  return row ? CombatDataTools::ParseSkillEvents(row->selected_effect_events()) : nullptr;
}

int32_t create_player_helper::GetTransBuffId(int32_t vocation) {
  SCRIPTED_STATIC(create_player_helper, GetTransBuffId, vocation);
  // Reads the table directly instead of through GetInstanceCfg, so a vocation without a row is not
  // reported by orPrint. GetTransSpellList does the same.
  const auto row = create_player::table[vocation];
  return row ? row->trans_buff() : 0;
}
Ref<List<int32_t>> create_player_helper::GetTransSpellList(int32_t vocation) {
  SCRIPTED_STATIC(create_player_helper, GetTransSpellList, vocation);
  const auto row = create_player::table[vocation];
  return row ? row->trans_spell() : nullptr;
}

Ref<List<int32_t>> create_player_helper::GetVocationList() {
  SCRIPTED_STATIC(create_player_helper, GetVocationList);
  // Needs an existing player, as the result depends on his present vocation.
  const int32_t own = PlayerAvatar::Player()->vocation;
  // The kept list stays valid while it lacks the player's own vocation. With vocations 1, 2 and 3
  // and a player of 1 it is 2, 3; once he changes to 2, the list contains his own and is rebuilt
  // as 1, 3.
  if (allVocationList && !ExtensionUtil::Contains(allVocationList, own)) return allVocationList;
  if (!allVocationList) allVocationList = make<List<int32_t>>();
  // Refilled in place, so a list handed out earlier changes with it. A caller that needs the old
  // content has to copy it.
  allVocationList->items.clear();
  const auto rows = GetCreatePlayerList();
  for (const auto& row : *rows)
    if (row->vocation() != own) allVocationList->items.push_back(row->vocation());
  return allVocationList;
}

}  // namespace GameData
