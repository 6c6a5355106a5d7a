/*
 * Models one kind of investment and the days of the monthly one, joining table rows with what the
 * server last sent. An Investment builds its ladder of plans and one InvestmentData per return in
 * made(), and server messages then flow through pass() into those returns. Texts and amounts
 * follow ShowInvestmentLevel, which the panel must set to a plan's id first, while the tips are
 * reckoned on MaxInvestment. The setters raise events after the new value is stored, so listeners
 * can read back at once. The red dot rests on a small cache entry, kept in local storage together
 * with those of the other kinds.
 */
#include "features/investment/Investment.h"

#include "core/EntityPropertyDefine.h"
#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "core/public_config.h"
#include "core/time/TessikTimeUtil.h"
#include "events/InvestmentEvents.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/investment/InvestmentDataManager.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "tables/instance/event_cnds_helper.h"
#include "tables/rules.h"
#include "tables/shop/investmentHelpers.h"
#include "tables/system/ParamCells.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {

using GameData::ParamCells;

DESCRIBE(InvestmentData, InvestmentCache, Investment, MonthInvestmentData)
OPEN_NEW(MonthInvestmentData, const Ref<GameData::month_investment>&);
OPEN_NEW(Investment, const Ref<GameData::investment_type>&);

static constexpr int32_t kAtOnceText = 22012, kNowText = 22013, kAtLevelText = 22014, kTimesText = 22015;
static constexpr int32_t kDayText = 22029;

// The tip stands where the stake has come back so many whole times, if the parameter lists that number.
static std::string tipOf(int32_t now, int32_t before, int32_t listedIn) {
  // The number must change with this very return, or the tip would stand at each later return as
  // well. Going from 1 to 2 gives a tip if 2 is listed; going from 1 to 3 tests 3 alone and passes
  // over 2.
  if (now == before || !GameData::holds(ParamCells::list(listedIn)->items, now)) return "";
  return ExtensionUtil::ToLanguage(kTimesText, double(now));
}

// ---- One return

void InvestmentData::UpdateServerData(const Ref<PbInvestmentPlanData>& data) {
  // Needs a message, since the event takes its index from it. The data is stored before the event,
  // as the listeners read Status() and DrawInvestmentLevel() again.
  SCRIPTED(UpdateServerData, data);
  data_ = data;
  EventDispatcher::TriggerEvent(InvestmentEvents::InvestmentUpdate, int32_t(data->investment_index));
}

int32_t InvestmentData::Status() const {
  GETTER(Status);
  // Until the server has sent this return it counts as not yet drawable.
  return data_ ? int32_t(data_->investment_status) : 1;
}

int32_t InvestmentData::DrawInvestmentLevel() const {
  GETTER(DrawInvestmentLevel);
  return data_ ? int32_t(data_->investment_level) : 0;
}

bool InvestmentData::isFree() const {
  return data_ && data_->extend && data_->extra<uint32_t>("free_status", 1) == 1 && Status() != 1;
}

static Ref<GameData::investment_plan> shownPlan(const Handle<Investment>& investment) {
  return GameData::investment_plan_helper::GetConfig(investment->ShowInvestmentLevel);
}

std::string InvestmentData::condition() const {
  GETTER(condition);
  const auto plan = shownPlan(investment_);
  // Number 0 has no row in the plan's lists, so the others are shifted by one: return 3 reads
  // event()[2] and rewards_rat()[2]. The shown plan must be long enough for that, which is why the
  // panel cuts its list of returns to the plan.
  if (InvestmentIndex == 0) return ExtensionUtil::ToLanguage(kAtOnceText, plan->first_reback());
  const int32_t level = GameData::event_cnds_helper::GetLevel((*plan->event())[size_t(InvestmentIndex) - 1]);
  return ExtensionUtil::ToLanguage(kAtLevelText, ExtensionUtil::ToTopLevelString(level),
                                   (*plan->rewards_rat())[size_t(InvestmentIndex) - 1]);
}

int32_t InvestmentData::bindDiamond() const {
  GETTER(bindDiamond);
  const auto plan = shownPlan(investment_);
  if (InvestmentIndex == 0) return plan->first_reback();
  // The rate is a percentage of the stake, and a fraction is rounded up: a rate of 15 on a stake
  // of 250 makes 3750, then 37.5, and so 38.
  const int32_t percents = (*plan->rewards_rat())[size_t(InvestmentIndex) - 1] * plan->scale();
  return trunc32(std::ceil(float(percents) / 100));
}

int32_t InvestmentData::timesBack(int32_t returns) const {
  // Adds the share that comes at once to the first rates and drops the fraction. With a stake and
  // a first return of 100 and rates of 50 and 60, the results after 0, 1 and 2 returns are 1, 1
  // and 2, so the tip can stand at return 2. MaxInvestment is set here, because made() creates
  // returns only when it has found a plan.
  const GameData::investment_plan& plan = *investment_->MaxInvestment;
  int32_t percents = 0;
  for (int32_t i = 0; i < returns; i++) percents += (*plan.rewards_rat())[size_t(i)];
  return trunc32(std::floor(float(plan.first_reback()) / float(plan.scale()) + float(percents) / 100));
}

