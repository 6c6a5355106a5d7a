#pragma once
#include "combat/bullets/BulletData.h"

class BulletACTHandler;
class EntityBullet;

// Plays the timed effects of a bullet and of its force field, each once. Those that are due wait for its model.
class BulletEventManager : public Object {
  CLASS(BulletEventManager, Object);
  using Events = BulletData::Events;
  explicit BulletEventManager(EntityBullet* bullet);
  ~BulletEventManager() override;
  void made() override;
  void Update();
  void Stop();  // an absorbed bullet shows that, once
  void Release();
  Events GetBeginEventsList() const;
  Events GetForceEventsList() const;

 private:
  struct Track {
    Events waiting;
    Ref<BulletACTHandler> handler;
  };
  Track trackOf(const Events& events) const;
  void playDue(const Track& track) const;
  void onShieldChange();

  Handle<EntityBullet> _owner;
  Track begin_, forceField_;
  bool hasShownRemoval_ = false;
};
