/*
 * Drives several animators for a barrier and flies a bullet. Shoot puts the bullet at its owner
 * and starts it; FrameUpdate then moves it and counts its time, until DeadTimer hides and destroys
 * it.
 */
#include "features/runner/obstacles.h"

#include "engine/time.h"
#include "engine/world/Animator.h"
#include "kernel/Method.h"

DESCRIBE(BroRunBarrier, BroRunEnemy, BroRunBullet)

BroRunBarrier::Animators BroRunBarrier::BgAnimators() {
  GETTER(BgAnimators);
  // Handles of animators that are gone are dropped first; only when none is left does a new search
  // start.
  std::erase_if(animators_, [](const auto& animator) { return !animator; });
  if (animators_.empty())
    for (eng::Animator* found : node().below<eng::Animator>()) animators_.push_back(found);
  if (!animators_.empty() && !animators_.front()->enabled()) animators_.clear();
  return animators_;
}

void BroRunBullet::Shoot(Handle<eng::Node> owner, Handle<eng::Node> target, float speed, float dead_time) {
  SCRIPTED(Shoot, owner, target, speed, dead_time);
  m_owner = owner;
  m_target = target;
  // Needs m_owner, which must be set before this call.
  ResetVector();
  m_speed = speed;
  deadtime = dead_time;
  isPlaying = true;
}

void BroRunBullet::ResetVector() {
  SCRIPTED(ResetVector);
  node().active(false);
  node().pos(m_owner->pos());
  node().localRot(Quat());
  timer = 0;
  node().active(true);
}

void BroRunBullet::Break() {
  SCRIPTED(Break);
  node().active(false);
  isPlaying = false;
}

void BroRunBullet::FrameUpdate() {
  SCRIPTED(FrameUpdate);
  if (!isPlaying) return;
  BulletMovement();
  DeadTimer();
}

void BroRunBullet::BulletMovement() {
  SCRIPTED(BulletMovement);
  // Without an owner or a target it hangs still, but its timer runs on.
  if (!m_owner || !m_target) return;
  node().lookAt(*m_target);
  // The direction is taken from the owner, not from the bullet, so it follows both as they move.
  node().pos(node().pos() + normalise(m_target->pos() - m_owner->pos()) * eng::delta() * m_speed);
}

void BroRunBullet::DeadTimer() {
  SCRIPTED(DeadTimer);
  timer += eng::delta();
  if (timer < deadtime) return;
  Break();
  eng::destroyNow(&node());
}
