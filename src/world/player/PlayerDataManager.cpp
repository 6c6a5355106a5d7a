/*
 * Owns the player's data objects and runs their life: settings before the world is entered, the
 * rest in Register, requests to the server in two waves, and the farewell in DestoryData. The
 * first wave, RequestInitData, goes out on entering the world; the second,
 * RequestDataAfterSyncTime, waits for the synchronised clock because it stores the login time.
 * Most steps end by calling a function of the same stage in the scripts, which thus run after the
 * native work.
 */
#include "world/player/PlayerDataManager.h"

#include "combat/skills/SpellData.h"
#include "core/attempt.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "core/log/LoggerUploadUtils.h"
#include "core/time/TessikTimeUtil.h"
#include "core/time/TimerHeap.h"
#include "features/activity/ActivityDataManager.h"
#include "features/activity/ActivityManager.h"
#include "features/boss/BossDataManager.h"
#include "features/daily/DailyActivityData.h"
#include "features/dungeon/MissionManager.h"
#include "features/dungeon/PriceManager.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionData.h"
#include "features/guild/GuildManager.h"
#include "features/investment/InvestmentManager.h"
#include "features/settings/SettingData.h"
#include "features/social/FriendManager.h"
#include "features/social/TeamManager.h"
#include "features/welfare/LotteryManager.h"
#include "features/welfare/PrayData.h"
#include "features/welfare/WelfareManager.h"
#include "items/BagManager.h"
#include "script/callOn.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

PlayerDataManager* PlayerDataManager::Instance() { return Singleton<PlayerDataManager>::Instance(); }

void PlayerDataManager::made() {
  scripts_ = scriptManager("LuaPlayerDataManager");
  RegisterBeforeEnterWorld();
}

// Finds the field by the exact type of its object; a derived type doesn't match, and of two fields
// with one type the first wins. A type without a field throws MissingKey.
const Field& PlayerDataManager::fieldOf(const Type& data) {
  for (const Field& field : classType().fields)
    if (field.kind == Kind::Object && &field.type() == &data) return field;
  throw MissingKey("PlayerDataManager holds no " + std::string(data.name));
}

// The field is looked up once, here, while find reads the object from it at each call. A data
// object that is replaced later is therefore found without a new place.
PlayerDataPlace::PlayerDataPlace(const Type& data) : field_(PlayerDataManager::fieldOf(data)) {}

const void* PlayerDataPlace::find() const { return field_.at(*PlayerDataManager::Instance()); }

void PlayerDataManager::tellScripts(const char* function) const { callOn(scripts_, function); }

void PlayerDataManager::RegisterBeforeEnterWorld() {
  SCRIPTED(RegisterBeforeEnterWorld);
  LocalCacheHelper::InitCommonLocalCache();
  SettingData = make<::SettingData>();
  tellScripts("S_RegisterBeforeEnterWorld");
}

void PlayerDataManager::RequestInitData() {
  SCRIPTED(RequestInitData);
  // Must come first: it opens the player's cache and makes the data objects, such as those used by
  // the lines below.
  Register();
  LoggerUploadUtils::dbId = toText(PlayerAvatar::Player()->dbid());
  BagManager::Instance()->OnEnterWorld();
  attempt("the bosses he follows", [this] { BossDataManager->loadFollowed(); });  // the tables may name no dungeon
  MissionManager::Instance()->OnEnterWorld();
  FriendManager::Instance()->OnEnterWorld();
  TeamManager::Instance()->OnEnterWorld();
  sendFirstQueries();
  tellScripts("S_RequestInitData");
}

void PlayerDataManager::Register() {
  SCRIPTED(Register);
  const auto player = PlayerAvatar::Player();
  // The settings are loaded again after this, because the cache now belongs to this player;
  // RegisterBeforeEnterWorld made them with just the common cache.
  LocalCacheHelper::Init(player->dbid());
  SettingData->ReLoadSettingData();
  SettingData->SaveSettingData();
  player->timeStamp = bind(this, &PlayerDataManager::GetTimeStamp);
  makeData();
  GameData::Function::OnPlayerData();
  tellScripts("S_Register");
}

