#pragma once
#include "tables/function/kinds.h"

// The functions that open and close with the festival activities.
namespace GameData {

// A whole group of activities.
class FestivalActivityFunction : public Function {
  KIND(FestivalActivityFunction)
  bool IsOpen(bool isTip) override;
  bool OnCheckNotice() override;
};

class EggHittingActivityFunction : public Function {
  KIND(EggHittingActivityFunction)
  bool IsOpen(bool isTip) override;
  bool OnCheckNotice() override;
};

// The entry of one activity.
class FestivalActivityEntryFunction : public Function {
  KIND(FestivalActivityEntryFunction)
  bool IsOpen(bool isTip) override;
};

}  // namespace GameData
