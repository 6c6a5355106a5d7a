/*
 * Passes what the player does on to DramaManager as an event name with a text value. Skills,
 * touches and the end of a mission arrive over the event bus once Start has run; button clicks and
 * finished finger guides come as direct calls. All of them go through DramaTrigger::Trigger.
 */
#include "world/drama/DramaTrigger.h"

#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "events/PlayerEvents.h"
#include "events/SpaceActionEvents.h"
#include "events/TouchEvents.h"
#include "kernel/Method.h"
#include "tables/combat/skill_helper.h"
#include "world/drama/DramaManager.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(DramaTriggerType, DramaTrigger)

namespace {
// The value is the result of GetPos and not the skill's id, so trigger rows for skills must list
// positions.
std::string slotOfSkill(int32_t skillId) { return toText(GameData::skill_helper::GetPos(skillId)); }

void triggerSkillUsed(uint16_t skillId) { DramaTrigger::Trigger(DramaTriggerType::USE_SKILL, slotOfSkill(skillId)); }
void triggerSkillBroken(int32_t skillId) {
  DramaTrigger::Trigger(DramaTriggerType::SKILL_BE_BREAKED, slotOfSkill(skillId));
}
// The value is fixed, so a row for touches must list "0" to match.
void triggerTouch() { DramaTrigger::Trigger(DramaTriggerType::CLICK_SCREEN, "0"); }
void triggerMissionEnd() {
  DramaTrigger::Trigger(DramaTriggerType::MISSION_END, toText(GameSceneManager::GetInstance()->curMapID()));
}

// The bus complains of a listener that it has already.
void listenOnce(const auto& event, const auto& listener) {
  EventDispatcher::RemoveEventListener(event, listener);
  EventDispatcher::AddEventListener(event, listener);
}
}  // namespace

void DramaTrigger::Start() {
  SCRIPTED_STATIC(DramaTrigger, Start);
  // Each listener is a named function, so a second Start builds the same callback again and
  // listenOnce can remove the earlier one before adding it.
  listenOnce(MainUIEvents::USE_SKILL_NOTICE, Callback<void(uint16_t)>(&triggerSkillUsed));
  listenOnce(PlayerEvents::ON_SKILL_BE_BREAKED, Callback<void(int32_t)>(&triggerSkillBroken));
  listenOnce(TouchEvents::ON_TOUCH_SCREEN, Callback<void()>(&triggerTouch));
  listenOnce(SpaceActionEvents::SpaceActionEvents_MissionEnd, Callback<void()>(&triggerMissionEnd));
}

void DramaTrigger::Trigger(const std::string& type, const std::string& content) {
  SCRIPTED_STATIC(DramaTrigger, Trigger, type, content);
  DramaManager::GetInstance()->Trigger(type, content);
}
void DramaTrigger::ClickButton(const std::string& buttonName) {
  SCRIPTED_STATIC(DramaTrigger, ClickButton, buttonName);
  Trigger(DramaTriggerType::CLICK_BTN, buttonName);
}
void DramaTrigger::FingerGuideEnd(const std::string& guideName) {
  SCRIPTED_STATIC(DramaTrigger, FingerGuideEnd, guideName);
  Trigger(DramaTriggerType::FINGER_GUIDE_END, guideName);
}
