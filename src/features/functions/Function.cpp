/*
 * Keeps runtime objects by function id and works out when their red dots and particles show.
 * registry() fills itself on first use with the feature, activity and investment objects;
 * GetFunction then hands out the special object of an id or makes a plain one. CheckNotice by id
 * normally queues the id, Update takes one waiting id a frame, isDue weighs its rule, and a
 * changed dot is stored and announced by events. OnPlayerData resets the dots when the player's
 * data is replaced, while the objects live on.
 */
#include "features/functions/Function.h"

#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "engine/Engine.h"
#include "engine/time.h"
#include "events/EventDispatcher.h"
#include "events/FunctionEvents.h"
#include "events/MainUIEvents.h"
#include "features/functions/function_helper.h"
#include "features/functions/kinds.h"
#include "features/investment/investmentChecks.h"
#include "features/investment/InvestmentDataManager.h"
#include "frame/updateDelegates.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "net/TessikWorld.h"
#include "script/callOn.h"
#include "storage/SystemConfig.h"
#include "tables/system/displayHelpers.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

// The GNU linker supplies these two symbols for a section named functions: its first entry and one
// past its last.
extern const GameData::SpecialFunction* const __start_functions[];
extern const GameData::SpecialFunction* const __stop_functions[];

namespace GameData {

DESCRIBE(ICheckNotice, ICheckOpen, Function)

// ---- the objects by their ids

struct Function::Registry {
  Ref<Function> find(int32_t id) const {
    const auto special = specials.tryGet(id);
    return special ? *special : plain.get(id);
  }
  static constexpr double kDone = -1;

