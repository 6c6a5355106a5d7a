/*
 * Stores what the server reports about instances, runs, rankings and kills, and fires events so
 * that views can follow. Entries live in tables keyed by chapter type: UpdateMissionTypeDict fills
 * them from a full reply, and the replies to sweeps and purchases correct them through
 * setEntriesLeft. Both ask IsReadTypeTimes whether the count belongs to the whole type or to one
 * dungeon, so the two must stay in step. Setters store the value before they fire, so a listener
 * that reads it back finds the new one.
 */
#include "features/dungeon/CopyData.h"

#include "engine/time.h"
#include "events/MainUIEvents.h"
#include "features/functions/Function.h"
#include "items/BagData.h"
#include "kernel/sort.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "storage/SystemConfig.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/instanceTables.h"
#include "tables/item/item_helper.h"
#include "tables/item/itemTables.h"
#include "tables/system/global_params_helper.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace Modules::Data {
using GameData::global_params_helper;
using GameData::inst_type_operate_helper;
using GameData::instance_helper;
using GameData::item_helper;

DESCRIBE(CopyData)

void CopyData::ClearData() {
  SCRIPTED(ClearData);
  pbLimitItemsPickInfoIsland(nullptr);
  current_weave(0);
  monster_nums(0);
  // Empties the list in place, so the object stays the same and whoever holds it sees it empty.
  // The two island lists repeat some of its drops and have to be cleared with it.
  all_drops_->items.clear();
  islandDrop1.clear();
  islandDrop2.clear();
  // Null also puts realTime back to 0, and no event is fired for it.
  pbnowfl(nullptr);
  crossManorDamageDataList(nullptr);
}

// ---- entries

static Ref<CopyData::Dungeons> untouchedDungeonsOf(int32_t type) {
  // Builds the state of a type before any reply is applied to it. Without rows in the tables the
  // result is an empty map and not null, so it can be stored and searched like the others.
  const auto dungeons = make<CopyData::Dungeons>();
  const auto rows = instance_helper::GetInstTypeDict(type);
  if (!rows) return dungeons;
  for (const auto& [id, row] : *rows) {
    const auto dungeon = dungeons->entries.add(id, make<SingleCopyData>());
    dungeon->inst = row;
    // Where the type is counted as a whole, the entries left are kept in instTypeTimesDict and
    // only the total is set here. Otherwise a row with 3 daily entries starts with both numbers at
    // 3.
    if (inst_type_operate_helper::IsReadTypeTimes(type))
      dungeon->totalTimes = inst_type_operate_helper::GetDailyTimes(type);
    else
      dungeon->totalTimes = dungeon->remainTimes = row->daily_times();
  }
  return dungeons;
}

void CopyData::UpdateMissionTypeDict(const Ref<PbMissionTypeInfoResp>& resp) {
  SCRIPTED(UpdateMissionTypeDict, resp);
  const auto type = int32_t(resp->mission_type);
  // The dungeons are built once for a type. Later replies change these same objects, and a dungeon
  // that a reply doesn't name keeps what it had.
  if (!instTypeDict->entries.has(type)) instTypeDict->entries.add(type, untouchedDungeonsOf(type));
  instTypeTimesDict->entries.set(type, int32_t(resp->type_times));
  instBuyTimesDict->entries.set(type, int32_t(resp->buy_times));
  for (const auto& info : resp->all_missions) {
    const auto dungeon = GetCopyData(type, int32_t(info->mission_id));
    // An id that the tables don't list for this type has no object to write to and is passed over.
    if (!dungeon) continue;
    dungeon->info = info;
    if (!inst_type_operate_helper::IsReadTypeTimes(type)) dungeon->remainTimes = int32_t(info->times);
  }
}

// Writes the number left to the place where UpdateMissionTypeDict would put it: the type's count
// or the dungeon's own. Nothing is written while the dungeon is unknown, even if the count is the
// type's.
void CopyData::setEntriesLeft(int32_t instId, int32_t times) {
  const int32_t type = instance_helper::GetChapterType(instId);
  const auto dungeon = GetCopyData(type, instId);
  if (!dungeon) return;
  if (inst_type_operate_helper::IsReadTypeTimes(type))
    instTypeTimesDict->entries.set(type, times);
  else
    dungeon->remainTimes = times;
}

