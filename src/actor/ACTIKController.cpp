/*
 * Turns a push into a target for one part of the body and lets it fade. Push switches the solver
 * on at full weight; update lowers the weights each frame and switches it off when none is left.
 */
#include "actor/ACTIKController.h"

#include "kernel/Method.h"

DESCRIBE(BodySolver, ACTIKController)

void ACTIKController::Init() {
  SCRIPTED(Init);
  m_targetIK = node().get<BodySolver>();
}

void ACTIKController::start() {
  if (!m_targetIK) Init();
}

void ACTIKController::Push(int32_t positionType, Vec3 force) {
  SCRIPTED(Push, positionType, force);
  if (!m_targetIK) return;
  // The cast turns a negative type into a huge number, so this one test rejects both ends.
  if (size_t(positionType) >= m_targetIK->effectors.size()) throw MissingKey("a body has no such part to push");
  m_targetIK->enabled(true);
  m_targetIK->weight = 1;
  m_targetIK->effectors[positionType] = {1, m_targetIK->bonePosition(positionType) + force};
  m_isRefreshing = true;
}

void ACTIKController::update() {
  if (!m_isRefreshing || !m_targetIK) return;
  // Any part that still had weight sets the flag again, so the solver goes off one frame after the
  // last weight reached 0.
  m_isRefreshing = false;
  for (size_t type = 0; type < m_targetIK->effectors.size(); type++) {
    BodySolver::Effector& effector = m_targetIK->effectors[type];
    if (effector.weight == 0) continue;
    m_isRefreshing = true;
    // At 0.03 a frame, 33 steps leave about 0.01 of a full weight, and the 34th is clamped to 0.
    effector.weight = clamp01(effector.weight - m_positionWeightReturnSpeed);
    if (effector.weight == 0) effector.target = m_targetIK->bonePosition(type);
  }
  if (m_isRefreshing) return;
  m_targetIK->weight = 0;
  m_targetIK->enabled(false);
}
