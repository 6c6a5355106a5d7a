#pragma once
#include <cstdint>

#include "kernel/Object.h"

struct lua_State;

namespace script {

// Keeps one value of the scripts alive for the object that stands for it. Letting go is queued: it is done once per
// frame, and costs nothing when the scripts have ended.
class LuaPin {
 public:
  LuaPin(const Object* owner, int place) : place_(place), run_(currentRun()) { claim(owner); }
  LuaPin(const LuaPin&) = delete;
  ~LuaPin();
  bool alive() const { return run_ && run_ == currentRun(); }
  int place() const { return place_; }  // in the registry
  void push(lua_State* to) const;  // throws when the scripts have ended

 private:
  static uint32_t currentRun();
  void claim(const Object* owner);
  const int place_;
  const uint32_t run_;
};

}  // namespace script
