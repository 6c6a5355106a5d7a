#pragma once
#include "kernel/List.h"
#include "kernel/Type.h"

CONSTANTS(SettingType, Music = 1, Sound = 2, Speech = 3, PlayerCount = 4, RenderQuality = 5, ChatSpeech = 6, Push = 7,
          OperateMode = 8, Title = 9, PlayerFx = 10, ShockScreen = 11, SnowFx = 12, Monster = 13, GiveNotice = 14,
          Silent = 15, AutoPickupEquip = 16, AutoPickupGold = 17, AutoPickupOther = 18, AutoSell = 19, AutoDevour = 20,
          FereNickName = 21, OnlineBroadcast = 22);
CONSTANTS(ChatSpeechSettingType, Guild = 1, Team = 2, Near = 4, World = 8);

// What the player has chosen in the settings: one number for each SettingType but Push. Every set is announced by
// SettingEvents::UPDATE_SYSTEM_SETTING; nothing is stored before SaveSettingData. The device has a copy, which holds
// until a character enters the world, and each character has his own.
class SettingData : public Object {
 public:
  // What is stored.
  struct SystemSettingInfo : Object {
    CLASS(SystemSettingInfo, Object);
    FIELD(0, int32_t, settingType);
    FIELD(0, int32_t, value);
  };
  struct PushSettingInfo : Object {
    CLASS(PushSettingInfo, Object);
    FIELD(0, int32_t, pushId);
    FIELD(0, bool, value);
  };
  struct LocalSettingCache : Object {
    CLASS(LocalSettingCache, Object);
    FIELD(0, Ref<List<Ref<SystemSettingInfo>>>, sysSettingInfos);
    FIELD(0, Ref<List<Ref<PushSettingInfo>>>, pushSettingInfos);  // always empty, but a record without it is ignored
  };
  // What others store.
  struct FrameRateCacheData : Object {
    CLASS(FrameRateCacheData, Object);
    FIELD(0, bool, isLow);
  };
  struct FiveStartCacheData : Object {
    CLASS(FiveStartCacheData, Object);
    FIELD(0, int32_t, value);
  };
  struct ActivitySettingData : Object {
    CLASS(ActivitySettingData, Object);
    FIELD(0, std::string, date);
  };

  CLASS(SettingData, Object);
  CONSTANT(int32_t, UNSHIELD, 0);
  CONSTANT(int32_t, SHIELD, 1);
  CONSTANT(int32_t, UNAUTO, 0);
  CONSTANT(int32_t, AUTO, 1);
  CONSTANT(int32_t, MAX_SHOW_PLAYER_COUNT, 50);
  CONSTANT(int32_t, RENDER_QUALITY_LOW, 1);
  CONSTANT(int32_t, RENDER_QUALITY_MIDDLE, 2);
  CONSTANT(int32_t, RENDER_QUALITY_HIGH, 3);
  CONSTANT(int32_t, DEFAULT_MUSIC_VOLUME, 40);  // volumes are percent
  CONSTANT(int32_t, DEFAULT_SOUND_VOLUME, 40);
  CONSTANT(int32_t, DEFAULT_SPEECH_VOLUME, 100);
  CONSTANT(int32_t, DEFAULT_SHOW_PLAYER_COUNT, 10);
  CONSTANT(int32_t, DEFAULT_OPERATE_MODE, 0);
  CONSTANT(int32_t, DEFAULT_TITLE_MODE, UNSHIELD);
  CONSTANT(int32_t, DEFAULT_PLAYER_FX_MODE, UNSHIELD);
  CONSTANT(int32_t, DEFAULT_SILENT_MODE, UNSHIELD);
  CONSTANT(int32_t, DEFAULT_GIVE_NOTICE_MODE, UNSHIELD);
  CONSTANT(int32_t, DEFAULT_MONSTER_MODE, UNSHIELD);
  CONSTANT(int32_t, DEFAULT_SNOW_FX_MODE, UNSHIELD);
  CONSTANT(int32_t, DEFAULT_SHOCK_SCREEN_MODE, UNSHIELD);
  CONSTANT(int32_t, DEFAULT_FERE_NICKNAME_MODE, UNSHIELD);
  CONSTANT(int32_t, DEFAULT_PICK_UP_EQUIP_QUALITY, 0x7FFFFFFF);  // bit q - 1 stands for the quality q
  CONSTANT(int32_t, DEFAULT_AUTO_PICK_UP_GOLD, AUTO);
  CONSTANT(int32_t, DEFAULT_AUTO_PICK_UP_OTHER, AUTO);
  CONSTANT(int32_t, DEFAULT_AUTO_SELL, UNAUTO);
  CONSTANT(int32_t, DEFAULT_AUTO_DEVOUR, AUTO);
  TEXT_CONSTANT(PREFEX, "_");
  using Values = Map<int32_t, int32_t>;

  void made() override;

  int32_t GetSettingValue(int32_t type) const;        // 0 for an unknown type
  void SetSettingValue(int32_t type, int32_t value);  // an unknown type is ignored
  void SetSettingValueByLua(int32_t setting, int32_t value);
  Ref<Values> SettingDict() const;
  void SaveSettingData();    // both copies
  void ReLoadSettingData();  // the character's copy; the defaults when he has none

  bool IsShieldMonsterSkillFx() const;
  bool IsShieldPlayerSkillFx() const;  // of other players
  bool IsShieldTitle() const;
  bool IsShieldFereNickName() const;  // the name of the spouse
  bool IsShieldShakeCamera() const;

  // Which drops are picked up automatically.
  bool IsCanPick(int32_t item_common_id) const;
  bool IsAutoPickupGold() const;
  bool IsAutoPickupOther() const;
  Ref<List<int32_t>> AutoPickEquipQualitySet() const;
  bool picksEquipOfQuality(int32_t quality) const;
  void AddEquipPickupSettingValue(int32_t quality);
  void RemoveEquipPickupSettingValue(int32_t quality);

  void SetChatSpeechValue(int32_t speechType, bool selected);
  bool IsChatSpeechTypeSelected(int32_t speechType) const;

  // The daily notifications of the device: eight columns parted by ";", in each of them the rows parted by "_".
  std::string SetupNotificationData();
  void SetupLoginPushNotification();
  void ShowCustomServiceBox();

 private:
  Ref<LocalSettingCache> record() const;
  void resetToDefaults();
  void setBits(int32_t type, int32_t bits, bool on);

  Ref<Values> values_;
};
