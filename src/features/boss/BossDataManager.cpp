/*
 * Holds what the server and the player's own cache say about bosses, and answers the pages, the
 * map and the red dots from it. Server answers come in through the setters and Update or Refresh
 * methods, which store them and mostly announce the change by events, so views read the state
 * after the event. The followed bosses live in BossCareList and are written back to the cache slot
 * of the present season state. loadFollowed must run before the list is changed, because it may
 * replace it as a whole. The red dots combine tables, cached marks and price answers that arrive
 * later than they are asked for.
 */
#include "features/boss/BossDataManager.h"

#include "common/TessikUtils.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/log/LoggerHelper.h"
#include "features/dungeon/CopyData.h"
#include "features/dungeon/MissionManager.h"
#include "features/dungeon/PriceData.h"
#include "features/dungeon/PriceManager.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionData.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/functions/kinds.h"
#include "features/quest/TaskData.h"
#include "kernel/sort.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "tables/boss/boss_helper.h"
#include "tables/boss/floorBossHelpers.h"
#include "tables/boss/instanceBossHelpers.h"
#include "tables/combat/monsterTables.h"
#include "tables/instance/event_cnds_helper.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/taskHelpers.h"
#include "tables/instance/trialHelpers.h"
#include "tables/item/item_helper.h"
#include "tables/shop/shopHelpers.h"
#include "tables/shop/vipHelpers.h"
#include "tables/system/global_params_helper.h"
#include "tables/territory/territoryHelpers.h"
#include "ui/panels/PanelManager.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace Modules::Data {
using GameData::challenge_field_helper;
using GameData::ChapterType;
using GameData::global_params_helper;
using GameData::inst_type_operate_helper;
using GameData::instance_helper;
using GameData::price_list_helper;
using GameData::world_boss_helper;

DESCRIBE(FirstFloorTipCache, BossDataManager)

void BossDataManager::made() {
  EventDispatcher::AddEventListener(BossEvent::BossEvent_REFRESHTIP, bind(this, &Self::CheckShowTip));
  SCRIPTED_MADE();
}

void BossDataManager::RemoveEventListener() {
  SCRIPTED(RemoveEventListener);
  // Undoes the registration in made(), so both have to name the same event and the same method.
  EventDispatcher::RemoveEventListener(BossEvent::BossEvent_REFRESHTIP, bind(this, &Self::CheckShowTip));
}

int32_t BossDataManager::chosenBossHere() const {
  const int32_t here = GameSceneManager::GetInstance()->curInstanceID();
  // The zero test comes first, so standsIn is not asked about a boss when none is chosen.
  return CurBossId != 0 && GameData::boss_helper::standsIn(CurBossId, here) ? CurBossId : 0;
}

// ---- those whom he follows

static int32_t slotOfFollowed() {
  // Reading and writing both go through this choice, so the lists of the season and of ordinary
  // play do not overwrite each other.
  return GameOfTheSeasonManager::IsInSeason() ? LocalName::BossCareSeason : LocalName::BossCare;
}

void BossDataManager::loadFollowed() {
  world_boss_helper::initCareList = nullptr;  // it depends on the season
  // A stored list wins even when it is empty. A player who has stopped following everybody
  // therefore does not get the usual ones back at the next entry.
  if (const auto stored = LocalCache::Read<List<int32_t>>(slotOfFollowed())) {
    BossCareList = stored;
  } else if (PlayerAvatar::Player()->level() <= global_params_helper::GetAutoCareLevel()) {
    // Copies the items instead of taking over the list. Otherwise a later AddCare or RemoveCare
    // would change the list that the helper holds.
    BossCareList->items = world_boss_helper::InitCareList()->items;
    SaveBossCare();
  }
  // Has to come last: the stored list replaces BossCareList, and bosses added earlier would be
  // lost with the old one.
  SetManorBossCareDefault();
}

bool BossDataManager::follows(int32_t bossId) const { return std::ranges::count(*BossCareList, bossId) > 0; }

// Adding a boss twice leaves one entry. Pass false for isSave when adding many, and call
// SaveBossCare once at the end, as SetCrossManorBossCareDefault does.
void BossDataManager::AddCare(int32_t bossId, bool isSave) {
  SCRIPTED(AddCare, bossId, isSave);
  if (!follows(bossId)) BossCareList->items.push_back(bossId);
  if (isSave) SaveBossCare();
}

