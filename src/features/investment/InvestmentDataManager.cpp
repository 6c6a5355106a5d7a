/*
 * Holds the player's investments and monthly days, and passes the server's monthly messages on to
 * the days. made() takes only the rows whose season flag fits the present play, so the choice is
 * settled when the object is made. The monthly red dot at the end reads the same list of days.
 */
#include "features/investment/InvestmentDataManager.h"

#include "core/GameOfTheSeasonManager.h"
#include "core/log/LoggerHelper.h"
#include "core/public_config.h"
#include "events/InvestmentEvents.h"
#include "features/functions/kinds.h"
#include "kernel/Method.h"
#include "world/player/ofPlayer.h"

namespace Modules::Data {

DESCRIBE(InvestmentDataManager)

void InvestmentDataManager::made() {
  const int32_t season = GameOfTheSeasonManager::IsInSeason();
  // Keyed by function, while the server speaks of types; whoever has a type must translate it
  // first.
  GameData::investment_type::table.each([&](const Ref<GameData::investment_type>& row) {
    if (row->is_season() == season) InvestmentDic->entries.set(row->new_function_id(), make<Investment>(row));
  });
  // Rows are appended in the table's order. Later code uses a day's number as its position, so the
  // fitting rows must run from day 0 without gaps.
  GameData::month_investment::table.each([&](const Ref<GameData::month_investment>& row) {
    if (row->is_season() == season) MonthInvestmentDataList->items.push_back(make<MonthInvestmentData>(row));
  });
  SCRIPTED_MADE();
}

void InvestmentDataManager::MonthInvestmentStatus(int32_t value) {
  SETTER(MonthInvestmentStatus, value);
  if (std::exchange(MonthInvestmentStatus_, value) != value)
    EventDispatcher::TriggerEvent(InvestmentEvents::MonthInvestmentStatusChanged);
}

void InvestmentDataManager::SetOnlineOpenState(int32_t functionId, bool state) {
  SCRIPTED(SetOnlineOpenState, functionId, state);
  if (!InvestmentOnlineOpenDict) InvestmentOnlineOpenDict = make<ById<bool>>();
  // The first state given for a function stays; later calls for it change nothing.
  if (!InvestmentOnlineOpenDict->entries.has(functionId)) InvestmentOnlineOpenDict->entries.set(functionId, state);
}

void InvestmentDataManager::UpdateServerMonthInvestmentInfo(const Ref<PbMonthInvestmentInfo>& info) {
  SCRIPTED(UpdateServerMonthInvestmentInfo, info);
  // Without an investment the message's days are ignored and each day is cleared, so nothing of an
  // earlier round remains.
  if (info->investment_status == uint32_t(public_config::MONTH_INVESTMENT_STATUS_NO))
    for (const auto& day : std::vector(MonthInvestmentDataList->items)) day->UpdateServerData(nullptr);
  else
    for (const auto& data : std::vector(info->data)) UpdateServerMonthInvestmentData(data);
  // Comes last, so that views which refresh on this event find the days already up to date.
  MonthInvestmentStatus(int32_t(info->investment_status));
}

void InvestmentDataManager::UpdateServerMonthInvestmentData(const Ref<PbMonthInvestmentData>& data) {
  SCRIPTED(UpdateServerMonthInvestmentData, data);
  if (data->day < MonthInvestmentDataList->size())
    MonthInvestmentDataList->items[data->day]->UpdateServerData(data);
  else
    LoggerHelper::Error(fmt("the monthly investment has no day {0}", data->day));
}

}  // namespace Modules::Data

// ---- red dots

static bool awaitsItsTaking(const Ref<MonthInvestmentData>& day) {
  return day->Status() == public_config::MONTH_INVESTMENT_STATUS_ACCOMPLISH;
}

// The dot stands while at least one day waits to be drawn.
DATA_NOTICE(MonthInvestment, MonthInvestmentFunction,
            std::ranges::any_of(*ofPlayer<InvestmentDataManager>()->MonthInvestmentDataList, awaitsItsTaking))
