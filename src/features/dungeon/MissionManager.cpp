/*
 * Sends the player's mission requests to the server and keeps the small state that goes with them.
 * A typical request packs its arguments into a list of numbers and passes it to RpcCallMission
 * under an action number; the answers arrive separately in ResponseMission. logIn and OnLogout
 * form a pair guarded by isLoggedIn_, and OnEnterWorld drops the plans of the previous character.
 * Arguments are sent in the order the server expects, which is not always that of the parameters.
 */
#include "features/dungeon/MissionManager.h"

#include "core/action_config.h"
#include "core/ExtensionUtil.h"
#include "engine/time.h"
#include "events/EventDispatcher.h"
#include "events/PriceEvents.h"
#include "kernel/numbers.h"
#include "net/paid.h"
#include "tables/instance/ChapterType.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace Modules::Mgr {
using GameData::ChapterType;

DESCRIBE(MissionManager)

void MissionManager::made() {
  // Logging in here makes the map and the listener ready before the first OnEnterWorld, whose own
  // call to logIn then does nothing.
  logIn();
  SCRIPTED_MADE();
}

void MissionManager::logIn() {
  // exchange sets the flag and returns its old value, so a second call leaves at once and the
  // listener is not added twice. After OnLogout the flag is false again, and the next OnEnterWorld
  // sets everything up anew.
  if (std::exchange(isLoggedIn_, true)) return;
  InitInstFunctionMap();
  EventDispatcher::AddEventListener(PriceEvents::ACTION_GET_PRICE_BUY_COUNT, bind(this, &Self::CheckCostItem));
}

void MissionManager::OnLogout() {
  SCRIPTED(OnLogout);
  // Mirrors logIn: a logout without a login before it, or a second one in a row, changes nothing.
  // The listener is removed with the same object and method it was added with.
  if (!std::exchange(isLoggedIn_, false)) return;
  instFunctionMap->entries.clear();
  EventDispatcher::RemoveEventListener(PriceEvents::ACTION_GET_PRICE_BUY_COUNT, bind(this, &Self::CheckCostItem));
}

// What one character was about to do is not for the next one.
void MissionManager::OnEnterWorld() {
  logIn();
  const uint64_t character = PlayerAvatar::Player()->dbid();
  // planner_ remembers whose plans these are. If the same character enters again, the target and
  // the automatic mode survive; if it is another one, all four fields are reset. The player's
  // avatar must already exist.
  if (std::exchange(planner_, character) == character) return;
  TARGET_INSTANCE = 0;
  TARGET_POSITION = {};
  FIGHT_AUTO_MODE = false;
  _curTicketInstId = 0;
}

void MissionManager::InitInstFunctionMap() {
  SCRIPTED(InitInstFunctionMap);
  // Assigns the whole map, so running it again adds no duplicates. Both StigMataMine chapters lead
  // to the same number, 302.
  instFunctionMap->entries = {{ChapterType::ZodiVezuzurUvazi, 8},         {ChapterType::GuardImmortal, 9},
                              {ChapterType::ImmortalEmperorTreasury, 10}, {ChapterType::NineGhost, 11},
                              {ChapterType::PeekOfPKBattle, 251},         {ChapterType::BattleTeam, 291},
                              {ChapterType::StigMataMine, 302},           {ChapterType::StigMataMineBoss, 302}};
}

// Turns the rules around, from rule to arguments into subject to rule, where the subject is the
// first argument. A key "1001" with the arguments "5" and "20" gives the entry 5 to 1001.
Ref<MissionManager::Numbers> MissionManager::GetScoreRuleDict(
    const Ref<Map<std::string, Ref<List<std::string>>>>& scoreRule) const {
  SCRIPTED(GetScoreRuleDict, scoreRule);
  constexpr int32_t kFirstRule = 1000;
  const auto rules = make<Numbers>();
  for (const auto& [key, arguments] : *scoreRule) {
    const auto rule = parse<int32_t>(key);
    // Keys below 1000 are skipped before their arguments are read. A rule from 1000 upwards must
    // therefore have at least one argument, and it must be a number.
    if (rule < kFirstRule) continue;
    const auto subject = parse<int32_t>((*arguments)[0]);
    // The first rule met for a subject stays. If "1001" and "1002" both begin with "5", the one
    // that comes first in the map is kept.
    if (!rules->entries.has(subject)) rules->entries.add(subject, rule);
  }
  return rules;
}

// ---- entering and leaving

void MissionManager::EnterMissionDirection(int32_t missionId) {
  SCRIPTED(EnterMissionDirection, missionId);
  // Noted before the request goes out, so that it is in place whenever the answer arrives.
  askedFor_ = missionId;
  RpcCallMission(once(ACTION_ENTER_MISSION), {missionId});
}

