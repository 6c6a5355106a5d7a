/*
 * Gives each attribute id a slot in the creatures' value arrays, looks up attribute rows, and
 * works out the attributes that are derived from others. InitailGlobalID2IndexArray has to run
 * first, because GetAttri finds its row through the avatars' slots, and the names, targets and
 * default values below 10001 come through GetAttri. Calculate lets Init build the map from target
 * to sources, goes down recursively to the attributes without sources, and writes each result into
 * the creature on the way back up. The running calculations share one Circles, which ends a chain
 * that leads back to itself.
 */
#include "tables/combat/battle_attrs_config_helper.h"

#include "core/log/LoggerHelper.h"
#include "core/texts/TessikLanguageUtil.h"
#include "engine/Engine.h"
#include "kernel/format.h"
#include "kernel/text.h"
#include "net/TessikWorld.h"
#include "tables/combat/IAttributes.h"
#include "tables/rules.h"

namespace GameData {

DESCRIBE(battle_attrs_config_helper, extend_attrs_helper, attrs_helper)

using Battle = battle_attrs_config_helper;

// ---- slots

static void publish(const std::vector<int32_t>& ids, Battle::Ints& slotOfId, Battle::Ints& idOfSlot, int32_t& count,
                    int32_t& highest) {
  // The ids 1, 2 and 5 give the count 3, the highest 5, idOfSlot {1, 2, 5} and slotOfId {-1, 0, 1,
  // -1, -1, 2}. The extra place in slotOfId is for id 0, so that an id can be used as the index
  // without a shift.
  count = int32_t(ids.size());
  highest = ids.empty() ? 0 : std::ranges::max(ids);
  idOfSlot = make<List<int32_t>>(ids);
  slotOfId = make<List<int32_t>>(std::vector(size_t(highest) + 1, Battle::nullValue));
  for (int32_t slot = 0; slot < count; slot++) (*slotOfId)[ids[slot]] = slot;
}

// The lists have a place for each id up to the highest.
static bool canHavePlace(std::string_view table, int32_t id) {
  // One huge id would stretch slotOfId to its own length, so ids above this limit are logged and
  // dropped. At the limit the list takes about 4 MB. Ids below 1 are dropped without a log.
  constexpr int32_t kHighest = 1'000'000;
  if (id > kHighest) LoggerHelper::Error(fmt("{0}: the id {1} is above {2}", table, id, kHighest));
  return id >= 1 && id <= kHighest;
}

void Battle::InitailGlobalID2IndexArray() {
  SCRIPTED_STATIC(Battle, InitailGlobalID2IndexArray);
  // attrIDArr marks the work as done. It is set by the second publish, after the rows and the
  // monsters' lists are in place.
  if (attrIDArr) return;
  const auto rows = make<List<Ref<battle_attrs_config>>>();
  std::vector<int32_t> ofAvatars, ofMonsters;
  for (const auto ids = battle_attrs_config::table->GetIndexList(); int32_t id : *ids) {
    if (!canHavePlace("battle_attrs_config", id)) continue;
    ofAvatars.push_back(id);
    // The row is added for each id that goes into ofAvatars, in the same order, so an avatar slot
    // is also the index into _attrsArr. Only the monsters' list leaves out the avatar-only rows.
    if (rows->items.emplace_back(battle_attrs_config::table[id])->only_avatar_use() != 1) ofMonsters.push_back(id);
  }
  // The extended ids come after all others, so their slots lie past the end of _attrsArr and the
  // slots before them still match the rows.
  for (const auto ids = extend_attrs::table->GetIndexList(); int32_t id : *ids)
    if (canHavePlace("extend_attrs", id)) ofAvatars.push_back(id);
  _attrsArr = rows;
  publish(ofMonsters, monsterAttrIDAttr, indexToAttrIdMonster, MONSTER_ATTR_MAX_COUNT, MONSTER_MAX_ATTR_ID_VALUE);
  publish(ofAvatars, attrIDArr, indexToAttrId, AVATAR_ATTR_MAX_COUNT, AVATAR_MAX_ATTR_ID_VALUE);
  for (auto flags : {&_hasAttriChecked, &_hasAttri})
    if (!*flags) *flags = make<List<Value>>(std::vector<Value>(narrow<size_t>(MaxCachedAttributes), false));
}

// Answers -1 for an id below 1, above the highest, or in a gap between the ids, and also while the
// slots are not yet built.
static int32_t slotOf(int32_t id, bool isMonster) {
  const auto& slots = isMonster ? Battle::monsterAttrIDAttr : Battle::attrIDArr;
  return slots && id >= 1 && size_t(id) < slots->items.size() ? slots->items[id] : Battle::nullValue;
}
bool Battle::IsContain(int32_t attributeId, bool isMonster) {
  SCRIPTED_STATIC(Battle, IsContain, attributeId, isMonster);
  return slotOf(attributeId, isMonster) != nullValue;
}
int32_t Battle::GetAttriIndexWithJudge(int32_t attributeId, bool isMonster) {
  SCRIPTED_STATIC(Battle, GetAttriIndexWithJudge, attributeId, isMonster);
  return slotOf(attributeId, isMonster);
}
// Makes the same checked lookup as GetAttriIndexWithJudge, so callers have to expect -1 here too.
int32_t Battle::GetAttriIndexDirect(int32_t attributeId, bool isMonster) {
  SCRIPTED_STATIC(Battle, GetAttriIndexDirect, attributeId, isMonster);
  return slotOf(attributeId, isMonster);
}

int32_t Battle::GetAttrIdFromIndex(int32_t index, bool isMonster, bool isPlayerAvatarPet) {
  SCRIPTED_STATIC(Battle, GetAttrIdFromIndex, index, isMonster, isPlayerAvatarPet);
  // A player's pet is flagged as a monster but uses the avatars' slots, so the second flag
  // overrules the first.
  const bool ofMonsters = isMonster && !isPlayerAvatarPet;
  const List<int32_t>& ids = ofMonsters ? *indexToAttrIdMonster : *indexToAttrId;
  // A negative index turns into a huge size_t and fails this test as well. The 111 or 222 in the
  // log tells whether the monsters' or the avatars' list was asked.
  if (size_t(index) < ids.size()) return ids[index];
  eng::error(
      fmt("{0}========index:{1}   isMonster:{2}    Length:{3}", ofMonsters ? 111 : 222, index, isMonster, ids.size()));
  return 0;
}

// ---- rows

BY_ID(Battle, HasAttri, id < 10001)

Ref<battle_attrs_config> Battle::GetAttri(int32_t attributeId) {
  SCRIPTED_STATIC(Battle, GetAttri, attributeId);
  if (!HasAttri(attributeId)) {
    eng::error("配置表 battle_attrs_config.xml 未找到配置项: " + toText(attributeId));
    return nullptr;
  }
  try {
    // HasAttri tests only the range, so an id in a gap still gets here, with the slot -1. The
    // catch turns the failed access into a log line and none.
    return (*_attrsArr)[slotOf(attributeId, false)];
  } catch (const Error& e) {
    LoggerHelper::Error(fmt("GetAttri:{0}[Fail],reason:{1}, \nStackTrace:{2}", attributeId, e.message(), e.stack()));
    return nullptr;
  }
}

// In these rules the last argument is the answer when GetAttri gives no row.
BY_ROW(Battle, GetAttributeName, GetAttri, TessikLanguageUtil::GetContent(row->name_id()), "")
BY_ROW(Battle, GetAttributeName_S, GetAttri, row->name(), "")
BY_ROW(Battle, IsFloatType, GetAttri, row->value_type() == 4, false)
BY_ROW(Battle, OnlyAvatarUse, GetAttri, row->only_avatar_use() == 1, false)
BY_ROW(Battle, GetAttributeTargetId, GetAttri, row->target_id(), 0)
BY_ID(Battle, IsAttrNameWithRate, contains(GetAttributeName_S(id), "_rate"))

std::string Battle::GetAttrNameSuffix(int32_t id) {
  SCRIPTED_STATIC(Battle, GetAttrNameSuffix, id);
  const std::string name = GetAttributeName_S(id);
  // The suffixes are taken by reference because the last one is recognised by its address. It
  // answers for a name that contains none of them, the empty name of a missing row included.
  for (const std::string& suffix : suffixList)
    if (contains(name, suffix) || &suffix == &suffixList.back()) return suffix;
  return "";
}

static float defaultValueOf(const std::string& cell) { return cell.empty() ? 0 : parse<float>(cell); }

float Battle::GetDefaultVaule(int32_t attributeId) {
  SCRIPTED_STATIC(Battle, GetDefaultVaule, attributeId);
  // The text of the cell is parsed once for an id and the number is reused after that.
  return kept(_defaultValueDict, attributeId, [&] {
    const auto row = GetAttri(attributeId);
    return row ? defaultValueOf(row->default_value()) : 0;
  });
}

Battle::Ints Battle::GetSysAttrIds(int32_t system) {
  SCRIPTED_STATIC(Battle, GetSysAttrIds, system);
  // The first call sorts all rows into groups at once. Rows with a system of 999 or less are left
  // out, so asking for such a system gives none.
  if (kept(sysAttrDict).size() == 0)
    battle_attrs_config::table.each([](const auto& row) {
      if (row->system() > 999) groupOf(*sysAttrDict, row->system()).push_back(row->id());
    });
  return sysAttrDict->entries.get(system);
}

// ---- derived attributes

namespace {
// Holds what is being calculated at the moment and which circles were already logged. Both outlive
// a single Calculation, so a circle that passes through a script or a nested Calculate is still
// noticed, and each attribute is reported only once.
struct Circles {
  Visit::Path calculating;
  OrderedSet<int32_t> told;

