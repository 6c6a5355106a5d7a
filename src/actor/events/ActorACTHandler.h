#pragma once
#include "actor/events/ACTHandler.h"
#include "engine/Component.h"

// On a model: plays timed events that belong to no cast, such as its aura or the effects of its death. Real time.
class ActorACTHandler : public eng::Component {
  CLASS(ActorACTHandler, eng::Component);
  FIELD(0, bool, isInUse);
  void Init();
  void Reuse();      // the model comes from the pool
  void ClearData();  // it goes there
  void qualitySetting(int32_t value);

  void PlayEvents(const Ref<List<Ref<SkillEventData>>>& events);  // a negative delay means that of the event's record
  void StopEvents();

  void update() override;
  void destroy() override { ClearData(); }

 private:
  struct Waiting {
    Ref<SkillEventData> event;  // shared with other models
    double due;
  };
  Handle<ACTActor> _actor;
  Ref<ACTHandler> _actHandler = make<ACTHandler>();
  std::vector<Waiting> _skillEventList;
};
