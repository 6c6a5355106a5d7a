/*
 * Handles what the server answers or announces about missions. ResponseMission holds one table
 * from action numbers to handlers, and dispatch gets that table together with the raw bytes. A
 * typical handler stores its message in a data manager reached through playerData(), and then
 * fires an event or shows a panel, so the views find the new data in place. Refused actions do not
 * reach the table: their branch undoes what the request left behind, such as TARGET_POSITION and
 * quitFrom_, or schedules another offer of revival.
 */
#include "features/dungeon/MissionManager.h"
#include "combat/buffs/CreatureStates.h"
#include "combat/buffs/StateManager.h"
#include "core/action_config.h"
#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "core/texts/LangEnum.h"
#include "core/time/TimerHeap.h"
#include "engine/time.h"
#include "features/boss/BossDataManager.h"
#include "features/boss/overlays/quickBossTips.h"
#include "features/daily/DailyActivityData.h"
#include "features/dungeon/CopyData.h"
#include "features/dungeon/FieldCopyData.h"
#include "features/dungeon/PriceManager.h"
#include "features/functions/Function.h"
#include "features/guild/GuildDataManager.h"
#include "features/marriage/MarryData.h"
#include "features/territory/ManorData.h"
#include "platform/PlatformSdkMgr.h"
#include "storage/SystemConfig.h"
#include "tables/boss/boss_helper.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "tables/instance/instance_helper.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/BasePanel.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerDataManager.h"
#include "world/scenes/GameSceneManager.h"
#include "world/scenes/loading/SceneEngineLoader.h"
#include "world/scenes/loading/SceneLoadManager.h"

