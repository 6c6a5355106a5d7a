#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The titles that the player holds.
class TitleData : public Object {
  CLASS(TitleData, Object);
  int32_t GetTitleState(int32_t titleId) const;  // 0 and 1: held, 2 and 3: run out, 4: never gained
  bool CheckNotice();
};

}  // namespace Modules::Data

using Modules::Data::TitleData;