void MissionManager::RequestQuitMission() {
  SCRIPTED(RequestQuitMission);
  // The instance and the time are what isLeaving compares with later, so both are set before the
  // call.
  quitFrom_ = GameSceneManager::GetInstance()->curInstanceID();
  quitAt_ = eng::realTimeD();
  ExtensionUtil::Register(ACTION_QUIT_MISSION);
  RpcCallMission(ACTION_QUIT_MISSION, {});
}

bool MissionManager::isLeaving() const {
  constexpr double kPatience = 5;  // seconds; the server may also refuse
  // Zero means that no exit is pending. After a request in instance 2001 at second 100, this holds
  // until second 105 at the latest; it ends sooner if the instance changes or ResponseMission sets
  // quitFrom_ back to 0 on a refusal.
  return quitFrom_ != 0 && quitFrom_ == GameSceneManager::GetInstance()->curInstanceID() &&
         eng::realTimeD() < quitAt_ + kPatience;
}

void MissionManager::RequestLineInfo(int32_t missionId) {
  SCRIPTED(RequestLineInfo, missionId);
  RpcCallMission(ACTION_MISSION_GET_LINSE_STATE, {missionId});
}

void MissionManager::RequsetCancelMatchMission(int32_t missionId) {
  SCRIPTED(RequsetCancelMatchMission, missionId);
  RpcCallMission(ACTION_MISSION_CANCEL_MATCH, {missionId});
}

void MissionManager::RequestCanPlayAgain() {
  SCRIPTED(RequestCanPlayAgain);
  RpcCallMission(ACTION_CAN_PLAY_AGAIN, {});
}

void MissionManager::RequestAgreePlayAgain(bool agree) {
  SCRIPTED(RequestAgreePlayAgain, agree);
  // The list takes numbers, so true is sent as 1 and false as 0.
  RpcCallMission(ACTION_AGREE_PLAY_AGAIN, {int32_t(agree)});
}

void MissionManager::RequestPlayAgain() {
  SCRIPTED(RequestPlayAgain);
  RpcCallMission(ACTION_REPLAY, {});
}

// ---- entries, sweeps and floors

void MissionManager::MissionInfosReq(int32_t missionType) {
  SCRIPTED(MissionInfosReq, missionType);
  RpcCallMission(ACTION_CLIENT_GET_MISSION_TYPE_INFOS, {missionType});
}

void MissionManager::MissionTypeLevelReq(int32_t missionType) {
  SCRIPTED(MissionTypeLevelReq, missionType);
  RpcCallMission(ACTION_CLIENT_GET_MISSION_TYPE_LEVEL, {missionType});
}

void MissionManager::RequsetCleanUpMission(int32_t missionId, int32_t fast_model) {
  SCRIPTED(RequsetCleanUpMission, missionId, fast_model);
  RpcCallMission(paid(ACTION_MOP_UP_MISSION), {missionId, fast_model});
}

void MissionManager::BuyTimesReq(int32_t missionId) {
  SCRIPTED(BuyTimesReq, missionId);
  RpcCallMission(paid(ACTION_MISSION_TYPE_BUY_TIMES, Next::Differs), {missionId});
}

void MissionManager::RequsetBuyCopyEnterCount(int32_t type) {
  SCRIPTED(RequsetBuyCopyEnterCount, type);
  // Sends the same action as BuyTimesReq, but registers it and uses the bare action number instead
  // of paid. A success ends in onEntryBought either way.
  ExtensionUtil::Register(ACTION_MISSION_TYPE_BUY_TIMES);
  RpcCallMission(ACTION_MISSION_TYPE_BUY_TIMES, {type});
}

void MissionManager::RequestResetTimesInfo() {
  SCRIPTED(RequestResetTimesInfo);
  RpcCallMission(ACTION_MISSION_GET_RESET_TIMES_RECORD, {});
}

// ---- inside

void MissionManager::MissionChangeFightMode(int32_t fight_mode) {
  SCRIPTED(MissionChangeFightMode, fight_mode);
  RpcCallMission(ACTION_MISSION_CHANGE_MODE, {fight_mode});
}

void MissionManager::RequestAutoFight(bool isAuto) {
  SCRIPTED(RequestAutoFight, isAuto);
  RpcCallMission(ACTION_MISSION_SET_HANG_UP_FLAG, {int32_t(isAuto)});
}

void MissionManager::TeleportSpawnPoint() {
  SCRIPTED(TeleportSpawnPoint);
  RpcCallMission(ACTION_MISSION_CLIENT_TELEPORT_SPAWNPOINT, {});
}

void MissionManager::ClientRevive(int32_t reviveCount) {
  SCRIPTED(ClientRevive, reviveCount);
  RpcCallMission(ACTION_CLIENT_REVIVE_COST_ITME, {reviveCount});
}

void MissionManager::MissionBuyInspire(int32_t buy_mode) {
  SCRIPTED(MissionBuyInspire, buy_mode);
  RpcCallMission(paid(ACTION_MISSION_BUY_INSPIRE), {buy_mode});
}