  void tell(int32_t id) {
    if (told.add(id)) LoggerHelper::Error(fmt("the attribute {0} is derived from itself", id));
  }
};

// Scripts that replace Calculate get every step. Without them the creature need not be found again for each.
bool isCalculateReplaced() {
  // The method is looked up once, but its replacement is read on each call, so one that is set
  // later takes effect.
  static const Method* const method = typeOf<Battle>().method("Calculate", MethodForm::Static);
  return method->replacement;
}

// The derived attributes of one creature.
struct Calculation {
  // Init has to run before this is constructed, because sourcesOf takes the map as it is at that
  // moment.
  IAttributes& creature;
  const uint32_t entityId;
  const Ref<Groups<int32_t>> sourcesOf = Battle::targetIdToIdDic;
  Circles& circles = eng::single<Circles>();

  void derive(int32_t id, const List<int32_t>& sources) {
    const auto row = Battle::GetAttri(id);
    if (!row) return;
    double value;
    {
      // The creature's id fills the upper half of the key and the attribute the lower, so the same
      // attribute of two creatures is no circle. Entity 7 with attribute 3 gives 7 * 2^32 + 3 =
      // 30064771075.
      const Visit visit(circles.calculating, uint64_t(entityId) << 32 | uint32_t(id));
      if (visit.isAgain) return circles.tell(id);  // its current value counts
      value = combine(sources, row->is_mul() == 1);
    }
    // This stands outside the block so that the visit has ended. Otherwise a listener that
    // calculates the same attribute again would be taken for a circle.
    creature.SyncCalculateAttri(id, value);  // who hears of the change may calculate again
  }

