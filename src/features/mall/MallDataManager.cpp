/*
 * Keeps the goods on offer, by id and by type and subtype, in step with the market table, the
 * season and the levels of player and world. An update first drops what has ended, then lists,
 * replaces or removes goods row by row, sorts them, and last of all announces replaced ones. The
 * goods come from a pool that outlives these lists, and a renewed row takes over the counts of its
 * predecessor. The red dots and the mystery shop read the resulting lists, so they depend on an
 * update having run.
 */
#include "features/mall/MallDataManager.h"

#include "core/attempt.h"
#include "core/fight_attri_config.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "events/EventDispatcher.h"
#include "events/MallEvents.h"
#include "features/activity/ActivityDataManager.h"
#include "features/dungeon/CopyData.h"
#include "features/functions/kinds.h"
#include "features/functions/openConditions.h"
#include "features/mall/MallItemData.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "kernel/text.h"
#include "protocol/sales.h"
#include "script/callOn.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "tables/activity/activityHelpers.h"
#include "tables/rules.h"
#include "tables/shop/mall_helper.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {

using GameData::market_data;
using GameData::market_type;

DESCRIBE(MallDataManager)

static constexpr int32_t kMysteryShop = 10;

// The offers outlive the login, so what another character has bought is forgotten here.
void MallDataManager::made() {
  market_type::table.each([&](const Ref<market_type>& row) { MallTypeDict->entries.set(row->id(), row); });
  for (const auto& [id, goods] : GameData::kept(MallItemDataPool)) {
    goods->BoughtNum = 0;
    goods->WannaBuyNum = 1;
  }
  // Comes after the reset of the counts, because pooled copies them from old goods into new ones.
  UpdateMallData(true);
  if (const auto player = PlayerAvatar::Player()) {
    for (const char* currency : {"money_gold", "money_diamond", "money_bind_diamond", "honor_money"})
      whileInWorld_.watch(*player, currency, &MallDataManager::checkDots);
    whileInWorld_.watch(*player, "level", bind(this, &MallDataManager::onLevel));
  }
  SCRIPTED_MADE();
}

void MallDataManager::checkDots() {
  GameData::Function::checkNotices({FunctionIdEnum::MallHonor, FunctionIdEnum::MallLimitedBuyWeekly});
}

// What is new may be free.
void MallDataManager::onLevel() {
  // The lists must be renewed first: the check for free goods looks only at what is listed.
  UpdateMallData(false);
  checkDots();
}

// ---- What is listed

void MallDataManager::UpdateMallData(bool isUpdateOldData) {
  SCRIPTED(UpdateMallData, isUpdateOldData);
  // The loop below visits just the rows that the table still has, so it could never take out the
  // others.
  bool isAnyReplaced = dropEnded();
  market_data::table.each([&](const Ref<market_data>& row) {
    // If the two differ, the listed goods belong to an older state of the row, or the pool was
    // dropped.
    const Goods goods = pooled(*row), listed = MallDataDict->entries.get(row->id());
    // Skipped here because fitsWorldLevel lets through any row without an activity, whatever its
    // ranges say.
    const bool lacksActivity = row->activity_id() == 0 && row->world_level()->Count() > 0;
    if (!CheckMarketData(row) || lacksActivity) return;
    if (!isOffered(*row)) return remove(row->id());
    if (listed == goods && !isUpdateOldData) return;
    // Goods that are merely listed again, on a full update, don't count as replaced and cause no
    // announcement.
    isAnyReplaced |= listed && listed != goods;
    // list only appends, so without this the goods would appear twice. The old goods name their
    // own group, which matters if the renewed row has moved to another.
    remove(row->id());
    list(goods);
  });
  // Higher orders come first: 5, 3, 1. Equal ones keep the sequence in which they were listed.
  for (const auto& [type, bySubType] : *MallTypeDataDict)
    for (const auto& [subType, goods] : *bySubType)
      sortStable(goods->items, [](const Goods& a, const Goods& b) { return a->Order() > b->Order(); });
  if (isAnyReplaced) tellOfNewPrices();
}

// The offers of another season, and those that a renewed table no longer has. Were there any?
bool MallDataManager::dropEnded() {
  const bool isInSeason = GameOfTheSeasonManager::IsInSeason();
  // Stores the new state while comparing the old one, so the lists are cleared once for each
  // change of season.
  if (std::exchange(isSeasonUpdateMallDataState, isInSeason) != isInSeason) {
    const bool hadAny = MallDataDict->size() > 0;
    MallTypeDataDict->entries.clear();
    MallDataDict->entries.clear();
    MallSubTypeDict->entries.clear();
    NeedShowMysteryMallList->items.clear();
    return hadAny;
  }
  // Gathered first, since remove takes entries out of the very dictionary that is being walked.
  std::vector<int32_t> ended;
  for (const auto& [id, goods] : *MallDataDict)
    if (!market_data::table->ContainsKey(id)) ended.push_back(id);
  for (const int32_t id : ended) remove(id);
  return !ended.empty();
}

