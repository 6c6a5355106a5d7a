/*
 * Plays the timed events of a skill on an actor. A cast rewinds the clock, queues the events and
 * registers a ticker, which moves the clock on and hands over what is due. The ticker holds the
 * show by a handle and leaves when show, actor or events are gone.
 */
#include "combat/skills/RoleSkill.h"

#include "actor/ACTActor.h"
#include "actor/events/ACTHandler.h"
#include "actor/events/ACTSkillEventHandler.h"
#include "engine/time.h"
#include "frame/updateDelegates.h"
#include "kernel/Method.h"
#include "net/TessikWorld.h"
#include "render/quality/DeviceSetting.h"

DESCRIBE(RoleSkillData, RoleSkill)

static constexpr const char* kRoleSkillUpdate = "RoleSkill.Update";

RoleSkill::RoleSkill(Handle<ACTActor> actor, int32_t vocation)
    : vocation(vocation), _actHandler(make<ACTHandler>()), _actor(actor) {
  _actHandler->qualitySettingValue = DeviceSetting::qualityType();
  _actHandler->priority = 1;
}
RoleSkill::~RoleSkill() = default;

void RoleSkill::CastSpell() {
  SCRIPTED(CastSpell);
  // The rewind holds for leftovers too: an event with a delay of 2 s, still waiting at 1.5 s, now
  // waits another 2 s.
  Reset();
  GetSkillData();
  const auto events = GetSkillEvents();
  if (!events) return;
  _skillEventList.insert(_skillEventList.end(), events->begin(), events->end());
  // A running ticker serves the added events as well; a second one would advance the clock twice a
  // frame.
  if (ticking_) return;
  // The update only watches the show, and leaves by itself when that is over, or was dropped.
  ticking_ = true;
  const auto self = make<Ticker>(this);
  TessikWorld::RegisterUpdate<RoleSkillUpdateDelegate>(kRoleSkillUpdate, bind(self, &Ticker::tick));
}

void RoleSkill::Ticker::tick() {
  if (const Ref<RoleSkill> alive = show.get()) {
    if (alive->_actor && !alive->_skillEventList.empty()) return alive->Update();
    alive->ticking_ = false;
  }
  TessikWorld::UnregisterUpdate(kRoleSkillUpdate, bind(Ref(this), &Ticker::tick));
}

void RoleSkill::Reset() {
  SCRIPTED(Reset);
  _pastTime = 0;
}

void RoleSkill::GetSkillData() {
  SCRIPTED(GetSkillData);
  if (skillData) skillData->GetSkillData();
}

SkillData::Events RoleSkill::GetSkillEvents() const {
  SCRIPTED(GetSkillEvents);
  return skillData ? skillData->skillEvents : nullptr;
}

void RoleSkill::Update() {
  SCRIPTED(Update);
  _pastTime += eng::delta();
  // Backward, so that erasing an entry doesn't shift those still to be visited.
  for (size_t i = _skillEventList.size(); i-- > 0;) {
    const Ref<SkillEventData> event = _skillEventList.at(i);
    // A delay below 0 is looked up here and kept in the event.
    if (event->delay < 0) event->delay = ACTSkillEventHandler::GetEventDelay(event->mainID, event->eventIdx);
    if (event->delay >= _pastTime) continue;
    _skillEventList.erase(_skillEventList.begin() + i);
    _actHandler->OnEvent(_actor, event);
  }
}