void CopyData::UpdateMopUpMission(const Ref<PbMopUpReward>& reward) {
  SCRIPTED(UpdateMopUpMission, reward);
  setEntriesLeft(int32_t(reward->mission_id), int32_t(reward->leave_times));
}

void CopyData::UpdateMissionTypeBuyTimes(const Ref<PbBuyTimesResp>& resp) {
  SCRIPTED(UpdateMissionTypeBuyTimes, resp);
  const auto instId = int32_t(resp->mission_id);
  setEntriesLeft(instId, int32_t(resp->times));
  // Corrects a number that is already there and adds none; the entry itself comes from
  // UpdateMissionTypeDict.
  if (int32_t* bought = instBuyTimesDict->entries.tryGet(instance_helper::GetChapterType(instId)))
    *bought = int32_t(resp->buy_times);
}

Ref<SingleCopyData> CopyData::GetCopyData(int32_t type, int32_t instId) const {
  SCRIPTED(GetCopyData, type, instId);
  const auto dungeons = instTypeDict->entries.get(type);
  return dungeons ? dungeons->entries.get(instId) : nullptr;
}

int32_t CopyData::GetInstanceTimesByType(int32_t type) const {
  SCRIPTED(GetInstanceTimesByType, type);
  return instTypeTimesDict->entries.get(type, -1);
}

int32_t CopyData::GetInstanceTimesByTypeAndInstanceId(int32_t type, int32_t instId) const {
  SCRIPTED(GetInstanceTimesByTypeAndInstanceId, type, instId);
  const auto dungeon = GetCopyData(type, instId);
  // A dungeon that is in the table but has not been named by a reply has no info yet, and gives -1
  // as well.
  return dungeon && dungeon->info ? int32_t(dungeon->info->times) : -1;
}

int32_t CopyData::GetInstanceBuyTimesByType(int32_t type) const {
  SCRIPTED(GetInstanceBuyTimesByType, type);
  return instBuyTimesDict->entries.get(type);
}

void CopyData::SetBuyCopyTimesCacheData() {
  SCRIPTED(SetBuyCopyTimesCacheData);
  const auto day = make<BuyCopyTimesCacheData>();
  day->setToday();
  LocalCache::Write(LocalName::BuyCopyTimesCacheData, day, 0);
}

Ref<BuyCopyTimesCacheData> CopyData::GetBuyCopyTimesCacheData() const {
  SCRIPTED(GetBuyCopyTimesCacheData);
  return LocalCache::Read<BuyCopyTimesCacheData>(LocalName::BuyCopyTimesCacheData);
}

bool CopyData::IsTipsBuyCopyTimes() const {
  SCRIPTED(IsTipsBuyCopyTimes);
  const auto day = GetBuyCopyTimesCacheData();
  // Without a stored record the answer is false, so the player is asked.
  return day && day->IsTips();
}

// ---- the run

void CopyData::current_weave(int32_t value) {
  SETTER(current_weave, value);
  // Stores the new wave and compares the old one in a single step; a repeated number fires
  // nothing.
  if (std::exchange(current_weave_, value) == value) return;
  EventDispatcher::TriggerEvent(CopyEvents::REFRESH_WEAVES);
  if (GameSceneManager::GetInstance()->IsInArtisanGodBattle())
    EventDispatcher::TriggerEvent(CopyEvents::SHOW_ANIMATOION_ON_REFRESH_WEAVES);
}

void CopyData::pbMonExpResp(Ref<PbMonExpResp> value) {
  SETTER(pbMonExpResp, value);
  pbMonExpResp_ = value;
  if (value) EventDispatcher::TriggerEvent(CopyEvents::REFRESH_KILL_MONSTER_AND_EXP_NUM);
}

void CopyData::pbKillMonEffectInfo(Ref<PbKillMonEffectInfo> value) {
  SETTER(pbKillMonEffectInfo, value);
  pbKillMonEffectInfo_ = value;
  EventDispatcher::TriggerEvent(MainUIEvents::REFRESH_EXP_SPEED, int64_t(value->mon_exp));
}