void MissionManager::RequestAutoInspire(int32_t isAuto) {
  SCRIPTED(RequestAutoInspire, isAuto);
  // isAuto is a number already and is sent unchanged, unlike the bool of RequestAutoFight.
  RpcCallMission(ACTION_MISSION_AUTO_SPIRE, {isAuto});
}

void MissionManager::RequestTransfer(int32_t id) {
  SCRIPTED(RequestTransfer, id);
  RpcCallMission(ACTION_CAPTAIN_TRANSFER_REWARD, {id});
}

void MissionManager::RequestAllTransferInfo() {
  SCRIPTED(RequestAllTransferInfo);
  RpcCallMission(ACTION_CAPTAIN_TRANSFER_INFO_REQ, {});
}

// ---- bosses

void MissionManager::RequestBossInfo(int32_t instanc_id) {
  SCRIPTED(RequestBossInfo, instanc_id);
  // Asks by instance and is answered in onBossesOfInstance. RequestBossInfoByType asks by chapter
  // type instead, and onBossesOfKind takes that answer.
  RpcCallMission(ACTION_MISSION_QUERY_ALL_BOSS, {instanc_id});
}

void MissionManager::RequestBossInfoByType(int32_t type) {
  SCRIPTED(RequestBossInfoByType, type);
  RpcCallMission(ACTION_MISSION_QUERY_WORLD_BOSS, {type});
}

void MissionManager::RequestBossList() {
  SCRIPTED(RequestBossList);
  RpcCallMission(ACTION_MISSION_QUERY_CURRENT_MAP_BOSS, {});
}

void MissionManager::RequestDropRecordInfo() {
  SCRIPTED(RequestDropRecordInfo);
  RpcCallMission(ACTION_MISSION_QUERY_BOSS_DROPS_RECORD, {});
}

void MissionManager::RequestMythAnimalIslandDropRecordInfo() {
  SCRIPTED(RequestMythAnimalIslandDropRecordInfo);
  RpcCallMission(ACTION_MISSION_QUERY_ANI_ISLAND_DROPS_RECORD, {});
}

void MissionManager::RequestBossKilledRecord(int32_t boss_id, int32_t map_type) {
  SCRIPTED(RequestBossKilledRecord, boss_id, map_type);
  // The map type goes first, the reverse of the parameters: a call with boss 7 and map type 3
  // sends 3, 7.
  RpcCallMission(ACTION_MISSION_QUERY_BOSS_KILLED_RECORD, {map_type, boss_id});
}

// Who challenges automatically asks again with every kill.
void MissionManager::RequestWildBossChallenge(int32_t cfg_id) {
  SCRIPTED(RequestWildBossChallenge, cfg_id);
  ExtensionUtil::Register(ACTION_MISSION_WILD_BOSS_CHALLEGE);
  RpcCallMission(ACTION_MISSION_WILD_BOSS_CHALLEGE, {cfg_id});
}

void MissionManager::ClientNoticeBossPos(int32_t posX, int32_t posY) {
  SCRIPTED(ClientNoticeBossPos, posX, posY);
  RpcCallMission(ACTION_MIS_CLIENT_NOTICE_BOSS_POS, {posX, posY});
}

// ---- the dungeon for couples

void MissionManager::SendSelect(int32_t index) {
  SCRIPTED(SendSelect, index);
  RpcCallMission(ACTION_MISSION_LOVE_REWARD_CHOOSE, {index});
}

void MissionManager::RequesetPartnerBuyLoveLotCopy() {
  SCRIPTED(RequesetPartnerBuyLoveLotCopy);
  RpcCallMission(ACTION_MISSION_QUEST_LOVE_BUY_TIMES, {});
}

void MissionManager::RejectBuyCopy() {
  SCRIPTED(RejectBuyCopy);
  // Also called without any tap, by onPartnerAsksForEntries, when the player rejects such requests
  // by default.
  RpcCallMission(ACTION_MISSION_RESP_LOVE_QUEST_BUY_NO, {});
}

// ---- what was gained while offline

void MissionManager::RequestOfflineHangUpBackExp(int32_t type) {
  SCRIPTED(RequestOfflineHangUpBackExp, type);
  RpcCallMission(paid(ACTION_MISSION_HANG_UP_GET_BACK_EXP), {type});
}

void MissionManager::LeaveHangUpOfflinePanel() {
  SCRIPTED(LeaveHangUpOfflinePanel);
  RpcCallMission(ACTION_MISSION_LEAVE_HANG_UP_GET_BACK, {});
}

// ---- others

void MissionManager::OnSelectHero(int32_t vocation) {
  SCRIPTED(OnSelectHero, vocation);
  // Goes straight to the avatar under its own method name, so there is no mission action number
  // for it.
  PlayerAvatar::Player()->RpcCall("on_select_hero_req", {Value(vocation)});
}

void MissionManager::RequsetGetMissionRecord() { SCRIPTED(RequsetGetMissionRecord); }
void MissionManager::RequestResetTimes(int32_t missionId) { SCRIPTED(RequestResetTimes, missionId); }

}  // namespace Modules::Mgr
