/*
 * Hands queued actions to the animator, at most one with each call of late(). Named states skip
 * the queue and play at once.
 */
#include "actor/ACTActionController.h"

#include "engine/Node.h"
#include "engine/world/Animator.h"
#include "kernel/Method.h"

DESCRIBE(ACTActionController)

void ACTActionController::PlayAction(int32_t action) {
  SCRIPTED(PlayAction, action);
  m_actionQueue.push_back(action);
}

void ACTActionController::PlayActionByName(const std::string& stateName) {
  SCRIPTED(PlayActionByName, stateName);
  if (const auto animator = node().get<eng::Animator>()) animator->play(stateName);
}

void ACTActionController::PlayAnimationFX(const Ref<ACTEventAnimationFX>& event) {
  SCRIPTED(PlayAnimationFX, event);
  PlayAction(event->ActionID);
}

void ACTActionController::late() {
  const auto animator = node().get<eng::Animator>();
  // During a transition the queue waits, so that no action is lost.
  if (!animator || animator->inTransition()) return;
  // Without a next action the parameter returns to 0: a queue of 5 and 7 sets 5, 7, then 0.
  animator->set("Action", m_actionQueue.empty() ? 0 : float(m_actionQueue.front()));
  if (!m_actionQueue.empty()) m_actionQueue.pop_front();
}