void BossDataManager::RemoveCare(int32_t bossId, bool isSave) {
  SCRIPTED(RemoveCare, bossId, isSave);
  std::erase(BossCareList->items, bossId);
  if (isSave) SaveBossCare();
}

void BossDataManager::SaveBossCare() {
  SCRIPTED(SaveBossCare);
  // The slot is chosen at the moment of saving. After a change of season state, loadFollowed has
  // to run before anything is saved, or the old list lands in the other slot.
  LocalCache::Write(slotOfFollowed(), BossCareList, 0);
}

// Of a territory, only its elites and bosses are followed by default.
static std::vector<int32_t> greatOnesOf(int32_t instId) {
  constexpr int32_t kElite = 2, kBoss = 3;
  std::vector<int32_t> ids;
  const auto bosses = instance_helper::GetBossDataList(instId);
  if (!bosses) return ids;
  for (const auto& boss : *bosses) {
    // A boss without a monster row counts as type 0 and is left out.
    const int32_t type = boss->monster_cfg ? boss->monster_cfg->type() : 0;
    if (type == kElite || type == kBoss) ids.push_back(boss->bossId);
  }
  return ids;
}

void BossDataManager::SetManorBossCareDefault() {
  SCRIPTED(SetManorBossCareDefault);
  const auto mark = LocalCache::Read<List<Value>>(LocalName::ManorBossCareDefault);
  // The mark is a list whose mere presence mostly counts: an empty one, or one that starts with
  // true, means the defaults were given. Only a missing mark or one that starts with false lets
  // the work go on.
  if (mark && (mark->size() == 0 || (*mark)[0].to<bool>())) return;
  for (const int32_t id : {1, 2, 3})
    if (const auto territory = GameData::alliance_territory_helper::GetCfgData(id))
      for (const int32_t boss : greatOnesOf(territory->mission())) AddCare(boss, true);
  // Written after the bosses are saved. If the run is cut short before this, the next one repeats
  // it, and AddCare skips those already there.
  LocalCache::Write(LocalName::ManorBossCareDefault, make<List<Value>>(), 0);
}

// Compares the territories open now with those handled before and acts on the difference alone.
// With 5 handled and 6 open now, the great ones of 5 are dropped, those of 6 are added, and 6 is
// what remains in the handled list. A territory that stays open is not touched, so a boss the
// player has dropped there himself stays dropped.
void BossDataManager::SetCrossManorBossCareDefault(const Ids& territoryIds) {
  SCRIPTED(SetCrossManorBossCareDefault, territoryIds);
  constexpr int32_t kWithBosses = 2;
  auto handled = LocalCache::Read<List<int32_t>>(LocalName::CrossManorBossCareDefault);
  if (!handled) handled = make<List<int32_t>>();
  const auto territories = GameData::cross_territory_helper::GetTerritoryList(kWithBosses);
  for (const auto& territory : *territories) {
    const bool isOpen = std::ranges::count(*territoryIds, territory->id()) > 0;
    const bool wasOpen = std::ranges::count(*handled, territory->id()) > 0;
    if (isOpen && !wasOpen) {
      for (const int32_t boss : greatOnesOf(territory->mission())) AddCare(boss, false);
      handled->items.push_back(territory->id());
    } else if (wasOpen && !isOpen) {
      for (const int32_t boss : greatOnesOf(territory->mission())) RemoveCare(boss, false);
      std::erase(handled->items, territory->id());
    }
  }
  // One write for all the changes above, which is why they pass false. The followed list goes
  // first, then the record of the territories it already reflects.
  SaveBossCare();
  LocalCache::Write(LocalName::CrossManorBossCareDefault, handled, 0);
}

// ---- lists

static void announceBossesOfMap() {
  EventDispatcher::TriggerEvent(BossEvent::BossEvent_UpdateBossListInBattle);
  EventDispatcher::TriggerEvent(BossEvent::BossEvent_UpdateCrossManorBossListInBattle);
}