// Open shops show them at once. A listener may renew the table in turn, and isn't told of that.
void MallDataManager::tellOfNewPrices() {
  // A nested call finds the flag set and returns, which keeps a listener that updates the goods
  // from starting the event again without end.
  if (std::exchange(isTelling_, true)) return;
  attempt("showing the new prices", [] { EventDispatcher::TriggerEvent(MallEvents::MALL_INFO_UPDATE); });
  isTelling_ = false;
}

// Goods keep the prices of their row. Others take their place once the table was renewed, or the scripts have dropped
// the pool.
MallDataManager::Goods MallDataManager::pooled(const market_data& row) const {
  Goods known = GameData::kept(MallItemDataPool).entries.get(row.id());
  if (known && known->isOf(row)) return known;
  // Serves only as a source for the counts. New goods are made even if the listed ones still fit
  // the row, because the pool has to hold an entry again.
  if (!known) known = MallDataDict->entries.get(row.id());
  const Goods goods = make<MallItemData>(row.id());
  if (known) {
    goods->BoughtNum = known->BoughtNum;
    goods->WannaBuyNum = known->WannaBuyNum;
  }
  MallItemDataPool->entries.set(row.id(), goods);
  return goods;
}

// A bound that the cell lacks is open.
static bool isWithin(int32_t level, const Ref<List<int32_t>>& range) {
  // An empty range admits every level, [30] admits 30 and above, and [30, 50] admits 30 to 50 with
  // both ends included.
  return (range->size() < 1 || level >= (*range)[0]) && (range->size() < 2 || level <= (*range)[1]);
}

bool MallDataManager::isOffered(const market_data& row) const {
  // This limit counts only when it has exactly two bounds and the dungeon data is there; otherwise
  // it is passed over.
  const auto crossServerLevels = row.kuafu_level_limit();
  const auto dungeons = ofPlayer<CopyData>();
  return isWithin(PlayerAvatar::Player()->level(), row.level_limit()) &&
         (crossServerLevels->size() != 2 || !dungeons || isWithin(dungeons->cross_world_level(), crossServerLevels)) &&
         fitsWorldLevel(row);
}

bool MallDataManager::fitsWorldLevel(const market_data& row) const {
  constexpr int32_t kOfCrossServer = 2;
  const auto activities = ofPlayer<ActivityDataManager>();
  if (row.activity_id() == 0 || !activities) return true;
  int32_t level = activities->GetActivityWorldLv(row.activity_id());
  // An empty range asks for nothing, and only one with both bounds is measured. The first miss
  // refuses the row: level 80 fails at [1, 60].
  for (const auto& [kind, range] : *row.world_level()) {
    if (range->size() == 0) continue;
    if (kind == kOfCrossServer && GameData::playerHasFlag(fight_attri_config::cross_server_ready))
      level =
          callOn<int32_t>(newScriptObject("LuaActivityManager"), "S_GetActivityCrossServerLvById", row.activity_id());
    if (range->size() == 2 && !isWithin(level, range)) return false;
  }
  return true;
}

void MallDataManager::list(const Goods& goods) {
  const int32_t type = goods->MallType(), subType = goods->MallSubType();
  auto& bySubType = MallTypeDataDict->entries.getOrAdd(type);
  if (!bySubType) bySubType = make<ById<GoodsList>>();
  auto& goodsOfSubType = bySubType->entries.getOrAdd(subType);
  // A new group is the only occasion on which the subtype is noted, so it is noted once. remove
  // leaves emptied groups standing, and refilling one doesn't note it again.
  if (!goodsOfSubType) {
    goodsOfSubType = make<List<Goods>>();
    groupOf(*MallSubTypeDict, type).push_back(subType);
  }
  goodsOfSubType->items.push_back(goods);
  MallDataDict->entries.set(goods->Id(), goods);
}

void MallDataManager::remove(int32_t mallId) {
  const Goods goods = MallDataDict->entries.get(mallId);
  if (!goods) return;
  // The group is there whenever the goods are listed: list fills both dictionaries together, and a
  // change of season clears both.
  std::erase(goodsOf(goods->MallType(), goods->MallSubType())->items, goods);
  MallDataDict->entries.remove(mallId);
}

MallDataManager::GoodsList MallDataManager::goodsOf(int32_t mallType, int32_t subType) const {
  const auto bySubType = MallTypeDataDict->entries.get(mallType);
  return bySubType ? bySubType->entries.get(subType) : nullptr;
}

