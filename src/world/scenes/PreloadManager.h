#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"

// Loads what will soon be needed.
class PreloadManager : public Object, public Singleton<PreloadManager> {
  CLASS(PreloadManager, Object);
  static PreloadManager* GetInstance() { return Instance(); }
  void OnPlayerLeaveWorld();
};
