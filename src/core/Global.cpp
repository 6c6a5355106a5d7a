/*
 * Keeps the clocks synchronised with the server and puts questions to the scripts. Each server
 * stamp is stored with the real time of its arrival, and the current time is computed from the two
 * on demand. Script answers come through ask, which uses Global::inst, or askTable, which uses a
 * table kept in a static field; both look their object up on first use and try again while it is
 * missing.
 */
#include "core/Global.h"

#include "core/log/LoggerHelper.h"
#include "engine/Engine.h"
#include "engine/time.h"
#include "kernel/format.h"
#include "kernel/List.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "net/HttpUtils.h"
#include "script/lua/Lua.h"
#include "storage/SystemConfig.h"

DESCRIBE(Global)

namespace {
// A stamp of the server, and when it came.
struct Stamp {
  uint64_t ms = 0;
  double at = 0;

  // The time passed since arrival is added in whole milliseconds: a stamp of 5000 taken at 10.0 s
  // reads 7500 at 12.5 s. A stamp of 0 means no time is known and stays 0 instead of counting up.
  uint64_t now() const { return ms == 0 ? 0 : ms + uint64_t(trunc64((Global::GetRealTime() - at) * 1000)); }
};

struct State {
  Stamp server, local;
  bool firstSync = true, refreshLocal = true;
  std::string platform;
};
State& state() { return eng::single<State>(); }

Value call(const Value& function, std::span<const Value> arguments = {}) {
  return function.to<Ref<Callable>>()->call(arguments);
}

// A member of the scripts' global object, called when it is a function. Missing without that object.
std::optional<Value> ask(const char* member, std::span<const Value> arguments = {}) {
  // The lookup is repeated on each call until it succeeds, so asking before the scripts are ready
  // does no lasting harm. What is kept is the function, and it is called anew for every question.
  if (!Global::inst) Global::inst = script::lua().globals().function("LuaGlobal.New");
  if (!Global::inst) return std::nullopt;
  Value value = Global::inst()->at(member);
  return value.is<Callable>() ? call(value, arguments) : value;
}

template<class T> T ask(const char* member, T otherwise, std::span<const Value> arguments = {}) {
  // The fallback covers only a missing global object. If the object is there but its answer is
  // none, MissingKey is thrown instead. Dates may come as text or as Date.
  auto value = ask(member, arguments);
  if (!value) return otherwise;
  if (value->isNone()) throw MissingKey(std::string("the scripts' global object does not answer ") + member);
  if constexpr (std::is_same_v<T, Date>)
    return value->is<std::string>() ? Date::parse(value->view()) : value->to<Date>();
  else
    return value->to<T>();
}

Value askTable(Ref<AnyMap>& table, const char* path, const char* member) {
  // The table is taken by reference, so a successful lookup fills the caller's static field and
  // later calls skip it. The path may lead to the table itself or to a function that returns it.
  if (!table) {
    Value found = script::lua().globals().find(path);
    table = (found.is<Callable>() ? call(found) : found).to<Ref<AnyMap>>();
  }
  Value function = table ? table->at(member) : Value();
  // A missing table or member gives a none Value, which is handed on without a call.
  return function.isNone() ? function : call(function);
}
Value askSeason(const char* member) {
  return askTable(Global::luaSeasonOpenManagerScript, "LuaSeasonOpenManager.New", member);
}
}  // namespace

double Global::GetRealTime() {
  SCRIPTED_STATIC(Global, GetRealTime);
  return eng::frameRealTimeD();
}

// Stamps 1000, 2000 and 3000 in a row leave the server clock on 3000 and the local clock on 2000,
// as the first only clears firstSync and the second uses up refreshLocal. Until that second stamp
// localTimeStamp returns 0.
void Global::serverTimeStamp(uint64_t stamp) {
  State& s = state();
  // One Stamp serves both clocks, so they agree exactly when both are set.
  Stamp now{stamp, GetRealTime()};
  if (s.refreshLocal && !std::exchange(s.firstSync, false)) {  // the first one is never the base of the local clock
    s.refreshLocal = false;
    s.local = now;
  }
  s.server = now;
}
uint64_t Global::serverTimeStamp() { return state().server.now(); }
uint32_t Global::serverTimeStampSecond() { return low32(double(serverTimeStamp()) * 0.001); }
uint64_t Global::localTimeStamp() { return state().local.now(); }
OPEN_STATIC_GETTER(Global, serverTimeStamp, static_cast<uint64_t (*)()>(&Global::serverTimeStamp));
OPEN_STATIC_SETTER(Global, serverTimeStamp, static_cast<void (*)(uint64_t)>(&Global::serverTimeStamp));
OPEN_STATIC_GETTER(Global, serverTimeStampSecond, &Global::serverTimeStampSecond);
OPEN_STATIC_GETTER(Global, localTimeStamp, &Global::localTimeStamp);

// This only raises a flag: the local clock runs on from its old base until the next server stamp
// arrives.
void Global::RefreshLocalTimeStamp() {
  SCRIPTED_STATIC(Global, RefreshLocalTimeStamp);
  state().refreshLocal = true;
}

int32_t Global::DateTime2TimeStamp(const std::string& timeStr) {
  SCRIPTED_STATIC(Global, DateTime2TimeStamp, timeStr);
  // The base of 08:00 makes this a Unix time for text written in UTC+8: "1970-01-01 08:01:00"
  // gives 60.
  return trunc32((Date::parse(timeStr) - Date(1970, 1, 1, 8)).totalSeconds());
}

