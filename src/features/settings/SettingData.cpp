/*
 * Keeps the player's settings as a map from type to whole number and answers questions about them,
 * such as whether an item may be picked up. made() starts from the defaults and lays the common
 * record over them; ReLoadSettingData lays the other record over what is there. Changes go through
 * SetSettingValue, which tells the listeners, but stay in memory until SaveSettingData writes both
 * records. Pickup qualities and chat speech types are bits within one value. The last part turns
 * the notification table into text columns for the platform SDK.
 */
#include "features/settings/SettingData.h"

#include "core/log/LoggerHelper.h"
#include "core/texts/TessikLanguageUtil.h"
#include "engine/system/Console.h"
#include "events/EventDispatcher.h"
#include "events/SettingEvents.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "kernel/text.h"
#include "platform/PlatformSdkMgr.h"
#include "render/quality/DeviceSetting.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "tables/basic/textTables.h"
#include "tables/item/item_helper.h"
#include "tables/system/platformTables.h"
#include "ui/dialogs/questions.h"

DESCRIBE(SettingData, SettingData::SystemSettingInfo, SettingData::PushSettingInfo, SettingData::LocalSettingCache,
         SettingData::FrameRateCacheData, SettingData::FiveStartCacheData, SettingData::ActivitySettingData)

// In the order in which they are stored.
static OrderedMap<int32_t, int32_t> defaultSettings() {
  using S = SettingData;
  // This list also decides which types exist: SetSettingValue and the loading code ignore a type
  // that isn't in it, so a new setting has to be entered here. The default quality is whatever the
  // device settings hold at the moment of the call.
  return {
      {SettingType::Music, S::DEFAULT_MUSIC_VOLUME},
      {SettingType::Sound, S::DEFAULT_SOUND_VOLUME},
      {SettingType::Speech, S::DEFAULT_SPEECH_VOLUME},
      {SettingType::PlayerCount, S::DEFAULT_SHOW_PLAYER_COUNT},
      {SettingType::RenderQuality, DeviceSetting::qualityType()},
      {SettingType::ChatSpeech, 0},
      {SettingType::OperateMode, S::DEFAULT_OPERATE_MODE},
      {SettingType::Title, S::DEFAULT_TITLE_MODE},
      {SettingType::PlayerFx, S::DEFAULT_PLAYER_FX_MODE},
      {SettingType::Silent, S::DEFAULT_SILENT_MODE},
      {SettingType::GiveNotice, S::DEFAULT_GIVE_NOTICE_MODE},
      {SettingType::Monster, S::DEFAULT_MONSTER_MODE},
      {SettingType::SnowFx, S::DEFAULT_SNOW_FX_MODE},
      {SettingType::ShockScreen, S::DEFAULT_SHOCK_SCREEN_MODE},
      {SettingType::AutoPickupEquip, S::DEFAULT_PICK_UP_EQUIP_QUALITY},
      {SettingType::AutoPickupGold, S::DEFAULT_AUTO_PICK_UP_GOLD},
      {SettingType::AutoPickupOther, S::DEFAULT_AUTO_PICK_UP_OTHER},
      {SettingType::AutoSell, S::DEFAULT_AUTO_SELL},
      {SettingType::AutoDevour, S::DEFAULT_AUTO_DEVOUR},
      {SettingType::FereNickName, S::DEFAULT_FERE_NICKNAME_MODE},
      {SettingType::OnlineBroadcast, S::DEFAULT_OPERATE_MODE},
  };
}

// A record that lacks one of its lists holds nothing.
static std::vector<Ref<SettingData::SystemSettingInfo>> settingsIn(const Ref<SettingData::LocalSettingCache>& record) {
  if (!record || !record->sysSettingInfos || !record->pushSettingInfos) return {};
  // Works on a copy of the list, so the record itself keeps its empty entries. The callers can
  // then use every element without a null check.
  auto settings = record->sysSettingInfos->items;
  std::erase_if(settings, [](const auto& setting) { return !setting; });
  return settings;
}

// ---- The values and their two copies