static bool isOfThisSeason(int32_t is_season) {  // the mall counts otherwise than activities do
  constexpr int32_t kOnlyInSeason = 1, kAlways = 2;
  // 2 fits at all times, 1 only during a season and 0 only outside one.
  return is_season == kAlways || is_season == (GameOfTheSeasonManager::IsInSeason() ? kOnlyInSeason : 0);
}

bool MallDataManager::CheckMarketType(const Ref<market_type>& row) const {
  SCRIPTED(CheckMarketType, row);
  return row && isOfThisSeason(row->is_season());
}
bool MallDataManager::CheckMarketData(const Ref<market_data>& row) const {
  SCRIPTED(CheckMarketData, row);
  return row && isOfThisSeason(row->is_season());
}

MallDataManager::Goods MallDataManager::GetMallDataByItemId(int32_t itemId) const {
  SCRIPTED(GetMallDataByItemId, itemId);
  // A positive id settles the answer, even if those goods aren't listed and the result is null.
  // The search through the list is for items without such an id.
  const int32_t preferred = GameData::mall_helper::GetMarketDataByItemIdBySequence(itemId);
  if (preferred > 0) return MallDataDict->entries.get(preferred);
  for (const auto& [id, goods] : *MallDataDict)
    if (goods->ItemID() == itemId) return goods;
  return nullptr;
}

// ---- What he has bought

void MallDataManager::UpdateMallDataInfo(const Ref<PbMarketBuysInfo>& buyInfo) {
  SCRIPTED(UpdateMallDataInfo, buyInfo);
  std::vector<Goods> bought;  // the main interface lists all anew at each of these events
  for (const auto& [id, goods] : *MallDataDict)
    if (goods->BoughtNum != 0) bought.push_back(goods);
  // Works on the gathered goods, so a listener may renew the dictionary meanwhile. Goods that the
  // message doesn't name end at 0.
  for (const Goods& goods : bought) {
    goods->BoughtNum = 0;
    EventDispatcher::TriggerEvent(MallEvents::MALL_BOUGHT_NUM_UPDATE, goods->Id());
  }
  for (const auto& count : std::vector(buyInfo->buys)) UpdateMallDataBuyInfo(count);
}

void MallDataManager::UpdateMallDataBuyInfo(const Ref<PbMarketBuyCount>& buyInfo) {
  SCRIPTED(UpdateMallDataBuyInfo, buyInfo);
  // A count for goods that aren't listed is ignored.
  const Goods goods = MallDataDict->entries.get(int32_t(buyInfo->market_id));
  if (!goods) return;
  goods->BoughtNum = int32_t(buyInfo->buy_count);
  EventDispatcher::TriggerEvent(MallEvents::MALL_BOUGHT_NUM_UPDATE, goods->Id());
}

// ---- The red dot

static int32_t keyOf(int32_t mallType) { return GameOfTheSeasonManager::IsInSeason() ? -mallType : mallType; }

// How many days ago he opened it, and how many were left of that week; none when he never did.
struct LastVisit {
  int64_t daysAgo, daysLeftOfWeek;
};
static std::optional<LastVisit> lastVisitTo(int32_t mallType) {
  const auto visits = LocalCache::Read<MallCacheData>(LocalName::Mall);
  if (!visits) return {};
  // Visits in and out of season are kept apart by sign: type 12 is looked up as -12 during a
  // season and as 12 otherwise.
  const size_t at = std::ranges::find(visits->mallType, keyOf(mallType)) - visits->mallType.begin();
  // The two lists belong together by position, so a type without a time at its place counts as
  // never visited.
  if (at >= visits->mallType.size() || at >= visits->cacheTime.size()) return {};
  const auto stamp = tryParse<int64_t>(visits->cacheTime[at]);
  if (!stamp) return {};
  // Dates are compared, not spans of 24 hours: from 23:50 to 00:10 is already one day.
  const auto dayOf = [](int64_t second) { return TessikTimeUtil::ServerTimeStamp2UtcTime(second).date(); };
  return LastVisit{(dayOf(Global::serverTimeStampSecond()) - dayOf(*stamp)).days(),
                   7 - TessikTimeUtil::GetDayOfWeek(*stamp)};
}

