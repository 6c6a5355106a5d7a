#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The guide that waits for the player.
class GuideData : public Object {
  CLASS(GuideData, Object);
  FIELD(0, int32_t, fx_func_id);  // the sub-tab at which a finger will point; 0: none
};

}  // namespace Modules::Data

using Modules::Data::GuideData;
