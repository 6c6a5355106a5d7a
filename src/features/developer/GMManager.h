#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"

// The commands of developers.
class GMManager : public Object, public Singleton<GMManager> {
  CLASS(GMManager, Object);
  static GMManager* GetInstance() { return Instance(); }
  void ProcessCommand(const std::string& cmd);  // "@name argument argument"
};
