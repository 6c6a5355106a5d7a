/*
 * Takes in an avatar's property values and passes them on to whatever depends on them: events, a
 * Lua function, the platform's log or the notice check of a feature. Several setters stay silent
 * for the first value, which merely fills the field, and react to later ones. They tell the two
 * apart by a flag, by a marker value in the field or by isAssignedAgain.
 */
#include "world/entities/EntityAvatar.h"
#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "events/ArtifactEvent.h"
#include "events/DailyActivityEvents.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "events/PlayerEvents.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "platform/PlatformSdkMgr.h"
#include "script/lua/Lua.h"
#include "storage/SystemConfig.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/UIUtils.h"

using GameData::Function;

void EntityAvatar::name(std::string value) {
  if (value != name_) name_ = UIUtils::AdjustName(value).str();
}

void EntityAvatar::exp(uint64_t value) {
  // The event goes out before the value is stored: listeners get both numbers, and exp_ still
  // holds the old one. An unchanged value is reported, too.
  EventDispatcher::TriggerEvent(MainUIEvents::REFRESH_EXP, exp_, value);
  exp_ = value;
}
void EntityAvatar::GMChangeExp(uint64_t value) {
  SCRIPTED(GMChangeExp, value);
  exp_ = value;
}

void EntityAvatar::hang_up_time(uint32_t value) {
  if (std::exchange(hang_up_time_, value) != value)
    EventDispatcher::TriggerEvent(DailyActivityEvents::REFRESH_OFFLINE_TIME);
}

void EntityAvatar::game_state(uint16_t value) {
  constexpr uint16_t kMatching = 2, kInvited = 4;
  const bool isFirst = std::exchange(isFirstGameState, false);
  // Holds only while the very first state is in force. A first 2 sets it without an event; a 0
  // after that clears it and raises the event, and a later 2 doesn't set it again.
  isMatching = isFirst && value == kMatching;
  if (isFirst && value == kInvited) isInviteState = true;
  if (std::exchange(game_state_, value) != value && !isFirst)
    EventDispatcher::TriggerEvent(PlayerEvents::GAME_STATE_CHANGE);
}

void EntityAvatar::vip_right_level(uint8_t value) {
  // From level 0 there is no report, so 0 to 5 stays silent. From 3 to 4, "Vip4" is logged if 4 is
  // in the list; a jump from 3 to 6 tests only the 6.
  const bool isReported = vip_right_level_ != 0 && (SystemConfig::Language == "ru" || SystemConfig::Language == "de");
  if (isReported && value > vip_right_level_ &&
      GameData::holds(GameData::global_params_helper::GetRUVipLevelPoint()->items, value))
    PlatformSdkMgr::Instance->LogForAFAndFB(fmt("Vip{0}", value));
  vip_right_level_ = value;
}

void EntityAvatar::vocation_level(uint8_t value) {
  constexpr int32_t kUnknown = 255, kChangeVocationSuccess = 92;
  const uint8_t before = std::exchange(vocation_level_, value);
  // The level is stored in any case. Only the announcement is left out, for instance when the
  // value replaces 255.
  if (!IsPlayerAvatar() || before == kUnknown || before == value || GameOfTheSeasonManager::IsInSwitchAvatar()) return;
  EventDispatcher::TriggerEvent(MainUIEvents::NEW_FUNCTION_OPEN);
  ExtensionUtil::Show(kChangeVocationSuccess);
}

void EntityAvatar::total_charge(uint32_t value) {
  total_charge_ = value;
  const Ref<Callable> listener = script::lua().globals().function("vip_service_helper.VipServiceReachProcess");
  // Called at each assignment, even of the same amount; without such a function in the scripts
  // nothing happens.
  if (listener) listener->call(std::array{Value(value)});
}

uint8_t EntityAvatar::face_sync() const {
  GETTER(face_sync);
  const eng::Node* body = GetTransform();
  // Half the angle fits into a byte: 270 degrees become 135, while the full angle would overflow
  // above 255.
  return body ? low8(body->euler().y * 0.5f) : 0;
}
void EntityAvatar::face_sync(uint8_t value) {
  SETTER(face_sync, value);
  face(value);
}

// The height is the avatar's own at this moment and doesn't follow him later: {3, 9, 5}, set while
// he is at height 2, is stored as {3, 2, 5}.
void EntityAvatar::current_hook_position(Vec3 value) { current_hook_position_ = {value.x, position().y, value.z}; }

// ---- what may light a red dot, from its second value on

bool EntityAvatar::isAssignedAgain(std::string_view property) {
  // Only the name is remembered, not the value, so the same amount sent twice counts as assigned
  // again.
  if (GameData::holds(assigned_, property)) return true;
  assigned_.push_back(property);
  return false;
}

void EntityAvatar::money_diamond(int32_t value) {
  money_diamond_ = value;
  // Stored before the check, so that the notice is judged by the new amount.
  if (isAssignedAgain("money_diamond")) Function::CheckNotice(FunctionIdEnum::MallLimitedBuyWeekly);
}
void EntityAvatar::cast_soul_jade(uint32_t value) {
  cast_soul_jade_ = value;
  if (isAssignedAgain("cast_soul_jade")) Function::DelayCheckNotice(FunctionIdEnum::Strengthen);
}
void EntityAvatar::honor_money(uint32_t value) {
  honor_money_ = value;
  if (isAssignedAgain("honor_money")) Function::CheckNotice(FunctionIdEnum::MallHonor);
}
void EntityAvatar::signet_soul(uint32_t value) {
  signet_soul_ = value;
  if (isAssignedAgain("signet_soul")) Function::CheckNotice(FunctionIdEnum::Seals);
}
void EntityAvatar::rune_essence(int64_t value) {
  // Here a -1 in the field says that no value has come yet.
  if (std::exchange(rune_essence_, value) != -1) Function::CheckNotice(FunctionIdEnum::Inlay);
}
void EntityAvatar::fere_heart_lock_level(uint32_t value) {
  // Here 0 is the marker: going from 0 to 1 checks nothing, from 1 to 2 it does.
  if (std::exchange(fere_heart_lock_level_, value) != 0) Function::CheckNotice(FunctionIdEnum::BabyRaising);
}

// Each material passes a name of its own, so the first value of one stays silent even when the
// others have long arrived.
void EntityAvatar::onArtifactMaterial(std::string_view property) {
  if (!isAssignedAgain(property)) return;
  Function::CheckNotice(FunctionIdEnum::Artifact);
  EventDispatcher::TriggerEvent(ArtifactEvent::ARTIFACT_CAN_STRENGTH_STATE_CHANGE);
}
void EntityAvatar::artifact_red(uint32_t value) {
  artifact_red_ = value;
  onArtifactMaterial("artifact_red");
}
void EntityAvatar::artifact_pink(uint32_t value) {
  artifact_pink_ = value;
  onArtifactMaterial("artifact_pink");
}
void EntityAvatar::artifact_purple(uint32_t value) {
  artifact_purple_ = value;
  onArtifactMaterial("artifact_purple");
}
void EntityAvatar::artifact_orange(uint32_t value) {
  artifact_orange_ = value;
  onArtifactMaterial("artifact_orange");
}
