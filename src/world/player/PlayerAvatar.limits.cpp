/*
 * Tests the player's level, VIP level, attributes and opened functions against conditions, and his
 * items against costs. The limit checks answer 0 for a met condition and a kind of limit
 * otherwise, so a caller can test the result directly and still learn what was missing. The group
 * checks pass their pairs to CheckLimit, which picks a check by kind, and failLimit shows the tip
 * where one is wanted.
 */
#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "features/functions/function_helper.h"
#include "tables/combat/levelHelpers.h"
#include "tables/item/item_helper.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/ToolTipsManager.h"
#include "world/player/PlayerAvatar.h"

namespace {
enum LimitKind { kLeastLevel = 1, kOpenFunction = 2, kLeastVip = 3, kLevelCap = 4, kAttribute = 5 };

// Hands the kind back whether or not a tip is shown, so a check can return this call as its own
// result.
int32_t failLimit(int32_t kind, const Value& need, bool tip) {
  if (tip) {
    const auto text = GameData::player_condition_helper::GetLimitTips(kind, make<List<Value>>(std::vector{need}));
    ToolTipsManager::Instance()->ShowTip(PanelName::FloatTips, text, 0);
  }
  return kind;
}

std::optional<int32_t> numberOfCondition(std::string_view text) {
  const auto number = tryParse<int32_t>(text);
  if (!number) LoggerHelper::Error(fmt("The condition \"{0}\" is no whole number", std::string(text)));
  return number;
}
}  // namespace

int32_t PlayerAvatar::CheckLimit(int32_t checkType, int32_t condition, bool tip) {
  SCRIPTED(CheckLimit, checkType, condition, tip);
  switch (checkType) {
    case kOpenFunction: return CheckFunctionOpen(condition, checkType, tip);
    case kLeastVip: return CheckValue(vip_right_level(), condition, checkType, tip);
    case kLevelCap: return CheckLessValue(level(), condition, checkType, tip);
    case kAttribute: return CheckAttrValue(condition, checkType, tip);
    // Level is also the fallback: kLeastLevel and any kind without a case of its own are compared
    // with it.
    default: return CheckValue(level(), condition, checkType, tip);
  }
}

int32_t PlayerAvatar::CheckLimit(int32_t checkType, const Text& condition, bool tip) {
  SCRIPTED(CheckLimit, checkType, condition, tip);
  if (!condition) return 0;
  const auto need = numberOfCondition(*condition);
  // Text that is no number fails with the kind it was given for; the error is logged, but no tip
  // appears.
  if (!need) return checkType;
  return checkType == kAttribute ? CheckValue(level(), *need, checkType, tip) : CheckLimit(checkType, *need, tip);
}

int32_t PlayerAvatar::CheckLimitWithIntIntDictionary(const Conditions& conditions, bool tip) {
  SCRIPTED(CheckLimitWithIntIntDictionary, conditions, tip);
  for (int32_t i = 0; i < conditions->Count(); i++)
    if (const int32_t failed = CheckLimit(conditions->keys.at(i), conditions->values.at(i), tip)) return failed;
  return 0;
}

int32_t PlayerAvatar::CheckLimitWithDictionary(const Ref<Map<std::string, std::string>>& conditions, bool tip) {
  SCRIPTED(CheckLimitWithDictionary, conditions, tip);
  for (const Value& key : conditions->keys()) {
    const auto kind = numberOfCondition(key.to<std::string>());
    // The unreadable key can't serve as the result and 0 would mean met, so kLeastLevel reports
    // the failure.
    if (!kind) return kLeastLevel;
    if (const int32_t failed = CheckLimit(*kind, conditions->at(key).to<Text>(), tip)) return failed;
  }
  return 0;
}

int32_t PlayerAvatar::CheckLimitByLua(const Ref<AnyMap>& table, bool tip) {
  SCRIPTED(CheckLimitByLua, table, tip);
  for (const Value& kind : table->keys())
    if (const int32_t failed = CheckLimit(kind.to<int32_t>(), table->at(kind).to<int32_t>(), tip)) return failed;
  return 0;
}

int32_t PlayerAvatar::CheckOrLimit(const Conditions& conditions, bool tip) {
  SCRIPTED(CheckOrLimit, conditions, tip);
  for (int32_t i = 0; i < conditions->Count(); i++)
    if (CheckLimit(conditions->keys.at(i), conditions->values.at(i), tip) == 0) return 0;
  // At level 40 and VIP 2 the pairs 1:50 and 3:4 both fail, and the first key, 1, is returned; at
  // VIP 4 the second pair gives 0. An empty list counts as met.
  return conditions->Count() > 0 ? conditions->keys.at(0) : 0;
}

int32_t PlayerAvatar::CheckValue(int32_t current, int32_t need, int32_t limitType, bool tip) {
  SCRIPTED(CheckValue, current, need, limitType, tip);
  return current < need ? failLimit(limitType, need, tip) : 0;
}

int32_t PlayerAvatar::CheckLessValue(int32_t current, int32_t need, int32_t limitType, bool tip) {
  SCRIPTED(CheckLessValue, current, need, limitType, tip);
  // The mirror of CheckValue: there a need of 50 is met at 50 but not at 49, here it is met at 49
  // but not at 50.
  return current >= need ? failLimit(limitType, need, tip) : 0;
}

int32_t PlayerAvatar::CheckFunctionOpen(int32_t functionId, int32_t checkType, bool tip) {
  SCRIPTED(CheckFunctionOpen, functionId, checkType, tip);
  const auto feature = GameData::function_helper::GetFunction(functionId);
  if (!feature) return checkType;
  if (GameData::function_helper::IsOpen(feature, false, false)) return 0;
  // The tip shows the function's name rather than its id, so the name is looked up only when a tip
  // is wanted.
  return tip ? failLimit(checkType, ExtensionUtil::ToLanguage(feature->name()), tip) : checkType;
}

int32_t PlayerAvatar::CheckAttrValue(int32_t attrId, int32_t limitType, bool tip) {
  SCRIPTED(CheckAttrValue, attrId, limitType, tip);
  // The condition is an attribute's id with no amount beside it: a value of 1 or more meets it.
  return GetAttribute(attrId) < 1 ? limitType : 0;
}

int32_t PlayerAvatar::CheckEnough(const Ref<ById<int64_t>>& itemsDic) {
  SCRIPTED(CheckEnough, itemsDic);
  for (const Value& key : itemsDic->keys()) {
    const auto itemId = key.to<int32_t>();
    // Exactly the needed amount is enough. The result is the id of the first item that falls
    // short, not a kind of limit.
    if (GameData::item_helper::GetMyMoneyCountByItemId(itemId) < itemsDic->entries[itemId]) return itemId;
  }
  return 0;
}
