#pragma once
#include "kernel/Callback.h"
#include "kernel/Type.h"

class BagDataManager;
class MarryData;
class SettingData;
class SpellData;
namespace Modules::Data {
class AchievementData;
class ActivityDataManager;
class ArenaDataManager;
class ArtifactDataManager;
class BeStrongDataManager;
class BossDataManager;
class ChargeActivityData;
class ChargeDataManager;
class ChatData;
class ConvoyDataManager;
class CopyData;
class CrossManorData;
class CustomerServiceData;
class DailyActivityData;
class FieldCopyData;
class FightForceTipManager;
class FriendData;
class FunctionData;
class GemDataManager;
class GuideData;
class GuildDataManager;
class HandbookDataManager;
class InvestmentDataManager;
class LevelRewardData;
class LotteryDataManager;
class MailDataManager;
class MallDataManager;
class ManorData;
class MarketData;
class MythDataManager;
class PetDataManager;
class PrayData;
class PriceData;
class RankDataManager;
class RedEnvelopeData;
class RoleInfoDataManager;
class RuneDataManager;
class SealDataManager;
class SignInData;
class StrengthenData;
class SuitData;
class TaskData;
class TeamData;
class TitleData;
class VocationDataManager;
}  // namespace Modules::Data

// Owns the data of the player's features, a FIELD for each: ofPlayer<CopyData>()->world_level. Except for the settings
// they are none until he first enters the world, and using them then throws. Each entry makes them anew, so don't keep
// one beyond the player's stay.
class PlayerDataManager : public Object {
  CLASS(PlayerDataManager, Object);
  static PlayerDataManager* Instance();
  void made() override;

  // In the order of their making, which counts: some listen to events or read the player's cache when they are made.
  FIELD(0, Ref<::SettingData>, SettingData);
  FIELD(0, Ref<::SpellData>, SpellData);
  FIELD(0, Ref<Modules::Data::ChatData>, ChatData);
  FIELD(0, Ref<::BagDataManager>, BagData);
  FIELD(0, Ref<Modules::Data::MailDataManager>, MailDataManager);
  FIELD(0, Ref<Modules::Data::RoleInfoDataManager>, RoleInfoDataManager);
  FIELD(0, Ref<Modules::Data::TaskData>, TaskData);
  FIELD(0, Ref<Modules::Data::FriendData>, FriendData);
  FIELD(0, Ref<Modules::Data::FunctionData>, FunctionData);
  FIELD(0, Ref<Modules::Data::FieldCopyData>, FieldCopyData);
  FIELD(0, Ref<Modules::Data::CopyData>, CopyData);
  FIELD(0, Ref<Modules::Data::RuneDataManager>, RuneDataManager);
  FIELD(0, Ref<Modules::Data::ChargeActivityData>, ChargeActivityData);
  FIELD(0, Ref<Modules::Data::LevelRewardData>, LevelRewardData);
  FIELD(0, Ref<Modules::Data::SignInData>, SignInData);
  FIELD(0, Ref<Modules::Data::PrayData>, PrayData);
  FIELD(0, Ref<Modules::Data::PetDataManager>, PetDataManager);
  FIELD(0, Ref<Modules::Data::MallDataManager>, MallDataManager);
  FIELD(0, Ref<Modules::Data::DailyActivityData>, DailyActivityData);
  FIELD(0, Ref<Modules::Data::BossDataManager>, BossDataManager);
  FIELD(0, Ref<Modules::Data::StrengthenData>, StrengthenData);
  FIELD(0, Ref<Modules::Data::GemDataManager>, GemDataManager);
  FIELD(0, Ref<Modules::Data::RankDataManager>, RankData);
  FIELD(0, Ref<Modules::Data::ConvoyDataManager>, ConvoyDataManager);
  FIELD(0, Ref<Modules::Data::GuildDataManager>, GuildData);
  FIELD(0, Ref<Modules::Data::MarketData>, MarketData);
  FIELD(0, Ref<Modules::Data::InvestmentDataManager>, InvestmentData);
  FIELD(0, Ref<Modules::Data::ArenaDataManager>, ArenaDataManager);
  FIELD(0, Ref<Modules::Data::BeStrongDataManager>, BeStrongDataManager);
  FIELD(0, Ref<Modules::Data::TeamData>, TeamData);
  FIELD(0, Ref<Modules::Data::ChargeDataManager>, ChargeData);
  FIELD(0, Ref<Modules::Data::SuitData>, SuitData);
  FIELD(0, Ref<Modules::Data::PriceData>, PriceData);
  FIELD(0, Ref<Modules::Data::TitleData>, TitleData);
  FIELD(0, Ref<Modules::Data::AchievementData>, AchievementData);
  FIELD(0, Ref<Modules::Data::FightForceTipManager>, FightForceTipManager);
  FIELD(0, Ref<Modules::Data::LotteryDataManager>, LotteryData);
  FIELD(0, Ref<::MarryData>, MarryData);
  FIELD(0, Ref<Modules::Data::HandbookDataManager>, HandbookDataManager);
  FIELD(0, Ref<Modules::Data::MythDataManager>, MythDataManager);
  FIELD(0, Ref<Modules::Data::VocationDataManager>, VocationDataManager);
  FIELD(0, Ref<Modules::Data::ManorData>, ManorData);
  FIELD(0, Ref<Modules::Data::SealDataManager>, SealDataManager);
  FIELD(0, Ref<Modules::Data::ActivityDataManager>, ActivityData);
  FIELD(0, Ref<Modules::Data::GuideData>, GuideData);
  FIELD(0, Ref<Modules::Data::ArtifactDataManager>, ArtifactDataManager);
  FIELD(0, Ref<Modules::Data::CrossManorData>, CrossManorData);
  FIELD(0, Ref<Modules::Data::RedEnvelopeData>, RedEnvelopeData);
  FIELD(0, Ref<Modules::Data::CustomerServiceData>, CustomerServiceData);

  FIELD(0, bool, serverDataInited);  // the first answer about cut-scenes has come
  STATIC_FIELD(bool, isMainUIShow);
  STATIC_FIELD(bool, isFunctionPanelShow);

  // The moments of a login, in their order. Each ends with the scripts' function of the same name.
  void RegisterBeforeEnterWorld();
  void RequestInitData();  // Register, then the first queries of all features
  void Register();
  void RequestDataAfterSyncTime();  // the queries that need the server's clock
  void OnLastReqResped();
  void DestoryData();

  uint64_t GetTimeStamp() const;  // the server's, in ms
  int32_t LastLoginTime();        // of this character, in the server's seconds; 1 when it is his first login here
  void InitLastLoginTime();
  bool IsTodayFirstLogin();
  void TestA();
  static void TestB();

  static const Field& fieldOf(const Type& data);

 private:
  void makeData();
  void sendFirstQueries() const;
  void tellScripts(const char* function) const;

  FIELD(0, Ref<script::ScriptTable>, scripts_);  // may be none
  int32_t _lastLoginTime = 0;                 // 0: not read yet
  uint64_t lastLoginOf_ = 0;                  // the character that it was read for
};