void SettingData::made() {
  values_ = make<Values>();
  // Defaults come first, so a setting that an older record doesn't know still has a value.
  values_->entries = defaultSettings();
  // Writes into the map directly and not through SetSettingValue, so listeners get the one event
  // below instead of one for each value. A stored type that has no default is dropped.
  for (const auto& stored : settingsIn(LocalCacheHelper::ReadCommon<LocalSettingCache>(LocalName::Setting)))
    if (int32_t* value = values_->entries.tryGet(stored->settingType)) *value = stored->value;
  EventDispatcher::TriggerEvent(SettingEvents::INIT_SETTINGS);
  // Writes the merged result back, so the common record now holds every known setting and no
  // unknown ones.
  LocalCacheHelper::WriteCommon(LocalName::Setting, record());
  SCRIPTED_MADE();
}

int32_t SettingData::GetSettingValue(int32_t type) const {
  SCRIPTED(GetSettingValue, type);
  return values_->entries.get(type);
}

void SettingData::SetSettingValue(int32_t type, int32_t value) {
  SCRIPTED(SetSettingValue, type, value);
  // An unknown type is ignored without an event.
  if (!values_->entries.has(type)) return;
  values_->entries.set(type, value);
  // Raised after the value is set, because it carries just the type and a listener has to read the
  // value itself. It is raised even if the value is the same as before.
  EventDispatcher::TriggerEvent(SettingEvents::UPDATE_SYSTEM_SETTING, type);
}

void SettingData::SetSettingValueByLua(int32_t setting, int32_t value) {
  SCRIPTED(SetSettingValueByLua, setting, value);
  SetSettingValue(setting, value);
}

Ref<SettingData::Values> SettingData::SettingDict() const {
  GETTER(SettingDict);
  // Hands out the live map, not a copy: a change made through it raises no event.
  return values_;
}

void SettingData::setBits(int32_t type, int32_t bits, bool on) {
  const int32_t before = GetSettingValue(type);
  // Changes the given bits and keeps the rest: with 5 stored, switching on 2 gives 7, and
  // switching off 4 gives 1.
  SetSettingValue(type, on ? before | bits : before & ~bits);
}

Ref<SettingData::LocalSettingCache> SettingData::record() const {
  const auto record = make<LocalSettingCache>();
  record->sysSettingInfos = make<List<Ref<SystemSettingInfo>>>();
  // Stays empty but must be there, since settingsIn treats a record without it as holding nothing.
  record->pushSettingInfos = make<List<Ref<PushSettingInfo>>>();
  for (const auto& [type, value] : *values_) {
    const auto& setting = record->sysSettingInfos->items.emplace_back(make<SystemSettingInfo>());
    setting->settingType = type;
    setting->value = value;
  }
  return record;
}

void SettingData::SaveSettingData() {
  SCRIPTED(SaveSettingData);
  const auto saved = record();
  // The same record goes to two places: made() reads the common one, and ReLoadSettingData reads
  // the one written next. Leaving out either would let the two drift apart.
  LocalCacheHelper::WriteCommon(LocalName::Setting, saved);
  LocalCache::Write(LocalName::Setting, saved, 0);
}

void SettingData::ReLoadSettingData() {
  SCRIPTED(ReLoadSettingData);
  const auto saved = LocalCache::Read<LocalSettingCache>(LocalName::Setting);
  // Without a record of his own the character gets the defaults, so that the choices of the one
  // before him don't stay in force.
  if (!saved) return resetToDefaults();
  // Goes through SetSettingValue, so listeners hear of each value. Settings that the record lacks
  // keep what they have now.
  for (const auto& stored : settingsIn(saved)) SetSettingValue(stored->settingType, stored->value);
  // What the device remembers is the choice of the character that was here last.
  const int32_t quality = GetSettingValue(SettingType::RenderQuality);
  // A stored number outside the known range isn't passed to the device, though the setting keeps
  // it.
  if (RENDER_QUALITY_LOW <= quality && quality <= RENDER_QUALITY_HIGH) DeviceSetting::qualityType(quality);
}

