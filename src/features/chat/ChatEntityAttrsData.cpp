/*
 * Compares the fighting strength of the player with that of another one whose attributes the
 * server sends. OnSyncAttrs drives it: it replaces the stored attributes, decides who is stronger
 * in all, and then builds a row for each group of systems, with child rows for its parts. The
 * order matters, because the rows use the stored values and put their sides according to that
 * decision. The rows reach the other player's attributes through the ChatData of the
 * PlayerDataManager, not through a pointer of their own.
 */
#include "features/chat/ChatEntityAttrsData.h"

#include "combat/skills/FightForceCalculate.h"
#include "features/chat/ChatData.h"
#include "kernel/Method.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tables/combat/comparisonHelpers.h"
#include "world/player/fightForce.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerDataManager.h"

using GameData::battle_attrs_config_helper;
using GameData::player_combat_compare_helper;

DESCRIBE(FightComparison, SysChildFightData, SystemFightData, ChatEntityAttrsData)

// ---- Two players

void FightComparison::compare(int64_t high, int64_t low) {
  // Both bars are measured against the larger value, whichever side it is on: high 300 and low 400
  // give 0.75 and 1. If neither is above zero, both bars are 0, which avoids a division by zero.
  const auto most = float(std::max(high, low));
  highFight = high;
  lowFight = low;
  highFightTxt = toText(high);
  lowFightTxt = toText(low);
  highPercent = most > 0 ? float(high) / most : 0;
  lowPercent = most > 0 ? float(low) / most : 0;
}

static ChatEntityAttrsData& otherPlayer() { return *PlayerDataManager::Instance()->ChatData->AttrsData; }

void SystemFightData::BuildChildFightList() {
  SCRIPTED(BuildChildFightList);
  childFightList->items.clear();
  const auto parts = player_combat_compare_helper::GetSystemList(group);
  // A single part would only repeat the row of its group, so the list stays empty then.
  if (!parts || parts->size() < 2) return;
  for (const auto& part : *parts) {
    const int64_t own = PlayerAvatar::Player()->GetSysFight(part->attri_id());
    const int64_t others = otherPlayer().GetSysFight(part->attri_id());
    const auto child = childFightList->items.emplace_back(make<SysChildFightData>());
    child->name = part->name();
    // The side follows the overall result, not this part. If the player is stronger in all, his
    // value is the high one even where it is smaller, so that he keeps the same side in all rows.
    otherPlayer().IsHighMyFight ? child->compare(own, others) : child->compare(others, own);
  }
}

// ---- The other one

void ChatEntityAttrsData::OnSyncAttrs(const Ref<PbAttrsObject>& data) {
  SCRIPTED(OnSyncAttrs, data);
  if (!data) return;
  // The server may leave attributes out. Without this, those of the player looked at before would
  // stand in for them instead of the defaults.
  ClearAttributeDict();
  for (const auto& attribute : data->attrs) OnSyncOneAttrs(attribute);
  CompareFight();
  BuildSysFightData();
}

void ChatEntityAttrsData::ClearAttributeDict() {
  SCRIPTED(ClearAttributeDict);
  values_.clear();
}

// The row's value type tells which field of the message holds the number. Without a row, or with
// another type, the result is 0. As a double, a 64-bit integer is exact only up to 2^53.
template<class Row> static double attributeOf(const PbAttrsData& data, const Ref<Row>& row) {
  switch (row ? row->value_type() : -1) {
    case 0: return data.value_int32;
    case 1: return data.value_uint32;
    case 2: return double(data.value_int64);
    case 3: return double(data.value_uint64);
    case 4: return data.value_float;
    default: return 0;
  }
}

void ChatEntityAttrsData::OnSyncOneAttrs(const Ref<PbAttrsData>& pbd) {
  SCRIPTED(OnSyncOneAttrs, pbd);
  const auto id = int32_t(pbd->attr_id);
  // An id that the tables don't know is skipped, so it takes no place in the values.
  if (battle_attrs_config_helper::GetAttriIndexWithJudge(id, false) == battle_attrs_config_helper::nullValue) return;
  values_.set(id, battle_attrs_config_helper::HasAttri(id)
                      ? attributeOf(*pbd, battle_attrs_config_helper::GetAttri(id))
                      : attributeOf(*pbd, GameData::extend_attrs_helper::GetAttri(id)));
}

double ChatEntityAttrsData::GetAttribute(int32_t attributeId) {
  SCRIPTED(GetAttribute, attributeId);
  // A value of 0 that was sent counts as sent; the default is only for an id that is absent. An id
  // unknown to the tables gives 0.
  if (const double* sent = values_.tryGet(attributeId)) return *sent;
  const bool exists =
      battle_attrs_config_helper::GetAttriIndexWithJudge(attributeId, false) != battle_attrs_config_helper::nullValue;
  return exists ? GameData::attrs_helper::GetDefaultVaule(attributeId) : 0;
}

Ref<List<double>> ChatEntityAttrsData::GetAttrValue(const Ref<List<int32_t>>& attrIds) {
  SCRIPTED(GetAttrValue, attrIds);
  const auto values = make<List<double>>();
  // The values keep the order of the ids, one for each, including those that were not sent.
  for (const int32_t id : *attrIds) values->items.push_back(GetAttribute(id));
  return values;
}

int64_t ChatEntityAttrsData::GetSysFight(int32_t system) {
  SCRIPTED(GetSysFight, system);
  const auto ids = battle_attrs_config_helper::GetSysAttrIds(system);
  return ids ? FightForceCalculate::FightForceCalculateFunctionByDoubleList(GetAttrValue(ids)) : 0;
}

// A template, so that the same sum serves the player's avatar and the stored attributes; each only
// needs a GetSysFight. The group must be in the table, as those from BuildSysFightData are.
template<class Player> static int64_t fightOfGroup(Player& player, int32_t group) {
  int64_t sum = 0;
  for (const auto& part : *player_combat_compare_helper::GetSystemList(group))
    sum += player.GetSysFight(part->attri_id());
  return sum;
}
int64_t ChatEntityAttrsData::GetGroupFight(int32_t group) {
  SCRIPTED(GetGroupFight, group);
  return fightOfGroup(*this, group);
}
int64_t ChatEntityAttrsData::GetSelfGroupFight(int32_t group) {
  SCRIPTED(GetSelfGroupFight, group);
  return fightOfGroup(*PlayerAvatar::Player(), group);
}

void ChatEntityAttrsData::CompareFight() {
  SCRIPTED(CompareFight);
  if (const auto other = PlayerDataManager::Instance()->ChatData->pbChatAvatarInfo)
    IsHighMyFight = playersFightForce() >= other->extra<uint64_t>("fight_64");
}

void ChatEntityAttrsData::BuildSysFightData() {
  SCRIPTED(BuildSysFightData);
  SysFightList->items.clear();
  for (const auto& [group, rows] : *player_combat_compare_helper::GetSysFightDict()) {
    const auto system = make<SystemFightData>();
    system->group = group;
    // Takes the function of the first row for the whole group, so a group needs at least one row.
    system->functionId = rows->items.front()->function_id();
    const int64_t own = GetSelfGroupFight(group), others = GetGroupFight(group);
    IsHighMyFight ? system->compare(own, others) : system->compare(others, own);
    // Has to come after the group is set, since the parts are looked up by it.
    system->BuildChildFightList();
    SysFightList->items.push_back(system);
  }
}
