/*
 * Passes a component's switching, routines and timed calls on to the stage.
 */
#include "engine/Component.h"

#include "engine/Stage.h"

DESCRIBE(eng::Component)

namespace eng {

void Component::enabled(bool on) {
  // Setting the value it already has does not reach the stage.
  if (enabled_ == on) return;
  enabled_ = on;
  stage().refresh(*this);
}

RoutineHandle Component::run(Routine routine) { return stage().run(*this, std::move(routine)); }
void Component::stop(const RoutineHandle& routine) {
  // A routine that has ended is passed over, so stopping it twice does no harm.
  if (routine.running()) stage().stop(*routine.routine());
}
void Component::stopAll() { stage().stopRoutines(*this); }

void Component::schedule(Callback<void()> call, double first, double every) {
  stage().schedule(std::move(call), first, every);
}
void Component::unschedule(const Callback<void()>& call) { stage().unschedule(call); }

}  // namespace eng
