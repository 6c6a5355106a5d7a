#pragma once
#include "features/runner/BroRunBaseBehaviour.h"

// Something in the way of the runners. Its actions and parameters go to all animators on and below its node.
class BroRunBarrier : public BroRunBaseBehaviour {
  CLASS(BroRunBarrier, BroRunBaseBehaviour);
  Animators BgAnimators();  // none while the first is disabled

 protected:
  Animators drivenAnimators() override { return BgAnimators(); }

 private:
  Animators animators_;
};

class BroRunEnemy : public BroRunBarrier {
  CLASS(BroRunEnemy, BroRunBarrier);
};

// Flies parallel to the line from its owner to its target, until its time is over. It takes a step of one frame's
// length in every second frame only, so it is half as fast and lives twice as long as its numbers say.
class BroRunBullet : public BroRunBarrier {
  CLASS(BroRunBullet, BroRunBarrier);
  FIELD(0, bool, isPlaying);
  FIELD(0, Handle<eng::Node>, m_owner);
  FIELD(0, Handle<eng::Node>, m_target);
  FIELD(0, float, m_speed, 1);
  FIELD(0, float, deadtime, 5);  // seconds
  FIELD(0, float, timer);

  void Shoot(Handle<eng::Node> owner, Handle<eng::Node> target, float speed, float dead_time);
  void ResetVector();  // back to the owner
  void Break();        // it waits, hidden, for another shot
  void FrameUpdate() override;
  void BulletMovement();
  void DeadTimer();
};