namespace Modules::Mgr {
using GameData::ChapterType;
using GameData::instance_helper;

namespace {
// The managers are looked up anew with each call instead of being kept in a static reference. The
// results are dereferenced without a check, so the singleton and its parts must exist before an
// answer is handled.
PlayerDataManager& playerData() { return *PlayerDataManager::Instance(); }
CopyData& dungeons() { return *playerData().CopyData; }
BossDataManager& bosses() { return *playerData().BossDataManager; }
GuildDataManager& guild() { return *playerData().GuildData; }
// The messages carry unsigned mission ids while the table is asked with signed ones. The result is
// compared with the ChapterType values below.
int32_t chapterOf(uint32_t instId) { return instance_helper::GetChapterType(int32_t(instId)); }
// Builds a new List from the plain vector of a message, which is the form the data managers are
// given.
template<class T> Ref<List<T>> listOf(const std::vector<T>& items) { return make<List<T>>(items); }

// A row that hands its message on to the views.
template<const auto& event, class Message> void passOn(const Ref<Message>& message) {
  // The event is a template argument, so passOn with its two arguments is a plain function that
  // fits into a row without a lambda.
  EventDispatcher::TriggerEvent(event, message);
}

// ---- entries and floors

void onEntries(const Ref<PbMissionTypeInfoResp>& entries) {
  // The message and the dictionary by mission type are both brought up to date before the event,
  // because its listeners get no argument and have to read them from CopyData.
  dungeons().pbMissionTypeInfoResp = entries;
  dungeons().UpdateMissionTypeDict(entries);
  EventDispatcher::TriggerEvent(CopyEvents::ACTION_CLIENT_GET_MISSION_TYPE_INFOS);
}

// Follows the same order as onEntries: keep the message, update the missions, then tell the views.
void onSwept(const Ref<PbMopUpReward>& reward) {
  dungeons().pbMopUpReward = reward;
  dungeons().UpdateMopUpMission(reward);
  EventDispatcher::TriggerEvent(CopyEvents::ACTION_MOP_UP_MISSION);
}

// Answers both BuyTimesReq and RequsetBuyCopyEnterCount, since the two send the same action.
void onEntryBought(const Ref<PbBuyTimesResp>& bought) {
  dungeons().pbBuyTimesResp = bought;
  dungeons().UpdateMissionTypeBuyTimes(bought);
  EventDispatcher::TriggerEvent(CopyEvents::ACTION_MISSION_TYPE_BUY_TIMES);
  // Inside the couples' dungeon the buy count of its price is asked for as well, because the
  // purchase has just changed it. Elsewhere the event is enough.
  if (GameSceneManager::GetInstance()->IsInLoveLotCopy())
    PriceManager::Instance()->GetPriceBuyCount(
        GameData::inst_type_operate_helper::GetBuyTimesPriceId(ChapterType::LoveLot));
}

void onMainLineLevel(int32_t level) {
  // The new level has to be in before hasBeatenMainLine is asked, or the victory that completes
  // the main line would be judged by the old level.
  bosses().MainlineBossLevel(level);
  // He will never see the arenas of these bosses again.
  if (bosses().hasBeatenMainLine())
    SceneLoadManager::Instance()->sceneLoader->loadData->needKeepInMemerySceneList.clear();
}

// Three chapter types have a place for their level. There is no default case, so for another type
// nothing is stored, but the event and the check of the notice still follow.
void onClearedFloor(const Ref<PbMissionTypeFinishLevelResp>& cleared) {
  constexpr int32_t kFunctionOfFloors = 31;
  const auto level = int32_t(cleared->level);
  switch (cleared->inst_type) {
    case ChapterType::ArtisanGodBattle: dungeons().artisanGodMaxLevel(level); break;
    case ChapterType::INSTANCE_TYPE_MAIN_LINE_BOSS: onMainLineLevel(level); break;
    case ChapterType::ZodiVezuzurUvazi: dungeons().zodiVezuzurUvaziLevel = level; break;
  }
  EventDispatcher::TriggerEvent(CopyEvents::ACTION_CLIENT_GET_MISSION_TYPE_LEVEL);
  // Comes after the switch so that the notice is judged with the new level already stored.
  GameData::Function::CheckNotice(kFunctionOfFloors);
}

void onLines(const Ref<PbMapLinesState>& lines) {
  // Replaces the whole list, so from here on FieldCopyData::IsLineCanEnter judges by this answer
  // alone.
  playerData().FieldCopyData->currentLineData = lines;
  EventDispatcher::TriggerEvent(CopyEvents::REFRESH_COPY_LINE_LIST);
}

// ---- the run

constexpr int32_t kUntilStart = 1, kUntilEnd = 2;  // the kinds of count-down

// These fields have no end: the player is sent away when the anger is full.
bool isInForbiddenField() {
  // Either field is enough. onEndDelayed and onDecided both ask this first, so that the anger
  // events take the place of the usual count-down.
  return GameSceneManager::GetInstance()->IsInGhostdomForbidField() ||
         GameSceneManager::GetInstance()->IsInAncientForbidField();
}

// The start has no special case for the forbidden fields; the count-down is shown there too.
void onStartDelayed(const Ref<PbOneNum>& seconds) {
  EventDispatcher::TriggerEvent(CopyEvents::SHOW_COPY_COUNT_DOWN, true, kUntilStart, int32_t(seconds->num));
}

void onEndDelayed(const Ref<PbOneNum>& seconds) {
  // With num = 10, a forbidden field gets BossEvent_FullOfAnger_With_Time with 10, and any other
  // instance gets SHOW_COPY_COUNT_DOWN with true, 2 and 10.
  if (isInForbiddenField())
    EventDispatcher::TriggerEvent(BossEvent::BossEvent_FullOfAnger_With_Time, int32_t(seconds->num));
  else
    EventDispatcher::TriggerEvent(CopyEvents::SHOW_COPY_COUNT_DOWN, true, kUntilEnd, int32_t(seconds->num));
}

// The content of the result is not read here, only the fact that it has come. The rewards follow
// in a message of their own, which onSettled handles.
void onDecided(const Ref<PbMissionResult>&) {
  if (isInForbiddenField()) return EventDispatcher::TriggerEvent(BossEvent::BossEvent_FullOfAnger);
  // The waiting time comes from the table of instances and not from the server. It is looked up by
  // the current instance, so this has to run while the player is still inside.
  const int32_t seconds = instance_helper::GetEndWait(GameSceneManager::GetInstance()->curInstanceID());
  EventDispatcher::TriggerEvent(CopyEvents::SHOW_COPY_COUNT_DOWN, true, kUntilEnd, seconds);
}

// Three conditions must hold together: a win, dungeon 2001 and one of the four languages. A win in
// 2001 with "kr" is logged, while a win in 2002 returns before the language is looked at.
void reportFirstVictory(const PbMissionReward& result) {
  constexpr uint32_t kFirstDungeon = 2001;
  constexpr std::string_view kReportingLanguages[] = {"en", "kr", "jp", "sa"};
  if (result.is_win != 1 || result.mission_id != kFirstDungeon) return;
  if (std::ranges::count(kReportingLanguages, SystemConfig::LocalLanguage) > 0)
    PlatformSdkMgr::Instance->LogForAFAndFB("achieved_level");
}

void onSettled(const Ref<PbMissionReward>& result) {
  // Stored before a panel opens, because CopyResultPanel and ChallengeCopyResultPanel are shown
  // without an argument. Only ItemGainMultiple is handed the result directly.
  dungeons().pbMissionReward(result);
  reportFirstVictory(*result);
  switch (chapterOf(result->mission_id)) {
    case ChapterType::ManorTreasure: return ExtensionUtil::Show(PanelName::ItemGainMultiple, result);
    case ChapterType::MirroringCopy: return ExtensionUtil::Show(PanelName::ChallengeCopyResultPanel);
    default: return ExtensionUtil::Show(PanelName::CopyResultPanel);
  }
}

void onFightMode(const Ref<PbNewModeResp>& mode) {
  constexpr int32_t kTipsOfModes = 37000, kModesWithTip = 4;
  // Modes 1 to 4 lead to the tips 37001 to 37004. Mode 0 and modes above 4 stay silent, since no
  // tip is meant for them here.
  if (mode->new_mode >= 1 && mode->new_mode <= kModesWithTip)
    SystemInfoManager::Instance()->Show(kTipsOfModes + int32_t(mode->new_mode));
}

// Used for a purchase only. The row for ACTION_MISSION_GET_BUY_INSPIRE_TIMES stores the same kind
// of message but shows no tip, so merely asking for the state does not announce an inspiration.
void onInspired(const Ref<PbInspireInfosResp>& inspirations) {
  constexpr int32_t kInspiredTip = 33214;
  dungeons().pbInspireInfosResp(inspirations);
  SystemInfoManager::Instance()->Show(kInspiredTip);
}

// ---- bosses

void onBossNews(const Ref<PbFreshBossResp>& news) {
  const auto boss = int32_t(news->boss_id);
  // News passes only if the player follows this boss and the boss table knows its id. Both tests
  // come before the lookup of the chapter, which is needed for the remaining cases only.
  if (!bosses().follows(boss) || !GameData::boss_helper::isKnown(boss)) return;
  const int32_t chapter = chapterOf(news->mission_id);
  // News of a territory's boss is dropped if that event is not open, or if the player's
  // alliance_rank_state is 1. Other chapters skip both tests.
  if (chapter == ChapterType::ManorBoss &&
      (!playerData().ManorData->IsOpenManorBoss() || PlayerAvatar::Player()->alliance_rank_state == 1))
    return;
  const auto tip = make<BossQuickTipWrapper>();
  tip->boss_id = boss;
  // The type is the chapter worked out from mission_id, not a value sent by the server. It must
  // not be confused with fresh_type, which is passed on as it came.
  tip->type = chapter;
  tip->mission_id = int32_t(news->mission_id);
  tip->fresh_type = int32_t(news->fresh_type);
  tip->boss_level = int32_t(news->boss_level);
  ExtensionUtil::Show(PanelName::QuickItemPanel, tip);
}

void onBossesOfInstance(const Ref<PbAllBossInfosResp>& list) {
  // One row for each chapter whose views want this list. They all receive the same message type,
  // which is why the events fit into one table; a new chapter needs its own event and a row here.
  static constexpr std::pair<int32_t, TessikEngine::Events::Event<Ref<PbAllBossInfosResp>>> kEvents[] = {
      {ChapterType::GhostdomForbidField, BossEvent::BossEvent_UpdateGhostdomBossInfoByInstance},
      {ChapterType::MythAnimalIsland, BossEvent::BossEvent_UpdateMythAnimalIslandBossInfoByInstance},
      {ChapterType::HomeOfBoss, BossEvent::BossEvent_UpdateBossInfoByInstance},
      {ChapterType::WorldBoss, BossEvent::BossEvent_UpdateWorldBossInfoByInstance},
      {ChapterType::SeasonWorldBoss, BossEvent::BossEvent_UpdateSeasonBossInfoByInstance},
      {ChapterType::ManorBoss, BossEvent::BossEvent_UpdateManorBossInfoByInstance},
      {ChapterType::CrossManorBoss, BossEvent::BossEvent_UpdateCrossManorBossInfoByInstance},
      {ChapterType::AncientForbidField, BossEvent::BossEvent_UpdateAncientBossInfoByInstance}};
  // The message names a mission, so its chapter has to be looked up first. If no row matches, no
  // event is fired. The list itself is not stored here, only handed to the listeners.
  const int32_t wanted = chapterOf(list->mission_id);
  for (const auto& [chapter, event] : kEvents)
    if (chapter == wanted) EventDispatcher::TriggerEvent(event, list);
}

void onBossesOfKind(const Ref<PbMapTypeBossResp>& list) {
  // Here map_type is compared with the chapter types directly, without chapterOf. World bosses are
  // stored in the manager, personal ones go out as an event, and other kinds are ignored.
  if (list->map_type == ChapterType::WorldBoss) bosses().UpdateWorldBossInfo(list);
  if (list->map_type == ChapterType::PersonalBoss)
    EventDispatcher::TriggerEvent(BossEvent::BossEvent_UpdatedPersonalBossInfo, list);
}

// ---- guilds and territories

void onGuildBossRanks(const Ref<PbGuildBossRankResp>& ranks) {
  // One message brings the rank, the damage and the list together. Three further rows bring them
  // singly and use the same setters, so the message that arrives last decides what is shown.
  guild().myRank(ranks->ranking);
  guild().myDamage(int64_t(ranks->damage));
  guild().topBossRankInfo(listOf(ranks->others));
}

void onHegemonyRanks(const Ref<PbHegemonyRankResp>& ranks) {
  // The guild's rank and score are kept apart from the player's own score: alli_score goes to
  // myAllianceScore and score to myScore.
  guild().myAllianceRank(ranks->ranking);
  guild().myScore(ranks->score);
  guild().myAllianceScore(int64_t(ranks->alli_score));
  guild().topAllianceBattleInfo(listOf(ranks->others));
}

// Carries the guild's two values only. The player's own score and the list of the top guilds stay
// as they were.
void onOwnGuildsRank(const Ref<PbHegemonyAllianceInfo>& rank) {
  guild().myAllianceRank(rank->ranking);
  guild().myAllianceScore(int64_t(rank->score));
}

void onTerritoryRanks(const Ref<PbDomainhegeRankResp>& ranks) {
  // The damage serves as the player's score. The two lists must not be swapped: domain_rank fills
  // manorRankList, and others fills scoreList.
  dungeons().SetMyRankAndScore(ranks->ranking, ranks->damage);
  dungeons().manorRankList(listOf(ranks->domain_rank));
  dungeons().scoreList(listOf(ranks->others));
}

void onKickedOut(const Ref<PbCrossDomainKickResp>& from) {
  constexpr int32_t kKickedText = 57374;
  // The name of the place is put into text 57374. The dialog is given a text for one button and no
  // action to run, so it only informs the player.
  const std::string place = instance_helper::GetInstName(int32_t(from->mission_id));
  tell({.title = LangEnum::COPY_PROMPT,
        .text = ExtensionUtil::ToLanguage(kKickedText, place),
        .sure = LangEnum::COPY_SURE,
        .closesBeside = false});
}

void onKickAverted() {
  constexpr int32_t kMayStayTip = 33241;
  // The same event carried true when ACTION_MIS_CROSS_DOMAIN_WILL_KICK_OUT came. The false takes
  // that warning back before the tip is shown.
  EventDispatcher::TriggerEvent(BossEvent::BossEvent_RefreshKickOut, false);
  SystemInfoManager::Instance()->Show(kMayStayTip);
}

// ---- others

void onPeakOfWarSettled(const Ref<PbMarsSettleResp>& result) {
  // Has to be stored first, as the panel is opened without an argument.
  dungeons().pbMarsSettleResp = result;
  ExtensionUtil::Show(PanelName::PeekOfGodOfWarResult);
}

// A player who has chosen to reject by default is not asked: the refusal goes to the server at
// once. Otherwise the panel puts the question to him.
void onPartnerAsksForEntries() {
  if (playerData().MarryData->is_default_reject)
    MissionManager::Instance()->RejectBuyCopy();
  else
    ExtensionUtil::Show(PanelName::InvitePartnerBuyLoveCopyTips);
}

void onOfflineGains(const Ref<PbhangUpGetResp>& gains) {
  playerData().DailyActivityData->pbhangUpGetResp = gains;
  ExtensionUtil::Show(PanelName::OfflineHangResult);
}

// Updates the gains that onOfflineGains stored, then closes OfflineHangResultTips. The panel
// opened by onOfflineGains is a different one, OfflineHangResult, and is not closed here.
void onOfflineExpClaimed(const Ref<PbHangUpGetBackResp>& claimed) {
  playerData().DailyActivityData->RefreshPbhangUpGetResp(claimed);
  ExtensionUtil::Close(PanelName::OfflineHangResultTips);
}
}  // namespace

// The panel has closed with his tap, and without it he would stay dead. It asks by itself when its time is up, so it
// comes back only now and then.
void MissionManager::offerRevivalAgain() {
  constexpr double kPause = 5;  // seconds
  const double now = eng::realTimeD();
  // Offers are kept at least five seconds apart. If the last one was set for 100 and a refusal
  // comes at 102, the next is set for 105, in 3000 ms; a refusal at 110 gives 110 and no delay.
  // Taking the maximum also keeps the difference from being negative, which the unsigned delay
  // below could not hold.
  revivalOfferedAt_ = std::max(now, revivalOfferedAt_ + kPause);
  TimerHeap::AddTimer(uint32_t((revivalOfferedAt_ - now) * 1000), 0, [] {
    // The player and the panel are looked up when the timer fires and not captured beforehand,
    // since he may have been revived or have left the world in the meantime.
    const auto player = PlayerAvatar::Player();
    const bool isDead = player && player->stateManager->InState(state_config::AVATAR_STATE_DEATH);
    BasePanel* panel = PanelManager::Instance()->GetPanel(PanelName::RevivePanel);
    // The panel reopens only if he is still dead and it is not already on screen. It gets back the
    // data it was last shown with, because the refusal brings none of its own.
    if (isDead && panel && !PanelManager::Instance()->IsPanelShowing(PanelName::RevivePanel))
      ExtensionUtil::Show(PanelName::RevivePanel, Value(panel->data));
  });
}

ANSWER(OnMissionResp, MissionManager, ResponseMission)
void MissionManager::ResponseMission(uint32_t actionID, uint32_t errorID, const Bytes& bytes) {
  SCRIPTED(ResponseMission, actionID, errorID, bytes);
  // clang-format off
  static const Answers rows = {
    // The run
    {ACTION_PLAYER_PREPARED, &Self::onArrived},
    {ACTION_MISSION_REMAINDER_MONSTER_NUM, [](const Ref<PbMonsterNums>& m) { dungeons().monster_nums(m->nums); }},
    {ACTION_MISSION_GET_MONSTER_WAVES, [](const Ref<PbMonsterWaves>& m) { dungeons().current_weave(m->waves); }},
    {ACTION_MISSION_GET_MONSTER_EXP_ACCOUNT, [](const Ref<PbMonExpResp>& m) { dungeons().pbMonExpResp(m); }},
    {ACTION_MISSION_KILL_MON_EFFECT, [](const Ref<PbKillMonEffectInfo>& m) { dungeons().pbKillMonEffectInfo(m); }},
    {ACTION_MISSION_NOW_FLOOR_PASS_TIME, [](const Ref<PbNowFloorPassTimeResp>& m) { dungeons().pbnowfl(m); }},
    {ACTION_MISSION_BUY_INSPIRE, onInspired},
    {ACTION_MISSION_GET_BUY_INSPIRE_TIMES, [](const Ref<PbInspireInfosResp>& m) { dungeons().pbInspireInfosResp(m); }},
    {ACTION_MISSION_AUTO_SPIRE, [](const Ref<PbAutoSpire>& m) { dungeons().is_auto_inspire(m->is_not); }},
    {ACTION_MISSION_CHANGE_MODE, onFightMode},
    {ACTION_MIS_DELAY_START_TIME, onStartDelayed},
    {ACTION_MIS_DELAY_END_TIME, onEndDelayed},
    {ACTION_MISSION_PRE_RESULT, onDecided},
    {ACTION_MISSION_SETTLE_REWARD, onSettled},

    // Entries, floors and lines
    {ACTION_CLIENT_GET_MISSION_TYPE_INFOS, onEntries},
    {ACTION_MOP_UP_MISSION, onSwept},
    {ACTION_MISSION_TYPE_BUY_TIMES, onEntryBought},
    {ACTION_CLIENT_GET_MISSION_TYPE_LEVEL, onClearedFloor},
    {ACTION_MISSION_GET_LINSE_STATE, onLines},

    // Drops
    {ACTION_MISSION_ALL_COLLECT_DROP,
     [](const Ref<PbAllCollectDrops>& m) { dungeons().all_drops(listOf(m->all_drops)); }},
    {ACTION_MISSION_FRESH_ONE_COLLECT_DROP, [](const Ref<PbFreshItemInfo>& m) { dungeons().AddDrop(m); }},
    {ACTION_MISSION_PICK_UP_COLLECT_DROP, [](const Ref<PbFreshItemInfo>& m) { dungeons().RemoveDrop(m); }},
    {ACTION_MISSION_LIMIT_ITME_NUM, [](const Ref<PbLimitItemsPickInfo>& m) { dungeons().pbLimitItemsPickInfo(m); }},
    {ACTION_MISSION_ISLAND_LIMIT_ITME_NUM,
     [](const Ref<PbLimitItemsPickInfo>& m) { dungeons().pbLimitItemsPickInfoIsland(m); }},
    {ACTION_MISSION_ALLIANCE_DINNER_PICK_INFO,
     [](const Ref<PbAllianceDinnerPickInfo>& m) { dungeons().dinnerPickInfo(m); }},
    {ACTION_MISSION_DROP_ITEM_OWNER_LIST,
     [](const Ref<PbDropItemOwnerList>& m) { dungeons().AddToDropItemOwnerDic(m->item_eid, listOf(m->owner_list)); }},

    // Bosses
    {ACTION_MISSION_NOTICE_FRESH_BOSS, onBossNews},
    {ACTION_MISSION_QUERY_ALL_BOSS, onBossesOfInstance},
    {ACTION_MISSION_QUERY_WORLD_BOSS, onBossesOfKind},
    {ACTION_MISSION_QUERY_CURRENT_MAP_BOSS, [](const Ref<PbAllBossInfosResp>& m) { bosses().pbAllBossInfosResp(m); }},
    {ACTION_MISSION_CURRENT_MAP_BOSS_FRESH, [](const Ref<PbAllBossInfosResp>& m) { bosses().RefreshBossInfo(m); }},
    {ACTION_MISSION_QUERY_BOSS_DROPS_RECORD, passOn<BossEvent::BossEvent_UpdateDropRec, PbBossDropsResp>},
    {ACTION_MISSION_QUERY_ANI_ISLAND_DROPS_RECORD,
     passOn<BossEvent::BossEvent_MythAnimalIslandUpdateDropRec, PbBossDropsResp>},
    {ACTION_MISSION_QUERY_BOSS_KILLED_RECORD, passOn<BossEvent::BossEvent_UpdateKillRec, PbBossKillerResp>},
    {ACTION_MISSION_AVATAR_ANGER_RESP, [](const Ref<PbAngerValueResp>& m) { bosses().curAnger(m->anger_value); }},
    {ACTION_MIS_LAW_ENFORCE_NUM, [](const Ref<PbLawEnforceInfo>& m) { dungeons().ancientForbidFieldNum(m->num); }},
    {ACTION_MISSION_BOSS_MONSTER_OWNER_LIST,
     [](const Ref<PbBossMonsterOwnerList>& m) { dungeons().AddDataToBossMonsterOwnerDic(m); }},

    // The guild's boss, and the hegemony
    {ACTION_MISSION_GB_RANK_INFOS, onGuildBossRanks},
    {ACTION_MISSION_GB_RANK_SELF_RANKING,
     [](const Ref<PbGuildBossSelfRankingResp>& m) { guild().myRank(m->ranking); }},
    {ACTION_MISSION_GB_RANK_SELF_DAMAGE, [](const Ref<PbGuildBossSelfDamageResp>& m) { guild().myDamage(m->damage); }},
    {ACTION_MISSION_GB_RANK_TOP_INFOS,
     [](const Ref<PbGuildBossRankTopInfosResp>& m) { guild().topBossRankInfo(listOf(m->others)); }},
    {ACTION_MISSION_HEGEMONY_RANK_INFOS, onHegemonyRanks},
    {ACTION_MISSION_HEGEMONY_SELF_SCORE, [](const Ref<PbHegemonyScore>& m) { guild().myScore(m->score); }},
    {ACTION_MISSION_HEGEMONY_SELF_ALLIANCE_INFO, onOwnGuildsRank},
    {ACTION_MISSION_HEGEMONY_RANK_TOPS_INFO,
     [](const Ref<PbHegemonyTopRankInfo>& m) { guild().topAllianceBattleInfo(listOf(m->others)); }},

    // Territories
    {ACTION_MIS_DOMAIN_HEGEMONY_ALL_INFOS, onTerritoryRanks},
    {ACTION_MIS_DOMAIN_HEGEMONY_SELF_RANKING,
     [](const Ref<PbDomainHegeSelfRankingResp>& m) { dungeons().SetMyRankAndScore(m->ranking, m->damage); }},
    {ACTION_MIS_DOMAIN_HEGEMONY_TOPS_RANK,
     [](const Ref<PbDomainhegeTopInfosResp>& m) { dungeons().scoreList(listOf(m->others)); }},
    {ACTION_MIS_DOMAIN_HEGEMONY_RANK,
     [](const Ref<PbDomainhegeRankTopInfosResp>& m) { dungeons().manorRankList(listOf(m->domain_rank)); }},
    {ACTION_MIS_CROSS_DOMAIN_BOSS_HURT_RANK,
     [](const Ref<PbCrossDomainBossHurtResp>& m) { dungeons().crossManorDamageDataList(m); }},
    {ACTION_MIS_CROSS_DOMAIN_WILL_KICK_OUT,
     [] { EventDispatcher::TriggerEvent(BossEvent::BossEvent_RefreshKickOut, true); }},
    {ACTION_MIS_CROSS_DOMAIN_NOT_KICK, onKickAverted},
    {ACTION_MIS_CROSS_DOMAIN_KICK_OUT, onKickedOut},

    // The peak of war
    {ACTION_MARS_AVATAR_SCORE, [](const Ref<PbMarsScoreResp>& m) { dungeons().score(m->score); }},
    {ACTION_MARS_SETTLE_RESP, onPeakOfWarSettled},

    // Couples
    {ACTION_MISSION_SHOW_LOVE_CHOOSE, [] { ExtensionUtil::Show(PanelName::LoveLotTest); }},
    {ACTION_MISSION_CLOSE_LOVE_CHOOSE, [] { ExtensionUtil::Close(PanelName::LoveLotTest); }},
    {ACTION_MISSION_GET_LOVE_QUEST_BUY_TIMES, onPartnerAsksForEntries},
    {ACTION_MISSION_WED_NOW_PEOPLE_NUM, [](const Ref<PbAccountNum>& m) { dungeons().wedding_copy_num(m->num); }},
    {ACTION_MISSION_WED_EXP_ACCOUNT, [](const Ref<PbAccountExp>& m) { dungeons().exp_num(m->count); }},

    // What was gained while offline
    {ACTION_MISSION_HANG_UP_GET_RESP, onOfflineGains},
    {ACTION_MISSION_HANG_UP_GET_BACK_EXP, onOfflineExpClaimed}};
  // clang-format on

  // Unlike those of other features, these errors show no tip: where the server wants one, it sends it.
  if (errorID != 0 && actionID == uint32_t(ACTION_ENTER_MISSION)) TARGET_POSITION = {};
  // RequestQuitMission has set quitFrom_; if it stayed, isLeaving could go on returning true for
  // up to five seconds after the refusal.
  if (errorID != 0 && actionID == uint32_t(ACTION_QUIT_MISSION)) quitFrom_ = 0;  // he may try again at once
  if (errorID != 0 && actionID == uint32_t(ACTION_REVIVE)) offerRevivalAgain();
  // The checks above do not end the handling, so a refused entry, exit or revival still comes
  // through here. Only error 0 reaches the table. A full line leads to the offer of another one,
  // whatever the action was, and other errors are just logged.
  if (errorID == 0)
    dispatch(actionID, bytes, rows);
  else if (errorID == kLineIsFull)
    offerAnyLine();
  else
    LoggerHelper::Info(fmt("mission action {0} was refused with error {1}", actionID, errorID));
}

}  // namespace Modules::Mgr