void CopyData::pbInspireInfosResp(Ref<PbInspireInfosResp> value) {
  SETTER(pbInspireInfosResp, value);
  pbInspireInfosResp_ = value;
  if (!value) return;
  EventDispatcher::TriggerEvent(MainUIEvents::REFRESH_INSPIRE);
  EventDispatcher::TriggerEvent(MainUIEvents::REFRESH_EFFIENCY);
  EventDispatcher::TriggerEvent(MainUIEvents::REFRESH_INSPIRE_ADD_DAMAGE);
}

void CopyData::pbMissionReward(Ref<PbMissionReward> value) {
  SETTER(pbMissionReward, value);
  // Must be stored before the sorting, which works on the member and reorders the message's own
  // list.
  pbMissionReward_ = value;
  if (value && instance_helper::GetChapterType(int32_t(value->mission_id)) == GameData::ChapterType::ManorTreasure)
    SortPbMissionReward();
}

void CopyData::SortPbMissionReward() {
  SCRIPTED(SortPbMissionReward);
  if (!pbMissionReward_) return;
  sortStable(pbMissionReward_->all_rewards, [&](const Ref<PbMissionItem>& a, const Ref<PbMissionItem>& b) {
    const bool aIsEquip = item_helper::IsEquip(int32_t(a->item_id)),
               bIsEquip = item_helper::IsEquip(int32_t(b->item_id));
    // When just one of the two is equipment the difference decides: equipment against a common
    // item gives 1 and goes behind it. Two common items give 0, and the stable sort leaves them in
    // their order.
    return aIsEquip && bIsEquip ? SortPbMissionRewardFunction(a, b) : aIsEquip - bIsEquip;
  });
}

int32_t CopyData::SortPbMissionRewardFunction(const Ref<PbMissionItem>& a, const Ref<PbMissionItem>& b) const {
  SCRIPTED(SortPbMissionRewardFunction, a, b);
  const auto first = item_helper::GetEquipConfig(int32_t(a->item_id));
  const auto second = item_helper::GetEquipConfig(int32_t(b->item_id));
  // Equipment without a table row counts as equal to its neighbour, so there is nothing to
  // dereference.
  if (!first || !second) return 0;
  // A negative result puts a first: quality 5 against 3 gives 3 - 5 = -2. Only at equal quality do
  // the stairs decide, the higher again first.
  if (first->quality() != second->quality()) return second->quality() - first->quality();
  return second->stairs() - first->stairs();
}

// ---- the tower and the trial

int32_t CopyData::GetZodiVezuzurUvaziFinishLevel() const {
  SCRIPTED(GetZodiVezuzurUvaziFinishLevel);
  return zodiVezuzurUvaziLevel;
}

void CopyData::artisanGodMaxLevel(int32_t value) {
  SETTER(artisanGodMaxLevel, value);
  constexpr int32_t kFunctionOfTrial = 107;
  // An unchanged level ends here, so neither the notice check nor the event is repeated.
  if (std::exchange(artisanGodMaxLevel_, value) == value) return;
  GameData::Function::DelayCheckNotice(kFunctionOfTrial);
  EventDispatcher::TriggerEvent(CopyEvents::REFRESH_ARTISANGODMAXLEVEL);
}

void CopyData::pbnowfl(Ref<PbNowFloorPassTimeResp> value) {
  SETTER(pbnowfl, value);
  pbnowfl_ = value;
  // Notes the moment of arrival, from which the age of the reply's pass_time can be told.
  realTime = value ? eng::realTime() : 0;
  if (value) EventDispatcher::TriggerEvent(CopyEvents::REFRESH_ARTISANGOD_CURRENT_FLOOR);
}

int32_t CopyData::now_floor() const {
  GETTER(now_floor);
  return pbnowfl_ ? int32_t(pbnowfl_->now_floor) : 0;
}

int32_t CopyData::pass_time() const {
  GETTER(pass_time);
  return pbnowfl_ ? int32_t(pbnowfl_->pass_time) : 0;
}

// ---- the world

int32_t CopyData::cross_world_level() const {
  GETTER(cross_world_level);
  // -1 marks a level that has not been told. Writing -1 through the setter brings the base level
  // back.
  return crossWorldLevel_ == -1 ? global_params_helper::GetCrossBaseWorldLevel() : crossWorldLevel_;
}

void CopyData::cross_world_level(int32_t value) {
  SETTER(cross_world_level, value);
  crossWorldLevel_ = value;
}