std::string InvestmentData::tips() const {
  GETTER(tips);
  if (InvestmentIndex == 0) return ExtensionUtil::ToLanguage(kNowText);
  return tipOf(timesBack(InvestmentIndex), timesBack(InvestmentIndex - 1), GlobalParamId::investment_plan_times_show_l);
}

// ---- One kind

using Caches = List<Ref<InvestmentCache>>;
// Season and ordinary play keep separate lists, so looking at an investment in one doesn't quiet
// the dot in the other.
static int32_t cacheSlot() {
  return GameOfTheSeasonManager::IsInSeason() ? LocalName::SeasonInvestment : LocalName::Investment;
}

void Investment::made() {
  // Made without a row, the object stays empty: no plans, no cache entry and no listener. The
  // methods that read the row or the cache must not be called on it.
  if (!config_) return;
  for (const int32_t id : *config_->investment_plan())
    if (const auto plan = GameData::investment_plan_helper::GetConfig(id)) InvestmentPlanList->items.push_back(plan);
  if (InvestmentPlanList->size() > 0) {
    // The last plan that was found counts as the highest, so the row has to list its plans in
    // rising order.
    MaxInvestment = InvestmentPlanList->items.back();
    // One more than there are rates, because number 0 comes at once: 6 rates make the returns 0 to
    // 6. The position in the list equals InvestmentIndex, and pass() relies on it.
    for (size_t i = 0; i <= MaxInvestment->rewards_rat()->size(); i++)
      InvestmentDataList->items.push_back(make<InvestmentData>(int32_t(i), this));
  }
  if (const auto stored = LocalCache::Read<Caches>(cacheSlot()))
    for (const auto& one : *stored)
      if (one->functionId == InvestmentTypeFunctionId()) investmentCache = one;
  // A fresh entry begins with zeros and reaches the storage with the first save().
  if (!investmentCache) {
    investmentCache = make<InvestmentCache>();
    investmentCache->functionId = InvestmentTypeFunctionId();
  }
  if (const auto player = PlayerAvatar::Player())
    listeners_.watch(*player, EntityPropertyDefine::level, bind(this, &Investment::onLevelChanged));
  SCRIPTED_MADE();
}

int32_t Investment::InvestmentTypeId() const {
  GETTER(InvestmentTypeId);
  return config_->id();
}
int32_t Investment::InvestmentTypeFunctionId() const {
  GETTER(InvestmentTypeFunctionId);
  return config_->new_function_id();
}
Ref<IntIntDictionary> Investment::Condition() const {
  GETTER(Condition);
  return config_->condition();
}

std::string Investment::ConditionDescription() {
  GETTER(ConditionDescription);
  // The text is built once and kept, as it depends on the row alone.
  if (!conditionDescription_.empty()) return conditionDescription_;
  enum Kind { LowestLevel = 1, BelowLevel = 4 };
  const auto arguments = make<List<std::string>>();
  // The arguments are filled in the order of the condition's entries. Bounds of the two level
  // kinds are written as levels, the others as plain numbers.
  for (const auto& [kind, bound] : *config_->condition())
    arguments->items.push_back(kind == LowestLevel || kind == BelowLevel ? ExtensionUtil::ToTopLevelString(bound)
                                                                         : toText(bound));
  return conditionDescription_ = ExtensionUtil::LuaToLanguage(config_->condition_desc(), arguments);
}

void Investment::InvestmentLevel(int32_t value) {
  SETTER(InvestmentLevel, value);
  // The exchange stores the value first and compares the old one, so a repeated message with the
  // same level raises no event.
  if (std::exchange(InvestmentLevel_, value) != value)
    EventDispatcher::TriggerEvent(InvestmentEvents::InvestmentLevelChanged);
}

void Investment::pass(const Ref<PbInvestmentPlanData>& planData) {
  // The index comes from the server and is checked before it is used as a position. A return that
  // the tables don't have is logged and dropped.
  if (planData->investment_index < InvestmentDataList->size())
    InvestmentDataList->items[planData->investment_index]->UpdateServerData(planData);
  else
    LoggerHelper::Error(fmt("investment {0} has no return {1}", InvestmentTypeId(), planData->investment_index));
}

void Investment::UpdateServerInvestmentInfo(const Ref<PbInvestmentPlanInfo>& planInfo) {
  SCRIPTED(UpdateServerInvestmentInfo, planInfo);
  // The level goes first, because the items compare it with the level of the last drawing when the
  // returns' events reach them.
  InvestmentLevel(int32_t(planInfo->investment_level));
  // The loop runs over a copy, since each update raises an event and its handlers may change the
  // message's list.
  for (const auto& planData : std::vector(planInfo->data)) pass(planData);
  checkDaily();
}

void Investment::UpdateServerInvestmentData(const Ref<PbInvestmentPlanData>& planData) {
  SCRIPTED(UpdateServerInvestmentData, planData);
  pass(planData);
  CheckNotice();
}

