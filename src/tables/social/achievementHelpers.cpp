/*
 * Finds achievements, their classes and their descriptions, and groups the achievements of fights
 * by type. Initial reads the class and achievement tables once and fills three maps that lead from
 * first to second class, back again, and from second class to achievements. Their getters call it
 * themselves, so callers need no set order. The fight groups are built apart, when first asked
 * for.
 */
#include "tables/social/achievementHelpers.h"

#include "core/ExtensionUtil.h"
#include "engine/system/Console.h"
#include "kernel/sort.h"
#include "kernel/text.h"
#include "tables/instance/event_cnds_helper.h"
#include "tables/rules.h"

namespace GameData {

DESCRIBE(achievement_helper, fight_achieve_helper)

BY_ID(achievement_helper, GetDataConfig, achievement_data::table.orLog(id, "achievement_data.xml不包含{0}的配置项"))
BY_ID(achievement_helper, GetFirstClassConfig,
      achievement_firstclass_sort::table.orLog(id, "achievement_firstclass_sort.xml不包含{0}的配置项"))
BY_ID(achievement_helper, GetSecondClassConfig,
      achievement_secondclass_sort::table.orLog(id, "achievement_secondclass_sort.xml不包含{0}的配置项"))
BY_ID(achievement_helper, GetPreviewConfig,
      achievement_preview::table.orLog(id, "achievement_preview.xml不包含{0}的配置项"))

RowList<achievement_preview> achievement_helper::GetPreviewAchievementList() {
  SCRIPTED_STATIC(achievement_helper, GetPreviewAchievementList);
  return achievement_preview::table.all();
}

std::string achievement_helper::GetEventDescStr(int32_t id) {
  SCRIPTED_STATIC(achievement_helper, GetEventDescStr, id);
  const auto row = GetDataConfig(id);
  // The event reads as an id and a count, such as "30:5"; parts after the second are ignored.
  const auto event = split(row->event(), ":");
  if (event.size() < 2) throw FormatError(fmt("the event of the achievement {0} has no count", id));
  const auto eventId = parse<int32_t>(event[0]);
  const auto count = parse<int64_t>(event[1]);
  // "30:5" puts the count 5 into the description. "30:1" does so only if event_arg_pos is 1;
  // otherwise the parameters of event 30 are put in.
  if (row->event_arg_pos() == 1 || count >= 2)
    return ExtensionUtil::ToLanguage(row->des(), ExtensionUtil::ToShort(count));
  return ExtensionUtil::LuaToLanguage(row->des(), event_cnds_helper::GetEventCndsParams(eventId));
}

// ---- classes

void achievement_helper::Initial() {
  SCRIPTED_STATIC(achievement_helper, Initial);
  if (haveInited) return;
  // The maps are made anew here and the flag is set last, so if a row throws, the next call starts
  // over instead of adding to half-filled maps.
  secondClasses_ = make<Groups<int32_t>>();
  firstClassOf_ = make<ById<int32_t>>();
  achievements_ = make<Groups<int32_t>>();
  achievement_firstclass_sort::table.each([](const auto& row) {
    // The ids go into a list of their own, so that GetSecondClassList can reorder it without
    // touching the table's row.
    secondClasses_->entries.set(row->id(), make<List<int32_t>>(row->secondclass()->items));
    for (int32_t second : *row->secondclass()) firstClassOf_->entries.set(second, row->id());
  });
  // The key is the second class named by belong, and an id that comes twice is kept once.
  achievement_data::table.each([](const auto& row) { addOnce(groupOf(*achievements_, row->belong()), row->id()); });
  haveInited = true;
}

Ref<Groups<int32_t>> achievement_helper::AchievementClassDict() {
  STATIC_GETTER(achievement_helper, AchievementClassDict);
  Initial();
  return secondClasses_;
}

Ref<ById<int32_t>> achievement_helper::SecondClassBelongDict() {
  STATIC_GETTER(achievement_helper, SecondClassBelongDict);
  Initial();
  return firstClassOf_;
}

Ref<Groups<int32_t>> achievement_helper::ClassEventDict() {
  STATIC_GETTER(achievement_helper, ClassEventDict);
  Initial();
  return achievements_;
}

achievement_helper::Ids achievement_helper::GetFirstClassList() {
  SCRIPTED_STATIC(achievement_helper, GetFirstClassList);
  // These ids come as the map gives them; GetFirstClassIdList sorts the same keys by the order
  // column.
  return keysOf(*AchievementClassDict());
}

achievement_helper::Ids achievement_helper::GetFirstClassIdList() {
  SCRIPTED_STATIC(achievement_helper, GetFirstClassIdList);
  const Ids ids = keysOf(*AchievementClassDict());
  sortStable(ids->items, FirstClassSortFunc);
  return ids;
}

achievement_helper::Ids achievement_helper::GetSecondClassList(int32_t firstClassId) {
  SCRIPTED_STATIC(achievement_helper, GetSecondClassList, firstClassId);
  const Ids ids = orEmpty(AchievementClassDict()->entries.get(firstClassId));
  std::vector sorted = ids->items;  // scripts may hold the list, and compare
  sortStable(sorted, SecondClassSortFunc);
  // The sorted ids go back into the kept list, so whoever holds it sees the new order. An unknown
  // class has no kept list and gives an empty one.
  ids->items = sorted;
  return ids;
}

// Here id is a second class. In the next one it is an achievement, whose belong gives the second
// class and through it the first.
BY_ID(achievement_helper, GetEventListByClassId, orEmpty(ClassEventDict()->entries.get(id)))
BY_ID(achievement_helper, GetFirstClassIdByEvnetId, GetFirstClassIdBySecondClassId(GetDataConfig(id)->belong()))

int32_t achievement_helper::GetFirstClassIdBySecondClassId(int32_t secondClassId) {
  SCRIPTED_STATIC(achievement_helper, GetFirstClassIdBySecondClassId, secondClassId);
  const auto firstClasses = SecondClassBelongDict();
  // The pointer tells a missing class from a stored value; only a missing one is logged and
  // answered with 0.
  if (const int32_t* first = firstClasses->entries.tryGet(secondClassId)) return *first;
  eng::error(fmt("secondClassBelongDict not contain key:{0}", secondClassId));
  return 0;
}

int32_t achievement_helper::FirstClassSortFunc(int32_t a, int32_t b) {
  SCRIPTED_STATIC(achievement_helper, FirstClassSortFunc, a, b);
  // Both ids need a row, as the order is read from the table at each comparison.
  return GetFirstClassConfig(a)->order() < GetFirstClassConfig(b)->order() ? -1 : 1;
}

int32_t achievement_helper::SecondClassSortFunc(int32_t a, int32_t b) {
  SCRIPTED_STATIC(achievement_helper, SecondClassSortFunc, a, b);
  // These ids come from the lists in the first class rows, so each id listed there needs a row in
  // the second class table too.
  return GetSecondClassConfig(a)->order() < GetSecondClassConfig(b)->order() ? -1 : 1;
}

// ---- in fights

Ref<Groups<int32_t>> fight_achieve_helper::fightAchieveDict() {
  STATIC_GETTER(fight_achieve_helper, fightAchieveDict);
  // Null means not built yet; the groups are then kept, as no season affects them here.
  if (!byType_) InitFightAchieveDict();
  return byType_;
}

void fight_achieve_helper::InitFightAchieveDict() {
  SCRIPTED_STATIC(fight_achieve_helper, InitFightAchieveDict);
  const auto byType = make<Groups<int32_t>>();
  fight_achieve::table.each([&](const auto& row) {
    row->achieve_num();  // a bad cell fails here, not in the sort
    groupOf(*byType, row->achieve_type()).push_back(row->id());
  });
  // Sorting waits until all rows are in their groups, and the field is set only after it, so a
  // failure leaves it null and the next request builds again.
  for (const auto& group : *byType) sortStable(group.value->items, SortFunc);
  byType_ = byType;
}

int32_t fight_achieve_helper::SortFunc(int32_t a, int32_t b) {
  SCRIPTED_STATIC(fight_achieve_helper, SortFunc, a, b);
  // Smaller numbers come first: 3 against 10 gives -7. Equal ones give 0, and the stable sort
  // leaves them in table order.
  return int32_t(int64_t(fight_achieve::table[a]->achieve_num()) - fight_achieve::table[b]->achieve_num());
}

}  // namespace GameData
