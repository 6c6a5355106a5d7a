/*
 * Sells goods in rounds that open at set times. The first message of the server creates the offers
 * from the table, hands them their server data and starts a countdown to the next round. When it
 * runs out, RoundUpdate tells the listeners and sets the countdown for the round after. Which
 * rounds are open is not stored: each question goes through the offers and compares their opening
 * times with the server's clock.
 */
#include "features/activity/kinds/FlashSaleActivity.h"

#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "events/ActivityEvents.h"
#include "events/EventDispatcher.h"
#include "features/functions/Function.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "tables/activity/activityHelpers.h"
#include "tables/rules.h"
#include "tables/shop/shopHelpers.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {
using GameData::flash_sell;

DESCRIBE(FlashSaleGood, FlashSaleActivity)

// ---- one offer

int32_t FlashSaleGood::flashSaleId() const {
  GETTER(flashSaleId);
  return _config->id();
}
int32_t FlashSaleGood::Round() const {
  GETTER(Round);
  return _config->round();
}
int32_t FlashSaleGood::Type() const {
  GETTER(Type);
  return _config->type();
}
int32_t FlashSaleGood::SortId() const {
  GETTER(SortId);
  return _config->sort();
}
bool FlashSaleGood::FX() const {
  GETTER(FX);
  return _config->fx() == 1;
}
int32_t FlashSaleGood::oldPrice() const {
  GETTER(oldPrice);
  return _config->original_price();
}
int32_t FlashSaleGood::newPrice() const {
  GETTER(newPrice);
  return _config->price();
}

int32_t FlashSaleGood::limitType() const {
  GETTER(limitType);
  return _config->limit_type();
}
int32_t FlashSaleGood::totalCount() const {
  GETTER(totalCount);
  return _config->num();
}
int32_t FlashSaleGood::leftCount() const {
  GETTER(leftCount);
  // Until the server has sent its numbers, the full stock is shown as left.
  return _serverData ? int32_t(_serverData->server_remainder_num) : totalCount();
}
int32_t FlashSaleGood::personalBuyCount() const {
  GETTER(personalBuyCount);
  return _serverData ? int32_t(_serverData->person_buy_num) : 0;
}
int32_t FlashSaleGood::personalBuyUplimit() const {
  GETTER(personalBuyUplimit);
  // A limit of 0 means no limit of one's own, so the whole stock is the bound: with 50 in stock
  // and limit 0 the player may buy up to 50.
  return _config->personal_buy_limit() != 0 ? _config->personal_buy_limit() : totalCount();
}

bool FlashSaleGood::isOffered(const flash_sell& row, int32_t worldLevel) {
  // Only a pair of numbers limits the world level; a row with any other count of them is offered
  // at every level.
  return row.world_level()->size() != 2 || GameData::isWithin(*row.world_level(), worldLevel);
}

bool FlashSaleGood::IsOpen() {
  GETTER(IsOpen);
  // An offer is open from the very moment of its opening time on.
  return OpenTime() <= TessikTimeUtil::GetServerDateTime();
}

static Date openingOf(const flash_sell& row) {
  using Type = public_config;
  // Three kinds of time give a day and hour counted from some date, while ONE_DAY gives a full
  // date. The lambda reads the number only in the branches that need it.
  const auto ddhh = [&] { return parseOrZero<int64_t>(row.sell_time()); };
  switch (row.time_type()) {
    case Type::ACTIVITY_TIME_TYPE_OPEN_SERVER: return GameData::atDayHour(TessikTimeUtil::GetServerOpenDate(), ddhh());
    case Type::ACTIVITY_TIME_TYPE_ONE_DAY:
      // A date that can't be read becomes the smallest one, so the offer counts as open. An
      // unknown kind of time gives the largest date instead, so that offer stays closed.
      return Date::tryParse(row.sell_time(), "yyyyMMddHHmm").value_or(Date::smallest());
    case Type::ACTIVITY_TIME_TYPE_MERGE_SERVER: return GameData::atDayHour(Global::GetMergeServerDate(), ddhh());
    case Type::ACTIVITY_TIME_TYPE_OPEN_SEASON: return GameData::atDayHour(Global::GetSeasonOpenDateTime(), ddhh());
    default: return Date::largest();
  }
}

Date FlashSaleGood::OpenTime() {
  GETTER(OpenTime);
  // The time is worked out once and kept, so the dates it counts from must be known before the
  // first call.
  if (!_openTime) _openTime = openingOf(*_config);
  return *_openTime;
}

