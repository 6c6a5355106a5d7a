#pragma once
#include "kernel/List.h"

// Two fight forces side by side: that of the stronger player, and that of the other. The longer bar is full.
struct FightBars : Object {
  CLASS(FightBars, Object);
  FIELD(0, int64_t, highFight);
  FIELD(0, int64_t, lowFight);
  FIELD(0, std::string, highFightTxt);
  FIELD(0, std::string, lowFightTxt);
  FIELD(0, float, highPercent);
  FIELD(0, float, lowPercent);
  void compare(int64_t high, int64_t low);
};

// A part of a system.
struct SysChildFightData : FightBars {
  CLASS(SysChildFightData, FightBars);
  FIELD(0, int32_t, name);  // a language id
};

// One system of the game, such as equipment or pets.
class SystemFightData : public FightBars {
  CLASS(SystemFightData, FightBars);
  FIELD(0, int32_t, group);
  FIELD(0, int32_t, functionId);
  FIELD(0, Ref<List<Ref<SysChildFightData>>>, childFightList, make<List<Ref<SysChildFightData>>>());
  void BuildChildFightList();  // none where the system has only one part
};
