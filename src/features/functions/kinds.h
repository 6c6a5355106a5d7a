#pragma once
#include "features/functions/Function.h"
#include "features/functions/FunctionData.h"
#include "world/player/PlayerDataManager.h"

// The words for a kind of function.

namespace GameData {
// The data of all features come together, when a character enters the world.
inline bool hasPlayerData() { return bool(ofPlayer<FunctionData>()); }
}  // namespace GameData

// The head of its class.
#define KIND(Name)       \
  CLASS(Name, Function); \
  explicit Name(const Ref<GameData::function>& row) : Function(row) {}
// A whole class that only knows when its red dot is due: NOTICE(CombineFunction, combine_helper::canCombine()).
#define NOTICE(Name, ...)           \
  class Name : public Function {    \
    KIND(Name)                      \
    bool OnCheckNotice() override { \
      SCRIPTED(OnCheckNotice);      \
      return __VA_ARGS__;           \
    }                               \
  };                                \
  DESCRIBE_ONE(Name)
// The same for one that looks into the player's data, and has no red dot before those are there.
#define DATA_NOTICE(Name, ...) NOTICE(Name, hasPlayerData() && (__VA_ARGS__))
// The head of a class that is open while one of its activities is.
#define WHILE_ACTIVE(Name)                         \
  KIND(Name)                                       \
  bool IsOpen(bool isTip) override {               \
    SCRIPTED(IsOpen, isTip);                       \
    return hasOpenActivity(function->id(), isTip); \
  }
