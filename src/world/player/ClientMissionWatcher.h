#pragma once
#include "kernel/Type.h"
#include "net/Listeners.h"

// For what holds only in a map that the client runs, from the entry into it until its mission ends.
class ClientMissionWatcher : public Object {
  CLASS(ClientMissionWatcher, Object);
  void made() override;
  virtual void Release();
  void UpdateCalculateLevelChangedFlag();
  void OnLoadSceneFinish(int32_t mapId);
  void OnMissionEnd();

 protected:
  bool isArmed_ = false;
  Listeners listeners_;
};
