/*
 * Keeps the attributes of another player and sets his fight force against the player's own, group
 * by group. OnSyncAttrs replaces the stored values, compares the totals and then builds the list;
 * the order matters, because BuildSysFightData reads both the values and IsHighMyFight. The force
 * of a group is the sum over its systems, worked out from the stored values for the other player
 * and asked of the avatar for the player himself.
 */
#include "features/character/ChatEntityAttrsData.h"

#include "combat/skills/FightForceCalculate.h"
#include "features/chat/ChatData.h"
#include "kernel/Method.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tables/combat/comparisonHelpers.h"
#include "world/player/fightForce.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {

using GameData::battle_attrs_config_helper;
using GameData::player_combat_compare_helper;

DESCRIBE(ChatEntityAttrsData)

void ChatEntityAttrsData::OnSyncAttrs(const Ref<PbAttrsObject>& data) {
  SCRIPTED(OnSyncAttrs, data);
  if (!data) return;
  values_.clear();
  for (const auto& attribute : data->attrs) OnSyncOneAttrs(attribute);
  CompareFight();
  BuildSysFightData();
}

// The row says in which field of the message the value is.
static int32_t valueTypeOf(int32_t attributeId) {
  // Ids that the battle table lacks are looked up in the extended one. Without a row the type is
  // -1, which matches no case in OnSyncOneAttrs, so 0 is stored.
  if (battle_attrs_config_helper::HasAttri(attributeId)) {
    const auto row = battle_attrs_config_helper::GetAttri(attributeId);
    return row ? row->value_type() : -1;
  }
  const auto row = GameData::extend_attrs_helper::GetAttri(attributeId);
  return row ? row->value_type() : -1;
}

void ChatEntityAttrsData::OnSyncOneAttrs(const Ref<PbAttrsData>& pbd) {
  SCRIPTED(OnSyncOneAttrs, pbd);
  const auto id = int32_t(pbd->attr_id);
  double value = 0;
  switch (valueTypeOf(id)) {
    case 0: value = pbd->value_int32; break;
    case 1: value = pbd->value_uint32; break;
    case 2: value = double(pbd->value_int64); break;
    case 3: value = double(pbd->value_uint64); break;
    case 4: value = pbd->value_float; break;
    default: break;
  }
  // A stored 0 counts as a value: GetAttribute then returns it and not the table's default.
  values_.set(id, value);
}

double ChatEntityAttrsData::GetAttribute(int32_t attributeId) const {
  SCRIPTED(GetAttribute, attributeId);
  const double* value = values_.tryGet(attributeId);
  return value ? *value : GameData::attrs_helper::GetDefaultVaule(attributeId);
}

Ref<List<double>> ChatEntityAttrsData::GetAttrValue(const Ref<List<int32_t>>& attrIds) const {
  SCRIPTED(GetAttrValue, attrIds);
  const auto values = make<List<double>>();
  // One value for each id and in the same order, since GetSysFight passes on the values without
  // their ids.
  for (const int32_t id : *attrIds) values->items.push_back(GetAttribute(id));
  return values;
}

int64_t ChatEntityAttrsData::GetSysFight(int32_t system) const {
  SCRIPTED(GetSysFight, system);
  const auto ids = battle_attrs_config_helper::GetSysAttrIds(system);
  if (!ids) return 0;
  return FightForceCalculate::FightForceCalculateFunctionByDoubleList(GetAttrValue(ids));
}

int64_t ChatEntityAttrsData::GetGroupFight(int32_t group) const {
  SCRIPTED(GetGroupFight, group);
  int64_t sum = 0;
  const auto systems = player_combat_compare_helper::GetSystemList(group);
  for (const auto& row : *systems) sum += GetSysFight(row->attri_id());
  return sum;
}

int64_t ChatEntityAttrsData::GetSelfGroupFight(int32_t group) const {
  SCRIPTED(GetSelfGroupFight, group);
  int64_t sum = 0;
  const auto systems = player_combat_compare_helper::GetSystemList(group);
  for (const auto& row : *systems)
    sum += PlayerAvatar::Player()->GetSysFight(row->attri_id());
  return sum;
}

void ChatEntityAttrsData::CompareFight() {
  SCRIPTED(CompareFight);
  // A tie counts as the player being the higher one. Without a card's data the former result
  // stays.
  if (const auto viewed = ofPlayer<ChatData>()->pbChatAvatarInfo)
    IsHighMyFight = playersFightForce() >= viewed->extra("fight_64", uint64_t(0));
}

void ChatEntityAttrsData::BuildSysFightData() {
  SCRIPTED(BuildSysFightData);
  SysFightList->items.clear();
  for (const auto& [group, rows] : *player_combat_compare_helper::GetSysFightDict()) {
    const int64_t own = GetSelfGroupFight(group), other = GetGroupFight(group);
    const auto system = make<SystemFightData>();
    system->group = group;
    // The first row speaks for the whole group, so a group needs at least one row.
    system->functionId = (*rows)[0]->function_id();
    // Whoever is stronger in total comes first, even in a group where he is weaker. With totals of
    // 900 for the player and 1000 for the other, a group of 300 against 200 is passed as 200, 300.
    system->compare(IsHighMyFight ? own : other, IsHighMyFight ? other : own);
    system->BuildChildFightList();
    SysFightList->items.push_back(system);
  }
}

}  // namespace Modules::Data
