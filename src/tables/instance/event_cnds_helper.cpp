/*
 * Turns the condition text of an event into groups of numbers by type, and those groups into texts
 * for the player. GetEventCnds is the centre: it parses a text through parseConditions and keeps
 * the result in eventDic, and the other lookups read from there. A condition is addressed either
 * by its type or by its place among the types. For display, each type decides whether its values
 * are shown as names, as split numbers or as they stand.
 */
#include "tables/instance/event_cnds_helper.h"

#include "kernel/text.h"
#include "tables/boss/floorBossHelpers.h"
#include "tables/combat/monster_helper.h"
#include "tables/growth/wingHelpers.h"
#include "tables/instance/fieldcopy_refresh_monster_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/item/item_helper.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"

namespace GameData {

DESCRIBE(event_cnds_helper)

void event_cnds_helper::Init() {
  SCRIPTED_STATIC(event_cnds_helper, Init);
  // The count itself is not used, and eventDic is not filled here: that happens event by event in
  // GetEventCnds.
  event_cnds::table->Count();
}

BY_ID(event_cnds_helper, GetEvent, event_cnds::table[id])
BY_ROW(event_cnds_helper, IsTaskKillMonster, GetEvent, holds({1, 72}, row->atom_id()), false)

// ---- reading the conditions

// "4}50" is the type 4 and the value 50; the operator between them matters only to the server. Empty without one.
static std::vector<std::string> cutAtOperator(const std::string& condition) {
  // The order of this list decides, not the order in the text: the first sign found anywhere in
  // the condition cuts it. "3=7,8" becomes "3" and "7,8".
  for (const char* sign : {"}", "=", "{", "@", "#", "!"})
    if (contains(condition, sign)) return split(condition, sign);
  if (!contains(condition, "%%")) return {};
  auto pieces = splitNonEmpty(condition, "%%");
  // The caller reads the second piece without looking at the size, so there must be two.
  pieces.resize(2);  // a missing one is no number
  return pieces;
}

static event_cnds_helper::Conditions parseConditions(const std::string& text) {
  const auto conditions = make<Groups<int32_t>>();
  for (const std::string& condition : split(text, ";")) {
    const auto pieces = cutAtOperator(condition);
    // A piece without an operator, such as the empty one after a closing semicolon, is passed
    // over.
    if (pieces.empty()) continue;
    const auto type = parse<int32_t>(pieces[0]);
    // The first condition of a type wins. Without this check "1=5;1=6" would put 5 and 6 into one
    // group; with it, type 1 has only 5.
    if (conditions->entries.has(type)) continue;
    for (const std::string& value : split(pieces[1], ",")) groupOf(*conditions, type).push_back(parse<int32_t>(value));
  }
  return conditions;
}

event_cnds_helper::Conditions event_cnds_helper::GetEventCnds(int32_t eventId) {
  SCRIPTED_STATIC(event_cnds_helper, GetEventCnds, eventId);
  return kept(eventDic, eventId, [&] {
    const auto row = GetEvent(eventId);
    // An empty group and not null, because the callers use the result without a check.
    if (!row) return make<Groups<int32_t>>();
    // The two columns are never joined: conds_or counts only where conds is empty.
    return parseConditions(row->conds().empty() ? row->conds_or() : row->conds());
  });
}

bool event_cnds_helper::IsContainConditionType(int32_t eventId, int32_t conditionType) {
  SCRIPTED_STATIC(event_cnds_helper, IsContainConditionType, eventId, conditionType);
  return GetEventCnds(eventId)->entries.has(conditionType);
}

static int32_t firstOfCondition(int32_t eventId, int32_t type) {
  const auto values = event_cnds_helper::GetEventCnds(eventId)->entries.get(type);
  // Reading the first value needs no size check, since parseConditions creates a group only when
  // it has a value to put in.
  return values ? (*values)[0] : 0;
}
// Two types that EventCondsParamId doesn't name. With "4}50" GetLevel answers 50.
static constexpr int32_t kLevelCondition = 4, kChargeCondition = 29;
BY_ID(event_cnds_helper, GetInstanceId, firstOfCondition(id, EventCondsParamId::CopyId))
BY_ID(event_cnds_helper, GetLevel, firstOfCondition(id, kLevelCondition))
BY_ID(event_cnds_helper, GetChargeDiamondNum, firstOfCondition(id, kChargeCondition))

static std::optional<int32_t> conditionTypeAt(int32_t eventId, int32_t index) {
  // Places count from 0 and go by types, not by pieces of the text: in "1=5;1=6;4}50" place 1 is
  // type 4. A negative place or one past the end finds nothing.
  const auto conditions = event_cnds_helper::GetEventCnds(eventId);
  int32_t place = 0;
  for (const auto& condition : *conditions)
    if (place++ == index) return condition.key;
  return std::nullopt;
}

int32_t event_cnds_helper::GetMonsterId(int32_t eventId, int32_t index) {
  SCRIPTED_STATIC(event_cnds_helper, GetMonsterId, eventId, index);
  const auto type = conditionTypeAt(eventId, index);
  // A missing type equals neither constant, so it is read only after a match. For a refresh
  // condition the value is the id of a refresh entry, which in turn leads to the monster; for a
  // monster condition it is the monster itself.
  if (type == EventCondsParamId::FieldCopyRefreshId)
    return fieldcopy_refresh_monster_helper::GetMonsterId(firstOfCondition(eventId, *type));
  return type == EventCondsParamId::MonsterId ? firstOfCondition(eventId, *type) : 0;
}

// ---- showing them

static std::vector<std::string> conditionTexts(int32_t type, const List<int32_t>& values) {
  using Id = EventCondsParamId;
  using Params = global_params_helper;
  // The second value is optional in the data, so the result has one text or two.
  const auto withSecond = [&](const std::string& first, std::string (*show)(int32_t)) {
    return values.size() >= 2 ? std::vector{first, show(values[1])} : std::vector{first};
  };
  // Each case reads the first value at once, so the list must not be empty.
  switch (type) {
    case Id::MonsterId: return {monster_helper::GetMonsterName(values[0])};
    case Id::CopyId: return {instance_helper::GetInstName(values[0])};
    case Id::ItemId: return {item_helper::GetItemName(values[0]).str()};
    case Id::EquipQuality: return withSecond(Params::GetQualityName(values[0]), Params::GetQualityName);
    case Id::SuitType:
    case Id::EquipType: return {Params::GetEquipTypeName(values[0])};
    case Id::RideLevel:
    // A level of 37 is shown as "3" and "7".
    case Id::PetLevel: return {toText(values[0] / 10), toText(values[0] % 10)};  // stage and star
    case Id::GodEquip:
    case Id::Enchant: return withSecond(toText(values[0]), Params::GetQualityName);
    case Id::SuitTypeName: return withSecond(Params::GetSuitTypeNameBySuitLevel(values[0]), toText<int32_t>);
    case Id::ChangelingName: return {changeling_helper::GetChangelingName(values[0])};
    case Id::FieldCopyRefreshId: return {fieldcopy_refresh_monster_helper::GetMonsterName(values[0])};
    case Id::WorldBossId: return {world_boss_helper::GetBossName(values[0])};
  }
  // Types without a case of their own show every value as a plain number.
  std::vector<std::string> numbers;
  for (int32_t value : values) numbers.push_back(toText(value));
  return numbers;
}

event_cnds_helper::Texts event_cnds_helper::GetCondsParam(int32_t type, const Ref<List<int32_t>>& values) {
  SCRIPTED_STATIC(event_cnds_helper, GetCondsParam, type, values);
  return make<List<std::string>>(conditionTexts(type, *values));
}

event_cnds_helper::Texts event_cnds_helper::GetCondsName(int32_t eventId, int32_t index) {
  SCRIPTED_STATIC(event_cnds_helper, GetCondsName, eventId, index);
  const auto type = conditionTypeAt(eventId, index);
  // One empty text instead of an empty list, so that a caller can still read the first entry.
  if (!type) return make<List<std::string>>(std::vector<std::string>{""});
  return GetCondsParam(*type, GetEventCnds(eventId)->entries.get(*type));
}

event_cnds_helper::Texts event_cnds_helper::GetEventCndsParams(int32_t eventId) {
  SCRIPTED_STATIC(event_cnds_helper, GetEventCndsParams, eventId);
  const auto texts = make<List<std::string>>();
  const Conditions conditions = GetEventCnds(eventId);
  // The texts are strung together without borders, so a place in the result is not the place of a
  // condition: pet level 37 followed by level 50 gives "3", "7", "50".
  for (const auto& [type, values] : *conditions) append(*texts, *GetCondsParam(type, values));
  return texts;
}

}  // namespace GameData