  OrderedMap<int32_t, Ref<Function>> specials, plain;
  OrderedMap<int32_t, Ref<Function>> investments;  // those of the specials that belong to investments
  OrderedSet<int32_t> ofScripts;
  OrderedMap<int32_t, double> waiting;  // when a check was asked for, or kDone
  bool startCheck = false, isUpdated = false, isFilled = false;
  const bool isClosePerFrameCheckNotice = SystemConfig::GetValueInCfg("IsClosePerFrameCheckNotice") == "1";
};

// Some of the objects that fill it look into it themselves.
Function::Registry& Function::registry() {
  Registry& all = eng::single<Registry>();
  if (all.isFilled) [[likely]]
    return all;
  // Set before the filling, not after: AddSpecialFunction and AddInvestmentFunction call
  // registry() again and would otherwise start the filling anew without end.
  all.isFilled = true;
  try {
    AddFeatureFunctions();
    AddActivityFunction();
    AddInvestmentFunction();
  } catch (...) {  // without its tables; the next use tries again
    all.specials.clear();
    all.investments.clear();
    all.isFilled = false;
    throw;
  }
  return all;
}

// All that FUNCTION has entered, from the lowest id up.
void Function::AddFeatureFunctions() {
  // The map makes the order independent of how the entries lie in the section. An id claimed twice
  // throws through registry(), which then drops the half-filled maps.
  std::map<int32_t, const SpecialFunction*> byId;
  for (auto entry = __start_functions; entry != __stop_functions; entry++)
    for (const int32_t id : (*entry)->ids)
      if (!byId.emplace(id, *entry).second) throw DuplicateKey(fmt("two classes answer for the function {0}", id));
  for (const auto& [id, special] : byId)
    if (const auto row = function_helper::GetFunction(id)) AddSpecialFunction(id, special->make(row));
}

// Gives an object even for an id without a row; its function field is then null. The new object is
// kept for later calls.
Ref<Function> Function::GetFunction(int32_t functionId) {
  SCRIPTED_STATIC(Function, GetFunction, functionId);
  Registry& all = registry();
  if (auto known = all.find(functionId)) return known;
  return all.plain.set(functionId, make<Function>(function_helper::GetFunction(functionId)));
}

// Ignores an id that the scripts have taken, and only logs when another object holds it. The
// caller isn't told that its object was turned down, so AddInvestmentFunction looks the id up
// again and compares.
void Function::AddSpecialFunction(int32_t functionId, const Ref<Function>& function) {
  SCRIPTED_STATIC(Function, AddSpecialFunction, functionId, function);
  Registry& all = registry();
  if (all.ofScripts.has(functionId)) return;
  if (all.specials.has(functionId))
    LoggerHelper::Error("AddSpecialFunction error,重复了" + toText(functionId), true);
  else
    all.specials.add(functionId, function);
}

// Also those that only the player's other character has: functions are made once for both, the regular and the season's.
void Function::addTabs(const std::function<void(Function& tab)>& giveRules) {
  GameData::function::table.each([&](const Ref<GameData::function>& row) {
    if (row->em() != function->id()) return;
    const auto tab = make<Function>(row);
    giveRules(*tab);
    AddSpecialFunction(row->id(), tab);
  });
}

// registry() comes first, so the client's objects are in place and can be replaced. With the id in
// ofScripts, a later AddSpecialFunction for it is ignored.
void Function::RegisterSpecialFunction(int32_t functionId, const std::string& name) {
  SCRIPTED_STATIC(Function, RegisterSpecialFunction, functionId, name);
  Registry& all = registry();
  all.ofScripts.add(functionId);
  all.specials.remove(functionId);
  all.specials.set(functionId, make<Function>(function_helper::GetFunction(functionId), true, name));
}

// Replaces only the plain object. An id in specials still answers with its special one, because
// find() looks there first.
void Function::RegisterByLua(int32_t functionId) {
  SCRIPTED_STATIC(Function, RegisterByLua, functionId);
  Registry& all = registry();
  all.plain.remove(functionId);
  all.plain.set(functionId, make<Function>(function_helper::GetFunction(functionId), true, "LuaFunction"));
}

bool Function::IsSpecialFunction(int32_t functionId) {
  SCRIPTED_STATIC(Function, IsSpecialFunction, functionId);
  const Registry& all = registry();
  return all.specials.has(functionId) || all.ofScripts.has(functionId);
}

namespace {
// A missing check isn't a no: without one, isDue asks OnCheckNotice, which may find a dot among
// the tabs.
struct NoNotice : ICheckNotice {
  bool OnCheckNotice() override { return false; }
};
// IsOpen takes a missing check as open, so closing an investment needs a rule that says no.
struct Closed : ICheckOpen {
  bool OnCheckOpen(bool) override { return false; }
};
}  // namespace

// Runs at the first filling and again from OnPlayerData. Known investments are closed first, then
// those in InvestmentDic get live rules on the same objects, so references to them stay good. One
// that the last character had and this one lacks ends up closed.
void Function::AddInvestmentFunction() {
  SCRIPTED_STATIC(Function, AddInvestmentFunction);
  Registry& all = registry();
  for (auto& [id, function] : all.investments) {  // until it turns out that there still is such an investment
    function->SetCheckNotice(make<NoNotice>());
    function->SetCheckOpen(make<Closed>());
  }
  if (!ofPlayer<InvestmentDataManager>()) return;
  const auto investments = ofPlayer<InvestmentDataManager>()->InvestmentDic;
  for (const Value& key : investments->keys()) {
    const auto investment = investments->at(key).to<Ref<Investment>>();
    const auto id = investment->InvestmentTypeFunctionId();
    Ref<Function> function = all.investments.get(id);
    if (!function) {
      const auto row = function_helper::GetFunction(id);
      if (!row) continue;
      function = make<Function>(row);
      AddSpecialFunction(id, function);
      if (all.specials.get(id) != function) continue;  // somebody else answers for the id
      all.investments.add(id, function);
    }
    function->SetCheckNotice(make<InvestmentCheckNotice>(investment));
    function->SetCheckOpen(make<InvestmentCheckOpen>(investment));
  }
}

void Function::OnPlayerData() {
  SCRIPTED_STATIC(Function, OnPlayerData);
  if (!eng::singlePlace<Registry>()) return;  // nobody has asked for a function yet
  AddInvestmentFunction();
  Registry& all = registry();
  for (auto functions : {&all.specials, &all.plain})
    for (auto& [id, function] : *functions) {
      // Assigned directly, so no event goes out for a dot that vanishes here. The listener flags
      // stay as they are.
      function->_isNotice = function->startsWithNotice();
      function->particleVisible = false;
    }
}

// ---- red dots that wait for their check

void Function::checkNotices(std::initializer_list<int32_t> functionIds) {
  for (const int32_t id : functionIds) CheckNotice(id);
}

void Function::CheckNotice(int32_t functionId) {
  SCRIPTED_STATIC(Function, CheckNotice, functionId);
  if (registry().isClosePerFrameCheckNotice)
    CheckNoticeImmediately(functionId);
  else
    DelayCheckNotice(functionId);
}

// An object without a row is skipped, since CheckNotice reads the id from it.
void Function::CheckNoticeImmediately(int32_t functionId) {
  SCRIPTED_STATIC(Function, CheckNoticeImmediately, functionId);
  const auto one = GetFunction(functionId);
  if (one->function) one->CheckNotice();
}

// Asking again for a waiting id only renews its time, so ten requests in one frame end in one
// check. Update is registered with the first request and not again.
void Function::DelayCheckNotice(int32_t functionId) {
  SCRIPTED_STATIC(Function, DelayCheckNotice, functionId);
  Registry& all = registry();
  if (!all.isUpdated) TessikWorld::RegisterUpdate<FunctionUpdateDelegate>("Function.Update", &Function::Update);
  all.isUpdated = true;  // for the rest of the run
  all.waiting.set(functionId, eng::realTimeD());
  all.startCheck = true;
}

// Example: two ids are asked for at 5.0. An Update at 5.0 leaves both, since a request must be
// older than now; at 5.1 one is checked, at 5.2 the other, and the Update after that finds only
// finished entries and leaves startCheck false, so later frames return at once.
void Function::Update() {
  SCRIPTED_STATIC(Function, Update);
  Registry& all = registry();
  if (!all.startCheck || !PlayerAvatar::Player()) return;  // the rules ask about him: between two characters they wait
  const double now = eng::realTimeD();
  all.startCheck = false;
  for (auto& [id, time] : all.waiting) {
    if (time == Registry::kDone) continue;
    all.startCheck = true;
    if (time >= now) continue;
    // The id refers into the map, which the check may change, so it is copied. The mark is set
    // before the call, so that a request made during the check isn't overwritten.
    const int32_t due = id;
    time = Registry::kDone;
    try {
      CheckNoticeImmediately(due);  // may change what waits
    } catch (const std::exception& error) {
      // The entry is already marked done, so a rule that throws isn't tried again until somebody
      // asks for it.
      LoggerHelper::Except(error, "the red dot of function " + toText(due));
    }
    return;
  }
}

bool Function::areChecksWaiting() { return registry().startCheck; }

void Function::ResetAllFunction() {
  SCRIPTED_STATIC(Function, ResetAllFunction);
  registry().waiting.clear();
}

// ---- an object by its id

bool Function::IsOpen(int32_t functionId, bool isTip) {
  SCRIPTED_STATIC(Function, IsOpen, functionId, isTip);
  return !Global::CheckCloseFunction(functionId) && GetFunction(functionId)->IsOpen(isTip);
}
void Function::CloseNotice(int32_t functionId) {
  SCRIPTED_STATIC(Function, CloseNotice, functionId);
  GetFunction(functionId)->CloseNotice();
}
bool Function::IsNotice(int32_t functionId) {
  SCRIPTED_STATIC(Function, IsNotice, functionId);
  return GetFunction(functionId)->IsNotice();
}
bool Function::ParticleVisible(int32_t functionId) {
  SCRIPTED_STATIC(Function, ParticleVisible, functionId);
  return GetFunction(functionId)->ParticleVisible();
}
void Function::CheckParticleVisible(int32_t functionId) {
  SCRIPTED_STATIC(Function, CheckParticleVisible, functionId);
  GetFunction(functionId)->CheckParticleVisible();
}
void Function::ClickHandler(int32_t functionId) {
  SCRIPTED_STATIC(Function, ClickHandler, functionId);
  GetFunction(functionId)->OnClickHandler();
}
void Function::DoActivity(int32_t functionId, bool isNotice) {
  SCRIPTED_STATIC(Function, DoActivity, functionId, isNotice);
  GetFunction(functionId)->DoActivity(isNotice);
}
// A flag and not a count: after two AddListener calls, one RemoveListener is enough to stop
// ON_NOTICE_CHANGE.
void Function::AddListener(int32_t functionId) {
  SCRIPTED_STATIC(Function, AddListener, functionId);
  GetFunction(functionId)->isListener = true;
}
void Function::RemoveListener(int32_t functionId) {
  SCRIPTED_STATIC(Function, RemoveListener, functionId);
  GetFunction(functionId)->isListener = false;
}
void Function::AddParticleListener(int32_t functionId) {
  SCRIPTED_STATIC(Function, AddParticleListener, functionId);
  GetFunction(functionId)->isParticleListener = true;
}
void Function::RemoveParticleListener(int32_t functionId) {
  SCRIPTED_STATIC(Function, RemoveParticleListener, functionId);
  GetFunction(functionId)->isParticleListener = false;
}

// ---- one object

Function::Function(const Ref<GameData::function>& func, bool runLua, const std::string& name)
    : function(func), runLua(runLua), name_(name) {}

// S_Assgin runs before the other callbacks are fetched, so the script has its function by then. If
// no script object comes back, the callbacks stay empty and the client's own answers apply.
void Function::made() {
  if (const auto object = runLua ? newScriptObject(name_) : nullptr) {
    luaScritp = object;
    if (const Callback<void(Ref<Function>)> assign = object->function("S_Assgin")) assign(this);
    _doActivity = object->function("S_DoActivity");
    _checkNoticeFunc = object->function("S_CheckNotice");
    _closeNoticeFunc = object->function("S_CloseNotice");
    _isNoticeFunc = object->function("S_IsNotice");
    _isOpenFunc = object->function("S_IsOpen");
    _clickHandlerFunc = object->function("S_ClickHandler");
    _checkParticleVisibleFunc = object->function("S_CheckParticleVisible");
    _onCheckNoticeFunc = object->function("S_OnCheckNotice");
  }
  SCRIPTED_MADE();
}

void Function::SetCheckNotice(const Ref<ICheckNotice>& checkNotice) {
  SCRIPTED(SetCheckNotice, checkNotice);
  _checkNotice = checkNotice;
}
void Function::SetCheckOpen(const Ref<ICheckOpen>& checkOpen) {
  SCRIPTED(SetCheckOpen, checkOpen);
  _checkOpen = checkOpen;
}

// Scripts answer with a number, and only 1 means yes. With neither a script nor an adapter, the
// function counts as open.
bool Function::IsOpen(bool isTip) {
  SCRIPTED(IsOpen, isTip);
  if (_isOpenFunc) return _isOpenFunc(isTip) == 1;
  return !_checkOpen || _checkOpen->OnCheckOpen(isTip);
}
void Function::DoActivity(bool isNotice) {
  SCRIPTED(DoActivity, isNotice);
  if (_doActivity) _doActivity(isNotice);
}
// Reads the stored dots of the tabs without checking them anew, so a tab must have had its own
// check before it counts here. S_OnCheckNotice replaces just this rule, while S_CheckNotice
// replaces the whole of CheckNotice.
bool Function::OnCheckNotice() {
  SCRIPTED(OnCheckNotice);
  if (_onCheckNoticeFunc) return _onCheckNoticeFunc() == 1;
  const auto tabs = function_helper::GetTabList(function->id(), true);
  bool any = false;
  if (tabs)
    for (const auto& tab : *tabs) any |= IsNotice(tab->id());
  return any;
}
void Function::OnClickHandler() {
  SCRIPTED(OnClickHandler);
  if (_clickHandlerFunc) _clickHandlerFunc();
}
bool Function::OnCheckParticleVisible() {
  SCRIPTED(OnCheckParticleVisible);
  return false;
}

static void tellStrongTips(int32_t id) {
  const auto ids = strong_tips_helper::StrongTipFuncIdSet();
  if (ExtensionUtil::Contains(ids, id)) EventDispatcher::TriggerEvent(MainUIEvents::REFRESH_BE_STRONG_TIP);
}

// The reason is worked out even for a closed function, so a rule has to cope with that. An adapter
// replaces OnCheckNotice, the tabs included.
bool Function::isDue() {
  const bool hasReason = _checkNotice ? _checkNotice->OnCheckNotice() : OnCheckNotice();
  return function_helper::IsOpen(function, false, false) && hasReason;
}

void Function::CheckNotice() {
  SCRIPTED(CheckNotice);
  if (_checkNoticeFunc) return _checkNoticeFunc();
  const bool isShown = isDue();
  const int32_t id = function->id();
  // Written even when the dot hasn't changed: the data object is made anew with the player while
  // this object lives on, so it may not know the dot yet.
  if (const auto dots = ofPlayer<FunctionData>()) dots->UpdateFunctionNotice(id, isShown);
  if (isShown == _isNotice) return;
  _isNotice = isShown;
  // _isNotice is already set here, because the function checked next may read it through its tabs.
  // The chain ends where a dot doesn't change or em() is 0.
  if (function->em() != 0) CheckNotice(function->em());
  tellStrongTips(id);
  EventDispatcher::TriggerEvent(MainUIEvents::UPDATE_NOTICE, function->location());
  if (isListener) EventDispatcher::TriggerEvent(FunctionEvents::ON_NOTICE_CHANGE, id);
}

// Puts the dot out without asking the rule, so a later CheckNotice lights it again if the reason
// still holds.
void Function::CloseNotice() {
  SCRIPTED(CloseNotice);
  if (_closeNoticeFunc) return _closeNoticeFunc();
  if (!_isNotice) return;
  _isNotice = false;
  const int32_t id = function->id();
  if (const auto dots = ofPlayer<FunctionData>()) dots->UpdateFunctionNotice(id, false);
  if (!isListener) return;
  if (function->em() != 0) CheckNotice(function->em());
  EventDispatcher::TriggerEvent(FunctionEvents::ON_NOTICE_CHANGE, id);
  tellStrongTips(id);
}

bool Function::IsNotice() {
  SCRIPTED(IsNotice);
  return _isNoticeFunc ? _isNoticeFunc() == 1 : _isNotice;
}

void Function::CheckParticleVisible() {
  SCRIPTED(CheckParticleVisible);
  if (_checkParticleVisibleFunc) return _checkParticleVisibleFunc();
  showParticle(OnCheckParticleVisible());
}
void Function::CloseParticleVisible() {
  SCRIPTED(CloseParticleVisible);
  showParticle(false);
}
void Function::showParticle(bool isVisible) {
  if (isVisible == particleVisible) return;
  particleVisible = isVisible;
  if (isParticleListener) EventDispatcher::TriggerEvent(FunctionEvents::ON_PARTICLE_VISIBLE_CHANGE, function->id());
}
bool Function::ParticleVisible() {
  SCRIPTED(ParticleVisible);
  return particleVisible;
}

// For scripts that do their work once a frame only.
bool Function::HasExctute() {
  // Example: in frame 10, with 9 stored, the first call sets the flag and gives true, and so do
  // further calls until ClearExcuteState. After that frame 10 gives false, and frame 11 starts
  // with true again.
  SCRIPTED(HasExctute);
  if (!isOneFrameExcuteOnce) return false;
  if (_frameCount < eng::frame()) {
    _isCurrentFrameExcuted = true;
    _frameCount = eng::frame();
  }
  return _isCurrentFrameExcuted;
}
void Function::ClearExcuteState() {
  SCRIPTED(ClearExcuteState);
  _isCurrentFrameExcuted = false;
}

}  // namespace GameData
