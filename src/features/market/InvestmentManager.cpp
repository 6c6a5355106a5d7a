/*
 * Asks the server for the monthly investment with one request, and for the other investments with
 * one request per type that fits the present season state.
 */
#include "features/market/InvestmentManager.h"

#include "core/GameOfTheSeasonManager.h"
#include "kernel/Method.h"
#include "kernel/notYet.h"
#include "tables/shop/investmentTables.h"

namespace Modules::Mgr {

DESCRIBE(InvestmentManager)

void InvestmentManager::RequestMonthInvestmentInfo() {
  SCRIPTED(RequestMonthInvestmentInfo);
  request(ACTION_MONTH_INVESTMENT_BASE_REQ);
}

void InvestmentManager::RequestInvestmentInfo() {
  SCRIPTED(RequestInvestmentInfo);
  const auto& types = GameData::investment_type::table;
  const auto ids = types->GetIndexList();
  // The season state counts as 1 or 0 here: during a season types with is_season 1 are requested,
  // outside it those with 0.
  for (const int32_t id : *ids)
    if (types[id]->is_season() == int32_t(GameOfTheSeasonManager::IsInSeason()))
      request(ACTION_INVESTMENT_PLAN_BASE_REQ, id);
}

void InvestmentManager::InvestmentResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(InvestmentResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

}  // namespace Modules::Mgr
