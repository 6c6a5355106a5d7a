/*
 * Names the events of what goes on in a space: deaths of monsters, conditions, timers, effects and
 * the end of the mission. The constants repeat the class name, so a use reads
 * SpaceActionEvents::SpaceActionEvents_Cond.
 */
#pragma once
#include "events/Event.h"
#include "kernel/List.h"

namespace Modules::Events {

class SpaceActionEvents : public Object {
  HEADER_CLASS(SpaceActionEvents, Object);
  EVENT(SpaceActionEvents_MonsterDie, "SpaceActionEvents_MonsterDie", uint32_t, int32_t, bool);
  EVENT(SpaceActionEvents_Cond, "SpaceActionEvents_Cond", int32_t, std::string);
  // Takes two uint32_t where Cond takes a string, so a listener fits only one of the two.
  EVENT(SpaceActionEvents_Cond2, "SpaceActionEvents_Cond2", int32_t, uint32_t, uint32_t);
  EVENT(SpaceActionEvents_ChangeTimer, "SpaceActionEvents_ChangeTimer", Ref<List<std::string>>);
  EVENT(SpaceActionEvents_Complete, "SpaceActionEvents_Complete");
  EVENT(SpaceActionEvents_PlayEffect, "SpaceActionEvents_PlayEffect", int32_t, int32_t);
  EVENT(SpaceActionEvents_Collect_Action, "SpaceActionEvents_Collect_Action", int32_t, std::string);
  EVENT(SpaceActionEvents_ReliveUseOut, "SpaceActionEvents_ReliveUseOut");
  EVENT(SpaceActionEvents_MissionEnd, "SpaceActionEvents_MissionEnd");
};

}  // namespace Modules::Events

using Modules::Events::SpaceActionEvents;