  // Refreshes one attribute and reads it back from the creature. Reading back is needed because a
  // circle or a missing row ends derive without a new value, and then the stored one counts.
  double upToDate(int32_t id) {
    const auto sources = sourcesOf->entries.get(id);
    if (!sources)
      creature.SyncDefaultBaseAttri(id, false);
    else if (isCalculateReplaced())
      Battle::Calculate(id, entityId);
    else
      derive(id, *sources);
    return creature.GetAttribute(id);
  }

  // Adds or multiplies the shares of the sources, starting from 0 or 1, which is also the result
  // when no source has a row. A share is the source's value times all its rates times its factor:
  // 1000 with the rates 1.2 and 1.5 and the factor 0.5 gives 900.
  double combine(const List<int32_t>& sources, bool multiplies) {
    double result = multiplies ? 1 : 0;
    for (size_t i = 0; i < sources.size(); i++) {
      const auto source = Battle::GetAttri(sources[i]);
      if (!source) continue;
      const double base = upToDate(source->id());
      double rate = 1;
      for (int32_t id : *source->add_rate_id()) rate *= upToDate(id);
      const double factor = source->mul_rate_value() == 0 ? 1 : source->mul_rate_value();
      try {
        // Each share is rounded to a whole number before it is combined, and halves go to the even
        // neighbour. Two shares of 2.5 therefore add up to 4, not 5. A share too large for int64
        // is logged and left out.
        const auto share = double(roundEven<int64_t>(factor * (base * rate)));
        result = multiplies ? result * share : result + share;
      } catch (const Overflow& e) {
        LoggerHelper::Error(
            fmt("Calculate{0}  baseValue:{1} rateValue:{2} mul_rate_value_f:{3}    [Fail],reason:{4}, \nStackTrace:{5}",
                multiplies ? 111 : 222, base, rate, factor, e.message(), e.stack()));
      }
    }
    return result;
  }
};
}  // namespace

void Battle::Init() {
  SCRIPTED_STATIC(Battle, Init);
  if (targetIdToIdDic) return;
  const auto sources = make<Groups<int32_t>>(), byRate = make<Groups<int32_t>>();
  battle_attrs_config::table.each([&](const auto& row) {
    if (row->id() < 1) return;
    const auto rates = row->add_rate_id();
    // A row 11 with the target 1 and the rate 21 puts 11 among the sources of 1, and 1 among the
    // targets that depend on 21. Several sources of one target may share a rate, hence addOnce.
    groupOf(*sources, row->target_id()).push_back(row->id());
    if (row->target_id() > 0)
      for (int32_t rate : *rates) addOnce(groupOf(*byRate, rate), row->target_id());
  });
  targetIdToIdDic = sources;
  addRateIdToTargetIdList = byRate;
}

void Battle::Calculate(int32_t id, uint32_t entityId) {
  SCRIPTED_STATIC(Battle, Calculate, id, entityId);
  Init();
  // The local reference holds the entity while the calculation works with the plain pointer.
  const auto entity = TessikWorld::GetEntity(entityId);
  const auto creature = cast<IAttributes>(entity.get());
  const auto sources = targetIdToIdDic->entries.get(id);
  if (creature && sources) Calculation{*creature, entityId}.derive(id, *sources);
}

int32_t Battle::GetInfluenceTargetId(int32_t id) {
  SCRIPTED_STATIC(Battle, GetInfluenceTargetId, id);
  std::vector<int32_t> passed;
  // With 31 feeding 21 and 21 feeding 1, which has no target, the answer for 31 is 1. An id
  // without a target answers itself. In a circle such as 5, 6, 5 the first id met again is logged
  // and returned.
  for (int32_t target; (target = GetAttributeTargetId(id)) > 0; id = target) {
    if (holds(passed, id)) {
      eng::single<Circles>().tell(id);
      return id;
    }
    passed.push_back(id);
  }
  return id;
}

Battle::Ints Battle::GetInfluenceAttriList(const Ref<battle_attrs_config>& cfg) {
  SCRIPTED_STATIC(Battle, GetInfluenceAttriList, cfg);
  Init();
  kept(list).items.clear();
  // Only the ends of the chains are listed, since calculating an end brings the attributes between
  // up to date on the way.
  if (cfg->target_id() > 0) list->items.push_back(GetInfluenceTargetId(cfg->target_id()));
  if (const auto targets = addRateIdToTargetIdList->entries.get(cfg->id()))
    for (int32_t target : *targets) addOnce(list->items, GetInfluenceTargetId(target));
  return list;
}

// ---- the base attributes

Battle::Floats Battle::GetFullAttrValueList(const Ints& attriIdList, const Floats& attriValueList) {
  SCRIPTED_STATIC(Battle, GetFullAttrValueList, attriIdList, attriValueList);
  if (attriIdList->size() != attriValueList->size()) return nullptr;
  auto& base = kept(attrValueDic).entries;
  base.clear();
  for (int32_t id : attrIdList) base.set(id, 0);
  // One base attribute among the ids decides for the whole list. If 11 feeds 1, the ids {1, 11}
  // with {100, 50} give attribute 1 the value 100 and ignore 11, while {11} with {50} gives it 50.
  const bool hasBase = std::ranges::any_of(*attriIdList, [&](int32_t id) { return base.has(id); });
  for (size_t i = 0; i < attriIdList->size(); i++) {
    const int32_t id = (*attriIdList)[i];
    // Ids that lead to none of the eight are skipped. When two lead to the same one, the later
    // value replaces the earlier.
    if (float* value = base.tryGet(hasBase ? id : GetAttributeTargetId(id))) *value = (*attriValueList)[i];
  }
  const auto values = make<List<float>>();
  for (const auto& [id, value] : base) values->items.push_back(value);
  return values;
}
Battle::Floats Battle::GetFullAttrValueListByArray(const Ints& attriIdList, const Floats& attriValueList) {
  SCRIPTED_STATIC(Battle, GetFullAttrValueListByArray, attriIdList, attriValueList);
  return GetFullAttrValueList(attriIdList, attriValueList);
}

// ---- extended attributes

BY_ID(extend_attrs_helper, HasAttri, extend_attrs::table->ContainsKey(id))
BY_ID(extend_attrs_helper, GetAttri, extend_attrs::table.orPrint(id, "配置表 extend_attrs.xml 未找到配置项: {0}"))
BY_ROW(extend_attrs_helper, GetAttributeName_S, GetAttri, row->name(), "")
BY_ROW(extend_attrs_helper, GetDefaultVaule, GetAttri, defaultValueOf(row->default_value()), 0)

std::string attrs_helper::GetAttrName_S(int32_t attributeId) {
  SCRIPTED_STATIC(attrs_helper, GetAttrName_S, attributeId);
  const std::string name = Battle::HasAttri(attributeId) ? Battle::GetAttributeName_S(attributeId) : "";
  // The extended table is asked only when the first gave no name, so an id with a name in both
  // gets that of battle_attrs_config.
  if (!name.empty() || !extend_attrs_helper::HasAttri(attributeId)) return name;
  return extend_attrs_helper::GetAttributeName_S(attributeId);
}

float attrs_helper::GetDefaultVaule(int32_t attributeId) {
  SCRIPTED_STATIC(attrs_helper, GetDefaultVaule, attributeId);
  // Here the range alone decides: an id below 10001 without a row answers 0 and the extended table
  // is not asked.
  if (Battle::HasAttri(attributeId)) return Battle::GetDefaultVaule(attributeId);
  return extend_attrs_helper::HasAttri(attributeId) ? extend_attrs_helper::GetDefaultVaule(attributeId) : 0;
}

}  // namespace GameData