// Takes over the list of the present map and sorts it in place. Null clears it; then there is
// nothing to sort or select, but the lists on the map are still told, so that they can empty
// themselves.
void BossDataManager::pbAllBossInfosResp(Ref<PbAllBossInfosResp> value) {
  SETTER(pbAllBossInfosResp, value);
  pbAllBossInfosResp_ = value;
  if (value) {
    const GameSceneManager& scenes = *GameSceneManager::GetInstance();
    // On these maps the level is left out of the order.
    const bool byIdAlone = scenes.IsInManorBoss() || scenes.IsInCrossServerManor() || scenes.IsInOtherWorldBefall() ||
                           scenes.IsInTreasureHouse() || scenes.IsInCrossServerCamp();
    const auto place = [&](const Ref<PbBossInfo>& boss) {
      const auto id = int32_t(boss->boss_id);
      // The level is asked for only when the tables know the boss; an unknown one gets level 0 and
      // so stands before those with a positive level.
      const bool hasLevel = !byIdAlone && GameData::boss_helper::isKnown(id);
      // Pairs compare by level first and by id on a tie. Boss 9 of level 150 comes before boss 7
      // of level 200; where the id alone counts, both have level 0 and 7 comes first.
      return std::pair(hasLevel ? GameData::boss_helper::GetBossLevel(id) : 0, id);
    };
    sortStable(value->all_boss, [&](const auto& a, const auto& b) { return place(a) < place(b); });
    EventDispatcher::TriggerEvent(BossEvent::BossEvent_SelectBoss, false);
  }
  announceBossesOfMap();
}

// Merges new revive times into the list already held. Bosses that are not in it are skipped, never
// added, and the order stays valid because the time plays no part in sorting.
void BossDataManager::RefreshBossInfo(const Ref<PbAllBossInfosResp>& pb) {
  SCRIPTED(RefreshBossInfo, pb);
  // Works on one reference throughout, so the loop keeps its list even if a listener sets another
  // one meanwhile.
  const auto known = pbAllBossInfosResp_;
  if (!known) return;
  for (const auto& news : pb->all_boss) {
    const auto boss =
        std::ranges::find_if(known->all_boss, [&](const auto& one) { return one->boss_id == news->boss_id; });
    if (boss == known->all_boss.end()) continue;
    (*boss)->revive_time = news->revive_time;
    // Sent for one boss at a time, after its time is stored; the events for the whole lists follow
    // once, after the loop.
    EventDispatcher::TriggerEvent(BossEvent::BossEvent_UpdateBossListItem, news);
  }
  announceBossesOfMap();
  EventDispatcher::TriggerEvent(BossEvent::BossEvent_UpdateSpecialBossInfo);
}

void BossDataManager::UpdateBossInfo(const Ref<PbAllBossInfosResp>& newBossInfo) {
  SCRIPTED(UpdateBossInfo, newBossInfo);
  // Replaces the earlier answer for the same instance, and sends no event.
  BossDict->entries.set(newBossInfo->mission_id, newBossInfo);
}

Ref<BossDataManager::Bosses> BossDataManager::GetBossDataList(int32_t instId) const {
  SCRIPTED(GetBossDataList, instId);
  const auto stored = BossDict->entries.get(uint32_t(instId));
  // An instance without an answer yields an empty list, not null, so a caller can't tell it from
  // one without bosses.
  return stored ? make<Bosses>(stored->all_boss) : make<Bosses>();
}

void BossDataManager::UpdateWorldBossInfo(const Ref<PbMapTypeBossResp>& newBossInfo) {
  SCRIPTED(UpdateWorldBossInfo, newBossInfo);
  WorldBossInfo->items = newBossInfo->all_boss;
  EventDispatcher::TriggerEvent(BossEvent::BossEvent_UpdateBossInfo);
}

// ---- the main line

void BossDataManager::MainlineBossLevel(int32_t value) {
  SETTER(MainlineBossLevel, value);
  constexpr int32_t kFunctionOfMainLine = 202;
  // Must be stored before the event and the test below, since hasBeatenMainLine reads this field.
  MainlineBossLevel_ = value;
  EventDispatcher::TriggerEvent(BossEvent::BossEvent_RefreshMainLineBoss);
  if (hasBeatenMainLine()) ofPlayer<FunctionData>()->lockFunction(kFunctionOfMainLine);
}

