#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"

// The developers' commands.
class GMManager : public Object, public Singleton<GMManager> {
  CLASS(GMManager, Object);
  static GMManager* GetInstance() { return Instance(); }
  void ProcessCommand(const std::string& cmd);  // "@name argument argument"
  STATIC_FIELD(bool, print_skill);  // the answers about skills are logged
  STATIC_FIELD(bool, close_pet_attk);  // the player's pet casts nothing
};
