/*
 * Sends the requests for investments and hands the server's answers to the data objects. An answer
 * enters through InvestmentResp, which picks a handler by action. Plans and single returns go to
 * the Investment of their type, monthly messages to InvestmentDataManager. Requests change no data
 * themselves; what the player sees changes when the answer arrives.
 */
#include "features/investment/InvestmentManager.h"

#include "core/action_config.h"
#include "core/log/LoggerHelper.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/investment/InvestmentDataManager.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "tables/shop/investmentHelpers.h"
#include "world/player/ofPlayer.h"

namespace Modules::Mgr {

DESCRIBE(InvestmentManager)

// ---- Requests

void InvestmentManager::RequestInvestmentInfo() {
  SCRIPTED(RequestInvestmentInfo);
  // Asks once for each kind in the dictionary. Its key is the function, but the server wants the
  // id of the type.
  for (const auto& [function, investment] : *ofPlayer<InvestmentDataManager>()->InvestmentDic)
    request(ACTION_INVESTMENT_PLAN_BASE_REQ, investment->InvestmentTypeId());
}

void InvestmentManager::RequestDrawReward(int32_t investmentIndex, int32_t investmentType) {
  SCRIPTED(RequestDrawReward, investmentIndex, investmentType);
  request(once(ACTION_INVESTMENT_PLAN_REWARD_REQ), investmentIndex, investmentType);
}

void InvestmentManager::RequestInvestment(int32_t investmentLevel, int32_t investmentType) {
  SCRIPTED(RequestInvestment, investmentLevel, investmentType);
  // The level is the id of the wanted plan, also when the player moves up from a smaller one.
  request(paid(ACTION_INVESTMENT_PLAN_INVEST_REQ), investmentLevel, investmentType);
}

void InvestmentManager::RequestMonthInvestmentInfo() {
  SCRIPTED(RequestMonthInvestmentInfo);
  request(ACTION_MONTH_INVESTMENT_BASE_REQ);
}

void InvestmentManager::RequestDrawMonthInvestment(int32_t day) {
  SCRIPTED(RequestDrawMonthInvestment, day);
  request(once(ACTION_MONTH_INVESTMENT_REWARD_REQ), day);
}

void InvestmentManager::RequestMonthInvestment() {
  SCRIPTED(RequestMonthInvestment);
  request(paid(ACTION_MONTH_INVESTMENT_INVEST_REQ));
}

// ---- Answers

ANSWER(InvestmentResp, InvestmentManager, InvestmentResp)
void InvestmentManager::InvestmentResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(InvestmentResp, actionId, errorId, bytes);
  // Asking, investing and the server's own update share a handler, because all three bring the
  // whole state. Drawing brings just the one return or day that changed.
  answer(actionId, errorId, bytes,
         {{ACTION_INVESTMENT_PLAN_BASE_REQ, &InvestmentManager::onPlan},
          {ACTION_INVESTMENT_PLAN_INVEST_REQ, &InvestmentManager::onPlan},
          {ACTION_INVESTMENT_PLAN_UPDATE_RESP, &InvestmentManager::onPlan},
          {ACTION_INVESTMENT_PLAN_REWARD_REQ, &InvestmentManager::onReturn},
          {ACTION_MONTH_INVESTMENT_BASE_REQ, &InvestmentManager::onMonth},
          {ACTION_MONTH_INVESTMENT_INVEST_REQ, &InvestmentManager::onMonth},
          {ACTION_MONTH_INVESTMENT_UPDATE_RESP, &InvestmentManager::onMonth},
          {ACTION_MONTH_INVESTMENT_REWARD_REQ, &InvestmentManager::onDay}});
}

static Ref<Investment> investmentOf(uint32_t type) {
  // The message names a type and the dictionary is keyed by function, hence the detour through the
  // table. Null comes back, after a log entry, for a type that isn't in the present dictionary, so
  // the callers test it and drop the message.
  const int32_t function = GameData::investment_type_helper::GetFunctionId(int32_t(type));
  const auto investment = ofPlayer<InvestmentDataManager>()->InvestmentDic->entries.get(function);
  if (!investment) LoggerHelper::Error(fmt("there is no investment {0}", type));
  return investment;
}

void InvestmentManager::onPlan(const Ref<PbInvestmentPlanInfo>& plan) {
  // No check of the red dot is needed here, since the Investment does that itself at the end of
  // its update.
  if (const auto investment = investmentOf(plan->investment_type)) investment->UpdateServerInvestmentInfo(plan);
}

void InvestmentManager::onReturn(const Ref<PbInvestmentPlanData>& data) {
  if (const auto investment = investmentOf(data->investment_type)) investment->UpdateServerInvestmentData(data);
}

void InvestmentManager::onMonth(const Ref<PbMonthInvestmentInfo>& month) {
  ofPlayer<InvestmentDataManager>()->UpdateServerMonthInvestmentInfo(month);
  // Must follow the update, because the dot is decided by the statuses of the days. The monthly
  // data doesn't check its dot itself, so both monthly handlers do it.
  GameData::Function::CheckNotice(FunctionIdEnum::MonthInvestment);
}

void InvestmentManager::onDay(const Ref<PbMonthInvestmentData>& day) {
  ofPlayer<InvestmentDataManager>()->UpdateServerMonthInvestmentData(day);
  GameData::Function::CheckNotice(FunctionIdEnum::MonthInvestment);
}

}  // namespace Modules::Mgr