bool Global::CheckCloseFunction(int32_t func_id) {
  SCRIPTED_STATIC(Global, CheckCloseFunction, func_id);
  auto closed = split(SystemConfig::GetValueInCfg("ClosedFunctionIds"), ",");
  // Whole entries are compared, so 12 is not found in "112,120".
  return std::find(closed.begin(), closed.end(), toText(func_id)) != closed.end();
}

void Global::ReportAPM(int32_t code, const std::string& msg) {
  SCRIPTED_STATIC(Global, ReportAPM, code, msg);
  HttpUtils::reportError(code, msg);
  LoggerHelper::Info(fmt("[Global] APM 上报, code = {0} errorMsg = {1}", code, msg));
}

std::string Global::GetServerPlatform() {
  SCRIPTED_STATIC(Global, GetServerPlatform);
  std::string& platform = state().platform;
  // The last answer is remembered and serves while the scripts give none; before the first one it
  // is empty.
  if (auto answer = ask("S_GetServerPlatform"); answer && !answer->isNone()) platform = answer->to<std::string>();
  return trim(platform);
}
int32_t Global::IsOpenLegionSwich() {
  SCRIPTED_STATIC(Global, IsOpenLegionSwich);
  return ask("S_IsOpenLegionSwich").value_or(0).to<int32_t>();
}
int32_t Global::IsOpenedFamiy() {
  SCRIPTED_STATIC(Global, IsOpenedFamiy);
  return ask("S_IsOpenedFamiy").value_or(0).to<int32_t>();
}

// Without the scripts' object the date is the largest possible, so a test whether it has been
// reached fails.
Date Global::GetMergeServerDate() {
  SCRIPTED_STATIC(Global, GetMergeServerDate);
  return ask("S_GetCombineServerDate", Date::largest());
}
Date Global::GetSeasonOpenDateTime() {
  SCRIPTED_STATIC(Global, GetSeasonOpenDateTime);
  return ask("S_GetSeasonOpenDateTime", Date::largest());
}
Date Global::GetSeasonFirstDateTime() {
  SCRIPTED_STATIC(Global, GetSeasonFirstDateTime);
  return ask("S_GetSeasonFirstDateTime", Date::largest());
}
Date Global::LuaMaxTimeStamp() {
  STATIC_GETTER(Global, LuaMaxTimeStamp);
  return ask("MaxDataTime", Date::largest());
}
Date Global::GetSeriesLordActivityDateTime() {
  SCRIPTED_STATIC(Global, GetSeriesLordActivityDateTime);
  return ask("S_GetSeriesLordActivityDateTime", Date::largest());
}

// A query of the scripts, and the answer without them.
#define ASK(type, name, member, otherwise) \
  type Global::name() {                    \
    SCRIPTED_STATIC(Global, name);         \
    return ask<type>(member, otherwise);   \
  }
// The last argument stands in only when the scripts' object is missing, as in ask. For the rate it
// is 1, which leaves prices unchanged in GetMarketCurrencyValue.
ASK(int32_t, GetMergeServerFrequency, "CombineServerFrequency", 0)
ASK(int32_t, GetSyncSystemSeriesId, "SyncSystemSeriesId", 0)
ASK(int32_t, GetNoSpeakTime, "S_GetNoSpeakTime", 0)
ASK(int32_t, GetCurOrDefaultWarSpirit, "S_GetCurOrDefaultWarSpirit", 0)
ASK(bool, IsImperialValleyTime, "S_IsImperialValleyTime", false)
ASK(int32_t, GetMarketCurrencyId, "S_GetMarketCurrencyId", 2)
ASK(float, GetMarketCurrencyValue2, "S_GetMarketCurrencyRate", 1)
ASK(bool, IsShowTradeTransitFunc2, "S_IsShowTradeTransitFunc2", false)
ASK(int32_t, GetBroRunPanelId, "S_GetBroRunPanelId", 2982)
#undef ASK

bool Global::IsStatisfyLordActivityStage(int32_t stageId) {
  SCRIPTED_STATIC(Global, IsStatisfyLordActivityStage, stageId);
  // The span points at this local, which therefore has to live until the call returns.
  const Value stage = stageId;
  return ask("IsStatisfyLordActivityStage", false, {&stage, 1});
}

int32_t Global::GetMarketCurrencyValue(int32_t price) {
  SCRIPTED_STATIC(Global, GetMarketCurrencyValue, price);
  float rate = GetMarketCurrencyValue2();
  // A rate of 1 avoids the float, which is exact for whole numbers only up to 16777216. Otherwise
  // the result is rounded down: 15 at 0.5 gives 7.
  return rate == 1 ? price : trunc32(std::floor(float(price) * rate));
}

bool Global::IsSeasonDurationTime() {
  SCRIPTED_STATIC(Global, IsSeasonDurationTime);
  return askSeason("S_IsSeasonDurationTime").to<bool>();
}
bool Global::IsSeasonOpenAtDay() {
  SCRIPTED_STATIC(Global, IsSeasonOpenAtDay);
  return askSeason("S_IsSeasonOpenAtDay").to<bool>();
}
int32_t Global::GetCurManorMode() {
  SCRIPTED_STATIC(Global, GetCurManorMode);
  // This path names no New function; askTable calls what it finds only if it is callable.
  return askTable(Global::luaCurManorModeScript, "SeasonCrossManorDataFacade", "GetCurManorMode").to<int32_t>();
}