// ---- Its red dot: daily until he has invested, and when he is first able to

void Investment::save() const {
  // The stored list is read anew each time, because this object knows only its own entry. That
  // entry is replaced and the others are written back as they were.
  const auto stored = LocalCache::Read<Caches>(cacheSlot());
  const auto all = stored ? stored : make<Caches>();
  std::erase_if(all->items, [this](const auto& one) { return one->functionId == investmentCache->functionId; });
  all->items.push_back(investmentCache);
  LocalCacheHelper::Write(cacheSlot(), all, 0, 0);
  CheckNotice();
}

void Investment::Look() {
  SCRIPTED(Look);
  // The two marks are separate: the first quiets the dot for today, the second for good. If both
  // are due, both are saved, and each save checks the dot again.
  if (!isToday(investmentCache->openTime)) {
    investmentCache->openTime = int32_t(Global::serverTimeStampSecond());
    save();
  }
  if (investmentCache->firstCanInvestment != 1) return;
  investmentCache->firstCanInvestment = 2;
  save();
}

void Investment::onLevelChanged() {
  // The mark only moves from 0 to 1 here and from 1 to 2 in Look(), so further levels don't light
  // the dot again for the same news. A result other than 0 from the check means that a condition
  // isn't met.
  if (investmentCache->firstCanInvestment != 0) return;
  if (PlayerAvatar::Player()->CheckLimitWithIntIntDictionary(Condition(), false) != 0) return;
  investmentCache->firstCanInvestment = 1;
  save();
}

bool Investment::IsNotice() const {
  SCRIPTED(IsNotice);
  // With level 0 and a look earlier today, the dot still stands if the mark is 1. Once a plan is
  // bought neither reason counts.
  return InvestmentLevel() == 0 && (!isToday(investmentCache->openTime) || investmentCache->firstCanInvestment == 1);
}

void Investment::checkDaily() {
  CheckNotice();
  // Each run sets the next one. After midnight the last look is no longer of today, so the dot can
  // come back without a message from the server.
  midnight_.set(todayAt(0) + Duration::days(1), bind(this, &Investment::checkDaily));
}

void Investment::CheckNotice() const {
  SCRIPTED(CheckNotice);
  // The charge entry is checked along with the investment's own function.
  GameData::Function::CheckNotice(InvestmentTypeFunctionId());
  GameData::Function::CheckNotice(FunctionIdEnum::ChargeEntry);
}

bool Investment::isOfThisSeason() const {
  return config_->is_season() == int32_t(GameOfTheSeasonManager::IsInSeason());
}

bool Investment::hasHigherPlan() const {
  // The level is the id of the bought plan and 0 stands for none, so ids must be positive and rise
  // with the plans.
  return std::ranges::any_of(*InvestmentPlanList, [this](const auto& plan) { return plan->id() > InvestmentLevel(); });
}

// ---- A day of the monthly investment

void MonthInvestmentData::UpdateServerData(const Ref<PbMonthInvestmentData>& data) {
  SCRIPTED(UpdateServerData, data);
  // Null is allowed and sets the day back to not invested. The event can still name the day,
  // because Day() comes from the row.
  data_ = data;
  EventDispatcher::TriggerEvent(InvestmentEvents::MonthInvestmentUpdate, Day());
}

int32_t MonthInvestmentData::Day() const {
  GETTER(Day);
  return row_->day();
}
int32_t MonthInvestmentData::Status() const {
  GETTER(Status);
  return data_ ? int32_t(data_->investment_status) : public_config::MONTH_INVESTMENT_STATUS_NO;
}
int32_t MonthInvestmentData::bindDiamond() const {
  GETTER(bindDiamond);
  return row_->rewards();
}
std::string MonthInvestmentData::condition() const {
  GETTER(condition);
  return Day() == 0 ? ExtensionUtil::ToLanguage(kAtOnceText, bindDiamond())
                    : ExtensionUtil::ToLanguage(kDayText, Day());
}

std::string MonthInvestmentData::tips() const {
  GETTER(tips);
  if (Day() == 0) return ExtensionUtil::ToLanguage(kNowText);
  const auto& days = *ofPlayer<InvestmentDataManager>()->MonthInvestmentDataList;
  // Sums the rewards from day 0 on, using the day as the position in the list, and counts whole
  // stakes. With a stake of 100 and rewards of 100, 60 and 50 the sums are 100, 160 and 210, so
  // the count first reaches 2 on day 2.
  const auto timesBack = [&](int32_t lastDay) {
    int32_t sum = 0;
    for (int32_t day = 0; day <= lastDay; day++) sum += days[size_t(day)]->bindDiamond();
    return trunc32(std::floor(float(sum) / ParamCells::number<float>(GlobalParamId::investment_month_need_diamond_i)));
  };
  return tipOf(timesBack(Day()), timesBack(Day() - 1), GlobalParamId::investment_month_times_show_l);
}

}  // namespace Modules::Data