bool BossDataManager::hasBeatenMainLine() const {
  // Reaching the highest id in the table is enough: with 50 as the highest, 49 is not yet the end
  // and 50 is.
  return MainlineBossLevel_ >= GameData::mainline_boss_helper::MaxBossId();
}

void BossDataManager::LastChallenBossResult(bool value) {
  SETTER(LastChallenBossResult, value);
  LastChallenBossResult_ = value;
  // A victory leaves the switch as it is; it does not turn it on.
  if (!value) IsOpenAutoBtn = false;
}

// Tries the conditions of the next challenge in order. An unmet task ends in a floating text, a
// sufficient number of kills leads to the challenge at once, and if kills are lacking he is sent
// to fight. The main task does the sending when its own goal is killing monsters; otherwise he
// walks to a refresh point.
void BossDataManager::CheckCanGoBoss() {
  SCRIPTED(CheckCanGoBoss);
  constexpr int32_t kTaskFirstText = 41203, kMainTask = 1;
  const int32_t next = challenge_field_helper::nextChallenge();
  if (!challenge_field_helper::IsMeetTaskNeed(next)) return TessikUtils::FloatTips(kTaskFirstText);
  if (challenge_field_helper::IsMeetMonsterKill(next)) return GotoMirrorInstance();
  const auto tasks = ofPlayer<TaskData>();
  const int32_t goal = GameData::task_data_helper::GetTaskEventId(tasks->GetMainTaskId(kMainTask));
  if (GameData::event_cnds_helper::IsTaskKillMonster(goal))
    tasks->ChallengeBossAutoTask();
  else
    GotoRecommendPoint();
}

// A challenge never takes him out of a panel, except out of the one that offers it.
void BossDataManager::GotoMirrorInstance() {
  SCRIPTED(GotoMirrorInstance);
  constexpr int32_t kChallengePanel = 2980;
  if (PanelManager::Instance()->IsUIPanelShow() && !PanelManager::Instance()->IsPanelCanvasEnable(kChallengePanel))
    return;
  const auto next = challenge_field_helper::GetConfig(challenge_field_helper::nextChallenge());
  MissionManager::Instance()->RequestWildBossChallenge(next->id());
}

void BossDataManager::GotoRecommendPoint() {
  SCRIPTED(GotoRecommendPoint);
  // The search and the walk use the same instance, so the point belongs to the map he stands on.
  const int32_t here = GameSceneManager::GetInstance()->curInstanceID();
  const Vec3 point = instance_helper::GetNearestRefreshPoint(here, PlayerAvatar::Player()->position());
  MissionManager::Instance()->GotoPosition(here, point, false);
}

// ---- red dots

bool BossDataManager::CheckGhostdomNotice() {
  SCRIPTED(CheckGhostdomNotice);
  // Asking does not clear firstShow; the dot stays until other code sets the flag to false or the
  // ticket is out of reach.
  return HaveEnoughMaterials(ChapterType::GhostdomForbidField) && firstShow;
}

bool BossDataManager::CheckPersonBossNotice() {
  SCRIPTED(CheckPersonBossNotice);
  return HaveEnoughMaterials(ChapterType::PersonalBoss) && personalFirstShow;
}

bool BossDataManager::CheckShowWorldBossNotice() {
  SCRIPTED(CheckShowWorldBossNotice);
  return global_params_helper::IsInWorldBossTipLevelNoticeRange() && CheckShowFirstFloorTip();
}

bool BossDataManager::CheckShowFirstFloorTip() const {
  SCRIPTED(CheckShowFirstFloorTip);
  const auto tip = LocalCache::Read<FirstFloorTipCache>(LocalName::WorldBossFirstFloorTip);
  // No cached tip means that it has not been shown yet.
  return !tip || tip->haveShowed == 0;
}

bool BossDataManager::CheckPersonalBossTimes() const {
  SCRIPTED(CheckPersonalBossTimes);
  return ofPlayer<CopyData>()->GetInstanceTimesByType(ChapterType::PersonalBoss) > 0;
}