void SettingData::resetToDefaults() {
  // Asks for the defaults afresh. The one for render quality is the device's present quality, so a
  // reset leaves the picture as it is.
  for (const auto& [type, value] : defaultSettings()) {
    SetSettingValue(type, value);
    // The value has just come from DeviceSetting, so it is printed and not set there again.
    if (type == SettingType::RenderQuality)
      eng::print("ResetDefaultSettings_DeviceSetting.qualityType" + toText(value));
  }
}

// ---- What is hidden

bool SettingData::IsShieldMonsterSkillFx() const {
  SCRIPTED(IsShieldMonsterSkillFx);
  return GetSettingValue(SettingType::Monster) == SHIELD;
}

bool SettingData::IsShieldPlayerSkillFx() const {
  SCRIPTED(IsShieldPlayerSkillFx);
  // When no other players are shown, their effects are hidden too, whatever the switch for effects
  // says.
  return GetSettingValue(SettingType::PlayerFx) == SHIELD || GetSettingValue(SettingType::PlayerCount) == 0;
}

bool SettingData::IsShieldTitle() const {
  SCRIPTED(IsShieldTitle);
  return GetSettingValue(SettingType::Title) == SHIELD;
}

bool SettingData::IsShieldFereNickName() const {
  SCRIPTED(IsShieldFereNickName);
  return GetSettingValue(SettingType::FereNickName) == SHIELD;
}

bool SettingData::IsShieldShakeCamera() const {
  SCRIPTED(IsShieldShakeCamera);
  return GetSettingValue(SettingType::ShockScreen) == SHIELD;
}

// ---- What is picked up

constexpr int32_t kHighestPickedQuality = 7;
// Quality 1 gives 1, 4 gives 8 and 7 gives 64. The arithmetic is unsigned and the shift is kept
// below 32, so odd input still has a defined result: 0 wraps round to bit 31.
static int32_t bitOfQuality(int32_t quality) { return int32_t(1u << (uint32_t(quality) - 1) % 32); }

bool SettingData::IsCanPick(int32_t item_common_id) const {
  SCRIPTED(IsCanPick, item_common_id);
  constexpr int32_t kGold = 1;
  // Gold is recognised by its id and has its own switch, so it is settled before the question
  // whether the item is equipment.
  if (item_common_id == kGold) return IsAutoPickupGold();
  if (!GameData::item_helper::IsEquip(item_common_id)) return IsAutoPickupOther();
  // Reached by equipment only, for which the quality decides.
  return picksEquipOfQuality(GameData::item_helper::GetQuality(item_common_id));
}

bool SettingData::IsAutoPickupGold() const {
  SCRIPTED(IsAutoPickupGold);
  return GetSettingValue(SettingType::AutoPickupGold) == AUTO;
}

bool SettingData::IsAutoPickupOther() const {
  SCRIPTED(IsAutoPickupOther);
  return GetSettingValue(SettingType::AutoPickupOther) == AUTO;
}

Ref<List<int32_t>> SettingData::AutoPickEquipQualitySet() const {
  GETTER(AutoPickEquipQualitySet);
  // Unpacks the bits into numbers: 11 is 1 + 2 + 8 and gives the qualities 1, 2 and 4. The list is
  // new on each call, so changing it doesn't change the setting.
  const auto qualities = make<List<int32_t>>();
  for (int32_t quality = 1; quality <= kHighestPickedQuality; quality++)
    if (GetSettingValue(SettingType::AutoPickupEquip) & bitOfQuality(quality)) qualities->items.push_back(quality);
  return qualities;
}

bool SettingData::picksEquipOfQuality(int32_t quality) const {
  // Looks in the unpacked list, so a quality outside 1 to 7 is never picked. A plain test of the
  // bit would take 33 for 1, as both lead to the same bit.
  return std::ranges::count(AutoPickEquipQualitySet()->items, quality) > 0;
}

void SettingData::AddEquipPickupSettingValue(int32_t quality) {
  SCRIPTED(AddEquipPickupSettingValue, quality);
  // Adding quality 3 to a stored 3, which is white and blue, gives 7. Adding it again changes
  // nothing.
  setBits(SettingType::AutoPickupEquip, bitOfQuality(quality), true);
}

