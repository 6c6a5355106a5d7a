/*
 * Makes the objects that hold the player's feature data and sends the round of requests that fills
 * them at login. makeData walks the fields in the class's type description instead of naming each
 * one, while sendFirstQueries names every request by hand, so new data is made without a change
 * here but its query must be added. The objects have to be made before anything uses them, because
 * the header says that using one that is none throws. The header only forward-declares the data
 * classes; their definitions come from these includes.
 */
#include "combat/skills/SpellData.h"
#include "features/achievements/AchievementData.h"
#include "features/achievements/AchievementManager.h"
#include "features/activity/ActivityDataManager.h"
#include "features/arena/ArenaDataManager.h"
#include "features/artifacts/ArtifactDataManager.h"
#include "features/artifacts/ArtifactManager.h"
#include "features/boss/BossDataManager.h"
#include "features/character/FightForceTipManager.h"
#include "features/character/RoleInfoDataManager.h"
#include "features/character/RoleInfoManager.h"
#include "features/character/titles/TitleData.h"
#include "features/character/titles/TitleManager.h"
#include "features/chat/ChatData.h"
#include "features/daily/DailyActivityData.h"
#include "features/daily/DailyActivityManager.h"
#include "features/dungeon/CopyData.h"
#include "features/dungeon/FieldCopyData.h"
#include "features/dungeon/MissionManager.h"
#include "features/dungeon/PriceData.h"
#include "features/escort/ConvoyDataManager.h"
#include "features/forge/gems/GemDataManager.h"
#include "features/forge/StrengthenData.h"
#include "features/forge/SuitData.h"
#include "features/functions/FunctionData.h"
#include "features/guild/GuildDataManager.h"
#include "features/guild/RedEnvelopeData.h"
#include "features/handbook/HandbookDataManager.h"
#include "features/handbook/HandbookManager.h"
#include "features/investment/InvestmentDataManager.h"
#include "features/investment/InvestmentManager.h"
#include "features/mall/MallDataManager.h"
#include "features/mall/MallManager.h"
#include "features/market/MarketData.h"
#include "features/marriage/MarryData.h"
#include "features/marriage/MarryManager.h"
#include "features/pet/MythDataManager.h"
#include "features/pet/MythManager.h"
#include "features/pet/PetDataManager.h"
#include "features/pet/PetManager.h"
#include "features/quest/TaskData.h"
#include "features/quest/TaskManager.h"
#include "features/rankings/RankDataManager.h"
#include "features/runes/RuneDataManager.h"
#include "features/seals/SealDataManager.h"
#include "features/seals/SealManager.h"
#include "features/settings/SettingData.h"
#include "features/social/FriendData.h"
#include "features/social/FriendManager.h"
#include "features/social/MailDataManager.h"
#include "features/social/MailManager.h"
#include "features/social/service/CustomerServiceData.h"
#include "features/social/service/CustomerServiceManager.h"
#include "features/social/TeamData.h"
#include "features/social/TeamManager.h"
#include "features/territory/CrossManorData.h"
#include "features/territory/ManorData.h"
#include "features/territory/ManorManager.h"
#include "features/topUp/ChargeActivityData.h"
#include "features/topUp/ChargeActivityManager.h"
#include "features/topUp/ChargeDataManager.h"
#include "features/topUp/ChargeManager.h"
#include "features/vocation/VocationDataManager.h"
#include "features/welfare/LevelRewardData.h"
#include "features/welfare/LotteryDataManager.h"
#include "features/welfare/PrayData.h"
#include "features/welfare/SignInData.h"
#include "features/welfare/WelfareManager.h"
#include "items/BagData.h"
#include "items/BagManager.h"
#include "tables/instance/ChapterType.h"
#include "tables/shop/mall_helper.h"
#include "ui/hud/BeStrongDataManager.h"
#include "ui/hud/GuideData.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerDataManager.h"

DESCRIBE(PlayerDataManager)

// A new one of each, but for the settings and the table of the scripts, which are older than the player's stay.
void PlayerDataManager::makeData() {
  // The walk follows the order of the field list, and the header makes the order of declaration
  // count, so moving a FIELD there changes what exists when the next object is made. Plain values
  // such as serverDataInited aren't of the kind Object and keep what they hold. The two exceptions
  // are matched by their text: if one of those fields is renamed without its string, it is
  // replaced here at each call. Since set puts a new object in place of the old, whoever kept the
  // old one goes on with data that is no longer updated through this class.
  for (const Field& field : classType().fields)
    if (field.kind == Kind::Object && field.name != "SettingData" && field.name != "scripts_")
      field.set(*this, field.type().make());
}

// Sends and returns: no result is read here, so a request that fails or is answered late doesn't
// hold back those after it. What comes back has to be handled by each feature on its own.
void PlayerDataManager::sendFirstQueries() const {
  using GameData::ChapterType;
  // A current player is a precondition, as the mail request needs his dbid. The other requests
  // here are made without it.
  const auto player = PlayerAvatar::Player();
  MailManager::Instance()->RequestMailList(player->dbid());
  FriendManager::Instance()->GetMyFriendList();
  FriendManager::Instance()->QueryBlackList();
  TaskManager::Instance()->TaskListReq();
  MarryManager::Instance()->InitRequire();
  SealManager::Instance()->RequireSealSoulInfo();
  BagManager::Instance()->RequestInitPkgData();
  FriendManager::Instance()->GetApplicationList();
  // This request takes a single chapter type, so it is made three times in this method, here and
  // twice further down. Another type whose level is needed at login needs a call of its own.
  MissionManager::Instance()->MissionTypeLevelReq(ChapterType::ZodiVezuzurUvazi);
  ChargeActivityManager::Instance()->QueryFirstChargeStatus();
  WelfareManager::Instance()->RequestLevelReward();
  WelfareManager::Instance()->QueryNoticeRewardStatus();
  InvestmentManager::Instance()->RequestMonthInvestmentInfo();
  ChargeManager::Instance()->RequestChargeInfoList();
  TeamManager::Instance()->QueryMyTeamInfo();
  PetManager::Instance()->RequestInitPkgData();
  TitleManager::Instance()->RequestTitleBag();
  RoleInfoManager::Instance()->RequestInitPkgData();
  AchievementManager::Instance()->RequestAchievementInfo();
  DailyActivityManager::Instance()->DailyAppearanceReq();
  ChargeManager::Instance()->CheckChargeInfo();
  WelfareManager::Instance()->RequirePrayInfo();
  DailyActivityManager::Instance()->RewardFindbackInfo();
  MythManager::Instance()->WearInfoReq();
  // A static call on the data class itself, so it doesn't go through the object that makeData put
  // in the field.
  Modules::Data::BossDataManager::CopyCountReq();
  MissionManager::Instance()->MissionTypeLevelReq(ChapterType::INSTANCE_TYPE_MAIN_LINE_BOSS);
  MissionManager::Instance()->MissionTypeLevelReq(ChapterType::ArtisanGodBattle);
  ManorManager::Instance()->TerritoryHegemonyOpenReq();
  ManorManager::Instance()->TerritoryTreasureOpenReq();
  // The mall request carries the version that the client's own table helper reports, so that
  // helper must be usable by this time.
  MallManager::Instance()->RequireMallVersion(GameData::mall_helper::GetClientVersion());
  ArtifactManager::Instance()->RequireArtifactInfo();
  HandbookManager::Instance()->RequireHandbookInfo();
  WelfareManager::Instance()->RequestBindInfo();
  CustomerServiceManager::Instance()->GskfInfoReq();
}
