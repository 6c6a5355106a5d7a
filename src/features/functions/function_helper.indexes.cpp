/*
 * Sorts the functions of the current season and territory mode into lookups by location, parent,
 * level and attribute, and tells the interface what opens when a level or an attribute changes.
 * Initial fills one shared Indexes object and rebuilds it when season or mode differ from those it
 * was built for. The getters for locations and tabs and the two change handlers call it first;
 * levelOpenShowFunctionDict and GetNextNoticeLevel read what is there and need an earlier call.
 * Several getters hand out the index's own lists, so a change to one of these reaches later
 * readers.
 */
#include "features/functions/function_helper.h"
#include "core/ExtensionUtil.h"
#include "core/fight_attri_config.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "engine/Engine.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "features/forge/StrengthenData.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionData.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/functions/openConditions.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerDataManager.h"

namespace GameData {

// Which functions exist depends on the season and on the territories.
struct function_helper::Indexes {
  using ByNumber = Ref<Map<int32_t, Rows>>;
  // The key of `tabs` is the id of the parent, which a row names in `em`.
  ByNumber byLocation = make<Map<int32_t, Rows>>(), tabs = make<Map<int32_t, Rows>>();
  // By the level or attribute that they need; `shown` are those that are presented when they open.
  ByNumber ofLevel = make<Map<int32_t, Rows>>(), shownOfLevel = make<Map<int32_t, Rows>>();
  // An attribute condition carries the attribute's id as its value, so that id is the key here, as
  // the level is above.
  ByNumber ofAttribute = make<Map<int32_t, Rows>>(), shownOfAttribute = make<Map<int32_t, Rows>>();
  OrderedMap<int32_t, int32_t> notices;  // level -> the function that is announced for it
  std::vector<int32_t> noticeLevels;     // rising
  bool isBuilt = false, isInSeason = false;
  int32_t lingdiMode = 0;
};
function_helper::Indexes& function_helper::indexes() { return eng::single<Indexes>(); }

static void append(const Ref<Map<int32_t, function_helper::Rows>>& to, int32_t key, const function_helper::Row& row) {
  auto& rows = to->entries.getOrAdd(key);
  if (!rows) rows = make<List<function_helper::Row>>();
  rows->items.push_back(row);
}

void function_helper::Initial() {
  SCRIPTED_STATIC(function_helper, Initial);
  Indexes& all = indexes();
  const bool isInSeason = GameOfTheSeasonManager::IsInSeason();
  const int32_t lingdiMode = Global::GetCurManorMode();
  if (all.isBuilt && all.isInSeason == isInSeason && all.lingdiMode == lingdiMode) return;
  // The whole object is replaced, so a map handed out earlier keeps its old rows. It has to be the
  // shared object that is filled, since AddOpenFunction and AddLevelOpenNotice write to indexes()
  // and not to a parameter.
  all = Indexes{.isInSeason = isInSeason, .lingdiMode = lingdiMode};
  build(all);
  all.isBuilt = true;
}

void function_helper::build(Indexes& all) {
  const auto ids = function::table->GetIndexList();
  for (int32_t id : *ids) {
    if (id == 0) continue;
    const Row row = function::table[id];
    // What is passed over here is missing from all lookups until season or mode change and Initial
    // builds again.
    if (!isThisSeason(*row) || !CheckLingdiMode(row)) continue;
    append(all.byLocation, row->location(), row);
    AddOpenFunction(row);
    if ((all.isInSeason ? row->season_notice() : row->notice()) == 1) AddLevelOpenNotice(row);
    if (row->em() != 0) append(all.tabs, row->em(), row);
  }
  // Rows with equal keys keep the order of the table. The lists by level and attribute are not
  // sorted and stay in table order.
  for (auto& [location, rows] : *all.byLocation) sortStable(rows->items, &SortFunc2);
  for (auto& [parent, rows] : *all.tabs) sortStable(rows->items, &SortFunc3);
  // GetNextNoticeLevel does a binary search, which needs rising levels; until here they stand in
  // the order in which they were found.
  sortStable(all.noticeLevels, &SortFunc);
}

// Passes on the conditions that must all hold, then the alternatives, each as kind and value. A
// condition that stands in both groups is passed twice, and its function is then entered twice.
template<class Use> static void eachCondition(const function& row, Use use) {
  const OpenConditions conditions = openConditions(row);
  for (const auto& part : {conditions.all, conditions.any})
    for (size_t i = 0; i < part->keys.size(); i++) use(part->keys[i], part->values[i]);
}

void function_helper::AddOpenFunction(const Row& func) {
  SCRIPTED_STATIC(function_helper, AddOpenFunction, func);
  if (!CheckLingdiMode(func)) return;
  Indexes& all = indexes();
  const bool isShown = func->open_show() == 1;
  // The level list asks for more than the attribute list: a location, and for MythAnimalIsland the
  // cross-server flag as it stands during the build.
  const bool isEntryShown =
      isShown && func->location() != 0 &&
      (func->id() != FunctionIdEnum::MythAnimalIsland || playerHasFlag(fight_attri_config::cross_server_ready));
  eachCondition(*func, [&](int32_t kind, int32_t value) {
    if (kind == LimitEnum::LIMIT_ATTR) {
      if (isShown) append(all.shownOfAttribute, value, func);
      append(all.ofAttribute, value, func);
    } else if (kind == LimitEnum::LIMIT_LEVEL) {
      if (isEntryShown) append(all.shownOfLevel, value, func);
      append(all.ofLevel, value, func);
    }
  });
}

void function_helper::AddLevelOpenNotice(const Row& func) {
  SCRIPTED_STATIC(function_helper, AddLevelOpenNotice, func);
  Indexes& all = indexes();
  eachCondition(*func, [&](int32_t kind, int32_t level) {
    // The first function found takes the level, so `noticeLevels` holds each level once. If 7 and
    // 9 both need level 20 and 7 comes first in the table, 7 is announced.
    if (kind != LimitEnum::LIMIT_LEVEL || all.notices.has(level)) return;
    all.notices.add(level, func->id());
    all.noticeLevels.push_back(level);
  });
}

// Gives -1, 0 or 1. A plain difference could overflow for values that are far apart.
static int32_t compare(int32_t a, int32_t b) { return a < b ? -1 : b < a; }
int32_t function_helper::SortFunc(int32_t a, int32_t b) {
  SCRIPTED_STATIC(function_helper, SortFunc, a, b);
  return compare(a, b);
}
int32_t function_helper::SortFunc2(const Row& a, const Row& b) {
  SCRIPTED_STATIC(function_helper, SortFunc2, a, b);
  return compare(a->sequence(), b->sequence());
}
int32_t function_helper::SortFunc3(const Row& a, const Row& b) {
  SCRIPTED_STATIC(function_helper, SortFunc3, a, b);
  return compare(a->tab(), b->tab());
}

// ---- what stands where

function_helper::Rows function_helper::GetFunctionByLocation(int32_t location) {
  SCRIPTED_STATIC(function_helper, GetFunctionByLocation, location);
  Initial();
  // The list is the index's own, sorted by `sequence`.
  return indexes().byLocation->entries.get(location);
}

using Tabs = OrderedMap<int32_t, function_helper::Rows>;
// The direct tabs, then what stands below each; every one once, even in a circle.
static void collect(const Tabs& tabs, int32_t parent, function_helper::Rows& found, OrderedSet<int32_t>& seen) {
  const auto direct = tabs.get(parent);
  if (!direct) return;
  std::vector<int32_t> fresh;
  for (const auto& tab : *direct)
    if (seen.add(tab->id())) {
      found->items.push_back(tab);
      fresh.push_back(tab->id());
    }
  // Goes down one tab at a time, after all direct tabs are listed. If 1 has the tabs 2 and 3, 2
  // has 4, 4 has 6 and 3 has 5, the result for 1 is 2, 3, 4, 6, 5. Only newly found tabs are
  // followed, which ends a circle.
  for (int32_t id : fresh) collect(tabs, id, found, seen);
}

// Without `allTabs` the result is the index's own list, with it a new one that can be changed
// freely. It is null in both cases when the function has no tabs.
function_helper::Rows function_helper::GetTabList(int32_t functionId, bool allTabs) {
  SCRIPTED_STATIC(function_helper, GetTabList, functionId, allTabs);
  Initial();
  const Tabs& tabs = indexes().tabs->entries;
  const Rows direct = tabs.get(functionId);
  if (!allTabs || !direct) return direct;
  Rows found = make<List<Row>>();
  // The function itself counts as seen, so a circle does not list it among its own tabs.
  OrderedSet<int32_t> seen{functionId};
  collect(tabs, functionId, found, seen);
  return found;
}

// Each call clears and refills one shared list, so a caller must be done with the result, or copy
// it, before the next call. A tab gives its own panel, a root those of its direct tabs, and an
// unknown function an empty list.
Ref<List<int32_t>> function_helper::GetPanelList(int32_t funcId) {
  SCRIPTED_STATIC(function_helper, GetPanelList, funcId);
  struct Shared {
    Ref<List<int32_t>> panels = make<List<int32_t>>();
  };
  const auto panels = eng::single<Shared>().panels;
  panels->items.clear();
  const Row row = GetFunction(funcId);
  if (!row) return panels;
  const auto add = [&](const function& one) {
    // Leaves out 0 and also negative numbers, such as the -1 with which Navigate enters an
    // instance.
    if (one.panel() > 0) panels->items.push_back(one.panel());
  };
  if (row->em() != 0)
    add(*row);
  else if (const auto tabs = GetTabList(funcId, false))
    for (const Row& tab : *tabs) add(*tab);
  return panels;
}

// ---- what opens when

Ref<Map<int32_t, function_helper::Rows>> function_helper::levelOpenShowFunctionDict() {
  STATIC_GETTER(function_helper, levelOpenShowFunctionDict);
  return indexes().shownOfLevel;
}

int32_t function_helper::GetNextNoticeLevel(int32_t level) {
  SCRIPTED_STATIC(function_helper, GetNextNoticeLevel, level);
  const auto& levels = indexes().noticeLevels;
  // Strictly above the given level: with 10, 20 and 30 in the list, 20 leads to 30, and 30 to -1.
  const auto next = std::upper_bound(levels.begin(), levels.end(), level);
  return next == levels.end() ? -1 : *next;
}
int32_t function_helper::GetFunctionNoticeId(int32_t level) {
  SCRIPTED_STATIC(function_helper, GetFunctionNoticeId, level);
  Initial();
  return indexes().notices.get(GetNextNoticeLevel(level), -1);
}
// Needs an existing player. When nothing is left to announce it stays silent, while OnLevelChange
// then sends the event that closes the notice.
void function_helper::CurrentLevelNotice() {
  SCRIPTED_STATIC(function_helper, CurrentLevelNotice);
  const int32_t id = GetFunctionNoticeId(PlayerAvatar::Player()->level());
  if (id != -1) EventDispatcher::TriggerEvent(MainUIEvents::FUNCTION_NOTICE, id);
}

// Presents what has opened, if the player sees the main interface. The panel takes entries out of its list.
static void present(const function_helper::Rows& opened) {
  constexpr int32_t kFunctionOpenEffect = 45;
  // `opened` is the index's own list, so without the copy these entries would be lost to later
  // readers.
  ExtensionUtil::Show(kFunctionOpenEffect, make<List<function_helper::Row>>(opened->items));
}
static bool isMainUIShown() { return PlayerDataManager::isMainUIShow; }

// Handles exactly the given level: a rise from 10 to 12 that is reported as 12 does nothing for
// the functions of 11.
void function_helper::OnLevelChange(int32_t level, bool otherNoticeFunction) {
  SCRIPTED_STATIC(function_helper, OnLevelChange, level, otherNoticeFunction);
  Initial();
  const Rows opened = indexes().ofLevel->entries.get(level);
  if (opened)
    for (const Row& row : *opened) {
      Function::CheckNotice(row->id());
      // The player's data arrive together, so FunctionData being there means that StrengthenData
      // can be used.
      if (row->id() == FunctionIdEnum::Enchant && ofPlayer<FunctionData>())
        ofPlayer<StrengthenData>()->ShowEnchantGuide();
    }
  if (const int32_t next = GetFunctionNoticeId(level); next != -1)
    EventDispatcher::TriggerEvent(MainUIEvents::FUNCTION_NOTICE, next);
  else
    EventDispatcher::TriggerEvent(MainUIEvents::FUNCTION_CLOSE_NOTICE);

  if (const Rows shown = indexes().shownOfLevel->entries.get(level)) {
    // Erases from the index itself, so the rows stay away until the next rebuild.
    std::erase_if(shown->items, [](const Row& row) { return !isThisSeason(*row); });
    if (shown->size() == 0) return;
    // Presenting takes the place of the event below, and without the main interface neither
    // happens.
    if (!otherNoticeFunction) {
      if (isMainUIShown()) present(shown);
      return;
    }
  } else if (!opened && !otherNoticeFunction) {
    return;
  }
  // Reached when the caller has its own way to tell of new functions, or when something opened
  // that is not to be shown.
  EventDispatcher::TriggerEvent(MainUIEvents::NEW_FUNCTION_OPEN);
}

// Runs on a change to any value, so red dots are checked again each time, while presenting needs
// the value 1.
void function_helper::OnAttrChange(int32_t attrId, bool otherNoticeFunction) {
  SCRIPTED_STATIC(function_helper, OnAttrChange, attrId, otherNoticeFunction);
  Initial();
  const Rows opened = indexes().ofAttribute->entries.get(attrId);
  if (!opened) return;
  for (const Row& row : *opened) Function::CheckNotice(row->id());
  const Rows shown = indexes().shownOfAttribute->entries.get(attrId);
  if (shown && !otherNoticeFunction && playerHasFlag(attrId)) {
    // The entry stays in the index here, so a later change can still present it.
    if (!isMainUIShown()) return;
    present(shown);
    // Further changes find no `shown` and send the event below instead. A rebuild brings the entry
    // back.
    indexes().shownOfAttribute->entries.remove(attrId);  // once is enough
    return;
  }
  EventDispatcher::TriggerEvent(MainUIEvents::NEW_FUNCTION_OPEN);
}

Ref<List<int32_t>> function_helper::GetOpeningFunctionByLevel(int32_t level) {
  SCRIPTED_STATIC(function_helper, GetOpeningFunctionByLevel, level);
  return nullptr;
}

}  // namespace GameData
