#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"

// Plays cut-scenes.
class DramaManager : public Object, public Singleton<DramaManager> {
  CLASS(DramaManager, Object);
  static DramaManager* GetInstance() { return Instance(); }
  FIELD(0, bool, currentShowOtherEntities, true);
  bool IsInViewingMode() const;
  void OnDramaResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void StopAll();
};
