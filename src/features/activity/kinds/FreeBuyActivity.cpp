/*
 * Tracks goods whose price is refunded after a wait. made() builds a reward for each listed id
 * that has a free_shop row, a server message hands the rewards their purchase records, and a
 * reward's state is derived from its record and the server clock. While a purchase still waits, an
 * alarm set for the refund moment announces the change without a new message. The activity
 * outlasts its normal end while a refund is outstanding, and leaving the world stops the alarms.
 */
#include "features/activity/kinds/FreeBuyActivity.h"

#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "events/ActivityEvents.h"
#include "events/EventDispatcher.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {

DESCRIBE(FreeBuyActivityReward, FreeBuyActivity)

// ---- one purchase

FreeBuyActivityReward::FreeBuyActivityReward(const Ref<GameData::free_shop>& row, FreeBuyActivity& activity)
    : _config(row), _activity(&activity) {
  ActivityId = activity.ActivityId();
  SubId = row->id();
}

// No record means not bought, and a record with deposit_time 0 means finished. Otherwise the clock
// decides: a deposit at 1000 with return_hours 2 gives 1000 + 7200 = 8200, so 8199 still waits and
// 8200 can draw.
int32_t FreeBuyActivityReward::status() {
  GETTER(status);
  if (!_serverInfo) return FreeBuyState::UnDeposit;
  if (_serverInfo->deposit_time == 0) return FreeBuyState::Finish;
  return Global::serverTimeStampSecond() < FallBackTimeStamp() ? FreeBuyState::DepositAndCantDraw
                                                               : FreeBuyState::DepositAndCanDraw;
}

void FreeBuyActivityReward::UpdateServerData(const Ref<Object>& data) {
  SCRIPTED(UpdateServerData, data);
  _serverInfo = cast<PbFreeBuyGridInfo>(data);
  // The record must be stored before this, since both the state and the alarm time are read from
  // it.
  if (status() == FreeBuyState::DepositAndCantDraw)
    refund_.set(TessikTimeUtil::ServerTimeStamp2UtcTime(FallBackTimeStamp()), bind(this, &Self::CheckNotice));
}

// Needs a stored record, as _serverInfo is read without a test. The hours are widened before the
// multiplication, so the product is formed in 64 bits.
int64_t FreeBuyActivityReward::FallBackTimeStamp() const {
  GETTER(FallBackTimeStamp);
  return int64_t(_serverInfo->deposit_time) + int64_t(_config->return_hours()) * 3600;
}

void FreeBuyActivityReward::CheckNotice() {
  SCRIPTED(CheckNotice);
  EventDispatcher::TriggerEvent(ActivityEvents::ACTIVITY_REWARD_UPDATE, ActivityId, SubId);
  _activity->TriggerCheckNotice();
}

void FreeBuyActivityReward::RemoveTimer() {
  SCRIPTED(RemoveTimer);
  refund_.stop();
}

Ref<BaseItemInfo> FreeBuyActivityReward::Item() {
  GETTER(Item);
  if (_item) return _item;
  const auto item = make<PbItem>();
  item->item_id = uint32_t(_config->item_id());
  item->item_cnt = 1;
  item->is_bind = 1;
  return _item = ItemInfoCreator::CreateItemInfoByPbItem(item);
}

int32_t FreeBuyActivityReward::FightForce() const {
  GETTER(FightForce);
  return _config->combat_value();
}
int32_t FreeBuyActivityReward::ModelType() const {
  GETTER(ModelType);
  return _config->model_type();
}
int32_t FreeBuyActivityReward::ModelId() const {
  GETTER(ModelId);
  return _config->model_id();
}
int32_t FreeBuyActivityReward::PriceItemId() const {
  GETTER(PriceItemId);
  return _config->price()->keys[0];
}
int32_t FreeBuyActivityReward::PriceItemCount() const {
  GETTER(PriceItemCount);
  return _config->price()->values[0];
}
int32_t FreeBuyActivityReward::FallBackItemId() const {
  GETTER(FallBackItemId);
  return _config->return_item()->keys[0];
}
int32_t FreeBuyActivityReward::FallBackItemCount() const {
  GETTER(FallBackItemCount);
  return _config->return_item()->values[0];
}
Ref<List<float>> FreeBuyActivityReward::ShowParamInUI() const {
  GETTER(ShowParamInUI);
  return _config->show_params_in_ui()->TryGetValue(PlayerAvatar::Player()->vocation);
}

// ---- all of them

void FreeBuyActivity::made() {
  Activity::made();
  for (const int32_t id : *ActivityIdList())
    if (const auto row = GameData::free_shop::table.orLog(id, "free_shop.xml不包含{0}的配置项"))
      addReward(id, make<FreeBuyActivityReward>(row, *this));
}

void FreeBuyActivity::OnUpdateServerData(const Ref<Object>& data) {
  SCRIPTED(OnUpdateServerData, data);
  // Asking before and after the records are handed out lets ActivityEnd() run on the change alone,
  // such as the message that reports the last refund drawn. A later message finds hadEnded true
  // and does not end it again.
  const bool hadEnded = CheckEnd(false);
  handOut(data, &PbFreeBuyInfo::grids, &PbFreeBuyGridInfo::grid_id);
  if (!hadEnded && CheckEnd(false)) ActivityEnd();
}

// The base's answer is needed but not enough: one good in either deposited state keeps the
// activity open, while unbought and finished goods do not.
bool FreeBuyActivity::CheckEnd(bool isTips) {
  SCRIPTED(CheckEnd, isTips);
  if (!Activity::CheckEnd(isTips)) return false;
  for (const auto& [id, good] : _activityRewardDic)
    if (good->status() == FreeBuyState::DepositAndCantDraw || good->status() == FreeBuyState::DepositAndCanDraw)
      return false;
  return true;
}

void FreeBuyActivity::OnLeaveWorld() {
  Activity::OnLeaveWorld();
  // A waiting alarm would otherwise still call CheckNotice() after the player has left.
  for (const auto& [id, good] : _activityRewardDic) cast<FreeBuyActivityReward>(good)->RemoveTimer();
}

}  // namespace Modules::Data
