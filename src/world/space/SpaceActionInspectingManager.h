#pragma once
#include "kernel/List.h"

struct InspectingInfo : Object {
  CLASS(InspectingInfo, Object);
  FIELD(0, int32_t, actionId);
  FIELD(0, std::string, time);  // the server's
};

// For developers: when the actions of the present space were created, triggered their next ones and were destroyed.
class SpaceActionInspectingManager : public Object {
  CLASS(SpaceActionInspectingManager, Object);
  using Cache = Ref<List<Ref<InspectingInfo>>>;
  static constexpr int32_t kCreated = 30, kDestroyed = 31, kTriggered = 32;

  void AddInspectingCache(int32_t type, int32_t actionId);  // another type is ignored
  Cache GetInspectingCache(int32_t type) const;             // none for another type, and after Exit
  void Exit();

 private:
  Cache _createCache = make<Cache::Target>(), _triggerCache = make<Cache::Target>(),
        _destroyCache = make<Cache::Target>();
};
