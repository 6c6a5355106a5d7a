/*
 * Gives each scheduled event a due time in real seconds, keeps it in a list and hands it to the
 * inner ACTHandler in an update after that time. Init or Reuse has to come before the events,
 * since they find the actor that the events play on.
 */
#include "actor/events/ActorACTHandler.h"

#include "actor/ACTActor.h"
#include "actor/effects/ACTVisualFx.h"
#include "actor/events/ACTSkillEventHandler.h"
#include "engine/time.h"
#include "kernel/Method.h"

DESCRIBE(ActorACTHandler)

void ActorACTHandler::Init() {
  SCRIPTED(Init);
  _actHandler = make<ACTHandler>();
  Reuse();
}

void ActorACTHandler::Reuse() {
  SCRIPTED(Reuse);
  _actor = node().get<ACTActor>();
  _actHandler->priority = VisualFXPriority::H;
  _actHandler->visibleChanged = true;
  isInUse = true;
}

void ActorACTHandler::ClearData() {
  SCRIPTED(ClearData);
  // Comes first, because breaking the effects and sounds still needs _actor.
  StopEvents();
  _actor = nullptr;
  _actHandler->Clear();
  _actHandler->mainTargetID = 0;
  isInUse = false;
}

void ActorACTHandler::qualitySetting(int32_t value) {
  SETTER(qualitySetting, value);
  _actHandler->qualitySettingValue = value;
}

void ActorACTHandler::PlayEvents(const Ref<List<Ref<SkillEventData>>>& events) {
  SCRIPTED(PlayEvents, events);
  for (const auto& event : std::vector(events->items)) {
    // The looked-up delay is written into the shared event, so later plays find it filled in.
    if (event->delay < 0) event->delay = ACTSkillEventHandler::GetEventDelay(event->mainID, event->eventIdx);
    _skillEventList.push_back({event, eng::realTimeD() + event->delay});
  }
}

void ActorACTHandler::StopEvents() {
  SCRIPTED(StopEvents);
  _skillEventList.clear();
  _actHandler->BreakAllVisualFX(_actor);
  _actHandler->BreakAllSoundFX(_actor);
}

void ActorACTHandler::update() {
  // Playing an event may empty the list or end the use of this model. If the event at 4 clears a
  // list of five, index 3 is past the end and is skipped.
  for (size_t i = _skillEventList.size(); isInUse && i-- > 0;) {
    if (i >= _skillEventList.size() || _skillEventList[i].due >= eng::realTimeD()) continue;
    const Ref<SkillEventData> event = _skillEventList[i].event;
    // Removed before it plays, so that a change of the list during the play can't make it run
    // twice. The local Ref keeps the event alive.
    _skillEventList.erase(_skillEventList.begin() + i);
    _actHandler->OnEvent(_actor, event);
  }
}
