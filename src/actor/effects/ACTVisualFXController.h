#pragma once
#include "actor/data/events.h"
#include "actor/effects/ACTVisualFx.h"

class ACTActor;

// Plays effects on its actor through ACTVisualFXManager, which tells what the arguments mean, and remembers their
// guids: they end when the actor goes back to the pool, and with `visibleChanged` they are hidden and shown with it.
class ACTVisualFXController : public Object {
  CLASS(ACTVisualFXController, Object);
  using Action = Callback<void()>;
  using Guids = std::vector<uint32_t>;  // of the effects that were granted
  explicit ACTVisualFXController(ACTActor& actor);

  uint32_t Play(const Ref<ACTEventVisualFX>& data, Vec3 location, Quat rotation, int32_t settingQuality,
                int32_t priority, bool visibleChanged);
  uint32_t Play2(int32_t visualFXID, float duration, int32_t settingQuality, int32_t priority, bool visibleChanged,
                 int32_t type);
  Guids PlayTracers(const Ref<ACTEventTracerVisualFX>& data, Handle<ACTActor> target, const Action& action,
                    int32_t settingQuality, int32_t priority, bool visibleChanged);
  Guids PlayBullets(const Ref<ACTEventBulletVisualFX>& data, Vec3 targetLocation, const Action& action,
                    int32_t settingQuality, int32_t priority, bool visibleChanged);
  Guids PlayLasers(const Ref<ACTEventLaserVisualFX>& data, ACTActor* target, const Action& action,
                   int32_t settingQuality, int32_t priority, bool visibleChanged);
  uint32_t PlayChain(const Ref<ACTEventChainVisualFX>& data, ACTActor* target, int32_t settingQuality, int32_t priority,
                     bool visibleChanged, int32_t mainID, int32_t eventIdx);
  uint32_t PlayChain2(const Ref<ACTEventChainVisualFX>& data, eng::Node* target, int32_t settingQuality,
                      int32_t priority, bool visibleChanged);

  // These two answer false for a guid that was not started here.
  bool Stop(uint32_t guid);
  bool ChangeVisualFx(uint32_t guid, float height, float scale);
  void StopAll();
  void StopVisualFx(int32_t mainID, int32_t eventIdx);  // the chains of that event
  void OnVisibleChanged(bool visible);
  void Reset();
  void Release();

 private:
  uint32_t keep(uint32_t guid, bool followsVisibility);
  Guids keepAll(Guids guids, bool followsVisibility);
  Guids allGuids() const;

  Handle<ACTActor> _actor;
  OrderedMap<uint32_t, bool> _guidSet;  // true: it follows the actor's visibility
};