void PlayerDataManager::RequestDataAfterSyncTime() {
  SCRIPTED(RequestDataAfterSyncTime);
  // The previous login must be read before the current one is written. The other way round,
  // LastLoginTime would give the present time, and IsTodayFirstLogin would be false at every
  // login.
  InitLastLoginTime();
  const auto now = make<List<int32_t>>(std::vector{int32_t(Global::serverTimeStampSecond())});
  LocalCacheHelper::Write(LocalName::LastLoginTime, now, 0, 0);
  // In a season both entries are written, so the general one is up to date when the season ends.
  if (GameOfTheSeasonManager::IsInSeason()) LocalCacheHelper::Write(LocalName::SeasonLastLoginTime, now, 0, 0);

  WelfareManager::Instance()->RequestSignInInfo();
  ActivityManager::Instance()->ReqActivityWorldLevel();
  LotteryManager::Instance()->QueryLotteryInfo();
  InvestmentManager::Instance()->RequestInvestmentInfo();
  GuildManager::Instance()->AllianceTerritoryReq();
  // The player may be gone when the timer fires, so the callback checks again that he exists and
  // is in the world.
  TimerHeap::AddTimer(5000, 0, [player = Handle<PlayerAvatar>(PlayerAvatar::Player())] {
    if (player && player->isInWorld) GuildManager::Instance()->GetTitleInfoReq();
  });
  if (isMainUIShow) DailyActivityData->dailyForecastData->InitDailyForecastData();  // it was there before the clock
  tellScripts("S_RequestDataAfterSyncTime");
}

void PlayerDataManager::OnLastReqResped() {
  SCRIPTED(OnLastReqResped);
  serverDataInited = true;
}

// Lets the data objects leave the world and drop their listeners, but keeps them in their fields.
// The checks cover a departure before makeData has filled them.
void PlayerDataManager::DestoryData() {
  SCRIPTED(DestoryData);
  BagManager::Instance()->OnLeaveWorld();
  if (ActivityData) ActivityData->Destory();
  if (DailyActivityData) DailyActivityData->dailyForecastData->OnLeaveWorld();
  if (SpellData) SpellData->RemoveEventListener();
  if (BossDataManager) BossDataManager->RemoveEventListener();
  if (FunctionData) FunctionData->OnLeaveWorld();
  if (PrayData) PrayData->OnLeaveWorld();
  PriceManager::Depose();
  tellScripts("S_DestroyData");
}

uint64_t PlayerDataManager::GetTimeStamp() const {
  SCRIPTED(GetTimeStamp);
  return Global::serverTimeStamp();
}

// Gives the login before this one, read from the cache at first use.
int32_t PlayerDataManager::LastLoginTime() {
  GETTER(LastLoginTime);
  InitLastLoginTime();
  return _lastLoginTime;
}

void PlayerDataManager::InitLastLoginTime() {
  SCRIPTED(InitLastLoginTime);
  // The value is kept for one dbid. When another character enters, the ids differ and it is read
  // again.
  if (_lastLoginTime != 0 && lastLoginOf_ == LocalCacheHelper::_dbId) return;
  const bool isInSeason = GameOfTheSeasonManager::IsInSeason();
  const auto stored =
      LocalCacheHelper::Read<List<int32_t>>(isInSeason ? LocalName::SeasonLastLoginTime : LocalName::LastLoginTime);
  // 0 stands for not yet read, so a player without an entry gets 1. That is a second far in the
  // past, so his first login counts as the first of today.
  _lastLoginTime = stored && stored->size() > 0 ? (*stored)[0] : 1;
  lastLoginOf_ = LocalCacheHelper::_dbId;
}

bool PlayerDataManager::IsTodayFirstLogin() {
  SCRIPTED(IsTodayFirstLogin);
  // In a season this asks the season's own entry, so the first login of a season counts as the
  // day's first even if he played earlier that day.
  return !isToday(LastLoginTime());
}

void PlayerDataManager::TestA() { SCRIPTED(TestA); }
void PlayerDataManager::TestB() {
  SCRIPTED_STATIC(PlayerDataManager, TestB);
  LoggerHelper::Error("TestB");
}
