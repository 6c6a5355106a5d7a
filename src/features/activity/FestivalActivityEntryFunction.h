#pragma once
#include "tables/function/kinds.h"

namespace GameData {

// The entry of one festival activity, which opens and closes with it.
class FestivalActivityEntryFunction : public Function {
  KIND(FestivalActivityEntryFunction)
  bool IsOpen(bool isTip) override;
};

}  // namespace GameData