Ref<BaseItemInfo> FlashSaleGood::Good() const {
  GETTER(Good);
  const auto item = make<PbItem>();
  // One offer can stand for a different item for each vocation. The table says whether the item is
  // unbound and the item whether it is bound, so 1 becomes 0 and 0 becomes 1.
  item->item_id = uint32_t(_config->item_id()->TryGetValue(PlayerAvatar::Player()->vocation));
  item->is_bind = uint32_t(1 - _config->is_unbind());
  return ItemInfoCreator::CreateItemInfoByPbItem(item);
}

// ---- the sale

void FlashSaleActivity::GetActivityCfgRewrads() {
  SCRIPTED(GetActivityCfgRewrads);
  // The flag is set at the first call, so later calls do not add the offers a second time.
  if (std::exchange(isInitCfg, true)) return;
  addRewards<FlashSaleGood>(flash_sell::table, &GameData::flash_sell_helper::GetConfig, &FlashSaleGood::isOffered);
}

void FlashSaleActivity::OnUpdateServerData(const Ref<Object>& data) {
  SCRIPTED(OnUpdateServerData, data);
  // This must be read before the next line, which sets isInitCfg. The offers in turn must exist
  // before handOut can give them their data.
  const bool isFirst = !isInitCfg;
  GetActivityCfgRewrads();
  handOut(data, &PbFlashSaleInfo::flashSaleData, &PbFlashSaleData::flash_sale_id);
  if (isFirst) StartNextRoundCountDown();
}

FlashSaleActivity::Goods FlashSaleActivity::goods() const {
  // This builds a new list on each call, so callers may filter it without touching the activity's
  // own rewards.
  const auto list = make<List<Ref<FlashSaleGood>>>();
  for (const auto& [id, good] : _activityRewardDic) list->items.push_back(cast<FlashSaleGood>(good));
  return list;
}

FlashSaleActivity::Goods FlashSaleActivity::GetFlashSaleGoodsByRound(int32_t round) {
  SCRIPTED(GetFlashSaleGoodsByRound, round);
  return GameData::filtered(goods(), [&](const auto& good) { return good->Round() == round; });
}

int32_t FlashSaleActivity::GetCurrentRound() {
  SCRIPTED(GetCurrentRound);
  // The highest round with an open offer wins: if offers of rounds 1 and 2 are open, the result is
  // 2. If none is open, the constant comes back.
  int32_t round = kNoneHasOpened;
  const Goods all = goods();
  for (const auto& good : *all)
    if (good->IsOpen()) round = std::max(round, good->Round());
  return round;
}

Ref<FlashSaleGood> FlashSaleActivity::firstOfNextRound() {
  Ref<FlashSaleGood> first;
  const Goods all = goods();
  // Among the offers that are still closed, the one with the lowest round is taken, and on a tie
  // the first one met. Null means that all are open, and GetNextRound and NextRoundStartDateTime
  // each turn that into a value of their own.
  for (const auto& good : *all)
    if (!good->IsOpen() && (!first || good->Round() < first->Round())) first = good;
  return first;
}

int32_t FlashSaleActivity::GetNextRound() {
  SCRIPTED(GetNextRound);
  const Ref<FlashSaleGood> first = firstOfNextRound();
  return first ? first->Round() : kAllHaveOpened;
}

Date FlashSaleActivity::NextRoundStartDateTime() {
  SCRIPTED(NextRoundStartDateTime);
  const Ref<FlashSaleGood> first = firstOfNextRound();
  return first ? first->OpenTime() : Date::largest();
}

void FlashSaleActivity::StartNextRoundCountDown() {
  SCRIPTED(StartNextRoundCountDown);
  nextRound_.set(NextRoundStartDateTime(), bind(this, &Self::RoundUpdate));
}

void FlashSaleActivity::RemoveTimer() {
  SCRIPTED(RemoveTimer);
  nextRound_.stop();
}

void FlashSaleActivity::RoundUpdate() {
  SCRIPTED(RoundUpdate);
  GameData::Function::CheckParticleVisible(BelongToFunction());
  EventDispatcher::TriggerEvent(ActivityEvents::FLASH_SALE_ROUND_UPDATE);
  // The offers that have just opened no longer count as closed, so this finds the following round.
  // With round 2 at 12:00 and round 3 at 18:00, the call at 12:00 sets the countdown to 18:00.
  StartNextRoundCountDown();
}

void FlashSaleActivity::OnLeaveWorld() {
  Activity::OnLeaveWorld();
  // The countdown calls back into this object, so it is stopped when the player leaves the world.
  RemoveTimer();
}

}  // namespace Modules::Data
