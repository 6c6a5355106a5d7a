/*
 * Takes the player to a function's panel and finds a function's ancestors. OpenFunction checks the
 * rules and calls Navigate, which picks the tab to show, stores the arguments under that tab's id
 * and then shows the panel. The arguments can be read there with GetFunctionArgs, which falls back
 * to those of the table. The second half climbs from a row to its root through `em` and remembers
 * the roots it found.
 */
#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "engine/Engine.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "features/dungeon/MissionManager.h"
#include "features/functions/function_helper.h"
#include "kernel/Method.h"

namespace GameData {

namespace {
struct Ways {
  // Arguments by function id; while a list here is not empty it hides the arguments of the table.
  OrderedMap<int32_t, function_helper::Args> arguments;
  // Root id by function id. It rests on `em` alone, so a change of season or territories does not
  // touch it.
  OrderedMap<int32_t, int32_t> roots;
};
Ways& ways() { return eng::single<Ways>(); }
}  // namespace

// Does not ask whether `func` itself is open; OpenFunction does that first. Null or empty `args`
// leave earlier stored arguments in force.
void function_helper::Navigate(const Row& func, const Args& args) {
  SCRIPTED_STATIC(function_helper, Navigate, func, args);
  if (TessikUtils::IsDevadoFunc(func->id()) || CheckGoToInstanceImmediate(func)) return;
  const bool isTab = func->em() != 0;
  if (isTab && func->panel() == 0) {
    LoggerHelper::Error(fmt("功能ID:{0}的panel配置在PanelName中不存在,panel = {1}", func->id(), func->panel()), true);
    return;
  }
  Row target = func;
  // A root with tabs shows its first open tab, the one with the lowest `tab`, and nothing happens
  // if none is open. A tab shows its own panel even if it has tabs below it.
  if (const auto tabs = GetTabList(func->id(), false); tabs && !isTab) {
    const auto opened = GetOpenedFunction(tabs, false);
    if (opened->size() == 0) return;
    target = (*opened)[0];
  }
  const int32_t panel = target->panel();
  if (panel == 0) return;
  // Stored before the panel is shown, so it can read them while it opens. The key is the tab that
  // was picked, but the event below names the function that was asked for.
  if (args && args->size() > 0) AddFunctionArgs(target, args);
  EventDispatcher::TriggerEvent(MainUIEvents::Navigate_Function, func->id());
  ExtensionUtil::Show(panel, target);
}

// Has an effect when it gives true: the request to enter has been sent and Navigate must stop. The
// mission comes from the first argument in the table, not from those given to Navigate.
bool function_helper::CheckGoToInstanceImmediate(const Row& func) {
  SCRIPTED_STATIC(function_helper, CheckGoToInstanceImmediate, func);
  constexpr int32_t kEntersInstance = -1;
  if (func->panel() != kEntersInstance || func->args()->size() == 0) return false;
  MissionManager::Instance()->RequsetEnterMission(parse<int32_t>((*func->args())[0]), false);
  return true;
}

// True means that the function is open. Navigate may still show nothing, for instance when none of
// its tabs is.
bool function_helper::OpenFunction(int32_t funcId) {
  SCRIPTED_STATIC(function_helper, OpenFunction, funcId);
  const auto row = GetFunction(funcId);
  if (!row || !IsOpen(row, true, true)) return false;
  Navigate(row, make<List<std::string>>(GetFunctionArgs(row)->items));
  return true;
}

void function_helper::AddFunctionArgs(const Row& func, const Args& args) {
  SCRIPTED_STATIC(function_helper, AddFunctionArgs, func, args);
  // Replaces what was stored. The copy keeps later changes to the caller's list out.
  ways().arguments.set(func->id(), make<List<std::string>>(args->items));
}
function_helper::Args function_helper::GetFunctionArgs(const Row& func) {
  SCRIPTED_STATIC(function_helper, GetFunctionArgs, func);
  const Args stored = ways().arguments.get(func->id());
  return stored && stored->size() > 0 ? stored : func->args();
}
// An empty list counts as none, so the table's arguments apply again.
void function_helper::ClearFunctionArgs(const Row& func) {
  SCRIPTED_STATIC(function_helper, ClearFunctionArgs, func);
  if (Args* stored = ways().arguments.tryGet(func->id())) *stored = make<List<std::string>>();
}
void function_helper::RemoveFunctionArg(const Row& func, const std::string& arg) {
  SCRIPTED_STATIC(function_helper, RemoveFunctionArg, func, arg);
  Args* stored = ways().arguments.tryGet(func->id());
  // The stored list is copied before the removal, so one handed out by GetFunctionArgs does not
  // change. Once the last argument is gone, the table's come back.
  if (!stored || !ExtensionUtil::Contains(*stored, arg)) return;
  *stored = make<List<std::string>>((*stored)->items);
  ExtensionUtil::Remove(*stored, arg);
}
function_helper::Args function_helper::GetFunctionArgsByData(const Value& data) {
  SCRIPTED_STATIC(function_helper, GetFunctionArgsByData, data);
  return data.is<function>() ? GetFunctionArgs(data.as<Row>()) : nullptr;
}

// ---- the way up

// A function and its ancestors, up to the last one that can be reached.
static std::vector<Ref<function>> wayUp(Ref<function> row) {
  std::vector<Ref<function>> way;
  // A row met before ends the walk, as a circle in `em` would otherwise keep it going forever.
  while (row && std::find(way.begin(), way.end(), row) == way.end()) {
    way.push_back(row);
    row = row->em() > 0 ? function_helper::GetFunction(row->em()) : nullptr;
  }
  return way;
}

function_helper::Row function_helper::GetParentFunction(const Row& func) {
  SCRIPTED_STATIC(function_helper, GetParentFunction, func);
  return func ? wayUp(func).back() : nullptr;
}
// Gives the ancestor just below the root. With `func` 40 under 30, 30 under 20 and 20 under 10,
// the way from 30 is 30, 20, 10 and the result is 20. If `parent` is itself the root, the result
// is `func`.
function_helper::Row function_helper::GetParentFunction(const Row& func, const Row& parent) {
  SCRIPTED_STATIC(function_helper, GetParentFunction, func, parent);
  if (!parent) return nullptr;
  const auto way = wayUp(parent);
  return way.size() > 1 ? way[way.size() - 2] : func;
}
function_helper::Row function_helper::GetFirstTabFunction(const Row& func) {
  SCRIPTED_STATIC(function_helper, GetFirstTabFunction, func);
  return GetParentFunction(func, GetFunction(func->em()));
}

int32_t function_helper::GetFuncEmId(int32_t funcId) {
  SCRIPTED_STATIC(function_helper, GetFuncEmId, funcId);
  const auto root = GetParentFunction(GetFunction(funcId));
  return root ? root->id() : funcId;
}
int32_t function_helper::GetFather(int32_t funcId) {
  SCRIPTED_STATIC(function_helper, GetFather, funcId);
  const int32_t* known = ways().roots.tryGet(funcId);
  return known ? *known : GetFatherId(funcId);
}
int32_t function_helper::GetFatherId(int32_t funcId) {
  SCRIPTED_STATIC(function_helper, GetFatherId, funcId);
  const auto way = wayUp(GetFunction(funcId));
  const int32_t root = way.empty() ? funcId : way.back()->id();
  // An unknown id is stored as its own root, so GetFather does not look it up again.
  ways().roots.set(funcId, root);
  // All rows on the way share the root: asking for 30 under 20 under 10 stores 10 for all three.
  for (const auto& row : way) ways().roots.set(row->id(), root);
  return root;
}

void navigate(int32_t functionId, std::vector<std::string> arguments) {
  const auto function = function_helper::GetFunction(functionId);
  if (function) function_helper::Navigate(function, arguments.empty() ? nullptr : make<List<std::string>>(arguments));
}

}  // namespace GameData
