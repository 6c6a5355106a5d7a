#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The guides that the player has seen.
class GuideData : public Object {
  CLASS(GuideData, Object);
};

}  // namespace Modules::Data

using Modules::Data::GuideData;
