/*
 * Looks an event up by skill and index in the run-time data and plays it on an actor straight
 * away. The kind stored in the record picks one of three players, and an event of another kind
 * passes through OnEvent without effect. GetEventDelay reads the same record, so that a scheduler
 * can ask how long to wait before it plays the event.
 */
#include "actor/events/ACTSkillEventHandler.h"

#include "actor/ACTActor.h"
#include "actor/ACTSoundController.h"
#include "actor/data/ACTRunTimeData.h"
#include "actor/effects/ACTVisualFXController.h"
#include "actor/events/playing.h"
#include "core/log/LoggerHelper.h"
#include "engine/system/Console.h"
#include "kernel/format.h"
#include "kernel/Method.h"

DESCRIBE(ACTSkillEventHandler)

float ACTSkillEventHandler::GetEventDelay(int32_t mainID, int32_t eventIdx) {
  SCRIPTED_STATIC(ACTSkillEventHandler, GetEventDelay, mainID, eventIdx);
  if (const auto event = ACTRunTimeData::GetEventBySkillIDAndEventIdx(mainID, eventIdx)) return event->Delay;
  eng::error(fmt("GetEventDelay Error:{0}:{1}", mainID, eventIdx));
  return 0;
}

void ACTSkillEventHandler::OnEvent(ACTActor* actor, int32_t mainID, int32_t eventIdx) {
  SCRIPTED_STATIC(ACTSkillEventHandler, OnEvent, actor, mainID, eventIdx);
  const auto event = ACTRunTimeData::GetEventBySkillIDAndEventIdx(mainID, eventIdx);
  // A missing event is only logged here: eventOfKind gives none for a null event, so the three
  // steps below do nothing.
  if (!event) LoggerHelper::Error(fmt("技能事件不存在，请策划检查: skillEventID={0}:eventIdx={1}", mainID, eventIdx));
  if (auto animation = eventOfKind<ACTEventAnimationFX>(event, EventType::AnimationFX)) OnAnimationFX(actor, animation);
  if (auto effect = eventOfKind<ACTEventVisualFX>(event, EventType::VisualFX)) OnVisualFX(actor, effect);
  if (auto sound = eventOfKind<ACTEventSoundFX>(event, EventType::SoundFX)) OnSoundFX(actor, sound);
}

void ACTSkillEventHandler::OnAnimationFX(ACTActor* actor, const Ref<ACTEventAnimationFX>& event) {
  SCRIPTED_STATIC(ACTSkillEventHandler, OnAnimationFX, actor, event);
  // The animation brings its motion with it: the shared step also sets the jump, the slow rate and
  // the push.
  playWithJumpAndPush(*actor, event);
}

void ACTSkillEventHandler::OnVisualFX(ACTActor* actor, const Ref<ACTEventVisualFX>& event) {
  SCRIPTED_STATIC(ACTSkillEventHandler, OnVisualFX, actor, event);
  actor->visualFxController->Play(event, {}, {}, 0, VisualFXPriority::H, false);
}

void ACTSkillEventHandler::OnSoundFX(ACTActor* actor, const Ref<ACTEventSoundFX>& event) {
  SCRIPTED_STATIC(ACTSkillEventHandler, OnSoundFX, actor, event);
  actor->soundController->PlayHitSoundFX(event);
}