bool MallDataManager::CheckMallNotice(int32_t type) {
  SCRIPTED(CheckMallNotice, type);
  enum Reset { Daily = 1, Weekly = 2 };
  const auto row = MallTypeDict->entries.get(type);
  if (!CheckMarketType(row)) return false;
  const auto currencies = GameOfTheSeasonManager::IsInSeason() ? row->season_coin() : row->coin();
  // Free goods light the dot even if he has no money and has been there today.
  if (currencies->size() > 0 && hasFreeGoods(type)) return true;
  // This also ends the check for a shop without currencies, since none_of is true for an empty
  // list.
  if (std::ranges::none_of(*currencies, [this](int32_t currency) { return GetMoney(currency) > 0; })) return false;
  const auto visit = lastVisitTo(type);
  if (!visit) return true;
  if (row->reset() == Daily) return visit->daysAgo > 0;
  // After a visit on day 3 of the week, 4 days are left: the dot stays off through the fourth day
  // and may return on the fifth.
  if (row->reset() == Weekly) return visit->daysAgo > visit->daysLeftOfWeek;
  return true;
}

bool MallDataManager::hasFreeGoods(int32_t type) const {
  // An empty price isn't free; otherwise only the first entry is looked at.
  const auto isZero = [](const ItemPrice& price) { return price->size() > 0 && (*price->begin()).value == 0; };
  // Only goods of subtype 0 can light the dot as free ones.
  const auto goods = goodsOf(type, 0);
  return goods && std::ranges::any_of(*goods, [&](const Goods& one) {
           return one->left() > 0 && (isZero(one->DiscountPrice()) || isZero(one->OriginalPrice()));
         });
}

int64_t MallDataManager::GetMoney(int32_t menoyType) const {
  SCRIPTED(GetMoney, menoyType);
  // Other ids give 0 whatever the bag holds, so a shop that takes only such items gets no dot for
  // what he owns.
  const bool isMoney = GameData::holds({1, 2, 3, 7, 8, 17, 18, 205}, menoyType);
  return isMoney ? BagDataManager::ofPlayer(BagType::ItemBag)->GetNum(menoyType) : 0;
}

void MallDataManager::SetMallPanelOpened(int32_t mallType) {
  SCRIPTED(SetMallPanelOpened, mallType);
  const auto stored = LocalCache::Read<MallCacheData>(LocalName::Mall);
  const auto visits = stored ? stored : make<MallCacheData>();
  // An index and not an iterator, so it still holds after push_back. For a new type it equals the
  // old size and thus points at the new place.
  const size_t at = std::ranges::find(visits->mallType, keyOf(mallType)) - visits->mallType.begin();
  if (at == visits->mallType.size()) visits->mallType.push_back(keyOf(mallType));
  // Brings the times to the length of the types, so that the write below stays within the list.
  visits->cacheTime.resize(visits->mallType.size());
  visits->cacheTime[at] = toText(Global::serverTimeStampSecond());
  LocalCache::Write(LocalName::Mall, visits, 0);
}

// ---- The mystery shop

bool MallDataManager::CheckMysteryMallBtn() {
  SCRIPTED(CheckMysteryMallBtn);
  UpdateMallData(false);
  const auto bySubType = MallTypeDataDict->entries.get(kMysteryShop);
  if (!bySubType) return false;
  NeedShowMysteryMallList->items.clear();
  // Only the first subtype is shown. It exists whenever the type does, because list adds a group
  // along with each new type. The loop runs over a copy.
  for (const Goods& goods : std::vector((*bySubType->begin()).value->items)) {
    if (!CanBuyMysteryItem(goods)) continue;
    // Goods raise the notice only the first time they can be bought; after that their id is
    // remembered.
    if (!GameData::holds(mallHadSawBefore->items, goods->Id())) {
      mallHadSawBefore->items.push_back(goods->Id());
      IsShowMysteryMallNotice = true;
    }
    NeedShowMysteryMallList->items.push_back(goods);
  }
  // Has to follow the loop, which may just have raised the notice: with the panel open, he already
  // sees the goods.
  if (PanelManager::Instance()->IsPanelShowing(PanelName::MysteryMallPanel)) IsShowMysteryMallNotice = false;
  return NeedShowMysteryMallList->size() > 0;
}

bool MallDataManager::CanBuyMysteryItem(const Goods& goods) const {
  SCRIPTED(CanBuyMysteryItem, goods);
  // A stock of 0 means no limit, so what is left matters only for other values.
  return isWithin(PlayerAvatar::Player()->level(), goods->LevelRangeCanBuy()) &&
         (goods->StockNum() == 0 || goods->left() > 0);
}

}  // namespace Modules::Data

// ---- red dots

DATA_NOTICE(MallHonor, MallHonorFunction, ofPlayer<MallDataManager>()->CheckMallNotice(MarketType::HonorMall))
DATA_NOTICE(MallLimitedBuyWeekly, MallLimitedBuyWeeklyFunction,
            ofPlayer<MallDataManager>()->CheckMallNotice(MarketType::LimitedBuyWeeklyMall))