// Tells whether one more entry can be had: the number already bought must be known, must be below
// the daily limit where one applies, and the purse must cover the next price. It asks the server
// nothing itself; CopyCountReqByChapterType does that.
bool BossDataManager::HaveEnoughMaterials(int32_t chapterType) const {
  SCRIPTED(HaveEnoughMaterials, chapterType);
  const int32_t ticket = inst_type_operate_helper::GetInstTypeTicketPrice(chapterType);
  const auto answered = ofPlayer<PriceData>()->knownBuyCount(ticket);
  // An unknown count is not a count of zero, so no dot appears on a guess.
  if (!answered) return false;
  const int32_t bought = *answered;
  if (chapterType == ChapterType::PersonalBoss || chapterType == ChapterType::GhostdomForbidField) {
    const int64_t extra =
        GameData::vip_sys_helper::GetInstanceAddNum(PlayerAvatar::Player()->vip_right_level(), chapterType);
    // The VIP level raises the limit. With 2 daily times and 1 extra, a count of 2 passes and a
    // count of 3 is refused.
    if (bought >= inst_type_operate_helper::GetDailyTimes(chapterType) + extra) return false;
  }
  // Without a ticket price nothing is left to pay, so the table of prices is not consulted.
  if (ticket < 1) return true;
  const int32_t currency = price_list_helper::GetConfig(ticket)->currency_type();
  // The price depends on how many were bought before, so after 2 purchases this asks for the price
  // at count 2.
  return GameData::item_helper::GetMyMoneyCountByItemId(currency) >= price_list_helper::GetPrice(ticket, bought);
}

// Listens to BossEvent_REFRESHTIP and has the notice checked again for the feature whose ticket
// has this price id. Other ids are ignored.
void BossDataManager::CheckShowTip(int32_t priceId) {
  SCRIPTED(CheckShowTip, priceId);
  if (priceId == inst_type_operate_helper::GetInstTypeTicketPrice(ChapterType::GhostdomForbidField))
    GameData::Function::CheckNotice(FunctionIdEnum::GhostBoss);
  else if (priceId == inst_type_operate_helper::GetInstTypeTicketPrice(ChapterType::PersonalBoss))
    GameData::Function::CheckNotice(FunctionIdEnum::PersonBoss);
}

void BossDataManager::CopyCountReq() {
  SCRIPTED_STATIC(BossDataManager, CopyCountReq);
  CopyCountReqByChapterType(ChapterType::GhostdomForbidField);
  CopyCountReqByChapterType(ChapterType::PersonalBoss);
}

void BossDataManager::CopyCountReqByChapterType(int32_t chapterType) {
  SCRIPTED_STATIC(BossDataManager, CopyCountReqByChapterType, chapterType);
  const int32_t ticket = inst_type_operate_helper::GetInstTypeTicketPrice(chapterType);
  // The count is needed by HaveEnoughMaterials; chapter types without a ticket send no request.
  if (ticket > 0) PriceManager::Instance()->GetPriceBuyCount(ticket);
}

// ---- times

std::string BossDataManager::GetOpenEggLeftTimeString(int32_t left_time) const {
  SCRIPTED(GetOpenEggLeftTimeString, left_time);
  // Hours are not wrapped into days. For 3725 seconds the parts are 1, 62 % 60 = 2 and 5, which
  // gives 01:02:05.
  return fmt(LEFT_TIME_FORMAT, GetTimeValueString(left_time / 3600), GetTimeValueString(left_time / 60 % 60),
             GetTimeValueString(left_time % 60));
}

std::string BossDataManager::GetTimeValueString(int32_t value) const {
  SCRIPTED(GetTimeValueString, value);
  // Pads to two digits only: 9 becomes 09, while 10 and 120 stay as they are.
  return value <= 9 ? fmt(TIME_VALUE_LESS_THAN_TEN_FORMAT, value) : toText(value);
}

}  // namespace Modules::Data

// ---- red dots

DATA_NOTICE(GhostBoss, GhostdomBossFunction, ofPlayer<BossDataManager>()->CheckGhostdomNotice())
DATA_NOTICE(PersonBoss, PersonalBossFunction, ofPlayer<BossDataManager>()->CheckPersonBossNotice())
DATA_NOTICE(WorldBoss, WorldBossFunction, ofPlayer<BossDataManager>()->CheckShowWorldBossNotice())
