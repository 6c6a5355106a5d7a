#pragma once
#include <deque>

#include "actor/data/events.h"
#include "engine/Component.h"

// A queue of actions for a model that is no actor. Artists put it there.
class ACTActionController : public eng::Component {
  CLASS(ACTActionController, eng::Component);
  void PlayAction(int32_t action);
  void PlayActionByName(const std::string& stateName);
  void PlayAnimationFX(const Ref<ACTEventAnimationFX>& event);
  void late() override;

 private:
  std::deque<int32_t> m_actionQueue;
};
