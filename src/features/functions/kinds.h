#pragma once
#include "features/functions/Function.h"
#include "features/functions/FunctionData.h"
#include "features/functions/FunctionIdEnum.h"
#include "world/player/ofPlayer.h"

// What a feature's function knows of its own: its red dot, and when it is open. One line makes the class and enters it
// for the id, which is named in FunctionIdEnum. It stands outside of namespaces, in a source file of the feature:
//   NOTICE(Combine, CombineFunction, combine_helper::canCombine())
//   DATA_NOTICE(Gem, GemFunction, ofPlayer<GemDataManager>()->CheckNotice())
// One that knows more is a class in GameData that begins with KIND, and a line FUNCTION(LotteryFunction, Lottery).
// Every rule sees the live state and keeps nothing.

namespace GameData {

// The data of all features come together, when a character enters the world.
inline bool hasPlayerData() { return bool(ofPlayer<FunctionData>()); }

bool hasOpenActivity(int32_t functionId, bool isTip);  // is one of the function's activities open?

template<class T> Ref<Function> makeFunction(const Ref<function>& row) { return make<T>(row); }

// Which class answers for which ids.
struct SpecialFunction {
  std::span<const int32_t> ids;
  Ref<Function> (*make)(const Ref<function>& row);
};

}  // namespace GameData

// A class that only knows when its red dot is due.
#define NOTICE(id, Name, ...)       \
  namespace GameData {              \
  class Name : public Function {    \
    KIND(Name)                      \
    bool OnCheckNotice() override { \
      SCRIPTED(OnCheckNotice);      \
      return __VA_ARGS__;           \
    }                               \
  };                                \
  }                                 \
  FUNCTION(Name, id)
// The same for one that looks into the player's data, and has no red dot before those are there.
#define DATA_NOTICE(id, Name, ...) NOTICE(id, Name, hasPlayerData() && (__VA_ARGS__))

// The head of its class.
#define KIND(Name)       \
  CLASS(Name, Function); \
  explicit Name(const Ref<GameData::function>& row) : Function(row) {}
// The head of a class that is open while one of its activities is.
#define WHILE_ACTIVE(Name)                         \
  KIND(Name)                                       \
  bool IsOpen(bool isTip) override {               \
    SCRIPTED(IsOpen, isTip);                       \
    return hasOpenActivity(function->id(), isTip); \
  }
// Describes the class and enters it for these ids.
#define FUNCTION(Name, ...)                                                                                        \
  namespace GameData {                                                                                             \
  DESCRIBE_ONE(Name)                                                                                               \
  struct IdsOf##Name : FunctionIdEnum {                                                                            \
    static constexpr int32_t all[] = {__VA_ARGS__};                                                                \
  };                                                                                                               \
  static constexpr SpecialFunction special##Name{IdsOf##Name::all, &makeFunction<Name>};                           \
  [[gnu::section("functions"), gnu::used]] static constexpr const SpecialFunction* entryOf##Name = &special##Name; \
  }
