/*
 * Follows the reward for the first top-up and decides when to advertise it. The query sets up
 * watches on the player's level and finished tasks, then asks the server. Each accepted answer
 * stores the status in ChargeActivityData and raises an event. The pop-up is checked after the
 * query's answer and on changes of level, while a certain finished task can open the feature
 * itself.
 */
#include "features/topUp/ChargeActivityManager.h"

#include "core/action_config.h"
#include "core/EntityPropertyDefine.h"
#include "events/ChargeActivityEvents.h"
#include "events/TaskEvent.h"
#include "features/functions/Function.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/quest/TaskData.h"
#include "features/topUp/ChargeActivityData.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "storage/SystemConfig.h"
#include "tables/system/ParamCells.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/UIManager.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Mgr {

using GameData::ParamCells;

DESCRIBE(ChargeActivityManager)

// ---- Talking to the server

void ChargeActivityManager::QueryFirstChargeStatus() {
  SCRIPTED(QueryFirstChargeStatus);
  // Drops the watches of an earlier query, so that a second one doesn't make the handlers run
  // twice.
  whileInWorld_.clear();
  whileInWorld_.watch(*PlayerAvatar::Player(), EntityPropertyDefine::level,
                      bind(this, &ChargeActivityManager::CheckIsShowFirstChargeAdvertising));
  whileInWorld_.listen(TaskEvent::ACTION_TASK_COMPLISH_REQ, bind(this, &ChargeActivityManager::OnTaskComplish));
  RpcCall(ACTION_CHARGE_FIRST_REQ, {});
}

void ChargeActivityManager::RequestDrawReward() {
  SCRIPTED(RequestDrawReward);
  RpcCall(once(ACTION_CHARGE_FIRST_REWARD_REQ), {});
}

void ChargeActivityManager::ChargeActivityResp(uint32_t actionId, uint32_t errorId, uint32_t arg, const Bytes& bytes) {
  SCRIPTED(ChargeActivityResp, actionId, errorId, arg, bytes);
  // After an error the stored status stays as it was.
  if (showsError(errorId, bytes)) return;
  const auto action = action_config(actionId);
  const bool isQuery = action == ACTION_CHARGE_FIRST_REQ;
  if (!isQuery && action != ACTION_CHARGE_FIRST_REWARD_REQ && action != ACTION_CHARGE_FIRST_REFRESH_RESP) return;
  // Stored before the event, so that listeners read the new status. All three accepted actions
  // carry it in arg.
  ofPlayer<ChargeActivityData>()->FirstChargeStatus(int32_t(arg));
  EventDispatcher::TriggerEvent(ChargeActivityEvents::FirstChargeStatusChange);
  if (isQuery) CheckIsShowFirstChargeAdvertising();
}

// ---- Drawing his attention

static bool hasSeenPanel() { return bool(LocalCache::Read<List<std::string>>(LocalName::OpenedFirstChargePanel)); }

static bool isToldOf() {
  // Both ends of the level range count: with 10 and 30, level 30 is told and 31 is not. A list of
  // fewer than two numbers tells nobody.
  const auto range = ParamCells::list(GlobalParamId::first_charge_ad_show_level_limit_l);
  const int32_t level = PlayerAvatar::Player()->level();
  return ofPlayer<ChargeActivityData>()->FirstChargeStatus() != Modules::Data::kFirstChargeTaken &&
         GameData::isOpen(FunctionIdEnum::FirstCharge) && range->size() >= 2 && (*range)[0] <= level &&
         level <= (*range)[1] && ofPlayer<ChargeActivityData>()->CanShowFirstChargeTipsPanel;
}

void ChargeActivityManager::CheckIsShowFirstChargeAdvertising() {
  SCRIPTED(CheckIsShowFirstChargeAdvertising);
  GameData::Function::CheckParticleVisible(FunctionIdEnum::FirstCharge);
  // Once the flag is false, isToldOf refuses as well, so the particle goes with the pop-up.
  if (hasSeenPanel() || SystemConfig::GetValueInCfg("IsShowFirstChargeTips") == "1")
    ofPlayer<ChargeActivityData>()->CanShowFirstChargeTipsPanel = false;
  else if (isToldOf())
    UIManager::Instance()->ShowPanel(PanelName::FirstChargeTips);
  else
    UIManager::Instance()->ClosePanel(PanelName::FirstChargeTips);
}

bool ChargeActivityManager::CheckCanShowFirstChargeParticle() {
  SCRIPTED(CheckCanShowFirstChargeParticle);
  // Asks hasSeenPanel itself, because the flag is cleared only when
  // CheckIsShowFirstChargeAdvertising runs.
  return !hasSeenPanel() && isToldOf();
}

void ChargeActivityManager::OnTaskComplish() {
  SCRIPTED(OnTaskComplish);
  const auto done = ofPlayer<TaskData>()->pbDeleteTask;
  // Goes on only while nothing has been paid; an unknown status of 0 stops here too.
  if (!done || ofPlayer<ChargeActivityData>()->FirstChargeStatus() != Modules::Data::kFirstChargeUnpaid) return;
  const auto task = ParamCells::number<uint32_t>(GlobalParamId::first_charge_auto_open_taskid_i);
  // One answer may hold several finished tasks, and one match is enough.
  const bool isIt = std::ranges::any_of(done->task_datas, [&](const auto& one) { return one->task_id == task; });
  if (isIt && GameData::isOpen(FunctionIdEnum::FirstCharge)) GameData::navigate(FunctionIdEnum::FirstCharge);
}

void ChargeActivityManager::OnTaskComplishWithData(const std::vector<Value>& data) {
  SCRIPTED(OnTaskComplishWithData, data);
  // The data passed in is not read; the finished tasks come from TaskData.
  OnTaskComplish();
}

}  // namespace Modules::Mgr