bool CopyData::open_box() {
  GETTER(open_box);
  // The flag is raised in the same expression that tests it, so later calls return the stored
  // answer. Anything but OPEN is kept as false.
  if (!std::exchange(is_read, true)) _open_box = SystemConfig::GetValueInCfg("openbox") == OPEN;
  return _open_box;
}

bool CopyData::IsBagItemFulled() const {
  SCRIPTED(IsBagItemFulled);
  const int32_t most = global_params_helper::GetBagMaxCellCount();
  // Widened before the addition so that the sum can't overflow. With 80 free cells, 20 unlocked
  // and a maximum of 200, the bag is full at min(200, 100) = 100 stacks.
  const int64_t unlocked =
      int64_t(global_params_helper::GetBagFreeCellCount()) + PlayerAvatar::Player()->common_unlock_count;
  const ItemStacks stacks = BagDataManager::ofPlayer(BagType::ItemBag)->GetAllItemList();
  // Cells are numbered from 1; a stack with a position outside 1 to the maximum takes no cell and
  // isn't counted.
  const auto liesInBag = [&](const auto& stack) { return stack->GridPosition() >= 1 && stack->GridPosition() <= most; };
  return std::ranges::count_if(*stacks, liesInBag) >= std::min<int64_t>(most, unlocked);
}

// ---- other players, territories, the wedding

void CopyData::AddShowKillRecordDataList(const Ref<PbKillRecord>& pb) {
  SCRIPTED(AddShowKillRecordDataList, pb);
  const auto record = make<KillRecordData>();
  record->Reset(pb);
  // Makes room before the insertion: at 16 records the last, which is the oldest, goes, and the
  // list stays at 16.
  if (std::ssize(showKillRecordDataList) >= MAX_SHOW_KILL_RECORD_NUM) showKillRecordDataList.pop_back();
  showKillRecordDataList.insert(showKillRecordDataList.begin(), record);
  EventDispatcher::TriggerEvent(CopyEvents::REFRESH_LUA_KILL_DATA, pb);
  EventDispatcher::TriggerEvent(CopyEvents::REFRESH_SHOW_KILL_RECORD_BTN);
  // The list is refreshed only while its panel can be seen; the record is stored either way.
  if (PanelManager::Instance()->IsPanelShowingAndCanvasEnabled(PanelName::PkRecord))
    EventDispatcher::TriggerEvent(CopyEvents::REFRESH_PK_RECORD_LIST);
}

void CopyData::SetMyRankAndScore(uint32_t rank, uint64_t score) {
  SCRIPTED(SetMyRankAndScore, rank, score);
  // Both numbers are written before the one event, so a listener never sees a new rank with an old
  // score.
  my_rank = rank;
  my_score = score;
  EventDispatcher::TriggerEvent(CopyEvents::REFRESH_MY_SCORE_RANK_INFO);
}

void CopyData::crossManorDamageDataList(Ref<PbCrossDomainBossHurtResp> value) {
  SETTER(crossManorDamageDataList, value);
  crossManorDamageDataList_ = value;
  if (value) EventDispatcher::TriggerEvent(BossEvent::BossEvent_UpdateCrossManorDamageListInBattle);
}

Ref<ManorRankGridItemData> CopyData::GetManorRankGridItemData() {
  SCRIPTED(GetManorRankGridItemData);
  // Cells are reused in the order of their release, and a new one is made when none is spare. A
  // reused cell still has its former contents, so the caller has to fill it.
  if (spareRankCells_.empty()) return make<ManorRankGridItemData>();
  const auto oldest = spareRankCells_.front();
  spareRankCells_.erase(spareRankCells_.begin());
  return oldest;
}

void CopyData::ReleaseManorRankGridItemData(const Ref<ManorRankGridItemData>& data) {
  SCRIPTED(ReleaseManorRankGridItemData, data);
  // After this the cell may be handed to someone else, so the caller must let go of it. Releasing
  // it twice would give it to two users.
  spareRankCells_.push_back(data);
}

void CopyData::is_wedding_holder(bool value) {
  SETTER(is_wedding_holder, value);
  is_wedding_holder_ = value;
  if (value) EventDispatcher::TriggerEvent(CopyEvents::REFRESH_WEDDING_ARRAGE_BTN);
}

}  // namespace Modules::Data