void SettingData::RemoveEquipPickupSettingValue(int32_t quality) {
  SCRIPTED(RemoveEquipPickupSettingValue, quality);
  // Removing quality 2 from a stored 7 gives 5, and the other qualities stay.
  setBits(SettingType::AutoPickupEquip, bitOfQuality(quality), false);
}

// ---- Speech in the chat

void SettingData::SetChatSpeechValue(int32_t speechType, bool selected) {
  SCRIPTED(SetChatSpeechValue, speechType, selected);
  // The speech type is used as the bit itself and isn't shifted as a quality is, so a type has to
  // be a power of two to stand for one choice.
  setBits(SettingType::ChatSpeech, speechType, selected);
}

bool SettingData::IsChatSpeechTypeSelected(int32_t speechType) const {
  SCRIPTED(IsChatSpeechTypeSelected, speechType);
  // True as soon as one of the given bits is set; for type 0 it is false.
  return (GetSettingValue(SettingType::ChatSpeech) & speechType) != 0;
}

// ---- The platform

constexpr size_t kNotificationColumns = 8;

static std::array<std::string, kNotificationColumns> cellsOf(const GameData::notification& row) {
  // Looks a text up by its id and falls back to the given words if the table has no such entry.
  const auto text = [](int32_t id, const char* otherwise) {
    return GameData::chinese::table->ContainsKey(id) ? std::string(GameData::chinese::table[id]->content()) : otherwise;
  };
  std::vector<std::string> dates;
  for (int32_t date : *row.date()) dates.push_back(toText(date));
  // The order here is the order of the columns, and SetupLoginPushNotification passes them on by
  // position. Moving a cell would put it into another argument of the SDK.
  return {toText(row.id()),
          row.time(),
          join(dates, ","),
          toText(row.type()),
          toText(row.tag()),
          text(row.title(), "title2"),
          text(row.titleBanner(), "title1"),
          text(row.content(), "Notice has been Sended !")};
}

std::string SettingData::SetupNotificationData() {
  SCRIPTED(SetupNotificationData);
  std::array<std::string, kNotificationColumns> columns;
  const auto rows = GameData::notification::table.all();
  for (const auto& row : *rows) {
    // Skipped before anything is added, so the columns keep the same number of parts.
    if (row->id() < 1 || row->time().empty()) continue;
    // Judged by the id column, because an id is never empty whereas other cells may be. It is
    // worked out before the loop, which fills that column: ids 3 and 5 become "3_5".
    const char* separator = columns[0].empty() ? "" : "_";
    const auto cells = cellsOf(*row);
    for (size_t i = 0; i < kNotificationColumns; i++) columns[i] += separator + cells[i];
  }
  // Joins the columns with semicolons. With no usable row the result is empty text instead of a
  // row of bare semicolons.
  return columns[0].empty() ? "" : join(columns, ";");
}

void SettingData::SetupLoginPushNotification() {
  SCRIPTED(SetupLoginPushNotification);
  const std::vector<std::string> columns = split(SetupNotificationData(), ";");
  // Guards the eight accesses below, and stops here when the table gave no usable row, so the SDK
  // isn't called.
  if (columns.size() < kNotificationColumns || columns[0].empty()) return;
  PlatformSdkMgr::Instance->SetupNotificationData(columns[0], columns[1], columns[2], columns[3], columns[4],
                                                  columns[5], columns[6], columns[7], 0);
  LoggerHelper::Info("设置设备推送信息 [已设置]");
}

void SettingData::ShowCustomServiceBox() {
  SCRIPTED(ShowCustomServiceBox);
  constexpr int32_t kTitle = 73011, kHours = 73013, kAddress = 73014;
  // Only shows the two texts with a blank line between them; no action is attached to the button.
  tell({.title = kTitle,
        .text = TessikLanguageUtil::GetContent(kHours) + "\n\n" + TessikLanguageUtil::GetContent(kAddress)});
}
